/*
 * Plays a quest's dialogue line by line, with portraits walking on and off, then shows the quest's
 * goal and closes. RefreshTalkSContent loads the lines and StartPlay unfolds the panel; from there
 * each call of StartQuestTalk stages one line and arms the tap that calls it again. When the lines
 * run out, or the player skips, ClosePlotUI clears the stage. In hides the HUD or the house menu
 * and blocks casting; Out undoes this and runs act. Staging runs under the routine name "Story",
 * so that it can be stopped as a whole.
 */
#include "quests/talk/ViewTiny_MainQuestTalk.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/parts.h"
#include "fishing/round/scene/IAnimPlay.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/settings/zq_SettingData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"
#include "web/EVT.h"

namespace game {

REGISTER(ViewTiny_MainQuestTalk, IView_Tiny)

// Where a portrait and its name stand, and how far it steps towards the middle to speak.
struct ViewTiny_MainQuestTalk::Place {
  Vec3 stand, name;
  // The sign gives the direction: the left place steps 50 to the right, the right one 50 to the
  // left, the middle one not at all.
  float step;
};

namespace {

// Its story ends without the panel that shows the goal, and closing it leaves the blur on and
// opens the main quest unless that is done.
constexpr const char* kFirstQuest = "Q01001";
constexpr float kSilentScale = 0.9F, kSpeakingScale = 1.1F;
constexpr float kStep = 0.1F, kTurn = 0.15F, kWalk = 0.3F, kUnfold = 0.2F;
const Color kSpeaking(1, 1, 1, 1), kSilent(53 / 255.0F, 53 / 255.0F, 53 / 255.0F, 1);
const Vec3 kLeft(-213, -9, 0), kRight(1024, -8, 0);  // off the stage

// The last of several comes from the right.
Vec3 Wings(int portrait, std::size_t count) {
  return count > 1 && portrait + 1 == static_cast<int>(count) ? kRight : kLeft;
}

// Each insert ends by switching back to [ECECEC], so the words after it keep the line's colour. In
// "Hi %%, bring &" the first mark becomes the player's name, the second the localized condition.
std::string Marked(std::string_view line, const std::string& condition) {
  const std::string name = "[6DA4FF]" + zq_UserInfo::SetData->m_strName() + "[ECECEC]";
  const std::string text = Text::Replace(line, "%%", name);
  return "[ECECEC]" + Text::Replace(text, "&", "[FFAD00]" + LocalizationFishS::Get(condition) + "[ECECEC]");
}

void ClearScreen() {
  if (UISceneManager::IsInGame()) {
    CameraSubst::SetFailedBlur(true);
    ViewInner_InGame::CloseIngameUI(false);
    ZqUtil::MainQuestCloseCtr();
  } else if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) {
    UI_HouseMenu::Instance->CloseFunc();
  }
  PreStart::Instance->isPlot = true;
  ZqUtil::PressToCastCtrl(false);
}

void BringBackScreen(bool keepsBlur) {
  if (UISceneManager::IsInGame()) {
    if (!keepsBlur) CameraSubst::SetFailedBlur(false);
    ViewInner_InGame::OpenInGameUI({}, false);
    if (zq_UserInfo::UserData()->m_nCatchCnt > 0) ZqUtil::MainQuestCtr();
    With(GameReelUICtrl::Instance, [](GameReelUICtrl& reel) { reel.canCast = true; });
  } else if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) {
    UI_HouseMenu::Instance->OpenFunc();
  }
}

}  // namespace

// --- In and out

// It lies above all popups, and neither the back key nor a tap beside it closes it.
void ViewTiny_MainQuestTalk::OnCreated() {
  IView::OnCreated();
  With(GameReelUICtrl::Instance, [](GameReelUICtrl& reel) { reel.canCast = false; });
  Arm(false);
  mBgCollider->Get<Widget>()->alpha(0.45F);
  m_quitPlot->onClick = [this](const Ref<Node>&) {
    m_quitPlot->isEnabled(false);
    start(ClosePlotUI());
  };
  ZqUtil::MainQuestCloseCtr();
}

void ViewTiny_MainQuestTalk::OnShown() {
  // The window can be shown before it has been given a quest; then RefreshTalkSContent starts the
  // play.
  if (!m_QuestID.empty()) StartPlay();
}

void ViewTiny_MainQuestTalk::In() {
  IView_Tiny::In();
  Log::Guard("Story", &ClearScreen);
}

void ViewTiny_MainQuestTalk::Out() {
  // Both are read before act runs, since act may already move on to the next quest.
  const bool isStart = m_QuestID == kFirstQuest, isDone = MainQuestSystem::MainQuestIsComplete();
  PreStart& game = *PreStart::Instance;
  Log::Guard("Story", [&] { BringBackScreen(isStart || isDone); });
  if (!isComplete) game.IsShowMainQuest(true);
  // Emptied before it is called, so OnDestroyed finds nothing left to run a second time.
  std::exchange(act, {})();
  game.isPlot = false;
  if ((isStart && !isDone) || zq_ActHeroFishing::isActHero) game.OpenMainQuest();
  ZqUtil::PressToCastCtrl(true);
  IView_Tiny::Out();
}

// --- The story

void ViewTiny_MainQuestTalk::RefreshTalkSContent(const Ptr<zq_QuestData>& questData, bool isComplete) {
  if (m_QuestID == questData->m_strID) return;
  m_QuestID = questData->m_strID;
  m_condition = questData->m_strPerformCondition;
  this->isComplete = isComplete;
  if (isComplete) PreStart::Instance->IsShowMainQuest(false);
  npcTalk = NPC::Read(LocalizationFishS::Get("talk_" + m_QuestID + (isComplete ? "_done" : "_get")));
  // The order of first speaking decides a portrait's index, and with it the sprite, the place and
  // the wing. With the speakers A, player, B, A the list is A, B.
  for (const NPC& line : npcTalk) {
    if (line.NPCName != NPC::Player && !std::ranges::count(m_npcName, line.NPCName)) m_npcName.push_back(line.NPCName);
  }
  // Speakers beyond the third have no portrait; PortraitOf gives -1 for them and they speak like
  // the player.
  if (m_npcName.size() > m_onStage.size()) m_npcName.resize(m_onStage.size());
  for (std::size_t i = 0; i < m_npcName.size(); ++i) {
    m_NPC.at(i)->sprite = m_npcName[i];
    m_NPC[i]->node()->localPosition(Wings(static_cast<int>(i), m_npcName.size()));
  }
  StartPlay();
}

void ViewTiny_MainQuestTalk::StartPlay() {
  if (Tut_Switch::sm_bFirstInGame) EVT::Tut("GoFishing", "45");
  Open();
  Stop("Story");
  start(TalkBGCtr(), "Story");
}

Routine ViewTiny_MainQuestTalk::TalkBGCtr() {
  co_await Seconds(0.5F);
  co_await Tween::Scale(m_talkBg, 1, kUnfold);
  m_quitPlot->node()->active(true);
  StartQuestTalk();
}

void ViewTiny_MainQuestTalk::StartQuestTalk() {
  // No tap counts while a line is being staged, or two routines would move the portraits at once.
  Arm(false);
  m_talkPa->active(true);
  // The index moves on as the line is taken: with two lines, the third call finds 2 of 2 and ends
  // the story.
  if (m_talkProgress < npcTalk.size()) {
    ArrowCtr(npcTalk[m_talkProgress++]);
  } else {
    start(ClosePlotUI());
  }
}

void ViewTiny_MainQuestTalk::ArrowCtr(const NPC& line) {
  // Who keeps the floor needs no staging; the words change and the next tap counts at once.
  if (lastNPC && lastNPC->npcNum == line.npcNum) {
    ShowLine(line);
    Arm(true);
    return;
  }
  m_talkContent->text("");
  start(Speak(line), "Story");
}

// Takes the line by value because the routine outlives the call that started it. Without a
// portrait the words appear at once, while the last speaker steps back; with one they wait until
// the portrait has come forward.
Routine ViewTiny_MainQuestTalk::Speak(NPC line) {
  const int portrait = PortraitOf(line);
  const std::string name = LocalizationFishS::Get(line.NPCName) + ":";
  spr_DialogueNameBg->active(portrait >= 0);
  if (portrait < 0) {
    m_talkName->text("[DBDBDB]" + name);
    m_talkName->node()->localPosition(PlaceOf(-1).name);
    ShowLine(line);
  }
  if (lastNPC) co_await NPCCtrClose(*lastNPC);
  if (portrait >= 0) {
    m_talkName->text(name);
    m_talkName->node()->localPosition(PlaceOf(portrait).name);
    co_await NPCCtr(portrait);
    ShowLine(line);
  }
  lastNPC = line;
  Arm(true);
}

void ViewTiny_MainQuestTalk::ShowLine(const NPC& line) { m_talkContent->text(Marked(line.NPCTalk, m_condition)); }

void ViewTiny_MainQuestTalk::Arm(bool isArmed) {
  const ClickDad::VoidDelegate next = [this](const Ref<Node>&) { StartQuestTalk(); };
  m_BtnTalk->onClick = isArmed ? next : nullptr;
  OnclickEnhance::GetNew(mBgCollider)->onClick = isArmed ? next : nullptr;
}

// --- The portraits

int ViewTiny_MainQuestTalk::PortraitOf(const NPC& line) const {
  const auto found = std::ranges::find(m_npcName, line.NPCName);
  if (line.npcNum < NPC1 || line.npcNum > NPC3 || found == m_npcName.end()) return -1;
  return static_cast<int>(found - m_npcName.begin());
}

// One stands in the middle, two left and right, three middle, left and right.
const ViewTiny_MainQuestTalk::Place& ViewTiny_MainQuestTalk::PlaceOf(int portrait) const {
  static const Place places[] = {
      {{426, -8, 0}, {-2, 77, 0}, 0}, {{186, -8, 0}, {-220, 77, 0}, 50}, {{638, -8, 0}, {196, 77, 0}, -50}};
  if (portrait < 0) return places[0];
  // With two portraits the middle stays free: portrait 0 takes places[1] and portrait 1 places[2].
  // With one or three, portrait 0 takes the middle.
  return places[portrait + (m_npcName.size() % 2 == 0 ? 1 : 0)];
}

// The step adds to the place: the left of two stands at 186 and speaks at 236, the right one at
// 638 and 588. Coming on takes 0.3 seconds more than the 0.35 of a speaker already on stage.
Routine ViewTiny_MainQuestTalk::NPCCtr(int portrait) {
  const Ref<Sprite> sprite = m_NPC.at(static_cast<std::size_t>(portrait));
  const Ref<Node> node = sprite->node();
  const Place& place = PlaceOf(portrait);
  const Vec3 front = place.stand + Vec3(place.step, 0, 0);
  sprite->depth(1);
  node->active(true);
  // Not on stage yet: it enters dark and small from the wing where it was put, and is marked as
  // present.
  if (!std::exchange(m_onStage[static_cast<std::size_t>(portrait)], true)) {
    sprite->color(kSilent);
    node->localScale(kSilentScale);
    co_await Tween::Move(node, place.stand, kWalk);
  }
  Tween::Colored(sprite, kSpeaking, kTurn);
  co_await Tween::Move(node, front, kStep);
  co_await Tween::Scale(node, kSpeakingScale, kTurn);
  co_await Tween::Move(node, front + Vec3(0, 20, 0), kStep);
  // Not awaited, so the line appears while the portrait drops back from its hop of 20.
  Tween::Move(node, front, kStep);
}

Routine ViewTiny_MainQuestTalk::NPCCtrClose(NPC line) {
  const int portrait = PortraitOf(line);
  if (portrait < 0) co_return;
  const Ref<Sprite> sprite = m_NPC.at(static_cast<std::size_t>(portrait));
  co_await Tween::Scale(sprite->node(), kSilentScale, kTurn);
  Tween::Colored(sprite, kSilent, kTurn);
  co_await Tween::Move(sprite->node(), PlaceOf(portrait).stand, kStep);
  sprite->depth(0);
  if (line.Gogogo == 1) co_await NPCMove(portrait);
}

Routine ViewTiny_MainQuestTalk::NPCMove(int portrait) {
  // Asking for a portrait that is not on stage takes no time, so ClosePlotUI can go through them
  // all.
  if (!std::exchange(m_onStage.at(static_cast<std::size_t>(portrait)), false)) co_return;
  const Ref<Node> node = m_NPC.at(static_cast<std::size_t>(portrait))->node();
  co_await Tween::Move(node, Wings(portrait, m_npcName.size()), kWalk);
  node->active(false);
}

// --- The end

Routine ViewTiny_MainQuestTalk::ClosePlotUI() {
  // Both the skip button and the tap after the last line lead here; just the first goes on.
  if (std::exchange(isClose, true)) co_return;
  // This routine is started without that name, so it does not stop itself.
  Stop("Story");  // a line that was being staged when the player skipped the rest
  Arm(false);
  m_quitPlot->isEnabled(false);
  m_BtnTalk->isEnabled(false);
  if (Tut_Switch::sm_bFirstInGame) EVT::Tut("GoFishing", "47");
  for (int portrait = static_cast<int>(m_npcName.size()) - 1; portrait >= 0; --portrait) co_await NPCMove(portrait);
  m_talkPa->active(false);
  m_quitPlot->node()->active(false);
  co_await Tween::Scale(m_talkBg, {1, 0, 1}, kUnfold);
  const bool isStart = m_QuestID == kFirstQuest;
  if (isStart || PreStart::Instance->MainQuestIsComplete()) {
    if (isStart) Tut_Switch::sm_bFirstInGame = false;
    co_await CloseUI(0);
    co_return;
  }
  co_await PlaySceneAnim();
  SetQuestContent();
}

// What Marina has seen below the boat.
Routine ViewTiny_MainQuestTalk::PlaySceneAnim() {
  const bool isTold = UISceneManager::IsInGame() && zq_UserInfo::UserData()->CurrQuestID == "Q01012";
  const Ref<InGameCoreCtrlV2> place = FSMManager::GetGameCoreCtrl();
  const Ref<IAnimPlay> scene = isTold && place ? place->animSceneList[1] : nullptr;
  if (!scene) co_return;
  const Ref<Widget> shade = mBgCollider->Get<Widget>();
  const float alpha = shade->alpha();
  // The shade would cover the scene; its strength is kept to be put back afterwards.
  shade->alpha(0);
  scene->PlayAnim();
  while (scene && scene->GetAnimState()) co_await NextFrame();
  co_await Seconds(0.5F);  // out of the white
  shade->alpha(alpha);
}

void ViewTiny_MainQuestTalk::SetQuestContent() {
  start(CloseUI(2.5F), "CloseUI");
  OnclickEnhance::GetNew(mBgCollider)->onClick = [this](const Ref<Node>&) {
    // The timer has to go first, or it would close the window a second time.
    Stop("CloseUI");
    Close();
  };
  // Without a row for the quest the panel still opens, with its texts untouched, and closes after
  // 2.5 seconds or at a tap.
  if (const Ptr<zq_QuestData> quest = zq_GameData::GetMainQuestByID(m_QuestID)) {
    questTitle->text(LocalizationFishS::Get(m_QuestID + "_Title"));
    questTarget->text(MainQuestSystem::UserTargetDescCtrl(MainQuestSystem::TargetOf(*quest), true, false).Goal());
  }
  m_reveiveQuest->active(true);
  Tween::Scale(m_reveiveQuest, 1, kUnfold).From(0);
}

Routine ViewTiny_MainQuestTalk::CloseUI(float time) {
  co_await Seconds(time);
  Close();
}

}  // namespace game
