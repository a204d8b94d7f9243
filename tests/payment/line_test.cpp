// Purchases in the game itself, while the line is cut and the game or the server is killed.
#include "core/ToolTime.h"
#include "engine/system/cipher.h"
#include "engine/web.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/BuyJewels.h"
#include "payment/orders/HttpPayCall.h"
#include "payment/paying.h"
#include "platform/Till.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {
namespace {

using server::Order;

class BoughtJewels : public StartedGame {
 protected:
  // Till and customer are set before Start, so that the game logs in as this customer and pays at
  // this server.
  bool Begin() {
    Till::Use(server.payments());
    Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
    return Start();
  }
  // Orders and then confirms at the till; if no order came about, the till is not asked.
  static bool Buy() { return paying::BuyJewels() && paying::Answer(true); }
  static int Jewels() { return zq_UserInfo::UserData()->m_nCash(); }
  static bool HasCome(int jewels) {
    return drive::Until([jewels] { return Jewels() == jewels; });
  }
};

TEST_F(BoughtJewels, ComeByTapsAndOverALineThatIsCut) {
  ASSERT_TRUE(Begin());
  const int before = Jewels();
  ASSERT_TRUE(Buy());
  // The first purchase brings 120 jewels and each later one 60. From 100 the balance goes to 220,
  // then 280, 340 and 400 over the three troubles, and to 460 with the late payment.
  ASSERT_TRUE(HasCome(before + 120));
  drive::Run(1);
  drive::Picture("jewels in the store");
  drive::Run(3);
  int jewels = before + 120;
  for (const char* trouble : {"once close ReqPayResult", "once silent ReqPayResult", "once slow 3000 ReqPayResult"}) {
    Order(server, trouble);
    ASSERT_TRUE(Buy()) << trouble;
    EXPECT_TRUE(HasCome(jewels += 60)) << trouble;
    drive::Run(4);
    // Looked at again after a pause, because a repeated request that delivered twice would raise
    // the balance only now.
    EXPECT_EQ(jewels, Jewels()) << trouble;
  }
  Order(server, "pay late 3");
  ASSERT_TRUE(Buy());
  drive::Run(1);
  drive::Picture("a payment on its way");
  EXPECT_TRUE(HasCome(jewels += 60));
}

// --- Plain clients, which can be killed at any moment

class KilledAtAPurchase : public ::testing::Test {
 protected:
  ~KilledAtAPurchase() override { Files::Delete(folder); }

  // As a store would.
  static std::string Tell(const server::RunningServer& server, const std::string& id, int price = 600) {
    // The address comes as key@host: the part before '@' signs the notice, the part after it is
    // where the notice goes.
    const std::string to = server.payments();
    const std::size_t at = to.find('@');
    HttpPayCall call;
    call.OriginalJson = ToJson(PayNotice{id, "Jewel_01_Android", price});
    // The signature covers the exact text in OriginalJson, so the text must not be built anew
    // after signing.
    call.Signature = Cipher::Sign(call.OriginalJson, to.substr(0, at));
    const std::string notice = ToJson(call);
    HttpWatch watch;
    const HttpAnswer answer =
        RunHttp("http://" + to.substr(at + 1) + "/demo", Bytes(notice.begin(), notice.end()), {}, watch);
    return {answer.bytes.begin(), answer.bytes.end()};
  }
  template <class Record>
  static Record Ask(server::PlainClient& client, const RequestRow& request, Map<std::string, Any> what, int time) {
    // Takes the first result of the reply; at(0) throws if there is none, which ends the test.
    return *FromJson<Record>(client.Call(request, std::move(what), time).Result.at(0).Arg1);
  }
  // What is on disk at this moment is all that a killed server leaves.
  std::string Rest() const {
    const std::string rest = Files::NewTemporaryFolder();
    for (const std::string& name : Files::List(folder, ".json")) Files::Copy(folder + "/" + name, rest + "/" + name);
    return rest;
  }

  const std::string folder = Files::NewTemporaryFolder();
};

constexpr const char* tables = SOURCE_DIR "/assets/Config/dataIn.json";

TEST_F(KilledAtAPurchase, ComesAgainWhenTheDiskRefuses) {
  const server::RunningServer server(folder, tables);
  server::PlainClient game(server.port());
  game.LogIn();
  const std::string id = Ask<std::vector<std::string>>(game, requests::ReqGetOrderList, {{"Count", "1"}}, 1).at(0);
  const std::string away = folder + "-away";
  Files::Rename(folder, away);
  // A plain file under the folder's name makes every write into it fail while the server runs on.
  Files::Write(folder, "no folder");
  // An order that can't be saved must not be confirmed, or the store would stop telling it. The
  // failed attempts may not block the later one either.
  for (int i = 0; i < 2; ++i) EXPECT_EQ("", Tell(server, id));
  Files::Delete(folder);
  Files::Rename(away, folder);
  EXPECT_EQ("success", Tell(server, id));
}

// Copies the server's folder twice, after the store's notice and after the delivery, and starts a
// new server on each copy. Both must end at 120 jewels more than at first, so the purchase is
// neither lost nor given twice.
TEST_F(KilledAtAPurchase, ComesWithTheNextStart) {
  using Ids = std::vector<std::string>;
  using Orders = std::vector<ResFindOrder>;
  std::string afterNotice, afterDelivery;
  int uid = 0, jewels = 0;
  Ids ids;
  {
    const server::RunningServer server(folder, tables);
    {
      server::PlainClient game(server.port());
      const ResAccount player = game.LogIn();
      uid = player.UID;
      jewels = player.Data->Base.Jewel;
      ids = Ask<Ids>(game, requests::ReqGetOrderList, {{"Count", "99"}}, 1);
      // Asking for 99 order numbers yields 10.
      EXPECT_EQ(10U, ids.size());
    }
    // The game is gone when the payment comes.
    EXPECT_EQ("success", Tell(server, ids[0]));
    EXPECT_EQ("refused", Tell(server, ids[1], -5));
    afterNotice = Rest();
    server::PlainClient game(server.port());
    // The notice alone adds nothing to the balance. Asking for the result delivers, with status 8
    // the first time and 10 when asked again; the order with the refused price gives 6.
    EXPECT_EQ(jewels, game.LogIn({uid, 1, {}}).Data->Base.Jewel);
    EXPECT_EQ(8, Ask<ResPayResult>(game, requests::ReqPayResult, {{"OrderID", ids[0]}}, 2).Status);
    EXPECT_EQ(10, Ask<ResPayResult>(game, requests::ReqPayResult, {{"OrderID", ids[0]}}, 3).Status);
    EXPECT_EQ(6, Ask<ResPayResult>(game, requests::ReqPayResult, {{"OrderID", ids[1]}}, 4).Status);
  }
  afterDelivery = Rest();
  for (const std::string& rest : {afterNotice, afterDelivery}) {
    const bool isGiven = rest == afterDelivery;
    const server::RunningServer server(rest, tables);
    EXPECT_EQ("success", Tell(server, ids[0]));  // the store tells it once more
    server::PlainClient game(server.port());
    EXPECT_EQ(jewels + (isGiven ? 120 : 0), game.LogIn({uid, 1, {}}).Data->Base.Jewel);
    // On the copy from before the delivery, the open order is found once and this hands out the
    // jewels; the second search is empty. On the later copy there is nothing left to find.
    EXPECT_EQ(isGiven ? 0U : 1U, Ask<Orders>(game, requests::ReqFindOrder, {}, 5).size());
    EXPECT_EQ(0U, Ask<Orders>(game, requests::ReqFindOrder, {}, 6).size());
    EXPECT_EQ(jewels + 120, game.LogIn({uid, 1, {}}).Data->Base.Jewel);
    Files::Delete(rest);
  }
}

}  // namespace
}  // namespace game
