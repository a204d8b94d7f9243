/*
 * Checks how JSON replies become records and how a request record becomes JSON again, down to
 * members that are missing.
 */
#include <gtest/gtest.h>

#include "engine/json.h"
#include "net/session/ResAccount.h"
#include "net/transport/records/AccountRecords.h"
#include "net/transport/records/EquipmentRecords.h"
#include "net/transport/records/EventRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/QuestRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "net/transport/records/SocialRecords.h"

namespace game {
namespace {

TEST(ReplyRecords, ReadWhatTheServerSends) {
  const auto aqua = FromJson<ResPutAqua>(R"({"S":1,"G":20,"D":"2024","New":[],"ResADM":{"M":{"ID":"m1"},"A":[]}})");
  EXPECT_EQ(20, aqua->G);
  EXPECT_EQ("2024", aqua->D);
  EXPECT_EQ("m1", aqua->ResADM->M->ID);
  // The JSON has no such member, and reading it succeeds all the same.
  EXPECT_FALSE(aqua->Live);

  const auto activity = FromJson<ResActivity>(R"({"Activtys":{"12":{"a":1}}})");
  // JSON keys are strings, so "12" is turned into the number 12, while the value stays unparsed
  // text.
  EXPECT_EQ(R"({"a":1})", activity->Activtys->at(12).text);
  EXPECT_FALSE(activity->ActivityInfos);

  const auto fish = FromJson<ResFishing>(R"({"FID":5000000000,"Weight":1.5,"DropEquip":[{"ID":"Bait_0001_01"}]})");
  // The number is above 4294967295 and would be cut off in 32 bits.
  EXPECT_EQ(5'000'000'000, fish->FID);
  EXPECT_EQ("Bait_0001_01", fish->DropEquip.at(0)->ID);
}

TEST(ReplyRecords, WriteWhatIsAbsentAsNull) {
  EXPECT_EQ(R"({"UID":1,"CID":2,"RegInfo":null})", ToJson(ReqAccount{1, 2, nullptr}));
}

}  // namespace
}  // namespace game
