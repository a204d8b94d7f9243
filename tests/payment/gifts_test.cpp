/*
 * Sets reward rows and player state by hand and checks what the gift helpers of ZqUtil make of
 * them: which row is picked, when a popup may appear, under which place an offer is kept and what
 * a server's reply changes. The fixture puts the player at place 2 at a fixed time; the tests then
 * append rows, mark gift states and move him about. Tables and player dictionaries are static, so
 * each step of a test builds on what the steps before it left there. Two tests also claim gifts
 * over the scripted peer, one of them with the answer worked out by the server's own handler.
 */
#include <functional>

#include "core/ToolTime.h"
#include "data/tables/FishTables.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "fishing/round/TargetFishing.h"
#include "net/session/ScriptedPeer.h"
#include "payment/gifts.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "server/Answers.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/stage.h"

namespace game {
namespace {

using U = zq_UserInfo;
using Row = Ptr<zq_RewardsData>;

class Gifts : public UiScene {
 protected:
  Gifts() : server(ScriptedPeer::New()) {
    for (const int place : {1, 2}) {
      const auto row = Ptr<zq_MapData>::New();
      row->m_iNO = place;
      // Places counts from 0 and place numbers from 1, so place 2 reads Places[1].
      row->m_strID = MapSInfo::Places[static_cast<std::size_t>(place - 1)];
      zq_GameData::m_dicPlace.Set(row->m_strID, row);
    }
    U::Instance().LoadWithNet(SaveData());
    GoTo(2);
    // Noon is the point the saved times are measured against: 11:00 on this day has passed and
    // 13:00 is still to come.
    ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12);
  }

  // Changes the current place data and the last entered stage together, so that code reading
  // either one sees the same place.
  static void GoTo(int place) {
    MapSInfo::SetPlaceDataByID(MapSInfo::Places[static_cast<std::size_t>(place - 1)]);
    ScenePlace::LastEnterStageIdx = place;
  }
  // Appends at the end, so the order of the calls is the order of the table, and the same ID may
  // be added twice. The row is returned for comparing by identity and for changing fields after
  // Finish has run.
  static Row Add(const char* id, const char* condition, int target) {
    const auto row = Row::New();
    row->m_ID = id;
    row->m_DisplayCon = condition;
    row->m_DisConTar = target;
    row->m_Item1 = "Ie_jewel_01";
    row->m_ItemNum1 = 5;
    row->m_Item2 = row->m_Item3 = row->m_Item4 = row->m_ReceiveCon = "Empty";
    row->Finish();
    zq_GameData::m_ListRewardsData.push_back(row);
    return row;
  }
  static void State(const char* id, int state) { U::m_dicFreeSpaGift.Set(id, Ptr<FreeGift>::New(state)); }
  static SaveData_User& Player() { return *U::UserData(); }

  const Ref<ScriptedPeer> server;
};

TEST_F(Gifts, AreFoundInTheTable) {
  const Row tili = Add("gift_tili_1", "", 0), laterTili = Add("gift_tili_2", "", 0);
  Add("smallgift", "", 3);
  // The doubles tell which match wins: the later row for the small gift and the map gift, the
  // earlier one for the trial gift.
  const Row small = Add("smallgift", "", 3);
  Add("mapgift_2", "mapopen", 2);
  const Row map = Add("mapgift_2_1", "mapopen", 2), surprise = Add("surprise_2", "mapopen", 2);
  Add("mapgift_3", "mapopen", 3);
  Add("mapgift_x", "", 2);
  const Row trial = Add("trialgift", "", Player().m_nLevel());
  Add("trialgift", "", Player().m_nLevel());

  EXPECT_EQ(tili, ZqUtil::TiliGift());
  // State 1 under its ID takes the first row out of the choice, and the next one in the table
  // moves up.
  State("gift_tili_1", 1);
  EXPECT_EQ(laterTili, ZqUtil::TiliGift());
  EXPECT_EQ(small, ZqUtil::GetSmallGiftData());
  EXPECT_EQ(map, ZqUtil::MapGiftByMapIdx());
  EXPECT_EQ(surprise, ZqUtil::SurpriseGiftByMapIdx());
  EXPECT_EQ(trial, ZqUtil::TrialGiftData());
  GoTo(1);
  EXPECT_FALSE(ZqUtil::MapGiftByMapIdx());
  EXPECT_FALSE(ZqUtil::SurpriseGiftByMapIdx());

  const auto cheap = Ptr<zq_GiftData1>::New();
  zq_GameData::m_dicGiftData1.Set("chaoji_01", cheap);
  // The table row alone is not enough: the bundle is found once the player has an entry for it
  // too, and is gone again when Buy is 1.
  EXPECT_FALSE(ZqUtil::GetCheap01());
  U::m_dicGiftInfo.Set("chaoji_01", Ptr<GiftInfo>::New());
  EXPECT_EQ(cheap, ZqUtil::GetCheap01());
  U::m_dicGiftInfo.at("chaoji_01")->Buy = 1;
  EXPECT_FALSE(ZqUtil::GetCheap01());
}

TEST_F(Gifts, ShowThemselvesAFewTimes) {
  U::AorBSmallGift = 1;
  EXPECT_FALSE(ZqUtil::IsPopupSmallGift());
  Add("smallgift", "", 3);
  // Two showings so far, and place 1 already bought. That still allows the popup at place 2, but
  // not at place 1, and not at all with three showings.
  Player().SmallGiftSave = Ptr<SmallGiftSave>::New("", 2, std::vector{1});
  EXPECT_TRUE(ZqUtil::IsPopupSmallGift());
  GoTo(1);
  EXPECT_FALSE(ZqUtil::IsPopupSmallGift());
  GoTo(2);
  Player().SmallGiftSave->Times = 3;
  EXPECT_FALSE(ZqUtil::IsPopupSmallGift());
  // With the count back at 0, the switch below is the one thing left that can hold the popup back.
  Player().SmallGiftSave->Times = 0;
  U::AorBSmallGift = 0;
  EXPECT_FALSE(ZqUtil::IsPopupSmallGift());

  const Row trial = Add("trialgift", "", 1);
  const Ptr<TrialGiftSave> lent = Ptr<TrialGiftSave>::New("2024-03-07 11:00:00", 2);
  EXPECT_FALSE(ZqUtil::IsPopTrialGift(trial));
  // The save shares this object, so later changes to lent reach the check directly.
  Player().TrialGiftSave = lent;
  EXPECT_FALSE(ZqUtil::IsPopTrialGift(trial));  // no fish
  TargetFishing::CurFishData(Ptr<zq_FishData>::New());
  TargetFishing::CurFishData()->m_strID = "Fish_01_01_10";
  EXPECT_TRUE(ZqUtil::IsPopTrialGift(trial));
  EXPECT_FALSE(ZqUtil::IsPopTrialGift(nullptr));
  lent->Times = 3;
  EXPECT_FALSE(ZqUtil::IsPopTrialGift(trial));
  lent->Times = 0;
  // The time now lies an hour ahead of the fixed clock, which is enough to hold the offer back
  // although Times is 0.
  lent->LastestTime = "2024-03-07 13:00:00";
  EXPECT_FALSE(ZqUtil::IsPopTrialGift(trial));
  EXPECT_FALSE(ZqUtil::IsCurEquipTrail());
  U::AorBTutTrial = 1;
  EXPECT_TRUE(ZqUtil::IsCurEquipTrail());
}

TEST_F(Gifts, OfAPlaceAreKeptForIt) {
  const auto offer = [](int place, const char* until) {
    GoTo(place);
    ZqUtil::OddGiftQueueShowCtrl(true, until);
  };
  offer(1, "2024-03-07 13:00:00");
  offer(2, "");
  ZqUtil::OddGiftQueueShowCtrl(false, "2024-03-07 13:00:00");
  // None of the three calls may leave an entry: one was for place 1, one had no end time and one
  // was switched off.
  EXPECT_TRUE(U::Dic_SurpriseSpaGift.empty());
  offer(2, "2024-03-07 13:00:00");  // the player had none
  EXPECT_EQ("2024-03-07 13:00:00", U::Dic_SurpriseSpaGift.at("2")->OutTime);

  Add("surprise_3", "mapopen", 3);
  Add("mapgift_3", "mapopen", 3);
  const auto bought = Ptr<MapGifts>::New(1);
  // The player stands at place 2, but the key "3" has to come from the target of the row with the
  // given ID.
  ZqUtil::SurpriseGiftCtrl("mapgift_3", bought);
  ZqUtil::SurpriseGiftCtrl("surprise_3", bought);  // the player has gone on meanwhile
  EXPECT_NE(bought, U::Dic_SurpriseSpaGift.at("2"));
  EXPECT_EQ(bought, U::Dic_SurpriseSpaGift.at("3"));
  ZqUtil::MapGiftCtrl("surprise_3", bought);
  EXPECT_TRUE(U::m_dicMapSpaGift.empty());
  ZqUtil::MapGiftCtrl("mapgift_3", bought);
  EXPECT_EQ(bought, U::m_dicMapSpaGift.at("3"));
}

TEST_F(Gifts, ThatAreFreeOpenOneAfterTheOther) {
  Player().m_nLevel(7);
  const Row late = Add("late", "lv", 10);
  const Row early = Add("early", "lv", 5), next = Add("next", "pickup", 3);
  Add("never", "lv-pickup", 1);
  Add("unknown", "moon", 1);
  Add("sold", "lv", 1)->m_NowPrice = 600;
  EXPECT_EQ(early, ZqUtil::FreeGift());
  State("early", 1);
  EXPECT_FALSE(ZqUtil::FreeGift());
  // A pickup gift is looked up by its target, here "3", and not by its row ID. It opens at state
  // -1, not at 0.
  State("3", 0);
  EXPECT_FALSE(ZqUtil::FreeGift());
  State("3", -1);
  EXPECT_EQ(next, ZqUtil::FreeGift());
  Player().m_nLevel(10);
  EXPECT_EQ(late, ZqUtil::FreeGift());
  State("late", -1);
  zq_GameData::m_ListRewardsData.insert(zq_GameData::m_ListRewardsData.begin(), Add("end", "Empty", 0));
  EXPECT_FALSE(ZqUtil::FreeGift());

  EXPECT_EQ(0, ZqUtil::GetReceiveLv(late));
  EXPECT_FALSE(ZqUtil::IsReceiveGift(late));
  // Both conditions must hold: at level 10 the pair 11 and 10 fails, while 3 and 10 passes.
  late->m_ReceiveCons = {"lv", "lv"};
  late->m_ReceiveConTar = 11;
  late->m_ReceiveConTar1 = 10;
  EXPECT_EQ(10, ZqUtil::GetReceiveLv(late));
  EXPECT_FALSE(ZqUtil::IsReceiveGift(late));
  late->m_ReceiveConTar = 3;
  EXPECT_TRUE(ZqUtil::IsReceiveGift(late));
}

TEST_F(Gifts, AreTheServersToGive) {
  const Row gift = Add("free_1", "lv", 1);
  int given = 0, seen = 0;
  // The answer is a function because it must run after Receive: take reads the request that has
  // just been sent from server->last.
  const auto ask = [&](const std::function<std::string()>& answer) {
    ZqUtil::Receive(gift, "FreeGift", [&] { ++given; }, [&] { ++seen; });
    drive::Frames(2);
    server->Answer<proto::ResFreeSpecialGift>(1, answer());
    drive::Frames(2);
  };
  for (const char* refusal : {"", "[1", "{}", R"({"Base":{"State":-1,"Gold":9,"Jewel":9}})"}) {
    ask([refusal] { return refusal; });
  }
  EXPECT_EQ(0, given);
  EXPECT_FALSE(ZqUtil::GetGiftState("free_1"));

  // The server's table asks for level 2 where the client's row asks for 1, so the client sends a
  // claim that the server still refuses.
  const server::Tables tables(R"({"RewardsData": [{"t1": "free_1", "t4": "lv", "t5": 2, "t6": "Ie_vit_01", "t7": 4,
      "t8": "Ie_jewel_01", "t9": 25, "t10": "D_Sr_0002_01", "t11": 10, "t12": "Empty"}]})");
  server::Chance chance{1};
  server::Players players{""};
  server::Player player;
  player.Data.Base.Gold = 300;
  const auto take = [&] {
    const Ptr<RequestM> asked = FromJson<RequestM>(server->last);
    server::Realm realm(players, tables, chance);
    server::Request request(realm, player, ToolTime::SerTimeNewest, *asked, server->last);
    return server::Answers::For(requests::ReqFreeSpecialGift)->run(request);
  };
  // The refusal is thrown while the answer is being worked out, so the client gets no reply to
  // this claim.
  EXPECT_THROW(ask(take), server::Refused);
  player.Data.Base.Level = 2;
  ask(take);
  // Running the same request again must be refused, since the server's player has already been
  // given the gift.
  EXPECT_THROW(take(), server::Refused);
  EXPECT_EQ(1, given);
  EXPECT_EQ(1, ZqUtil::GetGiftState("free_1"));
  EXPECT_FALSE(ZqUtil::IsBoolDisPlayGift("free_1"));
  EXPECT_EQ(4, Player().m_nEnergy());
  EXPECT_EQ(10, U::Instance().GetProp("Sr_0002_01")->Count);
  EXPECT_EQ(0, Player().m_nGold());  // until the popup has gone
  drive::Run(4);
  EXPECT_FALSE(SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true));
  EXPECT_EQ(300, Player().m_nGold());
  EXPECT_EQ(25, Player().m_nCash());
  EXPECT_EQ(1, seen);
}

TEST_F(Gifts, ToTryBeginWithTheirLesson) {
  const auto ask = [&](const char* answer) {
    ZqUtil::TutTrial();
    drive::Frames(2);
    server->Answer<proto::ResTutTrial>(1, answer);
    drive::Frames(2);
  };
  ask(R"({"State":1,"TrialGift":{"LastestTime":"2024-03-07 13:00:00","Times":1}})");
  // None of these replies may overwrite the save that the first one stored.
  for (const char* unreadable : {"", "[1", R"({"State":0})"}) ask(unreadable);
  ASSERT_TRUE(Player().TrialGiftSave);
  EXPECT_EQ(1, Player().TrialGiftSave->Times);
}

}  // namespace
}  // namespace game
