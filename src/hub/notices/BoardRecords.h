// The notices of the board as they come with the login, and what the notice service tells beside them.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

// Who sees a notice, and when.
struct ShowLevelClz {
  // Both ends belong to the range when CallBorad_QueueData::DealShowLevelResult tests it. Left at
  // its defaults this record spans level 0 alone, while CallItemData starts out with 0 to 100.
  int maxLevel = 0, minLevel = 0;
  FIELDS(ShowLevelClz, maxLevel, minLevel)
};
// Several versions arrive in one string with commas between them, while CallItemData keeps them as
// separate entries in apk_version.
struct VersionLimitClz {
  std::string apkVersion;  // "10203,10204"
  int type = 0, count = 0;
  FIELDS(VersionLimitClz, apkVersion, type, count)
};
// The channels too come as one string here and are a list of strings, channelid, in CallItemData.
struct ChannelLimitClz {
  std::string channelIds;
  int type = 0, count = 0;
  FIELDS(ChannelLimitClz, channelIds, type, count)
};
// Both times are still text at this point. The comparison with the server's clock needs the
// DateTime values of CallItemData.
struct BoardLimitTime {
  std::string StartTime, EndTime;
  FIELDS(BoardLimitTime, StartTime, EndTime)
};

struct Border {
  // By the numbers of NoticeLayout, 3 is a picture, 6 an activity and 34 an announcement. The
  // board itself shows 1 to 6 and 34, so a notice of type 11 is not for it.
  int type = 0, sort = 0;  // type: a NoticeLayout
  ShowLevelClz showLevel;
  VersionLimitClz versionLimit;
  ChannelLimitClz channelLimit;
  std::string title, content, buttonText;
  int buttonEvt = 0, status = 0, isShow = 0;
  std::string texturename;
  BoardLimitTime LimitTime;
  FIELDS(Border, type, sort, showLevel, versionLimit, channelLimit, title, content, buttonText, buttonEvt, status,
         isShow, texturename, LimitTime)
};

// HttpBor::StartGetBorad reads the login's JSON text into this record and hands it to
// NetRec::Receive_CallBoardList.
struct BoardRes {
  std::vector<Border> newannouncements;
  FIELDS(BoardRes, newannouncements)
};

namespace com::qx::networking {

using game::BoardLimitTime;
using game::Border;
using game::ChannelLimitClz;
using game::ShowLevelClz;
using game::VersionLimitClz;

struct GiftShow {
  int GiftShowFrequency = 0, GiftShowCount = 0;
  std::string GiftShowIndex, FailGiftShowIndex, GiftId;
  FIELDS(GiftShow, GiftShowFrequency, GiftShowCount, GiftShowIndex, FailGiftShowIndex, GiftId)
};
struct AD {
  int ShowVideoTUI = 0, ShowVideoCopper = 0, ShowVideoFailV2 = 0, ShowInterstitialPause = 0, ShowInterstitialPay = 0,
      ShowBanner = 0, ShowSplash = 0;
  FIELDS(AD, ShowVideoTUI, ShowVideoCopper, ShowVideoFailV2, ShowInterstitialPause, ShowInterstitialPay, ShowBanner,
         ShowSplash)
};
struct CustomerService {
  std::string telephone;
  FIELDS(CustomerService, telephone)
};
// The sections are held by value, so a Config has each of them even before it is filled, with
// zeros and empty strings. For the same reason their types must be defined above it.
struct Config {
  GiftShow announcementGiftShow;
  AD ADShow;
  CustomerService customerService;
  int pinglun = 0;
  FIELDS(Config, announcementGiftShow, ADShow, customerService, pinglun)
};
struct PAM0001Response {
  int version = 0;
  Config config;
  // Both lists hold game::Border itself, brought in by the using declaration above, so a function
  // that takes a Border accepts entries from here and from BoardRes alike.
  std::vector<Border> announcements, announcementspre;
  FIELDS(PAM0001Response, version, config, announcements, announcementspre)
};

struct Daily {
  int SignDoubleDay = 0, QuestDoubleDay = 0;
  FIELDS(Daily, SignDoubleDay, QuestDoubleDay)
};
struct PA0002Request {
  int seq = 0;
  FIELDS(PA0002Request, seq)
};
struct PA0002Response {
  int seq = 0, state = 0;
  FIELDS(PA0002Response, seq, state)
};
struct HttpReqAc {
  std::string code, channelId;
  int version = 0;
  FIELDS(HttpReqAc, code, channelId, version)
};
// Despite its name this is a single entry, one UID with one text; several of them need a vector.
struct NoticeList {
  int UID = 0;
  std::string Notice;
  FIELDS(NoticeList, UID, Notice)
};

}  // namespace com::qx::networking

}  // namespace game
