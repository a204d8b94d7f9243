// Orders of money: what is paid for comes once, whatever breaks in between.
#include <gmock/gmock.h>
#include <sys/resource.h>

#include <csignal>

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "engine/json.h"
#include "engine/resources.h"
#include "engine/system/cipher.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/Ask.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/jewels.h"
#include "payment/orders/HttpPayCall.h"
#include "payment/orders/View_FloatWaiting.h"
#include "payment/orders/orders.h"
#include "payment/paying.h"
#include "payment/zq_ProductCollection.h"
#include "payment/zq_TPayMsg.h"
#include "server/played.h"
#include "ui/language.h"
#include "ui/popup/ViewTiny_DialogWait.h"

namespace game {
namespace {

// Follows money from the order to the goods while the line between game and server is silent, slow
// or loses answers. Order opens the till's question, Answer pays or refuses, a signed notice goes
// to the server, and the game asks there for the result. Tell skips the game and hands the notice
// straight to the server. Each order runs under a number from a stock that the game keeps on disk.
// Prices are in hundredths, while RechargeNum counts whole units: 600 adds 6. ExpectTheSame holds
// the save against the game's copy, so the game needs time to hear of a change first.
class Orders : public PlayedWindows {
 protected:
  Orders() {
    Speak(Language::Lan_English);
    paying::Begin();
  }
  // The price is what the order itself still asks. With moneyCard 1 the card adds its part, as
  // 1000 there and 200 here for a pack of 1200; with 2 the card pays the whole price and the till
  // isn't asked. MoneyCardPay is set anew for each order, because it is 0 again after Pay.
  static void Order(const std::string& product, int price, int moneyCard = 0) {
    const auto message = Ptr<zq_TPayMsg>::New();
    message->m_strProductId(product);
    message->m_iBuyRMB(price);
    message->m_strProductDesc = product;
    PreStart::MoneyCardPay = moneyCard;
    HttpPayCtrl::Instance->Pay(message);
    drive::Run(0.5F);
  }
  void Buy(const std::string& product, int price) {
    Order(product, price);
    EXPECT_TRUE(paying::Answer(true));
  }
  // What the store would tell.
  std::string Notice(const std::string& id, const std::string& product, int price, const std::string& secret = "") {
    HttpPayCall call;
    call.OriginalJson = ToJson(PayNotice{id, product, price});
    // The signature covers the finished text of OriginalJson, so that has to be written first. An
    // empty secret stands for the server's own; with another one the notice is refused.
    call.Signature = Cipher::Sign(call.OriginalJson, secret.empty() ? server::KeptSecret(peer().realm) : secret);
    return ToJson(call);
  }
  std::string Tell(const std::string& id, const std::string& product, int price) {
    return Till::server(Notice(id, product, price));
  }
  std::string NewId() { return HttpPayCtrl::Instance->_TryUnuseOrder(); }
  int& Card() const { return save().MoneyCardSave->Amount; }
  void ExpectTheSame() const {
    const SaveData_User& player = *zq_UserInfo::UserData();
    EXPECT_EQ(save().Base.Jewel, player.m_nCash());
    EXPECT_EQ(save().Base.Gold, player.m_nGold());
    EXPECT_EQ(save().Base.RechargeNum, player.RechargeNum());
    EXPECT_EQ(Card(), ZqUtil::GetMoneyCardAmount());
    for (const Ptr<Equip>& item : save().HaveItems) {
      const Ptr<Equip> own = zq_UserInfo::Instance().GetProp(item->ID);
      // Stops before own is used. That ends only this method, so a test that shall stop too wraps
      // the call in ASSERT_NO_FATAL_FAILURE.
      ASSERT_TRUE(own) << item->ID;
      EXPECT_EQ(item->Count, own->Count) << item->ID;
      EXPECT_EQ(item->UpgLv, own->UpgLv) << item->ID;
    }
  }
};

TEST_F(Orders, JewelsComeTwiceTheFirstTime) {
  std::vector<std::string> told;
  MessageCenter::AddMsgListener(MsgType::CallBack_Pay, [&told](const KeyValuesUpdate& v) { told.push_back(v.Key); });
  Order("Jewel_01_Android", 600);
  drive::Picture("till");
  EXPECT_TRUE(paying::Answer(false));
  EXPECT_EQ(100, save().Base.Jewel);
  // From 100 the first purchase brings 60 twice and the second 60 once: 220, then 280.
  for (const int jewels : {220, 280}) {
    Buy("Jewel_01_Android", 600);
    EXPECT_EQ(jewels, save().Base.Jewel);
    drive::Picture("jewels");
    EXPECT_EQ(jewels == 220 ? 0U : 1U, told.size());  // only when he has seen them
    drive::Run(3);
    ExpectTheSame();
  }
  EXPECT_EQ(12, save().Base.RechargeNum);
  EXPECT_EQ(2, zq_UserInfo::UserData()->ChargePointBuyNum->C1);
  EXPECT_THAT(told, ::testing::ElementsAre("BuyJewel", "BuyJewel"));
}

// Else the store would promise twice as many for what he has bought before.
TEST_F(Orders, AreCountedHoweverLongTheLineStandsStillAtTheStart) {
  Buy("Jewel_01_Android", 600);
  drive::Run(3);
  Reload();
  EXPECT_EQ(0, ZqUtil::TimesBought("Jewel_01_Android"));
  // The silence comes before the question, which the test asks only once. The count can arrive
  // only if the game asks again by itself.
  peer().isSilent = true;
  HttpPayCtrl::Instance->GetChargePointBuyNum();
  drive::Run(20);
  peer().isSilent = false;
  drive::Run(20);
  EXPECT_EQ(1, ZqUtil::TimesBought("Jewel_01_Android"));
}

TEST_F(Orders, APackIsSoldOnceAndPaidTwiceItIsMoneyOnTheCard) {
  const std::string first = NewId(), second = NewId();
  EXPECT_EQ("success", Tell(first, "mapgift_3", 1200));
  // The same number again is answered with success but brings neither money nor mail. Only another
  // number for a pack that he has puts its 1200 on the card.
  for (int i = 0; i < 100; ++i) EXPECT_EQ("success", Tell(first, "mapgift_3", 1200));
  EXPECT_EQ(0, Card());
  EXPECT_FALSE(save().MailInfo);
  EXPECT_EQ("success", Tell(second, "mapgift_3", 1200));
  EXPECT_EQ(1200, Card());
  EXPECT_EQ(1U, save().MailInfo->size()) << "he is told";
  // The pack costs 1500, and 299 + 1200 is 1499, so all of it stays on the card. The 1 that
  // follows makes it full, buys the pack and empties the card.
  EXPECT_EQ("success", Tell(NewId(), "mapgift_4", 299));  // a fen too little, with all that the card has
  EXPECT_EQ(1499, Card());
  EXPECT_EQ("success", Tell(NewId(), "mapgift_4", 1));
  EXPECT_EQ(0, Card());
  // The notices went to the server alone. These calls tell the game that the two numbers are paid,
  // so that it fetches what they brought.
  HttpPayCtrl::Instance->_SDkCallBack(0, first);
  HttpPayCtrl::Instance->_SDkCallBack(0, second);
  drive::Run(1);
  drive::Picture("pack");
  EXPECT_EQ(1, zq_UserInfo::m_dicMapSpaGift.at("3")->State);
  EXPECT_EQ(15, zq_UserInfo::Instance().GetProp("Rod_0003_01")->Count);
  ExpectTheSame();
}

TEST_F(Orders, TheMoneyCardPaysPartOrAll) {
  Card() = 1000;
  zq_UserInfo::UserData()->MoneyCard->Amount = 1000;
  Order("mapgift_3", 200, 1);
  EXPECT_EQ(0, PreStart::MoneyCardPay);
  EXPECT_TRUE(paying::Answer(false));
  EXPECT_EQ(1000, Card());
  Order("mapgift_3", 200, 1);
  EXPECT_TRUE(paying::Answer(true));
  drive::Run(1);
  EXPECT_EQ(0, Card());
  ExpectTheSame();
  Order("surprise_3", 600, 2);  // more than there is
  ExpectTheSame();
  EXPECT_EQ(12, save().Base.RechargeNum);
  // Only the save gets the 1300. The game's copy is still 0 and has to catch up by the last
  // comparison.
  Card() = 1300;
  peer().isSilent = true;
  Order("Jewel_01_Android", 600, 2);
  drive::Run(4);
  Order("Jewel_01_Android", 600, 2);  // nothing shows that it is on its way
  peer().isSilent = false;
  EXPECT_TRUE(drive::Until([this] { return Card() < 1300; }));
  // Time for the second order to be charged as well, if both were taken. One is: 1300 - 600 = 700.
  drive::Run(20);
  EXPECT_EQ(700, Card());
  EXPECT_EQ(18, save().Base.RechargeNum);
  drive::Run(1);
  ExpectTheSame();
}

TEST_F(Orders, BadNoticesAndQuestionsChangeNothing) {
  const std::string id = NewId(), foreign = "10999T202401010000001";
  const std::string before = ToJson(save());
  // Each of the first six notices spoils one thing in an otherwise good one, so that the refusal
  // can be laid to it.
  EXPECT_EQ("refused", Till::server(Notice(id, "Jewel_01_Android", 600, "guessed")));
  EXPECT_EQ("refused", Tell(foreign, "Jewel_01_Android", 600));
  EXPECT_EQ("refused", Tell("../" + id, "Jewel_01_Android", 600));
  EXPECT_EQ("refused", Tell(id, "chaoji_99", 600));
  EXPECT_EQ("refused", Tell(id, "Jewel_01_Android", 0));
  EXPECT_EQ("refused", Tell(id, "Jewel_01_Android", -1));
  EXPECT_EQ("refused", Till::server("{\"OrderID\":"));
  EXPECT_EQ("refused", Till::server(std::string(10'000'000, 'x')));
  // The Ptr is empty and only tells the compiler which Request is meant. The status stays 0 when
  // no answer comes within the run.
  const auto ask = [&]<class Request>(Ptr<Request>, const Arguments& what) {
    int status = 0;
    Ask<Request, ResPayResult>(what, [&status](const ResPayResult& reply) { status = reply.Status; });
    drive::Run(0.2F);
    return status;
  };
  // 6 is the answer for his own number that nobody has paid, 10 for another player's and for the
  // payments that the server won't accept.
  EXPECT_EQ(6, ask(Ptr<proto::ReqPayResult>(), {{"OrderID", id}}));
  EXPECT_EQ(10, ask(Ptr<proto::ReqPayResult>(), {{"OrderID", foreign}}));
  EXPECT_EQ(10, ask(Ptr<proto::ReqTestPay>(), {{"OrderID", id}, {"ProductID", "Jewel_01_Android"}}));
  EXPECT_EQ(10, ask(Ptr<proto::ReqMoneyCardPay>(),
                    {{"PayType", "2"}, {"OrderID", id}, {"ProductID", "Jewel_01_Android"}, {"Price", "0"}}));
  EXPECT_EQ(before, ToJson(save()));
}

TEST_F(Orders, AReceiptBringsTheGoodsOnceAndToWhomTheyBelong) {
  // Gives status and product as one text, so 0Jewel_01_Android means status 0. The receipt is
  // itself JSON, and Base64 keeps its quotes from ending the text around it.
  const auto show = [](const std::string& receipt) {
    std::string told;
    Ask<proto::ReqPayResultIos, ResPayResult>(
        {{"IosVerifyReq", R"({"Encode":")" + Codec::ToBase64(receipt) + "\"}"}},
        [&told](const ResPayResult& reply) { told = std::to_string(reply.Status) + reply.ProductID; });
    drive::Run(0.2F);
    return told;
  };
  // The other player is really added to the realm, so that receipt is well signed and fails only
  // because someone else shows it.
  const std::string id = NewId(), foreign = std::to_string(peer().players.Add().UID) + "T202401010000001";
  EXPECT_EQ("-1", show(Notice(id, "Jewel_01_Android", 600, "guessed")));
  EXPECT_EQ("-300", show(Notice(foreign, "Jewel_01_Android", 600)));
  EXPECT_EQ(100, save().Base.Jewel);
  EXPECT_EQ("0Jewel_01_Android", show(Notice(id, "Jewel_01_Android", 600)));
  EXPECT_EQ("3Jewel_01_Android", show(Notice(id, "Jewel_01_Android", 600)));
  EXPECT_EQ(220, save().Base.Jewel);
}

TEST_F(Orders, WaitForAServerThatHearsOfThemLate) {
  // The server hears of a payment 5 seconds late by its own clock, which is moved on by 6 below.
  peer().realm.paymentsLate = 5;
  Buy("Jewel_01_Android", 600);
  drive::Run(0.5F);
  EXPECT_TRUE(IsOpen<ViewTiny_DialogWait>());
  drive::Picture("waiting dialog");
  Press<ViewTiny_DialogWait>("m_btnYes");
  drive::Run(0.5F);
  EXPECT_FALSE(IsOpen<ViewTiny_DialogWait>());
  // Yes doesn't end the window: it lives on, no longer as an open dialog but moved up as a notice.
  EXPECT_GT(SingleView<ViewTiny_DialogWait>::Living()->node()->localPosition().y, 0) << "the notice is at the top";
  drive::Picture("waiting");
  const auto notice = [] { return static_cast<bool>(Node::FindType<View_FloatWaiting>()); };
  EXPECT_TRUE(notice());
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddSeconds(6);
  drive::Run(3);
  EXPECT_FALSE(notice());
  EXPECT_EQ(220, save().Base.Jewel);
  drive::Run(3);
  ExpectTheSame();

  // One that is heard of too late comes with the next start.
  peer().realm.paymentsLate = 60;
  Buy("Jewel_01_Android", 600);
  drive::Run(30);
  EXPECT_FALSE(notice());
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddSeconds(60);
  LogIn();
  // The login alone brings nothing. FindOrder asks for what is still open, and 220 + 60 makes 280.
  EXPECT_EQ(220, save().Base.Jewel);
  HttpPayCtrl::Instance->FindOrder();
  drive::Run(3);
  EXPECT_EQ(280, save().Base.Jewel);
  ExpectTheSame();
  EXPECT_EQ(2, zq_UserInfo::UserData()->ChargePointBuyNum->C1);  // twice as many aren't promised again

  // An answer that can't be read ends the wait. The goods may have been in it.
  Buy("mapgift_3", 1200);
  drive::Run(0.5F);
  EXPECT_TRUE(IsOpen<ViewTiny_DialogWait>());
  // Keeps the true answer away, so that the broken one below is what the game gets.
  peer().isSilent = true;
  drive::Run(2);
  server->Answer<proto::ResPayResult>(1, "{");
  drive::Run(1);
  EXPECT_FALSE(IsOpen<ViewTiny_DialogWait>());
  Order("mapgift_3", 1200);
  // Answer gives false when no question is open: the game doesn't let him order a pack that may
  // have come already.
  EXPECT_FALSE(paying::Answer(true));
}

TEST_F(Orders, ThePlayerSeesThatHeWaitsAlsoWhenNoAnswerComes) {
  peer().isSilent = true;
  HttpPayCtrl::Instance->TestPay(0, NewId(), "Jewel_01_Android", "600");  // for which nobody waits
  Buy("Jewel_01_Android", 600);
  drive::Run(0.5F);
  EXPECT_TRUE(IsOpen<ViewTiny_DialogWait>());
  peer().isSilent = false;
  drive::Run(20);
  EXPECT_FALSE(IsOpen<ViewTiny_DialogWait>());
  // 120 for the purchase, and nothing for the number given to TestPay.
  EXPECT_EQ(220, save().Base.Jewel);
}

TEST_F(Orders, APackIsntPaidTwiceWhileItIsOnItsWay) {
  peer().realm.paymentsLate = 60;
  Buy("mapgift_3", 1200);
  drive::Run(30);
  Order("mapgift_3", 1200);
  // No question opens for the same pack, while another one can still be ordered.
  EXPECT_FALSE(paying::Answer(true));
  Order("mapgift_4", 1800);
  EXPECT_TRUE(paying::Answer(false));
}

TEST_F(Orders, LostAnswersLoseAndDoubleNothing) {
  struct Pack {
    const char* id;
    int price, jewels;  // beside gear parts and lines
  };
  static constexpr Pack jewels{"Jewel_01_Android", 600, 60},
      packs[] = {{"mapgift_3", 1200, 210}, {"mapgift_4", 1500, 270}, {"mapgift_5", 1800, 240}, {"mapgift_6", 2100, 300},
                 {"mapgift_7", 2400, 230}, {"mapgift_8", 2700, 280}, {"mapgift_9", 3000, 310}};
  // What he pays: his tap may meet what has just opened in front of the till's question.
  const auto paid = Ptr<int>::New(0), expected = Ptr<int>::New(100 + 60);  // twice as many the first time
  // Counts where the notice arrives, since a yes may miss its question. The former server is
  // copied into take before this function replaces it. The counters are held by Ptr and captured
  // by copy, so the function doesn't depend on the test's locals.
  Till::server = [paid, expected, take = Till::server](const std::string& notice) {
    const std::string product = FromJson<PayNotice>(FromJson<HttpPayCall>(notice)->OriginalJson)->ProductID;
    const auto* const pack = std::ranges::find(packs, product, &Pack::id);
    *expected += pack == std::end(packs) ? jewels.jewels : pack->jewels;
    ++*paid;
    return take(notice);
  };
  const auto buy = [](const Pack& pack) {
    Order(pack.id, pack.price);
    paying::Answer(true);
  };
  for (int i = 0; i < 42; ++i) {
    peer().losesOneIn = 2;
    peer().losesRepeated = i % 2 == 0;
    buy(jewels);
    // Rounds 1, 7, 13 and so on up to 37 pick packs 0 to 6, so each of the seven is tried once.
    if (i % 6 == 1) buy(packs[i / 6]);
    if (i % 3 != 0) continue;  // the next one within a second
    // A minute with losses and half a minute without them let the open orders end before the sums
    // are compared.
    drive::Run(60);
    peer().losesOneIn = 0;
    drive::Run(30);
    ASSERT_EQ(*expected, save().Base.Jewel) << i;
    ASSERT_NO_FATAL_FAILURE(ExpectTheSame()) << i;
  }
  // Of the 49 orders tried more than 20 must have been paid, else the sums would agree for want of
  // purchases.
  EXPECT_LT(20, *paid);
}

TEST_F(Orders, NumbersWaitInAFileOfThePlayer) {
  const std::string file =
      Resources::dataFolder() + "/" + std::to_string(zq_UserInfo::SetData->IPlayerID()) + "/od.wtf";
  const auto kept = [&file] {
    const Bytes bytes = Files::Read(file).value_or(Bytes());
    return std::string(bytes.begin(), bytes.end());
  };
  const auto load = [&](const std::string& content) {
    EXPECT_TRUE(Files::Write(file, content));
    HttpPayCtrl::Instance->_LoadLocalOrder();
  };
  // The three bytes in front are the UTF-8 byte order mark. The game writes it, but also loads a
  // file without it, as further down.
  EXPECT_TRUE(kept().starts_with("\xEF\xBB\xBF{\"listUnUse\":[\""));
  load("\xEF\xBB\xBF{\"listUnUse\":[\"a1\",\"a2\"],\"listEnd\":[{\"order\":\"a\",\"end\":true}]}");
  EXPECT_EQ("a1", NewId());
  // Read back before any time has run: a number has to be off the disk once it is handed out, and
  // listEnd must survive the rewriting.
  EXPECT_EQ("\xEF\xBB\xBF{\"listUnUse\":[\"a2\"],\"listEnd\":[{\"order\":\"a\",\"end\":true}]}", kept());
  drive::Run(0.5F);
  EXPECT_EQ("a2", NewId());
  EXPECT_NE("", NewId());  // from the refill
  // A file that can't be read is deleted, and the stock gives empty texts until new numbers have
  // come.
  load("rubbish");
  EXPECT_FALSE(Files::Exists(file));
  EXPECT_EQ("", NewId());
  drive::Run(0.5F);
  EXPECT_NE("", NewId());
  EXPECT_NE(NewId(), NewId());

  // What is paid under them is this player's.
  load("{\"listUnUse\":[\"a6\"],\"listEnd\":[]}");
  const int player = zq_UserInfo::SetData->IPlayerID();
  // Under another player's id a6 mustn't be handed out, and it must still be there when the first
  // one is back.
  zq_UserInfo::SetData->IPlayerID(player + 1);
  EXPECT_NE("a6", NewId());
  zq_UserInfo::SetData->IPlayerID(player);
  EXPECT_EQ("a6", NewId());

  // A full disk must not bring a used one back.
  load("{\"listUnUse\":[\"a5\"],\"listEnd\":[]}");
  // Writing beyond the size limit raises SIGXFSZ, which would end the process. Ignored, it lets
  // the write fail as on a full disk.
  std::signal(SIGXFSZ, SIG_IGN);
  // Only the soft limit falls to 0. The hard one stays unlimited, so that the process may raise
  // the other again.
  const rlimit full{0, RLIM_INFINITY}, empty{RLIM_INFINITY, RLIM_INFINITY};
  ::setrlimit(RLIMIT_FSIZE, &full);
  EXPECT_EQ("a5", NewId());
  ::setrlimit(RLIMIT_FSIZE, &empty);
  HttpPayCtrl::Instance->_LoadLocalOrder();
  EXPECT_NE("a5", NewId());
}

TEST_F(Orders, BringWholeGearAndWaitWithWords) {
  server::Request request(peer().realm, peer().player, ToolTime::SerTimeNewest);
  // The higher level comes first, and the lower one after it mustn't pull it down to 3.
  for (const int level : {10, 3}) request.Give("Rod_0008_01", level);
  EXPECT_EQ(10, request.Owned("Rod_0008_01")->UpgLv);
  EXPECT_EQ(10, request.Owned("Rod_0008_01")->Count);
  request.Give("Ie_MoneyCard_01", 3000);
  const Ref<FaHuoXiTong> delivery = FaHuoXiTong::Instance;
  delivery->GiveReward(7, "", {}, {request.Told("Rod_0008_01", 3), request.Told("Ie_MoneyCard_01", 3000)}, nullptr);
  ExpectTheSame();
  S_Reward::Judge({{"Ie_jewel_01", 5, 0}, {"Ie_gold_01", 7, 0}});
  EXPECT_EQ(105, zq_UserInfo::UserData()->m_nCash());

  delivery->SDKPayOK_WaitServiceOK();
  // The words come between the 4th and the 6th second, so a short wait passes without them.
  drive::Run(4);
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
  drive::Run(2);
  EXPECT_TRUE(ViewTiny_CommonPrompt::Instance);
  delivery->CloseWaitService();
  drive::Run(1);
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
}

// An id has to match as a whole and in its case: SeasonLv1 has a number of its own beside
// SeasonLv1_29, while SeasonLv1_30 and the jewels in small letters give -1.
TEST(Products, HaveTheNumbersOfTheStores) {
  for (const auto& [id, index] : {std::pair("Jewel_01_Android", 0),
                                  {"chaoji_01", 6},
                                  {"MCard_03", 15},
                                  {"SeasonLv1_29", 53},
                                  {"SeasonBookMax", 58},
                                  {"SeasonLv1", 99},
                                  {"SeasonLv1_30", -1},
                                  {"jewel_01_android", -1}}) {
    EXPECT_EQ(index, zq_ProductCollection::OutIdx(id)) << id;
  }
}

}  // namespace
}  // namespace game
