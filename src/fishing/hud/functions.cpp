// The list of functions: a button at the side of the fishing screen unfolds two rows of others.
#include "data/zq_GameData.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/lessons.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"

namespace game {

namespace {

constexpr float kUnfold = 0.5F;

struct Function {
  const char* feature;  // that the player's level must have opened, or none
  const int* level;
  InGameActionEntry entry;
};

using enum InGameActionEntry;
using G = zq_GameData;
// In the order of the layout.
constexpr Function kFunctions[] = {{"gacha", &G::GachaOpenLv, EntryBox},
                                   {nullptr, nullptr, EntryShop},
                                   {"Market", &G::DecomLv, EntryDecomposition},
                                   {nullptr, nullptr, EntrySetting},
                                   {"book", &G::FishBookOpenLv, EntryHandBook},
                                   {nullptr, nullptr, EntryAch}};

}  // namespace

void ViewInner_InGame::BindFunctions() {
  OnclickEnhance::GetNew(m_btnShowFunctionList)->onClick = {this, [this] {
                                                              eFunctionType == FunctionType::Open ? CloseFunc(true)
                                                                                                  : OpenFunc();
                                                            }};
  for (std::size_t i = 0; i < m_functions.size(); ++i) {
    const Function& function = kFunctions[i];
    const bool isOpen = !function.feature || G::CanOpenFun(function.feature);
    if (const Ref<Node> lock = m_functions[i]->FindDeep("lock")) lock->active(!isOpen);
    OnclickEnhance::GetNew(m_functions[i])->onClick = {this, [this, isOpen, &function] {
                                                         if (isOpen) return _OnInGameAction(function.entry);
                                                         CommUIRem::ShowCommonMark("_Level_Open", "", {}, 1.3F,
                                                                                   {*function.level});
                                                       }};
  }
}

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

}  // namespace game
