/*
 * Counts down a pause and, when it has run out, starts the clip of the next visible gift icon and
 * lights its glow. The icons that can play are gathered anew for each turn, so they may come and
 * go in between.
 */
#include "ui/reward/GiftRandomAnim.h"

#include "engine/animator.h"
#include "engine/time.h"
#include "hub/icons/IBaseIcon.h"

namespace game {

REGISTER(GiftRandomAnim, Component)

namespace {

// The glow is shorter than the pause, so it is dark again before the next turn, even with a single
// icon.
constexpr float kPause = 4, kGlow = 3;

}  // namespace

void GiftRandomAnim::OnShown() { _waitPlayGiftAnimTime = kPause; }

void GiftRandomAnim::LateTick() {
  if (_waitPlayGiftAnimTime >= 0) {
    _waitPlayGiftAnimTime -= Time::delta();
    return;
  }
  _waitPlayGiftAnimTime = kPause;
  PlayNext();
}

void GiftRandomAnim::PlayNext() {
  std::vector<Ref<ClipPlayer>> players;
  for (const Ref<Node>& gift : list_gifts) {
    const Ref<IBaseIcon> icon = gift ? gift->Get<IBaseIcon>() : nullptr;
    if (!icon || !icon->IsShow) continue;
    const std::vector<Ref<ClipPlayer>> own = gift->AllBelow<ClipPlayer>();
    if (!own.empty()) players.push_back(own.back());
  }
  if (players.empty()) return;
  // The index outlives the list it was made for: at 3, with two players left, it goes back to 0.
  if (GiftIndex >= players.size()) GiftIndex = 0;
  const Ref<ClipPlayer> player = players[GiftIndex++];
  player->Start();
  const Ref<Node> parent = player->node()->parent();
  const Ref<Node> glow = parent ? parent->Find("Effect") : nullptr;
  if (!glow) return;
  glow->active(true);
  After(kGlow, [glow] { glow->active(false); });
}

}  // namespace game
