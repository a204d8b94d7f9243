/*
 * Shows the player's gold, jewels and event coins, and lets collected coins fly to them.
 * AquaGoldPos springs aside, flies to the matching label and reports to AquaValues, which pulses
 * that label with a sound. The coin then destroys itself.
 */
#include "aquarium/screens/AquaValues.h"

#include <cmath>

#include "aquarium/screens/IAquaUI.h"
#include "aquarium/tank/AquaCore.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/framework/Commondata_Act.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

REGISTER(AquaValues, Component)
REGISTER(AquaGoldPos, Component)

void AquaValues::Show() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  MLblGold->text(std::to_string(player.m_nGold()));
  MLblJewel->text(std::to_string(player.m_nCash()));
  const int event = AquaCore::Instance ? AquaCore::Instance->activity() : 0;
  MSprActivityCoinBG->active(event != 0);
  // Without an event the coin display is hidden and its label and icon are left alone.
  if (event == 0) return;
  const std::string coin = AquaCore::CoinOf(event);
  // The lucky wheel's coins are counted in a field of their own, those of other events in a map by
  // coin name.
  const bool isFirst = event == +CallBoardCSProtocal::LuckyWheelActivity;
  MLblActivityCoin->text(std::to_string(isFirst ? player.m_nActivityCoin : player.m_DCoinS.value(coin)));
  MSprActivityCoin->sprite = coin;
}

void AquaValues::Fade(float alpha) {
  constexpr float seconds = 0.5F;
  const Ref<Widget> values = Get<Widget>();
  // Ends a fade still running, so the latest call decides the alpha.
  Tween::KillAll(values);
  Tween::Alpha(values, alpha, seconds);
}

void AquaValues::Arrive(bool isCoin) { start(Pulse(isCoin)); }

Routine AquaValues::Pulse(bool isCoin) {
  const Ref<Node> value = (isCoin ? MLblActivityCoin : MLblGold)->node();
  Tween::Scale(value, 1.3F, 0.2F);
  co_await Seconds(0.1F);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::GetJewelGold);
  co_await Seconds(0.1F);
  Tween::Scale(value, 1, 0.1F);
  if (!isCoin) zq_UserInfo::UserData()->m_bPlayGoldAnim = true;
}

Routine AquaGoldPos::Fly() {
  constexpr float springs = 0.5F, flies = 0.5F;
  const float turn = static_cast<float>(Random::Range(0, 360));
  Tween::Move(node(), node()->localPosition() + Vec3(std::sin(turn), std::cos(turn), 0) * 50.0F, springs);
  co_await Seconds(springs + 0.1F);
  const Ref<AquaValues> values = IAquaUI::Values();
  if (values) {
    const bool isCoin = typeCoin == ActivityCoin;
    // Once attached to the label, a move to local zero lands on it.
    node()->Attach((isCoin ? values->MLblActivityCoin : values->MLblGold)->node(), true);
    if (isCoin) Tween::Scale(node(), 0.5F, flies);
    co_await Tween::Move(node(), Vec3(0), flies);
    // Tested again, as the values may have gone during the flight.
    if (values) values->Arrive(isCoin);
  }
  Destroy(node());
}

}  // namespace game
