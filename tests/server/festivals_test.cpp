// The server's side of the events of the weeks: when they run, what bites, and what their coins bring.
#include <set>

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/clock.h"
#include "events/EventSave.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/AquariumRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "server/features/events/Festivals.h"
#include "server/features/fishing/Bite.h"
#include "server/played.h"

namespace game {
namespace {

using Kind = CallBoardCSProtocal;

// These tests run the game and its server together and let the server's clock decide which event
// is on. Begin loads the real event tables, sets the day and logs in; afterwards a test moves
// ToolTime::SerTimeNewest and sends requests through Ask, or draws bites directly with Now.
// Expectations then compare three places that must agree: the reply, the server's save() and what
// the game keeps in zq_UserInfo. Since the clock is shared by both sides, it has to be set before
// the step that should see the new day.
struct Festivals : PlayedWindows {
  // The real file's events, on that day.
  void Begin(DateTime day) {
    // The day has to stand before LogIn, or the login would be answered for another date.
    ToolTime::SerTimeNewest = day;
    peer().realm.activities.Read(SOURCE_DIR "/server/board");
    // High enough for the event fish; at level 9 a test below gets none.
    save().Base.Level = 20;
    save().Base.Exp = 17000;
    LogIn();
  }
  server::Request Now() { return {peer().realm, peer().player, ToolTime::SerTimeNewest}; }
  template <class Asked, class Record, class What = Arguments>
  Record Ask(const What& what) {
    Record answer;
    bool isAnswered = false;
    // The callback writes into the locals above, so the answer has to arrive within the short run
    // that follows. Without isAnswered, a lost answer would pass as a default record.
    AskSurely<Asked, Record, What>(what, [&](const Record& record) { answer = record, isAnswered = true; });
    drive::Run(0.1F);
    EXPECT_TRUE(isAnswered);
    return answer;
  }
};

// Each week has its own, also for who never leaves; the spring festival goes before the sixth of them.
TEST_F(Festivals, ComeOneAfterTheOther) {
  // Each row holds a day, the one of the four kinds below that runs, and the number of the special
  // fish. A 0 means that none of the four runs: on 28 December 130 is over while 137 stays. The
  // row of 13 February cuts the week of 132 short with 136, and the last row repeats the first
  // pair, so the round starts again.
  const std::pair<DateTime, std::pair<int, int>> days[] = {
      {{2026, 12, 24, 12}, {130, 137}}, {{2026, 12, 28, 1}, {0, 137}},  {{2027, 1, 4, 1}, {133, 134}},
      {{2027, 1, 11, 1}, {0, 134}},     {{2027, 1, 18, 1}, {138, 135}}, {{2027, 1, 25, 1}, {0, 135}},
      {{2027, 2, 1, 1}, {131, 132}},    {{2027, 2, 8, 1}, {0, 132}},    {{2027, 2, 13, 1}, {0, 136}},
      {{2027, 2, 15, 1}, {130, 137}}};
  // This is the only login. The loop just moves the clock, so the game has to notice each change
  // while it runs.
  Begin(days[0].first);
  ActivityDataManager::GetActivityData();
  for (const auto& [day, events] : days) {
    ToolTime::SerTimeNewest = day;
    drive::Run(0.2F);
    const auto& [listed, special] = events;
    for (const Kind kind : {Kind{130}, Kind{131}, Kind{133}, Kind{138}}) {
      EXPECT_EQ(+kind == listed, static_cast<bool>(Now().Running(kind))) << day.Text() << " " << +kind;
    }
    EXPECT_EQ(special, zq_UserInfo::m_MainTen->SpecialFishType) << day.Text();
    // The tab of the special fish exists exactly while none of the four kinds runs, and has to
    // name the same fish as the player's data.
    const auto tab = ActivityDataManager::Of(WelfareRewardUIType::ACTIVITYSPECIALFISH);
    EXPECT_EQ(listed == 0, static_cast<bool>(tab)) << day.Text();
    if (tab) EXPECT_EQ(special, tab->data->returnenum) << day.Text();
  }
}

// The hub opens on the tabs of what has begun since the player was here.
TEST_F(Festivals, ComeUpByThemselvesOnce) {
  // This login marks the last visit, so the next one counts what began between the 27th and the
  // 28th. The third day's second login happens at the same moment as its first and must find
  // nothing new.
  Begin({2026, 12, 27, 12});
  ToolTime::SerTimeNewest = {2026, 12, 28, 12};
  LogIn();
  EXPECT_EQ("3,14", zq_UserInfo::m_MainTen->ActivityUIPop);  // with one for purchases
  ToolTime::SerTimeNewest = {2026, 12, 29, 12};
  LogIn();
  EXPECT_EQ("11", zq_UserInfo::m_MainTen->ActivityUIPop);
  LogIn();
  EXPECT_EQ("0", zq_UserInfo::m_MainTen->ActivityUIPop);
}

TEST_F(Festivals, HaveAFishOfTheirOwn) {
  Begin({2027, 1, 30, 12});
  const zq_MapData& place = *peer().tables.Find("MapData", &zq_MapData::m_iNO, 5);
  // Draws straight from the server, without the game, and counts the catches by ID. With isPlain
  // false the event's fish must never come.
  const auto bites = [&](bool isPlain) {
    std::map<std::string, int> caught;
    for (int i = 0; i < 1200; ++i) {
      auto request = Now();
      const ResFishing fish = server::DrawBite(request, place, {}, isPlain);
      ++caught[fish.ID];
      if (fish.ID != "Fish_135_01_01") continue;
      EXPECT_GE(fish.RewardGold, 162);  // as much as the first fish there
      EXPECT_EQ(1U, fish.DropEquip.size());
      EXPECT_TRUE(fish.DropEquip.at(0)->ID.starts_with("Ie_act_135_0") && fish.DropEquip[0]->Count >= 6);
    }
    return caught;
  };
  std::map<std::string, int> caught = bites(true);
  // Of 1200 draws a sixth is 200. The standard deviation is about 13, so 45 leaves some three and
  // a half of them on either side.
  EXPECT_NEAR(200, caught["Fish_135_01_01"], 45);  // one in six
  EXPECT_EQ(0, caught["Fish_134_01_01"] + caught["Fish_150_01_01"]);
  EXPECT_EQ(0, bites(false)["Fish_135_01_01"]);

  // With 50 catches counted the fish stays away for the rest of the day. The next day's count has
  // to reach the game as 0 before any new bite is drawn, which is why the save is told first.
  server::EventCatches(save(), ToolTime::SerTimeNewest).SpecialFishTimes = 50;
  EXPECT_EQ(0, bites(true)["Fish_135_01_01"]);
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(1);
  peer().replies.TellSave(peer().player, ToolTime::SerTimeNewest);
  drive::Run(0.1F);
  EXPECT_EQ(0, zq_UserInfo::UserData()->activityCanSave->SpecialFishTimes);
  EXPECT_LT(0, bites(true)["Fish_135_01_01"]);
  save().Base.Level = 9;
  EXPECT_EQ(0, bites(true)["Fish_135_01_01"]);
}

TEST_F(Festivals, LuckyWheelTakesJewelsAndTellsTotals) {
  Begin({2026, 12, 24, 12});
  // Ten turns cost 90, so 101 jewels leave the 11 from which the sum below starts. The 1000 is the
  // gold of the save before the turns.
  save().Base.Jewel = 101;
  using Reply = ResForfunteWheel;
  const Reply ten = Ask<proto::ReqWheel, Reply>(10);
  EXPECT_EQ(1, ten.Base->State);
  EXPECT_EQ(10U, ten.Equips.size());
  std::set<std::string> won, told;
  int jewels = 11, gold = 1000;
  // The prizes are random and may be jewels or gold themselves, so they are added to what should
  // be left.
  for (const Ptr<Equip>& item : ten.Equips) {
    won.insert(item->ID);
    if (item->ID == "Ie_jewel_01") jewels += item->Count;
    if (item->ID == "Ie_gold_01") gold += item->Count;
  }
  // The same prize can come several times in ten turns, but AllEquips may name it only once: a
  // second insert would fail.
  for (const Ptr<Equip>& item : ten.AllEquips) EXPECT_TRUE(told.insert(item->ID).second);
  EXPECT_EQ(won, told);
  EXPECT_EQ(std::pair(jewels, gold), std::pair(ten.Base->Jewel, ten.Base->Gold));
  EXPECT_EQ(std::pair(jewels, gold), std::pair(save().Base.Jewel, save().Base.Gold));

  save().Base.Jewel = 3;
  // One turn costs 10, so with 3 jewels 7 are missing. A refusal must leave jewels and gold as
  // they were.
  const Reply poor = Ask<proto::ReqWheel, Reply>(1);
  EXPECT_EQ(std::tuple(-1, 7, 3, gold),
            std::tuple(poor.Base->State, poor.Base->JewelNeed, poor.Base->Jewel, poor.Base->Gold));
  save().Base.Jewel = 5000;
  // The answer is -4 and not the -1 of missing jewels: the number of turns itself is refused, and
  // nothing is taken.
  const Reply many = Ask<proto::ReqWheel, Reply>(1000);
  EXPECT_EQ(std::pair(-4, 5000), std::pair(many.Base->State, many.Base->Jewel));
}

// The game knows a turn by its time alone.
TEST_F(Festivals, ATurnIsPaidOnceHoweverTheLineIs) {
  Begin({2026, 12, 24, 12});
  Clock::Hold(DateTime::UtcNow(), TimeSpan::FromSeconds(3600));  // summer time has begun since the login
  save().Base.Jewel = 100;
  int answers = 0;
  const auto turn = [&answers] {
    AskSurely<proto::ReqWheel, ResForfunteWheel>(1, [&answers](const ResForfunteWheel&) { ++answers; });
    drive::Frames(2);
  };
  // Every answer gets lost now, though the server has carried out the turn. The fixed draws keep
  // the prizes from changing between runs, so comparing jewels isn't left to chance.
  peer().losesOneIn = 1;
  Random::Draws({0, 0.9});  // for good
  turn();
  // Read after the server has taken the price. When the game asks again after the sleep, it must
  // get its one answer without paying a second time.
  int left = save().Base.Jewel;
  Clock::Advance(300);  // the device sleeps
  drive::Run(11);
  EXPECT_EQ(1, answers);
  EXPECT_EQ(left, save().Base.Jewel);

  peer().losesOneIn = 0;
  turn();
  left = save().Base.Jewel;
  // The third turn follows soon after the second and is held up for ten seconds. It still has to
  // be a turn of its own, so the jewels must change.
  peer().valid = false;
  turn();
  drive::Run(10.2F);
  peer().valid = true;
  drive::Run(1);
  EXPECT_EQ(3, answers);
  EXPECT_NE(left, save().Base.Jewel) << "it was taken for the one before";
}

// Where the game lets the wheel stop is what the player gets.
TEST_F(Festivals, WheelsStopAtThePrize) {
  Begin({2026, 12, 24, 12});
  for (int i = 0; i < 40; ++i) {
    // Filled up in each round, so that no turn fails for want of coins.
    save().Base.ActivityCoin = 5;
    const auto reply = Ask<proto::ReqWheelActivity, ResForfunteWheel>(1);
    EXPECT_EQ(std::pair(1, 2), std::pair(reply.Base->State, reply.Base->JewelPrice));
    int sum = 0;
    for (const Ptr<zq_FortuneWheelData>& slot : zq_GameData::listFortuneWheel) {
      // Only slots of type 130 add to the sum, because the first condition skips the others before
      // adding. The first slot whose running sum reaches Rander wins: with chances of 10, 20 and
      // 30, a Rander of 25 passes 10 and stops at 30, the second slot.
      if (slot->m_type != 130 || (sum += slot->m_probability) < reply.Rander) continue;
      EXPECT_EQ(slot->m_spriteId, reply.Equips.at(0)->ID);
      EXPECT_EQ(slot->m_count, reply.Equips[0]->Count);
      break;
    }
  }
}

TEST_F(Festivals, CoinsAreTakenWhereTheyBelong) {
  Begin({2027, 1, 4, 12});
  // A reference into the save, so the later checks see what the server has taken.
  auto& coins = save().CoinActivity.Coins;
  const auto turn = [this](const char* type, const char* count) {
    return Ask<proto::ReqWheelNewYear, ResForfunteWheel>(Arguments{{"type", type}, {"count", count}});
  };
  // None of these is 133, the event of that day, and one isn't even a number.
  for (const char* type : {"13", "131", "137", "139", "x"}) EXPECT_EQ(0, turn(type, "0").Base->State) << type;

  // The shop of the third week. Its last row belongs to another event, row 99 to none.
  coins["Ie_act_133_01"] = 9;
  coins["Ie_act_134_01"] = 900;
  // Row 2 costs 5: nine coins become four. That is too few to buy it again, so the loop below gets
  // a refusal for it too, and the 900 coins of the other event must not help out.
  const auto bought = Ask<proto::ReqActShop, ResForfunteWheel>(2);
  EXPECT_EQ(std::pair(1, 4), std::pair(bought.Base->State, bought.Moneys.at(0)->Count));
  EXPECT_EQ("Ie_vit_01", bought.Equips.at(0)->ID);
  for (const int row : {2, 9, 99, -1}) EXPECT_EQ(0, (Ask<proto::ReqActShop, ResForfunteWheel>(row).Base->State)) << row;
  EXPECT_EQ(std::pair(4, 900), std::pair(coins["Ie_act_133_01"], coins["Ie_act_134_01"]));

  coins["Ie_act_139_01"] = 40;
  // Of 40 coins 10 are left, too few for the second turn.
  const auto kun = Ask<proto::ReqWBFortuneWheel, ResWBBuy>(Arguments{});
  EXPECT_EQ(std::pair(1, 10), std::pair(kun.State, kun.CurCurrency));
  EXPECT_TRUE(kun.Item && kun.GiveItem);
  EXPECT_EQ(0, (Ask<proto::ReqWBFortuneWheel, ResWBBuy>(Arguments{}).State));

  ToolTime::SerTimeNewest = {2027, 1, 18, 12};
  coins["Ie_WaterCore_01"] = 30;
  const auto ten = turn("138", "10");
  EXPECT_EQ(std::tuple(1, 3, 10U), std::tuple(ten.Base->State, ten.Base->JewelPrice, ten.Equips.size()));
  ToolTime::SerTimeNewest = {2027, 1, 25, 0, 30};  // it has ended, but some requests are on their way
  EXPECT_EQ(1, turn("138", "1").Base->State);
  // Filled up again, so that the refusal an hour later can only come from the time.
  coins["Ie_WaterCore_01"] = 30;
  ToolTime::SerTimeNewest = {2027, 1, 25, 1, 30};
  EXPECT_EQ(0, turn("138", "1").Base->State);
}

// A grown fish gives one coin in each event, and tells what there is when it is asked again.
TEST_F(Festivals, GrownFishPayOnceInEachEvent) {
  const auto fish = Ptr<AquaInfo::AquaFish>::New();
  fish->t1 = "Fish_01_01_01";
  fish->t3 = "Aqua_01_01";
  fish->t6 = "1000";
  fish->t8 = 100;
  save().Aqua.p["Aqua_01_01"].push_back(fish);
  const auto stroke = [&](const char* event, const std::string& which = "1000") {
    const auto reply = Ask<proto::ReqActivityCoin, AquaActivityRes>(
        Arguments{{"aquaId", "Aqua_01_01"}, {"date", which}, {"aquatype", event}});
    return std::pair(reply.t1, reply.t2);
  };
  Begin({2026, 12, 24, 12});
  save().Base.ActivityCoin = 4;
  EXPECT_EQ(std::pair(0, 4), stroke("130", "1001")) << "somebody else's";
  EXPECT_EQ(std::pair(1, 5), stroke("130"));
  EXPECT_EQ(std::pair(0, 5), stroke("130"));
  EXPECT_EQ(std::pair(0, 0), stroke("133"));
  // A new login must not make the fish pay again for the same event. In the next event it pays
  // once more, and those coins are counted from zero.
  LogIn();
  EXPECT_EQ(std::pair(0, 5), stroke("130"));
  ToolTime::SerTimeNewest = {2027, 1, 4, 12};
  LogIn();
  EXPECT_EQ(std::pair(1, 1), stroke("133"));
}

// What stood on the fish's card counts, also when the event ends before it is sold.
TEST_F(Festivals, DoubleGold) {
  Begin({2026, 12, 24, 23, 58});
  // Catches a fish, lets the given minutes pass, sells it and returns the factor that was paid.
  // The gold is read just before the sale, so only the sale counts.
  const auto caught = [&](int after) {
    using Fishing = ResFishing;
    const auto fish = Ask<proto::ReqFishing, Fishing>(Arguments{{"placeName", "Map_0001_01_Name"}});
    const std::string fid = std::to_string(fish.FID);
    Ask<proto::ReqFishingResult, ResCommon>(Arguments{{"fid", fid}});
    ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddMinutes(after);
    const int before = save().Base.Gold;
    const auto sold = Ask<proto::ReqRewardFishingWin, ResReward>(Arguments{{"fid", fid}});
    EXPECT_EQ(fish.RewardGold * sold.M, save().Base.Gold - before);
    return sold.M;
  };
  EXPECT_EQ(2, caught(0));
  // Caught at 23:58 and sold at 00:03, after the event's end, it still brings double. The next one
  // is caught at 00:03 and brings the plain price.
  EXPECT_EQ(2, caught(5));
  EXPECT_EQ(1, caught(0));
}

}  // namespace
}  // namespace game
