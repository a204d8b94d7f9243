// The store whose receipts the game itself brings to the server, while that can't be reached or the game ends.
#include "engine/json.h"
#include "engine/system/cipher.h"
#include "engine/system/files.h"
#include "engine/system/http.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/AccountX.h"
#include "payment/BuyJewels.h"
#include "payment/orders/HttpPayCall.h"
#include "payment/paying.h"
#include "platform/Activity.h"
#include "platform/Packages.h"
#include "platform/StoreChannel.h"
#include "platform/StoreRow.h"
#include "platform/Till.h"

namespace game {

namespace {

// Points the payments at a dead or a live address and reads the receipts the game keeps in one
// JSON file for each player.
class Receipts : public Packages {
 protected:
  std::string Secret() const { return server.payments().substr(0, server.payments().find('@')); }
  // The secret before the '@' stays the same, so an outage changes the address and nothing in the
  // signing.
  void IsDown(bool isDown) const { Till::Use(isDown ? Secret() + "@127.0.0.1:1" : server.payments()); }
  static std::string Kept(int player) {
    return Resources::dataFolder() + "/" + std::to_string(player) + "/receipts.json";
  }
  // A missing file reads as "[]", so nothing kept and an empty list look the same to the tests.
  static std::string Kept() { return Files::ReadText(Kept(zq_UserInfo::SetData->IPlayerID())).value_or("[]"); }
  // The balance has to hit the exact sum and still hold it after a further run; a receipt credited
  // twice would fail the second look.
  static bool HaveCome(int jewels) {
    const bool isThere = drive::Until([jewels] { return Jewels() == jewels; });
    drive::Run(5);
    return isThere && Jewels() == jewels;
  }
};

TEST_F(Receipts, OutliveAnOutage) {
  ASSERT_TRUE(Begin({.name = "google"}));
  int jewels = Jewels();
  IsDown(true);
  ASSERT_TRUE(paying::BuyJewels() && paying::Answer(true));
  drive::Run(10);
  EXPECT_EQ(jewels, Jewels());
  IsDown(false);
  EXPECT_TRUE(HaveCome(jewels += 120));
  EXPECT_EQ("[]", Kept());

  IsDown(true);
  ASSERT_TRUE(paying::BuyJewels() && paying::Answer(true));
  drive::Run(60);
  EXPECT_NE("[]", Kept());
  IsDown(false);
  // After the longer outage the goods don't come by themselves within this run. The receipt waits
  // on disk until the role's start is told below.
  drive::Run(10);
  EXPECT_EQ(jewels, Jewels());
  StoreChannel::Tell(RoleEvent::Started);
  EXPECT_TRUE(HaveCome(jewels += 60));
  EXPECT_EQ("[]", Kept());
}

// The game was killed after the payment: before the server had heard of it, or when it had, but the goods hadn't come.
class KilledWithAReceipt : public Receipts, public ::testing::WithParamInterface<bool> {};

TEST_P(KilledWithAReceipt, BringsTheGoodsOnceWithTheNextStart) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
  const ResAccount player = server::PlainClient(server.port()).LogIn();
  // The receipt's file is named after the player, so the game has to start as this same one.
  AccountX::UID(player.UID);
  HttpPayCall receipt;
  receipt.OrderID = std::to_string(player.UID) + "T202403071200001";
  receipt.OriginalJson = ToJson(PayNotice{receipt.OrderID, "Jewel_01_Android", 600});
  // The signature covers the exact text of OriginalJson, so that has to be final before this line.
  receipt.Signature = Cipher::Sign(receipt.OriginalJson, Secret());
  Files::Write(Kept(player.UID), ToJson(std::vector{receipt}));
  // With true the server has already accepted this receipt, and the start brings it again from the
  // file. The balance read at login may still grow by 120 just once.
  if (GetParam()) {
    Till::Use(server.payments());
    const std::string notice = ToJson(receipt);
    HttpWatch watch;
    EXPECT_EQ(200, RunHttp(Till::Url("/google"), Bytes(notice.begin(), notice.end()), {}, watch).status);
  }
  ASSERT_TRUE(Begin({.name = "google"}));
  ASSERT_EQ(player.UID, zq_UserInfo::SetData->IPlayerID());
  EXPECT_TRUE(HaveCome(player.Data->Base.Jewel + 120));
  EXPECT_EQ("[]", Kept());
}

INSTANTIATE_TEST_SUITE_P(Or, KilledWithAReceipt, ::testing::Bool());

TEST_F(Receipts, ThatTheServerRefusesGiveNothing) {
  ASSERT_TRUE(Begin({.name = "google"}));
  const int jewels = Jewels();
  constexpr const char* pay = "com.pelagor.cast.invoke.Invoke.pay";
  for (const auto& [state, message] : {std::pair(1, "&&"), {-1, "cancelled"}, {0, "GPA&{}&"}, {0, ""}}) {
    ASSERT_TRUE(paying::BuyJewels()) << message;
    EXPECT_TRUE(paying::Answer(false));
    Activity::Answer(pay, state, message);
    // A success whose receipt is unsigned or empty ends in a prompt, which needs a Back of its
    // own. The failed and the cancelled purchase show none.
    if (state == 0) {
      EXPECT_TRUE(drive::Until([] { return static_cast<bool>(ViewTiny_CommonPrompt::Instance); }));
      drive::Run(1);
      drive::Picture("a refused receipt");
      drive::Back();
    }
    drive::Run(2);
    EXPECT_FALSE(ViewTiny_CommonPrompt::Instance) << message;
    drive::Back();  // the question before the purchase is still there
    drive::Run(1);
  }
  EXPECT_EQ(jewels, Jewels());
  EXPECT_EQ("[]", Kept());
}

}  // namespace

}  // namespace game
