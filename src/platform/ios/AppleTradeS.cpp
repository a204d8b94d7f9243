#include "platform/ios/AppleTradeS.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "core/JSONObject.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/system/codec.h"
#include "engine/text.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/gifts.h"
#include "payment/orders/FaHuoXiTong.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/zq_ProductCollection.h"
#include "payment/zq_TPayMsg.h"
#include "platform/ios/ApplePayTrackS.h"
#include "platform/ios/SingleIOSPluginS.h"
#include "player/zq_UserInfo.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "web/GoUtilS.h"
#include "web/TalkingData.h"

namespace game {

Ref<AppleTradeS> AppleTradeS::Instance;
REGISTER(AppleTradeS, Component)

namespace {

using Track = ApplePayTrackS;

enum State { Success = 1, Faild, InDeal };
enum Verdict { IOS_SUCCESS = 0, IOS_FAILED = -1, IOS_INSERT = -2, IOS_REPEAT = 3, IOS_SerErr = -300, Unsaid = 20000 };

struct Failure {
  int status;
  const char *prompt, *step, *report;
};
constexpr Failure kFailures[] = {
    {IOS_INSERT, "_order_failed2", "", "ios _order_failed insert"},
    {IOS_FAILED, "_order_failed", Track::StrGiveFailedCode_1, "ios _order_failed failed"},
    {IOS_SerErr, "_order_failed2", Track::StrGiveFailedCode_3, "ios _order_failed servererr"},
};
constexpr Failure kOther{0, "_order_ex", Track::StrGiveFailedCode_4, "ios _order_failed other"};

void Deliver(const ResPayResult& res) {
  if (HttpPayCtrl::Instance) HttpPayCtrl::Instance->GetChargePointBuyNum();
  // Whatever fails in showing it, the player has paid.
  Log::Guard("GiveReward", [&res] {
    FaHuoXiTong::Instance->GiveReward(res.Type, res.ProductID, res.GiveEquips, res.TotalEquips, res.GiftInfo);
  });
  ZqUtil::MapGiftCtrl(res.ProductID, res.MapGift);
  ZqUtil::SurpriseGiftCtrl(res.ProductID, res.SurpriseGift);
  SaveData_User& player = *zq_UserInfo::UserData();
  player.RechargeNum(player.RechargeNum() + res.RechargeNum);
}

void Finish(const ResPayResult& res) {
  SingleIOSPluginS::FinishIosTranscation(zq_ProductCollection::OutIdx(res.ProductID));
}

bool IsDone(int status) { return status == IOS_SUCCESS || std::abs(status) == IOS_REPEAT; }

// One that doesn't say what has come of it is none.
Ptr<ResPayResult> ReadVerdict(const std::string& text) {
  const Ptr<ResPayResult> res = FromJson<ResPayResult>(text);
  return res && Text::ToInt(JSONObject(text)["Status"].str()) ? res : nullptr;
}

}  // namespace

IosVerifyRes IosVerifyRes::Read(const JSONObject& json) {
  return {json["success"].b(), json["code"].i(), json["msg"].str()};
}

// --- What the store says

void AppleTradeS::InitIosCallBack() {
  const std::string node = PreStart::Instance->m_goEvt()->name();
  SingleIOSPluginS::InitIosCallBack(node, "IosPayCallBack");
  SingleIOSPluginS::CheckIosNetState(node, "IosNetState");
}

void AppleTradeS::IosPayCallBack(std::string text) {
  const JSONObject answer(text);
  switch (answer["state"].i()) {
    case Success: {
      const std::string product = answer["productId"].str();
      return StartIosVerifyReq({answer["type"].i(), zq_UserInfo::UserData()->m_nLevel(), answer["data"].str(), product},
                               SingleIOSPluginS::IsAwaited(product));
    }
    case Faild:
    case InDeal:
      return SingleIOSPluginS::EndWaiting();
    default:
      return;
  }
}

void AppleTradeS::IosNetState(std::string text) {
  Debugger::Log("strParam : " + text);
  if (text == "a") SingleIOSPluginS::CureTime();
}

void AppleTradeS::FindLost() { start(_CheckOrderLost()); }

Routine AppleTradeS::_CheckOrderLost() {
  constexpr int lost = 19;
  co_await Seconds(2);
  const auto what = Ptr<zq_TPayMsg>::New();
  what->m_strProductId("lost");
  what->m_nPayType = lost;
  what->m_strProductDesc = "漏单";
  SingleIOSPluginS::ApplePay_Query(what);
}

// --- What the server says

void AppleTradeS::StartIosVerifyReq(const IosVerifyReq& req, bool isAwaited) {
  // The store may tell it twice, and does when he buys the same again meanwhile.
  if (!req.Encode.empty() && !m_receipts.insert(req.Encode).second) {
    if (isAwaited) {
      SingleIOSPluginS::EndWaiting();
      ViewTiny_CommonPrompt::InstantiateSimple("_Pay_SucWaitGive");
    }
    return;
  }
  const auto answered = [this, req, isAwaited](const std::string& text) {
    const Ptr<ResPayResult> res = ReadVerdict(text);
    if (!res || !IsDone(res->Status)) m_receipts.erase(req.Encode);
    if (res) {
      SingleIOSPluginS::m_strChecked = req.ProductID;
      return PayResultIos(*res, isAwaited);
    }
    Debugger::LogError("Parse json data failed: ResPayResult");
    SingleIOSPluginS::EndWaiting();
    if (isAwaited) ViewTiny_CommonPrompt::InstantiateSimple("_order_failed2");
    Track::IosPayTrack(Track::StrGiveFailedCode_5, "", 0, 0);
  };
  AskSurely<proto::ReqPayResultIos, std::string>({{"IosVerifyReq", ToJson(req)}}, {this, answered},
                                                 {this, [this, req] { m_receipts.erase(req.Encode); }});
}

void AppleTradeS::PayResultIos(const ResPayResult& res, bool isAwaited) {
  SingleIOSPluginS::EndWaiting();
  const auto track = [&res](const char* step, std::size_t given = 0, std::size_t all = 0) {
    Track::IosPayTrack(step, res.ProductID, static_cast<int>(given), static_cast<int>(all));
  };
  if (res.Status > Unsaid) return;
  if (res.Status == IOS_SUCCESS) {
    Deliver(res);
    Finish(res);
    TalkingData::OnChargeSuc(SingleIOSPluginS::m_strOrderId);
    return track(Track::StrGiveSuc, res.GiveEquips.size(), res.TotalEquips.size());
  }
  if (IsDone(res.Status)) {
    Finish(res);
    track(Track::StrGiveFailedCode_2);
    return GoUtilS::ExEvent("ios _order_failed repeat");
  }
  const auto known = std::ranges::find(kFailures, res.Status, &Failure::status);
  const Failure& failure = known == std::end(kFailures) ? kOther : *known;
  if (&failure == &kOther) Debugger::LogError("IOS pay ex!");
  if (isAwaited) ViewTiny_CommonPrompt::InstantiateSimple(failure.prompt);
  if (*failure.step) track(failure.step);
  GoUtilS::ExEvent(failure.report);
}

// --- For developers

void AppleTradeS::TestVerify() { StartIosVerifyReq({1, zq_UserInfo::UserData()->m_nLevel(), "", ""}); }

void AppleTradeS::TestIosVerifyReq() {
  if (!Instance) return Debugger::LogError("_instance == null");
  constexpr std::size_t length = 3354;
  const std::string receipt = Codec::ToBase64(std::string(length, 'r'));
  Instance->StartIosVerifyReq({2, zq_UserInfo::UserData()->m_nLevel(), receipt, ""});
}

// --- Products

void AppleTradeS::LoadApplePro() {
  std::vector<std::string> products;
  for (const auto& [number, row] : zq_GameData::GetPayDataIos()) products.push_back(row->m_strId);
  products.insert(products.end(), zq_PayId::m_arrPayIdStr.begin(), zq_PayId::m_arrPayIdStr.end());
  AppleProducts::InitAppleProducts(products);
}

void AppleProducts::InitAppleProducts(const std::vector<std::string>& products) {
  using All = AppleProducts;
  static constexpr std::string* places[] = {
      &All::Product_Jewel_0,         &All::Product_Jewel_1,        &All::Product_Jewel_2,        &All::Product_Jewel_3,
      &All::Product_Jewel_4,         &All::Product_Jewel_5,        &All::Product_Tuhao,          nullptr,
      &All::Product_Jewel_Shibai1,   &All::Product_Jewel_Shibai16, &All::Product_Jewel_Shibai31, nullptr,
      &All::Product_Gift_Experience, &All::Product_Gift_TengLong};
  for (std::size_t i = 0; i < std::size(places); ++i) {
    if (places[i]) *places[i] = i < products.size() ? products[i] : "";
  }
}

}  // namespace game
