// Replies of friends, mail and chat.
// A list that a reply leaves out is absent, and not empty.
#pragma once

#include "net/transport/records/ProgressRecords.h"
#include "player/save/ProfileSave.h"
#include "social/records.h"

namespace game {

struct ResFriend {
  int State = 0;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResFriend, State, ResADM)
};

// Infos has to be tested before use: reading an absent optional through * is undefined, and
// value() throws.
struct ResGetFriendInfo {
  int State = 0;
  std::optional<std::vector<Ptr<FriendInfo>>> Infos;
  FIELDS(ResGetFriendInfo, State, Infos)
};

// Each of the five lists can be absent by itself, so a present Friend tells nothing about Wait or
// Apply. Rec holds FriendRec, the others FriendInfo.
struct ResGetFriendInfo2 {
  int State = 0;
  std::optional<std::vector<Ptr<FriendInfo>>> Friend, Energy, Wait, Apply;
  std::optional<std::vector<Ptr<FriendRec>>> Rec;
  FIELDS(ResGetFriendInfo2, State, Friend, Energy, Wait, Apply, Rec)
};

// UIDs is a plain vector, so it cannot tell a missing list from an empty one, as AddUIDs in
// ResAllApply can.
struct ResGiveEnergyP {
  int State = 0;
  std::vector<int> UIDs;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResGiveEnergyP, State, UIDs, ResADM)
};

// Friend holds FriendRec here, not the FriendInfo that the list of the same name holds in
// ResGetFriendInfo2.
struct ResRec {
  int State = 0;
  std::optional<std::vector<Ptr<FriendRec>>> Friend;
  FIELDS(ResRec, State, Friend)
};

struct ResAllApply {
  int State = 0;
  std::optional<std::vector<int>> AddUIDs;
  FIELDS(ResAllApply, State, AddUIDs)
};

struct ResRead {
  int State = 0, Code = 0;
  FIELDS(ResRead, State, Code)
};

// MailInfo is a map with text keys here and in ResDeleteReadMail, but a single record in
// ResMyMail, ResAddSingleMail and ResReceiveMailItem.
struct ResMailInfo {
  std::vector<JsonText> MailData;
  std::optional<Map<std::string, Ptr<::game::MailInfo>>> MailInfo;
  FIELDS(ResMailInfo, MailData, MailInfo)
};

struct ResMyMail {
  std::string MailID;
  Ptr<::game::MailInfo> MailInfo;
  FIELDS(ResMyMail, MailID, MailInfo)
};

struct ResAddSingleMail {
  JsonText MailData;
  Ptr<::game::MailInfo> MailInfo;
  FIELDS(ResAddSingleMail, MailData, MailInfo)
};

struct ResReceiveMailItem {
  int State = 0;
  std::string MailID;
  Ptr<::game::MailInfo> MailInfo;
  std::vector<Ptr<Equip>> GiveEquips, TotalEquips;
  FIELDS(ResReceiveMailItem, State, MailID, MailInfo, GiveEquips, TotalEquips)
};

struct ResDeleteReadMail {
  int State = 0;
  std::optional<Map<std::string, Ptr<::game::MailInfo>>> MailInfo;
  FIELDS(ResDeleteReadMail, State, MailInfo)
};

struct ReqChatLobbyInfo {
  int UID = 0;
  std::string Message;
  FIELDS(ReqChatLobbyInfo, UID, Message)
};

// Bears no UID, unlike ReqChatLobbyInfo, so this record alone does not tell the sender's number.
struct ResChatLobbyInfo {
  std::string NickName, Avatar, Message;
  FIELDS(ResChatLobbyInfo, NickName, Avatar, Message)
};

struct ResChatState {
  int State = 0;
  FIELDS(ResChatState, State)
};

}  // namespace game
