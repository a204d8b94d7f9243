/*
 * Turns an achievement into a sentence, shows it to the player through MessageCenter and posts it
 * to the notice service. The local message doesn't wait for the network. The component in Instance
 * runs the posting and holds the strip; without it, sending and the strip's calls do nothing.
 */
#include "hub/notices/GoNot.h"

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "core/U.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/web.h"
#include "events/competitive/Race.h"
#include "hub/notices/ViewTiny_ScrollNot.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/RegistOl.h"
#include "net/session/URL.h"
#include "net/transport/records/BulletinRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"
#include "web/GoUtilS.h"
#include "web/service/GlobalConstant.h"

namespace game {

Ref<GoNot> GoNot::Instance;
REGISTER(GoNot, Component)

namespace {

// Counted in UTF-32, so that a cut can't split a character. Six characters stay whole, while
// "Abcdefg" becomes "Abcde...". The blanks set the name off from the sentence.
std::string Nickname() {
  constexpr std::size_t longest = 6, kept = 5;
  const std::u32string name = Text::ToUtf32(zq_UserInfo::SetData->m_strName());
  return name.size() > longest ? " " + Text::FromUtf32(name.substr(0, kept)) + "... "
                               : " " + Text::FromUtf32(name) + " ";
}

// A coupon for upgrades or repairs is told with its tenths of the price.
std::string NameOf(std::string_view id, int value) {
  // The kind comes from the player's data and not from the id, so it must be right before
  // SendAllEvent is called. For a discount, a value of 85 is put into the text as 8.5.
  const CouponType kind = zq_UserInfo::Instance().ECouponType;
  const bool isDiscount = kind == CouponType::Coupon_Upgrade || kind == CouponType::Coupon_Refit;
  if (!zq_GameData::IsCoupon(id) || !isDiscount) return LocalizationFishS::Get(id);
  return LocalizationFishS::Get(std::string(id) + "_01", {value * 0.1});
}

}  // namespace

void GoNot::SendAllEvent(std::string_view eventDesc, std::string_view itemOrFishID, int nType, int tempaction,
                         int tempvalue, int bulletinType) {
  const auto line = Ptr<DBBulletinData>::New();
  line->UID = GoUtilS::UID();
  line->NType = nType;
  line->NAction = tempaction;
  line->NValue = tempvalue;
  // The translated sentence receives the name first, then the item, then the bare value.
  line->N = LocalizationFishS::Get(eventDesc, {Nickname(), NameOf(itemOrFishID, tempvalue), tempvalue});
  line->BulletinType = bulletinType;
  // Every source but the marquee takes the Mermail key, so the Kun wheel's lines travel under it
  // as well.
  const bool isOfWheel = bulletinType != +LineSource::Marquee;
  MessageCenter::SendMessage(MsgType::Bulletin, {isOfWheel ? KeyType::Mermail : KeyType::Normal, Any(line)});
  // In a guided race the line has already been shown locally and is merely kept from the service.
  if (Race::Type != RaceType::Null && Race::IsGuide()) return;  // only he himself is in it
  TrySend(*line);
}

void GoNot::TrySend(const DBBulletinData& line) {
  if (Instance && !URL::GetNoticeSendUrl().empty()) Instance->start(Instance->_waitReceive(U::convert(line)));
}

// What doesn't come through is not sent again.
Routine GoNot::_waitReceive(std::string line) {
  const auto post = WebRequest::Post(URL::GetNoticeSendUrl(), line, {.headers = GlobalConstant::HTTPPostHeader});
  co_await post;
  // Nothing in this class sets the flag back, so one failed post makes NETOK() false for as long
  // as the component lives.
  if (!post->error().empty()) bNetOK = false;
}

void GoNot::FadeStrip(bool isSeen) {
  const Ref<ViewTiny_ScrollNot> strip = Instance ? Instance->m_ScrollNotice : nullptr;
  if (strip) isSeen ? strip->TweenIn() : strip->TweenOut();
}

void GoNot::TurnStrip(bool isCrosswise) {
  if (Instance && Instance->m_ScrollNotice) Instance->m_ScrollNotice->Turn(isCrosswise);
}

// Without V2 the result is 0, which makes REGOK() false.
int GoNot::UID() { return zq_GoDoor::V2 ? RegistOl::UID() : 0; }

}  // namespace game
