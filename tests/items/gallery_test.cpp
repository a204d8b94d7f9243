// All items as the player meets them.   PICTURES=/tmp/pictures ./test Gallery     saves what they look like
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "items/cells/AttrShow.h"
#include "items/cells/ItemPrefab.h"
#include "items/cells/ItemSmallPrefab.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/BaseItemInfo.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/equipment/card/ItemHead.h"
#include "server/played.h"
#include "ui/language.h"

namespace game {
namespace {

// Lays real cells and cards out on a board the size of the screen and saves a picture in each
// language. Apart from the check for logged errors in Save, the result is meant to be looked at.
class Gallery : public PlayedWindows, public ::testing::WithParamInterface<Language> {
 protected:
  // The language is chosen before anything is placed. The background gets depth -1 so that it
  // stays behind what the tests put on the same board.
  Gallery() {
    Speak(GetParam());
    BagDataTool::GetListItem();
    board = Node::New("board", Popups());
    board->Add<Panel>();
    const Ref<Sprite> back = Node::New("back", board)->Add<Sprite>();
    back->sprite = "card";
    back->size({Screen::Width, Screen::Height});
    back->depth(-1);
  }
  // T has to sit on the root of the template, since Get looks at the made node. The position is
  // relative to the board.
  template <class T>
  Ref<T> Place(const char* template_, Vec2 at) {
    const Ref<Node> made = Resources::Make("View/Collaborative/" + std::string(template_), board);
    made->localPosition(Vec3(at, 0));
    return made->Get<T>();
  }
  Ref<Node> board;

  // In rows from the upper left corner.
  static Vec2 Next(std::size_t i, Vec2 cell) {
    // Only whole cells count, so a remainder at the right stays empty. A width of 640 with cells
    // of 106 would give 6 to a line. The cell must not be wider than the screen, or perLine is 0
    // and the division below has no result.
    const auto perLine = static_cast<std::size_t>(Screen::Width / cell.x);
    // The middle of the screen is 0, hence the half widths, and 0.5 leads to the middle of the
    // cell. With 6 to a line, i = 7 is the second cell of the second line: x is 1.5 * 106 less
    // half the width.
    return {(static_cast<float>(i % perLine) + 0.5F) * cell.x - Screen::Width / 2,
            Screen::Height / 2 - (static_cast<float>(i / perLine) + 0.5F) * cell.y};
  }
  // Waits until the cells have settled, then saves and checks the log. A test has to end with this
  // call, as the class checks for errors nowhere else.
  static void Save(const std::string& name) {
    drive::Run(1.2F);
    drive::Picture("Gallery_" + name + "_" + EnumName(GetParam()));
    EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
  }
};

TEST_P(Gallery, Items) {
  std::size_t i = 0;
  // i is held by reference, so the places run on from rods to reels, lures and lines without a
  // gap.
  const auto show = [&](const std::string& id, int count) {
    const Ref<ItemPrefab> cell = Place<ItemPrefab>("ItemPrefab", Next(i++, {106, 126}));
    cell->node()->localScale(0.9F);
    cell->Init(id, count, ItemShow::Bag, true, true, 0);
  };
  for (const auto& row : zq_PropCommon::m_listPropRod) show(row->m_strID, 7);
  for (const auto& row : zq_PropCommon::m_listPropReel) show(row->m_strID, 3);
  for (const auto& row : zq_PropCommon::m_listPropLure) show(row->m_strID, 20);
  for (const auto& row : zq_PropCommon::m_listPropLine) show(row->m_strID, 20);
  Save("Items");
}

TEST_P(Gallery, Goods) {
  std::size_t i = 0;
  for (const auto& row : zq_PropCommon::m_listPropEtc) {
    const Ref<ItemPrefab> cell = Place<ItemPrefab>("ItemPrefab", Next(i++, {106, 126}));
    cell->node()->localScale(0.9F);
    // Goods take the other Init, which gets a whole Equip in place of an ID and a count.
    Equip item;
    item.ID = row->m_strID;
    item.Count = 80;
    cell->Init(item, true, true);
  }
  Save("Goods");
}

TEST_P(Gallery, Cards) {
  // Three columns, 215 apart, at -215, 0 and 215. Each has a card at the top and its bars below.
  int x = -215;
  for (const char* id : {"Rod_0002_01", "Rod_0012_01", "Sr_0008_01"}) {
    const auto owned = Ptr<Equip>::New();
    owned->ID = id;
    owned->UpgLv = 3;
    owned->Count = 30;
    const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(id);
    // The bars compare level 3, which the gear has, with level 4. Both rows are used without a
    // check, so an ID listed here needs a level 4 in the tables.
    const Ptr<zq_PropData> row = zq_GameData::GetLevelRow(id, 3), next = zq_GameData::GetLevelRow(id, 4);
    const Ref<BaseItemInfo> card = Place<BaseItemInfo>("GearCard", {static_cast<float>(x), 380});
    card->head->Show(*row);
    card->head->Held(true);
    // 30 is the Count given above, set against what the next level asks for.
    card->debris->Show(30, next->NeedDebrisCnt);
    const Ref<AttributeBars> bars = Place<AttributeBars>("AttributeBars", {static_cast<float>(x), 120});
    bars->node()->localScale(0.68F);
    bars->Show(GearValues(row, next, owned, *item), LvUpType::Upgrade);
    x += 215;
  }
  // The first 30 places are passed over, so the small cells begin below the cards. How many lines
  // that makes depends on the width of the screen.
  std::size_t i = 30;
  // One of each sort that a small cell has to tell apart: money, gear, a piece of gear, a skin, a
  // coupon with its number after the colon, a lure, and "Empty" with nothing in it.
  for (const auto& [id, count] : std::initializer_list<std::pair<const char*, int>>{{"Ie_gold_01", 15000},
                                                                                    {"Ie_jewel_01", 1200},
                                                                                    {"Rod_0011_01", 4},
                                                                                    {"D_Sr_0003_01", 12},
                                                                                    {"S_Rod_0005_02", 1},
                                                                                    {"Coupons_chest:80", 1},
                                                                                    {"Bait_0012_01", 20},
                                                                                    {"Empty", 0}}) {
    Place<ItemSmallPrefab>("ItemSmallPrefab", Next(i++, {106, 120}))->Init(id, count, true, 0, false, true);
  }
  Place<ItemDoublePrefab>("ItemDoublePrefab", {215, -470})->Init("Sr_0012_01", "Coupons_chest:80", 12);
  Equip rod;
  rod.ID = "Rod_0012_01";
  // The attributes are set by hand, as a fresh record has none. The lure after it has no record
  // and uses the Init that needs only the catalogue item.
  rod.Attr = {{"DB", "LV1"}, {"SS", "LV2"}};
  Place<AttrShow>("AttrShow", {-150, -250})->InitInfo(rod, *StoreItem::CreateStoreItemData(rod.ID));
  Place<AttrShow>("AttrShow", {150, -250})->InitInfo(*StoreItem::CreateStoreItemData("Bait_0012_01"));
  Save("Cards");
}

// Only the names of the tests lose the "Lan_" here. The pictures keep the full name of the
// language.
INSTANTIATE_TEST_SUITE_P(, Gallery,
                         ::testing::Values(Language::Lan_Chinese, Language::Lan_English, Language::Lan_Indonesia),
                         [](const auto& info) { return EnumName(info.param).substr(4); });

}  // namespace
}  // namespace game
