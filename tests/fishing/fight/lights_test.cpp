/*
 * Runs the small lights and handles of the fight's display for chosen lengths of time and looks at
 * what shows. The first test drives its row through the shared TargetFishing::FishState, while the
 * other two call their components directly. Lit turns a row of widgets into booleans, so that
 * whole patterns can be compared at once.
 */
#include <gmock/gmock.h>

#include "engine/resources.h"
#include "engine/testing.h"
#include "engine/widgets.h"
#include "fishing/fight/lights/Sub_PowerPointerLight.h"
#include "fishing/fight/lights/pointers.h"
#include "fishing/round/TargetFishing.h"

namespace game {
namespace {

using testing::Each;
using testing::ElementsAre;

std::vector<bool> Lit(const std::vector<Ref<Widget>>& lights) {
  std::vector<bool> lit;
  // Any alpha above zero counts, so a light that is still fading in or out is lit.
  for (const Ref<Widget>& light : lights) lit.push_back(light->alpha() > 0);
  return lit;
}

TEST(FightLights, RunOrFlashByTheCycleOfTheFight) {
  Resources::assets(SOURCE_DIR "/assets");
  const Ref<Node> row = Resources::Load<Template>("View/VInGame/Hp")->root->FindDeep("cycle")->Copy();
  std::vector<Ref<Widget>> lights = row->AllBelow<Widget>();
  lights.erase(lights.begin());  // what they stand on

  TargetFishing::FishState = FSMRule::Fighting1StepCycle_R;  // a step in a quarter of a second
  drive::Run(0.35F);
  EXPECT_THAT(Lit(lights), ElementsAre(true, false, false, false, false));
  // 0.35 + 0.25 = 0.6 seconds: one step further than at the first check.
  drive::Run(0.25F);
  EXPECT_THAT(Lit(lights), ElementsAre(false, true, false, false, false));
  TargetFishing::FishState = FSMRule::DizzyCycle_R;  // flashes once
  drive::Run(0.3F);
  EXPECT_THAT(Lit(lights), Each(true));
  drive::Run(3);
  EXPECT_THAT(Lit(lights), Each(false));
  TargetFishing::FishState = FSMRule::DirectionalJumpCycle_R;  // twice, the second time for longer
  drive::Run(0.2F);
  EXPECT_THAT(Lit(lights), Each(true));
  // 1.3 seconds after the change, which must fall within the second flash.
  drive::Run(1.1F);
  EXPECT_THAT(Lit(lights), Each(true));
  drive::Run(3);
  EXPECT_THAT(Lit(lights), Each(false));
}

TEST(FightLights, PointsOfPowerFlashWhenTheyGrow) {
  const Ref<Node> node = Node::New("Power");
  const auto power = node->Add<Sub_PowerPointerLight>();
  for (int i = 0; i < 3; ++i) power->arrWidget.push_back(Node::New("light", node)->Add<Widget>());
  power->Close();
  power->RefreshPowerPointerNum(2);
  drive::Run(0.3F);
  EXPECT_THAT(Lit(power->arrWidget), ElementsAre(true, true, false));
  drive::Run(1);
  EXPECT_THAT(Lit(power->arrWidget), Each(false));
  // From 2 down to 1: a smaller count lights nothing, not even the first point.
  power->RefreshPowerPointerNum(1);
  drive::Run(0.3F);
  EXPECT_THAT(Lit(power->arrWidget), Each(false)) << "fewer than before";
}

TEST(FightLights, AHandleBendsWithItsMirrorImage) {
  const Ref<Node> node = Node::New("Bend");
  const auto bend = node->Add<SubCtrl_BendSValue>();
  bend->Handle = Node::New("handle", node);
  bend->Target = Node::New("target", node);
  // Below the range: -3 is read back as 0.
  bend->ValueToNew(-3);
  EXPECT_EQ(0, bend->ValueToNew());
  // 280 degrees is the same as -80, the mirror image of the target's 80.
  EXPECT_NEAR(280, bend->Handle->localEuler().z, 0.01);
  EXPECT_NEAR(80, bend->Target->localEuler().z, 0.01);
}

}  // namespace
}  // namespace game
