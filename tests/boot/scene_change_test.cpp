/*
 * Checks how the game travels from one scene to another by way of the loading scene. A trip starts
 * by setting GlobeBundle::ETargetScene and then loading GlobeBundle::LOADING; frames are stepped
 * by hand until the target should be active. The tests compare the scene they reach with the
 * target, and look at the brightness of the screen, at what UISceneManager makes of the scene and
 * at the actions queued for the loading scene. Some targets also depend on static choices in
 * ScenePlace and Race, so those are set before the trip.
 */
#include "boot/GlobeBundle.h"
#include "boot/PreStart.h"
#include "boot/SceneLoading.h"
#include "engine/order.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "events/competitive/Race.h"
#include "hub/house/UI_House.h"
#include "scene/place/ScenePlace.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

// What stays from scene to scene, as it does in the game.
class SceneChange : public UiScene {
 protected:
  SceneChange() {
    // The base constructor has already run, so the roots it made are kept too; nodes that a test
    // makes later are not marked here.
    for (Node* root : Node::Roots()) root->Persist();
  }
  // The target must be set before the load. After two frames the loading scene has to be there,
  // and six more must be enough to reach the target.
  static std::string Go(ESceneType target) {
    GlobeBundle::ETargetScene = target;
    Scene::Load(GlobeBundle::LOADING);
    drive::Frames(2);
    EXPECT_TRUE(SceneLoading::instance);
    drive::Frames(6);
    return Scene::active();
  }
  static bool IsHouseOpen() { return UI_ViewPool::IsLifeOn<UI_House>(true); }
};

TEST_F(SceneChange, ReachesTheHouseAndCountsAsTheFirstArrival) {
  // Starts as false, so the check after the trip proves that the arrival sets it.
  PreStart::FirstInGame = false;
  LoadPlayer();
  EXPECT_EQ("UIMain", Go(ESceneType::UIMain));
  EXPECT_TRUE(PreStart::FirstInGame && IsHouseOpen() && Screen::on());
  EXPECT_LT(Screen::brightness(), 0.5F) << "it grows light";
  EXPECT_TRUE(UISceneManager::IsInMain());
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
}

TEST_F(SceneChange, RunsWhatTheFishingScreenHasLeftOneAFrame) {
  PreStart::FirstInGame = true;
  LoadPlayer();
  std::vector<std::string> seen;
  const auto note = [&seen](std::string what) {
    return ActionDefault([&seen, what] { seen.push_back(what + " in " + Scene::active()); });
  };
  const ActionDefault broken = [] { throw std::runtime_error("nothing to open"); };
  // The empty entry and the one that throws stand between two good ones, so "b" runs only if
  // neither of them stops the queue.
  UISceneManager::listActionDefault = {note("a"), nullptr, broken, note("b")};
  // Joined to the front action, this asks for the house in the same frame as "a". The draw order
  // below must still hold nothing of it.
  UISceneManager::listActionDefault.front() += [] { SingleView<UI_House>::Instance()->In(); };
  GlobeBundle::ETargetScene = ESceneType::UIMain;
  Scene::Load(GlobeBundle::LOADING);
  while (seen.empty()) drive::Frames();
  EXPECT_FALSE(Screen::on());
  ASSERT_EQ(1U, DrawOrder().size());  // nothing but the loading scene's own picture
  EXPECT_EQ(SceneLoading::instance->node(), DrawOrder().front().panel->node()->parent());
  const Ref<Widget> veil = DrawOrder().front().widgets.back().widget;
  EXPECT_EQ(Black, veil->color()) << "a picture for two frames would be a flash";
  EXPECT_THAT(seen, ElementsAre("a in Loading"));
  drive::Frames(2);
  EXPECT_THAT(seen, ElementsAre("a in Loading", "b in Loading"));
  drive::Frames(2);
  EXPECT_EQ("UIMain", Scene::active());
  EXPECT_THAT(UISceneManager::listActionDefault, IsEmpty());
  // The fade has hardly begun on arrival and must be complete 1.1 seconds later.
  EXPECT_LT(Screen::brightness(), 0.2F);
  drive::Run(1.1F);
  EXPECT_EQ(1, Screen::brightness());
}

TEST_F(SceneChange, TakesNoTouchesButWhileItIsThere) {
  // The template is loaded but not copied into a scene, so touches must stay unlocked.
  EXPECT_TRUE(Resources::Load<Template>("Scene/Loading"));  // stays for the next time
  EXPECT_FALSE(View_Masks::IsLock());
}

TEST_F(SceneChange, FindsThePlaceOrTheEventsScene) {
  PreStart::FirstInGame = true;
  // Page 1 with index 2 leads a fishing trip to Place_6.
  ScenePlace::nSelMapPage = 1;
  ScenePlace::nSelLocIndex = 2;
  EXPECT_EQ("Place_6", Go(ESceneType::Fishing));
  EXPECT_FALSE(Screen::on());
  EXPECT_TRUE(UISceneManager::IsInGame());
  EXPECT_EQ("Aquarium", Go(ESceneType::Aquarium));
  EXPECT_TRUE(UISceneManager::IsInAqua());
  ScenePlace::SceneName = "WorldBoss_01";
  EXPECT_EQ("WorldBoss_01", Go(ESceneType::WorldBoss));
  // The selected place is unchanged, so the race goes to Place_6 again, now with an active Course
  // node.
  Race::Type = RaceType::Weight;
  EXPECT_EQ("Place_6", Go(ESceneType::Fishing));
  EXPECT_TRUE(Node::FindActive("Course"));
  EXPECT_TRUE(UISceneManager::IsInGame());
}

TEST_F(SceneChange, TellsFishingScenesApart) {
  // The names come from the list of scenes, so a new scene with one of these prefixes is tested
  // without a change here.
  for (const std::string& name : Text::Split(Files::ReadText(SOURCE_DIR "/assets/Scene/scenes.txt").value(), "\n")) {
    const bool isTrip = name.starts_with("Place_") || name.starts_with("ActHero_") || name.starts_with("WorldBoss_");
    if (!isTrip) continue;
    Scene::Load(name);
    drive::Frames();
    EXPECT_TRUE(UISceneManager::IsInGame()) << name;
  }
  // Ends on a scene that is no trip, so the answer has to turn false again after all the true
  // ones.
  Scene::Load("Loading");
  drive::Frames();
  EXPECT_FALSE(UISceneManager::IsInGame());
}

}  // namespace
}  // namespace game
