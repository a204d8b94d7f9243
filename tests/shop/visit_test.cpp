// Visits to the store, from the way there to what the server keeps.
#include <gmock/gmock.h>

#include "items/cells/ItemPrefab.h"
#include "server/played.h"
#include "shop/ViewTiny_BuyLimit_MakeSure.h"
#include "shop/ViewTiny_NotJewel.h"
#include "shop/ViewTiny_QuickBuyEnergy.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/store.h"

namespace game {
namespace {

// Opens the store for a level 20 player, moves it through its sections and saves a picture of
// each. The test passes when the window has opened and nothing was logged as an error.
class Store : public PlayedWindows {
 protected:
  // Dereferences the living window unchecked, so a test must first have asserted that it is open.
  static ViewTiny_RandomStore& Window() { return *SingleView<ViewTiny_RandomStore>::Living(); }
};

TEST_F(Store, ShowsAllThatItSells) {
  Play([](SaveData& save) { save.Base.Level = 20; });
  ZqUtil::Zarn_JewelMark(true);
  drive::Run(2);
  ASSERT_TRUE(IsOpen<ViewTiny_RandomStore>());
  const std::pair<StoreType, const char*> sections[] = {{StoreType::BoxStore, "store chests"},
                                                        {StoreType::JewelStore, "store jewels"},
                                                        {StoreType::GoldStore, "store gold"},
                                                        {StoreType::EnergyStore, "store energy"}};
  for (const auto& [section, picture] : sections) {
    // The same window serves all four sections, so each move starts from the section before; the
    // run after it lets the window settle before its picture.
    Window().LocateStore(section);
    drive::Run(1.5F);
    drive::Picture(picture);
  }
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
