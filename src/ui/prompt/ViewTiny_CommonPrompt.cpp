/*
 * Builds a message box from its template, gives it default texts, and passes each button to a
 * callback that the caller sets. A caller gets the box from InstantiateIt still unshown, changes
 * texts, buttons and callbacks, and then calls Show or PauseShow. Hide ends it through the routine
 * Leave, which calls ActHide, waits a frame, disables the buttons and closes.
 */
#include "ui/prompt/ViewTiny_CommonPrompt.h"

#include <cstdlib>

#include "aquarium/screens/AquaUISceneManager.h"
#include "boot/PreStart.h"
#include "core/util/objects.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/effects/DrawLine.h"
#include "ui/text/builtIn.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/ViewEffectCtrl.h"

namespace game {

ViewTiny_CommonPrompt::Self ViewTiny_CommonPrompt::Instance;
REGISTER(ViewTiny_CommonPrompt, IView_Tiny)

namespace {

Routine Leave(ViewTiny_CommonPrompt::Self prompt, bool isPause) {
  prompt->ActHide(prompt);
  co_await NextFrame();
  // The prompt can be destroyed during the frame's wait, so it is checked before its buttons are
  // touched.
  if (!prompt) co_return;
  // It may stand above the mask that blocks other windows meanwhile.
  for (const Ref<ClickDad>& button :
       {prompt->m_btnA, prompt->m_btnB, prompt->m_btnAquaA, prompt->m_btnAquaB, prompt->m_btnClose}) {
    button->isEnabled(false);
  }
  isPause ? ViewEffectCtrl::Close_TinyPause(prompt) : prompt->Close();
}

// Who goes on presses green, who doesn't blue.
void SetButton(const Ref<ClickDad>& button, std::string_view key, bool fits, bool isLocalize) {
  button->SetText(key, isLocalize);
  // The colour goes by the key, not by the text shown. A text passed in ready-made therefore gets
  // green, even if it means "Cancel".
  button->GetSprite()->sprite = key == "_Btn_Cancel" || key == "_But_Wait" ? "button_blue" : "button_green";
  if (fits && button->Text()) button->Text()->MakeNatural();
}

}  // namespace

// The result is null when the template can't be made or lacks this component, so callers check it
// before they set anything.
ViewTiny_CommonPrompt::Self ViewTiny_CommonPrompt::InstantiateIt() {
  const Ref<Node> made = Resources::Make("View/VTiny/ViewTiny_CommonPrompt");
  const Self prompt = made ? made->Get<ViewTiny_CommonPrompt>() : nullptr;
  if (prompt) prompt->SetParent();
  return prompt;
}

void ViewTiny_CommonPrompt::OnCreated() {
  IView_Tiny::OnCreated();
  bDestroyOnClose = true;
  Instance = this;
  BindButtons();
  // PreFont and BuiltIn have already chosen the text here, so it must not be looked up as a key
  // again.
  TitleText(LocalizationFishS::PreFont("_Tips", BuiltIn("提示", "Tips!", "Pemberitahuan")), false);
  Btn1Text(LocalizationFishS::PreFont("_Confirm", BuiltIn("确定", "Confirm", "OK")), true, false);
  BtnType(true);
  m_btnNoUpdate->node()->active(false);
  FitLanguage();
}

void ViewTiny_CommonPrompt::BindButtons() {
  m_btnClose->onClick = {this, [this] { ActJudge1(this, false); }};
  // Button A and the right one of the row give the same answer. A caller can thus switch to the
  // row with TwoButtons and keep its ActJudge1.
  m_btnA->onClick = m_btnAquaB->onClick = {this, [this] { ActJudge1(this, true); }};
  m_btnB->onClick = {this, [this] { ActJudge2(this); }};
  m_btnAquaA->onClick = {this, [this] { ActAquaJudge(this); }};
  // This button closes the prompt itself, so a handler of ActNoForceUpdate need not call Hide.
  m_btnNoUpdate->onClick = {this, [this] {
                              ActNoForceUpdate(this);
                              Out();
                            }};
}

// Sets the default texts of the row and the content too, so callers must set their own afterwards,
// as the ready-made prompts do.
void ViewTiny_CommonPrompt::FitLanguage() {
  AquaBtnLeftText("_Bag_ExpandQuickly");
  AquaBtnRightText("go_aqua");
  ZqUtil::SetText(m_lblTiShi, "_Tips");
  ContentText("_Pause_FishRunAway");
  m_btnA->Text()->overflow(Overflow::Free);
  const Language language = LocalizationFishS::ELan();
  // IsGoogleLang gets the English layout whatever language is set.
  const bool english = language == Language::Lan_English || PreStart::IsGoogleLang;
  if (language == Language::Lan_Indonesia) m_btnAquaA->Text()->font(28);
  if (!english) return;
  for (const Ref<ClickDad>& button : {m_btnA, m_btnB, m_btnAquaA, m_btnAquaB}) button->Text()->spacing(Vec2(0));
  m_lblContent->spacing(Vec2(0));
  m_lblTitle->spacing({0, m_lblTitle->spacing().y});
  m_btnNoUpdate->SetText("Update later", false);
  m_btnNoUpdate->Text()->width(160);
}

// --- Showing and closing

void ViewTiny_CommonPrompt::Show() {
  if (AquaUISceneManager::IsInFront()) IAquaUI::Turn(this);
  Open();
}
void ViewTiny_CommonPrompt::PauseShow() { ViewEffectCtrl::Show_TinyPause(this, 0.15F); }

void ViewTiny_CommonPrompt::Hide(bool isPause) {
  // A double tap must not run ActHide twice. The flag is not reset, since a closed prompt is
  // destroyed and the next use makes a new one.
  if (std::exchange(m_hiding, true)) return;
  PreStart::GoCoroutine(Leave(this, isPause));
}

void ViewTiny_CommonPrompt::OnTinyEscape() {
  // Escape closes without an answer: ActHide runs, but ActJudge1 and the other button callbacks
  // don't. A prompt that needs an answer turns this off with IsEscape(false).
  if (m_bIsEscape && !Tut_Switch::IsTutMode()) Hide(false);
}

void ViewTiny_CommonPrompt::OnHidden() {
  // Both are switched on whatever they were before the prompt, and either may not exist on the
  // current screen.
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->canCast = true;
  if (DrawLine::Instance) DrawLine::Instance->enabled(true);
}

// --- Texts and buttons

void ViewTiny_CommonPrompt::TitleText(std::string_view key, bool isLocalize) {
  ZqUtil::SetText(m_lblTitle, key, isLocalize);
}
void ViewTiny_CommonPrompt::ContentText(std::string_view key, bool isLocalize, const Args& args) {
  ZqUtil::SetText(m_lblContent, key, isLocalize, args);
}
void ViewTiny_CommonPrompt::Btn1Text(std::string_view key, bool bPrefect, bool isLocalize) {
  SetButton(m_btnA, key, bPrefect, isLocalize);
}
void ViewTiny_CommonPrompt::Btn2Text(std::string_view key, bool isLocalize) {
  SetButton(m_btnB, key, false, isLocalize);
}
void ViewTiny_CommonPrompt::AquaBtnLeftText(std::string_view key, bool isLocalize) {
  SetButton(m_btnAquaA, key, true, isLocalize);
}
void ViewTiny_CommonPrompt::AquaBtnRightText(std::string_view key, bool bMakePerfect, bool isLocalize) {
  SetButton(m_btnAquaB, key, bMakePerfect, isLocalize);
}

// Leaves the row alone, so it does not undo TwoButtons.
void ViewTiny_CommonPrompt::BtnType(bool isOnce) {
  m_btnA->node()->active(true);
  m_btnB->node()->active(!isOnce);
}

void ViewTiny_CommonPrompt::TwoButtons() {
  m_btnA->node()->active(false);
  m_btnB->node()->active(false);
  m_btnAquaA->node()->active(true);
  m_btnAquaB->node()->active(true);
}

// The sign decides whether the label shows, and the text drops it: -20 reads "(Error#20)", while 3
// hides the label.
void ViewTiny_CommonPrompt::ShowErrInfo(int errcode) {
  m_lblError->node()->active(errcode < 0);
  m_lblError->text(Text::Format("(Error#{0})", {std::abs(errcode)}));
}

// --- In place of a prompt

void ViewTiny_CommonPrompt::FastType_NotEnoughGold(ActionDefault act) { ZqUtil::Zarn_GoldMark(false, std::move(act)); }
void ViewTiny_CommonPrompt::FastType_NotEnoughCash(int count, std::string_view name) {
  ZqUtil::DoBuyError(-1, count, name);
}
void ViewTiny_CommonPrompt::FastType_NotChestNum(ActionDefault act) {
  CommUIRem::ShowCommonMark("_CantBuyTreasure", "", std::move(act));
}

}  // namespace game
