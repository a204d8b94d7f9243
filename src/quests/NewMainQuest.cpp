/*
 * Draws the main quest's panel from the player's record: a quest that is running, one that is
 * complete, or the way to the next place. RefreshQuestInfo picks the case; the texts are gathered
 * in `targetTitle` and `target`, and UIlableWriter puts them on the labels. A completion is
 * celebrated as a step of the popup queue, which leads on to the claim of the reward. Two flags
 * keep refreshes and animations apart: `isPending` marks a celebration still owed, and `isPlay` an
 * animation that will write the texts itself when it ends.
 */
#include "quests/NewMainQuest.h"

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "payment/GiftSave.h"
#include "payment/gifts.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/QuestKind.h"
#include "quests/ViewTiny_QuestLure.h"
#include "scene/place/ScenePlace.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/Typewriter.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(NewMainQuest, Component)

namespace {

using Words = LocalizationFishS;

constexpr float kRunningWidth = 340, kCompleteWidth = 270;
constexpr float kHidden = -440, kSlide = 0.3F, kTurn = 0.15F;
constexpr const char *kOrange = "[FF9600]", *kGreen = "[53FF00]";

Ptr<zq_QuestData> Present() { return zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID); }

// The chain has come to its end.
void Finish() {
  // Nothing after this line touches the panel, only the start-up object, the screen, the reel and
  // the queue.
  PreStart::Instance->DestroyMainQuest();
  const Ref<ViewInner_InGame> screen = ViewInner_InGame::Instance;
  if (UISceneManager::IsInGame() && screen) screen->ActiveOnReady(true);
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->canCast = true;
  PreStart::Instance->isPlot = false;
  ViewQueue::End_ChangeExecute();
}

// The flag is held by reference until the step runs, so it must outlive the queue; the callers
// pass static members. Flag and step number are set when the turn comes, not when the lesson is
// queued, so a waiting lesson does not yet count as running.
template <void (*lesson)()>
void QueueLesson(bool& flag, int step, QueueType kind = QueueType::Tutorial) {
  ViewQueue::Begin_Add(kind, [&flag, step] {
    flag = true;
    Tut_Switch::tutIndex = step;
    lesson();
  });
}

}  // namespace

void NewMainQuest::OnCreated() { m_BtnUICtr->onClick = {this, &NewMainQuest::BtnOpenCloseUI}; }

// --- The quest as it stands

void NewMainQuest::RefreshQuestInfo(bool isNewQuest) {
  const Ptr<zq_QuestData> quest = Present();
  if (!quest) return;
  // A row whose next quest is "Empty" is the end mark itself and is never shown, so this is tested
  // before the progress is looked at.
  if (quest->m_strNextQuestID == "Empty") return Finish();
  if (MainQuestSystem::MainQuestDontRead()) {
    // A quest not yet accepted owes no celebration, so what the previous one left in these flags
    // is cleared.
    isPending = IsComplete = false;
    // The way to the second place is shown first.
    if (quest->m_strID == "Q02001" && ScenePlace::LastEnterStageIdx != 2) return ShowNextPlace();
    return ViewQueue::Begin_Add(QueueType::MainQuestRead, {this, &NewMainQuest::MainQuestRead});
  }
  if (MainQuestSystem::MainQuestIsComplete()) {
    ShowComplete(*quest);
  } else {
    ShowRunning(*quest, isNewQuest);
  }
  // A quest still to be accepted has returned above, so lessons start only beside a running or a
  // complete one.
  if (UISceneManager::IsInMain()) StartLessons();
}

void NewMainQuest::ShowNextPlace() {
  targetTitle = kOrange + Words::Get("guide_MainQuest_changeMap_title");
  target = Words::Get("guide_MainQuest_changeMap_desc");
  m_QuestTip->node()->active(true);
  m_QuestCompleteTip->node()->active(false);
  Widen(kRunningWidth);
  OnTap(&NewMainQuest::Guide);
  UIlableWriter();
  // Until the player is there he may fish on.
  PreStart::Instance->isPlot = false;
  PreStart::Instance->OpenMainQuest();
  constexpr int opensAt = 6, fromTheHouse = 3;
  // The panel has changed by now in any case; only the lesson depends on this. At level 5 the
  // player sees the hint but gets no lesson, at level 6 he gets both.
  if (!UISceneManager::IsInMain() || zq_UserInfo::UserData()->m_nLevel() < opensAt || Tut_Switch::sm_bTutToNextScene)
    return;
  ViewQueue::Begin_Add(QueueType::Tutorial, [] {
    Tut_Switch::sm_bTutToNextScene = true;
    Tut_Switch::tutIndex = fromTheHouse;
    Tut_Switch::TutToNextScene();
  });
}

void NewMainQuest::ShowRunning(const zq_QuestData& quest, bool isNewQuest) {
  m_brightBG->fill(0);
  // Once this is set, a later completion counts as new and is celebrated; ShowComplete takes an
  // empty value for a quest that was complete from the start.
  LastQuestId = quest.m_strID;
  IsComplete = false;
  targetTitle = kOrange + Words::Get(quest.m_strID + "_Title");
  m_QuestTip->node()->active(true);
  m_QuestCompleteTip->node()->active(false);
  MainQuestDescribe(quest);
  OnTap(&NewMainQuest::Guide);
  if (isPlay) return;  // it ends with these texts
  if (isNewQuest) {
    // The background and width are left to the animation, which changes them while the card is
    // folded flat.
    PreStart::GoCoroutine(PlayNewQuest());
    return;
  }
  mainBG->sprite = MainBgName;
  Widen(kRunningWidth);
  UIlableWriter();
}

// A quest found complete at the start is shown as such at once. One that completes during play
// first becomes pending and keeps its running look; an open panel queues the celebration now, a
// closed one when it is opened.
void NewMainQuest::ShowComplete(const zq_QuestData& quest) {
  OnTap(&NewMainQuest::GetRewardCtrl);
  if (isPlay) return;
  if (LastQuestId.empty()) {  // so it was when the game began
    LastQuestId = quest.m_strID;
    IsComplete = true;
    return ShowCompleteNow(quest);
  }
  // Only the first refresh after the completion finds IsComplete false, so later ones do not make
  // the celebration owed again.
  if (!std::exchange(IsComplete, true)) isPending = true;
  if (!isPending) ShowCompleteNow(quest);
  if (IsOpen) return IsPlayMainBgAni();
  if (!isPending) return;
  // Closed and not yet celebrated: the running look stays, with the count at its goal, until the
  // panel opens.
  MainQuestDescribe(quest);
  mainBG->sprite = MainBgName;
  targetTitle = kOrange + Words::Get(quest.m_strID + "_Title");
  UIlableWriter();
}

void NewMainQuest::ShowCompleteNow(const zq_QuestData& quest) {
  // Called for the background's name; the goal that it words is replaced two lines below.
  MainQuestDescribe(quest);
  targetTitle = kGreen + Words::Get(quest.m_strID + "_Title");
  target = kGreen + Words::Get(quest.m_strID + "_Complete");
  m_QuestTip->node()->active(false);
  m_QuestCompleteTip->node()->active(true);
  m_QuestCompleteTip->fill(1);
  m_brightBG->fill(0);
  mainBG->sprite = MainBgName;
  Widen(kCompleteWidth);
  UIlableWriter();
}

void NewMainQuest::MainQuestDescribe(const zq_QuestData& quest) {
  const bool isDone = MainQuestSystem::MainQuestIsComplete();
  // A complete quest has -1 in the record, so the goal stands in for it: with a goal of 5 the text
  // is given 5, not -1.
  const float progress = isDone ? quest.m_iPerformParam : zq_UserInfo::UserData()->CurrQuestProgress;
  const QuestContent content =
      MainQuestSystem::UserTargetDescCtrl(MainQuestSystem::TargetOf(quest, progress), true, false);
  target = content.target;
  MainBgName = content.bgName;
  if (QuestKind::Of(quest.m_iCategory).way == QuestKind::Way::None) Debugger::LogError("未知的任务类型");
}

void NewMainQuest::Widen(float width) {
  // The labels keep this much less than the card: 340 leaves them 242, and 270 leaves 172.
  constexpr float margins = 98;
  mainBG->width(width);
  questTitle->width(width - margins);
  questTarget->width(width - margins);
}

void NewMainQuest::UIlableWriter() {
  questTitle->text(targetTitle);
  questTarget->text(target);
  // Restarted after both texts are set, so that the typing begins with the new words.
  m_ConditionWriter->Restart();
}

void NewMainQuest::OnTap(void (NewMainQuest::*act)()) { mainBtn->onClick = {this, act}; }

void NewMainQuest::Guide() {
  if (const Ptr<zq_QuestData> quest = Present()) SingleView<ViewTiny_QuestLure>::Instance()->Show(quest, false);
}

std::string NewMainQuest::GetFishID() const {
  const Ptr<zq_QuestData> quest = Present();
  return quest ? quest->m_strPerformCondition : "";
}

// --- In and out

void NewMainQuest::MainQuestUICtr(MainQuest command, bool EndQueue) {
  const bool isOpen = command == MainQuest::BtnOpen || command == MainQuest::ConditionOpen;
  m_BtnUICtr->GetSprite()->flippedX = !isOpen;
  // While something else has the screen, the arrow would only be in the way.
  m_BtnUICtr->node()->active(command != MainQuest::ConditionClose);
  // Slides only on a real change, so a second command to open does not throw an open panel back to
  // the edge.
  if (std::exchange(IsOpen, isOpen) != isOpen) Slide(isOpen);
  // The player's arrow opens it in the middle of somebody else's step.
  const bool isOwnStep = ViewQueue::CurrentQueueType() == QueueType::MainQuestOpen;
  // Ends the step only if the caller asks for it and the step is the panel's own; otherwise
  // another window's step would be cut short.
  if (isOpen && EndQueue && isOwnStep) ViewQueue::End_ChangeExecute();
  // A completion that came while the panel was closed is celebrated now.
  const Ptr<zq_QuestData> quest = isOpen && isPending ? Present() : nullptr;
  if (quest) IsPlayMainBgAni();
}

void NewMainQuest::Slide(bool isOpen) {
  // A slide still under way is stopped first, or it would go on moving the panel. Closing jumps to
  // -440 at once; opening starts there and takes 0.3 seconds to reach 0.
  Tween::KillAll(m_TwPos);
  m_TwPos->localPosition({kHidden, 0, 0});
  if (isOpen) Tween::MoveX(m_TwPos, 0, kSlide);
}

void NewMainQuest::BtnOpenCloseUI() { MainQuestUICtr(IsOpen ? MainQuest::BtnClose : MainQuest::BtnOpen, true); }

void NewMainQuest::PanelAlphaCtrl(bool) {
  Tween::Alpha(mPanel, 1, 0.5F);
  node()->active(true);
}

// --- What celebrates it

void NewMainQuest::IsPlayMainBgAni() {
  // A hidden panel queues nothing, and its pending mark stays for a later call.
  if (!node()->active() || !MainQuestSystem::MainQuestIsComplete()) return;
  ViewQueue::Begin_Add(QueueType::MainQuestAnim, {this, [this] {
                                                    constexpr int complete = 2;
                                                    // Read when the step's turn comes, not when it is
                                                    // queued. If two steps were queued for one
                                                    // completion, the first reports the event and plays
                                                    // the whole celebration, and the second finds the
                                                    // mark cleared and plays only the tip.
                                                    if (!std::exchange(isPending, false)) {
                                                      PreStart::GoCoroutine(PlayTip());
                                                      return;
                                                    }
                                                    GoUtilS::MainQuestEvent(zq_UserInfo::UserData()->CurrQuestID,
                                                                            complete);
                                                    PreStart::GoCoroutine(PlayCompletion());
                                                  }});
}

Routine NewMainQuest::PlayNewQuest() {
  isPlay = true;
  const Ref<Node> card = mainBG->node();
  mainBG->sprite = MainBgName;
  co_await Tween::ScaleY(card, 0, kTurn);
  // The card has no height at this moment, so the new width and the emptied labels are not seen to
  // jump.
  Widen(kRunningWidth);
  questTitle->text("");
  questTarget->text("");
  co_await Tween::ScaleY(card, 1, kTurn);
  isPlay = false;
  // Writes what the fields hold by now, so a refresh that came during the turn is not lost.
  UIlableWriter();
}

Routine NewMainQuest::PlayCompletion() {
  isPlay = true;
  m_QuestTip->node()->active(false);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::AchieveComplete, 0.3F);
  m_brightBG->fill(0);
  co_await Tween::Fill(m_brightBG, 1, 0.4F).Ease(Ease::Linear);
  isPlay = false;
  // Looked up again, because the record may have changed while the light was filling.
  if (const Ptr<zq_QuestData> quest = Present()) ShowCompleteNow(*quest);
  co_await PlayTip();
}

Routine NewMainQuest::PlayTip() {
  // Covers the half second in which the queue's step has already ended but the claim is not yet
  // queued.
  isClaiming = true;
  // The step ends before the tip is shown, so the queue is not held up by the wait and the fill.
  ViewQueue::End_ChangeExecute();
  co_await Seconds(0.5F);
  m_QuestCompleteTip->node()->active(true);
  m_QuestCompleteTip->fill(0);
  // The claim is queued before the tip fills, so it does not wait for the last 0.3 seconds.
  GetRewardCtrl();
  isClaiming = false;
  co_await Tween::Fill(m_QuestCompleteTip, 1, 0.3F).Ease(Ease::Linear);
}

// --- Lessons that hang on it

void NewMainQuest::StartLessons() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  // May be null, for a player without a trial gift; the test below checks it first.
  const Ptr<TrialGiftSave>& trial = player.TrialGiftSave;
  const bool isLent = trial && trial->TutTrial <= 1 && ToolTime::TimeIsExpired(trial->LastestTime, 2);
  if (isLent && !zq_UserInfo::BoolAorBTutTrial() && ZqUtil::TrialGiftData()) {
    QueueLesson<&Tut_Switch::TutEquipTrial>(Tut_Switch::sm_bTutEquipTrial, 1);
  }
  // The race lesson is offered only while the player has neither a record of the lesson nor one of
  // a race. It does not exclude the trial lesson above: one call can queue both.
  if (zq_GameData::CanOpenFun("competitive") && zq_UserInfo::BoolAorBTutRace() && player.m_nTutRace.empty() &&
      player.DicRaceRecord.empty()) {
    QueueLesson<&Tut_Switch::TutOpenRace>(Tut_Switch::sm_bTutRaceOpen, 0, QueueType::TutRace);
  }
  MainQuestSystem::TeachForQuest();
}

}  // namespace game
