// The house screen over no scene.
//   PICTURES=/tmp/pictures ./test House     saves what it looks like
#include "hub/UI_House.h"

#include <cstdlib>

#include "core/ZqUtil.h"
#include "player/topbar/stage.h"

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
  if (const char* folder = std::getenv("PICTURES")) {
    EXPECT_TRUE(drive::SavePicture(folder + std::string("/house.png")));
  }
  drive::Run(2);
  EXPECT_EQ("150", shown("Jewel"));
  EXPECT_EQ(Vec3(1), effects->Current(RoleKind::Jewel)->m_tmParticlePoint->localScale());
}

}  // namespace
}  // namespace game
