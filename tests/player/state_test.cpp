/*
 * Checks the player's state from the login through later replies to the saved files. SetUp first
 * fills the tables, then parses a login reply into F2_SaveDataS::saveData and loads the singleton
 * zq_UserInfo from it, so the tests begin from the same player. They then grant items, merge
 * catches or move lessons on, and read the result from the singleton and its static members. The
 * SavedTexts tests need no player and work on the text forms alone.
 */
#include <gmock/gmock.h>

#include "boot/BuildManagerS.h"
#include "core/ToolTime.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "data/zq_PropCommon.h"
#include "engine/json.h"
#include "engine/system/files.h"
#include "engine/testing.h"
#include "hub/settings/zq_SettingData.h"
#include "items/StoreItem.h"
#include "net/session/ScriptedPeer.h"
#include "player/F2_SaveDataS.h"
#include "player/save/DataProtectS.h"
#include "player/save/SavedForm.h"
#include "player/zq_UserInfo.h"
#include "quests/FishQuestParam.h"

namespace game {
using namespace engine;
namespace {

// Several values differ from what the player ends up with. Level 1 stands beside 150 experience,
// Sec is negative, one fish is recorded twice, and MainTain holds JSON inside a string, which has
// to be parsed a second time.
constexpr const char* Login = R"({"UID":1001,"CUID":"dev","Msg":{"State":2,"ArgO":null},"Timer":"2024-03-07 12:00:00",
"TimeZone":"CST","ZoneOffset":28800,"Netres":{"MainTain":"{\"EnergyMax\":12,\"ReplyEnergyTime\":6,\"ChatLineLtd\":2,\"RT\":-1}",
"AOrBTeach":2},"Netres2":{"SignDatas":{},"MonthCards":{}},"Data":{"UID":1001,"Base":{"Level":1,"Exp":150,"Energy":5,
"EnergyTime":"2024-03-07 12:00:00","Gold":1000,"Jewel":100},"OtherConst":{"BagSlot":15,"LvMax":81,"SignToday":1},
"SettingInfo":{"Name":"Angler","Music":0,"SoundEffect":1},
"HaveItems":[{"ID":"Rod_0001_01","Attr":{},"Skill":{}}],"FirstEnter":[{"ID":"Map_0001_02","Value":""}],
"DailyQuest":{"DailyItem":[{"ID":"q","Prog":-1,"Sec":-30}]},"EnergySend":{"20240306":[1],"20240307":[5,6]},
"EquipOn":{"RodID":"Rod_0001_01"},"Record":[{"ID":"Fish_0001_01","Grade":2,"Weight":3,"Length":4,"Catches":5},
{"ID":"Fish_0001_01","Catches":9}]}})";

class PlayerState : public testing::Test {
 protected:
  void SetUp() override {
    // Level n covers the experience from (n - 1) * 100 to n * 100, so the login's 150 falls into
    // level 2. The rows have to be there before the login is loaded, because the level is worked
    // out from them.
    for (int level = 1; level <= 3; ++level) {
      const auto row = Ptr<zq_NewPersionCSV>::New();
      row->Lv = level;
      row->exp = (level - 1) * 100;
      row->expnext = level * 100;
      zq_GameData::listPersionCSV.Set(level, row);
    }
    zq_PropCommon::m_dicPropRod.Set("Rod_0001_01", Ptr<zq_PropData_Rod>::New());
    zq_PropCommon::m_dicPropRod.Set("Rod_0002_01", Ptr<zq_PropData_Rod>::New());
    const Ptr<ResAccount> reply = FromJson<ResAccount>(Login);
    ASSERT_TRUE(reply);
    F2_SaveDataS::ParseAccount(*reply);
    user.LoadWithNet(*F2_SaveDataS::saveData);
    // A fatal failure in SetUp keeps the test's body from running, so no test works on a player
    // that is only half loaded.
    ASSERT_TRUE(zq_UserInfo::LoadEnd);
  }
  // With isReplace the count is the new total, otherwise it is added to what is there. Debris is
  // the exception and is added either way.
  void Grant(const std::string& id, int count, bool isReplace) {
    const auto item = Ptr<Equip>::New();
    item->ID = id;
    item->Count = count;
    user.AddItem_Enhance(item, isReplace, "Test", "");
  }
  // The one instance that the whole program shares. Its state outlives a test, which is why SetUp
  // loads it anew.
  zq_UserInfo& user = zq_UserInfo::Instance();
};

TEST_F(PlayerState, ComesFromTheLogin) {
  const SaveData_User& profile = *zq_UserInfo::UserData();
  EXPECT_EQ(DateTime(2024, 3, 7, 12), ToolTime::SerTimeNewest);
  EXPECT_EQ(2, profile.m_nLevel());  // from the experience, whatever the reply says
  EXPECT_EQ(12, zq_UserInfo::DefaultEnergy);
  EXPECT_TRUE(profile.m_TodaySign);
  // The latest day in EnergySend is taken, and the number of its entries: [5,6] gives 2.
  EXPECT_EQ(20240307, profile.SendEnergyDate);
  EXPECT_EQ(2, profile.SendEnergyTime);
  ASSERT_EQ(1U, profile.m_listQuestDailyParam.size());
  EXPECT_EQ(30, profile.m_listQuestDailyParam[0]->m_fSec);
  ASSERT_EQ(1U, profile.m_listRecord.size());
  // The login has the same fish with 5 catches and again with 9. The second entry counts as one
  // more catch, not as nine, so 5 becomes 6.
  EXPECT_EQ(6, profile.m_listRecord[0]->Catches);
  EXPECT_EQ("Map_0001_02", zq_UserInfo::MaxStageId());
  EXPECT_FALSE(zq_UserInfo::BoolAOrBTeach());
  EXPECT_EQ("Angler", zq_UserInfo::SetData->m_strName());
  EXPECT_FALSE(zq_UserInfo::SetData->m_bBgMusic);
  EXPECT_TRUE(zq_UserInfo::SetData->m_bEffect);
  EXPECT_TRUE(zq_UserInfo::BoolAorBTutTrial());
  EXPECT_EQ(60, zq_UserInfo::GetUserRaceTime());
  // Offers that the login doesn't tell begin at nothing, not as nothing.
  EXPECT_TRUE(profile.ChargePointBuyNum && profile.ResExpend && user.FullGift);
}

TEST_F(PlayerState, LoadsFromAnEmptySaveToo) {
  user.LoadWithNet(SaveData());
  EXPECT_TRUE(zq_UserInfo::LoadEnd);
  // The rod is there although this save lists no items.
  EXPECT_TRUE(user.IsExistsProp("Rod_0001_01"));
}

TEST_F(PlayerState, GetsTheMailsOnce) {
  const Ref<ScriptedPeer> server = ScriptedPeer::New();
  user.LoadMailData();
  // Mail 7 comes twice and the first one stays. Mails 8 and 9 have the same t33, so only one of
  // them is kept.
  server->Answer<proto::ResLoadMailData>(1, R"({"MailData":[{"t1":"7","t3":"first"},{"t1":"7","t3":"second"},
{"t1":"8","t33":4},{"t1":"9","t33":4}],"MailInfo":{"8":{"MailID":"8"}}})");
  // The reply brings information for 8 alone. That for 9 is added before the frames run in which
  // the reply is handled.
  zq_UserInfo::m_dicMailInfo.Set("9", Ptr<MailInfo>::New());
  drive::Frames(2);
  EXPECT_THAT(zq_GameData::m_dicMailData.keys(), testing::ElementsAre("7", "8"));  // 9 tells of the same race as 8
  EXPECT_EQ("first", zq_GameData::m_dicMailData.at("7")->Title);

  user.LoadMailData();
  // The text breaks off in the middle. A reply that can't be read leaves the earlier mails as they
  // were instead of emptying the list.
  server->Answer<proto::ResLoadMailData>(1, R"({"MailData":[{"t1":"5"},{"t1":)");
  drive::Frames(2);
  EXPECT_TRUE(zq_GameData::m_dicMailData.contains("7"));
}

TEST_F(PlayerState, FollowsALaterSaveOnPsionicFish) {
  const auto load = [this](const char* save) { user.LoadWithNet(*FromJson<SaveData>(save)); };
  load(R"({"Psionic":{"PsionicAqua":{"Aqua_01_01":{"7":{"FId":"7"}}}}})");
  EXPECT_EQ(1U, user.m_dicPsionicFish.size());
  // A save that doesn't mention Psionic leaves the fish alone. One that has it empty, as below,
  // clears them.
  load("{}");
  EXPECT_EQ(1U, user.m_dicPsionicFish.size());
  load(R"({"Psionic":{}})");
  EXPECT_TRUE(user.m_dicPsionicFish.empty());
}

TEST_F(PlayerState, TakesWhatRepliesGive) {
  SaveData_User& profile = *zq_UserInfo::UserData();
  std::vector<int> told;
  profile.OnGoldChange = [&told](int gold, bool) { told.push_back(gold); };
  Grant("Ie_gold_01", 3, false);
  Grant("Ie_gold_01", 3, true);
  Grant("Ie_gold_01", 3, true);
  Grant("Ie_gold_01", INT32_MAX, false);  // no more than a number holds
  // Four grants make three calls. 1000 + 3 gives 1003, the first replacement gives 3, the second
  // changes nothing and isn't told, and 3 + INT32_MAX stops at INT32_MAX instead of overflowing.
  EXPECT_THAT(told, testing::ElementsAre(1003, 3, INT32_MAX));

  Grant("D_Rod_0002_01", 5, false);
  Grant("D_Rod_0002_01", 5, true);  // debris always adds up
  EXPECT_EQ(10, user.GetDebrisNum("Rod_0002_01"));
  EXPECT_TRUE(zq_UserInfo::IsNewProp("Rod_0002_01"));
  // Putting the rod on gives back the one that was worn, and takes the mark of being new from the
  // one put on.
  EXPECT_THAT(user.EquipItem("Rod_0002_01"), testing::ElementsAre("Rod_0001_01"));
  EXPECT_FALSE(zq_UserInfo::IsNewProp("Rod_0002_01"));

  Grant("Coupons_1", 80, false);  // without its end time
  EXPECT_EQ(1U, zq_UserInfo::m_listCoupons.size());
  // Energy doesn't fall below zero: -2 is stored as 0.
  profile.m_nEnergy(-2);
  EXPECT_EQ(0, profile.m_nEnergy());
}

TEST_F(PlayerState, MergesCatches) {
  // The cases build on each other, beginning with the login's grade 2, weight 3 and length 4.
  // Grade, weight and length each keep their own best: the second catch raises grade and length to
  // 3 and 7 but leaves the weight at 3, though no single fish had all three.
  struct {
    int grade;
    float weight, length;
    int newGrade;
    float newWeight, newLength;
  } const cases[] = {{1, 1, 1, 2, 3, 4}, {3, 1, 7, 3, 3, 7}, {1, 9, 8, 3, 9, 8}};
  for (const auto& c : cases) {
    // FishingRec takes the length before the weight, the other way round than the cases above.
    user.AppendFish(Ptr<FishingRec>::New(FishingRec{"Fish_0001_01", c.grade, c.length, c.weight, "", 0, 1}));
    const Ptr<FishingRec> record = zq_UserInfo::GetFishRecord("Fish_0001_01");
    EXPECT_EQ(c.newGrade, record->Grade);
    EXPECT_EQ(c.newWeight, record->Weight);
    EXPECT_EQ(c.newLength, record->Length);
  }
  // The login left 6 catches, and each of the three cases adds one.
  EXPECT_EQ(9, zq_UserInfo::GetFishRecord("Fish_0001_01")->Catches);
}

TEST_F(PlayerState, IsSavedInFilesThatReadBack) {
  // The version has to be set before saving, since it is written to d_ver.wtf.
  BuildManagerS::InitConfig("", "", "1.2.3");
  zq_UserInfo::SaveNow("Test");
  const std::string folder = zq_UserInfo::SaveRootPath();
  const auto text = Files::ReadText(folder + "d_main.wtf");
  ASSERT_TRUE(text);
  // The main file isn't plain JSON, so it is read back through ShuateJson.
  EXPECT_FALSE(text->starts_with('{'));
  const auto json = zq_UserInfo::ShuateJson(folder + "d_main.wtf");
  ASSERT_TRUE(json);
  EXPECT_EQ(1000, (*json)["t4"].i());
  SaveData_User copy;
  copy.DataSetFromJson(*json);
  EXPECT_EQ(1000, copy.m_nGold());
  EXPECT_EQ(121, copy.m_iKingChestNum);
  for (const char* name : {"d_sub.wtf", "d_aqua.wtf"}) EXPECT_TRUE(Files::Exists(folder + name)) << name;
  EXPECT_EQ("1.2.3", Files::ReadText(folder + "d_ver.wtf"));

  // A state with less experience never replaces it.
  zq_UserInfo::UserData()->m_iExp(10);
  zq_UserInfo::SaveNow("Test");
  // The first save had 150 experience and this one has 10, so the file still holds the earlier
  // text.
  EXPECT_EQ(text, Files::ReadText(folder + "d_main.wtf"));
}

TEST(SavedTexts, SmallRecordsStandByTheNumbersOfTheirFields) {
  const JSONObject json = JSONObject::obj();
  DataToJsonNew(GeneralKVS{"place", ""}, json);
  EXPECT_EQ(json.ToString(), R"({"t1":"place","t2":""})");
  GeneralKVS now, old;
  DataSetFromJson(now, json);
  // The older form is read from m1 and m2. The 4 under t2 is passed over, and the value becomes 3.
  CompatibleHistoryJson(old, JSONObject(R"({"m1":"place","m2":"3","t2":"4"})"));
  EXPECT_EQ(now.ID, "place");
  EXPECT_EQ(old.ID + old.Value, "place3");
}

TEST(SavedTexts, AreOnlyReadWhole) {
  for (const char* plain : {"", "{\"名\":1}", "text"}) {
    EXPECT_EQ(plain, DataProtectS::DecryptTextStr(DataProtectS::EncryptTextStr(plain)));
  }
  // The plain reader hands through a text that was never encrypted, while the one ending in _E
  // gives nothing for it.
  EXPECT_EQ(DataProtectS::DecryptTextStr("{}"), "{}");
  EXPECT_FALSE(DataProtectS::DecryptTextStr_E("{}"));
  std::string broken = DataProtectS::EncryptTextStr("some text");
  // Whichever letter stands there is exchanged for a different one, so the text is certain to
  // change.
  broken[40] = broken[40] == 'A' ? 'B' : 'A';
  const std::string digest(32, 'a');
  // Besides the changed and the short text, these have 32 characters in front and then a negative
  // number, a space or an asterisk where it doesn't belong. Each has to give nothing rather than a
  // part of a text.
  for (const std::string& text : {broken, std::string("short"), digest + "-5AAAA", digest + "7 AAAA", digest + "37*"}) {
    EXPECT_FALSE(DataProtectS::DecryptTextStr(text)) << text;
  }
}

TEST_F(PlayerState, KnowsWhatIsWorn) {
  EXPECT_TRUE(zq_UserInfo::IsEquipOn(BagViewItemType::Rod, "Rod_0001_01"));
  EXPECT_FALSE(zq_UserInfo::IsEquipOn(BagViewItemType::Reel, "Rod_0001_01"));
  EXPECT_FALSE(zq_UserInfo::IsEquipOn(BagViewItemType::Reel, ""));  // nothing is worn there
  // An ID counts only under the type of its own slot. Asking for a rod's debris doesn't find the
  // rod that is worn.
  EXPECT_FALSE(zq_UserInfo::IsEquipOn(BagViewItemType::DebrisRod, "Rod_0001_01"));
}

TEST_F(PlayerState, OffersGiftsInTheirOrder) {
  EXPECT_EQ(user.GetIndex(), 2);
  user.m_iGiftShowIndex = 13;
  EXPECT_EQ(user.GetIndex(), 5);
  // One past the last position of m_strGiftShowIndex. The result is then 0 instead of a read
  // beyond the end.
  user.m_iGiftShowIndex = static_cast<int>(user.m_strGiftShowIndex.size());
  EXPECT_EQ(user.GetIndex(), 0);
}

TEST_F(PlayerState, KeepsLessonsAndChallenges) {
  using Life = zq_LessonLifeCycle;
  user.SaveTutorialKBK(4, Life::Begin);
  // Ready is held in memory only, as the next check shows. Loading afterwards brings back Begin,
  // the last step that was saved.
  user.SaveTutorialKBK(4, Life::Ready);  // has no place in the save
  user.SaveTutorialAqua(3, Life::Owarida);
  EXPECT_EQ(Life::Ready, zq_UserInfo::Zarn_BaseTut.state);
  user.LoadTutorialKBK();
  user.LoadTutorialAqua();
  EXPECT_EQ(Life::Begin, zq_UserInfo::Zarn_BaseTut.state);
  EXPECT_TRUE(zq_UserInfo::Zarn_BaseTutOn());
  EXPECT_TRUE(zq_UserInfo::Zarn_BronzeChestOwarida());
  EXPECT_EQ(Life::Nil, zq_UserInfo::Zarn_AquaTutLife());

  user.StateSaveChanllenge(9, zq_FiveFishState::Reset);
  user.ResetSaveChanllenge(4, zq_ResetPassState::CanInto);
  // The loads read back what the two calls above stored. Only the given index changes, so entry 0
  // still has its first value.
  user.LoadFishState();
  user.LoadPassReset();
  EXPECT_EQ(zq_FiveFishState::FishOne, user.m_listChallengeState[0]);
  EXPECT_EQ(zq_FiveFishState::Reset, user.m_listChallengeState[9]);
  EXPECT_EQ(zq_ResetPassState::CanInto, user.m_listResetState[4]);
}

TEST_F(PlayerState, UsesEachPurchaseBonusOnce) {
  using Sign = zq_AllJewelSign;
  // The first call uses the bonus up, and both later calls for the same sign give false. With
  // PaySign the call whose last argument is true uses nothing up, so the one after it still gives
  // true.
  EXPECT_TRUE(zq_UserInfo::_LoadDoublePay(Sign::DoubleSign_60, true, false));
  EXPECT_FALSE(zq_UserInfo::_LoadDoublePay(Sign::DoubleSign_60, false, false));
  EXPECT_FALSE(zq_UserInfo::_LoadDoublePay(Sign::DoubleSign_60, true, false));
  EXPECT_TRUE(zq_UserInfo::_LoadDoublePay(Sign::PaySign, false, true));
  EXPECT_TRUE(zq_UserInfo::_LoadDoublePay(Sign::PaySign, true, false));
}

}  // namespace
}  // namespace game
