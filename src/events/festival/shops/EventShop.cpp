/*
 * Builds the page on which an event's coins are spent. Show takes the event, fills the titles and
 * coin places, and copies the row template for each offer of that event. RefreshCoins then writes
 * the counts and lets the rows update themselves. IsOver and RefreshCoins read the stored event,
 * so Show has to come first.
 */
#include "events/festival/shops/EventShop.h"

#include "core/ToolTime.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/layout.h"
#include "engine/widgets.h"
#include "events/festival/period.h"
#include "events/festival/shops/InnerItem.h"
#include "events/festival/shops/InnerItemBIC.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/EventHub.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(EventShop, Component)

namespace {

// The constant is there so that the frame is added during static initialization. The frame has no
// row template and no reward box; these come from the layout of a page.
const bool shop = Layouts::AddFrame("eventshop", R"(
    <widget component="EventShop" size="620 790">
      <sprite sprite="title" size="460 70" at="0 356"><label id="m_lblTitle" font="34" size="330 50" at="0 4"/></sprite>
      <sprite id="m_giver" size="96 96" at="-244 352"/>
      <label id="m_lblLimitTime" font="22" size="560 32" at="0 302"/>
      <row at="-98 258" gap="8">
        <label key="NowHave" font="22" size="76 34" align="Right"/>
        <widget size="76 48" times="4"><sprite id="m_coinIconItem" size="40 40" at="-18 0"/><label id="m_lblBingJingNum" font="22" size="44 34" at="24 0" align="Left"/></widget>
      </row>
      <button id="Btn_GetBingJing" key="ActivityGetItem_133" font="22" sprite="button_blue" size="170 60" at="218 258"/>
      <scroll size="620 616" at="0 -86"><grid id="grid" at="0 244" cell="610 122" perLine="1" pivot="Top"/></scroll>
      <inside/>
      <panel id="m_goGetBing" component="PageBox" depth="2" active="false">
        <sprite sprite="white" color="000000A0" size="4800 2400" collider="true"/>
        <sprite sprite="frame" size="560 560">
          <label key="GetMethod" font="32" size="420 46" at="0 226"/>
          <row live="true" at="0 130" gap="16">
            <widget size="112 110" times="4"><sprite id="m_coinIconItemHelp" size="72 72" at="0 18"/><label id="m_lblCoinName" font="20" size="112 48" at="0 -42"/></widget>
          </row>
          <label key="ActivityRule" font="26" size="420 38" at="0 24"/>
          <label id="LabelIceRule" font="24" size="490 200" at="0 -104"/>
          <button id="Btn_CloseGetBingJing" sprite="close" size="64 64" at="252 250"/>
        </sprite>
      </panel>
    </widget>)");

}  // namespace

void EventShop::OnCreated() {
  // The template stays hidden; Show turns its copies on.
  innerItem->node()->active(false);
  const auto shows = [](const Ref<Node>& box, bool isShown) { return [box, isShown] { box->active(isShown); }; };
  Btn_GetBingJing->onClick = shows(m_goGetBing, true);
  Btn_CloseGetBingJing->onClick = shows(m_goGetBing, false);
  // A layout without a reward box has no such button.
  if (Btn_CloseGetReward) Btn_CloseGetReward->onClick = shows(GetReward_MainBg, false);
}

// The tab has put its own behind the page.
void EventShop::OnShown() {
  const Ref<EventHub> hub = node()->Above<EventHub>();
  if (!hub) return;
  // Festival has a background call of its own; for the other two values the argument tells whether
  // the event's picture is wanted.
  if (behind == HubPicture::Festival) return hub->IsShowZhongQiuActivityBg(true);
  hub->IsShowActivityBg(behind == HubPicture::Event);
}

void EventShop::Show(Ptr<ActivityItemData> event) {
  m_event = std::move(event);
  const std::string code = std::to_string(m_event->returnenum), fish = "Fish_" + code + "_01_01";
  // For code 133 this looks for Fish_133_01_01 and falls back to the aquarium icon if there is no
  // such fish.
  m_giver->sprite = zq_GameData::GetFish(fish) ? fish : "icon/aquarium";
  m_lblTitle->text(LocalizationFishS::Get("ActivityName_" + code));
  m_lblLimitTime->text(ZqUtil::PeriodOf(*m_event));
  LabelIceRule->text(LocalizationFishS::Get("ActivityRule_" + code));
  for (std::size_t i = 0; i < m_coinIconItem.size(); ++i) {
    // Kinds of coins count from 1, places from 0. A place whose coin has no text in the string
    // table is hidden, count and all.
    const std::string coin = zq_GameData::ReturnCurrCoinsID(m_event->returnenum, static_cast<int>(i) + 1);
    const bool isThere = LocalizationFishS::IsExists(coin);
    m_coinIconItem[i]->sprite = coin;
    m_coinIconItem[i]->node()->parent()->active(isThere);
    // at() throws if the box has fewer places than the page, so the plain index below is in range.
    m_coinIconItemHelp.at(i)->sprite = coin;
    m_coinIconItemHelp[i]->node()->parent()->active(isThere);
    m_lblCoinName.at(i)->text(isThere ? LocalizationFishS::Get(coin) : "");
  }
  // Rows are appended and none removed, so the grid is expected to be empty.
  for (const Ptr<ActShopData>& offer : zq_GameData::listActShopData) {
    if (offer->ActType != m_event->returnenum) continue;
    const Ref<Node> row = innerItem->node()->CopyInto(grid->node());
    row->active(true);
    row->Get<InnerItem>()->Initialize(offer);
  }
  grid->Reposition();
  RefreshCoins();
}

void EventShop::RefreshCoins() {
  for (std::size_t i = 0; i < m_lblBingJingNum.size(); ++i) {
    const std::string coin = zq_GameData::ReturnCurrCoinsID(m_event->returnenum, static_cast<int>(i) + 1);
    m_lblBingJingNum[i]->text("x" + std::to_string(zq_UserInfo::UserData()->m_DCoinS.value(coin)));
  }
  // Each child of the grid must carry an InnerItem.
  for (const Ref<Node>& row : grid->node()->children()) row->Get<InnerItem>()->RefreshCoins();
}

// At the very moment of overtime the event is over already.
bool EventShop::IsOver() const { return m_event->overtime <= ToolTime::SerTimeNewest; }

void EventShop::ShowReward(const ActShopData& offer) {
  constexpr float right = 200, cell = 50, height = -164;
  GetReward_MainBg->active(true);
  // Each reward moves the start 50 to the left: one puts it at 150, three at 50.
  rewardParent->localPosition({right - cell * static_cast<float>(offer.m_arrRewardItem.size()), height, 0});
  InnerItemBIC::Fill(ItemBIC, offer.m_arrRewardItem, 0);
}

}  // namespace game
