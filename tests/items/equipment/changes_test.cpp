/*
 * Alters worn gear, levels and looks straight in the player's data and checks the differences that
 * the game works out from them. A test writes to m_EquipOn or to an Equip, then calls
 * ResetEquipAttrSet, which compares with the state at the call before and leaves the result in
 * AttributeNum; PlayAttributeChangeAnim shows that in a popup. Each reset is thus also the
 * starting point of the next, and the order of calls matters. Further tests do this at the water,
 * let looks and lent gear run out, and play the card of an upgrade.
 */
#include "data/tables/EquipmentTables.h"
#include "fishing/FishingScene.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "items/StoreItem.h"
#include "items/equipment/ViewTiny_ChangeEquipAttribute.h"
#include "items/equipment/card/BaseItemInfo.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/equipment/card/ItemHead.h"
#include "items/equipment/upgrades.h"
#include "server/played.h"

namespace game {
namespace {

class GearChanges : public PlayedWindows {
 protected:
  // Both pieces are put into the save at level 2, which the expected values below rely on. The
  // reset at the end makes the gear worn at login the starting point, so that a test measures only
  // what it alters itself.
  GearChanges() {
    Play([](SaveData& save) {
      for (const char* id : {"Rod_0005_01", "Line_0003_01"}) {
        save.HaveItems.push_back(Ptr<Equip>::New());
        save.HaveItems.back()->ID = id;
        save.HaveItems.back()->UpgLv = 2;
      }
    });
    zq_EquipInfo::ResetEquipAttrSet();
  }
  // A reference to the live data: assigning an id changes what is worn at once, but the
  // differences follow only with the next reset.
  static EquipOn& Worn() { return zq_UserInfo::UserData()->m_EquipOn; }
  static const Map<std::string, float>& Changes() {
    return zq_UserInfo::UserData()->changeEquipAttribute->AttributeNum;
  }
  // As after an answer of the server.
  static void Tell(ChangeEquipType type) {
    // With nothing altered since the last reset, this one finds no differences, and no popup may
    // open.
    zq_EquipInfo::ResetEquipAttrSet();
    ZqUtil::PlayAttributeChangeAnim(type);
  }
  // Counts just the active children, as each bool adds 0 or 1. Without a living popup the result
  // is 0.
  static std::size_t Lines() {
    const Ref<ViewTiny_ChangeEquipAttribute> popup = SingleView<ViewTiny_ChangeEquipAttribute>::Living();
    std::size_t lines = 0;
    if (popup) {
      for (const Ref<Node>& line : popup->node()->FindDeep("m_AttributePa")->children()) lines += line->activeSelf();
    }
    return lines;
  }
};

TEST_F(GearChanges, OtherGearTellsWhatItChanges) {
  EXPECT_TRUE(Changes().empty());  // what is worn at login is no change
  Tell(ChangeEquipType::ChangeEquip);
  EXPECT_FALSE(IsOpen<ViewTiny_ChangeEquipAttribute>());

  // Has to be read before RodID is overwritten, as it is the value of the rod that comes off.
  const float before = zq_GameData::GetLevelRow(Worn().RodID, 1)->m_fDMG;
  Worn().RodID = "Rod_0005_01";
  zq_UserInfo::Instance().GetProp("Rod_0005_01")->Skin = 2;
  zq_EquipInfo::ResetEquipAttrSet();
  constexpr int look = 36;  // its page and the fight count it, too
  // The fraction is dropped before the look is added: a difference of 12.7 would give 12 + 36 =
  // 48.
  EXPECT_EQ(std::floor(zq_GameData::GetLevelRow("Rod_0005_01", 2)->m_fDMG - before) + look,
            Changes().value("_LevelUp_Dmg"));
  // Not Tell, whose own reset would compare the new rod with itself and wipe out the difference
  // before it is shown.
  ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip);
  EXPECT_TRUE(IsOpen<ViewTiny_ChangeEquipAttribute>());
  EXPECT_GE(Lines(), 1U);
  drive::Run(0.6F);
  drive::Picture("Gallery_Changes");
  drive::Run(2);
  EXPECT_FALSE(IsOpen<ViewTiny_ChangeEquipAttribute>());  // it closes by itself
  Tell(ChangeEquipType::ChangeEquip);
  EXPECT_FALSE(IsOpen<ViewTiny_ChangeEquipAttribute>());
}

TEST_F(GearChanges, AnUpgradeALineAndASkinCountAndAnotherRodsSkinDoesNot) {
  // GetProp hands out the player's own entry, so writing to it is what the next reset sees.
  const Ptr<Equip> rod = zq_UserInfo::Instance().GetProp(Worn().RodID);
  rod->UpgLv = 2;
  Worn().LineID = "Line_0003_01";
  zq_EquipInfo::ResetEquipAttrSet();
  EXPECT_GT(Changes().value("_LevelUp_Dmg"), 0);
  EXPECT_GT(Changes().value("LINE"), 0);

  const Ptr<Equip> other = zq_UserInfo::Instance().GetProp("Rod_0005_01");
  other->Skin = 2;
  Worn().RodID = other->ID;
  zq_EquipInfo::ResetEquipAttrSet();
  ChangeEquipAttribute& tracker = *zq_UserInfo::UserData()->changeEquipAttribute;
  // The reset left the differences of the swapped rod. ChangeSkin replaces them with those of the
  // look alone, and the look has been 2 since before that reset, so there are none.
  tracker.ChangeSkin();
  EXPECT_TRUE(Changes().empty());
  other->Skin = 1;
  tracker.ChangeSkin();
  // The look's 36 is gone, and nothing else of the rod has changed: 0 - 36 = -36.
  EXPECT_EQ(-36, Changes().value("_LevelUp_Dmg"));
  Worn().LureID = "";  // none at all
  zq_EquipInfo::ResetEquipAttrSet();
  EXPECT_TRUE(Changes().empty());
}

// 19.8 and 23.04 are shown as 19 and 23, so that is 4 more.
TEST_F(GearChanges, AreThoseOfTheShownValues) {
  Worn().RodID = "Rod_0005_01";
  const Ptr<Equip> rod = zq_UserInfo::Instance().GetProp("Rod_0005_01");
  rod->UpgLv = 1;
  // Makes level 1 of this rod the starting point; otherwise the first pass would measure from the
  // rod worn before.
  zq_EquipInfo::ResetEquipAttrSet();
  // Works from the rod's level at the time of the call, so it has to be called once before and
  // once after UpgLv is set.
  const auto shown = [&rod] { return std::floor(zq_GameData::GetRodCurData(rod)->angerdamage); };
  for (int level = 2; level < 8; ++level) {
    const float before = shown();
    rod->UpgLv = level;
    zq_EquipInfo::ResetEquipAttrSet();
    // Each value is rounded down before subtracting: 23 - 19 = 4, whereas 23.04 - 19.8 = 3.24
    // would round down to 3.
    EXPECT_EQ(shown() - before, Changes().value("_AngerDamage")) << level;
  }
}

// By the sea. What comes in place of stronger gear may still be the right one there; a shorter line isn't.
TEST_F(FishingScene, OnlyGearForItsWaterIsBetterWithLowerValues) {
  ASSERT_TRUE(Enter());
  for (const char* id : {"Rod_0013_01", "Line_0005_01", "Line_0001_01"}) {
    zq_UserInfo::Instance().Give(id, 1, "");
    // All three at level 1, so that levels don't blur the comparison.
    zq_UserInfo::Instance().GetProp(id)->UpgLv = 1;
  }
  EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  // The place is the id of the rod or of the line, taken by reference. Each call compares with the
  // gear that the call before left on, so the calls below can't change places: Rod_0001_01 is
  // judged against Rod_0013_01.
  const auto isCalledBetter = [](std::string& place, const char* id) {
    place = id;
    zq_EquipInfo::ResetEquipAttrSet();
    ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquipAll);
    const bool isCalled =
        SingleView<ViewTiny_ChangeEquipAttribute>::Living()->node()->FindDeep("m_water")->activeSelf();
    drive::Run(3);  // it closes by itself
    return isCalled;
  };
  EXPECT_FALSE(isCalledBetter(worn.RodID, "Rod_0013_01"));
  EXPECT_TRUE(isCalledBetter(worn.RodID, "Rod_0001_01"));
  EXPECT_FALSE(isCalledBetter(worn.LineID, "Line_0005_01"));
  EXPECT_FALSE(isCalledBetter(worn.LineID, "Line_0001_01"));
}

// At the water, with a rod in another look that has an effect, and a lent reel, both until two.
class Dressed : public FishingScene {
 protected:
  // The end of the look is put into the JSON as it is; "0" means that it has none. The bag also
  // holds a rod and a reel of his own to change to.
  bool Enter(const std::string& endOfLook) {
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, R"({"PlayData": {"CastingCnt": 14, "CatchCnt": 13, "IsSkipTut": 1, "MaxPlaceIdx": 1},
      "Base": {"Exp": 4000, "Level": 10}, "EquipOn": {"RodID": "Rod_0005_01", "ReelID": "Sr_0005_01",
      "LineID": "Line_0001_01", "LureID": "Bait_0001_01"},
      "HaveItems": [{"ID": "Rod_0005_01", "UpgLv": 1, "Skin": 2, "Effect": 2}, {"ID": "Rod_0001_01", "UpgLv": 1},
        {"ID": "Sr_0005_01", "Trial": 1, "Trials": [{"Upglv": 15, "EndT": "2024-03-07 14:00:00", "Index": 1}]},
        {"ID": "Sr_0001_01", "UpgLv": 1}, {"ID": "Line_0001_01", "Count": 20}, {"ID": "Bait_0001_01", "Count": 20}],
      "EquipSkin": {"Rod_0005_01": [{"Skin": "S_Rod_0005_02", "EndT": ")" +
                           endOfLook + R"("}]},
      "EquipEffect": {"Rod_0005_01": [{"Effect": "T_Rod_0005_02", "EndT": "2024-03-07 14:00:00"}]}})");
    // The server must have the player before the scene is entered.
    server::Order(server, "player " + file);
    return FishingScene::Enter();
  }
  static EquipOn& Worn() { return zq_UserInfo::UserData()->m_EquipOn; }
};

// It comes off with the next cast, and counts no more.
TEST_F(Dressed, WhatOtherGearChangesIsToldWithoutALookThatIsOver) {
  ASSERT_TRUE(Enter("2024-03-01 00:00:00"));
  // Though its time is over, the look is still on at the start; only the cast below takes it off.
  ASSERT_EQ(2, zq_UserInfo::Instance().GetProp("Rod_0005_01")->Skin);
  drive::Drag({0, -390}, {0, -90});
  ASSERT_TRUE(drive::Until([] { return zq_UserInfo::Instance().GetProp("Rod_0005_01")->Skin == 1; }));
  drive::Run(1);
  Worn().RodID = "Rod_0001_01";
  zq_EquipInfo::ResetEquipAttrSet();
  const auto damage = [](const char* id) { return std::floor(zq_GameData::GetLevelRow(id, 1)->m_fDMG); };
  // Were the look still counted for the old rod, the result would be lower by its share.
  EXPECT_EQ(damage("Rod_0001_01") - damage("Rod_0005_01"),
            zq_UserInfo::UserData()->changeEquipAttribute->AttributeNum.value("_LevelUp_Dmg"));
}

// Though the look lasts for ever.
TEST_F(Dressed, EffectsAndLentGearGoWithTheFirstCastAfterTheirTime) {
  ASSERT_TRUE(Enter("0"));
  ASSERT_EQ("Sr_0005_01", Worn().ReelID);
  // Ten seconds after the end of both the effect and the lent reel.
  server::Order(server, "clock 2024-03-07 14:00:10");
  drive::Run(1);
  const auto isSettled = [] {
    return Worn().ReelID == "Sr_0001_01" && zq_UserInfo::Instance().GetProp("Rod_0005_01")->Effect == 1;
  };
  // At most three casts, and no more once both are gone.
  for (int flick = 0; flick < 3 && !isSettled(); ++flick) {
    drive::Drag({0, -390}, {0, -90});
    drive::Run(1);
  }
  EXPECT_TRUE(isSettled());
}

TEST_F(GearChanges, ACardSpendsThePartsStampsTheLevelAndTellsItsEnd) {
  for (const LvUpType type : {LvUpType::Synthetic, LvUpType::Upgrade, LvUpType::Advanced}) {
    const Ref<BaseItemInfo> card = Resources::Make("View/Collaborative/GearCard", Popups())->Get<BaseItemInfo>();
    const Ptr<zq_PropData> next = zq_GameData::GetLevelRow("Rod_0005_01", 3);
    card->head->Show(*zq_GameData::GetLevelRow("Rod_0005_01", 2));
    card->debris->Show(50, next->NeedDebrisCnt);
    int ends = 0;
    // Set before InitData starts the card, so that no end is missed; the count also shows an end
    // told twice.
    card->act = [&ends] { ++ends; };
    card->InitData(type, 50, next->NeedDebrisCnt, next->Lv, 1);
    drive::Run(3);
    EXPECT_EQ(1, ends) << EnumName(type);
    EXPECT_EQ("3", TextOf(card->node(), "m_UpgradeLv")) << EnumName(type);
    // With a need of 20, for example, the label has to read "30/20".
    const std::string need = std::to_string(next->NeedDebrisCnt), left = std::to_string(50 - next->NeedDebrisCnt);
    if (type != LvUpType::Advanced) EXPECT_EQ(left + "/" + need, TextOf(card->node(), "m_DebrisNum"));
  }
}

}  // namespace
}  // namespace game
