/*
 * Shows how far the player has come in each tier of spent jewels, and plays a sound when the page
 * opens. The base page makes the rows; Draw works out the progress from the event's count and the
 * tier's threshold.
 */
#include "events/season/recharge/CumulUserJewel.h"

#include "engine/widgets.h"
#include "events/season/recharge/RechargeData.h"
#include "events/season/recharge/RewardActData.h"
#include "items/cells/ItemSmallPrefab.h"  // what the row's base lists
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(CumulativeUserJewelIconCtr, RechargeTab)
REGISTER(CumulUserJewel, RechargePage)
REGISTER(RewardActivitiesItem, RechargeRow)

void CumulUserJewel::Show(const Ptr<RechargeData>& event) {
  constexpr float volume = 0.3F;
  RechargePage::Show(event);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn, volume);
}

void RewardActivitiesItem::Draw(int state) {
  constexpr int unit = 10;  // both are told in tenths of jewels
  // Whole-number division drops the rest: 1239 against 2000 reads 123/200, and the bar uses the
  // same rounded numbers.
  const int spent = Event()->CurRechCnt() / unit, wanted = Tier()->Recharge() / unit;
  m_lblTitle->text(LocalizationFishS::Get("_SpentTier", {wanted}));
  m_goBackGround->active(state == RechargeData::Open);
  // Without the casts 123 / 200 would be 0, and the bar would stay empty up to the threshold.
  m_sprForeGround->fill(static_cast<float>(spent) / static_cast<float>(wanted));
  m_lblProgress->text(std::to_string(spent) + "/" + std::to_string(wanted));
  m_btnReward->node()->active(state == RechargeData::Reached);
  TakesReward(m_btnReward);
  ShowEnd(m_lblIsReward, state);
}

}  // namespace game
