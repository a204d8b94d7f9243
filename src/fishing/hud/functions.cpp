// The list of functions: a button at the side of the fishing screen unfolds two rows of others.
#include <algorithm>

#include "boot/PreStart.h"
#include "data/zq_GameData.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/lessons.h"
#include "player/save/ProfileSave.h"
#include "player/zq_UserInfo.h"
#include "quests/AchieveInfo.h"
#include "quests/IconLiveness.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "social/FriendList.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"

namespace game {

namespace {

constexpr float kUnfold = 0.5F;

void OpenPopup(const char* name) {
  const Ref<IView_Tiny> window = OpenWindows::Ready(name);
  window ? OpenWindows::Open(window) : CommUIRem::ShowCommonMark("_NotThereYet");
}

// Without a feature it is always open.
void Bind(const Ref<OnclickEnhance>& button, const char* feature, const ActionDefault& open) {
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
  if (icon_Live) zq_GameData::CanOpenFun("liveness") ? icon_Live->Show() : icon_Live->Hide();
  OneKeyCtrl();
  SetNextOpenFunc();
}

void ViewInner_InGame::BindFunctions() {
  using enum InGameActionEntry;
  const auto entry = [this](InGameActionEntry e) { return ActionDefault(this, [this, e] { _OnInGameAction(e); }); };
  Bind(m_btnChest, "gacha", entry(EntryBox));
  Bind(btn_LimitShop, nullptr, entry(EntryShop));
  Bind(btn_Decomposition, "Market", entry(EntryDecomposition));
  Bind(btn_Frind, "friend", {this, &ViewInner_InGame::_BtnFriendClick});
  Bind(m_btnMailBox, nullptr, [] { OpenPopup("ViewTiny_Mail"); });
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
  OpenPopup("ViewTiny_Friends");
}

void ViewInner_InGame::_OnInGameAction(InGameActionEntry entry) {
  if (_bInAtiveOnPlay) return;
  PreStart::Instance->CommonMarkDestroy(false);
  UI_InGame::Instance()->JudgeInGameAction(entry);
  CloseFunc(!_bInAtiveOnPlay);  // the bars come back when no window has opened
}

void ViewInner_InGame::GoToBag() { _OnInGameAction(InGameActionEntry::EntryBag); }

// --- In and out

void ViewInner_InGame::OpenFunc() {
  if (_bInAtiveOnPlay) return;
  eFunctionType = FunctionType::Open;
  ZqUtil::PressToCastCtrl(false);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn);
  UnfoldFunctions(true);
  CloseIngameUI(true);
}

void ViewInner_InGame::CloseFunc(bool isOpenInGameUI) {
  if (!node()->active() || eFunctionType == FunctionType::Close) return;
  eFunctionType = FunctionType::Close;
  ZqUtil::PressToCastCtrl(true);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  UnfoldFunctions(false);
  if (isOpenInGameUI) OpenInGameUI({}, true);
}

// The rows grow out of the button, and shrink back into it.
void ViewInner_InGame::UnfoldFunctions(bool open) {
  Tween::KillAll(m_functionRows);
  m_functionRows->active(true);
  Tween::Scale(m_functionRows, {open ? 1.0F : 0.0F, 1, 1}, kUnfold).OnEnd({this, [this, open] {
                                                                             m_functionRows->active(open);
                                                                           }});
}

// --- Red points

void ViewInner_InGame::LoadMailTips() {
  m_sprTips->active(std::ranges::any_of(zq_UserInfo::m_dicMailInfo, [](const auto& entry) {
    const Ptr<MailInfo>& mail = entry.second;
    return mail && mail->Delete == 0 && mail->Expired == 0 && mail->Read == 0;
  }));
}

void ViewInner_InGame::IsXianshiIsNew() {
  const bool hasReward = AchieveInfo::IsShowPoint();
  m_goachNew->active(hasReward);
  m_gohandBookNew->active(zq_GameData::CanOpenFun("book") && zq_UserInfo::BookHaveNew());
  m_MenuTip->active(_ripeCot < 0 ? hasReward : _ripeCot > 0);
}

void ViewInner_InGame::_InitBtnFriend() { FriendBtnShine(FriendList::HasNew()); }
void ViewInner_InGame::FriendBtnShine(bool bActive) { btn_Frind->IsShin(bActive); }

}  // namespace game
