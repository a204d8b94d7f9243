// What the catalogue's products give, the prices of old gift packs, and spending on this side.
#include <gmock/gmock.h>

#include "boot/BetaModes.h"
#include "core/ToolTime.h"
#include "data/tables/OtherTables.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/script/script.h"
#include "engine/text.h"
#include "net/transport/records/ProgressRecords.h"
#include "payment/GiftPriceData.h"
#include "payment/MsgMana.h"
#include "payment/orders/ViewTiny_PayResult.h"
#include "payment/paying.h"
#include "payment/zq_ListPayActive.h"
#include "payment/zq_ProductCollection.h"
#include "server/played.h"
#include "shop/zq_StoreGiftInfo.h"
#include "web/GiftCodes.h"

namespace game {
namespace {

using All = zq_ProductCollection;
using Price = GiftPriceData;

// Gives each test a played game whose gift packs come from a script hook, with the product data
// loaded for the demo store. Tests that need another store call Fill again.
class Catalogue : public PlayedWindows {
 protected:
  // The packs of old come from scripts alone.
  Catalogue() {
    // The rod's id contains the number of the pack, so an expected text such as "rod29" shows
    // which pack was looked up. Rods and reels have no count here and appear as "x0" in the texts.
    script.Run(R"(hook('zq_GameData', 'GetGiftData', function(pack) return {GiftLevel = pack, ItemRodId = 'rod' .. pack,
        ItemReelId = 'reel', ItemLineId = 'line', ItemLineCount = 1, ItemLureId = 'lure', ItemLureCount = 2,
        ItemKeyId = 'key', ItemKeyCount = 3, SweetOneId = 'one', SweetOneCount = 4, SweetTwoId = 'two',
        SweetTwoCount = 5, ItemGoldId = 'gold', ItemGoldCount = 6, Price = 60, PriceRatio = 30} end))",
               "packs");
    Fill(PayType_Online::demo);
  }
  static void Fill(PayType_Online store) {
    // Must be set before loading: the product ids depend on the store, as the vivo names in the
    // first test show.
    SinglPay::OnlinePayType = store;
    FaHuoXiTong().LoadPayData();
  }
  // Writes the rewards as "type:idxcount ", in the order in which they are given, so that one
  // string comparison covers type, id, count and order. A product without rewards gives an empty
  // string.
  static std::string Of(const std::string& product) {
    std::string text;
    for (const Ptr<RewardItem>& item : All::ParsePaymentInfo(product).rewards) {
      text += Text::Format("{0}:{1}x{2} ", {+item->m_eRewardType, item->m_strItemId, item->m_iCount});
    }
    return text;
  }

  // As a member it is ready before the constructor's body runs the hook on it.
  Script script;
};

TEST_F(Catalogue, KnowsWhatAProductGives) {
  EXPECT_EQ("Jewel_06_Android", All::Product_Jewel_5);
  EXPECT_EQ("gift_super_ol", All::Product_Tuhao);
  EXPECT_EQ("gift_NewHandGift_sms", All::Product_NewHandGift_Danji);
  EXPECT_TRUE(All::CheckProductId("Jewel_03_Sms"));
  EXPECT_FALSE(All::CheckProductId("gift_jewel_ol"));
  const std::string sweets = "4:onex4 4:twox5 ";
  zq_UserInfo::UserData()->m_nLevel(15);
  // The first pair spells out its type, from which the braces after it take theirs.
  for (const auto& [product, gives] :
       {std::pair<const char*, std::string>("Jewel_02_Android", "2:Ie_jewel_01x310 "),
        {"gift_jewel_sms", "2:Ie_jewel_01x700 "},
        {"gift_super_ol", "4:reelx0 4:linex1 4:lurex2 4:Drink_0005_01x3 " + sweets},
        {"gift_cheap_ol", "4:reelx0 4:linex1 4:lurex2 1:Ie_gold_01x6 4:keyx3 "},
        {"gift_Experience_sms", "4:rod3x0 4:reelx0 1:goldx6 4:onex4 4:lurex2 4:keyx3 "},
        {"gift_failed_16_ol", "4:rod29x0 4:linex1 4:lurex2 4:keyx3 " + sweets},
        {"gift_Tenglong_ol", "4:rod33x0 4:reelx0 4:linex1 4:lurex2 4:keyx3 " + sweets + "1:Ie_gold_01x6 "},
        {"unknown", ""},
        {"", ""}}) {
    EXPECT_EQ(gives, Of(product)) << product;
  }
  // Only the level changes between the two questions for gift_Tenglong_ol: at 15 it gives the pack
  // with rod33, at 31 nothing.
  zq_UserInfo::UserData()->m_nLevel(31);
  EXPECT_EQ("4:rod31x0 4:reelx0 4:linex1 4:lurex2 ", Of("gift_failed_1_ol"));
  EXPECT_EQ("", Of("gift_Tenglong_ol"));
  Fill(PayType_Online::vivo);
  EXPECT_EQ("gift_super_ol_15 gift_super_sms_15", All::Product_Tuhao + " " + All::Product_Tuhao_Danji);

  const auto gift = Ptr<zq_StoreGiftInfo>::New();
  gift->m_strProductId = "NetConfig_1";
  gift->m_iIsBuyCountLimit = 1;
  // The list is optional and absent at first, so it has to be created before anything can be
  // added.
  gift->m_listPropRewardConfig.emplace().push_back(Ptr<RewardItemConfig>::New());
  zq_NetConfig::Instance().ListGiftStoreInfo = {gift};
  EXPECT_NE("", Of("NetConfig_1"));
  // Asking once what this pack gives has already counted as one purchase, so parsing a product
  // with a limit is not a mere query.
  EXPECT_EQ(1, gift->BuyCount());
}

TEST_F(Catalogue, AnActivityRaisesTheJewels) {
  const zq_PayData& row = *zq_GameData::GetPayDataOnline().at(0);
  // Activities are matched by name, so each one added here bears the name of the same row.
  const auto add = [&row](const char* start, const char* end, int jewels) {
    const auto activity = Ptr<zq_ListPayActive>::New();
    activity->name = row.m_strId;
    activity->start_time = start;
    activity->end_time = end;
    activity->addCount = jewels;
    All::m_ListPayAc.push_back(activity);
  };
  add("2024-03-07 11:59:59", "2024-03-07 12:00:01", 90);
  add("2024-03-01 00:00:00", "2024-04-01 00:00:00", 500);  // only the first one counts
  EXPECT_EQ(90, All::GetAddCount(row));
  // With the start at noon the activity isn't running yet, as the game's clock stands at most at
  // that second. The result falls to 60 and not to the second activity's 500: the first one with
  // the name decides, running or not.
  All::m_ListPayAc[0]->start_time = "2024-03-07 12:00:00";
  EXPECT_EQ(60, All::GetAddCount(row));
}

TEST_F(Catalogue, PricesHaveNames) {
  // 30 and 60 are PriceRatio and Price from the script's pack; the flag chooses between them.
  EXPECT_EQ(30, Price::GP(Price::ExpEGift, false));
  EXPECT_EQ(60, Price::GP(Price::ExpEGift, true));
  EXPECT_EQ(0, Price::GP("unknown", true));
  // Set without Fill, so the price of 39 needs no new loading of the product data.
  SinglPay::OnlinePayType = PayType_Online::lenovo;
  EXPECT_EQ(39, Price::GP(Price::TengLongGift, false));
  EXPECT_EQ(2, Price::DPCV2(Price::DPC_Lv2));
  EXPECT_EQ(10, Price::ACTGOLD_ADD(Price::ACTGOLDADD));
  EXPECT_EQ(0, Price::SPT(Price::SpecialRepairsTime));
  // Entries in this list go before the built-in prices, 12 without the flag and 24 with it. A
  // price of -1 counts as 0, 2.1 is rounded up to 3, and of two entries with one name the first is
  // used.
  Price::m_ListGiftPrice = {{Price::TengLongGift, 12, 24, "", ""},
                            {Price::DPC_Lv2, -1, 0, "", ""},
                            {Price::ACTGOLDADD, 2.1F, 0, "", ""},
                            {Price::ACTGOLDADD, 7, 0, "", ""}};
  EXPECT_EQ(12, Price::GP(Price::TengLongGift, false));
  EXPECT_EQ(24, Price::GP(Price::TengLongGift, true));
  EXPECT_EQ(0, Price::DPCV2(Price::DPC_Lv2));
  EXPECT_EQ(3, Price::ACTGOLD_ADD(Price::ACTGOLDADD));
}

TEST_F(Catalogue, SpendingAsksAndNeverGoesBelowNothing) {
  MsgMana spending;
  const SaveData_User& player = *zq_UserInfo::UserData();
  const int gold = player.m_nGold();
  int done = 0;
  const auto count = [&done] { ++done; };
  // One more than the 100 he has: nothing is taken and the callback isn't run. The flag means cash
  // when true and gold when false.
  MsgMana::SpendMoney("test", true, 101, count);
  EXPECT_EQ(100, player.m_nCash());
  spending.BuyGold(500, 40, count);
  EXPECT_EQ(60, player.m_nCash());
  EXPECT_EQ(gold + 500, player.m_nGold());
  // Spending exactly what is left is allowed.
  MsgMana::SpendMoney("test", true, 60, count);
  EXPECT_EQ(0, player.m_nCash());
  MsgMana::SpendMoney("test", false, gold + 501, count);
  EXPECT_EQ(gold + 500, player.m_nGold());
  // The purchase of gold and the 60 went through; the two that asked for one too many did not
  // count.
  EXPECT_EQ(2, done);
  drive::Run(3);

  int answers = 0;
  // Asking twice must not stack two questions: a single tap answers once and leaves no prompt
  // behind.
  for (int i = 0; i < 2; ++i) spending.ConfirmConsumeCash(5, {}, [&answers] { ++answers; });
  drive::Run(0.5F);
  drive::Picture("spend");
  drive::Tap(ViewTiny_CommonPrompt::Instance->m_btnA);
  drive::Run(1);
  EXPECT_EQ(1, answers);
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
  EXPECT_EQ(6, MsgMana::getPayTypeOrder(EnumName(PayType_SanWang::union_)));
  EXPECT_EQ(0, MsgMana::getPayTypeOrder("aligames"));
}

// Nobody gets goods by it.
TEST_F(Catalogue, ATestPaymentIsRefused) {
  paying::Begin();
  HttpPayCtrl::Instance->TestPay(0, HttpPayCtrl::Instance->_TryUnuseOrder(), "Jewel_06_Android", "64800");
  drive::Run(3);
  // Looks at the server's save as well as the player's own number, so that goods given on just one
  // side would show.
  EXPECT_EQ(100, save().Base.Jewel);
  EXPECT_EQ(100, zq_UserInfo::UserData()->m_nCash());
  SingleView<ViewTiny_PayResult>::Instance()->Open();
  drive::Run(1);
  drive::Picture("pay result");
  drive::Back();
  drive::Run(1);
  EXPECT_FALSE(IsOpen<ViewTiny_PayResult>());
}

}  // namespace
}  // namespace game
