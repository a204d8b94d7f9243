/*
 * One table ties each toggle to its language, the value stored for it and the name written beside
 * it. Creation marks the present language, and Ask names the marked toggle in a prompt. Agreeing
 * stores the choice and quits the game, while refusing just hides the prompt and leaves the
 * toggles as they are.
 */
#include "hub/settings/ViewTiny_Language.h"

#include "engine/device.h"
#include "engine/widgets.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {

REGISTER(ViewTiny_Language, IView_Tiny)

struct ViewTiny_Language::Choice {
  // A pointer to a member, so that one table serves any window; this->* finds the toggle in the
  // one at hand.
  Ref<Toggle> ViewTiny_Language::* toggle;
  Language language;
  const char *kept, *name;

  // Just declared here, because Choice is not complete until its closing brace. The table follows
  // below.
  static const Choice all[4];
};

const ViewTiny_Language::Choice ViewTiny_Language::Choice::all[] = {
    {&ViewTiny_Language::togChinese, Language::Lan_Chinese, LangS::strChinese, "简体中文"},
    {&ViewTiny_Language::togEnglish, Language::Lan_English, LangS::strEnglish, "English"},
    {&ViewTiny_Language::togTrandition, Language::Lan_ChineseTrandition, LangS::strTraditional, "繁體中文"},
    {&ViewTiny_Language::togIndonesia, Language::Lan_Indonesia, LangS::strIndonesian, "Bahasa Indonesia"}};

void ViewTiny_Language::OnCreated() {
  IView_Tiny::OnCreated();
  for (const Choice& choice : Choice::all) {
    const Ref<Toggle>& toggle = this->*choice.toggle;
    // Silent, because marking the present language is not a choice by the player.
    toggle->SetSilently(choice.language == LangS::eLan());
    toggle->node()->Below<Label>()->text(choice.name);
  }
}

// The first marked toggle in the order of the table, or null if none is marked. Callers have to
// allow for null.
const ViewTiny_Language::Choice* ViewTiny_Language::Chosen() const {
  for (const Choice& choice : Choice::all) {
    if ((this->*choice.toggle)->value()) return &choice;
  }
  return nullptr;
}

std::string ViewTiny_Language::LookLang() const { return Chosen() ? Chosen()->name : "English"; }

void ViewTiny_Language::Ask() {
  using Prompt = Ref<ViewTiny_CommonPrompt>;
  const Prompt prompt = ViewTiny_CommonPrompt::InstantiateIt();
  prompt->TitleText("_SelLanguage");
  prompt->ContentText("_SelLanguageTip", true, {LookLang()});
  prompt->TwoButtons();
  prompt->AquaBtnLeftText("_Btn_Cancel");
  prompt->AquaBtnRightText("_Btn_Sure");
  prompt->ActAquaJudge = [](const Prompt& self) { self->Hide(false); };
  prompt->ActJudge1 = {this, [this](const Prompt& self, bool isSure) {
                         // Hidden before the answer is acted on, since Choose ends the game.
                         self->Hide(false);
                         if (isSure) Choose();
                       }};
  prompt->Show();
}

void ViewTiny_Language::Choose() {
  // Without a marked toggle the stored language stays, but the game still closes.
  if (const Choice* const chosen = Chosen()) Preferences::Set(LangS::kChosen, chosen->kept);
  // Written out before the quit, so that the next start finds the choice.
  Preferences::Save();
  Close();
  Device::Quit();
}

}  // namespace game
