/*
 * Loads the friend lists, joins them with what the save knows, and keeps both in step as requests
 * succeed. GetFriendsBaseInfo asks, OnLists empties the old lists, and TakeLists fills them from
 * the answer and the save. The other requests but Read go through Send, which changes lists and
 * save first and then tells the caller. The count of gifts sent belongs to a day, so GiftsSent
 * must run before the save's list of receivers is read or extended.
 */
#include "social/FriendList.h"

#include <algorithm>

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "core/util/dates.h"
#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/Ask.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/QuestRecords.h"
#include "net/transport/records/SocialRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "social/FriendSave.h"
#include "social/friends/ViewTiny_Friends.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

using Infos = FriendList::Infos;
using State = FriendState;

constexpr int Max_Friend = 100;  // from which on nobody is added by agreeing to all
constexpr const char* kReason = "FriendReceiveEnergy";

// Stays 0 after a failed load, so that the next GetFriendsInfo asks again. Nothing here sets it
// back once it is 1.
int _friendState = 0;  // 1: the lists have come
// True from the request until its answer or failure, so that two loads never run at once.
bool isLoading = false;

void Drop(Infos& list, int uid) {
  std::erase_if(list, [uid](const Ptr<FriendInfo>& one) { return one->UID == uid; });
}

// The first entry with this uid, or null. It is the list's own entry and no copy: Merge and
// SetEnergyDate change the list by writing through it.
Ptr<FriendInfo> Find(const Infos& list, int uid) {
  const auto found = std::ranges::find_if(list, [uid](const Ptr<FriendInfo>& one) { return one->UID == uid; });
  return found == list.end() ? nullptr : *found;
}

// Those who haven't been seen first.
void Sort(Infos& list) {
  // Pairs compare by IsRead first and by UID among equals: (0, 30) comes before (1, 5), and that
  // before (1, 12).
  std::ranges::stable_sort(list, {}, [](const Ptr<FriendInfo>& one) { return std::pair(one->IsRead, one->UID); });
}

std::string DayOf(const std::string& time) { return ZqUtil::SafeDate8(ZqUtil::StringToDate2(time)); }

void TakeEnergy(int count, bool isTotal, std::string_view reason) {
  const auto energy = Ptr<Equip>::New();
  energy->ID = zq_CommonValue::ENERGY_ID;
  energy->Count = count;
  zq_UserInfo::Instance().AddItem_Enhance(energy, isTotal, kReason, reason);
}

// --- The lists

// What the save tells of those in a list.
template <class Record>
void Merge(Infos& list, const std::vector<Ptr<Record>>& records, std::string Record::* time) {
  // Somebody without a record stays as the server sent him, and a record without a match in the
  // list is passed over. A match is written anew as a whole, with only UID, Lv, Head and Name
  // kept, so anything else must be set after this.
  for (const Ptr<Record>& record : records) {
    const Ptr<FriendInfo> one = record ? Find(list, record->UID) : nullptr;
    if (!one) continue;
    *one = {one->UID, one->Lv, one->Head, one->Name, 0, (*record).*time, 0, record->IsRead};
  }
}

void TakeFriends(const Infos& friends, const std::optional<Infos>& formerFriends) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  FriendList::ListFriendsInfo = friends;
  Merge(FriendList::ListFriendsInfo, player.ListFriend, &FriendShip::FriendTime);
  // GiftsSent comes first because on a new day it empties ListEnergySend. Otherwise yesterday's
  // receivers would be marked as served today. It also has to follow Merge, which resets
  // EnergyDate.
  if (FriendList::GiftsSent() > 0) {
    for (const int uid : player.ListEnergySend) {
      if (const Ptr<FriendInfo> one = Find(FriendList::ListFriendsInfo, uid)) one->EnergyDate = player.SendEnergyDate;
    }
  }
  // Each gift gets an entry of its own, since one sender may have several waiting. Senders who are
  // no longer friends are looked up in the second list, and a gift whose sender is in neither
  // isn't shown.
  for (const Ptr<FriendEnergy>& gift : player.ListEnergyRecv) {
    Ptr<FriendInfo> sender = Find(friends, gift->UID);
    if (!sender && formerFriends) sender = Find(*formerFriends, gift->UID);
    if (!sender) continue;
    FriendList::ListFriendsEnergy.push_back(Ptr<FriendInfo>::New(
        FriendInfo{sender->UID, sender->Lv, sender->Head, sender->Name, 0, gift->EndTime, gift->Say, gift->IsRead}));
  }
  Sort(FriendList::ListFriendsInfo);
  Sort(FriendList::ListFriendsEnergy);
}

// Expects an answer whose state is Done. A part that the answer lacks leaves its list as it
// stands.
void TakeLists(const ResGetFriendInfo2& lists) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  _friendState = 1;
  if (lists.Wait) {
    FriendList::ListWaitAgreeInfo = *lists.Wait;
    Merge(FriendList::ListWaitAgreeInfo, player.ListWaitAgree, &FriendWA::Time);
    Sort(FriendList::ListWaitAgreeInfo);
  }
  if (lists.Friend) TakeFriends(*lists.Friend, lists.Energy);
  if (lists.Rec) FriendList::ListFriendsRec = *lists.Rec;
  if (!lists.Apply) return;
  FriendList::ListApplyInfo = *lists.Apply;
  Merge(FriendList::ListApplyInfo, player.ListApply, &FriendWA::Time);
}

void OnLists(const std::string& answer) {
  // Released before anything can return, so that a bad answer doesn't block later loads.
  isLoading = false;
  for (Infos* list : {&FriendList::ListFriendsInfo, &FriendList::ListFriendsEnergy, &FriendList::ListApplyInfo}) {
    list->clear();
  }
  FriendList::ListFriendsRec.clear();
  const Ptr<ResGetFriendInfo2> lists = FromJson<ResGetFriendInfo2>(answer);
  if (!lists || lists->State != State::Done) {
    Debugger::LogError("The friends can't be had: " + answer);
    if (lists && lists->State == State::Maintenance) FriendList::IsMaintain = true;
    return;
  }
  // Has to be read before TakeLists sets the state to 1. It decides whether an open window begins
  // or merely refreshes.
  const bool isFirst = _friendState == 0;
  TakeLists(*lists);
  // Ticks on people who are no longer friends go, so that Delete won't send their uids. This needs
  // the new list, hence its place after TakeLists.
  std::erase_if(FriendList::ListDeleteFriend,
                [](const Ptr<FriendInfo>& one) { return !Find(FriendList::ListFriendsInfo, one->UID); });
  FriendList::ShowNews();
  if (!SingleView<ViewTiny_Friends>::IsLifeOn(true)) return;
  const Ref<ViewTiny_Friends> window = SingleView<ViewTiny_Friends>::Living();
  isFirst ? window->Begin() : window->Refresh();
}

// --- Requests

// `learn` changes what the game knows, before the caller hears of it.
template <class Request, class Record, class What, class Learn>
void Send(const What& what, const ActionGeneric<const Record&>& done, Learn learn, int alsoDone = State::Done) {
  // When closed, the request is dropped without a word: `done` isn't called either.
  if (!FriendList::IsOpen) return;
  AskSurely<Request, Record>(what, [done, learn, alsoDone](const Record& answer) {
    // By default alsoDone is Done itself and adds nothing. ReceiveEnergyP passes TookSome, so that
    // this state changes the lists too.
    const bool isDone = answer.State == State::Done || answer.State == alsoDone;
    if (isDone) learn(answer);
    done(answer);
    // Decided at compile time: only for replies that have a ResADM field, and only after the
    // caller has been told.
    if constexpr (requires { answer.ResADM; }) {
      if (isDone) ZqUtil::RefreshADMCtrl(answer.ResADM, true);
    }
  });
}

// One who has asked becomes a friend.
void Accept(int uid) {
  // Looked up before the drop, as the entry can't be found afterwards. Without one nobody is
  // added, since a bare uid gives no name or level to show.
  const Ptr<FriendInfo> one = Find(FriendList::ListWaitAgreeInfo, uid);
  Drop(FriendList::ListWaitAgreeInfo, uid);
  if (one) FriendList::AddFriend(one);
}

void NothingToLearn(const ResFriend&) {}
void NoList(const ResGetFriendInfo&) {}

// The list of a reply, if it has one.
ActionGeneric<const ResGetFriendInfo&> ListFor(const ActionGeneric<const Infos&>& done) {
  // Fits a caller who wants just the list to a request that answers with a whole reply. On a
  // failed state or a missing list there is only the log, and `done` hears nothing.
  return [done](const ResGetFriendInfo& answer) {
    if (answer.State == State::Done && answer.Infos) return done(*answer.Infos);
    Debugger::LogError("There is no list of friends: " + std::to_string(answer.State));
  };
}

}  // namespace

void FriendList::GetFriendsBaseInfo() {
  // The exchange tests the flag and sets it in one step. While IsOpen is false it isn't reached,
  // so the flag can't get stuck without a request.
  if (!IsOpen || std::exchange(isLoading, true)) return;
  Ask<proto::ReqGetFriendInfo2, std::string>({}, &OnLists, [](int) { isLoading = false; });
}

int FriendList::GetFriendsInfo() {
  if (_friendState == 0) GetFriendsBaseInfo();
  return _friendState;
}

bool FriendList::HasNew() {
  const auto isNew = [](const Ptr<FriendInfo>& one) { return one->IsRead == 0; };
  return std::ranges::any_of(ListFriendsInfo, isNew) || std::ranges::any_of(ListFriendsEnergy, isNew) ||
         std::ranges::any_of(ListWaitAgreeInfo, isNew);
}

// Call it after changes to the lists, as none of the methods that add or remove entries does so
// itself. Either button's screen may be absent.
void FriendList::ShowNews() {
  const bool hasNew = zq_GameData::CanOpenFun("friend") && HasNew();
  if (UI_HouseMenu::Instance) UI_HouseMenu::Instance->FriendBtnShine(hasNew);
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->FriendBtnShine(hasNew);
}

// Changes the entry it is handed, and drops an older one with the same uid first, so that a friend
// is listed once.
void FriendList::AddFriend(const Ptr<FriendInfo>& one) {
  Drop(ListFriendsInfo, one->UID);
  one->IsRead = 0;
  // A friend who was deleted and accepted again on the same day still counts as served if he had
  // his gift before. GiftsSent goes first, so that yesterday's list isn't consulted.
  const bool hadEnergy = GiftsSent() > 0 && std::ranges::count(zq_UserInfo::UserData()->ListEnergySend, one->UID) > 0;
  one->EnergyDate = hadEnergy ? Today() : 0;
  ListFriendsInfo.push_back(one);
  Sort(ListFriendsInfo);
}

void FriendList::RemoveFriends(const std::vector<int>& uids) {
  for (const int uid : uids) {
    for (Infos* list : {&ListFriendsInfo, &ListApplyInfo, &ListDeleteFriend}) Drop(*list, uid);
  }
}

void FriendList::AddWaiting(const Ptr<FriendInfo>& one) {
  Drop(ListWaitAgreeInfo, one->UID);
  ListWaitAgreeInfo.push_back(one);
}

// Also for a load to come, which makes the list anew.
void FriendList::AddGift(const Ptr<FriendInfo>& gift) {
  ListFriendsEnergy.push_back(gift);
  zq_UserInfo::UserData()->ListEnergyRecv.push_back(Ptr<FriendEnergy>::New(
      FriendEnergy{gift->UID, gift->Say, gift->IsRead, ZqUtil::SafeDate8(ToolTime::SerTimeNewest), gift->EndTime}));
}

void FriendList::RemoveApplyList(int uid) { Drop(ListApplyInfo, uid); }

// --- The energy that he sends

int FriendList::Today() { return ZqUtil::GetIntDate(ToolTime::SerTimeNewest); }

// Another day begins with none.
int FriendList::GiftsSent() {
  // The day is renewed on reading, without a timer. Code that uses SendEnergyTime or
  // ListEnergySend directly has to call this first, or it may see the numbers of an earlier day.
  SaveData_User& player = *zq_UserInfo::UserData();
  if (player.SendEnergyDate != Today()) {
    player.SendEnergyDate = Today();
    player.SendEnergyTime = 0;
    player.ListEnergySend.clear();
  }
  return player.SendEnergyTime;
}

void FriendList::NoteGift(int uid) {
  SaveData_User& player = *zq_UserInfo::UserData();
  // The count must be taken before the uid is added: on a new day GiftsSent clears the list and
  // would wipe it out again. After 4 gifts this stores 5, and for the first of a new day 1.
  player.SendEnergyTime = GiftsSent() + 1;
  player.ListEnergySend.push_back(uid);
  SetEnergyDate(uid);
}

void FriendList::SetEnergyDate(int uid) {
  if (const Ptr<FriendInfo> one = Find(ListFriendsInfo, uid)) one->EnergyDate = Today();
}

int FriendList::GetEnergyDate(int uid) {
  if (const Ptr<FriendInfo> one = Find(ListFriendsInfo, uid)) return one->EnergyDate;
  Debugger::LogError("This player is no friend: " + std::to_string(uid));
  // The same 0 that AddFriend writes for a friend without a gift today, so CanGive treats both
  // alike.
  return 0;
}

// --- Requests

void FriendList::Apply(int uid, const ActionGeneric<const ResFriend&>& done) {
  // The reply leaves ListApplyInfo alone, here as in CancelApply. Search adds to that list and
  // RemoveApplyList takes out of it.
  Send<proto::ReqAddFriend>(uid, done, &NothingToLearn);
}

void FriendList::CancelApply(int uid, const ActionGeneric<const ResFriend&>& done) {
  Send<proto::ReqFriendApplyCancel>(uid, done, &NothingToLearn);
}

void FriendList::Search(int uid, const ActionGeneric<const ResGetFriendInfo&>& done) {
  Send<proto::ReqSearchFriend>(uid, done, [](const ResGetFriendInfo& answer) {
    if (answer.Infos && !answer.Infos->empty()) ListApplyInfo.push_back(answer.Infos->front());
  });
}

void FriendList::GetFriendInfo(FriendType type, const ActionGeneric<const Infos&>& done) {
  Send<proto::ReqGetFriendInfo>(+type, ListFor(done), &NoList);
}

void FriendList::GetFriendApplyInfo(const ActionGeneric<const Infos&>& done) {
  Send<proto::ReqGetFriendApply>(Arguments(), ListFor(done), &NoList);
}

void FriendList::Agree(int uid, const ActionGeneric<const ResFriend&>& done) {
  Send<proto::ReqFriendAgree>(uid, done, [uid](const ResFriend&) { Accept(uid); });
}

void FriendList::AgreeAll(const ActionGeneric<const ResAllApply&>& done) {
  // Send lets the learner run before this. A Done reply without uids adds nobody, is logged and
  // doesn't reach the caller, while a failed one does.
  const auto heard = [done](const ResAllApply& answer) {
    if (answer.State != State::Done || answer.AddUIDs) return done(answer);
    Debugger::LogError("Nobody says who the new friends are");
  };
  Send<proto::ReqFriendAgreeP, ResAllApply>(Arguments(), heard, [](const ResAllApply& answer) {
    for (const int uid : answer.AddUIDs.value_or(std::vector<int>())) {
      // Tested anew for each uid, as every Accept may lengthen the list. Those passed over stay
      // among the waiting.
      if (ListFriendsInfo.size() <= Max_Friend) Accept(uid);
    }
  });
}

void FriendList::Reject(int uid, const ActionGeneric<const ResFriend&>& done) {
  Send<proto::ReqFriendReject>(uid, done, [uid](const ResFriend&) { Drop(ListWaitAgreeInfo, uid); });
}

void FriendList::RejectAll(const ActionGeneric<const ResFriend&>& done) {
  Send<proto::ReqFriendRejectP>(Arguments(), done, [](const ResFriend&) { ListWaitAgreeInfo.clear(); });
}

void FriendList::Delete(const ActionGeneric<const ResFriend&>& done) {
  // The uids are copied at once, because the player may change his ticks before the reply comes.
  // What is removed is then exactly what was asked for.
  std::vector<int> uids;
  for (const Ptr<FriendInfo>& one : ListDeleteFriend) uids.push_back(one->UID);
  Send<proto::ReqFriendDelete>(uids, done, [uids](const ResFriend&) { RemoveFriends(uids); });
}

void FriendList::GiveEnergy(int uid, const ActionGeneric<const ResFriend&>& done) {
  Send<proto::ReqFriendEnergy>(uid, done, [uid](const ResFriend&) { NoteGift(uid); });
}

void FriendList::GiveEnergyP(const ActionGeneric<const ResGiveEnergyP&>& done) {
  // Every uid in the reply counts as a gift of its own: with 4 sent before and 3 uids, GiftsSent
  // gives 7.
  Send<proto::ReqFriendEnergyP>(Arguments(), done,
                                [](const ResGiveEnergyP& answer) { std::ranges::for_each(answer.UIDs, &NoteGift); });
}

void FriendList::ReceiveEnergy(const std::string& day, int uid, const ActionGeneric<const ResRevEnergy&>& done) {
  const Arguments which{{"date", day}, {"uid", std::to_string(uid)}};
  Send<proto::ReqFriendRevEnergy>(which, done, [day, uid](const ResRevEnergy& answer) {
    // Works on the shown entries and the saved records alike, as both have UID and EndTime.
    // Another gift from the same sender stays if it ends on a different day.
    const auto isIt = [&](const auto& gift) { return gift->UID == uid && DayOf(gift->EndTime) == day; };
    std::erase_if(ListFriendsEnergy, isIt);
    // The save has to lose the gift too, or the next load would build its entry again from there.
    std::erase_if(zq_UserInfo::UserData()->ListEnergyRecv, isIt);
    TakeEnergy(answer.Energy, true, "");
  });
}

void FriendList::ReceiveEnergyP(const ActionGeneric<const ResRevEnergy&>& done) {
  const auto learn = [](const ResRevEnergy& answer) {
    ListFriendsEnergy.clear();
    zq_UserInfo::UserData()->ListEnergyRecv.clear();
    TakeEnergy(answer.GiveNum, false, "One key");
  };
  Send<proto::ReqFriendRevEnergyP>(Arguments(), done, learn, State::TookSome);
}

void FriendList::ReplaceRec(const ActionGeneric<const ResRec&>& done) {
  // A reply without a list keeps the present suggestions.
  Send<proto::ReqFriendRec>(Arguments(), done,
                            [](const ResRec& answer) { ListFriendsRec = answer.Friend.value_or(ListFriendsRec); });
}

void FriendList::Read(ReadNtype type) {
  // Uses Ask and not Send, so it goes out even when IsOpen is false. The entries' IsRead isn't
  // changed here.
  Ask<proto::ReqRead, ResRead>(+type, [](const ResRead& answer) {
    if (answer.State != State::Done) Debugger::LogError("Not taken as seen: " + std::to_string(answer.Code));
  });
}

}  // namespace game
