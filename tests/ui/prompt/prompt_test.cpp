#include "engine/time.h"
#include "net/session/NetLogin.h"
#include "net/session/login/ViewTiny_BangDingTiShi.h"
#include "tutorial/Tut_Switch.h"
#include "ui/effects/DrawLine.h"
#include "ui/language.h"
#include "ui/popup/ViewTiny_DialogWait.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::HasSubstr;

namespace {

using Prompt = ViewTiny_CommonPrompt;

class Prompts : public UiScene {
 protected:
  static std::string Text(const Ref<Label>& label) { return label->node()->active() ? label->text() : ""; }
  static std::string Text(const Ref<ClickDad>& button) {
    return button->node()->active() ? button->Text()->text() : "";
  }
  static bool IsSeen(const Prompt::Self& prompt) { return prompt && prompt->GetPanel()->alpha() == 1; }
};

TEST_F(Prompts, EachClosesOnItsOwnButton) {
  std::string closed;
  const Prompt::Self a = Prompt::InstantiateSimple("Sell {0}?", [&closed] { closed += "a"; }, {3});
  const Prompt::Self b = Prompt::InstantiateSimple("b", [&closed] { closed += "b"; });
  drive::Run(0.5F);
  EXPECT_EQ(b, Prompt::Instance);
  EXPECT_TRUE(IsSeen(a) && IsSeen(b));
  EXPECT_LT(a->GetPanel()->depth(), b->GetPanel()->depth());
  Click(a->m_btnClose);
  drive::Frames(2);
  Click(a->m_btnA);  // too late
  drive::Run(0.5F);
  EXPECT_FALSE(a);
  EXPECT_TRUE(IsSeen(b));
  Click(b->m_btnA);
  drive::Run(0.5F);
  EXPECT_FALSE(b);
  EXPECT_FALSE(Prompt::Instance);
  EXPECT_EQ("ab", closed);
}

TEST_F(Prompts, GiveTheGuidingLineBack) {
  const Ref<DrawLine> line = Node::New("camera")->Add<DrawLine>();
  line->enabled(false);
  const Prompt::Self prompt = Prompt::InstantiateSimple("a");
  drive::Run(0.3F);
  EXPECT_FALSE(line->enabled());
  Click(prompt->m_btnA);
  drive::Run(0.5F);
  EXPECT_TRUE(line->enabled());
}

TEST_F(Prompts, BackKeyClosesOnlyWhatMayBeLeft) {
  const auto staysAfterBack = [](const Prompt::Self& prompt) {
    prompt->OnTinyEscape();
    drive::Run(0.5F);
    return static_cast<bool>(prompt);
  };
  Prompt::RepeatLoginTips("again");
  EXPECT_TRUE(staysAfterBack(Prompt::Instance));
  Prompt::ShowFishingErr({});
  EXPECT_TRUE(staysAfterBack(Prompt::Instance));
  const Prompt::Self plain = Prompt::InstantiateSimple("plain");
  Tut_Switch::sm_bNovice = true;
  EXPECT_EQ(Tut_Switch::IsTutMode(), staysAfterBack(plain));
  Tut_Switch::sm_bNovice = false;
  EXPECT_FALSE(plain && staysAfterBack(plain));
}

TEST_F(Prompts, TakesOneAnswer) {
  std::string answers;
  Prompt::ShowFishingErr2([&answers] { answers += "wait "; }, [&answers] { answers += "give up "; });
  const Prompt::Self prompt = Prompt::Instance;
  drive::Run(0.5F);
  Click(prompt->m_btnAquaA);
  drive::Frames(2);
  Click(prompt->m_btnAquaA);
  Click(prompt->m_btnAquaB);
  EXPECT_EQ("wait ", answers);
}

TEST_F(Prompts, AndOtherPopupsOpenAndCloseInAPause) {
  Time::scale(0);
  const Prompt::Self prompt = Prompt::InstantiateSimple("paused");
  drive::Frames(2);
  const Ref<ViewTiny_BangDingTiShi> other = SingleView<ViewTiny_BangDingTiShi>::Instance();
  other->Open();
  drive::Run(0.5F);
  EXPECT_TRUE(IsSeen(prompt));
  EXPECT_TRUE(other->Running());
  Click(prompt->m_btnA);
  other->Close();
  drive::Run(0.5F);
  EXPECT_FALSE(prompt);
  EXPECT_FALSE(other && other->Running());
  Time::scale(1);
}

TEST_F(Prompts, ConnectionErrorsShowTheirCode) {
  int retries = 0;
  Prompt::ShowNetError([&retries] { ++retries; }, -3);
  const Prompt::Self prompt = Prompt::Instance;
  EXPECT_EQ("(Error#3)", Text(prompt->m_lblError));
  EXPECT_EQ("重试", Text(prompt->m_btnA));
  EXPECT_EQ("", Text(prompt->m_btnClose));
  drive::Run(2.4F);
  EXPECT_FALSE(IsSeen(prompt));
  drive::Run(0.6F);
  EXPECT_TRUE(IsSeen(prompt));
  EXPECT_EQ(View_Masks::GetPanelDepth() + 1, prompt->GetPanel()->depth());
  Click(prompt->m_btnA);
  EXPECT_EQ(1, retries);
  EXPECT_EQ("", Text(Prompt::ShowRestartGame({}, 5)->m_lblError));
  EXPECT_EQ("重试", Text(Prompt::ShowRestartGame({}, Prompt::RETRY)->m_btnA));
  EXPECT_EQ("确定", Text(Prompt::ShowRestartGame({}, Prompt::KILL)->m_btnA));
}

TEST_F(Prompts, SpeakThePlayersLanguageBeforeTheTextsAreThere) {
  Node::New("Language")->Add<LangS>();
  LangS::eLan(Language::Lan_English);
  const std::tuple<Prompt::Self, const char*, const char*> prompts[] = {
      {Prompt::ShowNetError({}, -3), "Tips!", "Try again"},
      {Prompt::ShowRouteError({}, -1), "Tips", "Try again"},
      {Prompt::InstantiateSimple("Well?"), "Tips!", "Confirm"}};
  for (const auto& [prompt, title, button] : prompts) {
    EXPECT_EQ(title, Text(prompt->m_lblTitle));
    EXPECT_EQ(button, Text(prompt->m_btnA));
  }
  Prompt::ShowRegistError({});
  EXPECT_EQ("The game's data could not be fetched", Text(Prompt::Instance->m_lblContent));
}

TEST_F(Prompts, RouteAnswersOfferTheUpdate) {
  const Ptr<ResAddr> res = Ptr<ResAddr>::New();
  res->Url = "https://example.com/game";
  res->R = "New version";
  res->State = 4;
  Speak(Language::Lan_Chinese);
  Prompt::ShowRouteError({}, res);
  const Prompt::Self offered = Prompt::Instance;
  drive::Run(0.5F);
  EXPECT_EQ("New version", Text(offered->m_lblContent));
  EXPECT_EQ("去更新", Text(offered->m_btnA));
  EXPECT_EQ(offered->m_btnA->Text()->font(), offered->m_btnA->Text()->printedFont());  // longer than what stood there
  EXPECT_EQ(114, offered->m_btnA->node()->localPosition().x);
  Click(offered->m_btnA);
  drive::Run(0.5F);
  EXPECT_THAT(drive::Left(), ElementsAre("open https://example.com/game"));
  EXPECT_TRUE(offered);
  bool goesOn = false;
  offered->ActNoForceUpdate = [&goesOn] { goesOn = true; };
  Click(offered->m_btnNoUpdate);
  drive::Frames(2);
  EXPECT_TRUE(goesOn && !offered);

  res->State = 3;
  Prompt::ShowRouteError({}, res);
  EXPECT_EQ("", Text(Prompt::Instance->m_btnNoUpdate));
  bool again = false;
  Prompt::ShowRouteError([&again] { again = true; }, -7);
  EXPECT_EQ("(Error#7)", Text(Prompt::Instance->m_lblError));
  Click(Prompt::Instance->m_btnA);
  EXPECT_TRUE(again);
}

TEST_F(Prompts, BanCountsWholeDays) {
  Prompt::ShowForbidGame({"2020-01-01 00:00", "2020-01-04 12:00"});
  EXPECT_THAT(Text(Prompt::Instance->m_lblContent), HasSubstr("暂时封停3天，至2020-01-04 12:00"));
  Prompt::ShowForbidGame({"soon", "later"});
  EXPECT_THAT(Text(Prompt::Instance->m_lblContent), HasSubstr("该账号被停封"));
  Node::New("language")->Add<LangS>();
  LangS::eLan(Language::Lan_Indonesia);
  Prompt::ShowForbidGame({"2020-01-01 00:00", "2020-01-04 12:00"});
  EXPECT_THAT(Text(Prompt::Instance->m_lblContent), HasSubstr("3 hari"));
  Click(Prompt::Instance->m_btnA);
  EXPECT_THAT(drive::Left(), ElementsAre("quit"));
}

TEST_F(Prompts, WaitingDialogFliesAway) {
  const Ref<ViewTiny_DialogWait> dialog = SingleView<ViewTiny_DialogWait>::Instance();
  ASSERT_TRUE(dialog);
  for (int use = 0; use < 2; ++use) {
    dialog->In();
    dialog->SetTarget({100, 200, 0});
    drive::Frames(2);
    EXPECT_EQ(Vec3(1), dialog->node()->localScale());
    dialog->OnTinyEscape();
    dialog->Out();
    drive::Run(0.6F);
    EXPECT_TRUE(dialog->node()->active());
    drive::Run(0.2F);
    EXPECT_FALSE(dialog->node()->active());
    EXPECT_EQ(Vec3(100, 200, 0), dialog->node()->localPosition());
    EXPECT_EQ(Vec3(0), dialog->node()->localScale());
  }
  EXPECT_TRUE(IView_Tiny::StackUI().empty());
  dialog->In();
  dialog->Out();
  drive::Run(0.3F);
  dialog->In();  // the next payment
  drive::Run(1);
  EXPECT_TRUE(dialog->Running());
  EXPECT_EQ(Vec3(1), dialog->node()->localScale());
}

}  // namespace
}  // namespace game
