/*
 * Checks the rules behind gear directly, without playing through its pages: what an upgrade asks
 * of the server, what its answer changes, which skins and effects still count, and what an icon
 * shows. The rules are functions of ZqUtil that read shared tables and the current player, so a
 * test fills the rows it needs before it calls them. Time is set through ToolTime::SerTimeNewest
 * where a look can run out. Requests go to a ScriptedPeer, which keeps the last message and a list
 * of those taken.
 */
#include <cmath>

#include "core/ToolTime.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/cells/iconItems.h"
#include "items/equipment/looks.h"
#include "items/equipment/upgrades.h"
#include "net/session/ScriptedPeer.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "ui/icon/IconItem.h"
#include "ui/stage.h"
#include "ui/text/amounts.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

namespace {

// Loads an empty save before each test, so that UserData() has a player and nothing owned by an
// earlier one is left in it. player() relies on this, as it follows the pointer unchecked.
class EquipmentRules : public UiScene {
 protected:
  EquipmentRules() { zq_UserInfo::Instance().LoadWithNet(SaveData()); }
  static SaveData_User& player() { return *zq_UserInfo::UserData(); }
  // Puts one and the same row into the dictionary and the list, which the game keeps side by side.
  // The fields are set before Finish is called. The icon gets the name of the ID, which is why the
  // icon test can compare the sprite with the ID.
  template <class Row, class Rows, class List>
  static void Add(Rows& rows, List& list, const std::string& id) {
    const auto row = Ptr<Row>::New();
    row->m_strID = row->m_strIcon = id;
    row->m_nStar = 2;
    row->Finish();
    rows.Set(id, row);
    list.push_back(row);
  }
};

// The gear is found through the piece that pays. The first argument of UpgradeEquip is empty, so
// "IDEqp" can only come from the debris row: D_Sr_0004_01 leads to Sr_0004_01.
TEST_F(EquipmentRules, UpgradesNameWhatPaysForThem) {
  const Ref<ScriptedPeer> server = ScriptedPeer::New();
  for (const char* id : {"Rod_0004_01", "Sr_0004_01"}) {
    const auto debris = Ptr<zq_DebrisData>::New();
    debris->m_strDebrisId = "D_" + std::string(id);
    debris->m_strEqpId = id;
    zq_GameData::_ListOfDebris.push_back(debris);
  }
  const auto level = Ptr<zq_PropData>::New();
  // One level row serves all the calls and only its piece is changed. Two frames let the request
  // reach the peer, and Taken() then lists what has arrived.
  const auto upgrade = [&](const char* debris, BagViewItemType kind) {
    level->NeedDebriName = debris;
    ZqUtil::UpgradeEquip({}, 1, level, kind);
    drive::Frames(2);
    return server->Taken();
  };
  EXPECT_THAT(upgrade("D_Sr_0004_01", BagViewItemType::Reel), ElementsAre("UpgradeReel 0"));
  // The fields are JSON inside a JSON string, so their quotes arrive with a backslash. The raw
  // string keeps these as they are. Type is 2 for a reel and 1 for a rod.
  EXPECT_THAT(server->last,
              HasSubstr(R"({\"Type\":\"2\",\"IDEqp\":\"Sr_0004_01\",\"ID\":\"D_Sr_0004_01\",\"State\":1})"));
  EXPECT_THAT(upgrade("D_Rod_0004_01", BagViewItemType::Rod), ElementsAre("UpgradeRod 0"));
  EXPECT_THAT(server->last, HasSubstr(R"(\"Type\":\"1\")"));
  // The piece is a valid one, but lines have no upgrade, so nothing may be sent.
  EXPECT_THAT(upgrade("D_Rod_0004_01", BagViewItemType::Line), IsEmpty());
}

TEST_F(EquipmentRules, AnUpgradeSetsWhatThePlayerHas) {
  Add<zq_PropData_Rod>(zq_PropCommon::m_dicPropRod, zq_PropCommon::m_listPropRod, "Rod_0004_01");
  player().m_nGold(5000);
  player().m_listProp = {Ptr<Equip>::New()};
  player().m_listProp[0]->ID = "Rod_0004_01";
  player().m_listProp[0]->UpgLv = 1;
  // An answer can be missing. That has to be endured before the real one is applied.
  ZqUtil::RefreshEquipInfo(nullptr);
  // Gold in the answer is what is left and not the price: 5000 becomes 1200. The gear is matched
  // by its ID and changed in place, so the list keeps its single entry and the level goes from 1
  // to 2.
  ZqUtil::RefreshEquipInfo(
      FromJson<ResUpgradeEquip>(R"({"State":1,"Gold":1200,"Equip":{"ID":"Rod_0004_01","UpgLv":2}})"));
  EXPECT_EQ(1200, player().m_nGold());
  EXPECT_EQ(1U, player().m_listProp.size());
  EXPECT_EQ(2, player().m_listProp[0]->UpgLv);
}

TEST_F(EquipmentRules, LooksLastUntilTheirTime) {
  ToolTime::SerTimeNewest = DateTime(2024, 3, 7);
  constexpr const char *ever = "0", *over = "2024-03-06 00:00:00", *later = "2024-03-08 00:00:00", *rod = "Rod_0005_01";
  const auto skin = [](const char* id, const char* end) { return Ptr<EquipSkins>::New(EquipSkins{id, end, 0}); };
  const auto effect = [](const char* id, const char* end) { return Ptr<EquipEffects>::New(EquipEffects{id, end, 0}); };
  // Three looks for each kind: one with the end "0", one that ended the day before and one that
  // ends the day after. The numbers 2, 3 and 4 at the end of their IDs come back in the loop
  // below.
  zq_UserInfo::m_dicEquipSkin.Set(
      rod, {skin("S_Rod_0005_02", ever), skin("S_Rod_0005_03", over), skin("S_Rod_0005_04", later)});
  zq_UserInfo::m_dicEquipEffect.Set(
      rod, {effect("T_Rod_0005_02", ever), effect("T_Rod_0005_03", over), effect("T_Rod_0005_04", later)});
  // Skins keep the one that lasts for ever and the one still running, in the order they were set.
  // For effects the end "0" doesn't count, so only the later one is left. The sizes are asserted
  // because the entries are read by index.
  const auto skins = ZqUtil::GetEquipSkinData(rod);
  ASSERT_EQ(2U, skins.size());
  EXPECT_EQ("S_Rod_0005_02", skins[0]->Skin);
  EXPECT_EQ("S_Rod_0005_04", skins[1]->Skin);
  const auto effects = ZqUtil::GetEquipEffectData(rod);
  ASSERT_EQ(1U, effects.size());
  EXPECT_EQ("T_Rod_0005_04", effects[0]->Effect);
  EXPECT_THAT(ZqUtil::GetEquipSkinData("Rod_0002_01"), IsEmpty());

  // Of those that are worn, only the server knows which are for ever.
  const auto worn = Ptr<Equip>::New();
  worn->ID = rod;
  player().m_listProp = {worn};
  player().m_EquipOn.RodID = rod;
  player().m_EquipOn.ReelID = "Sr_0001_01";
  std::string mayBeOver;
  // Each turn adds two letters, for the skin and then the effect with the same number. Number 1
  // has no entry and gives "nn", 2 with the end "0" and 3 with a past end give "yy", and 4 is
  // still running and gives "nn".
  for (worn->Skin = worn->Effect = 1; worn->Skin <= 4; ++worn->Skin, ++worn->Effect) {
    mayBeOver += ZqUtil::IsUsrSkin() ? 'y' : 'n';
    mayBeOver += ZqUtil::IsUsrEffect() ? 'y' : 'n';
  }
  EXPECT_EQ("nnyyyynn", mayBeOver);
  EXPECT_FALSE(ZqUtil::GetEquipSkinTime(nullptr));
}

// A look is found by the ID of the gear with its number, with or without the "S_" in front. The
// same row stands under three names, so it is the name alone that decides.
TEST_F(EquipmentRules, LooksHaveRows) {
  const auto skin = Ptr<EquipSkinData>::New();
  const auto effect = Ptr<EquipEffectData>::New();
  zq_PropCommon::m_dicPropSkin.Set("S_Rod_0005_02", skin);
  zq_PropCommon::m_dicPropSkin.Set("S_Rod_0005_01", skin);
  zq_PropCommon::m_dicPropSkin.Set("S_Line_0005_02", skin);
  zq_PropCommon::m_dicPropEffect.Set("T_Sr_0005_02", effect);
  EXPECT_EQ(skin, ZqUtil::IdIsSkin("Rod_0005_02"));
  EXPECT_EQ(skin, ZqUtil::IdIsSkin("S_Rod_0005_02"));
  EXPECT_EQ(effect, ZqUtil::IdIsEffect("Sr_0005_02"));
  // The first two have rows and are still refused: number 01 is no skin, and lines have none. The
  // third has no row, and the empty ID must do no harm.
  for (const char* id : {"Rod_0005_01", "Line_0005_02", "Rod_0005_03", ""}) EXPECT_FALSE(ZqUtil::IdIsSkin(id)) << id;
}

TEST_F(EquipmentRules, AnIconShowsItemAndCount) {
  Add<zq_PropData_Rod>(zq_PropCommon::m_dicPropRod, zq_PropCommon::m_listPropRod, "Rod_0004_01");
  Add<zq_PropData_Lure>(zq_PropCommon::m_dicPropLure, zq_PropCommon::m_listPropLure, "Bait_0002_01");
  const Ref<Node> cell = Node::New("cell");
  const Ref<Sprite> picture = Node::New("icon", cell)->Add<Sprite>(), frame = Node::New("frame", cell)->Add<Sprite>();
  const Ref<IconItem> icon = picture->node()->Add<IconItem>();
  const Ref<Label> count = Node::New("count", cell)->Add<Label>();
  // Sets the one icon anew and returns the count with the tilt in degrees. The tilt is rounded
  // because the angle is a float and may come back a little off 10.
  const auto show = [&](const char* id, int number) {
    ZqUtil::SetIcomItem(id, number, icon, count, frame);
    EXPECT_EQ(id, picture->sprite);
    EXPECT_EQ(StoreInfoS::GradeSprite(id), frame->sprite);
    return count->text() + " " + std::to_string(std::lround(icon->node()->localEuler().z));
  };
  // The lure stands upright and the rod is tilted by 10. Gold is shortened by the game's own
  // format while jewels keep all their digits, and both are without an "x". An ID without a row
  // still gets its picture name, its frame and "x2".
  EXPECT_EQ("x3 0", show("Bait_0002_01", 3));
  EXPECT_EQ("x1 10", show("Rod_0004_01", 1));
  EXPECT_EQ(ZqUtil::StoreFontChangeFomat(25'000) + " 10", show("Ie_gold_01", 25'000));
  EXPECT_EQ("25000 10", show("Ie_jewel_01", 25'000));
  EXPECT_EQ("x2 0", show("Ie_unknown", 2));
}

}  // namespace
}  // namespace game
