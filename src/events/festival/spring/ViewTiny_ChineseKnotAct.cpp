/*
 * Lists the spring festival's tasks and lets the player claim their knots. Opening the window, or
 * NewDate::Begins, asks for the state through zq_XinChunCommon, and the answer leads to
 * RefreshItems, which copies the template until there are rows enough and fills them. A row finds
 * its progress and its mark of payment in the player's festival data by the task's index. From
 * these it shows a button to claim, one that leads to the water, or the sign that it has been
 * paid.
 */
#include "events/festival/spring/ViewTiny_ChineseKnotAct.h"

#include <algorithm>
#include <array>
#include <optional>

#include "core/timers/NewDate.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/competitive/Contests.h"
#include "events/festival/spring/zq_XinChunCommon.h"
#include "player/zq_UserInfo.h"
#include "scene/place/places.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/OpenWindows.h"

namespace game {

REGISTER(Item, Component)
REGISTER(ViewTiny_ChineseKnotAct, IView_Tiny)
REGISTER(ViewTiny_Rewards, IView_Tiny)

namespace {

constexpr std::array m_ArrQuest{1, 5, 1, 1, 1, 1, 1};  // what each task needs
constexpr int kAnywhere = 2;                           // so many tasks are done at any place

const SpecialEventData& Festival() { return *zq_UserInfo::UserData()->m_SpeData; }

// Its place among the seven: "xc_001" is 0. Others can't be done.
std::optional<int> IndexOf(const std::string& task) {
  for (int i = 0; i < std::ssize(m_ArrQuest); ++i) {
    // The number is padded to three digits and counts from 1, so index 6 is "xc_007".
    if (task == Text::Format("xc_{0:000}", {i + 1})) return i;
  }
  return {};
}

// An index of -1 becomes a huge unsigned number, so the one comparison catches it as well as a
// list that is too short. Both read as 0.
int At(const std::vector<int>& list, int index) {
  const auto place = static_cast<std::size_t>(index);
  return place < list.size() ? list[place] : 0;
}

void ShowRules() { OpenWindows::Visit("ViewTiny_Introduce"); }

}  // namespace

// --- A task

void Item::InitializeItem(const Ptr<zq_XinChunData>& data) {
  const std::optional<int> index = IndexOf(data->XC_id);
  m_data = data;
  m_index = index.value_or(-1);
  m_ClickIcon->onClick = &ShowRules;
  m_lbl_count->text("x" + std::to_string(data->XC_rewardCount));
  m_btn_reward->onClick = {this, &Item::GiveReward};
  m_btn_goto->onClick = {this, &Item::GoCurrentLevelScene};

  // A task without an index needs 1 and has 0 done, so it can't be claimed.
  const int needed = index ? m_ArrQuest.at(static_cast<std::size_t>(*index)) : 1;
  // More than is needed counts as just enough: 7 done of 5 reads 5 in the text.
  const int done = std::min(At(Festival().SpeCdn, m_index), needed);
  const bool isAnywhere = index && *index < kAnywhere;
  m_lbl_tex->node()->active(isAnywhere);
  m_lblDes2->node()->active(!isAnywhere);
  m_lblFixedDes2->node()->active(!isAnywhere);
  (isAnywhere ? m_lbl_tex : m_lblDes2)->text(LocalizationFishS::Get(data->XC_id, {done}));
  CanReward(done >= needed);
  m_spr_Rewarded->active(false);
  // This has to follow CanReward, which would show the button to claim again for a task that is
  // done and paid.
  if (At(Festival().SpeRrd, m_index) == 1) DeActivateBtn();
}

void Item::CanReward(bool can) {
  m_spr_Finish->active(can);
  m_btn_reward->node()->active(can);
  m_spr_itemBg->active(can);
  m_btn_goto->node()->active(!can);
  m_sprBlack->active(!can);
}

void Item::DeActivateBtn() {
  m_spr_Finish->active(false);
  m_btn_reward->node()->active(false);
  m_spr_Rewarded->active(true);
}

// The button rests until the server has answered, which also says whether there are any.
void Item::GiveReward() {
  m_btn_reward->isEnabled(false);
  zq_XinChunCommon::GiveTask(m_index, m_data, {this, [this] { m_btn_reward->isEnabled(true); }});
}

// All that has led here goes, and nothing of it, or of what waits behind it, comes back over the water.
void Item::GoCurrentLevelScene() {
  const Ref<ViewTiny_ChineseKnotAct> tasks = node()->Above<ViewTiny_ChineseKnotAct>();
  // Emptied before Out, which would run it. The window of red packets uses it to show the list of
  // events again, and that must not happen on the way to the water.
  tasks->m_ActClose = {};
  tasks->Out();
  for (const char* name : {"ViewTiny_Activity", "ViewTiny_RewardMainUImanager"}) {
    if (const Ref<IView> window = UI_ViewPool::Find(name)) window->Out();
  }
  Contests::DropPopups();
  // A player without a furthest place yet, with 0 there, goes to place 1.
  ZqUtil::GoFishing(std::max(1, zq_UserInfo::UserData()->MaxPlaceIdx), false, true, "");
}

// --- The window

void ViewTiny_ChineseKnotAct::OnCreated() {
  IView_Tiny::OnCreated();
  m_obj_item->node()->active(false);
  m_Icon->onClick = &ShowRules;
  m_lbl_chineseKnotCount->text("x" + std::to_string(Festival().SpItmCnt01));
  NewDate::Begins() += {this, &ViewTiny_ChineseKnotAct::AskForTasks};
}

// The tasks show when the server has told how far they are: an old button would lead to the water.
void ViewTiny_ChineseKnotAct::In() {
  IView_Tiny::In();
  AskForTasks();
}

void ViewTiny_ChineseKnotAct::AskForTasks() {
  zq_XinChunCommon::UpdateSignIn({this, &ViewTiny_ChineseKnotAct::RefreshItems});
}

void ViewTiny_ChineseKnotAct::RefreshItems() {
  m_lbl_chineseKnotCount->text("x" + std::to_string(Festival().SpItmCnt01));
  const auto& tasks = zq_GameData::m_ListXinChun;
  // There are no more rows than entries in m_ArrQuest, even if the table lists more tasks.
  const std::size_t count = std::min(tasks.size(), m_ArrQuest.size());
  while (m_Grid->node()->children().size() < count) m_obj_item->node()->CopyInto(m_Grid->node())->active(true);
  for (std::size_t i = 0; i < count; ++i) {
    m_Grid->node()->children()[i]->Get<Item>()->InitializeItem(tasks[i]);
  }
  m_Grid->Reposition();
}

void ViewTiny_ChineseKnotAct::Out() {
  // The action is taken out before it runs, so a second Out doesn't run it again.
  std::exchange(m_ActClose, {})();
  IView_Tiny::Out();
}

// --- Knots

void ViewTiny_Rewards::Show(int Count) {
  m_Count->text("x" + std::to_string(Count));
  Open({this, [this] { PlayFireWork(true); }});
}

void ViewTiny_Rewards::PlayFireWork(bool isPlay) {
  // Switched off in either case, so that playing it again while it is still active turns it on
  // anew.
  m_goFireWork->active(false);
  if (!isPlay) return;
  m_goFireWork->active(true);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::Firework, 0.3F);
}

void ViewTiny_Rewards::Out() {
  PlayFireWork(false);
  IView_Tiny::Out();
}

}  // namespace game
