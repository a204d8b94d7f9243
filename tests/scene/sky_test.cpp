// The layers of the sky at a real place, through the states of the day.
#include "engine/environment.h"
#include "engine/model.h"
#include "engine/texture.h"
#include "fishing/FishingScene.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "player/zq_UserInfo.h"
#include "scene/day/SceneObserverLightSourceCtr.h"
#include "scene/day/light.h"
#include "scene/day/sky/SceneObserver.h"
#include "scene/day/sky/moving.h"
#include "scene/day/sky/night_sky.h"
#include "scene/water/WaterAWaterS.h"

namespace game {
namespace {

// Enters place 2 and stops the clock's own switching, so that states change only through Turn or
// Notify. The member picture belongs to the layer made last by Layer(), so a test with two layers
// has to keep the first one's picture before it makes the second.
class SkyTest : public FishingScene {
 protected:
  void SetUp() override {
    ASSERT_TRUE(Enter(2));
    clock = SceneEnvCtrl::Instance;
    clock->m_bAutoSwitch = false;
  }

  void Turn(DayState state, float seconds) {
    clock->Notify(state);
    drive::Run(seconds);
  }

  // A layer of its own, told of each state like those of the place.
  template <class T>
  Ref<T> Layer() {
    const Ref<Node> node = Node::New("layer", clock->node());
    picture = node->Add<SpriteMeshInstance>();
    const Ref<T> layer = node->Add<T>();
    clock->AddObserver(layer);
    return layer;
  }

  float Number(std::string_view name) const { return picture->sharedMaterial()->number(name); }

  Ref<SceneEnvCtrl> clock;
  Ref<SpriteMeshInstance> picture;
};

TEST_F(SkyTest, StarsMoonAndWaterComeWithTheNight) {
  Turn(DayState::baitian, 4);
  // The stars' node is off by day, so the search has to include inactive nodes to find it.
  const Ref<SceneObserverCloudMove> stars = clock->node()->Below<SceneObserverCloudMove>(Node::Inactive);
  const Ref<SceneObserverLightSourceCtr> sun = Node::FindType<SceneObserverLightSourceCtr>();
  const auto shown = [](const Ref<Component>& layer) { return layer->Get<SpriteMeshInstance>()->spriteMesh(); };
  ASSERT_TRUE(stars && sun);
  EXPECT_FALSE(stars->node()->active());
  // The day's disc is kept so that the night can be shown to use another one and the next day to
  // bring the same one back.
  const Ptr<Texture> disc = shown(sun);
  const Ref<Renderer> water = Node::FindType<WaterAWaterS>()->Get<Renderer>();
  const float bright = water->material()->number("_Value");
  EXPECT_TRUE(disc);

  Turn(DayState::wanshang, 5);
  EXPECT_TRUE(stars->node()->active());
  EXPECT_NE(disc, shown(sun));
  // The water must lose more than three tenths of its value: from 1.0 it would have to fall below
  // 0.7.
  EXPECT_LT(water->material()->number("_Value"), bright * 0.7F);
  // The glow of the quiet night is the base for the next step, where ChangeLightYun has three
  // seconds to raise its blue part by more than a tenth.
  const float calm = Environment::Get().glow.b;
  ASSERT_EQ(sun, GameCameraCtrl::Instance->m_LightSourceCtr);
  sun->ChangeLightYun(true);
  drive::Run(3);
  EXPECT_GT(Environment::Get().glow.b, calm * 1.1F);

  // Without isNeedWanshang, being told of the night again hides the light and takes its glow to
  // zero within a tenth of a second. The day then has to bring the node back.
  sun->isNeedWanshang = false;
  Turn(DayState::wanshang, 0.1F);
  EXPECT_FALSE(sun->node()->active());
  EXPECT_EQ(0, Environment::Get().glow.b);
  Turn(DayState::baitian, 4);
  EXPECT_TRUE(sun->node()->active());
  EXPECT_EQ(disc, shown(sun));
  EXPECT_FALSE(stars->node()->active());
}

TEST_F(SkyTest, PicturesFadeIntoEachOther) {
  const Ref<SceneObserver> layer = Layer<SceneObserver>();
  const std::vector<Ptr<Texture>> pictures{Texture::New(1, 1), Texture::New(1, 1), Texture::New(1, 1)};
  picture->ArrSpriteMesh(pictures);
  // The layer raises the queue of its material by 1000, so 3799 set here is found as 4799 below.
  picture->sharedMaterial()->queue = 3799;
  Turn(DayState::baitian, 0.1F);  // the first one is there at once
  EXPECT_EQ(0, Number("_Blend"));
  EXPECT_EQ(pictures[0], picture->sharedMaterial()->texture());
  EXPECT_EQ(4799, picture->sharedMaterial()->queue);
  // After one second the blend is near one half, so a whole fade takes about two seconds.
  Turn(DayState::bangwan, 1);
  EXPECT_NEAR(0.5F, Number("_Blend"), 0.03F);
  // Together 1 and 1.2 seconds exceed the fade's two. If the repeated state began the fade anew,
  // the blend would be only about 0.6 here.
  Turn(DayState::bangwan, 1.2F);  // told again, it goes on
  EXPECT_EQ(1, Number("_Blend"));
  EXPECT_EQ(pictures[1], picture->sharedMaterial()->texture("_Texture2"));
  // This fade runs the other way: the new picture goes into the main texture and the blend falls
  // from 1 back to 0, so the picture in _Texture2 can stay where it is.
  Turn(DayState::wanshang, 2.2F);
  EXPECT_EQ(0, Number("_Blend"));
  EXPECT_EQ(pictures[2], picture->sharedMaterial()->texture());
}

// As for a player who arrives a moment before the night.
TEST_F(SkyTest, TheLaterOfTwoStatesHolds) {
  zq_UserInfo::m_MainTen->FightingStyle = 0;
  const std::vector<Ptr<Texture>> pictures{Texture::New(1, 1), Texture::New(1, 1), Texture::New(1, 1)};
  const Ref<SceneObserver> layer = Layer<SceneObserver>();
  const Ref<SpriteMeshInstance> fading = picture;
  const Ref<SceneObserverSky2> stars = Layer<SceneObserverSky2>();
  for (const Ref<SpriteMeshInstance>& one : {fading, picture}) one->ArrSpriteMesh(pictures);
  // No time passes between the two states, so the night arrives while the fade to the evening has
  // hardly begun.
  clock->Notify(DayState::bangwan);
  Turn(DayState::wanshang, 4);
  const Ptr<Material> material = fading->sharedMaterial();
  // The slot that holds the final picture depends on how the fades ended, so the blend decides: at
  // 1 it is _Texture2, otherwise _MainTex.
  EXPECT_EQ(pictures[2], material->texture(material->number("_Blend") == 1 ? "_Texture2" : "_MainTex"));
  EXPECT_TRUE(stars->node()->active());
  EXPECT_EQ(pictures[2], picture->spriteMesh());
}

TEST_F(SkyTest, TheOtherStyleHasSkiesThatRun) {
  const auto style = [](int style) { zq_UserInfo::m_MainTen->FightingStyle = style; };
  const std::vector<Ptr<Texture>> pictures{Texture::New(1, 1), Texture::New(1, 1), Texture::New(1, 1),
                                           Texture::New(1, 1)};
  const Ref<SceneObserverSkyMoveCtr> strip = Layer<SceneObserverSkyMoveCtr>();
  const Ref<SpriteMeshInstance> stripPicture = picture;
  const Ref<SceneObserverSky2_06> lights = Layer<SceneObserverSky2_06>();
  for (const Ref<SpriteMeshInstance>& one : {stripPicture, picture}) one->ArrSpriteMesh(pictures);
  style(0);
  Turn(DayState::baitian, 1);
  EXPECT_TRUE(strip->node()->active());
  EXPECT_NE(0, stripPicture->sharedMaterial()->offset().x);
  // Looks at the pictures of the lights, the layer made last, and fetches the material anew at
  // each call so that a changed blend or texture is seen.
  const auto isShown = [&](std::size_t index) {
    const Ptr<Material> material = picture->sharedMaterial();
    return material->texture(Number("_Blend") == 1 ? "_Texture2" : "_MainTex") == pictures[index];
  };
  // One notice is enough for the whole night: picture 1 is there after three seconds, and 2 and 3
  // follow in the next two waits of five seconds each.
  Turn(DayState::wanshang, 3);
  EXPECT_TRUE(isShown(1));
  drive::Run(5);
  EXPECT_TRUE(isShown(2));
  drive::Run(5);
  EXPECT_TRUE(isShown(3));
  // The style is set before the state is told, and a tenth of a second later both layers must be
  // off.
  style(1);
  Turn(DayState::baitian, 0.1F);
  EXPECT_FALSE(strip->node()->active());
  EXPECT_FALSE(lights->node()->active());
}

}  // namespace
}  // namespace game
