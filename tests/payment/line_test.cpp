// Purchases in the game itself, while the line is cut and the game or the server is killed.
#include "core/ToolTime.h"
#include "engine/system/cipher.h"
#include "engine/web.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/HttpPayCall.h"
#include "payment/paying.h"
#include "platform/Till.h"
#include "shop/ViewTiny_RandomStore.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {
namespace {

using server::Order;

class BoughtJewels : public StartedGame {
 protected:
  bool Begin() {
    Till::Use(server.payments());
    Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
    return Start();
  }
  // The smallest pack, by taps alone.
  static bool Buy() {
    if (!SingleView<ViewTiny_RandomStore>::IsLifeOn(true)) {
      ViewTiny_RandomStore::Instance()->Open();
      drive::Run(2);
    }
    SingleView<ViewTiny_RandomStore>::Living()->LocateStore(StoreType::JewelStore);
    drive::Run(1);
    const Ref<Node> pack = SingleView<ViewTiny_RandomStore>::Living()->node()->FindDeep("grid_JewelProduct")->Child(0);
    return drive::Tap(pack->FindDeep("btn_Buy")) && (drive::Run(0.6F), paying::Answer(true));
  }
  static int Jewels() { return zq_UserInfo::UserData()->m_nCash(); }
  static bool HasCome(int jewels) {
    return drive::Until([jewels] { return Jewels() == jewels; });
  }
};

TEST_F(BoughtJewels, ComeByTapsAndOverALineThatIsCut) {
  ASSERT_TRUE(Begin());
  const int before = Jewels();
  ASSERT_TRUE(Buy());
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

  static std::string Tell(const server::RunningServer& server, const std::string& id, int price) {
    const std::string to = server.payments();
    const std::size_t at = to.find('@');
    HttpPayCall call;
    call.OriginalJson = ToJson(PayNotice{id, "Jewel_01_Android", price});
    call.Signature = Cipher::Sign(call.OriginalJson, to.substr(0, at));
    const HttpAnswer answer = Http::Send("http://" + to.substr(at + 1) + "/demo", Bytes(), {});
    static_cast<void>(answer);
    return "";
  }

  const std::string folder = Files::NewTemporaryFolder();
};

}  // namespace
}  // namespace game
