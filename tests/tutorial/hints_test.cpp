// Hints over the fishing screen: what points at its parts, who speaks there, and the guide in pictures.
#include "core/MessageCenter.h"
#include "engine/widgets.h"
#include "fishing/Angler.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "tutorial/hints/ViewTiny_ChatMode.h"
#include "tutorial/hints/ViewTiny_TutCom.h"
#include "tutorial/hints/pointers.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

// Puts hints over a running fishing screen and checks where they lie, what they do to the reel and
// the tension, and how they go away. OpenByName sends the message that opens a view, gives it time
// and then looks it up, while other places take the single instance directly. A reference turns
// empty once its view is closed, and the tests use this to see that a hint is gone. Each test ends
// with a look at the error log.
struct Hints : Angler {
  static Ref<IView_Tiny> OpenByName(std::string_view name) {
    MessageCenter::SendMessage(MsgType::OpenUI, {name});
    drive::Run(0.5F);
    return UI_ViewPool::Find(name).As<IView_Tiny>();
  }
};

TEST_F(Hints, PointAtPartsOfTheFishingScreen) {
  ASSERT_TRUE(Enter());
  drive::Run(1);
  // The reel and the tension bar are the targets, so the fight has to be on before they are asked
  // for.
  ASSERT_TRUE(Cast() && FightUntil([] { return Round() == FSMRule::GameFighting_R; }));
  const Ref<Node> reel = GameReelUICtrl::Instance->tmReelButton;
  const Ref<Node> tension = InGameUICtrlS::GetCtrl_Tension()->m_texTension->node();
  for (const auto& [name, target] : {std::pair("ViewTiny_TutPressCtrl", reel),
                                     {"ViewTiny_TutLooseCtrl", reel},
                                     {"ViewTiny_TutArrowCtrl", reel},
                                     {"ViewTiny_TutTensionCtrl", tension},
                                     {"ViewTiny_TutCircleCtrl", reel}}) {
    SCOPED_TRACE(name);
    // The reel is already held when the hint opens, and is pressed again afterwards, so the hint
    // is tried both under a finger and before one.
    drive::Press(kReel);
    const Ref<FightPointer> pointer = OpenByName(name).As<FightPointer>();
    ASSERT_TRUE(pointer && pointer->Running());
    EXPECT_EQ(target->position(), pointer->node()->position());
    // One above the panel of its target, so that it is drawn over it: a target at depth 10 needs a
    // hint at 11.
    EXPECT_EQ(target->Above<Panel>()->depth() + 1, pointer->mPanel->depth());
    EXPECT_TRUE(pointer->node()->Below<ClipPlayer>()->isPlaying());
    drive::Picture(name);
    drive::Release();
    drive::Press(kReel);
    EXPECT_TRUE(GameReelUICtrl::Instance->bReelOnPress) << "it is in the way";
    drive::Release();
    pointer->Close();
    // The view goes only with the next frames, so the reference is not asked right after Close.
    drive::Frames();
    EXPECT_FALSE(pointer);
  }

  const auto arrow = SingleView<ViewTiny_TutArrowCtrl>::Instance();
  const auto circle = SingleView<ViewTiny_TutCircleCtrl>::Instance();
  const Ref<ViewTiny_InGameFighting> fight = InGameUICtrlS::InGameFighting();
  arrow->TutArrow_Ctrl(true, LocalizationFishS::Get("_TutLine01_01"));
  circle->TutCircle_Ctrl(true, fight->hpBar->node()->FindDeep("tmPointer"), Vec3(0), fight->panel_HP);
  drive::Run(0.5F);
  drive::Picture("two at once");
  arrow->TutArrow_Ctrl(false, "");
  circle->TutCircle_Ctrl(false, nullptr, Vec3(0), nullptr);
  // Switched off this way the hints are only inactive. They still exist, so their nodes can be
  // asked.
  EXPECT_FALSE(arrow->node()->active() || circle->node()->active());
  EXPECT_EQ(FSMRule::GameFighting_R, Round());
  EXPECT_THAT(drive::Lines(LogKind::Error), testing::IsEmpty());
}

TEST_F(Hints, TheHandOfALessonTakesTheTensionAlong) {
  ASSERT_TRUE(Enter());
  InGameUICtrlS::InGameFighting()->JudgeState_ActiveTopBar(true);
  const Ref<ISubCtrl_Tension> bar = InGameUICtrlS::GetCtrl_Tension();
  const Ref<Node> halo = GameReelUICtrl::Instance->goReelPressHalo;
  const auto press = SingleView<ViewTiny_TutPressCtrl>::Instance();
  // The plain hint goes first and must leave the tension at rest and the halo dark. Only the hand
  // of a lesson may raise the one above 0.2 and light the other.
  for (const bool isLesson : {false, true}) {
    press->isTensionNPC = isLesson;
    press->TutPress_Ctrl(true, false);
    drive::Run(1.5F);
    drive::Picture(isLesson ? "lesson" : "hint");
    EXPECT_EQ(isLesson, bar->TensionValue > 0.2F);
    EXPECT_EQ(isLesson, halo->active());
    press->TutPress_Ctrl(false, false);  // while it holds the reel
    drive::Run(0.5F);
    EXPECT_EQ(0, bar->TensionValue);
    EXPECT_FALSE(halo->active());
  }
  const auto loose = SingleView<ViewTiny_TutLooseCtrl>::Instance();
  loose->isTensionNPC = true;
  loose->TutLoose_Ctrl(true, false);
  drive::Run(1.5F);
  drive::Picture("loose");
  // The loosening hand keeps the tension in the middle, between 0.2 and 0.6, and doesn't drop it
  // to 0 as the end of the pressing one does.
  EXPECT_LT(bar->TensionValue, 0.6F);
  EXPECT_GT(bar->TensionValue, 0.2F);

  press->TutPress_Ctrl(true, false);
  drive::Run(1.5F);
  EXPECT_TRUE(halo->active());
  // The hint is switched off after the view of the fight has gone, and must still put out the halo
  // that it lit.
  InGameUICtrlS::InGameFighting()->node()->active(false);  // the fight ends before the hint does
  press->TutPress_Ctrl(false, false);
  EXPECT_FALSE(halo->active());
  EXPECT_THAT(drive::Lines(LogKind::Error), testing::IsEmpty());
}

TEST_F(Hints, SomebodySpeaks) {
  ASSERT_TRUE(Enter());
  const Ref<IView_Tiny> bubble = OpenByName("ViewTiny_ChatMode");
  ASSERT_TRUE(bubble);
  const auto chat = bubble.As<ViewTiny_ChatMode>();
  int taps = 0;
  for (const int speaker : {1, 2, 3}) {
    chat->ChatShow(
        {0, 100, 0}, LocalizationFishS::Get("_IsTutAngerCtrl02_desc"), [&taps] { ++taps; }, speaker, speaker == 2);
    drive::Run(1);
    drive::Picture("speaker " + std::to_string(speaker));
    drive::Tap({0, -400});
    // The count keeps step with the speaker: 1 after the first, 2 after the second, 3 after the
    // third. So each line ran its action exactly once.
    EXPECT_EQ(speaker, taps);
  }
  chat->ChatShow(Vec3(0), "", {}, 1, false);
  chat->TensionMaxAnimCtrl(true);
  drive::Run(1);
  EXPECT_NEAR(132, chat->node()->localPosition().y, 0.5);
  drive::Tap({0, -400});
  drive::Back();
  EXPECT_EQ(3, taps) << "the last line has no action";
  // Neither the tap nor Back has closed the bubble. That is left to ChatClose.
  EXPECT_TRUE(chat->node()->active());
  chat->ChatClose(true);
  drive::Frames();
  EXPECT_FALSE(chat);

  for (const bool isEnd : {false, true}) {
    // The first round opens the view by name, the second takes the instance and turns it to its
    // other text. Each confirms once, so the count goes from 3 to 5.
    const Ref<ViewTiny_TutCom> finn =
        isEnd ? SingleView<ViewTiny_TutCom>::Instance() : OpenByName("ViewTiny_TutCom").As<ViewTiny_TutCom>();
    ASSERT_TRUE(finn);
    if (isEnd) finn->ShowProtect3End();
    finn->m_TutComplete = [&taps] { ++taps; };
    drive::Run(0.5F);
    drive::Picture(isEnd ? "end of protection" : "protection");
    EXPECT_TRUE(drive::Tap(finn->node()->FindDeep("m_btnSure")));
    drive::Run(0.5F);
    EXPECT_FALSE(finn);
  }
  EXPECT_EQ(5, taps);
  EXPECT_THAT(drive::Lines(LogKind::Error), testing::IsEmpty());
}

TEST_F(Hints, TheGuideInPicturesHasTwoPages) {
  drive::ScreenSize(640, 1420);
  ASSERT_TRUE(Enter());
  const Ref<Node> reel = GameReelUICtrl::Instance->m_goReelParent;
  const Ref<Node> guide = Resources::Make("View/VTiny/NewUserGuideS", UISceneManager::IViewTiny());
  ASSERT_TRUE(guide);
  drive::Run(1);
  for (const char* page : {"m_txFirst", "m_txEnd"}) {
    drive::Picture(page);
    // A page has to cover the whole screen that was set above.
    EXPECT_EQ(Vec2(640, 1420), guide->FindDeep(page)->Get<Widget>()->size());
    EXPECT_FALSE(reel->active());
    // Each page has a close button of its own, so it is looked up below the page. The first one
    // leads to the second page, and only the second one removes the guide and brings the reel
    // back.
    EXPECT_TRUE(drive::Tap(guide->FindDeep("m_btnClose")));
  }
  EXPECT_FALSE(guide);
  EXPECT_TRUE(reel->active());
  EXPECT_THAT(drive::Lines(LogKind::Error), testing::IsEmpty());
}

}  // namespace
}  // namespace game
