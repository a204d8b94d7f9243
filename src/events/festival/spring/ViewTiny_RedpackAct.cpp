/*
 * Lists the festival's red packets and lets the player exchange knots for today's. Opening the
 * window asks for the state, and the answer leads to RefreshKnotCount, which sorts the packets by
 * StateOf and fills a row for each. StateOf compares the packet's day with the server's and looks
 * among the dates already taken; what a row shows and its colours follow from that. The windows
 * that tell what is in a packet are filled by Show before they open.
 */
#include "events/festival/spring/ViewTiny_RedpackAct.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/festival/spring/ViewTiny_ChineseKnotAct.h"
#include "events/festival/spring/zq_XinChunCommon.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/window/OpenWindows.h"

namespace game {

REGISTER(Redpackage_Item, Component)
REGISTER(ViewTiny_RedpackAct, IView_Tiny)
REGISTER(ViewTiny_RedpackDet, IView_Tiny)
REGISTER(ViewTiny_RedpackRew, ViewTiny_RedpackDet)

namespace {

const SpecialEventData& Festival() { return *zq_UserInfo::UserData()->m_SpeData; }

const char* PictureOf(const zq_RedPackData& packet) {
  // One description has a picture of its own, and whatever else the table says gets the special
  // one.
  return packet.RP_Des == "新年红包" ? "icon/redpacket" : "SpecialRP";
}

void ShowRules() { OpenWindows::Visit("ViewTiny_Introduce"); }

}  // namespace

// --- A packet

Redpackage_Item::State Redpackage_Item::StateOf(const zq_RedPackData& packet) {
  // Both times are cut to their dates, so a packet is today's from the first minute of its day to
  // the last.
  const DateTime day = ToolTime::StringToDate(packet.RP_date).date(), today = ToolTime::SerTimeNewest.date();
  if (day > today) return State::Later;
  // Asked before the days are compared for equality: yesterday's packet is Taken if its date is in
  // the list, and Missed only if it isn't. The dates are compared as text, so both have to be
  // written alike.
  if (std::ranges::count(Festival().RrdT, packet.RP_date) > 0) return State::Taken;
  return day == today ? State::Today : State::Missed;
}

void Redpackage_Item::initialization(const Ptr<zq_RedPackData>& packet) {
  constexpr Color active{1, 246 / 255.0F, 144 / 255.0F, 1}, rewarded{254 / 255.0F, 234 / 255.0F, 145 / 255.0F, 1},
      missed{190 / 255.0F, 207 / 255.0F, 227 / 255.0F, 1};
  const State state = StateOf(*packet);
  m_btnExchange->node()->active(state == State::Today);
  m_WillStart->active(state == State::Later);
  m_lblRewarded->active(state == State::Taken);
  m_De->active(state == State::Missed);
  m_SprActivate->active(state == State::Today);
  m_RPIcon->sprite = PictureOf(*packet);
  // The actions keep their own copy of the pointer, as they run long after this call and its
  // parameter have ended.
  m_btnIcon->onClick = [packet] { SingleView<ViewTiny_RedpackDet>::Instance()->Show(*packet); };
  m_btnZGJ->onClick = &ShowRules;

  m_lblTime->text(ToolTime::StringToDate(packet->RP_date).Text(IsChinese() ? "MM月dd日" : "dd/MM"));
  m_lblComsume->text("x" + std::to_string(packet->RP_ConsumeCount) + " =");
  const Color color = state == State::Missed ? missed : state == State::Taken ? rewarded : active;
  m_lblTime->color(color);
  m_lblComsume->color(color);
  // Exactly enough will do: 5 knots pay for a packet that takes 5. With fewer, today's button
  // still shows but can't be used.
  m_btnExchange->isEnabled(Festival().SpItmCnt01 >= packet->RP_ConsumeCount);
  m_btnExchange->onClick = [packet] { zq_XinChunCommon::GiveRedPack(packet); };
}

// --- The window

void ViewTiny_RedpackAct::OnCreated() {
  IView_Tiny::OnCreated();
  m_Item->node()->active(false);
  m_KnotCount->text("x" + std::to_string(Festival().SpItmCnt01));
  m_btnGetKnot->onClick = {this, &ViewTiny_RedpackAct::GetKnots};
  m_Icon->onClick = &ShowRules;
}

void ViewTiny_RedpackAct::In() {
  IView_Tiny::In();
  zq_XinChunCommon::UpdateSignIn({this, &ViewTiny_RedpackAct::RefreshKnotCount});
}

void ViewTiny_RedpackAct::RefreshKnotCount() {
  m_KnotCount->text("x" + std::to_string(Festival().SpItmCnt01));
  // A copy, so that sorting leaves the shared list in its own order.
  auto packets = zq_GameData::m_ListRedPack;
  // The rows follow the order in which State lists its values. Packets of the same state stay as
  // the table has them, since the sort is stable.
  std::ranges::stable_sort(packets, {}, [](const auto& packet) { return Redpackage_Item::StateOf(*packet); });
  // Rows from an earlier answer are used again, and only the ones still lacking are copied from
  // the template.
  while (m_Grid->node()->children().size() < packets.size()) {
    m_Item->node()->CopyInto(m_Grid->node())->active(true);
  }
  for (std::size_t i = 0; i < packets.size(); ++i) {
    m_Grid->node()->children()[i]->Get<Redpackage_Item>()->initialization(packets[i]);
  }
  m_Grid->Reposition();
}

// The festival's tasks pay them. The list of events, if the player has come from there, shows again after them.
void ViewTiny_RedpackAct::GetKnots() {
  const auto tasks = SingleView<ViewTiny_ChineseKnotAct>::Instance();
  Out();
  const Ref<IView> list = UI_ViewPool::Find("ViewTiny_Activity");
  // A list that isn't running is left alone, and the tasks then get no action, so closing them
  // can't bring up a list that wasn't there.
  if (list && list->Running()) {
    list->node()->active(false);
    // Runs when the tasks close. A task that leads to the water clears it first, so the list stays
    // hidden then.
    tasks->m_ActClose = {list, [list] { list->node()->active(true); }};
  }
  tasks->Open();
}

// --- What is in a packet

void ViewTiny_RedpackDet::Show(const zq_RedPackData& packet) {
  // The labels are set before Open, so the window never appears with the packet shown last.
  m_lblCoinCount->text("x" + std::to_string(packet.RP_CoinCount));
  m_lblJewelCount->text("x" + std::to_string(packet.RP_JewelCount));
  m_lblFireworkCount->text("x" + std::to_string(packet.RP_FireworkCount));
  m_lblPackName->text(LocalizationFishS::Get(packet.RP_Des));
  m_RPIcon->sprite = PictureOf(packet);
  Open();
}

void ViewTiny_RedpackRew::In() {
  ViewTiny_RedpackDet::In();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::Firework, 0.3F);
}

}  // namespace game
