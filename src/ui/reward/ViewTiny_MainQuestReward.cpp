/*
 * Gathers rewards as hidden cells in a grid, sizes the popup around them and lets a burst of light
 * uncover them. Both forms of Show go through Add and then Present; In starts the timer that
 * closes the popup unless it waits for a tap. A Show while it is open adds its cells and its
 * action to those present and plays the opening again. Out is the common end: it clears the grid,
 * brings back the screen behind and runs the gathered actions last.
 */
#include "ui/reward/ViewTiny_MainQuestReward.h"

#include <algorithm>
#include <cmath>

#include "aquarium/screens/AquaUISceneManager.h"
#include "boot/PreStart.h"
#include "data/Equip.h"
#include "engine/log.h"
#include "engine/particles.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/round/parts.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/cells/ItemPrefab.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/text/labels.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_MainQuestReward, IView_Tiny)

namespace {

constexpr int kRow = 5;  // cells
constexpr float kLightDim = 80 / 255.0F, kDim = 0.7F;
constexpr float kAppear = 0.2F;  // until the cells show
constexpr float kStay = 1.8F;
constexpr float kAround = 316;  // room for the title and the button

constexpr const char* kQuestReward = "_RenWuReward";
constexpr const char* kTitles[] = {kQuestReward,   "_GetRewardItem", "_Challenge_GetReward",
                                   "_Aqua_BuySuc", "Market_Tips_05", "SinRecharge"};
constexpr int kTitlesOfEntries = 4;  // the others are for items only

// Type 4 with quest items fails the test against four titles and gets the quest title; with
// equips, where all six count, it gets "Market_Tips_05". Zero and negative types get the quest
// title too.
const char* TitleFor(int isType, int titles, bool hasButton) {
  constexpr int received = 1, takeIt = 2;
  if (isType == takeIt && !hasButton) isType = received;  // there is nothing to take it with
  return isType > 0 && isType < titles ? kTitles[isType] : kQuestReward;
}

// Undoes what Present and In did to the screen. The flag is cleared before the test for a lost
// round, so that it is dropped in that case too.
void BringBackScreen() {
  PreStart::isReward = false;  // or the side bars stay away
  if (IsRoundLost()) return;   // the screen of a lost fish stays as it is
  if (UISceneManager::IsInGame()) {
    CameraSubst::SetFailedBlur(false);
    ViewInner_InGame::OpenInGameUI({}, false);
  }
  ZqUtil::MainQuestCtr();
  ZqUtil::PressToCastCtrl(true);
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  if (player && player->CatchCnt_EqualCtrl(3) && !GoUtilS::IsSkipTut()) PreStart::Instance->OpenMainQuest();
}

}  // namespace

Ref<ViewTiny_MainQuestReward> ViewTiny_MainQuestReward::Instance() {
  return SingleView<ViewTiny_MainQuestReward>::Instance();
}

void ViewTiny_MainQuestReward::OnCreated() {
  IView_Tiny::OnCreated();
  m_Receive->onClick = {this, &ViewTiny_MainQuestReward::Out};
  // The heights of the template are read once, before Arrange changes them. It adds to these each
  // time, so the popup does not grow from show to show.
  m_lightHeight = spr_BgLight->height();
  m_bgHeight = texture_Bg->height();
}

// The cells must be in the grid before Present, since Arrange takes all sizes from their number.
void ViewTiny_MainQuestReward::Show(const std::vector<Ptr<Equip>>& equips, int isType, bool alpha, bool show,
                                    bool isClickClose, ActionDefault actOut) {
  Add(equips);
  Present(TitleFor(isType, std::size(kTitles), show), alpha, show, isClickClose, std::move(actOut));
}

void ViewTiny_MainQuestReward::Show(const std::vector<Ptr<zq_QuestItem>>& m_arrQuestItem, int isType, bool alpha,
                                    bool show, bool isClickClose, ActionDefault actOut) {
  Add(m_arrQuestItem);
  Present(TitleFor(isType, kTitlesOfEntries, show), alpha, show, isClickClose, std::move(actOut));
}

template <class Item>
void ViewTiny_MainQuestReward::Add(const std::vector<Ptr<Item>>& items) {
  for (const Ptr<Item>& item : items) {
    if (!item) continue;
    const Ref<Node> cell = RewardPrefab->node()->CopyInto(grid_Rewards->node());
    // Hidden until the light has opened; ShowCells then turns it on.
    cell->active(false);
    // One that cannot be shown must not keep the popup, and what follows it, from coming.
    if (!Log::Guard("Reward " + item->ID, [&] { cell->Get<ItemPrefab>()->Init(*item, false, true); })) Destroy(cell);
  }
}

void ViewTiny_MainQuestReward::Present(std::string_view title, bool alpha, bool show, bool isClickClose,
                                       ActionDefault actOut) {
  Stop("CloseLater");  // of an earlier show
  PlayStartAnim();
  if (mBgCollider) mBgCollider->Get<Widget>()->alpha(alpha ? kLightDim : kDim);
  _actOut += std::move(actOut);
  m_isClickClose = isClickClose;
  m_Receive->node()->active(show);
  ZqUtil::SetText(lbl_Title, title);
  Arrange();
  Open();
  if (UISceneManager::IsInGame()) {
    ViewInner_InGame::CloseIngameUI(false);
    CameraSubst::SetFailedBlur(true);
  }
  RoleValueCtrlS::PlayFireWork1(true, true);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::AchieveComplete);
}

// Five or more cells are drawn smaller and closer together. Seven give (7 + 4) / 5 - 1 = 1 further
// row, so background and light grow by one cell's height; five give 0, and an empty grid gives -1,
// which takes a row away.
void ViewTiny_MainQuestReward::Arrange() {
  // Also those that an earlier show has brought.
  const std::vector<Ref<Node>> cells = grid_Rewards->node()->children();
  const int count = static_cast<int>(cells.size());
  const bool full = count >= kRow;
  for (const Ref<Node>& cell : cells) cell->localScale(full ? 0.9F : 1);
  grid_Rewards->cell.x = full ? 120 : count == 2 ? 170 : 130;
  grid_Rewards->Reposition();

  const int moreRows = (count + kRow - 1) / kRow - 1;
  const float more = std::trunc(static_cast<float>(moreRows) * grid_Rewards->cell.y);
  texture_Bg->height(m_bgHeight + more);
  spr_BgLight->height(m_lightHeight + more);
  const float edge = texture_Bg->height() / 2;
  m_top->localPosition({0, edge, 0});
  m_bottom->localPosition({0, -edge, 0});
  // Shrinks the whole popup when it is too high for the screen, but never enlarges it: a
  // background of 800 on a screen of 960 gives (960 - 316) / 800, about 0.8.
  m_top->parent()->localScale(std::min((Screen::height() - kAround) / texture_Bg->height(), 1.0F));
}

// A burst of light opens, the rewards stand in it, and it fades.
void ViewTiny_MainQuestReward::PlayStartAnim() {
  if (mPanel) {
    mPanel->node()->localPosition(Vec3(0));
    mPanel->node()->localEuler({0, 0, AquaUISceneManager::IsLying() ? -90.0F : 0.0F});
  }
  const Ref<Node> light = spr_BgLight->node();
  // An earlier run must end before the light is reset, or its tweens would go on changing the same
  // alpha and scale. The reset is needed because a full run leaves the light transparent and
  // stretched to 1.2.
  Tween::KillAll(this);
  spr_BgLight->alpha(1);
  light->localScale({1, 0, 1});
  go_Effect->node()->active(true);
  go_Effect->Play();
  // The cells come after 0.2 s and the light is gone after 0.5 s. The owner is what lets KillAll
  // find this sequence.
  Sequence()
      .Owner(this)
      .Append(Tween::ScaleY(light, 1, kAppear))
      .Call({this, &ViewTiny_MainQuestReward::ShowCells})
      .Append(Tween::ScaleY(light, 1.2F, 0.3F))
      .Join(Tween::Alpha(spr_BgLight, 0, 0.3F));
}

// Takes what is in the grid at that moment, so cells whose own opening was cut short by a later
// show appear as well.
void ViewTiny_MainQuestReward::ShowCells() {
  texture_Bg->node()->active(true);
  for (const Ref<Node>& cell : grid_Rewards->node()->children()) cell->active(true);
}

void ViewTiny_MainQuestReward::In() {
  IView_Tiny::In();
  ZqUtil::MainQuestCloseCtr();
  node()->localPosition(Vec3(0));
  ZqUtil::PressToCastCtrl(false);
  // Lifts the panel just above the top bar. The larger depth wins, so one that is higher already
  // stays where it is.
  if (IsUpPanel && mPanel) {
    const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
    if (bar && bar->GetPanel()) mPanel->depth(std::max(mPanel->depth(), bar->GetPanel()->depth() + 1));
  }
  // Stopping first leaves one timer at most; a second one could close a later show too early.
  Stop("CloseLater");
  if (!m_isClickClose) start(CloseLater(), "CloseLater");
}

Routine ViewTiny_MainQuestReward::CloseLater() {
  co_await Seconds(kStay);
  Out();
}

void ViewTiny_MainQuestReward::Out() {
  // Without this a ShowCells still to come would turn the background on again after the popup has
  // closed.
  Tween::KillAll(this);
  for (const Ref<Node>& cell : grid_Rewards->node()->children()) Destroy(cell);
  texture_Bg->node()->active(false);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  // The popup goes, whatever the rest of the screen does.
  Log::Guard("After a reward", &BringBackScreen);
  IView_Tiny::Out();
  // The member is emptied before the actions run, so one that shows the popup again can leave a
  // new action there, and OnDestroyed does not run the old ones a second time.
  std::exchange(_actOut, {})();
}

}  // namespace game
