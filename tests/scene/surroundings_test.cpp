/*
 * Checks that the things around the player move and react: leaves, birds, the sea, an eagle,
 * cranes, mist, a boat, a school of fish and the film on the water. The scene tests enter a place
 * by number, find an object by its type, let time run and compare positions, counts or flags with
 * those before. The last two tests build their own nodes without a place and destroy them at the
 * end.
 */
#include "fishing/FishingScene.h"

#include "engine/environment.h"
#include "engine/model.h"
#include "engine/particles.h"
#include "engine/physics.h"
#include "engine/texture.h"
#include "scene/SceneAni.h"
#include "scene/SceneObject.h"
#include "scene/day/SceneEnvCtrl.h"
#include "scene/decor/FourSenceAnim.h"
#include "scene/decor/MistController.h"
#include "scene/decor/SceneLeafCtr02.h"
#include "scene/decor/animals.h"
#include "scene/decor/flocks.h"
#include "scene/decor/surfaces.h"
#include "scene/water/Boyancy.h"
#include "scene/water/WaterAWaterS.h"

namespace game {
namespace {

class SurroundingsScene : public FishingScene {};

TEST_F(SurroundingsScene, LeavesFallUntilAFishIsOnTheHook) {
  ASSERT_TRUE(Enter(4));
  const Ref<SceneLeafCtr02> leaves = Node::FindType<SceneLeafCtr02>();
  ASSERT_TRUE(leaves);
  const auto fall = [&] { return leaves->leaf1->active() && leaves->leaf2->active(); };
  SceneAni::isPlayAni = true;  // somebody leaves the screen of a lost fight
  drive::Run(4);
  ASSERT_TRUE(fall());
  EXPECT_GT(leaves->leaf1->Get<Particles>()->count(), 5);
  drive::Picture("leaves");
  GameMainCtrl::Instance->ChangeRule(FSMRule::GameHook_R);
  drive::Frames(2);
  EXPECT_FALSE(fall());
  // The flag is a request that is cleared when it is taken up, so finding it false two frames
  // later shows that it was noticed.
  SceneAni::isPlayAni2 = true;  // a lost fight shows them once more
  drive::Frames(2);
  EXPECT_FALSE(SceneAni::isPlayAni2);
}

TEST_F(SurroundingsScene, BirdsFlyAndTheStormRaisesTheSea) {
  ASSERT_TRUE(Enter(1));
  const Ref<BirdScript> bird = Node::FindType<BirdScript>();
  ASSERT_TRUE(bird);
  const Vec3 place = bird->node()->position();
  // The angle and the position are kept before time runs, so that the flapping of the wing and the
  // flight of the whole bird are judged separately.
  const float wing = bird->node()->Find("right")->localEuler().z;
  drive::Run(0.2F);
  EXPECT_NE(wing, bird->node()->Find("right")->localEuler().z);
  EXPECT_GT(Math::Distance(place, bird->node()->position()), 0.3F);
  const Ref<Wind> wind = Node::FindType<Wind>();
  ASSERT_TRUE(wind);
  // The calm waves are measured after two frames, and the storm gets two as well before it is
  // compared. It must set the sea's strength to 4 and raise the waves by more than three tenths.
  drive::Frames(2);
  const float calm = Environment::Get().waves;
  drive::Picture("birds");
  wind->ForceStorm(true);
  drive::Frames(2);
  EXPECT_FLOAT_EQ(Node::FindType<Ocean>()->strength(), 4);
  EXPECT_GT(Environment::Get().waves, calm * 1.3F);
  drive::Picture("storm");
  wind->ForceStorm(false);

  // The eagle crosses the view on a path of its own.
  const Ref<FourSenceAnim> eagle = Node::FindType<FourSenceAnim>();
  EXPECT_FALSE(eagle->goYing->active());
  // The eagle need not appear at a fixed moment, so up to 300 frames are run until it does. Using
  // the longest frame allowed covers the most time with the fewest steps.
  for (int i = 0; i < 300 && !eagle->goYing->active(); ++i) drive::Frames(1, Time::LongestFrame);
  ASSERT_TRUE(eagle->goYing->active());
  const Vec3 begin = eagle->goYing->position();
  drive::Run(2);
  EXPECT_GT(Math::Distance(begin, eagle->goYing->position()), 5);
  drive::Picture("eagle");

  const Ref<SceneObject> scene = Node::FindType<SceneObject>();
  scene->FishingSceneCtrl(true);
  drive::Frames(2);
  drive::Picture("begin");
  EXPECT_TRUE(Node::FindActive("SceneBegin(Clone)"));
  // Leaving for another scene has to take the opening's node away with it.
  Scene::Load("UIMain");
  drive::Frames(3);
  EXPECT_FALSE(Node::FindActive("SceneBegin(Clone)"));
}

TEST_F(SurroundingsScene, CranesPassByDayAndMistGathers) {
  ASSERT_TRUE(Enter(9));
  const Ref<SceneEnvCtrl> clock = SceneEnvCtrl::Instance;
  clock->m_bAutoSwitch = false;
  clock->Notify(DayState::baitian);
  const Ref<Node> cranes = Node::FindType<SecondSenceAnim>()->node();
  // The crane followed is Child(1), so the wait goes on until there are two children, for twelve
  // seconds at most.
  for (int second = 0; second < 12 && cranes->childCount() < 2; ++second) drive::Run(1);
  ASSERT_GE(cranes->childCount(), 2U);
  const Ref<Node> crane = cranes->Child(1);
  const float begin = crane->position().x;
  drive::Run(2);
  // Four units in two seconds: the crane flies towards greater x at more than two units a second.
  EXPECT_GT(crane->position().x, begin + 4);
  clock->Notify(DayState::bangwan);
  // No frame runs between the notice and this check, so the dark tint has to be set during Notify
  // itself.
  EXPECT_LT(crane->Below<Renderer>()->tint.b, 0.2F);

  ZqUtil::GoFishing(7, false, true, "");
  // The next place is not there as soon as GoFishing returns, so the mist's controller is waited
  // for before time is counted.
  ASSERT_TRUE(drive::Until([] { return Node::FindType<MistController>() != nullptr; }));
  drive::Run(3);
  const Ref<Node> mist = Node::FindTagged("Player");
  EXPECT_GE(mist->childCount(), 2U);
  drive::Run(20);
  EXPECT_LT(mist->childCount(), 20U);  // it dissolves
}

TEST(Surroundings, ABoatFloatsUntilItSinks) {
  const Ref<Node> sea = Node::New("sea");
  sea->tag("Ocean");
  sea->Add<Ocean>();
  const Ref<Node> boat = Node::New("boat");
  // The body's own gravity is off, so the way from height 2 down to about -1 is the work of
  // Boyancy.
  boat->Add<Body>()->gravity = false;
  boat->Add<Collider>()->size = {1, 1, 3};
  const Ref<Boyancy> buoyancy = boat->Add<Boyancy>();
  boat->position({0, 2, 0});
  Random::Draws({1, 1, 1, 1});  // it takes in water evenly
  drive::Run(20);
  EXPECT_NEAR(boat->position().y, -1, 0.3F);  // its springs stand a unit above its middle
  const float floating = boat->position().y;
  buoyancy->Sink(true);
  drive::Run(20);
  // Sinking is measured against the height reached while floating: from -1 the boat has to end
  // below -1.4.
  EXPECT_LT(boat->position().y, floating - 0.4F);
  Destroy(boat);
  Destroy(sea);
}

TEST(Surroundings, SchoolsAndFilmsGoOn) {
  const Ref<Node> school = Node::New("school");
  school->Add<Body>()->gravity = false;
  const Ref<FishLeaderScript> leader = school->Add<FishLeaderScript>();
  leader->halfaway = {0, 0, 30};
  leader->away = {0, 0, 60};
  drive::Run(0.5F);
  EXPECT_GT(school->position().z, 5);
  // Passing 48 and then falling below 11 shows that the leader swims out towards the far point and
  // turns back, without fixing where it turns.
  EXPECT_TRUE(drive::Until([&] { return school->position().z > 48; }));
  EXPECT_TRUE(drive::Until([&] { return school->position().z < 11; }));
  leader->halfaway = leader->away = school->position();  // all in reach: it must not hang
  drive::Run(1);

  const Ref<Node> surface = Node::New("surface");
  const Ref<Renderer> renderer = surface->Add<Renderer>();
  renderer->mesh = Mesh::Ready("plane");
  renderer->shared = Material::New("Water");
  const std::vector<Ptr<Texture>> film{Texture::New(1, 1), Texture::New(1, 1)};
  const Ref<WaterAWaterS> water = surface->Add<WaterAWaterS>();
  // An empty film is allowed and leaves the material without a texture.
  water->LoadOn({});
  EXPECT_FALSE(renderer->material()->texture());
  water->LoadOn(film);  // fewer than the 48 it expects
  EXPECT_EQ(renderer->material()->texture(), film[0]);
  // Seeing the second picture and then the first again shows that the film wraps after the two it
  // really has.
  EXPECT_TRUE(drive::Until([&] { return renderer->material()->texture() == film[1]; }));
  EXPECT_TRUE(drive::Until([&] { return renderer->material()->texture() == film[0]; }));
  // The film is stopped while its first picture shows, so finding that picture a second later
  // proves that the pause holds while the flow goes on.
  water->Pause();
  const Ref<UVMove> flow = surface->Add<UVMove>();
  flow->uvMove = {0.5F, 0};
  flow->uvMaskMove = {0.1F, 0};
  drive::Run(1);
  EXPECT_EQ(renderer->material()->texture(), film[0]);
  // Half a unit a second for one second gives 0.5, and the tolerance allows for the length of a
  // frame.
  EXPECT_NEAR(renderer->material()->offset().x, 0.5F, 0.05F);
  EXPECT_EQ(renderer->material()->offset("_MaskTex").x, 0);
  Destroy(surface);
  Destroy(school);
}

}  // namespace
}  // namespace game
