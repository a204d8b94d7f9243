/*
 * Tests two services of PreStart: how visible it makes the main quest's panel, and routines that
 * go on after a scene change. The fixture writes a small layout to a temporary file, reads it as a
 * template and copies it, which gives a PreStart with just the quest's panel below it. The tests
 * then call that component directly.
 */
#include "boot/PreStart.h"
#include "engine/system/files.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "quests/NewMainQuest.h"
#include "ui/stage.h"

namespace game {
namespace {

// A start-up object with the main quest's panel.
class StartServices : public UiScene {
 protected:
  StartServices() {
    Resources::assets(SOURCE_DIR "/assets");
    const std::string file = Files::NewTemporaryFolder() + "/Start.xml";
    Files::Write(file,
                 R"(<node component="PreStart" without="UIRoot UI_camera3D m_UILoading m_texMain m_texLogo
                                                             m_LoginUI _goEvt m_Plugins m_PluginsR lbl_Debug">
                            <copy id="NewMainQuest" of="View/NewMainQuest"/>
                          </node>)");
    const Ref<Node> made = Layouts::ReadTemplate(file)->Copy();
    start = made->Get<PreStart>();
    panel = made->Below<Panel>();
  }
  Ref<PreStart> start;
  Ref<Panel> panel;
};

TEST_F(StartServices, ShowTheMainQuestWhereItCanBePlayed) {
  // Each case sets the panel to "before" first, so expecting that value means that OpenMainQuest
  // leaves the alpha alone. This happens with a plot and neither race nor hero event; hiding uses
  // 0.001, not zero.
  constexpr float unseen = 0.001F, before = 0.5F;
  const struct {
    RaceType race;
    bool hero, plot;
    float alpha;
  } cases[] = {{RaceType::Null, false, false, 1},
               {RaceType::Null, false, true, before},
               {RaceType::Weight, false, true, unseen},
               {RaceType::Null, true, false, unseen}};
  for (const auto& each : cases) {
    Race::Type = each.race;
    zq_ActHeroFishing::isActHero = each.hero;
    start->isPlot = each.plot;
    panel->alpha(before);
    start->OpenMainQuest();
    EXPECT_EQ(each.alpha, panel->alpha());
  }
  // With the quest destroyed, opening it again must do no harm and no reward may be reported.
  start->DestroyMainQuest();
  start->OpenMainQuest();
  EXPECT_FALSE(start->IsReceiveReward());
}

TEST_F(StartServices, RunRoutinesThatOutliveTheirScene) {
  int ran = 0;
  PreStart::GoCoroutine(start->WaitNet(0.5F, [&ran] { ++ran; }));
  // The two routines add different amounts, so the sum tells them apart: 1 is right, 11 would mean
  // that the stop failed, and 0 that the scene change ended the first one too.
  const RoutineHandle stopped = PreStart::GoCoroutine(start->WaitNet(0.5F, [&ran] { ran += 10; }));
  PreStart::EndCoroutine(stopped);
  Scene::Load("Loading");
  drive::Run(1);
  EXPECT_EQ(1, ran);
}

}  // namespace
}  // namespace game
