// What passes between the client and the servers around the game itself: addresses, accounts, reports.
#pragma once

#include "data/Equip.h"

namespace game {

// The registration record: who plays, on which device.
struct RegInfo {
  int UID = 0, Level = 0, ChannelID = 0, ApkVer = 0, RegistType = 0;
  std::string IMEI, RealIMEI, ClientTime, ExWhy, Account, PhoneModel, Ext;
  FIELDS(RegInfo, UID, Level, ChannelID, ApkVer, RegistType, IMEI, RealIMEI, ClientTime, ExWhy, Account, PhoneModel,
         Ext)
};

// The route server's answer. State 1: the game server's address; 2: maintenance; 3: an update is needed; 4: one is
// offered.
struct ResAddr {
  int State = 0, Port = 0;
  std::string IP, Url, R, Domain;
  FIELDS(ResAddr, State, Port, IP, Url, R, Domain)
};

struct ReqAccount {
  int UID = 0, CID = 0;
  Ptr<::game::RegInfo> RegInfo;
  FIELDS(ReqAccount, UID, CID, RegInfo)
};

struct ReqBind {
  int UID = 0;
  std::string Chan;
  int CID = 0;
  FIELDS(ReqBind, UID, Chan, CID)
};

struct ResBind {
  int State = 0;
  FIELDS(ResBind, State)
};

struct ReqRouter {
  int CID = 0, Ver = 0;
  FIELDS(ReqRouter, CID, Ver)
};

struct ReqCDKSwitch {
  std::string Apk;
  FIELDS(ReqCDKSwitch, Apk)
};

struct ResSkipTut {
  Ptr<::game::Equip> Equip;
  int IsSkipTut = 0;
  FIELDS(ResSkipTut, Equip, IsSkipTut)
};

struct ResPopup {
  int PopupIndex = 0;
  FIELDS(ResPopup, PopupIndex)
};

struct ResChangeBoardVersion {
  int BoardVersion = 0;
  FIELDS(ResChangeBoardVersion, BoardVersion)
};

struct ResBoardImageData {
  Bytes ImageStream;
  FIELDS(ResBoardImageData, ImageStream)
};

struct ReqFB {
  std::string UID, ChannelID;
  int Version = 0;
  std::string Text, Email;
  FIELDS(ReqFB, UID, ChannelID, Version, Text, Email)
};

struct ReqFeedBack {
  int UID = 0, ChannelID = 0;
  std::string Text, Email;
  FIELDS(ReqFeedBack, UID, ChannelID, Text, Email)
};

struct ResFeedback {
  int State = 0;
  FIELDS(ResFeedback, State)
};

// What the server sends unasked: the class that handles it, and its text.
// A head picture that a player has made: whether it has come, and the file itself as Base64.
struct HeadRes {
  int state = 0;  // 1: success
  FIELDS(HeadRes, state)
};
struct HeadGetRes {
  std::string Bytes;
  FIELDS(HeadGetRes, Bytes)
};

// A player's head picture, in Base64, and a list of them.
struct Imageclass {
  std::string UID, ImageByte;
  FIELDS(Imageclass, UID, ImageByte)
};
struct HeadListGetRes {
  std::vector<Imageclass> HeadList;
  FIELDS(HeadListGetRes, HeadList)
};

struct ResCommonData {
  std::string ClassName;
  std::optional<std::string> ResContent;
  FIELDS(ResCommonData, ClassName, ResContent)
};

}  // namespace game
