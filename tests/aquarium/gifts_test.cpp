// Parts of spirit fish and coins of events: what an answer brings is what the next login tells.
#include "aquarium/sim/AquaSave.h"
#include "engine/json.h"
#include "server/Request.h"
#include "server/played.h"

namespace game {
namespace {

struct AquariumGifts : PlayedWindows, ::testing::WithParamInterface<bool> {
  // The server gives it and the answer tells what there is now, or only what has come.
  void Give(const std::string& id, int count) {
    server::Request request(peer().realm, peer().player, ToolTime::SerTimeNewest);
    request.Give(id, count);
    const bool tellsTotal = GetParam();
    const auto item = Ptr<Equip>::New(*request.Told(id, count));
    if (!tellsTotal) item->Count = count;
    zq_UserInfo::Instance().AddItem_Enhance(item, tellsTotal, "Test", "");
  }
  static std::string Spirits() {
    Map<std::string, PsionicFishMap> tanks;
    for (const auto& [tank, fishes] : zq_UserInfo::m_dicPsionicFish) {
      if (fishes && !fishes->_PsionicFishInfo.empty()) tanks.Set(tank, fishes->_PsionicFishInfo);
    }
    return ToJson(tanks);
  }
};

TEST_P(AquariumGifts, AreThereWithoutANewLogin) {
  for (int time = 1; time <= 2; ++time) {  // the first part brings the fish
    for (const char* id : {"Ie_D_Mermaid", "Ie_D_Kun", "Ie_act_131_01", "Ie_WaterCore_01"}) Give(id, 7);
    const auto fish = zq_UserInfo::m_dicPsionicFish.value("IdleAqua")->_PsionicFishInfo.value("Ie_Mermaid");
    ASSERT_TRUE(fish);
    EXPECT_EQ(7 * time, fish->Debris);
    EXPECT_EQ(1, fish->Star);
    EXPECT_EQ(7 * time, zq_UserInfo::UserData()->m_DCoinS.value("Ie_WaterCore_01"));
  }
  const std::string spirits = Spirits();
  LogIn();
  EXPECT_EQ(spirits, Spirits());
  for (const char* id : {"Ie_act_131_01", "Ie_WaterCore_01"}) {
    EXPECT_EQ(14, zq_UserInfo::UserData()->m_DCoinS.value(id)) << id;
  }
}

INSTANTIATE_TEST_SUITE_P(, AquariumGifts, ::testing::Bool());

}  // namespace
}  // namespace game
