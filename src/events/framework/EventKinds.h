// Every kind of event has a row here. Its tab shows as soon as assets/View/VTiny/events has its layout, and the class
// of its record is told by its own feature (EventRecords in ActivityDataManager.h), so that a new one mostly adds
// files.
#pragma once

#include <string_view>

#include "events/framework/Commondata_Act.h"
#include "events/framework/WelfareRewardUIType.h"

namespace game {

struct EventKind {
  CallBoardCSProtocal code;  // of its entries in the server's list; Null: other things tell whether there is one
  WelfareRewardUIType tab;   // NULL_: it has none
  MainUIType hub;
  int place;  // among the hub's tabs; the server, which counts from 1, names those that come up by themselves
  std::string_view layout;  // of the tab, named after its class
  std::string_view name;    // of its "seen" mark, and in reports. Without one it has no record
  bool marksHub = false;    // its news light the hub's icon
};

namespace eventKinds {

using enum CallBoardCSProtocal;
using Tab = WelfareRewardUIType;
constexpr MainUIType kRewards = MainUIType::REWARD, kWelfare = MainUIType::WELDARE, kNoHub = MainUIType::NULL_;

constexpr EventKind all[] = {
    {ChargeDouble, Tab::RECHARGE_FEEDBACK, kRewards, 0, "RechargeFeedbackIconCtr", "Chongzhifankui", true},
    {AccReCharge, Tab::CUMULATIVE_RECHARGE, kRewards, 1, "CumulativeRechargeIconCtr", "Leichong", true},
    {SigReCharge, Tab::SINGLE_CHARGE, kRewards, 2, "SingleChargeIconCtr", "Danchong", true},
    {DailyReward30, Tab::JEWEL_SIGN, kRewards, 3, "JewelSignIconCtr", "ZuanShiQianDao", true},
    {BoxActivity, Tab::GACHA, kRewards, 4, "GaChaIconCtr", "BaoXiangYouHui", true},
    {ShopActivity, Tab::LiMITSHOP, kRewards, 5, "LimitShopIconCtr", "LimitShopDisCount", true},
    {LuckyWheel, Tab::FORTUNE_WHEEL, kRewards, 6, "FortuneWheelIconCtr", "LuckyWheel", true},
    {LuckyWheelActivity, Tab::FORTUNE_WHEEL_ACTIVITY, kRewards, 7, "FortuneWheelActivityIconCtr", "LuckyWheelActivity"},
    {LuckyWheelNewYear, Tab::FORTUNE_WHEEL_NEWYEAR, kRewards, 8, "FortuneWheelNewYearIconCtr", "LuckyWheelNewYear"},
    {CollectNewYear, Tab::COLLECT_NEWYEAR, kRewards, 9, "CollectNewYearIconCtr", "CollectNewYearName"},
    {Null, Tab::ACTIVITYCAN, kRewards, 10, "ActivityCanIconCtr", "ActivityCan", true},
    {ActivityDecom, Tab::ACTIVITYDECOM, kRewards, 11, "ActivityDecomIconCtr", "ActivityDecom"},
    {MermaidWheel, Tab::FORTUNE_WHEEL_MERMAIL, kRewards, 12, "FortuneWheelMermailIconCtr", "LuckyWheelMermail"},
    {Null, Tab::ACTIVITYSPECIALFISH, kRewards, 13, "ActivitySpecialFishIconCtrl", "ActivitySpecialFish", true},
    {KunWheel, Tab::FORTUNE_WHEEL_KUN, kRewards, 14, "FortuneWheelKunIconCtr", "LuckyWheelKun"},
    {AccReChargeSP, Tab::CUMULATIVE_RECHARGE_SP, kRewards, 15, "CumulativeRechargeSPIconCtr", "LeichongSP", true},
    {JewelExpend, Tab::CUMULATIVE_USER_JEWEL, kRewards, 16, "CumulativeUserJewelIconCtr", "Leixiao"},
    {ContinueReChaege, Tab::CINRINUOUS_RECHARGE, kRewards, 17, "CintinuousRechargeIconCtr", "ContinueRecharge"},
    {Null, Tab::ACTIVITYCNGREEN, kRewards, 18, "ActivityCNGreenFishIconCtrl", "ActivityCNGreen", true},
    {YanHuaNewYear, Tab::YANHUA_NEWYEAR, kRewards, 19, "", "YanHuaNewYearName"},
    {Null, Tab::RACE, kRewards, 20, "RaceIconCtr", ""},

    {Null, Tab::THRITY_DAY_SIGN, kWelfare, 0, "NewThrityDaySign", "", true},
    {Null, Tab::MONTH_CARD, kWelfare, 1, "MonthCardIconCtr", "", true},
    {DailyEnergy, Tab::ENERGY, kWelfare, 2, "EnergyIconCtr", "Xianshitili", true},
    {Null, Tab::SUPREMACYGIFT, kWelfare, 3, "SupremacyGiftIconCtr", ""},
    {Null, Tab::FREE_GIFT, kWelfare, 4, "FreeGiftIconCtr", "", true},
    {Null, Tab::FRIST_PAY, kWelfare, 5, "FristPayIconCtr", "", true},
    {Null, Tab::MONTH_CARD, kRewards, 21, "MonthCardIconCtr1", ""},  // there too; the way leads to the other one

    {DailyReward7, Tab::NULL_, kNoHub, 0, "", "SevenDays"},
    {SeasonTheory, Tab::NULL_, kNoHub, 0, "", "SeasonTheory"},
};

}  // namespace eventKinds

}  // namespace game
