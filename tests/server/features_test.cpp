/*
 * Plays the server's fishing, aquarium, energy, quest, name and picture requests and compares the
 * replies with what is left in the player's save. Most tests use the few rows of Sheets, whose
 * round numbers make prices and odds easy to follow; those that depend on the real balance load
 * the game's own tables and make a new save from them. A fish goes through a cast, then a result
 * or a failure, then perhaps a reward, and its number ties these requests together. Time passes
 * only when a test moves now.
 */
#include "core/ToolTime.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "engine/clock.h"
#include "engine/system/codec.h"
#include "engine/text.h"
#include "net/transport/records/AccountRecords.h"
#include "net/transport/records/AquariumRecords.h"
#include "net/transport/records/EquipmentRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/QuestRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "server/answered.h"
#include "server/features/fishing/Bite.h"

namespace game::server {
namespace {

using ::testing::AllOf;
using ::testing::ElementsAre;
using ::testing::Ge;
using ::testing::Le;
using ::testing::UnorderedElementsAre;

// Pond costs 2 energy and has one rare fish to nine common ones by chance; Sea is closed to a new
// player by its level 5. The one drop has 2 as least and most, so its amount is fixed. Level 2
// begins at 4 experience, less than a fish's 5. Many tests count on these numbers, so a changed
// row can break several.
constexpr const char* Sheets = R"({
  "MapData": [{"t1": 1, "t2": "Pond", "t4": "Pond_Name", "t5": 1, "t6": 2}, {"t2": "Sea", "t4": "Sea_Name", "t5": 5}],
  "MapFishData": [{"t2": "Pond", "t3": "Fish_Carp", "chance": 90, "hp": 100, "t7": 3},
                  {"t2": "Pond", "t3": "Fish_Gold", "chance": 10, "hp": 200, "t7": 3},
                  {"t2": "Sea", "t3": "Fish_Tuna", "chance": 10, "hp": 200}],
  "FishData": [{"t2": "Fish_Carp", "t3": 1, "kg": 8, "t6": 1, "gold": 10, "exp": 5, "TypeGroup": 1},
               {"t2": "Fish_Gold", "t3": 1, "kg": 8, "t6": 5, "gold": 10, "exp": 5, "TypeGroup": 1}],
  "ItemBaitData": [{"t2": "Bait_0002_01", "t17": 800, "t18": 0}],
  "TutFishData": [{"id": 0, "fish_id": "Fish_Gold"}],
  "QuestData": [{"t1": "A", "t12": 1}, {"t1": "B", "t12": 1}, {"t1": "C", "t12": 1}, {"t1": "D", "t12": 2},
                {"t1": "E", "t12": 2}, {"t1": "F", "t12": 3}],
  "MainQuestData": [{"t1": "QRare", "t12": 1, "t13": 11, "t15": 5}, {"t1": "QElsewhere", "t12": 2, "t13": 11, "t15": 5},
                    {"t1": "QGold", "t13": 24, "t14": "Fish_Gold"}, {"t1": "QGrade", "t13": 12, "t15": 5}],
  "DropData": [{"place": "Pond", "fish": "Fish_Gold", "items": "D_Rod_0002_01", "least": 2, "most": 2, "chance": 1000}],
  "Person": [{"lv": 1, "exp": 0}, {"lv": 2, "exp": 4}]})";

class Features : public Answered {
 protected:
  Features() : Answered({2024, 3, 7, 11}, Tables(Sheets)) {}

  // Turns a refusal, which comes as an exception, into its state, so that tests can compare it
  // like a value. Any answer that isn't refused counts as OK, whatever it holds.
  StateUnit StateOf(const RequestRow& row, Map<std::string, Any> arguments = {}) {
    try {
      Ask<RespCom>(row, std::move(arguments));
      return StateUnit::OK;
    } catch (const Refused& refused) {
      return refused.state;
    }
  }
  ResFishing Cast() { return Ask<ResFishing>(requests::ReqFishing, {{"placeName", "Pond_Name"}}); }
  // Casts and lands the fish; the number by which it is known.
  std::string Catch() {
    // The reward isn't asked for here, so the landed fish stays unpaid.
    const std::string fid = std::to_string(Cast().FID);
    EXPECT_EQ(1, Ask<ResCommon>(requests::ReqFishingResult, {{"fid", fid}}).State);
    return fid;
  }
};

TEST_F(Features, ACastCostsAndACatchPays) {
  // This has to be a copy, since the requests below change the player's own numbers.
  const UserBase before = player.Data.Base;
  const ResFishing fish = Cast();
  EXPECT_EQ("Fish_Gold", fish.ID);  // the first one is fixed
  EXPECT_EQ(-2, fish.Consume->Energy);
  EXPECT_EQ(before.Energy - 2, player.Data.Base.Energy);
  EXPECT_EQ(0U, fish.Consume->ListEquip.size());  // the starting lure and line never run out
  // A fish has at least its row's 200 and up to 40 percent more, which is 280.
  EXPECT_THAT(fish.HP, AllOf(Ge(200), Le(280)));
  EXPECT_THAT(fish.Weight, AllOf(Ge(1), Le(8)));
  // Asked again because the answer was lost, it is the same fish for the same price.
  EXPECT_EQ(fish.FID, Cast().FID);
  EXPECT_EQ(before.Energy - 2, player.Data.Base.Energy);

  const std::string fid = std::to_string(fish.FID);
  // Claiming before the fish is landed is refused with the same state as claiming twice.
  EXPECT_EQ(StateUnit::Err_Rewarded, StateOf(requests::ReqRewardFishingWin, {{"fid", fid}}));
  Ask<ResCommon>(requests::ReqFishingResult, {{"fid", fid}});
  EXPECT_EQ(1, Ask<ResReward>(requests::ReqRewardFishingWin, {{"fid", fid}}).M);
  EXPECT_EQ(StateUnit::Err_Rewarded, StateOf(requests::ReqRewardFishingWin, {{"fid", fid}}));
  EXPECT_EQ(before.Gold + fish.RewardGold, player.Data.Base.Gold);
  EXPECT_EQ(before.Exp + fish.RewardExp, player.Data.Base.Exp);
  EXPECT_EQ(2, player.Data.Base.Level);
  EXPECT_EQ(before.Jewel + 2, player.Data.Base.Jewel);
  EXPECT_EQ(fish.Weight, player.Data.Record.at(0)->Weight);
}

TEST_F(Features, OnlyOrdinaryFishLeaveARecord) {
  const auto species = tables.Find("FishData", &zq_FishData::m_strID, "Fish_Gold");
  // Bottles have to come first: a record left by the ordinary fish would stay in the save and
  // spoil the count of 0.
  for (const auto& [group, records] : {std::pair(Bottles, 0U), {Ordinary, 1U}}) {
    // With no catch so far the next cast hooks the fixed Fish_Gold, whose row is changed below.
    player.Data.PlayData.CatchCnt = 0;  // it is the first one
    // This changes the row inside the tables, so the server sees the new group at once.
    species->m_iTypeGroup = group;
    Catch();
    EXPECT_EQ(records, player.Data.Record.size()) << group;
  }
}

TEST_F(Features, ACatchIsPaidWhenTheGameEndsBeforeTheChoice) {
  tables = Tables::Load("assets/Config/dataIn.json");
  player.Data = NewSave(tables, now);
  const auto fish = Ask<ResFishing>(requests::ReqFishing, {{"placeName", "Map_0001_01_Name"}});
  Ask<ResCommon>(requests::ReqFishingResult, {{"fid", std::to_string(fish.FID)}});
  const int before = player.Data.Base.Gold;
  // The save and the notes are copied to another player, who stands for the one coming back; the
  // fish that waits for its choice has to come along with them.
  Player& back = players.Add();
  back.Data = player.Data;
  back.Notes = player.Notes;
  Replies replies(realm);
  // The second login shows that the fish is paid once and not at every login.
  for (int login = 0; login < 2; ++login) replies.LogIn({back.UID, 0, nullptr}, now);
  EXPECT_GT(fish.RewardGold, 0);
  EXPECT_EQ(before + fish.RewardGold, back.Data.Base.Gold);
}

// The game reads its moment with the zone that the login tells.
TEST_F(Features, AKeptFishRipensInEveryZone) {
  // 3 o'clock plus a zone of 8 hours is 11 o'clock, the same moment as now. If the two didn't
  // agree, the comparison with start below would fail.
  Clock::Hold({2024, 3, 7, 3}, TimeSpan::FromSeconds(8 * 3600));
  tables = Tables::Load("assets/Config/dataIn.json");
  player.Data = NewSave(tables, now);
  const auto fish = Ask<ResFishing>(requests::ReqFishing, {{"placeName", "Map_0001_01_Name"}});
  const std::string fid = std::to_string(fish.FID);
  Ask<ResCommon>(requests::ReqFishingResult, {{"fid", fid}});
  Ask<ResPutAqua>(requests::ReqPutAqua, {{"main", R"({"t3":"Aqua_01_01","t9":)" + fid + "}"}});
  const std::string start = player.Data.Aqua.p["Aqua_01_01"].at(0)->t6;
  // The offset from the login has to be set before start is read, because the conversion depends
  // on it.
  ToolTime::SerZoneOffset(LogIn().ZoneOffset);
  EXPECT_EQ(now, ToolTime::ConvertDateIntTime(Text::Int(start)));
  now = now.AddHours(5);
  const int before = player.Data.Base.Gold;
  // The fish is named by its tank and its start. After five hours it brings ten times the gold of
  // a sale at once.
  Ask<BuyAquaRes>(requests::ReqSaleAquaFish, {{"aquaId", "Aqua_01_01"}, {"date", start}});
  EXPECT_EQ(before + 10 * fish.RewardGold, player.Data.Base.Gold);
}

// A fish can be bought back once it is lost, not while it still fights. With 2 jewels the price of
// 3 can't be paid; after the retry the same number can be landed.
TEST_F(Features, ALostFishComesBackForJewels) {
  const ResFishing fish = Cast();
  const std::string fid = std::to_string(fish.FID);
  EXPECT_EQ(StateUnit::Err_Rewarded, StateOf(requests::ReqFishingRetry, {{"fid", fid}}));
  EXPECT_EQ(1, Ask<ResCommon>(requests::ReqFishingFailed, {{"fid", fid}}).State);
  const int jewels = player.Data.Base.Jewel;
  player.Data.Base.Jewel = 2;
  EXPECT_EQ(+StateUnit::NoJewel, Ask<ResRetry>(requests::ReqFishingRetry, {{"fid", fid}}).State);
  player.Data.Base.Jewel = jewels;
  EXPECT_EQ(jewels - 3, Ask<ResRetry>(requests::ReqFishingRetry, {{"fid", fid}}).Jewel);
  EXPECT_EQ(1, Ask<ResCommon>(requests::ReqFishingResult, {{"fid", fid}}).State);
}

TEST_F(Features, BetterLuresBringRareFish) {
  const auto rare = [this](const char* lure) {
    player.Data.EquipOn.LureID = lure;
    int count = 0;
    for (int i = 0; i < 1000; ++i) {
      // Energy and items are refilled before each cast, so that none of the thousand is refused
      // for want of them.
      player.Data.Base.Energy = 30;
      for (const Ptr<Equip>& item : player.Data.HaveItems) item->Count = 9;
      if (Cast().ID == "Fish_Gold") ++count;
      // The fight has to end here, or the next cast would return the same fish and the count would
      // say nothing about chance.
      Ask<ResCommon>(requests::ReqFishingFailed);
    }
    return count;
  };
  // This uses up the fixed first fish, which would otherwise be hooked whatever the lure.
  Catch();
  // A chance of 10 in 100 gives about 100 rare fish in 1000 casts; the better lure below brings
  // about half. The bounds are wide enough for ordinary luck.
  EXPECT_THAT(rare("Bait_0001_01"), AllOf(Ge(50), Le(150)));
  player.Data.HaveItems.push_back(Ptr<Equip>::New());
  player.Data.HaveItems.back()->ID = "Bait_0002_01";
  EXPECT_THAT(rare("Bait_0002_01"), AllOf(Ge(400), Le(600)));
}

TEST_F(Features, TheGameNamesItsPlaceByTheKeyOfTheName) {
  tables = Tables::Load("assets/Config/dataIn.json");
  player.Data = NewSave(tables, now);
  const ResFishing fish = Ask<ResFishing>(requests::ReqFishing, {{"placeName", zq_AllPlaceSubData::GetPlaceName2()}});
  EXPECT_EQ("Fish_01_01_01", fish.ID);
}

// The lessons count on it.
TEST_F(Features, LevelSixComesWithTheSeventeenthCatch) {
  // The save is made again, because the first one came from the small tables.
  tables = Tables::Load("assets/Config/dataIn.json");
  player.Data = NewSave(tables, now);
  for (const Ptr<zq_QuestData>& quest : tables.Rows<zq_QuestData>("MainQuestData")) {
    // The experience of the first map's quests is put in beforehand, all but that of Q01016.
    // Levels aren't looked at until the sixteenth catch, when the rewards have caught up with it.
    if (quest->m_iMap == 1 && quest->m_strID != "Q01016") player.Data.Base.Exp += quest->m_iRewardExp;
  }
  for (int caught = 1; caught <= 17; ++caught) {
    const auto fish = Ask<ResFishing>(requests::ReqFishing, {{"placeName", "Map_0001_01_Name"}});
    const std::string fid = std::to_string(fish.FID);
    Ask<ResCommon>(requests::ReqFishingResult, {{"fid", fid}});
    if (caught != 14) Ask<ResReward>(requests::ReqRewardFishingWin, {{"fid", fid}});  // a shark takes that one
    // The sixteenth catch must still leave level 5 and the seventeenth bring 6, so any change to
    // the experience of quests, fish or levels can move this.
    if (caught >= 16) EXPECT_EQ(caught == 17 ? 6 : 5, player.Data.Base.Level) << caught;
  }
}

TEST_F(Features, WhoseMainQuestIsGoneGetsTheNextOne) {
  tables = Tables::Load("assets/Config/dataIn.json");
  const std::string last = tables.Rows<zq_QuestData>("MainQuestData").back()->m_strID;
  // A quest that still exists is left as it is, finished or not. One that is gone gives way to the
  // next with its progress at -2, thus unread; where none follows, the last one is taken.
  const std::tuple<std::string, std::string, float> cases[] = {
      {"Q02003", "Q02003", -1}, {"Q02012_old", "Q03001", -2}, {"Q99001", last, -2}};
  for (const auto& [before, after, progress] : cases) {
    player.Data.Quest = Ptr<QuestInfo>::New();
    player.Data.Quest->ID = before;
    player.Data.Quest->Progress = -1;
    const Ptr<QuestInfo> told = LogIn().Data->Quest;
    EXPECT_EQ(after, told->ID);
    EXPECT_EQ(progress, told->Progress) << before;
  }
}

TEST_F(Features, ACatchBringsWhatHangsOnTheLine) {
  const ResFishing fish = Cast();
  ASSERT_EQ(1U, fish.DropEquip.size());
  EXPECT_EQ("D_Rod_0002_01", fish.DropEquip[0]->ID);
  const auto parts = [this] {
    const auto& items = player.Data.HaveItems;
    const auto rod = std::ranges::find(items, "Rod_0002_01", [](const Ptr<Equip>& item) { return item->ID; });
    return rod == items.end() ? 0 : (*rod)->Count;
  };
  // The cast merely announces what hangs on the line. It reaches the player's items when the fish
  // is landed.
  EXPECT_EQ(0, parts());
  Ask<ResCommon>(requests::ReqFishingResult, {{"fid", std::to_string(fish.FID)}});
  EXPECT_EQ(2, parts());
}

TEST_F(Features, TheFishOfTheQuestBitesInTheEnd) {
  Catch();
  // After so many in vain.
  const auto cast = [this](std::string quest, int casts) {
    player.Data.Quest->ID = quest;
    // The note names the quest as well as the casts in vain, and both are set together so that the
    // count belongs to the quest being tested.
    player.Notes.Set("QuestCasts", JsonText{R"({"quest":")" + quest + R"(","inVain":)" + std::to_string(casts) + "}"});
    player.Data.Base.Energy = 30;
    for (const Ptr<Equip>& item : player.Data.HaveItems) item->Count = 9;
    // The fish of the previous round is given up first; otherwise the cast would return it without
    // looking at the new count.
    Ask<ResCommon>(requests::ReqFishingFailed);
    return Ask<ResFishing>(requests::ReqFishing, {{"placeName", "Pond_Name"}});
  };
  for (const char* quest : {"QRare", "QGold"}) {
    EXPECT_EQ("Fish_Gold", cast(quest, 50).ID) << quest;
    EXPECT_EQ(0, cast(quest, 50).QuestCatchFish) << quest;
    const ResFishing early = cast(quest, 1);
    // After one cast in vain either fish may bite, so the expected value follows from the fish: 0
    // if the quest's own came, 2 if not.
    EXPECT_EQ(early.ID == "Fish_Gold" ? 0 : 2, early.QuestCatchFish) << quest;
  }
  EXPECT_GE(cast("QGrade", 50).Grade, 5);
  int elsewhere = 0;
  for (int i = 0; i < 50; ++i) elsewhere += cast("QElsewhere", 50).ID == "Fish_Gold";
  // QElsewhere belongs to map 2, so at the Pond the rare fish keeps its chance of one in ten,
  // about 5 of 50. If the quest counted here, it would be 50.
  EXPECT_LT(elsewhere, 20);
}

TEST_F(Features, CastsNeedWhatTheyCost) {
  EXPECT_EQ(StateUnit::LvNotEnough, StateOf(requests::ReqFishing, {{"placeName", "Sea_Name"}}));
  // The table's own name for a place isn't accepted, and gets the same state as a place that is
  // still closed.
  EXPECT_EQ(StateUnit::LvNotEnough, StateOf(requests::ReqFishing, {{"placeName", "Pond"}}));
  player.Data.Base.Energy = 0;
  EXPECT_EQ(StateUnit::NoEnergy, StateOf(requests::ReqFishing, {{"placeName", "Pond_Name"}}));
  player.Data.Base.Energy = 2;
  player.Data.EquipOn.LureID = "Bait_0002_01";
  // The energy would just do, but the lure isn't owned. The check below shows that nothing is
  // taken before everything has been checked.
  EXPECT_EQ(StateUnit::ErrArg, StateOf(requests::ReqFishing, {{"placeName", "Pond_Name"}}));
  EXPECT_EQ(2, player.Data.Base.Energy);
  player.Data.HaveItems.push_back(Ptr<Equip>::New());
  player.Data.HaveItems.back()->ID = "Bait_0002_01";
  player.Data.HaveItems.back()->Count = 1;
  const auto lures = [this] {
    const ResFishing fish = Cast();
    return fish.Consume->ListEquip.size() == 1 ? fish.Consume->ListEquip[0]->Count : -1;
  };
  EXPECT_EQ(0, lures());
  Request(realm, player, now).Give("Bait_0002_01", 20);
  // The fish from the last cast is still on the hook, so no lure is used and all 20 are left, not
  // 19.
  EXPECT_EQ(20, lures()) << "who left the fight hooks the same fish, and keeps what he has bought since";
}

TEST_F(Features, EnergyComesBackWithTime) {
  const auto refill = [this] { return Ask<ResBuyEnergy>(requests::ReqTimeEnergy); };
  const int most = Limits().EnergyMax;
  EXPECT_EQ(most, refill().NowEnergy);
  now = now.AddMinutes(100);
  Cast();
  const DateTime cast = now;
  // The cast took 2 and one and a half intervals have passed, so one point is back and most - 1 is
  // left. EnergyTime moves on by one whole interval, which keeps the half already waited.
  now = cast.AddMinutes(Limits().ReplyEnergyTime * 1.5);
  const ResBuyEnergy half = refill();
  EXPECT_EQ(most - 1, half.NowEnergy);
  EXPECT_EQ(cast.AddMinutes(Limits().ReplyEnergyTime).Text(TimeForm), half.EnergyTime);
  // However long the wait, energy that comes back stops at the most.
  now = cast.AddDays(400);
  EXPECT_EQ(most, refill().NowEnergy);
}

TEST_F(Features, EachDayHasTwoGiftsOfEnergy) {
  const auto noon = [this] { return Ask<ResDailyVitReward>(requests::ReqDailyEnergyRewardMor); };
  const int most = Limits().EnergyMax;
  EXPECT_EQ(most, noon().NowEnergy);  // too early
  now = DateTime(2024, 3, 7, 13, 59);
  // The gift is added even to full energy and may pass the most, unlike what comes back with time.
  EXPECT_EQ(most + 12, noon().NowEnergy);
  const ResDailyVitReward again = noon();
  EXPECT_EQ(most + 12, again.NowEnergy);
  EXPECT_EQ(1, again.IsRewardMor);
  EXPECT_EQ(0, again.IsRewardEve);
  now = now.AddDays(1);
  EXPECT_EQ(most + 24, noon().NowEnergy);
  player.Data.Base.Energy = 0;
  now = now.AddDays(1);
  // The day since the last gift fills the energy from 0 to the most first, and then the 12 are
  // added. In the other order the player would end with less.
  EXPECT_EQ(most + 12, noon().NowEnergy) << "what has come back meanwhile counts too";
}

TEST_F(Features, QuestsAreNewEachDay) {
  const auto quests = [this] {
    std::vector<std::string> ids;
    const DailyInfo daily = Ask<DailyInfo>(requests::ReqRefreshAllDaily);
    for (const Ptr<DailyItem>& item : daily.DailyItem) ids.push_back(item->ID);
    return ids;
  };
  EXPECT_THAT(quests(), ElementsAre("A", "B", "C", "D"));
  // 11:00 and 12.9 hours make 23:54 of the same day; the 0.2 hours further down lead to 00:06 of
  // the next.
  now = now.AddHours(12.9);
  EXPECT_THAT(quests(), ElementsAre("A", "B", "C", "D"));
  // A further place reached during the day leaves that day's quests alone and counts from the next
  // day on.
  player.Data.PlayData.MaxPlaceIdx = 3;
  now = now.AddHours(0.2);
  EXPECT_THAT(quests(), UnorderedElementsAre("D", "E", "F"));  // none of the first place any more
  player.Data.PlayData.MaxPlaceIdx = 1;
  // An earlier day is as good a reason for new quests as a later one; otherwise a player would
  // wait 30 days for them.
  now = now.AddDays(-30);  // the clock was ahead
  EXPECT_THAT(quests(), UnorderedElementsAre("A", "B", "C"));
}

TEST_F(Features, NamesAreCheckedAndThenCost) {
  const auto rename = [this](const char* name) { return Ask<ResNameSure>(requests::ReqNameModify, {{"name", name}}); };
  // The cases fit a width of 4 to 12 in which a Chinese character counts as two: one is too short
  // with 2, seven are too long with 14, and two just do. Spaces and brackets are refused whatever
  // the length.
  for (const char* name : {"", "abc", "abcdefghijklm", "鱼", "一二三四五六七", "a b c", "[b]me"}) {
    EXPECT_EQ(+StateUnit::ERR_NAME, rename(name).State) << name;
  }
  EXPECT_EQ(1, rename("大鱼").State);
  EXPECT_EQ(1, rename("Angler").State);
  EXPECT_EQ(0, rename("Fisher").Jewel);  // the 100 jewels of a new player
  player.Data.Base.Jewel = 95;
  const ResNameSure refused = rename("Sailor");
  EXPECT_EQ(+StateUnit::NoJewel, refused.State);
  // With 95 jewels 5 are missing, so this change would cost 100. The old name has to stay.
  EXPECT_EQ(5, refused.Need);  // the game offers a pack with so many
  EXPECT_EQ("Fisher", player.Data.SettingInfo->Name);
}

TEST_F(Features, ANameBelongsToOnePlayer) {
  Player& other = players.Add();
  other.Data = NewSave(tables, now);
  other.Data.SettingInfo->Name = "Angler";
  // Names are compared without regard to case, and the number decides whose name it is: with
  // another number it is taken, with the same one it is the player's own.
  player.UID = other.UID + 1;
  EXPECT_EQ(+StateUnit::ERR_NAME, Ask<ResNameSure>(requests::ReqNameModify, {{"name", "angler"}}).State);
  player.UID = other.UID;
  EXPECT_EQ(1, Ask<ResNameSure>(requests::ReqNameModify, {{"name", "angler"}}).State);
}

TEST_F(Features, HeadPicturesAreShownToOthers) {
  const auto keep = [this](const Any& picture) {
    return Ask<HeadRes>(requests::ReqSetCustomHead, {{"imageBytes", picture}}).state;
  };
  const auto headOf = [this](int uid) {
    return Ask<HeadGetRes>(requests::ReqGetCustomHead, {{"GetCustomHead", std::to_string(uid)}}).Bytes;
  };
  for (const char* none : {"", "?", "PHN2Zz48L3N2Zz4="}) EXPECT_NE(1, keep(none)) << none;
  const auto png = [](const std::string& side, const std::string& part = "IHDR") {
    // Width and height take four bytes each, two zeros and then side. 0x75 0x30 is 117 * 256 + 48
    // = 30000.
    return Codec::ToBase64("\x89PNG\r\n\x1a\n...." + part + std::string(2, '\0') + side + std::string(2, '\0') + side);
  };
  const auto jpeg = [](const std::string& side, int scans = 10) {
    // The first segment holds the same two bytes that mark the size segment after it. A reader
    // that searches for them instead of stepping over segments by their length would take the
    // wrong place for the size.
    std::string text = "\xFF\xD8\xFF\xE0" + std::string("\0\4\xFF\xC0\xFF\xC0\0\x11\x08", 9) + side + side;
    while (scans-- > 0) text += "\xFF\xDA";
    return Codec::ToBase64(text);
  };
  for (const std::string& large : {png("\x75\x30"), jpeg("\x75\x30")}) EXPECT_NE(1, keep(large)) << "30000 x 30000";
  EXPECT_NE(1, keep(png("\1\1", "noTE"))) << "the size comes later";
  EXPECT_NE(1, keep(jpeg("\1\1", 5000))) << "minutes to decode";
  EXPECT_EQ(1, keep(jpeg("\1\1")));
  const std::string picture = png("\1\1");
  EXPECT_EQ(1, keep(picture));
  const int uid = players.Add().UID;
  // Neither a player without a picture nor a number that nobody has is an error; both give an
  // empty text.
  EXPECT_EQ("", headOf(uid));
  *players.Find(uid) = player;
  EXPECT_EQ(picture, headOf(uid));
  EXPECT_EQ("", headOf(uid + 1));
}

}  // namespace
}  // namespace game::server
