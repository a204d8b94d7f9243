// The list of events that the server has announced.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

// What kind an event is.
ENUM(CallBoardCSProtocal, Min, TextBtn_One, TextBtn_Two, ImageBtn_One, ImageBtn_Two, ImageAndTextBtn_One,
     ImageAndTextBtn_Two, FirstPayGift, JewelStore, ActivityList, KingHandBook, WeixinNumber, DailyEnergy, LuckyWheel,
     DailyReward30, BuyBagHalfPrice, DailyReward7, ExperienceGift, TengLongGift, TengLongTwoGift, GoStore, OneImage,
     GoFishing, GoChest, MGoldDouble, MEnergy, SuperGift, FailedGift, DailyGift, ChargeDouble, JewelExpend, AccReCharge,
     SigReCharge, ContinueReChaege, ActivityBulletin, ActivityDecom, SpecailEvent_01 = 97, SpecailEvent_02,
     SpecailEvent_03, ShopActivity, BoxActivity, LuckyWheelActivity = 130, LuckyWheelNewYear, YanHuaNewYear,
     CollectNewYear, MermaidWheel = 138, KunWheel, SeasonTheory, AccReChargeSP = 331, Null)

struct ActivityItemData {
  int returnenum = 0;  // a CallBoardCSProtocal
  DateTime starttime, overtime;
  int status = 0;  // the number by which its details are found
  int ShowLevel_Min = 0, ShowLevel_Max = 100, Participatelevel_Min = 0, Participatelevel_Max = 100;
  std::vector<std::string> apkVersions{};
  std::string texturename{}, title{}, content{}, WebUrl{};
  int isShow = 0, mainArg = 0, subArg = 0;
};

namespace com::qx::networking {
struct Activity;
struct ActivityData;
}  // namespace com::qx::networking

struct Commondata_Act {
  static inline std::vector<Ptr<ActivityItemData>> NewActivityData;
  // An entry as the login tells it, in two forms; only the second has levels and texts.
  static Ptr<ActivityItemData> Made(const com::qx::networking::ActivityData& told);
  static Ptr<ActivityItemData> Made(const com::qx::networking::Activity& told);
};

}  // namespace game
