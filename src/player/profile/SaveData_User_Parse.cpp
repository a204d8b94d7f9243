// The profile's share of the server's save.
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "engine/text.h"
#include "events/EventSave.h"
#include "player/profile/SaveData_User.h"
#include "player/save/ProfileSave.h"
#include "player/save/SaveData.h"
#include "quests/FishQuestParam.h"

namespace game {

namespace {

// A part that the save lacks leaves the profile's present one in place, instead of replacing it
// with null.
template <class T>
void TakeWhenThere(Ptr<T>& to, const Ptr<T>& from) {
  if (from) to = from;
}

// Drops null entries, so users of the list need not expect any from here. The target is not
// cleared first.
template <class T>
void Append(std::vector<Ptr<T>>& to, const std::vector<Ptr<T>>& from) {
  for (const Ptr<T>& entry : from) {
    if (entry) to.push_back(entry);
  }
}

// As Append, but for a map: the keys are dropped and the entries follow the map's order.
template <class T>
void AppendValues(std::vector<Ptr<T>>& to, const Map<std::string, Ptr<T>>& from) {
  for (const auto& [key, entry] : from) {
    if (entry) to.push_back(entry);
  }
}

}  // namespace

// Meant for a newly built profile: several lists are only added to, so a second call on the same
// profile would hold their entries twice. Values with a setter go through it and reach their
// listeners; the rest are simply assigned.
void SaveData_User::Parse(const SaveData& data) {
  const UserBase& base = data.Base;
  m_iUID = data.UID;
  // From here on each setter tells its listeners at once, while the fields further down still have
  // their former values. A listener to the level, for instance, does not yet find the new gold.
  m_nLevel(base.Level);
  m_iExp(base.Exp);
  m_nCash(base.Jewel);
  m_nGold(base.Gold);
  FishCoin(base.FishCoin);
  m_nActivityCoin = base.ActivityCoin;
  m_DCoinS = data.CoinActivity.Coins;
  seasonTheory = data.SeasonTheory;
  activityCanSave = data.ActivityCanSave;
  m_nEnergy(base.Energy);
  // Also sets the energy timer, which uses the limits in zq_UserInfo.
  m_strEnergyTime(base.EnergyTime);
  RechargeNum(base.RechargeNum);
  m_nOceanMat = base.OceanMat;
  m_nLakeMat = base.LakeMat;
  m_nRiverMat = base.RiverMat;

  // These fields change together or not at all: without this part of the save they keep what they
  // had. The challenge below is treated alike.
  if (const Ptr<ActHero>& hero = data.AHTime) {
    m_nAHTimeFree = hero->AHTimeFree;
    m_strAHData = hero->Date;
    m_nAHTimes = hero->AHTimes;
    m_nAHExtItem = hero->AHExtItem;
    m_nAHTimeLimit = hero->TimeLimit;
    m_nAHLevel = hero->AHLevel;
    m_nAHName = hero->AHName;
    m_nAHLockLevel = hero->AHLockLevel;
  }
  if (const Ptr<EquipChallenge>& challenge = data.EqpCha) {
    m_nChaTime = challenge->ChaTime;
    m_nOcean = challenge->Ocean;
    m_nLake = challenge->Lake;
    m_nRiver = challenge->River;
    m_nChaDate = challenge->Date;
  }
  TakeWhenThere(DecomBuyEquip, data.DecomBuyEquip);
  TakeWhenThere(SmallGiftSave, data.SmallGiftSave);
  TakeWhenThere(TrialGiftSave, data.TrialGiftSave);
  TakeWhenThere(MoneyCard, data.MoneyCardSave);
  TakeWhenThere(m_LiveInfo, data.Live);
  TakeWhenThere(m_LiveWeekInfo, data.LiveWeek);

  m_BoxNum = data.Box.Number;
  m_BoxDate = data.Box.Date;

  const UserConst& counts = data.OtherConst;
  m_nBagSlot = counts.BagSlot;
  m_NetBoardVersion = counts.BoardVersion;
  m_iSignKeeypDay = counts.SignKeepDay;
  // Only 1 counts as signed in today; 0 and other numbers read as false.
  m_TodaySign = counts.SignToday == 1;
  m_nLevelMax = counts.LvMax;
  // This count stands only if the save names no day on which energy was sent; otherwise
  // TakeFriends replaces it.
  SendEnergyTime = counts.SendEgyTime;
  m_BoxFree01Num = counts.BoxFree01;
  m_BoxFree02Num = counts.BoxFree02;
  m_BoxFree03Num = counts.BoxFree03;

  const PlayData& play = data.PlayData;
  m_nCastingCnt = play.CastingCnt;
  m_nCatchCnt = play.CatchCnt;
  m_nCatchCntSTwo = play.CatchCntSTwo;
  m_nMaxDamage = play.MaxDamage;
  m_nCreateTime = play.CreateTime;
  m_nLandTime = play.LandTime;
  m_nOddsTime = play.Oddstime;
  m_nActHeroType = play.ActHeroType;
  m_nIsSkipTut = play.IsSkipTut;
  m_nTutIndex = play.TutIndex;
  m_nTutLowBoxOpened = play.TutLowBoxOpened;
  m_nTutHighBoxOpened = play.TutHighBoxOpened;
  m_nTutRace = play.TutRace;
  m_nTutLimitShop = play.TutLimitShop;
  AquaFullSellCnt = play.Aquafsellcnt;
  MaxPlaceIdx = play.MaxPlaceIdx;

  RewardFirstGift = data.RewardFirstGift;
  // An empty object stands in for a missing one, so that the two counters below can be read
  // without a null check.
  m_SpeData = data.SpeEvData ? data.SpeEvData : Ptr<SpecialEventData>::New();
  m_CountKnot = m_SpeData->SpItmCnt01;
  m_CountFireWork = m_SpeData->SpItmCnt02;

  Append(m_listProp, data.HaveItems);
  Append(m_listEventComplete, data.EventDone);
  Append(m_listFirstEnter, data.FirstEnter);

  // Without a quest the ID stays as it was, which in a new profile means empty.
  if (const Ptr<QuestInfo>& quest = data.Quest) {
    CurrQuestID = quest->ID;
    CurrQuestProgress = quest->Progress;
    CurrQuest = quest->Quest;
  }
  // Adds to the list without clearing it, unlike ConverDailyInfo.
  AddDailyQuests(data.DailyQuest.DailyItem);
  m_iDailyRefreshTime = data.DailyQuest.RefreshTime;
  m_iDailyResetTime = data.DailyQuest.ResetDate;

  LastFish = data.LastRankData.t1;
  LastNation = data.LastRankData.t2;
  LastProvince = data.LastRankData.t3;
  LastCity = data.LastRankData.t4;
  LastFishUp = data.LastRankData.t5;
  Signtimer = data.Sign.Signtime;

  DicRaceRecord = data.Race;

  // Comes after the user ID is set, since the error logged there names it.
  TakeFriends(data);
}

void SaveData_User::TakeFriends(const SaveData& data) {
  // The gifts are grouped by day, and the day is written into each gift because the flat list
  // loses the grouping. This alters the gift objects that the save points to, although the save
  // itself is const.
  for (const auto& [date, gifts] : data.FriendEnergy) {
    for (const auto& [key, gift] : gifts) {
      if (!gift) continue;
      gift->StartTime = date;
      ListEnergyRecv.push_back(gift);
    }
  }
  AppendValues(ListFriend, data.FriendShip);
  AppendValues(ListWaitAgree, data.FriendWait);
  AppendValues(ListApply, data.FriendApply);

  // The last day counts, but today before all others.
  const std::string today = ToolTime::SerTimeNewest.Text("yyyyMMdd");
  // Each call overwrites the day, the receivers and their number, so the last readable day wins.
  // Two receivers give a SendEnergyTime of 2. A day that is no number is logged and changes
  // nothing.
  const auto take = [this](const std::string& day, const std::vector<int>& receivers) {
    const auto number = Text::ToInt(day);
    if (!number) return Debugger::LogError("EnergySend: no day: " + day);
    SendEnergyDate = static_cast<int>(*number);
    ListEnergySend = receivers;
    SendEnergyTime = static_cast<int>(receivers.size());
  };
  for (const auto& [day, receivers] : data.EnergySend) take(day, receivers);
  // With no day or a single one the loop has settled it, even if that one day is not today.
  if (data.EnergySend.size() < 2) return;
  // If the save holds today and then another day, the loop ends on the other one, and this puts
  // today back. If today is missing among several, the error is logged and the loop's result
  // stays.
  if (const std::vector<int>* receivers = data.EnergySend.get(today)) {
    take(today, *receivers);
  } else {
    Debugger::LogError("好友送体力可能出错 ： uid ： " + std::to_string(m_iUID) + "  strToday : " + today);
  }
}

void SaveData_User::ConverDailyInfo(const std::vector<Ptr<DailyItem>>& dailyItem) {
  // Cleared first, so that a refreshed set of quests replaces the old one instead of joining it.
  m_listQuestDailyParam.clear();
  AddDailyQuests(dailyItem);
}

void SaveData_User::AddDailyQuests(const std::vector<Ptr<DailyItem>>& dailyItem) {
  for (const Ptr<DailyItem>& item : dailyItem) {
    // Entries without an ID are left out, as are null ones.
    if (!item || item->ID.empty()) continue;
    const auto quest = Ptr<FishQuestParam>::New();
    quest->m_strQuestID = item->ID;
    quest->m_iParam = item->Prog;
    quest->m_strDate = item->Date;
    quest->m_iMap = item->MapIdx;
    // Only a negative number carries seconds: -30 becomes 30, while 30 becomes 0.
    quest->m_fSec = item->Sec < 0 ? -item->Sec : 0;
    // A progress of -1 marks a finished quest; m_iParam keeps the -1 too, so it must not be shown
    // as progress.
    quest->m_bIsComplete = item->Prog == -1;
    m_listQuestDailyParam.push_back(quest);
  }
  // Tests the whole list, not just what was added: an empty delivery goes unlogged if quests were
  // there before.
  if (m_listQuestDailyParam.empty()) Debugger::LogError("日常任务获取失败！");
}

}  // namespace game
