// The codes by which the game server tells requests apart.
#pragma once

#include "engine/fields.h"

namespace game {

// clang-format off
ENUM(DATA_TYPE,
     Coming = 0, HeartBeat = 1, CurrMapIdx = 12, BuyEnergy = 13, BuyGold = 14, BuyJewel = 15, BuyMap = 16,
     TimeEnergy = 19, DailyEnergyRewardMor = 20, DailyEnergyRewardEve = 21, DailyEnergyGetBool = 22, BuyEquip = 50,
     BuyEquipRod = 51, BuyEquipReel = 52, BuyEquipLure = 53, BuyEquipLine = 54, BuyEquipSugar = 55,
     BuyEquipSlot = 56, BuyEquipDebris = 57, TutBuyEquipRod = 58, BuyLimitProduct = 59, BuyBoxKing = 61,
     TutBuyBoxKing = 64, BuyYanHua = 65, PutAqua = 70, BuyAqua = 71, IncreaseAqua = 72, SetMainAqua = 73,
     SaleAquaFish = 74, SaleAquaAllFish = 75, MoveAquaFish = 76, FirstGetFish = 77, SaleAllMatureFish = 78,
     collectfish = 79, GetFishRank = 80, OwnFishRankUp = 81, CommitFishRank = 82, GetFishRankB = 83, KnowRank = 84,
     GetRaceInfo = 90, UpRaceWeight = 91, MyRankAround = 92, RaceResult = 93, Read = 100, HOOK = 119,
     Fishing = 120, FishingRetry = 122, FishingResult = 123, FishingFailed = 124, FishingRaceResult = 125,
     RaceGuideReward = 128, JoinRace = 129, RaceFishing = 130, RaceFishingTest = 131, TheRaceRank = 132,
     TutRace = 133, TutTrial = 134, actHerofishing = 140, buyExtItem = 141, verifyAHTime = 142, IsSkipTut = 143,
     actChallengefishing = 144, verifyEqpCha = 145, DecompositionEquip = 160, DecomBuyEquip = 161,
     aquaActivityCoin = 170, EquipItem = 200, EquipRod = 201, EquipReel = 202, EquipLure = 203, EquipLine = 204,
     EquipRodReel = 207, EquipSkin = 208, EquipSkinExpire = 209, EquipTrial = 210, EquipTrialNew = 216,
     EquipTrialExpired = 217, EquipSkinNew = 218, UpgradeEquipRod = 221, UpgradeEquipReel = 222,
     TutUpgradeEquipRod = 223, EquipEffect = 230, EquipEffectExpire = 231, EquipEffectNew = 232,
     GetLiveReward = 250, AchvReward = 301, Setting = 302, SetRegion = 304, SetCustomHead = 305,
     GetCustomHead = 306, GetCustomHeads = 307, BoardVersion = 308, FriendApply = 310, FriendSearch = 311,
     GetFriendInfo = 312, FriendAgree = 313, FriendAgreeAll = 314, GetFriendApply = 315, FriendApplyCancel = 316,
     GetFriendInfo2 = 317, FriendDelete = 318, FriendReject = 319, FriendRejectAll = 320, FriendSendEnergy = 321,
     FriendReceiveEnergy = 322, FriendReceiveEnergyP = 323, FriendRecommend = 324, FriendSendEnergyP = 325,
     RewardFishBook = 401, RewardFishingWin = 403, RewardMainQuest = 404, RewardDaily = 405, RewardCommon = 407,
     MainQuestRead = 409, RefreshDaily = 410, GiveUpDaily = 411, RefreshAllDaily = 412, RefreshChallenge = 413,
     RefreshEquipChallenge = 414, RefreshAllLive = 415, RewardRaceFishWin = 450, Synthetic = 500, Tut = 501,
     ADShow = 504, WathchVideo = 505, GetVideoNum = 506, NAME_PRICE = 507, NAME_MODIFY = 508, Sign = 550,
     SignDay = 551, FortuneWheel = 555, FortuneWheelActivity = 556, FortuneWheelNewYear = 557,
     ForYanHuaNewYear = 558, ForActShopNewYear = 559, MallInfo = 600, LoadConfig = 700, GetOrderList = 800,
     PayResult = 801, FindOrder = 802, JewelGift = 803, GoldGift = 804, PayResultIos = 805, FreeSpecialGift = 806,
     CastFailOdds = 807, TestPay = 808, ChargeBuyNum = 809, JewelExpend = 810, JewelExpendReward = 811,
     MoneyCardPay = 812, SmallGift = 813, TrialGiftCode = 814, BindAccount = 850, UpdateMailInfo = 900,
     DeleteReadMail = 901, DeleteMail = 902, ViewMail = 903, ReceiveMailItem = 904, GetServerTime = 905,
     LoadMailData = 906, GetHandbookStarReward = 930, GetShopInfo = 940, GetActivityInfo = 949,
     GetAccReChargeInfo = 950, GetAccReChargeReward = 951, GetSigRechargeInfo = 952, GetSigReward = 953,
     LargeActInfo = 954, WBInfo = 955, BuyBossBoost = 956, EnterWBScene = 957, UpLoadDamge = 958,
     RefreshBIntv = 959, WorldBossFishing = 960, WBShopBuy = 961, GetContinueReChargeInfo = 962,
     GetContinueReChargeReward = 963, WBFortuneWheel = 964, GetAccReChargeInfoSP = 965,
     GetAccReChargeRewardSP = 966, StarUpPFish = 1001, MovePFish = 1002, RewardPFish = 1003, PFishAqua = 1004,
     PFishSignInfo = 1005, PFishSignIn = 1006, ThrityDaySign = 1010, MonthCardReward = 1011, GetMCardData = 1012,
     PopupGift = 1101, GetVivoOrder = 1102, GetAiBeiOrder = 1103, SeasonTheoryAddExp = 1301,
     SeasonTheoryChangeStyle = 1302, SeasonTheoryNormalReward = 1303, SeasonTheoryHighReward = 1304,
     SeasonTheoryFreeExp = 1305, SeasonTheoryBuyLv = 1306, SeasonTheoryOneKeyReward = 1307,
     SeasonTheoryQuestState = 1308, SeasonTheoryChangeStyleMax = 1309, AdvertBoxKing = 1501, AdvertEnergy = 1502,
     AdvertFishRetry = 1503, DownLoad = 2000, Nonage = 2001, max = 2002, testfishing = 12000, RobotFishing = 13000)
// clang-format on

}  // namespace game
