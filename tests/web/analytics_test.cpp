/*
 * Checks what the game reports to its analytics services. The first test puts a recorder in place
 * of the host, which turns each call into one line of text, and follows a session, an account and
 * a purchase through it. The second needs no recorder, as it checks the functions that choose
 * level bands, channels and event names by their results.
 */
#include <gmock/gmock.h>

#include "boot/BetaModes.h"
#include "engine/testing.h"
#include "net/session/AccountX.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "web/DataESDK.h"
#include "web/TalkingData.h"
#include "web/UmenSDK.h"

namespace game {
using ::testing::ElementsAre;

namespace {

TEST(Analytics, HearOfSessionsLevelsAndPurchases) {
  std::vector<std::string> calls;
  AnalyticsSdk::host = [&calls](const AnalyticsSdk::Call& call) {
    std::string line = call.operation;
    for (const std::string& argument : call.arguments) line += " " + argument;
    calls.push_back(line);
  };
  // Hands over the lines so far and leaves the list empty, so each check sees only the calls made
  // since the one before.
  const auto taken = [&calls] { return std::exchange(calls, {}); };
  drive::Frames();
  Node::New("analytics")->Add<TalkingData>();
  drive::Frames();
  drive::Pause();
  drive::Pause(false);
  EXPECT_THAT(taken(), ElementsAre("start  nil", "end", "start  nil"));

  // The level set before SetAccount is dropped, not kept for later: only level 4 appears below,
  // together with the account's number.
  AccountX::UID(7);
  TalkingData::SetLevel(3);  // nobody's yet
  TalkingData::SetAccount();
  TalkingData::SetLevel(4);
  TalkingData::OnChargeReq("order", "jewels", 6.5, "CNY", 60, "alipay");
  TalkingData::OnChargeSuc("order");
  EXPECT_THAT(taken(), ElementsAre("account 7", "level 7 4", "chargeRequest order jewels 6.5 CNY 60 alipay",
                                   "chargeSuccess order"));

  // From here on neither a purchase nor a pause may reach the host.
  BetaModes::IsBeta = true;
  TalkingData::OnChargeSuc("order");
  drive::Pause();
  EXPECT_THAT(taken(), ElementsAre());
  // The recorder refers to the local list, so it has to be removed before that list goes out of
  // scope.
  AnalyticsSdk::host = nullptr;
}

TEST(Analytics, NameTheirEvents) {
  zq_UserInfo::Instance().LoadWithNet(SaveData());
  const DataESDK old;
  // The pairs sit on both sides of the band limits: 15 is the last level of band 1, and band 2
  // runs from 16 to 31.
  for (const auto& [level, band] : {std::pair(15, 1), {16, 2}, {31, 2}, {32, 3}}) {
    zq_UserInfo::UserData()->m_nLevel(level);
    EXPECT_EQ(band, old.JudgeLevel()) << level;
  }
  for (const auto& [id, channel] : {std::pair(20003, 57), {30001, 97}, {20004, 25}}) {
    EXPECT_EQ(channel, UmenSDK::GetUmengChnnelId(id)) << id;
  }
  EXPECT_EQ("", UmenSDK::JudgeEquipment("Rod", EquipOpraType::sell, false));
  EXPECT_EQ("Rod_sell", UmenSDK::JudgeEquipment("Rod", EquipOpraType::sell, true));
  // The last argument matters differently here: false gave no event at all for a sale, but for
  // this operation it gives one that names jewels.
  EXPECT_EQ("Rod_iy_jewel", UmenSDK::JudgeEquipment("Rod", EquipOpraType::intensify, false));
}

}  // namespace
}  // namespace game
