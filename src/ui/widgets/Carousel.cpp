/*
 * Keeps a scrolled list of cards resting on one card. The end of a drag leads to Settle, which
 * picks a card, and Show springs the list to PlaceOf that card; Tick springs it again if it has
 * stopped elsewhere.
 */
#include "ui/widgets/Carousel.h"

#include <algorithm>
#include <cmath>

#include "engine/widgets.h"

namespace game {

REGISTER(Carousel, Component)

void Carousel::OnCreated() {
  m_start = node()->localPosition();
  Get<ScrollView>()->onDragEnded = {this, &Carousel::Settle};
}

Vec3 Carousel::PlaceOf(int card) const {
  return m_start - Vec3(static_cast<float>(card) * node()->Below<Grid>()->cell.x, 0, 0);
}

void Carousel::Show(int card) {
  m_card = card;
  Get<ScrollView>()->SpringTo(PlaceOf(card), 10);
}

// A tap on the way stops the list.
void Carousel::Tick() {
  cover->active(!isAtRest());
  if (isAtRest() && node()->localPosition() != PlaceOf(m_card)) Show(m_card);
}

bool Carousel::isAtRest() const {
  const Ref<ScrollView> list = Get<ScrollView>();
  return !list->isDragged() && !list->isSpringing() && list->momentum() == Vec3(0);
}

// A flick goes on to the next card.
void Carousel::Settle() {
  constexpr float kAhead = 0.2F;  // seconds
  const Ref<Grid> grid = node()->Below<Grid>();
  const float moved = m_start.x - node()->localPosition().x - Get<ScrollView>()->momentum().x * kAhead;
  const int last = static_cast<int>(grid->node()->children().size()) - 1;
  // With cells 300 wide, a list 100 to the left with a momentum of -400 counts as 180, which
  // rounds to card 1.
  Show(std::clamp(static_cast<int>(std::lround(moved / grid->cell.x)), 0, last));
}

}  // namespace game
