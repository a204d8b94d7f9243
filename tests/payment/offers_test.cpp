// What the windows that sell for money share.
#include <gmock/gmock.h>

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/resources.h"
#include "fishing/FishingScene.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "payment/GiftOnShow.h"
#include "payment/MoneyCardBar.h"
#include "payment/OfferPopup.h"
#include "payment/orders/orders.h"
#include "payment/paying.h"
#include "payment/zq_TPayMsg.h"
#include "scene/CameraSubst.h"
#include "server/played.h"
#include "shop/StoreRecords.h"
#include "shop/cells/PriceTag.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/language.h"

namespace game {
namespace {

// Tries the pieces from which windows of sale are built: the price tag, the switch that lets the
// money card pay, the list of a pack's items and the popup around an offer. The first three are
// made from their resources under one panel. Prices are in hundredths, so 1200 shows as 12.00. The
// popup is tried in a fishing scene, where it blurs the camera and has to undo that however it is
// closed.
class OfferParts : public PlayedWindows {
 protected:
  OfferParts() {
    Speak(Language::Lan_English);
    paying::Begin();
    const Ref<Sprite> frame = Node::New("frame", panel)->Add<Sprite>();
    frame->sprite = "frame";
    frame->size({620, 700});
  }
  Ref<Node> Make(const std::string& path) { return Resources::Make("View/" + path, panel); }

  // Initialised before the constructor's body runs, which already hangs the frame under it.
  const Ref<Node> panel = Node::New("Window", Popups())->Add<Panel>()->node();
};

TEST_F(OfferParts, ASignStandsCloseBeforeItsAmount) {
  const Ref<PriceTag> price = Make("VTiny/store/PriceTag")->Get<PriceTag>();
  const Ref<Node> sign = price->node()->FindDeep("spr_currency"), amount = price->node()->FindDeep("lbl_price");
  for (const char* text : {"9", "6.00", "1280.00"}) {
    price->Show(text, +StoreMoney::RealMoney);
    // Sign and amount stand as one pair around 0, with a gap of 4. With a sign 20 wide and a
    // printed text of 36 the pair is 60 wide: the sign goes from -30 to -10, the amount from -6 to
    // 30.
    const float half = amount->Get<Label>()->printedSize().x / 2, halfSign = sign->Get<Widget>()->width() / 2;
    const float left = sign->localPosition().x - halfSign, right = amount->localPosition().x + half;
    EXPECT_NEAR(0, left + right, 0.1F) << text;
    EXPECT_NEAR(4, right - 2 * half - (left + 2 * halfSign), 0.1F) << text;
  }
}

TEST_F(OfferParts, TheMoneyCardPaysWhatTheTagSays) {
  const Ref<MoneyCardBar> bar = Make("Collaborative/MoneyCardBar")->Get<MoneyCardBar>();
  const Ref<PriceTag> price = Make("VTiny/store/PriceTag")->Get<PriceTag>();
  const Ref<Node> button = Make("VTiny/store/QuickPack");
  const Ref<ClickDad> buy = button->AllBelow<ClickDad>().at(0);
  button->localPosition({0, -300, 0});
  price->node()->localPosition({0, -100, 0});
  const auto message = Ptr<zq_TPayMsg>::New();
  message->m_strProductId("mapgift_3");
  message->m_iBuyRMB(1200);
  int clicks = 0;
  bar->Sell(message, buy, price, [&clicks] { ++clicks; });
  const auto shown = [&] { return TextOf(price->node(), "lbl_price"); };
  EXPECT_EQ(0, bar->Get<Widget>()->alpha());
  // The server works on the save and the tag on the player's own data, so both get the amount. The
  // short run lets the bar notice it.
  const auto give = [this](int amount) {
    save().MoneyCardSave->Amount = zq_UserInfo::UserData()->MoneyCard->Amount = amount;
    drive::Run(0.1F);
  };
  give(500);
  // The switch is still off, so the card takes nothing off. Once it is on, 12.00 - 5.00 leaves
  // 7.00.
  EXPECT_EQ("12.00", shown());
  EXPECT_TRUE(drive::Tap(bar->node()->FindDeep("toggle_MoneyCard")));
  drive::Run(0.3F);
  drive::Picture("money card");
  EXPECT_EQ("7.00", shown());
  Click(buy);
  drive::Run(0.5F);
  EXPECT_TRUE(paying::Answer(false));
  EXPECT_EQ(500, ZqUtil::GetMoneyCardAmount());
  // The card now covers everything, so the click needs no answer at the till. 1500 - 1200 leaves
  // 300, and the tag goes on to 12.00 - 3.00 = 9.00.
  give(1500);
  EXPECT_EQ("0", shown());
  Click(buy);
  drive::Run(1);
  EXPECT_EQ(300, save().MoneyCardSave->Amount);
  EXPECT_EQ(300, ZqUtil::GetMoneyCardAmount());
  EXPECT_EQ("9.00", shown());
  EXPECT_EQ(2, clicks);
  bar->Rest();
  EXPECT_FALSE(buy->isEnabled());
}

TEST_F(OfferParts, PacksShowWhatIsInThem) {
  const Ref<GiftOnShow> gift = Make("Collaborative/GiftOnShow")->Get<GiftOnShow>();
  const auto cells = [&gift] { return gift->node()->FindDeep("m_gridItem")->children().size(); };
  for (const Ptr<zq_RewardsData>& row : zq_GameData::m_ListRewardsData) {
    if (row->m_NowPrice == 0) continue;
    // The same gift is filled again for each row, so the cells of the row before must be gone for
    // the count to fit.
    gift->Show(row->m_arrItem);
    drive::Run(0.1F);
    EXPECT_EQ(row->m_arrItem.size(), cells()) << row->m_ID;
    drive::Picture("gift " + row->m_ID);
  }
  gift->Show({{"Rod_0008_01", 10, 0}, {"Sr_0008_01", 10, 0}, {"Line_0005_01", 40, 0}, {"Bait_0005_01", 20, 0}});
  drive::Run(0.1F);
  drive::Picture("gift whole");
}

TEST_F(FishingScene, AnOfferBorrowsTheScreenAndGivesItBack) {
  ASSERT_TRUE(Enter());
  drive::Run(3);
  const auto open = [] {
    const Ref<Node> window = Node::New("Offer", UISceneManager::IViewTiny());
    Node::New("Panel", window)->Add<Panel>();
    const Ref<OfferPopup> offer = window->Add<OfferPopup>();
    ZqUtil::RewardEvtName = ZqUtil::RewardEvtEnterName = "Test";
    offer->Open();
    drive::Run(1);
    return offer;
  };
  int left = 0;
  Ref<OfferPopup> offer = open();
  offer->actOut = [&left] { ++left; };
  EXPECT_TRUE(CameraSubst::BlurEnabled());
  drive::Picture("offer at the water");
  // Three messages in a row must still close the offer once, with a single call of actOut.
  for (int i = 0; i < 3; ++i) MessageCenter::SendMessage(MsgType::CallBack_Pay, {"smallgift"});
  drive::Run(1);
  EXPECT_FALSE(offer);
  EXPECT_EQ(1, left);
  EXPECT_FALSE(CameraSubst::BlurEnabled());
  // Joined, the two names are empty only if both are.
  EXPECT_EQ("", ZqUtil::RewardEvtName + ZqUtil::RewardEvtEnterName);
  drive::Picture("after the offer");
  // This one gets no actOut, and closing has to do without it.
  offer = open();
  drive::Back();
  drive::Run(1);
  EXPECT_FALSE(offer);
  EXPECT_TRUE(IsReady());
}

}  // namespace
}  // namespace game
