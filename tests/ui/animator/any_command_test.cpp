/*
 * Checks that playing a clip shows its object, hides it at the end and calls back once, using an
 * inactive node with a clip of half a second and a count of the callbacks.
 */
#include "core/Debugger.h"
#include "engine/animator.h"
#include "ui/animator/UI_AnyCommand.h"
#include "ui/stage.h"

namespace game {
namespace {

class AnyCommand : public UiScene {
 protected:
  AnyCommand() {
    node->Add<ClipPlayer>()->clips = {
        Clip::FromText(R"(<clip name="flash" length="0.5"><key at="0" alpha="1"/></clip>)")};
    node->active(false);
  }
  ActionDefault Ended() {
    return [this] { ++ended; };
  }
  Ref<Node> node = Node::New("flash");
  Ref<UI_AnyCommand> player = UI_AnyCommand::Instance();
  int ended = 0;
};

TEST_F(AnyCommand, ShowsTheObjectWhileItsClipPlays) {
  Debugger::useLog = true;
  player->PlayAnimation(node, "none", Ended());
  EXPECT_FALSE(node->active());
  EXPECT_TRUE(drive::Logged("not found Anim.Clip!!!"));
  player->PlayAnimation(node, "Nil", Ended());
  drive::Run(0.4F);
  EXPECT_TRUE(node->active());
  EXPECT_EQ(0, ended);
  drive::Run(0.2F);
  EXPECT_FALSE(node->active());
  EXPECT_EQ(1, ended);
}

TEST_F(AnyCommand, CallsBackAfterAWait) {
  // The wait runs apart from the clip: at 0.3 s the callback has come, at 0.6 s the clip is over
  // and the node hidden.
  player->PlayAnimation(node, "flash", 0.2F, Ended());
  drive::Run(0.3F);
  EXPECT_TRUE(node->active());
  EXPECT_EQ(1, ended);
  drive::Run(0.3F);
  EXPECT_FALSE(node->active());
  player->PlayAnimation(node, "flash", Ended());
  // Stopping drops both the callback and the hiding, so the node stays active.
  player->Stop();
  drive::Run(1);
  EXPECT_TRUE(node->active());
  EXPECT_EQ(1, ended);
}

}  // namespace
}  // namespace game
