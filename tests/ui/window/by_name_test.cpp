/*
 * Checks windows that are found by name, and the grey background behind them. Stand makes a bare
 * window and keeps it in UI_ViewPool, so that OpenWindows and the others meet it as if it came
 * from its layout; Shade does the same for the background. The tests then open and close windows
 * in different orders and follow the alpha of the background's sprites from frame to frame.
 */
#include "engine/system/files.h"
#include "ui/prompt/ViewTiny_CommonNull.h"
#include "ui/stage.h"
#include "ui/window/FitMode.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/TinyPanelMgr.h"
#include "ui/window/ViewEffectCtrl.h"

namespace game {
namespace {

class ByName : public UiScene {
 protected:
  // As if it were the window of that name.
  static Ref<IView_Tiny> Stand(const char* name) {
    // The window needs a child with a Panel and a collider inside it; a later test reaches the
    // collider as mBgCollider.
    const Ref<Node> node = Node::New(name, Popups());
    const Ref<Node> panel = Node::New("Panel", node);
    panel->Add<Panel>();
    Node::New("bgCollider", panel);
    const Ref<IView_Tiny> popup = node->Add<IView_Tiny>();
    UI_ViewPool::Keep(name, popup);
    return popup;
  }
  static Ref<ViewGrayBg> Shade() {
    // Writes a layout with just the parts that ViewGrayBg is given by id, so the test doesn't
    // depend on the real one.
    const std::string file = Files::NewTemporaryFolder() + "/shade.xml";
    Files::Write(file, R"(<node component="ViewGrayBg"><panel id="m_panel"><sprite id="m_sprN1"/></panel></node>)");
    return Layouts::ReadTemplate(file)->Copy()->Get<ViewGrayBg>();
  }
};

TEST_F(ByName, WindowsShowOrOnlyExist) {
  EXPECT_FALSE(OpenWindows::IsBagOrStore());
  const Ref<IView_Tiny> bag = Stand("ViewTiny_NewBag"), rewards = Stand("ViewTiny_RewardMainUImanager");
  bag->In();
  drive::Run(1);  // it fades in
  EXPECT_TRUE(OpenWindows::IsBagOrStore());
  // The first window gets a depth of 25 and the next one 35, ten above it.
  EXPECT_EQ(25, TinyPanelMgr::GetTopDepth());
  rewards->In();
  EXPECT_EQ(35, TinyPanelMgr::GetTopDepth());
  OpenWindows::CloseUI({"ViewTiny_NewBag"});
  OpenWindows::CloseUI({"ViewTiny_RewardMainUImanager"});
  EXPECT_FALSE(OpenWindows::IsBagOrStore());
  // The bag has to be showing to count, but for the activity window it is enough to exist, so
  // closing both changes only the first answer.
  EXPECT_TRUE(OpenWindows::IsActivityMainUI());

  Stand("UI_Achievement");
  Stand("UI_Mail");
  // GiveTinyUI sets the flag for some windows and not for others; both were made the same way by
  // Stand.
  EXPECT_TRUE(OpenWindows::GiveTinyUI(VIEWType::UI_Achievement)->m_bAdjustChildPanelDepth);
  EXPECT_FALSE(OpenWindows::GiveTinyUI(VIEWType::UI_Mail)->m_bAdjustChildPanelDepth);
}

TEST_F(ByName, NothingToSellClosesWithATap) {
  const Ref<ViewTiny_CommonNull> window = SingleView<ViewTiny_CommonNull>::Instance();
  ASSERT_TRUE(window);
  window->Open();
  drive::Run(0.5F);
  EXPECT_EQ(LocalizationFishS::Get("_CommonNullToSell"), TextOf(window->node(), "m_lblNoneSell"));
  // Click only logs a warning when there is no button to press, so it is the next check that fails
  // then.
  Click(window->node()->FindDeep("m_btnAll")->Get<ClickDad>());
  EXPECT_FALSE(window->Running());
}

TEST_F(ByName, WindowsFlyIntoAPointAndGo) {
  const Ref<IView_Tiny> popup = Stand("ViewTiny_Flying");
  popup->In();
  ViewEffectCtrl::Close_TinyA3(popup, Vec3(0), 0.4F);
  // Halfway through the 0.4 seconds the window still runs but is already smaller.
  drive::Run(0.2F);
  EXPECT_TRUE(popup->Running());
  EXPECT_LT(popup->node()->localScale().x, 1);
  drive::Run(0.4F);
  EXPECT_FALSE(popup->node()->active());
}

TEST_F(ByName, TheBackgroundFadesInItsOwnTime) {
  const Ref<ViewGrayBg> shade = Shade();
  const Ref<Sprite> sprite = shade->node()->Below<Sprite>();
  // The second argument is the time of the fade: after 0.4 seconds it is on its way, after 1.2 it
  // has reached its full 0.25.
  shade->SpecialIn(30, 1);
  drive::Run(0.4F);
  EXPECT_GT(sprite->alpha(), 0);
  EXPECT_LT(sprite->alpha(), 0.25F);
  drive::Run(0.8F);
  EXPECT_FLOAT_EQ(0.25F, sprite->alpha());
  shade->SpecialClose(1);
  drive::Run(0.2F);
  EXPECT_GT(sprite->alpha(), 0);
  drive::Run(1);
  EXPECT_EQ(0, sprite->alpha());
}

TEST_F(ByName, TheBackgroundStaysAsDarkFromWindowToWindow) {
  const Ref<ViewGrayBg> shade = Shade();
  shade->_Reset();
  const Ref<IView_Tiny> below = Stand("ViewTiny_Name"), above = Stand("ViewTiny_Talk");
  below->In();
  drive::Run(0.5F);
  const auto staysDark = [&shade] {
    for (int frame = 0; frame < 20; ++frame) {
      drive::Frames();
      float dark = 0;
      // Adds up all layers, as two of them may share the darkness while one window takes over from
      // another. The sum may stray from 0.25 by 0.03 at most.
      for (const Ref<Sprite>& layer : shade->node()->AllBelow<Sprite>()) dark += layer->alpha();
      if (std::abs(dark - 0.25F) > 0.03F) return false;
    }
    return true;
  };
  above->In();
  EXPECT_TRUE(staysDark());
  above->Close();
  EXPECT_TRUE(staysDark());
  below->Out();
  drive::Run(0.5F);
  // The layers added for the change are gone again, and the one that stays is clear.
  EXPECT_EQ(1U, shade->node()->AllBelow<Sprite>().size());
  EXPECT_EQ(0, shade->node()->Below<Sprite>()->alpha());
}

TEST_F(ByName, WhatWasDarkGrowsLightAgain) {
  const Ref<ViewGrayBg> shade = Shade();
  const Ref<IView_Tiny> window = Stand("ViewTiny_Name");
  window->m_bShowViewGrayBG = false;
  // The window asks for no grey background but has a dark picture of its own around it.
  const Ref<Sprite> around = window->mBgCollider->Add<Sprite>();
  for (const char* picture : {"white", ""}) {
    around->sprite = picture;
    window->In();
    // Opening what is open already must not add one more layer.
    window->Open();  // once more
    EXPECT_EQ(*picture ? 2U : 1U, shade->node()->AllBelow<Sprite>().size()) << picture;
    drive::Run(0.5F);
    window->Out();
    // The layer stays for a while after Out, so that the dark fades and doesn't vanish in one
    // step.
    EXPECT_EQ(*picture ? 2U : 1U, shade->node()->AllBelow<Sprite>().size()) << picture;
    drive::Run(0.5F);
    EXPECT_EQ(1U, shade->node()->AllBelow<Sprite>().size());
  }
}

TEST_F(ByName, WhatClosesWhileItOpensIsNotSeen) {
  const Ref<ViewGrayBg> shade = Shade();
  shade->_Reset();
  const Ref<IView_Tiny> window = Stand("ViewTiny_Name");
  // The number is how many frames pass between Open and Close; with 0 both happen in the same
  // frame.
  for (const auto& [tag, opening] : {std::pair("", 0), std::pair("", 1), std::pair("FPG", 0)}) {  // frames
    window->Tag = tag;
    window->Open();
    drive::Frames(opening);
    window->Close();
    // Looks at each of the frames after closing, since a flash of window or background could last
    // for just one.
    for (int frame = 0; frame < 15; ++frame) {
      drive::Frames();
      EXPECT_LT(window->GetPanel()->alpha(), 0.1F) << tag << opening << ", " << frame;
      EXPECT_LT(shade->node()->Below<Sprite>()->alpha(), 0.05F) << tag << opening << ", " << frame;
    }
  }
}

TEST_F(ByName, NoBackgroundStaysBehindWhatHasNone) {
  const Ref<Sprite> sprite = Shade()->node()->Below<Sprite>();
  const Ref<IView_Tiny> name = Stand("ViewTiny_Name"), talk = Stand("ViewTiny_Talk");
  talk->m_bShowViewGrayBG = false;
  name->In();
  drive::Run(1);
  EXPECT_GT(sprite->alpha(), 0);
  talk->In();
  // The window with a background goes first, from below the one without, and must not leave its
  // grey to the other.
  name->Out();
  drive::Run(1);
  talk->Out();
  drive::Run(1);
  EXPECT_EQ(0, sprite->alpha());

  // Now the other way round: the window without a background is below, and the grey has to go
  // within 0.1 seconds of closing the upper one.
  talk->In();
  name->In();
  drive::Run(1);
  name->Close();
  drive::Run(0.1F);
  EXPECT_LT(sprite->alpha(), 0.05F) << "it goes with the window";
}

}  // namespace
}  // namespace game
