/*
 * Fans out the book icons with the given page's icon on top, at once or within 0.7 seconds.
 */
#include "handbook/book/Anima_HandBookIcon.h"

#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {

REGISTER(Anima_HandBookIcon, Component)

namespace {

struct Spot {
  Vec3 place;
  float turn;
};
constexpr Spot kSpots[] = {{{0, 0, 0}, 3}, {{-16, 8, 0}, 9}, {{-28, 2, 0}, 16}};

}  // namespace

void Anima_HandBookIcon::InitBookIcon(int targetage) { Arrange(targetage, 0); }
void Anima_HandBookIcon::PlayPlaceIconAnima(int page) { Arrange(page, 0.7F); }

void Anima_HandBookIcon::Arrange(int page, float seconds) {
  constexpr int front = 30;
  const auto count = static_cast<int>(m_arrBookIconSpr.size());
  for (int i = 0; i < count; ++i) {
    const Ref<Sprite>& icon = m_arrBookIconSpr[static_cast<std::size_t>(i)];
    // With 5 icons and page 2, icon 1 gets 0 and icon 0 wraps round to 4; adding count avoids a
    // negative remainder.
    const int behind = (i - (page - 1) + count) % count;
    // Icons further back share the last spot and differ only in depth.
    const Spot& spot = kSpots[std::min<std::size_t>(static_cast<std::size_t>(behind), std::size(kSpots) - 1)];
    icon->depth(front - behind);
    // An unfinished move would pull against the new one.
    Tween::KillAll(icon->node());
    Tween::Move(icon->node(), spot.place, seconds);
    Tween::Rotate(icon->node(), {0, 0, spot.turn}, seconds);
  }
}

}  // namespace game
