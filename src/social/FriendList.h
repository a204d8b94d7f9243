// The player's friends: the lists as the server last told them, and all that he can do about them.
//
// Requests call back with the server's reply, whatever its state. What a reply changes in the lists and in what the
// player has is done here, so that it counts with or without the window.
#pragma once

#include <vector>

#include "core/Callbacks.h"
#include "engine/values.h"
#include "social/records.h"

namespace game {

struct ResAllApply;
struct ResFriend;
struct ResGetFriendInfo;
struct ResGiveEnergyP;
struct ResRec;
struct ResRevEnergy;

struct FriendList {
  using Infos = std::vector<Ptr<FriendInfo>>;

  // A reply may replace a list, so nobody keeps a reference to one.
  static inline Infos ListFriendsInfo, ListWaitAgreeInfo;
  static inline Infos ListFriendsEnergy;  // gifts that wait for the player, an entry for each
  static inline Infos ListApplyInfo;      // whom the player has asked
  static inline Infos ListDeleteFriend;   // ticked to be deleted
  static inline std::vector<Ptr<FriendRec>> ListFriendsRec;
  static inline bool IsOpen = true;       // else nothing is asked
  static inline bool IsTest = false;      // the rows show the players' numbers
  static inline bool IsMaintain = false;  // closed for maintenance, until the next start

  static constexpr int m_iMaxFriendNum = FriendRules::MostFriends, m_iMaxSendEnergy = FriendRules::GiftsADay;

  // --- The lists
  static void GetFriendsBaseInfo();  // loads them
  static int GetFriendsInfo();       // 1 once they are there; else they are asked for
  static bool isnonFriend() { return ListFriendsInfo.empty(); }
  static bool HasNew();                               // something in them that the player hasn't seen yet
  static void ShowNews();                             // the buttons to them shine if there is any
  static void AddFriend(const Ptr<FriendInfo>& one);  // one who hasn't been seen among the friends yet
  static void RemoveFriends(const std::vector<int>& uids);
  static void AddWaiting(const Ptr<FriendInfo>& one);
  static void AddGift(const Ptr<FriendInfo>& gift);
  static void RemoveApplyList(int uid);

  // --- The energy that he sends
  static int GiftsSent();         // today
  static void NoteGift(int uid);  // sent just now
  static void SetEnergyDate(int uid);
  static int GetEnergyDate(int uid);
  static bool CanGive(int uid) { return GetEnergyDate(uid) < Today(); }  // he has had none today

  // --- Requests
  static void Apply(int uid, const ActionGeneric<const ResFriend&>& done);
  static void CancelApply(int uid, const ActionGeneric<const ResFriend&>& done);
  static void Search(int uid, const ActionGeneric<const ResGetFriendInfo&>& done);  // and asks him
  static void GetFriendInfo(FriendType type, const ActionGeneric<const Infos&>& done);
  static void GetFriendApplyInfo(const ActionGeneric<const Infos&>& done);
  static void Agree(int uid, const ActionGeneric<const ResFriend&>& done);
  static void AgreeAll(const ActionGeneric<const ResAllApply&>& done);
  static void Reject(int uid, const ActionGeneric<const ResFriend&>& done);
  static void RejectAll(const ActionGeneric<const ResFriend&>& done);
  static void Delete(const ActionGeneric<const ResFriend&>& done);  // those who are ticked
  static void GiveEnergy(int uid, const ActionGeneric<const ResFriend&>& done);
  static void GiveEnergyP(const ActionGeneric<const ResGiveEnergyP&>& done);
  // One gift, by its sender and the day on which it ends, "yyyyMMdd".
  static void ReceiveEnergy(const std::string& day, int uid, const ActionGeneric<const ResRevEnergy&>& done);
  static void ReceiveEnergyP(const ActionGeneric<const ResRevEnergy&>& done);
  static void ReplaceRec(const ActionGeneric<const ResRec&>& done);
  static void Read(ReadNtype type);  // the player has seen them

 private:
  static int Today();
};

}  // namespace game
