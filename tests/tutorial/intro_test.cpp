// The little stories that players see at the water.
#include "engine/camera.h"
#include "engine/sound.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "quests/talk/ViewTiny_MainQuestTalk.h"
#include "scene/CameraSubst.h"
#include "scene/sound/VoiceCtrl_EtcS.h"
#include "tutorial/scenes/AnimSenceStartGme2.h"
#include "ui/mask/View_Masks.h"

namespace game {
namespace {

// The place has back what a scene takes from it.
bool IsGivenBack() {
  // All three have to hold at once: the screen on, time at its normal pace and no lock left on the
  // masks.
  const bool isFree = Screen::on() && Time::scale() == 1 && !View_Masks::IsLock();
  // Where there is no camera controller, there is no camera to give back, and that counts as given
  // back.
  return isFree && (!GameCameraCtrl::Instance || GameCameraCtrl::Instance->node()->active());
}

// Follows a new player from the Start scene to the first talk. The server has to run before
// URL::Use, which needs its port.
TEST(OpeningScene, ComesBeforeTheFirstWelcome) {
  const server::RunningServer server(Files::NewTemporaryFolder(), SOURCE_DIR "/assets/Config/dataIn.json",
                                     server::Newcomers::AreNew);
  Resources::assets(SOURCE_DIR "/assets");
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(server.port()));
  Scene::Load("Start");
  Ref<AnimSenceStartGme2> scene;
  ASSERT_TRUE(drive::Until([&] { return static_cast<bool>(scene = Node::FindType<AnimSenceStartGme2>()); }));
  const Ref<SoundSource> surroundings = VoiceCtrl_EtcS::Instance->BG_Ingame;
  // Real time, because the scene slows the game's own clock: 0.3 s at a tenth of the pace last 3
  // s, which is 2.7 s more, so 12 s become 14.7 s.
  const double begun = Time::real();
  // The reference turns false once the scene is destroyed, which ends the loop. The limit of 1200
  // frames makes a scene that never ends fail below instead of hanging the test.
  for (int frame = 0; scene && frame < 60 * 20; ++frame) {
    // Adding 10000 keeps the numbers at five digits, so the pictures sort in the order they were
    // taken.
    if (frame % 12 == 0) drive::Picture("opening " + std::to_string(10000 + frame));
    drive::Frames();
    if (!scene || !scene->GetAnimState()) continue;
    EXPECT_FALSE(Screen::on() || Camera::Main() == GameCameraCtrl::Instance->MainCamera) << frame;
    EXPECT_EQ(0, surroundings->volume());
  }
  EXPECT_FALSE(scene);
  EXPECT_NEAR(12 + 0.3 * 9, Time::real() - begun, 0.3) << "the leap runs ten times as slowly";
  EXPECT_GT(surroundings->volume(), 0);
  // Half a second after the scene the talk must not be up yet; after two seconds it must.
  drive::Run(0.5F);
  EXPECT_FALSE(SingleView<ViewTiny_MainQuestTalk>::IsLifeOn(true));
  drive::Picture("opening over");
  drive::Run(1.5F);
  EXPECT_TRUE(SingleView<ViewTiny_MainQuestTalk>::IsLifeOn(true) && IsGivenBack());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

class IntroScenes : public FishingScene, public testing::WithParamInterface<const char*> {};

TEST_P(IntroScenes, Play) {
  ASSERT_TRUE(Enter());
  const Ref<Node> scene =
      Resources::Make(std::string("AnimSence/") + GetParam(), FSMManager::GetGameCoreCtrl()->AnimScene);
  ASSERT_TRUE(scene);
  drive::Run(1);
  const Ref<IAnimPlay> player = scene->Below<IAnimPlay>();
  ASSERT_TRUE(player);
  // A scene that already plays is not started a second time.
  if (!player->GetAnimState()) player->PlayAnim();
  for (int frame = 0; scene && frame < 60 * 20; ++frame) {
    if (frame % 12 == 0) drive::Picture(std::string(GetParam()) + " " + std::to_string(10000 + frame));
    drive::Frames();
  }
  EXPECT_TRUE(!scene && IsGivenBack());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}
INSTANTIATE_TEST_SUITE_P(Each, IntroScenes, testing::Values("AnimSence1", "AnimSence_StratGame"));

// Taps the reward of the quest before away, and through the story until that gives way to what it tells of.
TEST_F(FishingScene, AQuestShowsTheShadowBelowTheBoat) {
  const std::string save = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(save, R"({"Base": {"Exp": 600}, "FreeGiftInfo": {"lv_5": {"State": 1}}, 
                         "PlayData": {"CastingCnt": 99, "CatchCnt": 60, "IsSkipTut": 1,
                         "MaxPlaceIdx": 1}, "Quest": {"ID": "Q01011", "Progress": -1}})");
  server::Order(server, "player " + save);
  ASSERT_TRUE(Enter());
  // A reference into the list, not a copy: a copy taken now would stay empty if the scene is put
  // into its slot later.
  const auto& scene = FSMManager::GetGameCoreCtrl()->animSceneList[1];
  for (int tap = 0; tap < 40 && !(scene && scene->GetAnimState()); ++tap) {
    drive::Run(0.5F);
    drive::Tap({0, -394});
  }
  ASSERT_TRUE(scene && scene->GetAnimState());
  for (int frame = 0; scene && frame < 60 * 10; ++frame) {
    if (frame % 12 == 0) drive::Picture("shadow " + std::to_string(10000 + frame));
    drive::Frames();
  }
  EXPECT_TRUE(!scene && IsGivenBack());
  drive::Run(1);
  drive::Picture("shadow quest");
  EXPECT_TRUE(CameraSubst::BlurEnabled()) << "the story goes on";
  EXPECT_TRUE(drive::Until([] { return !SingleView<ViewTiny_MainQuestTalk>::IsLifeOn(true); }));
}

TEST(IntroScenesAlone, EndWithoutAFishingPlace) {
  Resources::assets(SOURCE_DIR "/assets");
  // Hands back a reference that is false if the scene has destroyed itself within the given
  // seconds.
  const auto play = [](const std::string& name, float seconds) {
    const Ref<Node> scene = Resources::Make("AnimSence/" + name);
    const Ref<IAnimPlay> player = scene->Below<IAnimPlay>();
    if (!player->GetAnimState()) player->PlayAnim();
    drive::Run(seconds);
    return scene;
  };
  for (const char* name : {"AnimSence_StratGame2", "AnimSence_StratGame", "AnimSence1", "AnimSence2"}) {
    EXPECT_TRUE(!play(name, 17) && IsGivenBack()) << name;
  }
  // Long frames of 0.2 s must not step over the splash, the moment when out and in are both
  // active. One such frame is enough.
  for (const float frame : {Time::StandardFrame, 0.2F}) {
    const Ref<Node> shadow = play("AnimSence2", 1);
    const Ref<Node> out = shadow->FindDeep("out"), in = shadow->FindDeep("in");
    bool hasSplashed = false;
    // The shadow is asked first, so out and in are not touched once they have gone with it.
    for (float time = 0; shadow && time < 15; time += frame) {
      hasSplashed = hasSplashed || (out->activeSelf() && in->activeSelf());
      drive::Frames(1, frame);
    }
    EXPECT_TRUE(!shadow && hasSplashed) << "in frames of " << frame << " s";
  }

  // Eleven seconds in, time is slowed and the screen is off. Destroying the scene there must give
  // everything back at once, as no frame runs before the check.
  const Ref<Node> scene = play("AnimSence_StratGame2", 11);
  EXPECT_TRUE(Time::scale() < 1 && !Screen::on());
  DestroyNow(scene);
  EXPECT_TRUE(IsGivenBack());
}

}  // namespace
}  // namespace game
