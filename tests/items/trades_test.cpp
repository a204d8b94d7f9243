/*
 * Feeds StanTrade with answers as the server would send them and checks what becomes of the
 * player's bag, energy, gold and worn gear. The answers are built in place, mostly from JSON, so
 * no request has to be made. StanTrade writes to the same zq_UserInfo that Player and CountOf
 * read, so the results show at once; popups and the callback of a sale need frames to run.
 */
#include "core/Debugger.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "items/StanTrade.h"
#include "items/ViewTiny_DropItemShow.h"
#include "net/transport/records/EquipmentRecords.h"
#include "server/played.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;

class Trades : public PlayedWindows {
 protected:
  static SaveData_User& Player() { return *zq_UserInfo::UserData(); }
  // A missing item gives -1, which keeps it apart from one that is there with a count of 0.
  static int CountOf(const char* id) {
    const Ptr<Equip> item = zq_UserInfo::Instance().GetStoredProp(id);
    return item ? item->Count : -1;
  }
};

TEST_F(Trades, ACastTakesWhatTheServerSays) {
  // A second entry with the same ID is added on purpose, and the size is taken after that.
  Player().m_listProp.push_back(Ptr<Equip>::New(*zq_UserInfo::Instance().GetStoredProp("Bait_0001_01")));
  const std::size_t items = Player().m_listProp.size();
  const int energy = Player().m_nEnergy();
  const auto used = FromJson<ResConsume>(
      R"({"ListEquip":[{"ID":"Bait_0001_01","Count":19},{"ID":"Bait_0009_01","Count":5}],"Energy":-1,"EnergyTime":""})");
  // The same answer is used twice. With false its Energy of -1 is left alone, with true it is
  // added. Count is no difference but the new total, 19.
  StanTrade::ConsumeN(used, false, "RetryFish");
  EXPECT_EQ(energy, Player().m_nEnergy());
  StanTrade::ConsumeN(used, true, "Fishing");
  EXPECT_EQ(energy - 1, Player().m_nEnergy());
  EXPECT_EQ(items, Player().m_listProp.size());  // what the bag lacks isn't added
  EXPECT_EQ(19, CountOf("Bait_0001_01"));
  EXPECT_EQ(Player().m_listProp.back(), zq_UserInfo::Instance().GetStoredProp("Bait_0001_01"));  // doubled ones are one
  // No answer at all must be borne too; the check is that the test gets past this line.
  StanTrade::ConsumeN(nullptr, true, "Fishing");
}

TEST_F(Trades, ADropIsTakenShownAndToldOf) {
  const auto parts = Ptr<Equip>::New();
  parts->ID = "D_Rod_0002_01";
  parts->Count = 3;
  StanTrade::JudgeGetDropItem(parts);
  drive::Run(0.5F);
  EXPECT_TRUE(IsOpen<ViewTiny_DropItemShow>());
  EXPECT_EQ(LocalizationFishS::Get("_DropGot"), Text<ViewTiny_DropItemShow>("m_lblRaw"));
  drive::Picture("drop");
  // Parts arrive under D_Rod_0002_01 but are counted on the rod itself, without the D_.
  EXPECT_EQ(3, CountOf("Rod_0002_01"));
  // The popup has to be gone before the next drop, or the checks below would read the old one.
  SingleView<ViewTiny_DropItemShow>::Living()->Close();
  drive::Run(0.5F);

  const auto& goods = zq_PropCommon::m_dicPropEtc;
  // A coupon is named by the number of its row, not by its text ID.
  StanTrade::CouponGetDropItem({goods.at("Coupons_chest")->id, 80}, false);
  drive::Run(0.5F);
  EXPECT_THAT(Text<ViewTiny_DropItemShow>("m_CouponNum"), ::testing::Not(::testing::IsEmpty()));
  EXPECT_TRUE(zq_UserInfo::m_listCoupons.empty());  // only shown
  SingleView<ViewTiny_DropItemShow>::Living()->Close();
  drive::Run(0.5F);
  Debugger::useLog = true;
  // No goods have this number, so one error is logged and nothing opens.
  StanTrade::CouponGetDropItem({98765, 80}, false);
  EXPECT_FALSE(IsOpen<ViewTiny_DropItemShow>());
  EXPECT_THAT(drive::Lines(LogKind::Error), ElementsAre(HasSubstr("strid  == null")));
}

TEST_F(Trades, GearThatEvolvesStaysWorn) {
  EXPECT_FALSE(StanTrade::EvolutionEquip(zq_PropType::PT_Rod, "Rod_0008_01", "Rod_0011_01"));
  EXPECT_TRUE(StanTrade::EvolutionEquip(zq_PropType::PT_Rod, "Rod_0001_01", "Rod_0002_01"));
  // What is worn is kept by ID, so it has to change together with the bag.
  EXPECT_EQ("Rod_0002_01", Player().m_EquipOn.RodID);
  EXPECT_EQ(1, zq_UserInfo::Instance().GetProp("Rod_0002_01")->UpgLv);
  // The lure is in the bag, yet only the rod above evolves.
  EXPECT_FALSE(StanTrade::EvolutionEquip(zq_PropType::PT_Lure, "Bait_0001_01", "Bait_0002_01"));
}

TEST_F(Trades, ASaleLeavesWhatTheServerSays) {
  bool isDone = false;
  // Gold is the new total, and Equips replaces the whole bag, which is why one item is left.
  StanTrade::SellItem_Net("Bait_0001_01", FromJson<ResSellEquip>(R"({"Gold":77,"Equips":[{"ID":"Rod_0001_01"}]})"),
                          [&isDone] { isDone = true; });
  EXPECT_EQ(77, Player().m_nGold());
  EXPECT_EQ(1U, Player().m_listProp.size());
  // The callback waits for a frame. Code after a sale can't count on it having run when
  // SellItem_Net returns.
  EXPECT_FALSE(isDone);
  drive::Run(0.1F);
  EXPECT_TRUE(isDone);
}

}  // namespace
}  // namespace game
