// The little stories that players see at the water.
#include "engine/camera.h"
#include "engine/sound.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "quests/talk/ViewTiny_MainQuestTalk.h"
#include "scene/sound/VoiceCtrl_EtcS.h"
#include "tutorial/scenes/AnimSenceStartGme2.h"
#include "ui/mask/View_Masks.h"

namespace game {
namespace {

// The place has back what a scene takes from it.
bool IsGivenBack() {
  const bool isFree = Screen::on() && Time::scale() == 1 && !View_Masks::IsLock();
  return isFree && (!GameCameraCtrl::Instance || GameCameraCtrl::Instance->node()->active());
}

TEST(OpeningScene, ComesBeforeTheFirstWelcome) {
  const server::RunningServer server(Files::NewTemporaryFolder(), SOURCE_DIR "/assets/Config/dataIn.json",
                                     server::Newcomers::AreNew);
  Resources::assets(SOURCE_DIR "/assets");
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(server.port()));
  Scene::Load("Start");
  Ref<AnimSenceStartGme2> scene;
  ASSERT_TRUE(drive::Until([&] { return static_cast<bool>(scene = Node::FindType<AnimSenceStartGme2>()); }));
  const Ref<SoundSource> surroundings = VoiceCtrl_EtcS::Instance->BG_Ingame;
  const double begun = Time::real();
  for (int frame = 0; scene && frame < 60 * 20; ++frame) {
    if (frame % 12 == 0) drive::Picture("opening " + std::to_string(10000 + frame));
    drive::Frames();
    if (!scene || !scene->GetAnimState()) continue;
    EXPECT_FALSE(Screen::on() || Camera::Main() == GameCameraCtrl::Instance->MainCamera) << frame;
    EXPECT_EQ(0, surroundings->volume());
  }
  EXPECT_FALSE(scene);
  EXPECT_NEAR(12 + 0.3 * 9, Time::real() - begun, 0.3) << "the leap runs ten times as slowly";
  EXPECT_GT(surroundings->volume(), 0);
  drive::Run(0.5F);
  EXPECT_FALSE(SingleView<ViewTiny_MainQuestTalk>::IsLifeOn(true));
  drive::Picture("opening over");
  drive::Run(1.5F);
  EXPECT_TRUE(SingleView<ViewTiny_MainQuestTalk>::IsLifeOn(true) && IsGivenBack());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST(IntroScenes, EndWithoutAFishingPlace) {
  Resources::assets(SOURCE_DIR "/assets");
  for (const char* name : {"AnimSence_StratGame2"}) {
    SCOPED_TRACE(name);
    const Ref<Node> scene = Resources::Make(std::string("AnimSence/") + name);
    ASSERT_TRUE(scene);
    if (const Ref<IAnimPlay> player = scene->Below<IAnimPlay>(); !player->GetAnimState()) player->PlayAnim();
    drive::Run(17);
    EXPECT_FALSE(scene);
    EXPECT_TRUE(IsGivenBack());
  }
}

}  // namespace
}  // namespace game
