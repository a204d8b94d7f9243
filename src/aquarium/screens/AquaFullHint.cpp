/*
 * Plays a short entrance once, then words the hint by the guidance at hand and by whether the
 * tanks are full. Tell opens the way for Fill, which can afterwards be called at any time to bring
 * title and text up to date.
 */
#include "aquarium/screens/AquaFullHint.h"

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/GuidanceType.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/sim/tanks.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(AquaFullHint, Component)

void AquaFullHint::StartHint() {
  node()->active(true);
  OnHintStart();
}

void AquaFullHint::CloseHint() {
  node()->active(false);
  OnHintExit();
}

void AquaFullHint::condition(bool isFull) {
  if (!isFull && node()->active()) CloseHint();
}

Routine AquaFullHint::Tell() {
  // Kept before Fill can overwrite it, since Fill starts from it each time.
  m_otherwise = text->text();
  title->node()->active(zq_UserInfo::AquaData()->IsFullAqua());
  co_await Seconds(1);
  Tween::Scale(title->node(), 0.65F, 0.6F);
  co_await Seconds(1);
  m_Collider->enabled(false);
  m_isTold = true;
  Fill();
}

void AquaFullHint::Fill() {
  // Before Tell has run, m_otherwise is empty and would blank the text.
  if (!m_isTold) return;
  const int guidance = AquaUISceneManager::instance()->MGuidanceType();
  const auto is = [guidance](GuidanceType type) { return ZqUtil::AquaGuidanceTypeIncludeOr(guidance, {type}); };
  title->node()->active(zq_UserInfo::AquaData()->IsFullAqua());
  text->text(m_otherwise);
  if (is(GuidanceType::Task)) text->text(LocalizationFishS::Get("aqua_sellfish_tips_01"));
  // Tested last, so it wins over the quest when both apply.
  if (is(GuidanceType::FullNotMoreAquaFhMax)) text->text(LocalizationFishS::Get("aqua_full_tips_01"));
}

Routine AquaFullHint::WaitToOpenFishInfo() {
  co_await Seconds(1.25F);
  SellFish->node()->active(true);
}

}  // namespace game
