// The server's save, told again while the player plays, since an answer may have been lost.
#include <algorithm>
#include <set>
#include <tuple>

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/sim/RefreshFishReward.h"
#include "aquarium/sim/UAquaData.h"
#include "boot/PreStart.h"
#include "core/MessageCenter.h"
#include "data/zq_GameData.h"
#include "engine/json.h"
#include "engine/text.h"
#include "events/competitive/tries.h"
#include "events/framework/ActivityDataManager.h"
#include "handbook/HandBookSInfo.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/screens.h"
#include "net/session/CommonRes.h"
#include "net/session/Inquiry.h"
#include "net/session/NetLogin.h"
#include "payment/gifts.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "quests/AchieveInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "social/FriendList.h"
#include "social/mails.h"
#include "ui/window/UISceneManager.h"

namespace game {

struct PlayerSave : CommonRes {
  void DoRes(const Content& content) override {
    // What is still to come from an answer would count twice.
    if (!NetLogin::Instance->IsCalm()) return NetLogin::Doubt();
    const Inquiry inquiry;
    if (const Ptr<SaveData> save = FromJson<SaveData>(content.value_or(""))) zq_UserInfo::Instance().TakeAgain(*save);
  }
};
REGISTER(PlayerSave, CommonRes)

namespace {

// Windows hold the items that they show.
void KeepItems(std::vector<Ptr<Equip>>& items, const std::vector<Ptr<Equip>>& before) {
  for (Ptr<Equip>& item : items) {
    const auto known = std::ranges::find_if(before, [&item](const Ptr<Equip>& one) { return one->ID == item->ID; });
    if (known == before.end()) continue;
    **known = *item;
    item = *known;
  }
}

// What a lost answer can have changed.
std::set<std::string> StateOf(const UAquaData& tanks) {
  std::set<std::string> state(tanks.m_ListUser.begin(), tanks.m_ListUser.end());
  state.insert("main " + tanks.m_strMainAquaID);
  for (const Ptr<FishAquarium>& tank : tanks.m_ListData) {
    for (const Ptr<FishingAqua>& fish : *tank->m_listAquaFish) {
      state.insert(Text::Format(
          "{0} {1} {2} {3}", {tank->m_strAquaID, fish->m_strStartDate, fish->m_fishlove, fish->m_getActivityReward}));
    }
  }
  return state;
}

// What he has bought or taken is offered no more.
void RenewOffers() {
  PreStart& game = *PreStart::Instance;
  if (const Ptr<zq_RewardsData> gift = ZqUtil::FreeGift(); gift != game.m_rewardData) {
    game.m_rewardData = gift;
    game.FreeGiftRefreshInGame();
  }
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) {
    UI_HouseMenu::Instance->LoadGift();
    UI_HouseMenu::Instance->IsShowFristPay();
  }
  ActivityDataManager::RefreshFirstPay();
}

}  // namespace

void zq_UserInfo::TakeAgain(SaveData data) {
  if (!LoadEnd || !_FishingUserInfo || _FishingUserInfo->m_iUID != data.UID) return;
  SaveData_User& profile = *_FishingUserInfo;
  // A new level is reached by the bar, which celebrates it.
  data.Base.Level = std::min(profile.m_nLevel(), zq_GameData::GetLevelByExp(data.Base.Exp));
  // The game alone knows these.
  data.FirstEnter = std::exchange(profile.m_listFirstEnter, {});
  data.EventDone = std::exchange(profile.m_listEventComplete, {});
  data.PlayData.TutIndex = std::max(data.PlayData.TutIndex, profile.m_nTutIndex);

  const auto quest = [&profile] { return std::tuple(profile.CurrQuestID, profile.CurrQuestProgress); };
  const auto questBefore = quest();
  const std::vector<Ptr<Equip>> items = std::exchange(profile.m_listProp, {});
  profile.m_listQuestDailyParam.clear();
  profile.ListEnergyRecv.clear();
  profile.ListFriend.clear();
  profile.ListWaitAgree.clear();
  profile.ListApply.clear();
  profile.Parse(data);
  KeepItems(profile.m_listProp, items);
  TakeRecords(data);
  TakeWorn(data);
  TakeDictionaries(data);
  AchieveInfo::AchvInfo = data.Achv;
  HandBookSInfo::Instance().Init();
  if (data.SettingInfo) SetData->InitSettingData(*data.SettingInfo);
  m_iStartExp = profile.m_iExp();

  const auto tanks = Ptr<UAquaData>::New();
  tanks->TestParse(data);
  if (StateOf(*tanks) != StateOf(*_AquaData)) {
    _AquaData = tanks;
    if (AquaUISceneManager::IsThere()) AquaUISceneManager::instance()->Renew();
  }
  MessageCenter::SendMessage(MsgType::DataChange, {RefreshFishReward::Changed});
  if (zq_GameData::CanOpenFun("friend")) FriendList::GetFriendsBaseInfo();
  ZqUtil::UpdateMailInfo();
  MainQuestSystem::RefreshAt_QuestDailyParam();
  ActivityDataManager::SetSeasonShowIcon();
  RenewTries();  // the server does it when it is asked for them
  RenewOffers();
  ZqUtil::DailyQuestCompleteNum();
  ZqUtil::ChangeUserLive(profile.m_LiveInfo, profile.m_LiveWeekInfo);
  IsEquipLvUp();  // what he has upgraded calls him to the bag no more
  if (quest() != questBefore) PreStart::Instance->MainQuestRefreshCtrl(false);
  OpenScreen::Renew();
  MessageCenter::SendMessage(MsgType::SaveAgain);
}

}  // namespace game
