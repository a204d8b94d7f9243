/*
 * Plays the opening of a chest with light, clip and sound, and returns the clip's length from Open
 * so that callers can wait it out.
 */
#include "shop/chests/OpeningChest.h"

#include "engine/animator.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/chests/ChestModel.h"

namespace game {

REGISTER(OpeningChest, Component)

namespace {

Color LightOf(ChestType type) {
  switch (type) {
    case ChestType::Platina:
    case ChestType::Silver:
    case ChestType::SilverBox_Store:
      return {0.62F, 0.88F, 1, 1};
    case ChestType::PurpleBox_Store:
      return {0.84F, 0.58F, 1, 1};
    default:
      return {1, 0.82F, 0.36F, 1};
  }
}

}  // namespace

void OpeningChest::Prepare(ChestType type) {
  // Each sprite keeps its own alpha; just the colour changes.
  for (const Ref<Sprite>& light : lights) light->color(LightOf(type).withAlpha(light->alpha()));
}

float OpeningChest::Open(ChestType type, bool isFirst) {
  if (isFirst) {
    start(Noise());
  } else {
    VoiceCtrl_UIS::Play(zq_UI_SOUND::LoseJewelGold);
  }
  // The sound has been started by now, so a type without a look is still heard.
  if (!chest->Show(type)) return 0;
  const char* const clip = isFirst ? "1" : "2";
  clips->Stop();
  clips->Start(clip);
  return clips->Length(clip);
}

void OpeningChest::Dim() { Tween::Alpha(Ref<Widget>(lights.front()), 0, 0.3F); }

// The explosion comes 0.3 + 0.9 = 1.2 seconds after Open starts this.
Routine OpeningChest::Noise() {
  co_await Seconds(0.3F);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::Record);
  co_await Seconds(0.9F);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::ChestExplosion);
}

}  // namespace game
