/*
 * Shows a window with two buttons and turns its closing into one yes or no. A button only records
 * the choice and hides the window; ActHide then passes the record to `then`. Answering from there
 * alone keeps a button and the closing from both giving an answer.
 */
#include "platform/Question.h"

#include "engine/widgets.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/builtIn.h"

namespace game {

void Question::MakeWay() {
  View_Masks::ForceUnLock();
  View_Masks::LockCircleTime(0);
}

void Question::Ask(const Question& question, ActionGeneric<bool> then) {
  using Prompt = ViewTiny_CommonPrompt;
  MakeWay();
  const Prompt::Self prompt = Prompt::InstantiateIt();
  // Without a window the answer is no, given before Ask returns.
  if (!prompt) return then(false);
  prompt->stopsQueue = true;  // a greeting would lie over it
  prompt->TitleText(question.title);
  prompt->ContentText(question.text, true, question.places);
  prompt->m_lblContent->font(30);
  prompt->TwoButtons();
  const float apart = IsChinese() ? 10 : 0;
  for (const Ref<ClickDad>& button : {prompt->m_btnAquaA, prompt->m_btnAquaB}) button->Text()->spacing({apart, 0});
  prompt->AquaBtnLeftText("_Btn_Cancel");
  prompt->AquaBtnRightText(question.yes);
  // Both callbacks outlive this call and share the value. It starts as false, so closing without a
  // choice means no.
  const auto isYes = Ptr<bool>::New(false);
  prompt->ActAquaJudge = [](Prompt::Self self) { self->Hide(false); };
  prompt->ActJudge1 = [isYes](Prompt::Self self, bool yes) {
    *isYes = yes;
    self->Hide(false);
  };
  prompt->ActHide = [isYes, then = std::move(then)] { then(*isYes); };
  prompt->Show();
}

}  // namespace game
