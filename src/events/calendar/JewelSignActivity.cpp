/*
 * Runs an event in which the player signs once a day and gets the item of that day. Show picks a
 * layout by the length of the event and fills the days from the table; AskDay then fetches how
 * many are signed, and RefreshSignData draws it. OnSign sends the signature, Take books what the
 * server gave, and the page marks the day itself or asks again. The tab's mark is renewed on the
 * way, even without a page.
 */
#include "events/calendar/JewelSignActivity.h"

#include <algorithm>
#include <utility>

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "core/timers/NewDate.h"
#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/layout.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/EventHub.h"
#include "items/coupons.h"
#include "net/session/AskQuietly.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EventRecords.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/marks/MarkSMgr.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/durations.h"
#include "ui/toast/CommUIRem.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(JewelSignDay, Component)
REGISTER(JewelSignActivity, Component)
REGISTER(JewelSignIconCtr, WelfareRewardIconBase)

namespace {

using V = zq_CommonValue;

constexpr WelfareRewardUIType kTab = WelfareRewardUIType::JEWEL_SIGN;

const EventRecords<JewelSignData> records{CallBoardCSProtocal::DailyReward30};

// What its pages have in common.
const bool days = Layouts::AddFrame("signdays", R"(
    <widget size="620 780">
      <sprite sprite="title" size="500 70" at="0 330"><label key="_JewelSign" font="34" size="440 50" at="0 2"/></sprite>
      <node id="m_signObj" name="three"><row at="0 -10" gap="24"><copy of="View/VTiny/events/JewelSignDay" times="3" scale="1.3"/></row></node>
      <node id="m_signObj" name="seven"><column at="0 -10" gap="20">
        <row gap="12"><copy of="View/VTiny/events/JewelSignDay" times="4"/></row>
        <row gap="12"><copy of="View/VTiny/events/JewelSignDay" times="2"/><copy of="View/VTiny/events/JewelSignDay" size="288 172" m_broader="150"/></row>
      </column></node>
      <node id="m_signObj" name="twelve"><column at="0 -26" gap="10">
        <row gap="12"><copy of="View/VTiny/events/JewelSignDay" times="4"/></row>
        <row gap="12"><copy of="View/VTiny/events/JewelSignDay" times="4"/></row>
        <row gap="12"><copy of="View/VTiny/events/JewelSignDay" times="4"/></row>
      </column></node>
      <button id="m_btnSign" key="_Sign_In" sprite="button_green" size="260 80" at="0 -346"/>
      <inside/>
    </widget>)");

// Every answer also renews the marks.
void SignDay(const ActionGeneric<const ResRevSignDay&>& act) {
  // The mark is lit while a day is left and today's is open: with 7 days, Day 3 and Stare 1 light
  // it, while Day 7 puts it out. The caller gets the answer even if the event is gone.
  AskQuietly<proto::ReqSignDay, ResRevSignDay>([act](const ResRevSignDay& today) {
    const Ptr<ActivityDataBaseData> event = ActivityDataManager::Of(kTab);
    if (event) event->States({today.Day < event->data->status && today.Stare == 1 ? 1 : 0});
    act(today);
  });
}

// The server has given it, whether or not the page is still there.
void Take(const ResRevSign& reply) {
  GoUtilS::Evt("20ZuanShiQianDao");
  // What goes into the player's data is TotalEquips, while the window below shows GiveEquips; the
  // two lists aren't interchangeable.
  for (const Ptr<Equip>& item : reply.TotalEquips) zq_UserInfo::Instance().AddItem_Enhance(item, true, "signIn", "");
  CommUIRem::ShowReward(reply.GiveEquips);
  if (MarkSMgr::Instance) MarkSMgr::Instance->ShowMarkNew_No(NumMarkType::Sign);
  // Set before SaveNow, so that the date and the items go into the same save.
  zq_UserInfo::UserData()->m_strLastSignDate(ToolTime::SerTimeNewest.Text());
  zq_UserInfo::SaveNow("SignIn");
  VoiceCtrl_UIS::Play(zq_UI_SOUND::ZewelSignin, 0.3F);
  if (const Ptr<ActivityDataBaseData> event = ActivityDataManager::Of(kTab)) event->States({0});
}

const char* PictureOfJewels(int count) {
  // The limits belong to the larger picture: 59 gives the first, 60 the second, 300 the third and
  // 680 the fourth.
  if (count < 60) return "Icon_4_1";
  if (count < 300) return "Icon_4_2";
  return count < 680 ? "Icon_4_3" : "Icon_4_4";
}

bool IsMoney(std::string_view id) {
  // Ids of kind PT_ETC that SetDaily may show under their own name. Jewels needn't be listed, as
  // SetDaily is done with them earlier.
  return std::ranges::count(std::initializer_list<std::string_view>{V::EXP_ID, V::ACTHERO_ID, V::GOLD_ID,
                                                                    V::FishCoin_ID, V::ENERGY_ID},
                            id) > 0;
}

}  // namespace

void JewelSignData::GetItems() {
  // On a new date AllowRedSign asks the event for its items again. The call below passes no
  // action, since only the mark is wanted here.
  NewDate::Follow(&JewelSignActivity::AllowRedSign);
  SignDay({});
}

// --- A day

void JewelSignDay::OnCreated() {
  // Adds to the present width, so it may run only once for a cell. The last day of the seven-day
  // layout sets m_broader to 150, which makes a part of 100 wide 250.
  for (const Ref<Widget>& part : m_broad) part->width(part->width() + m_broader);
}

void JewelSignDay::SetDaily(const zq_SignJewelData& day) {
  using enum zq_PropType;
  constexpr float width = 80, widthOfJewels = 110;
  const std::string& id = day.m_ItemID;
  const zq_PropType kind = zq_PropCommon::TryType(id);
  const bool isPart = kind == PT_DebrisRod || kind == PT_DebrisReel;
  title->text(LocalizationFishS::Get("_SignDat", {day.m_iDay}));
  // The plain count comes first; the branches below replace it with a duration for skins or put a
  // plus before it for rods and reels, so 3 becomes +3.
  Count->text(std::to_string(day.m_ItemCount));
  m_part->active(isPart);
  m_coupon->active(kind == PT_Coupons);
  // Set for either case, so a cell filled anew doesn't keep the width of jewels.
  IconSpr->Get<Widget>()->width(id == V::JEWEL_ID ? widthOfJewels : width);
  if (id == V::JEWEL_ID) return IconSpr->spriteName(PictureOfJewels(day.m_ItemCount));
  if (kind == PT_Coupons) return ShowCoupon(day);
  if (kind == PT_Skin) {
    Count->text(ZqUtil::TimeToString(day.m_ItemTime));
    return IconSpr->spriteName(zq_PropCommon::m_dicPropSkin.at(id)->m_strIcon);
  }
  if (kind == PT_Rod || kind == PT_Reel) Count->text("+" + Count->text());
  // An unknown id is logged and the picture stays as it was.
  if (kind == PT_ETC && !IsMoney(id)) return Debugger::LogError("not have this id   :" + id);
  // Parts use the picture of the whole piece, whose name is their id without its first two
  // characters.
  IconSpr->spriteName(isPart ? id.substr(2) : id);
}

void JewelSignDay::ShowCoupon(const zq_SignJewelData& day) {
  const auto item = Ptr<Equip>::New();
  item->ID = day.m_ItemID;
  item->Count = day.m_ItemCount;
  // For a coupon the day's time travels in UpgLv, so it has to be set before CouponLook reads the
  // item.
  item->UpgLv = day.m_ItemTime;
  const CouponLook look(*item);
  m_couponNum->text(look.discount);
  m_boxNum->active(look.isForTen);
  IconSpr->m_Item = item;
  IconSpr->_bNeedEquipInfo = true;  // a tap tells what it is good for
  IconSpr->spriteName(look.icon);
}

void JewelSignDay::SignToday() {
  // Completes the day first and then lets its mark bounce from 2 to 0.7, 1.2 and 1, so it ends at
  // its normal size.
  Complete(true);
  m_LocalizeSpr->localScale(2);
  Sequence()
      .Append(Tween::Scale(m_LocalizeSpr, 0.7F, 0.3F))
      .Append(Tween::Scale(m_LocalizeSpr, 1.2F, 0.25F))
      .Append(Tween::Scale(m_LocalizeSpr, 1, 0.25F));
}

// --- The page

void JewelSignActivity::AllowRedSign() {
  if (const Ptr<ActivityDataBaseData> event = ActivityDataManager::Of(kTab)) event->GetItems();
}

void JewelSignActivity::Show(const Ptr<ActivityItemData>& event) {
  m_event = event;
  // The status of the event is its number of days: 3 and 7 have layouts of their own, and any
  // other number gets the one with twelve cells. The indexes follow the order of the nodes in
  // m_signObj.
  const std::size_t layout = event->status == 3 ? 0 : event->status == 7 ? 1 : 2;
  for (std::size_t i = 0; i < m_signObj.size(); ++i) m_signObj[i]->active(i == layout);
  // Inactive cells are included, as an earlier call may have hidden some that are needed now.
  m_arrSignItem = m_signObj.at(layout)->AllBelow<JewelSignDay>(Node::Inactive);
  const auto& days = zq_GameData::listSignJewel;
  for (std::size_t i = 0; i < m_arrSignItem.size(); ++i) {
    if (i < days.size()) m_arrSignItem[i]->SetDaily(*days[i]);
    // Cells without an entry in the table disappear: five entries in the seven-day layout hide the
    // last two.
    m_arrSignItem[i]->node()->active(i < days.size());
  }
  m_btnSign->onClick = {this, &JewelSignActivity::OnSign};
  // A page left open asks again when the date changes, otherwise the button would stay on
  // yesterday's state.
  NewDate::Begins() += {this, &JewelSignActivity::AskDay};
  AskDay();
}

void JewelSignActivity::AskDay() {
  // Once the event is over no request goes out, so the cells aren't redrawn.
  if (m_event->overtime <= ToolTime::SerTimeNewest) return m_btnSign->isEnabled(false);  // what was signed stays
  SignDay({this, &JewelSignActivity::RefreshSignData});
}

void JewelSignActivity::RefreshSignData(const ResRevSignDay& today) {
  m_iSignKeeypDay = today.Day;
  // Day counts the signed days, so 3 completes indexes 0 to 2, and index 3 is the next to sign.
  for (std::size_t i = 0; i < m_arrSignItem.size(); ++i) m_arrSignItem[i]->Complete(static_cast<int>(i) < today.Day);
  ShowState(today.Day, today.Stare == 1 && today.Day < m_event->status);
}

void JewelSignActivity::ShowState(int, bool canSign) {
  m_btnSign->SetText(canSign ? "_Sign_In" : "_Signed");
  m_btnSign->isEnabled(canSign);
}

void JewelSignActivity::OnSign() {
  const int startLv = m_event->ShowLevel_Min;
  // Checked before the request, so a player below the level only sees which level he needs.
  if (zq_UserInfo::UserData()->m_nLevel() < startLv) {
    return CommUIRem::ShowCommonMark("_Level_Open", "", {}, 1.3F, {startLv});
  }
  // Remembered before asking, because the answer may arrive after midnight; the page then has to
  // fetch the new day instead of marking the old one.
  const DateTime today = ToolTime::SerTimeNewest.date();
  AskSurely<proto::ReqSign, ResRevSign>({}, [page = Ref<JewelSignActivity>(this), today](const ResRevSign& reply) {
    const bool isSigned = reply.State == 1;
    // Take runs without regard to the page, so the items aren't lost if it was closed meanwhile.
    // The other text tells the player that he has already signed and should come back tomorrow.
    isSigned ? Take(reply) : CommUIRem::ShowCommonMark("您已签到，请明日再来");
    // The next day waits, or this one had been signed and the answer was lost.
    if (!isSigned || ToolTime::SerTimeNewest.date() != today) return page ? page->AskDay() : AllowRedSign();
    if (page) page->SignToday();
  });
}

// The other days stay as they are until the next one begins.
void JewelSignActivity::SignToday() {
  // The count of signed days is also the index of today's cell. The bound matters when more days
  // are signed than there are cells.
  const auto today = static_cast<std::size_t>(m_iSignKeeypDay);
  if (today < m_arrSignItem.size()) m_arrSignItem[today]->SignToday();
  // Locks the button without another request; m_iSignKeeypDay itself changes only with the next
  // answer in RefreshSignData.
  ShowState(m_iSignKeeypDay + 1, false);
}

// --- The tab

void JewelSignIconCtr::ShowCtr() {
  WelfareRewardIconBase::ShowCtr();
  Hub()->IsShowActivityBg(true);
}

// The page gets the event's data here, and Show then starts its first request.
void JewelSignIconCtr::CreateUI() { UIObj->Get<JewelSignActivity>()->Show(data->data); }

}  // namespace game
