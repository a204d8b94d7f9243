// What a tap on an item's picture tells about it.
#include "data/Equip.h"
#include "engine/resources.h"
#include "items/ViewTiny_ComEquipDetails.h"
#include "server/played.h"
#include "ui/language.h"

namespace game {
namespace {

TEST_F(PlayedWindows, ItemsExplainThemselves) {
  using Details = ViewTiny_ComEquipDetails;
  Speak(Language::Lan_English);
  // The other three rows pass a null Equip; the coupon comes with one that carries its own ID and
  // Count.
  const auto coupon = Ptr<Equip>::New();
  coupon->ID = "Coupons_Shop_Box_A_10";
  coupon->Count = 80;
  for (const auto& [id, name, equip] : {std::tuple{"Rod_0002_01", "Reef Rod", Ptr<Equip>()},
                                        {"D_Sr_0002_01", "Reef Reel", Ptr<Equip>()},
                                        {"Ie_gold_01", "Gold", Ptr<Equip>()},
                                        {"Ie_Shop_Box_A", "Chest coupon", coupon}}) {
    SingleView<Details>::Instance()->Open("Item", id, "", equip);
    drive::Run(0.6F);
    EXPECT_THAT(Text<Details>("lbl_ItemName"), ::testing::HasSubstr(name));
    EXPECT_NE("", Text<Details>("m_lblDes"));
    // A text that isn't empty is not enough: one that still holds "_BookDesc" fails as well, and
    // the id tells which row it was.
    EXPECT_EQ(std::string::npos, Text<Details>("m_lblDes").find("_BookDesc")) << id;
    drive::Picture(std::string("details of ") + id);
    drive::Back();
    // Closing takes a moment, and the next row has to start with the view closed.
    drive::Run(0.6F);
    EXPECT_FALSE(IsOpen<Details>());
  }
  // Read once after the loop, so an error logged for any of the rows fails the test.
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
