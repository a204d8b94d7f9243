/*
 * Works out where a task is posted and turns the reply's bytes into JSON text. Both Url methods
 * first ask CloudArgS whether the kind is carried, then add the protocol's path to the service
 * address. They read CloudURLS::Local at the time of the call, so it must be filled by then.
 */
#include "web/gate/CloudTask.h"

#include <algorithm>

#include "boot/files/zq_Compress.h"
#include "core/Debugger.h"
#include "engine/json.h"

namespace game {

namespace {

using enum DATA_TYPE;

// clang-format off
constexpr DATA_TYPE kCarried[] = {
    Coming, CurrMapIdx, BuyEnergy, BuyGold, BuyJewel, TimeEnergy, DailyEnergyRewardMor, DailyEnergyRewardEve,
    DailyEnergyGetBool, BuyMap, RewardFishingWin, BuyEquip, TutBuyEquipRod, BuyEquipSlot, BuyEquipDebris, Fishing,
    testfishing, FishingRetry, FishingResult, FishingFailed, RaceFishing, actHerofishing, buyExtItem, EquipItem,
    EquipRod, EquipReel, EquipLure, EquipLine, EquipRodReel, EquipSkin, EquipSkinExpire, EquipSkinNew, EquipEffect,
    EquipEffectExpire, EquipEffectNew, Synthetic, MallInfo, LoadConfig, UpgradeEquipRod, UpgradeEquipReel,
    TutUpgradeEquipRod, AchvReward, Setting, SetRegion, RewardFishBook, RewardMainQuest, RewardDaily, RewardCommon,
    MainQuestRead, RefreshDaily, GiveUpDaily, RefreshAllDaily, RefreshChallenge, RefreshEquipChallenge, BuyBoxKing,
    TutBuyBoxKing, PutAqua, BuyAqua, IncreaseAqua, SetMainAqua, SaleAquaAllFish, SaleAquaFish, MoveAquaFish,
    FirstGetFish, SaleAllMatureFish, GetFishRank, OwnFishRankUp, GetRaceInfo, GetOrderList, PayResult, FindOrder,
    JewelGift, GoldGift, PayResultIos, FreeSpecialGift, CastFailOdds, TestPay, ChargeBuyNum, JewelExpend,
    JewelExpendReward, BindAccount, UpdateMailInfo, DeleteReadMail, DeleteMail, ViewMail, ReceiveMailItem,
    GetServerTime, LoadMailData, GetHandbookStarReward};
// clang-format on

// What every answer of the service tells.
struct Head {
  // Read only to recognize an answer; its value is not used further.
  std::string Code;
  FIELDS(Head, Code)
};

// The cheap look at the first letter spares compressed bytes the parser. A JSON object without a
// Code is refused as well.
bool IsAnswer(const std::string& text) {
  Head head;
  return text.starts_with('{') && ReadJson(text, head) && !head.Code.empty();
}

}  // namespace

// A and U have no path of their own, so their tasks go to the bare service address.
std::string ApiType::ApiUrlDic(Protocol protocol) {
  switch (protocol) {
    case Protocol::One:
      return "one";
    case Protocol::M:
      return "m";
    case Protocol::Zip:
      return "testzip";
    default:
      return "";
  }
}

// A new kind of request must be added to kCarried; otherwise it gets no address and is not posted.
std::optional<std::string> CloudArgS::UrlDic(DATA_TYPE type) {
  return std::ranges::count(kCarried, type) > 0 ? std::optional(CloudURLS::Local) : std::nullopt;
}

// The match is exact, and the four names lead to the same service.
std::optional<std::string> CloudArgS::UrlDicB(std::string_view type) {
  const bool isKnown = type == "huawei" || type == "bindqq" || type == "bindwc" || type == "bindwb";
  return isKnown ? std::optional(CloudURLS::Local) : std::nullopt;
}

std::optional<std::string> UserTask::Url() const {
  const std::optional<std::string> service = CloudArgS::UrlDicB(type);
  // Account tasks have no protocol field and use the path "one" for each known type.
  return service ? std::optional(*service + ApiType::ApiUrlDic(ApiType::Protocol::One)) : std::nullopt;
}

std::optional<std::string> CloudTask::Url() const {
  const std::optional<std::string> service = CloudArgS::UrlDic(type);
  // With "L/" as the service address, protocol M gives "L/m". Nothing adds a slash between the
  // two, so the address must end with one.
  return service ? std::optional(*service + ApiType::ApiUrlDic(Protocol)) : std::nullopt;
}

// Tries the bytes as plain JSON first and unpacks them only if that fails. The unpacked text is
// not tested by IsAnswer, so a caller may get something other than an answer with a Code.
std::string CloudTask::ResponseText(const Bytes& answer) {
  std::string text(answer.begin(), answer.end());
  if (IsAnswer(text)) return text;
  text = zq_Compress::Decompress(answer);
  if (text.empty()) Debugger::LogError("数据获取错误，请重新获取。");
  return text;
}

}  // namespace game
