// The list of functions: a button at the side of the fishing screen unfolds two rows of others.
#include <algorithm>
#include <span>

#include "aquarium/screens/AquaUISceneManager.h"
#include "boot/PreStart.h"
#include "data/zq_GameData.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/RaceIConCtr.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/pressToCast.h"
#include "player/zq_UserInfo.h"
#include "quests/AchieveInfo.h"
#include "quests/IconLiveness.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "social/FriendList.h"
#include "social/mails.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/chests.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"

namespace game {

namespace {

using Hud = ViewInner_InGame;

// Where a button comes to rest, from where its row folds.
struct Stand {
  // A pointer to member, so the rows can be constants; MoveRow applies it to the panel it is
  // given.
  Ref<OnclickEnhance> Hud::* button;
  float x;
};
constexpr Stand kRow1[] = {{&Hud::m_btnChest, 95},
                           {&Hud::btn_LimitShop, 185},
                           {&Hud::btn_Decomposition, 275},
                           {&Hud::btn_Frind, 365},
                           {&Hud::m_btnMailBox, 455}};
constexpr Stand kRow2[] = {
    {&Hud::btn_Setting, 340}, {&Hud::m_btnAqua, 250}, {&Hud::m_btnHandBook, 160}, {&Hud::m_btnAch, 70}};
// The slide, the fade of the plate and the turn of the arrow share this time. That is why the end
// of the fade can stand for the arrival of the buttons.
constexpr float kUnfold = 0.5F;

// The fold is a child of the list button, and its negated x is where the row starts. With that
// child at x = 40 the folded place is -40, and the chest button, with its 95, comes to rest at 55.
void MoveRow(const ViewInner_InGame& panel, std::span<const Stand> row, std::size_t fold, bool open) {
  const float folded = -panel.m_btnShowFunctionList->node()->Child(fold)->localPosition().x;
  for (const Stand& stand : row) {
    const Ref<Node> button = (panel.*stand.button)->node();
    // Switched at the start of the move, not at its end: CloseFunc reads this flag to learn
    // whether the list is out or on its way.
    button->active(open);
    // A slide that is still running would pull against the new one when the list is turned round
    // halfway.
    Tween::KillAll(button);
    Tween::MoveX(button, open ? folded + stand.x : folded, kUnfold);
  }
}

// Those lessons go on that lead to one of the buttons.
void GoOnWithLessons() {
  if (Tut_Switch::sm_bTutBook) Tut_Switch::TutBook();
  if (Tut_Switch::sm_bTutOpenAqua) Tut_Switch::TutOpenAqua();
  if (ZqUtil::IsChestLesson()) Tut_Switch::TutChest_InGame();
  if (Tut_Switch::sm_bTutUpgrade) Tut_Switch::TutUpgrade();
  if (Tut_Switch::sm_bTutEquipLure) Tut_Switch::TutEquipLure();
}

// Without a feature it is always open.
void Bind(const Ref<OnclickEnhance>& button, const char* feature, const ActionDefault& open) {
  // Whether the feature is open is decided here and fixed into the click, so the buttons have to
  // be bound again before a newly opened feature reacts. A closed one answers with the level that
  // unlocks it.
  const bool isOpen = !feature || zq_GameData::CanOpenFun(feature);
  if (const Ref<Node> lock = button->node()->FindDeep("lock")) lock->active(!isOpen);
  button->onClick = isOpen ? open : [feature] {
    CommUIRem::ShowCommonMark("_Level_Open", "", {}, 1.3F, {*zq_GameData::UnlockLevel(feature)});
  };
}

}  // namespace

void ViewInner_InGame::BtnClickCtrl() {
  RefreshEquipArr();
  BindFunctions();
  if (!Race::IsOpen || !zq_GameData::CanOpenFun("competitive")) m_RaceTime->Hide();
  zq_GameData::CanOpenFun("liveness") ? icon_Live->Show() : icon_Live->Hide();
  OneKeyCtrl();
  SetNextOpenFunc();
}

void ViewInner_InGame::BindFunctions() {
  using enum InGameActionEntry;
  // The entry is copied into the action, so each button passes its own to _OnInGameAction.
  const auto entry = [this](InGameActionEntry e) { return ActionDefault(this, [this, e] { _OnInGameAction(e); }); };
  Bind(m_btnChest, "gacha", entry(EntryBox));
  Bind(btn_LimitShop, nullptr, entry(EntryShop));
  Bind(btn_Decomposition, "Market", entry(EntryDecomposition));
  Bind(btn_Frind, "friend", {this, &ViewInner_InGame::_BtnFriendClick});
  Bind(m_btnMailBox, nullptr, [] { OpenWindows::Visit("ViewTiny_Mail"); });
  Bind(btn_Setting, nullptr, entry(EntrySetting));
  Bind(m_btnAqua, "aqua", {this, [this] { InGameToAqua(EntryAqua); }});
  Bind(m_btnHandBook, "book", entry(EntryHandBook));
  Bind(m_btnAch, nullptr, entry(EntryAch));
  _InitBtnFriend();
  m_btnShowFunctionList->onClick = {this, [this] {
                                      PreStart::Instance->CommonMarkDestroy(false);
                                      eFunctionType == FunctionType::Open ? CloseFunc(true) : OpenFunc();
                                    }};
}

void ViewInner_InGame::_BtnFriendClick() {
  if (FriendList::IsMaintain) return CommUIRem::ShowCommonMark("_FriendMainten");
  OpenWindows::Visit("ViewTiny_Friends");
}

void ViewInner_InGame::_OnInGameAction(InGameActionEntry entry) {
  if (_bInAtiveOnPlay) return;
  PreStart::Instance->CommonMarkDestroy(false);
  // Has to come before CloseFunc, whose argument reads _bInAtiveOnPlay as the action has left it.
  UI_InGame::Instance()->JudgeInGameAction(entry);
  CloseFunc(!_bInAtiveOnPlay);  // the bars come back when no window has opened
}

void ViewInner_InGame::GoToBag() { _OnInGameAction(InGameActionEntry::EntryBag); }

// --- In and out

void ViewInner_InGame::OpenFunc() {
  if (_bInAtiveOnPlay) return;
  // Casting stays off while the list is out; CloseFunc gives it back. A call refused above leaves
  // it as it was.
  ZqUtil::PressToCastCtrl(false);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn);
  Fan(true);
  CloseIngameUI(true);
}

void ViewInner_InGame::CloseFunc(bool isOpenInGameUI) {
  // The chest button answers for both rows, since MoveRow switches them together. When the list is
  // already folding, a second call ends here, without the sound and also without bringing the bars
  // back.
  const bool isOut = m_btnChest->node()->active();  // or on its way
  if (!node()->active() || !isOut) return;
  ZqUtil::PressToCastCtrl(true);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  Fan(false);
  if (isOpenInGameUI) OpenInGameUI({}, true);
}

void ViewInner_InGame::Fan(bool open) {
  // Clicks are blocked in both directions, but Arrived allows them again only after opening. After
  // a close they stay blocked until the list has next unfolded.
  SetCanClickBtn(false);
  MoveRow(*this, kRow1, 0, open);
  MoveRow(*this, kRow2, 1, open);
  // The plate must be active for its fade to be seen, in as well as out; Arrived switches it off
  // once it has faded away.
  m_functionPlate->node()->active(true);
  Tween::KillAll(m_functionPlate);
  Tween::Alpha(m_functionPlate, open ? 1 : 0, kUnfold).OnEnd({this, [this, open] { Arrived(open); }});
  const Ref<Node> arrow = m_btnShowFunctionList->node()->Find("arrow");
  Tween::KillAll(arrow);
  Tween::Rotate(arrow, {0, 0, open ? 180 : 0}, kUnfold);
}

void ViewInner_InGame::Arrived(bool open) {
  // The state changes when the fade has ended, not when the move begins. Lessons wait for the same
  // moment, so they find the buttons at rest.
  eFunctionType = open ? FunctionType::Open : FunctionType::Close;
  m_functionPlate->node()->active(open);
  if (!open) return;
  SetCanClickBtn(true);
  GoOnWithLessons();
}

void ViewInner_InGame::SetCanClickBtn(bool click) {
  // Five of the nine buttons in the rows; the colliders of the other four are not touched.
  for (const auto& button : {m_btnAqua, m_btnAch, m_btnHandBook, m_btnChest, m_btnMailBox}) {
    button->Get<BoxCollider>()->enabled(click);
  }
}

// --- The small icons

void ViewInner_InGame::SetRaceTime(RaceSituation raceState, TimeSpan span) { m_RaceTime->Init(raceState, span); }

// --- Red points

void ViewInner_InGame::LoadMailTips() { m_sprTips->active(ZqUtil::HasNewMail()); }

void ViewInner_InGame::IsXianshiIsNew() {
  _ripeCot = AquaUISceneManager::instance()->Ripe();
  const bool hasReward = AchieveInfo::IsShowPoint();
  m_goachNew->active(hasReward);
  m_gohandBookNew->active(zq_GameData::CanOpenFun("book") && zq_UserInfo::BookHaveNew());
  // A count below zero is replaced by the reward: -1 with a reward waiting becomes 1 and lights
  // the menu's point. A count of zero or more is used as it is.
  if (_ripeCot < 0) _ripeCot = hasReward ? 1 : 0;
  m_MenuTip->active(_ripeCot > 0);
}

void ViewInner_InGame::_InitBtnFriend() {
  // The friends are asked for only once the feature is open, but ShowNews runs either way.
  if (zq_GameData::CanOpenFun("friend")) FriendList::GetFriendsInfo();
  FriendList::ShowNews();
}
void ViewInner_InGame::FriendBtnShine(bool bActive) { btn_Frind->IsShin(bActive); }

}  // namespace game
