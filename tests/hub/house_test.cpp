// The house screen.
//   PICTURES=/tmp/pictures ./test House     saves what it looks like
#include "hub/UI_House.h"

#include "boot/View_GameStartLoading.h"
#include "hub/flyingRewards.h"
#include "net/session/URL.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "player/topbar/stage.h"
#include "server/client.h"

namespace game {
namespace {

using House = PlayerScene;

TEST_F(House, ShowsWhatThePlayerOwnsAndGains) {
  Player().m_nGold(2500);
  Player().m_nCash(120);
  Player().m_nEnergy(9);
  Player().m_iExp(340);
  zq_UserInfo::Instance().SetLevel(4);
  const Ref<UI_House> house = SingleView<UI_House>::Instance();
  house->In();
  drive::Run(3);
  const auto shown = [&house](std::string_view counter) {
    return TextOf(house->node()->FindDeep(counter), "m_lblContent");
  };
  EXPECT_EQ("2500", shown("Gold"));
  EXPECT_EQ("120", shown("Jewel"));
  EXPECT_EQ("9/12", shown("Energy"));

  // Rewards fly to their counter, which then sparkles.
  const Ref<Node> sparkle = effects->node()->FindDeep("m_goCashGetBook");
  ZqUtil::PlayCurrencyAnim(Popups(), 3, "Ie_jewel_01");
  Player().m_nCash(150);
  drive::Run(0.9F);
  EXPECT_TRUE(sparkle->active());
  EXPECT_EQ(effects->NowJewelPosition(), sparkle->position());
  drive::Picture("house");
  drive::Run(2);
  EXPECT_EQ("150", shown("Jewel"));
  EXPECT_EQ(Vec3(1), effects->Current(RoleKind::Jewel)->m_tmParticlePoint->localScale());
}

// From the game's start on, with a server in this process.
TEST(HouseOfARun, CelebratesANewLevel) {
  const server::RunningServer server(Files::NewTemporaryFolder(), SOURCE_DIR "/assets/Config/dataIn.json");
  Resources::assets(SOURCE_DIR "/assets");
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(server.port()));
  Scene::Load("Start");
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain" && !View_GameStartLoading::Instance; }));
  drive::Run(3);
  SaveData_User& player = *zq_UserInfo::UserData();
  const int level = player.m_nLevel(), jewels = player.m_nCash();
  player.m_iExp(zq_GameData::GetMaxExp(level));
  drive::Run(3);
  EXPECT_EQ(level + 1, player.m_nLevel());
  const Ref<ViewTiny_LevelUPError> popup = SingleView<ViewTiny_LevelUPError>::Living();
  ASSERT_TRUE(popup);
  drive::Picture("house_level");
  EXPECT_TRUE(drive::Tap(popup->node()->FindDeep("m_btnYes")));
  EXPECT_EQ(jewels + 2, player.m_nCash());
  drive::Run(0.6F);
  drive::Picture("house_rewards");
}

}  // namespace
}  // namespace game
