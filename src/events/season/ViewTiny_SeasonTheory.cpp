/*
 * Shows the season pass: its dates, the strip of levels, the quests by day, and the panels that
 * open over them. Level, quests and marks are read from the player's season record, which must
 * exist while the window is open, and the buttons send their requests through SeasonTheoryCtrl.
 * ShowSeason fills the strip before Renew, which refreshes it. CurrDays decides which days are
 * open, so Renew sets it before choosing a day or drawing the marks.
 */
#include "events/season/ViewTiny_SeasonTheory.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/festival/period.h"
#include "events/framework/ActivityDataBaseData.h"
#include "events/framework/Commondata_Act.h"
#include "events/season/SeasonTheoryCtrl.h"
#include "events/season/SeasonTheoryLvRewardItem.h"
#include "events/season/SeasonTheoryQuestItem.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/widgets/splashEffect.h"
#include "ui/window/OpenWindows.h"

namespace game {

REGISTER(ViewTiny_SeasonTheory, IView_Tiny)

namespace {

using Ctrl = SeasonTheoryCtrl;

// Above the window's own lists and below the popups that open over it; the bar is still above them.
constexpr int kPanelDepth = 4;
constexpr Color kSpent{0.45F, 0.45F, 0.45F, 1};

const SeasonTheory& Season() { return *zq_UserInfo::UserData()->seasonTheory; }

// In Chinese only its first and last day.
std::string TimeOf(const ActivityItemData& event) {
  const char* form = IsChinese() ? "yyyy/MM/dd" : "dd/MM/yyyy HH:mm";
  // An event that ends on the 8th at 0:00 has the 7th as its last day, and without the hour the
  // 8th would mislead.
  const DateTime end = event.overtime.AddSeconds(IsChinese() ? -1 : 0);
  return ToolTime::DoTime2LocalZone(event.starttime).Text(form) + "~" + ToolTime::DoTime2LocalZone(end).Text(form);
}

void OfferTrack() { OpenWindows::Visit("ViewTiny_SeasonTheoryBuy"); }

}  // namespace

// --- In and out

void ViewTiny_SeasonTheory::OnCreated() {
  IView_Tiny::OnCreated();
  toggleReward->onChange = {this, [this](bool on) {
                              tmReward->active(on);
                              if (on) SeasonTheoryDatasReset();
                            }};
  toggleQuest->onChange = {this, &ViewTiny_SeasonTheory::OnToggleQuestChange};
  // Goes through the toggle, so that the tab and its content change together.
  btnGetExp->onClick = {this, [this] { toggleQuest->value(true); }};
  btnBuyLv->onClick = {this, &ViewTiny_SeasonTheory::SeasonTheoryBuyLvClick};
  btnSeasonTheoryRewardShow->onClick = {this, &ViewTiny_SeasonTheory::SeasonTheoryRewardShowClick};
  btnOneKeyReward->onClick = &Ctrl::SeasonTheoryOneKeyRewardCtrl;
  btnGetFreeExp->onClick = &Ctrl::SeasonTheoryFreeExpCtrl;
  for (std::size_t i = 0; i < m_days.size(); ++i) {
    m_days[i]->Get<ClickDad>()->onClick = {this, [this, day = static_cast<int>(i) + 1] { ChooseDay(day); }};
  }
}

void ViewTiny_SeasonTheory::Show() {
  splashEffect::Instance->PlayAnima({this,
                                     [this] {
                                       In();
                                       VoiceCtrl_UIS::Play(zq_UI_SOUND::GoAchieve);
                                     }},
                                    0.3F);
}

void ViewTiny_SeasonTheory::In() {
  IView_Tiny::In();
  // The lists have panels of their own, which must lie above the window's. Inactive ones are
  // included because the list of the tab that isn't chosen is hidden now.
  for (const Ref<ScrollView>& list : node()->AllBelow<ScrollView>(Node::Inactive)) {
    list->panel()->depth(mPanel->depth() + 1);
  }
  ShowSeason();
  // The window is drawn from the record first and doesn't wait for this answer.
  Ctrl::SeasonTheoryQuestState();
  if (isFirstRewardShow) After(0.3F, {this, &ViewTiny_SeasonTheory::SeasonTheoryRewardShowClick});
}

void ViewTiny_SeasonTheory::Exit(ActionDefault act) {
  splashEffect::Instance->PlayAnima({this,
                                     [this, act] {
                                       // The caller's action runs before the window goes, at the
                                       // same point of the splash.
                                       act();
                                       Out();
                                     }},
                                    0.3F);
}

void ViewTiny_SeasonTheory::Out() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  IView_Tiny::Out();
}

void ViewTiny_SeasonTheory::ShowSeason() {
  TimeCtrl();
  m_strip->Fill();
  Renew();
}

// What its panels offer was for the last one.
void ViewTiny_SeasonTheory::NewSeason() {
  // The loop runs over a copy, so closing a panel can't disturb it by changing m_panels.
  for (const auto& [name, panel] : std::map(m_panels)) PanelActive(name, false);
  ShowSeason();
  // If the quests are hidden, OnToggleQuestChange does this when they are opened.
  if (toggleQuest->value()) DaysBtnCtrl();
}

// --- Its days

void ViewTiny_SeasonTheory::TimeCtrl() {
  const Ptr<ActivityDataBaseData> event = Ctrl::seasonTheoryData();
  for (const Ref<Label>& label : m_times) {
    label->text(event ? LocalizationFishS::Get("ActEndTime") + TimeOf(*event->data) : "");
  }
}

// After the season's end all stays open that was.
void ViewTiny_SeasonTheory::Renew() {
  LockCtrl();
  // Without an event Ctrl::CurrDays gives 0, which would shut every day but the first. So the last
  // known value is kept.
  if (Ctrl::seasonTheoryData()) CurrDays = Ctrl::CurrDays();
  ChooseDay(m_chosenDay);  // it may have opened
  GetFreeExpCtrl();
  ExpAndLvCtrl();
  SeasonTheoryDatasReset();
}

void ViewTiny_SeasonTheory::OnToggleQuestChange(bool isQuests) {
  tmQuest->active(isQuests);
  if (isQuests) DaysBtnCtrl();
}

void ViewTiny_SeasonTheory::DaysBtnCtrl() {
  constexpr int seen = 2;  // days until the strip has to move
  constexpr float rest = -326;
  // Today's tab, or the last one when the season runs on: CurrDays 0 gives day 1, and 9 gives day
  // 7.
  ChooseDay(std::min(CurrDays + 1, Ctrl::QuestDays));
  Vec3 place = scrollViewDay->node()->localPosition();
  // Up to the third day the tabs stay at their start; from the fourth on they move to show the
  // later ones.
  place.x = CurrDays <= seen ? 0 : rest;
  scrollViewDay->SpringTo(place, 10);
}

// A day that isn't open yet only says so.
void ViewTiny_SeasonTheory::ChooseDay(int day) {
  // CurrDays counts from 0 and days from 1, so with CurrDays at 2 the days 1 to 3 are open.
  const bool isOpen = day <= CurrDays + 1;
  gridQuest->node()->active(isOpen);
  goQuestLock->active(!isOpen);
  // The quests stay those of the last open day, while m_chosenDay also takes a locked one. That
  // lets its tab light up, and Renew chooses it again once it may be open.
  if (isOpen) iCurrOpenDay = day;
  m_chosenDay = day;
  // On the third day CurrDays is 2, so day 5 opens in 5 - 1 - 2 = 2 days.
  const DateTime opens = ToolTime::SerTimeNewest.date().AddDays(day - 1 - CurrDays);
  const bool isKnown = !isOpen && Ctrl::seasonTheoryData();
  m_lblOpens->text(isKnown ? LocalizationFishS::Get("_QuestOpens", {ZqUtil::DayOf(opens)}) : "");
  OnListToggleQuestChange();
}

void ViewTiny_SeasonTheory::OnListToggleQuestChange() {
  for (std::size_t i = 0; i < m_days.size(); ++i) {
    const int day = static_cast<int>(i) + 1;
    // A locked day shows no mark, even if one of its quests has been reached.
    const bool isOpen = day <= CurrDays + 1;
    m_days[i]->Show(day, isOpen, day == m_chosenDay, isOpen && Ctrl::QuestWaits(Season(), day));
  }
  const auto* quests = zq_GameData::GetListSeasonTheoryQuestDataOpenDays(iCurrOpenDay);
  for (std::size_t i = 0; i < listSeasonTheoryQuestItem.size(); ++i) {
    // The rows are fixed in number; those beyond the day's quests get null and hide themselves, as
    // do all when the table has none for this day.
    listSeasonTheoryQuestItem[i]->Initialized(quests && i < quests->size() ? quests->at(i) : nullptr);
  }
  gridQuest->RepositionLater();
}

// --- What waits

void ViewTiny_SeasonTheory::QuestNewCtrl() {
  // The free experience counts for this mark as well as the quests, of which only those of open
  // days are asked.
  bool waits = Ctrl::FreeExpWaits(Season());
  for (int day = 1; day <= CurrDays + 1; ++day) waits |= Ctrl::QuestWaits(Season(), day);
  goQuestNew->active(waits);
  OnListToggleQuestChange();
}

void ViewTiny_SeasonTheory::RewardNewCtrl() { goRewardNew->active(Ctrl::RewardWaits(Season())); }

void ViewTiny_SeasonTheory::OneKeyRewardBtnCtrl() { btnOneKeyReward->node()->active(Ctrl::OneKeyWaits(Season())); }

void ViewTiny_SeasonTheory::GetFreeExpCtrl() {
  const bool waits = Ctrl::FreeExpWaits(Season());
  btnGetFreeExp->SetText(waits ? "_Mailbox_message_05" : "Btn_Got");
  btnGetFreeExp->isEnabled(waits);
  sprFreeExpChest->color(waits ? White : kSpent);
  goFreeExpNew->active(waits);
  goFreeExpRight->active(!waits);
}

// --- Its levels

void ViewTiny_SeasonTheory::ExpAndLvCtrl() {
  // At the highest level both numbers are the span and the bar is full, so the label and the
  // button can't go beyond it.
  const Ctrl::Progress progress = Ctrl::OfLevel(Season());
  const bool isHighest = Season().Lv >= Ctrl::MAXLV;
  lblLv->text(std::to_string(Season().Lv));
  lblExp->text(Text::Format("{0}/{1}", {progress.exp, progress.span}));
  sliderExp->value(progress.share);
  btnBuyLv->SetText(isHighest ? "_LevelMax" : "BuyLv");
  btnBuyLv->isEnabled(!isHighest);
  RewardNewCtrl();
  OneKeyRewardBtnCtrl();
  QuestNewCtrl();
}

void ViewTiny_SeasonTheory::SeasonTheoryDatasReset() {
  m_strip->Refresh();
  RewardNewCtrl();
  OneKeyRewardBtnCtrl();
}

void ViewTiny_SeasonTheory::LockCtrl() {
  const bool isLocked = Season().Style <= 0;
  for (const Ref<Node>& lock : m_locks) lock->active(isLocked);
  goHaveAdvance->active(!isLocked);
  for (const Ref<ClickDad>& badge : {btnBadgeBig, btnBadgeSmall}) {
    // Set anew each time, so that after a purchase the badges no longer lead to the offer.
    badge->onClick = isLocked ? ClickDad::VoidDelegate(&OfferTrack) : ClickDad::VoidDelegate();
  }
}

// --- Its panels

void ViewTiny_SeasonTheory::OpenPanel(const std::string& name, const Any& argument) {
  // A reference, so the new panel lands in m_panels. PanelActive destroys a closed panel but
  // leaves its entry, and the test below decides whether one has to be made. A panel that is still
  // there is only shown again, and the new argument isn't passed to it.
  Ref<Node>& panel = m_panels[name];
  if (!panel) {
    panel = Resources::Make("View/SeasonTheory/" + name, node());
    if (!panel) return;
    panel->Get<Panel>()->depth(mPanel->depth() + kPanelDepth);
    panel->Call("Initialized", argument);
  }
  PanelActive(name, true);
}

void ViewTiny_SeasonTheory::PanelActive(const std::string& name, bool show) {
  const Ref<Node> panel = m_panels[name];
  if (!panel) return;
  panel->active(show);
  if (!show) Destroy(panel);
  // With the window at depth 10 an open panel lies at 14 and the bar at 15; on closing, the bar
  // goes back to 10.
  ViewInner_CommTops::Instance()->SetPanelDepth(false, mPanel->depth() + (show ? kPanelDepth + 1 : 0));
}

}  // namespace game
