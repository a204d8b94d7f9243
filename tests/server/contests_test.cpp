// Rounds for gear and against heroes, as the server counts them.

#include "data/constants/zq_CommonValue.h"
#include "engine/system/files.h"
#include "net/transport/records/EquipmentRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "server/answered.h"
#include "server/features/fishing/Bite.h"

namespace game::server {
namespace {

// The level and the jewels are set before the login, so the login already meets a player of level
// 20. The 30 jewels are exactly the price of one paid round, which lets the tests see when it is
// taken.
class Contests : public Answered {
 protected:
  Contests() : Answered({2024, 3, 7, 11}) {  // a Thursday
    player.Data.Base.Level = 20;
    player.Data.Base.Jewel = 30;
    LogIn();
  }
  ResFishing CastForGear(int water, int difficulty) {
    return Ask<ResFishing>(requests::ReqActChallengefishing,
                           {{"ChaType", std::to_string(water)}, {"DifType", std::to_string(difficulty)}});
  }
  ResCommon Land(const ResFishing& fish) {
    return Ask<ResCommon>(requests::ReqFishingResult, {{"fid", std::to_string(fish.FID)}});
  }
};

// Three victories at the first difficulty cost 0, 0 and 30 jewels, so the player ends with none.
// Ocean stays at 2 through all of them, because repeating a victory opens nothing more; the
// victory at difficulty 2 further down raises it to 3.
TEST_F(Contests, GearIsPaidFromTheThirdVictoryOn) {
  EXPECT_THROW(CastForGear(1, 2), Refused) << "the first one comes first";
  EXPECT_THROW(CastForGear(4, 1), Refused);
  const int energy = player.Data.Base.Energy;
  for (const int price : {0, 0, 30}) {
    const ResFishing fish = CastForGear(1, 1);
    ASSERT_EQ(1U, fish.DropEquip.size());
    EXPECT_EQ("Fish_01_01_10", fish.ID);
    // A round that hasn't been landed is handed out again under its old number, so a lost answer
    // doesn't begin a second one.
    EXPECT_EQ(fish.FID, CastForGear(1, 1).FID) << "asked again";
    const int before = player.Data.Base.Jewel;
    const auto door = Ask<ResGoEqpCha>(requests::ReqVerifyEqpCha, {{"type", "1"}, {"diff", "1"}});
    EXPECT_EQ(1, door.State);
    EXPECT_EQ(before, door.NowJewel) << "nothing is taken at the door";
    const ResCommon won = Land(fish);
    EXPECT_EQ(before - price, won.Jewel);
    EXPECT_EQ(2, won.EqpCha->Ocean);
    EXPECT_THROW(Ask<ResReward>(requests::ReqRewardFishingWin, {{"fid", std::to_string(fish.FID)}}), Refused);
  }
  const auto poor = Ask<ResGoEqpCha>(requests::ReqVerifyEqpCha, {{"type", "1"}, {"diff", "2"}});
  EXPECT_EQ(3, poor.State);
  EXPECT_EQ(50, poor.NowJewel) << "what is missing";
  EXPECT_EQ(2, Ask<ResGoEqpCha>(requests::ReqVerifyEqpCha, {{"type", "2"}, {"diff", "7"}}).State);
  EXPECT_EQ(3, player.Data.EqpCha->ChaTime);
  EXPECT_EQ(energy, player.Data.Base.Energy);
  EXPECT_TRUE(player.Data.Record.empty());
  // The door has just turned the player away for want of jewels, yet the cast itself is answered.
  // A round counts for the day on which it is landed, so ChaTime becomes 1 and not 4.
  const ResFishing late = CastForGear(1, 2);
  EXPECT_EQ("Fish_01_02_10", late.ID);

  now = now.AddDays(1);
  EXPECT_EQ(1, Land(late).EqpCha->ChaTime) << "the new day's first";
  now = now.AddDays(1);
  LogIn();
  // A login on another day clears the count of victories but keeps the difficulty that was opened.
  EXPECT_EQ(0, player.Data.EqpCha->ChaTime);
  EXPECT_EQ(3, player.Data.EqpCha->Ocean);
}

// The digits of both heroes stand in one number.
TEST_F(Contests, ABeatenHeroOpensHisNextLevel) {
  ActHero& heroes = *player.Data.AHTime;
  // The tens digit belongs to hero 2 and the ones digit to hero 1: beating hero 2 turns 11 into
  // 21, and beating hero 1 on the next day turns 24 into 25.
  EXPECT_EQ(11, heroes.AHLockLevel);
  EXPECT_EQ(2, player.Data.PlayData.ActHeroType);
  const int gold = player.Data.Base.Gold;
  const ResFishing hero = Ask<ResFishing>(requests::ReqActHerofishing);
  EXPECT_EQ(1500, hero.HP);
  const ResCommon won = Land(hero);
  EXPECT_EQ(21, won.AHLockLevel);
  EXPECT_EQ(1, won.FreeTime);
  EXPECT_EQ(gold + 1000, player.Data.Base.Gold);
  EXPECT_EQ(3, Ask<ResActHero>(requests::ReqVerifyActHeroTime, {{"id", "2"}}).State);
  const auto door = Ask<ResActHero>(requests::ReqVerifyActHeroTime, {{"id", "3"}});
  EXPECT_EQ(2, door.State);
  EXPECT_EQ(1, door.AHTimeFree);
  // Level 1 is beaten already, so another victory there leaves 21 as it is.
  heroes.AHLevel = 1;
  Land(Ask<ResFishing>(requests::ReqActHerofishing));  // the same level again
  EXPECT_EQ(21, heroes.AHLockLevel);
  EXPECT_EQ(0, player.Data.Base.Jewel);

  now = now.AddDays(1);
  EXPECT_EQ(1, Ask<ResRefreshActHero>(requests::ReqRefreshChallenge).ActHeroType);
  EXPECT_EQ(0, heroes.AHTimeFree);
  heroes.AHLockLevel = 24;
  heroes.AHLevel = 4;
  EXPECT_EQ(25, Land(Ask<ResFishing>(requests::ReqActHerofishing)).AHLockLevel);

  heroes.AHExtItem = 1;
  const auto swept = Ask<ResSweapActHero>(requests::ReqBuyExtItem);
  EXPECT_EQ(1, swept.State);
  EXPECT_EQ(4000, swept.GoldReward);
  EXPECT_EQ(2, Ask<ResSweapActHero>(requests::ReqBuyExtItem).State) << "no token";
  // 3 has no tens digit; the login puts a 1 there and keeps the 3, which makes 13. It does so in
  // the same object, so the reference stays good.
  heroes.AHLockLevel = 3;
  LogIn();
  EXPECT_EQ(13, heroes.AHLockLevel) << "the first level is open at both";
  heroes.AHTimes = 3;
  EXPECT_EQ(0, Ask<ResSweapActHero>(requests::ReqBuyExtItem).State) << "none left today";
  player.Data.Base.Level = 17;
  EXPECT_THROW(Ask<ResFishing>(requests::ReqActHerofishing), Refused);
}

// Every call of hook starts a new Chance from the same seed while the pond is shared, so equal
// strings show that drawing leaves no trace in the pond.
TEST_F(Contests, TheSameChanceHooksTheSameFish) {
  const Shoal pond(tables, *tables.Find("MapData", &zq_MapData::m_iNO, 1));
  const auto hook = [&pond] {
    Chance chance{7};
    std::string caught;
    for (int i = 0; i < 50; ++i) caught += pond.Draw(chance).id + " ";
    return caught;
  };
  EXPECT_EQ(hook(), hook());
  EXPECT_EQ(std::string::npos, hook().find("Fish_10_")) << "nobody races for bottles";
}

struct Tide {
  int height = 0;
  FIELDS(Tide, height)
};

TEST(Realm, KeepsWhatBelongsToNoPlayer) {
  const std::string folder = Files::NewTemporaryFolder();
  const Tables tables;
  Chance chance{1};
  {
    // The inner block destroys the first Players before the second one opens the folder, so what
    // is read below can have come from the files alone.
    Players players(folder);
    Realm(players, tables, chance).Note(Tide{7});
    players.Add();
    players.Save();
  }
  Players players(folder);
  EXPECT_EQ(7, Realm(players, tables, chance).Note<Tide>().height);
  EXPECT_EQ(1U, players.All().size());
}

}  // namespace
}  // namespace game::server
