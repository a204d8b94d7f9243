// The message box: confirmations, notices, and the error dialogs of the connection. Each use makes a new one, which
// destroys itself when it closes; several may be open.
//
//   ViewTiny_CommonPrompt::InstantiateSimple("_Sold", {this, &ViewTiny_Shop::Refresh});
//
// It decides nothing: its buttons run the callbacks, and those call Hide.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "ui/text/LocalizationFishS.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
struct ResAddr;

class ViewTiny_CommonPrompt : public IView_Tiny {
 public:
  using Self = Ref<ViewTiny_CommonPrompt>;
  using Args = LocalizationFishS::Args;
  static constexpr int RETRY = -20, KILL = -21;

  static Self Instance;  // the newest, while it lives

  // --- Ready-made ones; texts are keys of the string table
  static Self InstantiateSimple(std::string_view text, ActionDefault disMissAfterOnce = {}, const Args& para = {});
  static Self InstantiateSimpleDelay(std::string_view text, ActionDefault disMissAfterOnce = {}, const Args& para = {});
  static Self ShowNetError(ActionDefault act, int errcode);
  static Self ShowRestartGame(ActionDefault act, int errCode);
  static Self ShowRouteError(ActionDefault act, Ptr<ResAddr> res);
  static Self ShowRouteError(ActionDefault act, int errcode);
  static void ShowRegistError(ActionDefault act);
  static Self ShowFishingErr(ActionDefault act);
  static Self ShowFishingErr2(ActionDefault actWait, ActionDefault actNotHook);
  static Self ShowGetDataErr(std::string_view text, ActionDefault act);
  // With the first and last moment of the ban, if they are known.
  static void ShowForbidGame(const std::vector<std::string>& objs);
  static void NonageTip(std::string_view str, bool isOut);
  static void RepeatLoginTips(std::string_view strContent);
  static void RaceNotEndRemider(ActionDefault act);

  // What is missing, in place of a prompt.
  static void FastType_NotEnoughGold(ActionDefault act);
  static void FastType_NotEnoughCash(int count, std::string_view name);
  static void FastType_NotChestNum(ActionDefault act);

  // --- One of one's own
  static Self InstantiateIt();          // none when its template is missing
  ActionGeneric<Self> ActHide;          // closing starts
  ActionGeneric<Self, bool> ActJudge1;  // yes by button A or the right one of the row, no by the cross
  ActionGeneric<Self> ActJudge2, ActAquaJudge, ActNoForceUpdate;
  Ref<Label> m_lblTitle, m_lblContent, m_lblError, m_lblTiShi;
  Ref<ClickDad> m_btnClose, m_btnA, m_btnB, m_btnNoUpdate;
  Ref<ClickDad> m_btnAquaA, m_btnAquaB;  // the row of two

  void Show();
  void PauseShow();
  void Hide(bool isPause);
  void TitleText(std::string_view key, bool isLocalize = true);
  void ContentText(std::string_view key, bool isLocalize = true, const Args& args = {});
  void Btn1Text(std::string_view key, bool bPrefect = false, bool isLocalize = true);
  void Btn2Text(std::string_view key, bool isLocalize = true);
  void AquaBtnLeftText(std::string_view key, bool isLocalize = true);
  void AquaBtnRightText(std::string_view key, bool bMakePerfect = false, bool isLocalize = true);
  void BtnType(bool isOnce);  // A alone, or with B
  void TwoButtons();          // the row in their place
  void IsEscape(bool isEscape) { m_bIsEscape = isEscape; }
  void SetPanelDepth(int depth) { iDepth = depth; }
  void ShowErrInfo(int errcode);  // only negative codes show

  void OnTinyEscape() override;

 protected:
  void OnCreated() override;
  void OnHidden() override;

 private:
  void BindButtons();
  void FitLanguage();
  bool m_bIsEscape = true, m_hiding = false;
  FIELDS(ViewTiny_CommonPrompt, m_lblTitle, m_lblContent, m_lblError, m_lblTiShi, m_btnClose, m_btnA, m_btnB,
         m_btnNoUpdate, m_btnAquaA, m_btnAquaB)
};

}  // namespace game
