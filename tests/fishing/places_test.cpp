// The way from the house to a chosen place.
#include "engine/system/files.h"
#include "fishing/FishingScene.h"
#include "fishing/round/places/ViewTiny_NewGoFishing.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
namespace {

TEST_F(FishingScene, ThePlayerChoosesAPlace) {
  const std::string player = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(player, R"({"Base": {"Level": 20, "Exp": 200000}, "PlayData": {"CastingCnt": 1, "CatchCnt": 1, "IsSkipTut": 1, "MaxPlaceIdx": 1}})");
  server::Order(server, "player " + player);
  ASSERT_TRUE(Start());
  const Ref<Node> go = Node::FindTypes<IView_UI>().front()->node()->FindDeep("m_btnGoFishing1");
  ASSERT_TRUE(drive::Tap(go));
  drive::Run(2);
  drive::Picture("places");
  const auto choice = SingleView<ViewTiny_NewGoFishing>::Living();
  ASSERT_TRUE(choice);
  for (int i = 0; i < 2; ++i) {
    EXPECT_TRUE(drive::Tap(choice->node()->FindDeep("down")));
    drive::Run(1.5F);
  }
  drive::Picture("second place");
  EXPECT_TRUE(drive::Tap({70, 82}));
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  EXPECT_EQ(2, zq_UserInfo::Instance().m_iMapIdx);
}

}  // namespace
}  // namespace game
