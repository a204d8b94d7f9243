#include "aquarium/screens/AquaFullHint.h"

#include <algorithm>

#include "aquarium/sim/UAquaData.h"
#include "data/zq_GameData.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "net/session/Netres.h"
#include "player/zq_UserInfo.h"
#include "quests/QuestType.h"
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
  if (!m_isTold) return;
  constexpr QuestType sales[] = {QuestType::aquasell, QuestType::maturesell, QuestType::allsell,
                                 QuestType::allmaturesell};
  const bool isFull = zq_UserInfo::AquaData()->IsFullAqua();
  title->node()->active(isFull);
  text->text(m_otherwise);
  const auto isSale = [](QuestType type) { return +type == zq_GameData::GetMainQuestType(); };
  if (std::ranges::any_of(sales, isSale)) text->text(LocalizationFishS::Get("aqua_sellfish_tips_01"));
  if (isFull && zq_UserInfo::UserData()->AquaFullSellCnt <= zq_UserInfo::m_MainTen->AquaFHMax) {
    text->text(LocalizationFishS::Get("aqua_full_tips_01"));
  }
}

Routine AquaFullHint::WaitToOpenFishInfo() {
  co_await Seconds(1.25F);
  SellFish->node()->active(true);
}

}  // namespace game
