// A lost fish is hooked again, for jewels or for watching an advert.
#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "core/U.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/TargetFishing.h"
#include "items/StanTrade.h"
#include "net/session/ProtocolCtrl.h"
#include "net/session/StateUnit.h"
#include "net/transport/records/FishingRecords.h"
#include "platform/AdTransfer.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/SceneAni.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"
#include "web/EVT.h"

namespace game {

namespace {

constexpr const char* kAdvert = "fishretry";  // its place in the game

}  // namespace

// Who has jewels enough may watch one in place of paying, five times a day and not too often.
void ViewInGame_FailV2::AdvertShowCtrl() {
  // Both limits are checked before anything is shown: 22 jewels, or a Count of 5, leave only the
  // paying button.
  constexpr int mostADay = 5, leastJewels = 23;
  // fishRetry comes first because the later terms read through it. Times holds the earliest moment
  // for the next advert, and a time equal to the server's newest one already counts as reached.
  const bool isOffered = fishRetry && AdTransfer::isMount() && zq_UserInfo::UserData()->m_nCash() >= leastJewels &&
                         fishRetry->Count < mostADay &&
                         ToolTime::StringToDate(fishRetry->Times) <= ToolTime::SerTimeNewest;
  // The two buttons exclude each other, so one way to ask again is on show whatever the outcome.
  m_btnAgain->node()->active(!isOffered);
  btn_Advert->node()->active(isOffered);
  if (!isOffered) return;
  // The label shows what is left of the day: with a Count of 2 it gets 3.
  ZqUtil::SetText(m_lblNowTime, "NowTimes", true, {mostADay - fishRetry->Count});
  EVT::ADShow(kAdvert);
}

void ViewInGame_FailV2::WatchAdvert() {
  AdTransfer::Watch(kAdvert, {this, [this] { Retry(DATA_TYPE::AdvertFishRetry); }});
}

// In a race whose time has run out the button leaves the screen, and no request is sent that would
// cost jewels.
void ViewInGame_FailV2::_OnAgain() {
  if (Race::Type != RaceType::Null && Race::IsMyTimeOut) return _WillExit();
  Retry(DATA_TYPE::FishingRetry);
}

// Both ways to a retry meet here. m_shield is filled before the request goes out; a failed request
// or a refusal empties it again, so the player can press once more.
void ViewInGame_FailV2::Retry(DATA_TYPE code) {
  if (BtnEventShield::IsOn() || !isShowMapGift) return;
  m_shield.emplace();
  const bool isPaid = code == DATA_TYPE::FishingRetry;
  // Only the paid way is counted; an advert leaves m_iRetrynum as it is.
  if (isPaid) ++TargetFishing::m_iRetrynum;
  // The answer may arrive after the window has gone, so the callbacks hold a Ref and test it
  // before use.
  const Ref<ViewInGame_FailV2> screen = this;
  const auto failed = [screen] {
    ProtocolCtrl::ClearDic();
    if (screen) screen->m_shield.reset();
  };
  const auto answered = [screen, isPaid](const std::vector<Any>& texts) {
    OnRetried(screen, texts.at(0).value<std::string>(), isPaid);
  };
  // It is sent again after a reconnect.
  ProtocolCtrl::CacheIt(code, answered,
                        {{"fid", std::to_string(zq_UserInfo::m_latestFishRes->FID)},
                         {"racetype", Race::Type == RaceType::Null ? "0" : "1"}},
                        failed);
  ProtocolCtrl::SendIt();
  SceneAni::isPlayAni = true;
}

void ViewInGame_FailV2::OnRetried(const Ref<ViewInGame_FailV2>& screen, const std::string& text, bool isPaid) {
  View_Masks::LockCircle(false);
  // The cached request is dropped before the answer is judged, or a later reconnect would send a
  // settled retry again.
  ProtocolCtrl::ClearDic();
  const Ptr<ResRetry> reply = U::parse<ResRetry>(text);
  // State 1 alone is success. An answer that can't be parsed is reported as code 0, and neither
  // case touches jewels or items.
  if (!reply || reply->State != 1) {
    if (screen) screen->_RetryErr(reply ? reply->State : 0);
    return;
  }
  if (isPaid) {
    const auto jewels = Ptr<Equip>::New();
    jewels->ID = zq_CommonValue::JEWEL_ID;
    jewels->Count = reply->Jewel;
    zq_UserInfo::Instance().AddItem_Enhance(jewels, true, "RetryFish", "");
  }
  StanTrade::ConsumeN(reply->Consume, false, "RetryFish");
  PreStart::GoCoroutine(_Reverse(screen, false));
}

// Too few jewels lead to a prompt with the shortage: a price of 30 and a purse of 12 give 18.
// Other codes are put into the general error text.
void ViewInGame_FailV2::_RetryErr(int code) {
  m_shield.reset();
  if (code == +StateUnit::NoJewel) {
    ViewTiny_CommonPrompt::FastType_NotEnoughCash(m_RetryJewel - zq_UserInfo::UserData()->m_nCash(), "");
  } else {
    ViewTiny_CommonPrompt::InstantiateSimple("_Error_ReFish", {}, {code});
  }
}

}  // namespace game
