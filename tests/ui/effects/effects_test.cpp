/*
 * Checks small visual effects by letting frames pass and reading what they leave on the object,
 * such as material numbers, textures, mesh vertices or alpha. The effects are components that run
 * with the frames, so a test fills in their fields first and then drives time. Some are placed
 * below the popups, as they would be in a window.
 */
#include "engine/camera.h"
#include "engine/model.h"
#include "engine/order.h"
#include "engine/particles.h"
#include "engine/texture.h"
#include "ui/effects/ControRefreshLightEff.h"
#include "ui/effects/DrawLine.h"
#include "ui/effects/EffectFlowTexture.h"
#include "ui/effects/PageCurl.h"
#include "ui/effects/WindowEffects.h"
#include "ui/stage.h"

namespace game {
namespace {

class Effects : public UiScene {
 protected:
  static Ref<Picture> Shown(const std::string& name = "picture") {
    const Ref<Panel> panel = Node::New("panel", Popups())->Add<Panel>();
    return Node::New(name, panel->node())->Add<Picture>();
  }
};

TEST_F(Effects, LightSweepsAcrossThePicture) {
  const Ref<Picture> picture = Shown();
  picture->texture = Texture::New(40, 40);
  for (int y = 0; y < 40; ++y) {
    for (int x = 0; x < 40; ++x) picture->texture->pixel(x, y, {0.2F, 0.2F, 0.2F, 1});
  }
  const Ref<EffectFlowTexture> flow = picture->node()->Add<EffectFlowTexture>();
  drive::Frames();
  flow->PlayFlow(true);
  // Twenty frames bring the light to 0.4, about 0.02 a frame, so the way to 1 takes some fifty.
  // After sixty it is switched off, and three seconds later it shines again.
  drive::Frames(20);
  EXPECT_NEAR(0.4F, picture->material->number("_FlowLightOffset"), 0.05F);
  EXPECT_EQ(1, picture->material->number("_IsOpenFlowLight"));
  drive::Frames(40);
  EXPECT_EQ(0, picture->material->number("_IsOpenFlowLight"));
  drive::Run(3);
  EXPECT_EQ(1, picture->material->number("_IsOpenFlowLight"));
  flow->PlayFlow(false);
  const float stopped = picture->material->number("_FlowLightOffset");
  drive::Frames(5);
  EXPECT_EQ(stopped, picture->material->number("_FlowLightOffset"));
}

TEST_F(Effects, ShiningLightsPauseBetweenTwoRounds) {
  const Ref<Picture> light = Shown("DisTexture");
  light->node()->Add<ControRefreshLightEff>();
  int pictures = 0;
  // A round is 78 frames of 0.07 s, about 5.5 s, and the texture is there in 8 of them.
  for (int i = 0; i < 2 * 78; ++i) {
    drive::Frames(1, 0.07F);
    pictures += static_cast<bool>(light->texture);
  }
  EXPECT_EQ(2 * 8, pictures);
}

TEST_F(Effects, HeldOnesWaitForTheWindow) {
  const Ref<Node> effect = Node::NewTemplate("stars");
  effect->Add<Particles>();
  const Ref<Node> holder = Node::New("holder", Popups());
  // Inactive while its fields are set, so that the effect wakes up with them.
  holder->active(false);
  const Ref<AutoEffRendUp> held = holder->Add<AutoEffRendUp>();
  held->m_particle = effect;
  held->bNewOpen = true;
  holder->active(true);
  ASSERT_TRUE(holder->Find("stars"));
  EXPECT_EQ(3200, holder->Find("stars")->Get<Particles>()->material->queue);
  drive::Frames();
  EXPECT_FALSE(holder->active());
}

TEST_F(Effects, PagesCurlOverACone) {
  const Ref<Renderer> page = Node::New("page")->Add<Renderer>();
  page->mesh = Ptr<Mesh>::New();
  page->mesh->vertices = {{1, 0, 0}, {0, 1, 0}, {0, 0, 0}};
  page->mesh->triangles = {0, 1, 2};
  const Ref<PageCurl> curl = page->node()->Add<PageCurl>();
  drive::Frames();
  EXPECT_EQ(Vec3(1, 0, 0), page->mesh->vertices[0]);
  curl->theta = Math::Pi / 4;
  curl->rho = 30;
  drive::Frames();
  const std::vector<Vec3>& vertices = page->mesh->vertices;
  // The page lies on a cone with its tip at the origin. For (1, 0, 0) the distance to the tip is 1
  // and the radius sin 45° = 0.7071; the angle is (pi / 2) / 0.7071 = 2.2214, and its sine times
  // the radius gives x = 0.5626. The point (0, 1, 0) has the angle 0 and stays.
  EXPECT_LT(Math::Distance({0.5626F, 0.1972F, 0.8028F}, vertices[0]), 1e-3F);
  EXPECT_LT(Math::Distance({0, 1, 0}, vertices[1]), 1e-3F);
  EXPECT_EQ(Vec3(0), vertices[2]);
  EXPECT_NEAR(30, page->node()->localEuler().y, 1e-3F);
}

TEST_F(Effects, LinesJoinTwoObjects) {
  const Ref<Sprite> sprite = Node::New("line")->Add<Sprite>();
  const Ref<DrawLine> line = sprite->node()->Add<DrawLine>();
  line->m_tfStart = Node::New("start");
  line->m_tfEnd = Node::New("end");
  // The z of 3 must not count: the length is the root of 30 * 30 + 40 * 40, which is 50, and 30 /
  // 50 = 0.6 is the x of the direction.
  line->m_tfEnd->localPosition({30, 40, 3});
  drive::Frames();
  EXPECT_FLOAT_EQ(1, sprite->alpha());
  EXPECT_FLOAT_EQ(50, sprite->width());
  EXPECT_EQ(Vec3(15, 20, 0), sprite->node()->position());
  EXPECT_NEAR(0.6F, sprite->node()->right().x, 1e-5F);
  Destroy(line->m_tfEnd);
  drive::Frames();
  EXPECT_FLOAT_EQ(0, sprite->alpha());
}

}  // namespace
}  // namespace game
