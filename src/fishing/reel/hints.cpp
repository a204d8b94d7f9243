// Hints around the reel, and the banner that crosses the screen.
#include "boot/PreStart.h"
#include "core/MessageCenter.h"
#include "core/timers/countdowns.h"
#include "data/constants/zq_CommonValue.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "tutorial/Tut_Switch.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

// A bubble grows whenever it opens.
void Open(const Ref<Node>& bubble) {
  bubble->active(true);
  bubble->Get<TweenScale>()->enabled(true);
}
// Open only switches the growth on, so Close has to stop and rewind it; otherwise the next opening
// would go on from where the last one ended. A bubble that is already hidden is left as it is.
void Close(const Ref<Node>& bubble) {
  if (!bubble->activeSelf()) return;
  bubble->active(false);
  const Ref<TweenScale> growth = bubble->Get<TweenScale>();
  growth->enabled(false);
  growth->Restart();
}

// One set switch out of the six is enough to count as a lesson.
bool IsFightLesson() {
  using T = Tut_Switch;
  return T::sm_bTutHP || T::sm_bTutDistance || T::sm_bTutTension || T::sm_bTutorialAnger || T::sm_bTutCombo ||
         T::sm_bTutorialDrag;
}

int Catches() { return zq_UserInfo::UserData()->m_nCatchCnt; }

}  // namespace

// --- How to cast

void GameReelUICtrl::IsPressToCast(bool value) {
  // The node's old state is read before it is overwritten below, so the hand and its bubble are
  // cleared when the hint goes from shown to hidden, not on repeated calls with false.
  if (!value && goPressToCast->activeSelf()) {
    HideReadyHand();
    Close(m_hintTextBg2);
  }
  goPressToCast->active(value);
  constexpr int experienced = 7;
  // From level 7 the reel hint waits 8 seconds; below that RestartReelHint picks 0.05 or 0.5.
  if (zq_UserInfo::UserData()->m_nLevel() >= experienced) {
    fReelHintTimer = fReelHintTimer_Original = 8;
  } else {
    RestartReelHint();
  }
  // ReelHandCtrl runs its timer only while this is true.
  m_isPressToCast = value;
}

void GameReelUICtrl::WaitToReadyRestore() {
  HideReadyHand();
  Close(m_hintTextBg2);
}

// Runs on entering ReelUIReadyToCast_R, so a new wait starts again with the first pause of the
// cycle.
void GameReelUICtrl::ReelHandReset() {
  _ReadyIndex = 0;
  fReadyTimer = fReadyTimer_Original = 3;
}

void GameReelUICtrl::ReelHandCtrl() {
  const Ref<GameActHeroFishCtrl>& boss = GameActHeroFishCtrl::Instance;
  // In a hero event the hand waits until the hero's controller exists and asks for the cast. The
  // timer is not reached before that, so no pause runs down in the meantime.
  if (zq_ActHeroFishing::isActHero && !(boss && boss->isShowReelCast)) return;
  if (!m_isPressToCast) return;
  ZqUtil::TimerUtil(fReadyTimer, fReadyTimer_Original, {}, {this, &GameReelUICtrl::OpenWaitInReadyAnim});
}

void GameReelUICtrl::OpenWaitInReadyAnim() {
  // A value of 1 from HandleMessage holds the hand back. The coroutine is handed to PreStart
  // rather than to this node, so the node's own state is checked here.
  if (_IsPopupFailgift != 1 && node()->active()) PreStart::GoCoroutine(ReelHand_B());
}

void GameReelUICtrl::ReelHand_A() {
  m_waitInReady->active(true);
  m_angerHint->active(true);
  m_waitInReadyAnim->Start("WaitInReady");
  m_hintTextBg2->localPosition({0, 141, 0});
  Open(m_hintTextBg2);
  m_ready->node()->active(true);
  m_ready->text(LocalizationFishS::Get("Castrod_teaching"));
}

void GameReelUICtrl::HideReadyHand() {
  m_waitInReady->active(false);
  m_angerHint->active(false);
  m_ready->node()->active(false);
}

// The pauses grow: 3, 3 and 5 seconds, and 15 after the ninth time.
Routine GameReelUICtrl::ReelHand_B() {
  ++_ReadyIndex;
  ReelHand_A();
  co_await Seconds(1.8F);
  HideReadyHand();
  Close(m_hintTextBg2);
  const bool isLast = _ReadyIndex >= 9;
  // Showings 1 and 2 are followed by 3 seconds, 3 by 5, 6 by 5 again, and 9 by 15, after which the
  // count starts over. As 9 also divides by 3, isLast must be tested first. The timer is set after
  // the hand has gone, so the pause counts from the end of the showing.
  fReadyTimer = fReadyTimer_Original = isLast ? 15 : _ReadyIndex % 3 == 0 ? 5 : 3;
  if (isLast) _ReadyIndex = 0;
}

void GameReelUICtrl::HandleMessage(const KeyValuesUpdate& message) { _IsPopupFailgift = message.Value_int; }

// --- How to fight

void GameReelUICtrl::CloseHint() {
  Close(m_hintTextBg);
  m_lblLineDesc->node()->active(false);
  m_goLineWidget->active(false);
}

void GameReelUICtrl::ClosePlayHint() {
  using Fight = zq_FightingInfo;
  // The player reels well while the fish is more than 5 away, the tension stays below the power
  // zone and the stun damage has not reached its maximum.
  const bool holdsWell = TargetFishing::m_fVirDist > 5 &&
                         zq_EquipInfo::m_fCurTensRate < zq_InGameData::fPowerZoneRatio &&
                         Fight::m_fPreStunDMG != Fight::m_fStunMaxDMG;
  const bool showsHolding = !zq_UserInfo::BoolAOrBTeach() && IsFightLesson() && holdsWell;
  // In a fight lesson the line widget stays up as long as the player holds well; in other cases it
  // goes with the bubbles.
  m_goLineWidget->active(showsHolding);
  if (showsHolding) {
    // The hand is frozen at a tilt of 27 degrees and its circle shrunk to nothing. ShowReleaseHint
    // and TutAngerHint switch HandPos on again.
    HandPos->enabled(false);
    HandRotation->localEuler({0, 0, 27});
    CircleScale->localScale(0);
  }
  HideReadyHand();
  Close(m_hintTextBg);
  Close(m_hintTextBg2);
}

void GameReelUICtrl::AOrBTeachHandCtrl() {
  if (zq_UserInfo::BoolAOrBTeach()) return;
  constexpr int experienced = 17;
  const bool isNew = Catches() < experienced;
  // Sprite, size and place change together at 17 catches, because the two pictures differ in size:
  // 480 by 526 against 148 by 90.
  NewTutHand->sprite = isNew ? "Guide_Hand" : "Hand_Tut";
  NewTutHand->size(isNew ? Vec2(480, 526) : Vec2(148, 90));
  NewTutHand->node()->localPosition(isNew ? Vec3(170, -43, 0) : Vec3(37, 78, 0));
}

// The text is passed as a localization key. With playAnim false the line widget keeps the state it
// had; it is not hidden.
void GameReelUICtrl::TutAngerHint(Vec3 pos, std::string_view str, bool playAnim, bool showCountinue) {
  m_hintTextBg->localPosition(pos);
  Open(m_hintTextBg);
  HandPos->enabled(true);
  if (playAnim) m_goLineWidget->active(true);
  m_lblLineDesc->node()->active(true);
  m_lblLineDesc->text(LocalizationFishS::Get(str));
  const Ref<TweenPosition> slide = m_lblLineDesc->Get<TweenPosition>();
  // The start height depends on whether the line to continue is shown beneath, 6 with it and -8
  // without. The restart makes the text slide again on a repeated call.
  slide->from = {0, showCountinue ? 6.0F : -8.0F, 0};
  slide->Restart();
  m_lblContinueDesc->node()->active(showCountinue);
}

// --- The banner that crosses the screen: two layers of text, each with a shadow

namespace {

struct BannerStyle {
  Color top, bottom, edge, shadow, second, secondShadow;
};
// Turns channels of 0 to 255 into 0 to 1, opaque: 232 becomes about 0.91. The cast comes before
// the division, since whole numbers would give 0 for anything below 255.
constexpr Color Rgb(int r, int g, int b) {
  return {static_cast<float>(r) / 255, static_cast<float>(g) / 255, static_cast<float>(b) / 255, 1};
}
constexpr BannerStyle kBoss{{1, 0.125F, 0, 1}, {0.996F, 0.267F, 0, 1}, {0.286F, 0, 0, 1},
                            {0.286F, 0, 0, 1}, {1, 0.643F, 0, 1},      {1, 0.643F, 0, 1}};
constexpr BannerStyle kQuest{{0.925F, 1, 0, 1},      {0.345F, 0.996F, 0, 1}, {0, 0.317F, 0.211F, 1},
                             {0, 0.317F, 0.211F, 1}, {1, 0.909F, 0, 1},      {1, 0.909F, 0, 1}};
constexpr BannerStyle kNormal{{1, 0.909F, 0, 1},      {0.996F, 0.567F, 0, 1}, {0.407F, 0.137F, 0, 1},
                              {0.407F, 0.137F, 0, 1}, {1, 0.909F, 0, 1},      {1, 0.909F, 0, 1}};
constexpr BannerStyle kMissed{Rgb(188, 206, 236), Rgb(120, 140, 188), Rgb(22, 48, 90),
                              Rgb(43, 75, 139),   Rgb(206, 226, 255), Rgb(255, 232, 0)};

void Paint(const GameReelUICtrl& reel, const BannerStyle& style, bool hasPlate, Color plate = White) {
  reel.m_sprfishBaitBg->node()->active(hasPlate);
  reel.m_sprfishBaitBg->color(plate);
  reel.m_lblfishBaitDescOne->gradientTop = style.top;
  reel.m_lblfishBaitDescOne->gradientBottom = style.bottom;
  reel.m_lblfishBaitDescOne->effectColor = style.edge;
  // The first text has a gradient and an edge of its own; these three labels use one colour for
  // both text and effect.
  for (const auto& [label, color] : {std::pair(reel.m_lblShadowOne, style.shadow),
                                     {reel.m_lblfishBaitDescTwo, style.second},
                                     {reel.m_lblShadowTwo, style.secondShadow}}) {
    label->color(color);
    label->effectColor = color;
  }
}

// At exactly 2, 3 or 11 catches the upgrade text replaces the sign that was asked for, even for a
// boss, whose colours stay. With 4 catches the sign is shown.
std::string HookText(const char* sign) {
  const std::string better = LocalizationFishS::Get("_TechnologyUp");
  switch (Catches()) {
    case 2:
      return better;
    case 3:
      return better + " 2";
    case 11:
      return better + " 3";
    default:
      return LocalizationFishS::Get(sign);
  }
}

}  // namespace

void GameReelUICtrl::FishBaitCtrl() {
  // A boss outranks a quest fish, and quest fish are marked from 4 catches on.
  const bool isBoss = TargetFishing::m_bBoss, isQuest = !isBoss && Catches() > 3 && ZqUtil::IsQuestFish();
  m_sprfishBaitBg->sprite = isBoss ? "FishBaitBoss" : isQuest ? "FishBaitQuest" : "FishBaitBg";
  Paint(*this, isBoss ? kBoss : isQuest ? kQuest : kNormal, true);
  const std::string text = HookText(isBoss ? "_HookSignBoss" : isQuest ? "_HookSignQuest" : "_HookSignHook");
  // Type 0 keeps the colours painted just above. In a hero event the banner is prepared but not
  // sent across.
  if (!zq_ActHeroFishing::isActHero) AnimCrossScreen(text, 0, true);
}

void GameReelUICtrl::AnimCrossScreen(std::string_view t, int type, bool play) {
  m_fishBait->node()->active(true);
  for (const Ref<Label>& label : {m_lblfishBaitDescOne, m_lblShadowOne, m_lblfishBaitDescTwo, m_lblShadowTwo}) {
    label->text(std::string(t));
  }
  // Types 1 to 3 bring their own colours. Any other type leaves the last paint, so the caller must
  // have painted first.
  if (type == 1) Paint(*this, kMissed, true, Black);
  if (type == 2) Paint(*this, kNormal, false);
  if (type == 3) Paint(*this, kQuest, false);
  // An earlier showing must not end this one.
  CancelCalls("CloseAnimCrossScreen");
  // Without play the banner stays up, and its earlier closing call is already cancelled, so
  // CloseAnimCrossScreen has to be called for it.
  if (!play) return;
  m_fishBait->Start("FishBait");
  After(m_fishBait->Length(), {this, &GameReelUICtrl::CloseAnimCrossScreen}, "CloseAnimCrossScreen");
}

void GameReelUICtrl::CloseAnimCrossScreen() { m_fishBait->node()->active(false); }

}  // namespace game
