// Whatever the server gives, the game has as well.
#include <algorithm>

#include "core/ToolTime.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "items/StoreItem.h"
#include "items/cells/ItemPrefab.h"
#include "items/equipment/looks.h"
#include "items/equipment/page/wearing.h"
#include "net/session/Ask.h"
#include "net/transport/records/EquipmentRecords.h"
#include "server/Answers.h"
#include "server/played.h"
#include "shop/StoreRecords.h"

namespace game {
namespace {

// Checks that the server's save and the game's own data stay alike when goods come, go or run out.
// Give takes the short way, changing the save and handing the game the same news as JSON; the
// other tests mostly change the save within Play and then let the game send its requests. Trials
// and looks end by the clock, so tests move ToolTime::SerTimeNewest, let the game ask, and compare
// both sides afterwards.
class Goods : public PlayedWindows {
 protected:
  server::Request Asked() { return {peer().realm, peer().player, ToolTime::SerTimeNewest}; }
  // Gives it on the server and tells the game, as the answers of all features do.
  Ptr<Equip> Give(const char* id, int count) {
    server::Request request = Asked();
    request.Give(id, count);
    // The way through JSON gives the game an object of its own. If both sides shared one, a
    // difference could never show, nor would a field lost on the way.
    const Ptr<Equip> told = FromJson<Equip>(ToJson(*request.Told(id, count)));
    zq_UserInfo::Instance().AddItem_Enhance(told, false, "Test", "");
    return told;
  }
  // Both sides as text, without what only one of them knows.
  static std::string Bag(const std::vector<Ptr<Equip>>& items) {
    // One line for each item, with its ID, level, count and number of trials. The order counts
    // too, so both bags have to be filled in the same one.
    std::string text;
    for (const Ptr<Equip>& item : items) {
      text += item->ID + " " + std::to_string(item->UpgLv) + " " + std::to_string(item->Count) + " " +
              std::to_string(item->Trials.size()) + "\n";
    }
    return text;
  }
};

TEST_F(Goods, ExperienceEndsWithTheHighestLevel) {
  EXPECT_EQ(45, zq_UserInfo::UserData()->m_nLevelMax);
  for (const int level : {44, 45}) {
    save().Base.Level = level;
    // The save was changed behind the game's back, so the game's level is set by hand. At 44 the
    // ten points count; at 45, the highest, neither side may add them.
    zq_UserInfo::UserData()->m_nLevel(level);
    const int before = save().Base.Exp;
    Give("Ie_exp_01", 10);
    EXPECT_EQ(level < 45 ? before + 10 : before, save().Base.Exp);
    EXPECT_EQ(save().Base.Exp, zq_UserInfo::UserData()->m_iExp());
  }
}

TEST_F(Goods, OfAllKindsArriveInTheGame) {
  // Every item is also shown in a cell, so each kind passes through the code that draws it.
  const Ref<ItemPrefab> cell = Resources::Make("View/Collaborative/ItemPrefab", Popups())->Get<ItemPrefab>();
  for (const auto& [id, count] : std::initializer_list<std::pair<const char*, int>>{{"D_Rod_0005_01", 12},
                                                                                    {"Bait_0003_01", 20},
                                                                                    {"S_Rod_0005_02", 1},
                                                                                    {"T_Rod_0011_02", 1},
                                                                                    {"T_Rod_0005_01", 1},
                                                                                    {"T_Rod_0005_01", 1},
                                                                                    {"T_Sr_0005_01", 1},
                                                                                    {"Coupons_Shop_Box_A_10", 80},
                                                                                    {"Coupons_Shop_Box_A_10", 0}}) {
    cell->Init(*Give(id, count), false, true);
  }
  EXPECT_EQ(Bag(save().HaveItems), Bag(zq_UserInfo::UserData()->m_listProp));
  // Looks and trails are found under the rod they belong to: S_Rod_0005_02 under Rod_0005_01, and
  // T_Rod_0011_02 under Rod_0011_01.
  EXPECT_EQ(1U, ZqUtil::GetEquipSkinData("Rod_0005_01").size());
  EXPECT_TRUE(zq_PropCommon::IsSkinShowEffect("Rod_0005_01"));
  EXPECT_EQ(1U, ZqUtil::GetEquipEffectData("Rod_0011_01").size());
  EXPECT_TRUE(zq_PropCommon::IsTrailShowEffect(*zq_UserInfo::Instance().GetProp("Rod_0005_01")));
  ASSERT_EQ(2U, zq_UserInfo::m_listCoupons.size());
  EXPECT_EQ(ToJson((*save().Coupons)[0]), ToJson(zq_UserInfo::m_listCoupons[0]));
  EXPECT_EQ(2, zq_UserInfo::m_listCoupons[1]->Index);
  // A coupon's count arrives as its discount, so the one given with 0 must still arrive, with 0.
  EXPECT_EQ(0, zq_UserInfo::m_listCoupons[1]->Discount);
}

TEST_F(Goods, LentGearGoesBackWhenItsTimeIsOver) {
  Play([this](SaveData& data) {
    server::Request request = Asked();
    request.Give("T_Rod_0005_01", 1);
    // Give put the lent rod at the end of the list. Setting its Trial marks it as in use, and the
    // next line puts it on.
    data.HaveItems.back()->Trial = 1;
    data.EquipOn.RodID = "Rod_0005_01";
  });
  int asked = 0;
  const auto settle = [&] {
    // The callback has to come in either case, whether a trial has ended or not, which is why two
    // calls make `asked` 2.
    zq_PropCommon::IsTrialExoiredFromNet([&asked] { ++asked; }, false);
    drive::Run(0.5F);
  };
  settle();
  EXPECT_EQ("Rod_0005_01", zq_UserInfo::UserData()->m_EquipOn.RodID);
  EXPECT_TRUE(zq_PropCommon::GetUserTrial(zq_UserInfo::Instance().GetProp("Rod_0005_01")));
  EXPECT_FALSE(zq_PropCommon::EquipedTrialIsExpire());

  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddHours(25);
  // The game sees by the clock alone that the time is over, before it asks the server. Only settle
  // then changes the gear, on both sides.
  EXPECT_TRUE(zq_PropCommon::EquipedTrialIsExpire());
  settle();
  EXPECT_EQ(2, asked);
  EXPECT_EQ("Rod_0001_01", zq_UserInfo::UserData()->m_EquipOn.RodID);
  EXPECT_EQ("Rod_0001_01", save().EquipOn.RodID);
  EXPECT_EQ(0, zq_UserInfo::Instance().GetProp("Rod_0005_01")->Trial);
}

TEST_F(Goods, AfterATrialThePlayerHasHisOwnGearOnAgain) {
  struct Case {
    int ownLevel;  // of what is lent
    const char* before;
  };
  // The three cases are a rod the player doesn't own, one he owns but didn't wear, and one he wore
  // himself. In the last the same rod stays on, but as his own.
  for (const auto& [ownLevel, before] : {Case{0, "Rod_0002_01"}, {1, "Rod_0002_01"}, {1, "Rod_0005_01"}}) {
    Play([&](SaveData& data) {
      server::Request request = Asked();
      for (const char* given : {"D_Rod_0002_01", "T_Rod_0005_01", "T_Rod_0005_01"}) request.Give(given, 1);
      request.Owned("Rod_0002_01")->UpgLv = 3;
      request.Owned("Rod_0005_01")->UpgLv = ownLevel;
      data.EquipOn.RodID = before;
    });
    // The second trial begins while the first is still on. What was worn before must stay the
    // player's own rod and not become the lent one.
    for (const char* trial : {"1", "2"}) {
      Ask<proto::ReqEquipTrial, ResEquipItem>({{"ID", "Rod_0005_01"}, {"IDX", trial}}, &Wearing::Tried);
      drive::Run(0.5F);
    }
    ASSERT_EQ("Rod_0005_01", zq_UserInfo::UserData()->m_EquipOn.RodID);
    ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddHours(25);
    peer().losesOneIn = 1;  // the answer is lost, and told again
    // Taken inside the callback, because the old gear has to be on again by the time the game
    // hears that all is settled. The run of eight seconds leaves time to ask again after the loss.
    std::string worn;
    zq_PropCommon::IsTrialExoiredFromNet([&worn] { worn = zq_UserInfo::UserData()->m_EquipOn.RodID; }, false);
    drive::Run(8);
    peer().losesOneIn = 0;
    EXPECT_EQ(before, worn) << ownLevel;
    EXPECT_EQ(before, save().EquipOn.RodID);
    const int level = zq_UserInfo::Instance().GetProp(before)->UpgLv;
    // The damage has to follow the rod's own level again, such as level 3 for Rod_0002_01, and not
    // that of the lent one.
    EXPECT_EQ(zq_GameData::GetLevelRow(before, level)->m_fDMG, zq_EquipInfo::GetCurEquip()->RodBaseDmg) << before;
  }
}

TEST_F(Goods, TheBestGearTakesThePlaceOfLentGear) {
  for (const char* reel : {"", "Sr_0001_01"}) {
    Play([this](SaveData& data) {
      server::Request request = Asked();
      request.Give("T_Rod_0005_01", 1);
      data.HaveItems.back()->Trial = 1;
      data.EquipOn.RodID = "Rod_0005_01";
    });
    // The clock isn't moved here: changing to other gear ends the trial by itself, and both sides
    // have to clear its mark.
    zq_GameData::OneKeyToChangeEquip("Rod_0001_01", reel);
    drive::Run(0.5F);
    EXPECT_EQ("Rod_0001_01", zq_UserInfo::UserData()->m_EquipOn.RodID);
    EXPECT_EQ(0, save().HaveItems.back()->Trial);
    EXPECT_EQ(0, zq_UserInfo::Instance().GetProp("Rod_0005_01")->Trial) << "it doesn't look as if it were in use";
  }
}

TEST_F(Goods, LooksThatAreOverComeOff) {
  // The test keeps this pointer and the save holds the same object, so the checks on `rod` see
  // what the server does.
  const auto rod = Ptr<Equip>::New();
  rod->ID = "Rod_0005_01";
  rod->UpgLv = 1;
  Play([&](SaveData& data) {
    data.HaveItems.push_back(rod);
    data.EquipSkin.emplace().Set(rod->ID, {Ptr<EquipSkins>::New(EquipSkins{"S_Rod_0005_02", "2024-03-07 11:00:00"})});
    data.EquipEffect.emplace().Set(rod->ID,
                                   {Ptr<EquipEffects>::New(EquipEffects{"T_Rod_0005_02", "2024-03-07 11:00:00"})});
  });
  std::vector<int> states;
  // The empty pointer only carries the request's type, since a lambda's template argument can't be
  // written plainly at the call.
  const auto ask = [&]<class Request>(Ptr<Request>, const Arguments& what) {
    Ask<Request, ResEquipItem>(what, [&states](const ResEquipItem& reply) { states.push_back(reply.State); });
    drive::Run(0.2F);
  };
  // Both looks are over but still on. The first request is refused with -1, takes off the skin and
  // doesn't put the rod on; the second succeeds, although the effect is still there. The effect's
  // own request then answers -1 once and 1 after that, and the skin, already off, gives 1 at once.
  rod->Skin = rod->Effect = 2;
  ask(Ptr<proto::ReqEquipItem>(), {{"EquipID", rod->ID}});  // not with that
  EXPECT_EQ(1, rod->Skin);
  EXPECT_EQ("Rod_0001_01", save().EquipOn.RodID);
  ask(Ptr<proto::ReqEquipItem>(), {{"EquipID", rod->ID}});
  EXPECT_EQ("Rod_0005_01", save().EquipOn.RodID);
  ask(Ptr<proto::ReqEquipEffectExpire>(), {});
  EXPECT_EQ(1, rod->Effect);
  ask(Ptr<proto::ReqEquipEffectExpire>(), {});
  ask(Ptr<proto::ReqEquipSkinExpire>(), {});
  EXPECT_THAT(states, ::testing::ElementsAre(-1, 1, -1, 1, 1));
}

TEST_F(Goods, OldSavesGetTheirGearAndTestersGetAll) {
  save().HaveItems.front()->UpgLv = 0;
  save().EquipOn = {"Rod_9999_01", "Sr_9999_01", "Bait_9999_01", ""};
  peer().players.givesOneOfEach = true;
  // The second login must not give everything again: there are still six coupons.
  for (int login = 0; login < 2; ++login) LogIn();
  EXPECT_EQ(1, save().HaveItems.front()->UpgLv);
  EXPECT_EQ("Rod_0001_01", save().EquipOn.RodID);
  EXPECT_EQ("Bait_0001_01", save().EquipOn.LureID);
  EXPECT_EQ(6U, save().Coupons->size());
  Reload();
  for (const auto& [id, row] : zq_PropCommon::m_dicPropSkin) {
    // Turns a skin's ID into that of its rod: S_Rod_0005_02 loses its first two characters and its
    // last, and Rod_0005_0 with a 1 added is Rod_0005_01. IDs that end in 1 are left out.
    if (!id.ends_with('1')) EXPECT_FALSE(ZqUtil::GetEquipSkinData(id.substr(2, id.size() - 3) + "1").empty()) << id;
  }
}

// The lesson on daily quests is about one of them, and comes with the first catch at the second place.
TEST_F(PlayedWindows, TheDaysQuestsBeginWithTheOneThatIsTaught) {
  for (const auto& [catches, isTaught] : {std::pair(0, true), {1, true}, {9, false}}) {
    bool isAlwaysFirst = true;
    for (int day = 1; day <= 8; ++day) {
      Play([&, caught = catches](SaveData& save) {
        save.PlayData.MaxPlaceIdx = 2;
        save.PlayData.CatchCntSTwo = caught;
        // An old date, so each login draws the day's quests anew.
        save.DailyQuest.ResetDate = "2024-03-01 08:00:00";
      });
      LogIn();
      const auto& quests = save().DailyQuest.DailyItem;
      ASSERT_EQ(4U, quests.size());
      // Once could be chance, so the taught quest has to come first on all eight days. With nine
      // catches it may still do so now and then, but not every time.
      isAlwaysFirst &= quests[0]->ID == "EvdQ0021";
      EXPECT_LE(std::ranges::count(quests, "EvdQ0021", [](const auto& quest) { return quest->ID; }), 1);
    }
    EXPECT_EQ(isTaught, isAlwaysFirst) << catches;
  }
}

// The lesson on the store gives some parts away. Afterwards they take no place from other offers.
TEST_F(Goods, TheStoresPresentStaysUntilItIsTaken) {
  save().Base.Level = 45;
  save().PlayData.MaxPlaceIdx = 9;
  for (const int taken : {0, 1}) {
    save().PlayData.TutLimitShop = taken;
    int times = 0;
    constexpr int days = 20;
    for (int day = 1; day <= days; ++day) {
      server::Request request = Asked();
      // The first round asks for days 1 to 20 and the second for 21 to 40, so no day is asked for
      // twice.
      request.now = request.now.AddDays(day + taken * days);
      zq_ShopInfoData store;
      ReadJson(server::Answers::For(requests::ReqLimitShopInfo)->run(request), store);
      ASSERT_EQ(6U, store.LimitShopInfo.size());
      times += static_cast<int>(std::ranges::count(store.LimitShopInfo, "D_Rod_0002_01", &zq_LimitProduct::t4));
    }
    // Until it is taken, the present has to be there on all twenty days. Afterwards the rod may
    // turn up as an ordinary offer, just not each day.
    EXPECT_EQ(taken == 0, times == days) << times;
  }
}

}  // namespace
}  // namespace game
