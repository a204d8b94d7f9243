// What helps after a lost fish: gear to try, a small gift, and the bundle that can be had once.
#include <gmock/gmock.h>

#include "core/ToolTime.h"
#include "data/tables/ShopTables.h"
#include "debug/Beginner.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "events/framework/EventHub.h"
#include "events/framework/ViewTiny_WelfareMainUImanager.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/QuickRound.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/equipment/page/UI_RodReelInfo.h"
#include "items/equipment/page/ViewTiny_IconItemCompare.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "net/transport/records/AccountRecords.h"
#include "net/transport/records/EquipmentRecords.h"
#include "payment/GiftSave.h"
#include "payment/bundle/SupremacyGift.h"
#include "payment/bundle/ViewTiny_Cheap01.h"
#include "payment/firstpay/FirstPayGift.h"
#include "payment/gifts.h"
#include "payment/losses/ViewTiny_SmallGift.h"
#include "payment/losses/ViewTiny_TrialGift.h"
#include "payment/orders/FaHuoXiTong.h"
#include "payment/orders/orders.h"
#include "payment/paying.h"
#include "platform/Till.h"
#include "quests/AchieveInfo.h"
#include "quests/achievements/UI_PopupAch.h"
#include "scene/CameraSubst.h"
#include "server/Answers.h"
#include "server/features/fishing/Catch.h"
#include "server/played.h"
#include "shop/store.h"
#include "social/mail/ViewTiny_Mail.h"
#include "social/mail/ViewTiny_MailContent.h"
#include "tutorial/Guided.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/language.h"
#include "ui/mask/View_Masks.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "web/ViewTiny_GetCDK.h"

namespace game {
namespace {

// The gift for level 5 is marked as taken, so that it isn't on offer beside the trial. With 13
// fish caught in 14 casts, the next one is the shark.
constexpr const char* kBeforeTheShark = R"({"Base":{"Level":5,"Exp":450},"FreeGiftInfo":{"lv_5":{"State":1}},
    "PlayData":{"CastingCnt":14,"CatchCnt":13,"IsSkipTut":1,"MaxPlaceIdx":1}})";

// Plays rounds against a real test server from a save written as JSON, loses fish on purpose and
// follows the pointing hand of the lessons. Save has to come before Enter or Start, because the
// game logs in with what the server holds then.
class HelpAfterALoss : public QuickRound, protected Guided {
 protected:
  void Save(const std::string& save) const {
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, save);
    server::Order(server, "player " + file);
    Till::Use(server.payments());
  }
  bool Begin(const std::string& save) {
    Save(save);
    return Enter();
  }
  // After the next fish.
  template <class Window>
  static Ref<Window> Offered() {
    // Waits only if the fish was really lost. The result is empty if the window hasn't opened, so
    // callers check it before use.
    if (Lose()) drive::Until([] { return SingleView<Window>::IsLifeOn(true); });
    return SingleView<Window>::Living();
  }
  template <class Window>
  static bool TapIn(const char* button, float wait = 0.6F) {
    const Ref<Window> window = SingleView<Window>::Living();
    // Looks for the button anew on each try, since a window that is still moving in may not take
    // the tap at once. The pause after it is run even when nothing was hit.
    const bool isHit = window && drive::Until([&] { return drive::Tap(window->node()->FindDeep(button)); });
    drive::Run(wait);
    return isHit;
  }
  static void Shapes(const std::string& name) {
    // 640 stands last on purpose: the test goes on with the last size set, 640 by 1136.
    for (const int width : {400, 700, 640}) {
      drive::ScreenSize(width, width == 640 ? 1136 : 900);
      drive::Picture(name + " " + std::to_string(width));
    }
  }
  static const SmallGiftSave& Shown() { return *zq_UserInfo::UserData()->SmallGiftSave; }
};

class HelpWindows : public PlayedWindows {
 protected:
  // Runs the server's handler directly on the peer's player, without the client or the line, so
  // changes made through save() count for the answer.
  template <class Reply>
  Reply Ask(const RequestRow& what, Map<std::string, Any> arguments) {
    RequestM asked;
    asked.SubArg = std::move(arguments);
    server::Request request(peer().realm, peer().player, ToolTime::SerTimeNewest, asked);
    return *FromJson<Reply>(server::Answers::For(what)->run(request));
  }
};

TEST_F(HelpWindows, LendNothingTooOften) {
  Play([](SaveData& save) {
    save.Base.Level = 5;
    save.Base.Exp = 450;
  });
  for (const Language language : {Language::Lan_Chinese, Language::Lan_Indonesia, Language::Lan_English}) {
    Speak(language);
    SingleView<ViewTiny_TrialGift>::Instance()->Open();
    drive::Run(1);
    drive::Picture("trial " + EnumName(language));
    Press<ViewTiny_TrialGift>("m_CloseGift");
    SingleView<ViewTiny_SmallGift>::Instance()->Open();
    drive::Run(1);
    drive::Picture("small gift " + EnumName(language));
    Press<ViewTiny_SmallGift>("m_btnClose");
    SingleView<ViewTiny_Cheap01>::Instance()->Open();
    drive::Run(1);
    drive::Picture("bundle " + EnumName(language));
    Press<ViewTiny_Cheap01>("m_btnClose");
  }
  // The small gift was opened once for each of the three languages, and each opening was counted.
  EXPECT_EQ(3, save().SmallGiftSave->Times);
  // The loan is used up on the server's side while the window is opened by hand, so the tap on the
  // hand's target gets a refusal. The window must stay, the lesson must end and no rod may arrive.
  save().TrialGiftSave->Times = 3;
  Tut_Switch::sm_bTutEquipTrial = true;
  SingleView<ViewTiny_TrialGift>::Instance()->Open();
  drive::Run(1);
  Click(Guided::Target()->Get<ClickDad>());
  drive::Run(0.6F);
  drive::Picture("trial refused");
  EXPECT_TRUE(IsOpen<ViewTiny_TrialGift>());
  EXPECT_FALSE(Tut_Switch::sm_bTutEquipTrial);
  EXPECT_FALSE(zq_UserInfo::Instance().GetProp("Rod_0005_01"));
  // With the count at 0 again, it can't be the reason for the -1; the ID asked for is that of a
  // map gift, not of the trial.
  save().TrialGiftSave->Times = 0;
  EXPECT_EQ(-1, Ask<ResTrialGift>(requests::ReqTrialGiftCode, {{"GiftId", "mapgift_3"}}).State);
}

TEST_F(HelpWindows, AreChosenByWhatWasBought) {
  LogIn();
  const auto offered = [this](const char* losses, const char* place = "Map_0001_02") {
    server::CurrentFish lost;
    lost.place = place;
    // The place is not among the request's arguments: the handler takes it from the fish noted
    // last for the player.
    peer().player.Note(lost);
    return Ask<ResPopup>(requests::ReqPopupGift, {{"failTime", losses}}).PopupIndex;
  };
  constexpr const char* lake = "Map_0001_03";  // where gear for the sea is no help
  // Two losses at sea give 1 while nothing has been paid, and 2 after a payment as long as the
  // bundle is unbought. Four losses, the lake or a bought bundle lead to 9.
  EXPECT_EQ(1, offered("2"));
  EXPECT_EQ(9, offered("4"));
  EXPECT_EQ(9, offered("2", lake));
  save().Base.RechargeNum = 6;
  EXPECT_EQ(2, offered("2"));
  EXPECT_EQ(9, offered("2", lake));
  save().GiftInfo->at("chaoji_01")->Buy = 1;
  EXPECT_EQ(9, offered("2"));
}

// The fourteenth fish is a shark.
TEST_F(HelpAfterALoss, TheLostSharkBringsALentRod) {
  ASSERT_TRUE(Begin(kBeforeTheShark));
  // The first request for the loan gets no answer, so the window can only close if the client
  // sends it again.
  server::Order(server, "once silent ReqTrialGiftCode");
  ASSERT_TRUE(Lose());
  // The hand at the cards shows how to swipe to what is lent.
  const auto swipe = [] {
    drive::Drag({200, 120}, {-200, 120});
    drive::Run(1);
  };
  EXPECT_THAT(Obey("trial"), ::testing::ElementsAre("m_ReceiveGift"));
  ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_TrialGift>::Living(); }));  // it has asked again
  // The steps stop at "choice", where the hand wants a swipe and not a tap; that is why swipe()
  // follows.
  EXPECT_THAT(Obey("trial lent"), ::testing::ElementsAre("m_btnMoveToBag", "Rod_0005_01", "choice"));
  swipe();
  EXPECT_THAT(Obey("trial rod"),
              ::testing::ElementsAre("m_BtnEquip", "m_btnBack", "Sr_0001_01", "Sr_0005_01", "choice"));
  swipe();
  ASSERT_TRUE(drive::Until([] { return Target() && Target()->name() == "m_BtnEquip"; }));
  // While the hand holds the button, the card may swing into its place once more.
  const Ref<Node> page = SingleView<ViewTiny_NewBagItemInfo>::Living()->node();
  page->Below<UI_RodReelInfo>()->SetObjActive(zq_UserInfo::Instance().GetProp("Sr_0005_01")->Trials.at(0));
  // The hand's target has to be level with the real button again, or the tap would go beside it.
  EXPECT_FLOAT_EQ(page->FindDeep("BtnComEquip")->position().y, Target()->position().y);
  EXPECT_THAT(Obey("trial reel"), ::testing::ElementsAre("m_BtnEquip", "m_btnBack"));
  EXPECT_FALSE(Tut_Switch::sm_bTutEquipTrial);
  // One step is counted for the rod and one for the reel; a save with 1 goes on with the reel, as
  // the test in the harbour shows.
  EXPECT_EQ(2, zq_UserInfo::UserData()->TrialGiftSave->TutTrial);
  // A reference, so the comparison at the end of the test sees the gear change back without
  // fetching it anew.
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  EXPECT_EQ("Rod_0005_01 Sr_0005_01", worn.RodID + " " + worn.ReelID);
  drive::Back();
  drive::Run(1);
  drive::Picture("trial end");
  EXPECT_TRUE(drive::Tap(SingleView<ViewInGame_FailV2>::Living()->node()->FindDeep("m_btnQuit")));
  ASSERT_TRUE(GetReady());
  drive::Picture("trial worn");
  EXPECT_FALSE(ZqUtil::IsPopTrialGift(ZqUtil::TrialGiftData()));  // not until they are back
  // A day later the loan has run out. Once the bag is entered, the player's own rod and reel must
  // be worn again without any choice of his.
  server::Order(server, "clock " + ToolTime::SerTimeNewest.AddDays(1).Text(server::TimeForm));
  drive::Run(1);
  UI_InGame::Instance()->JudgeInGameAction(InGameActionEntry::EntryBag);
  EXPECT_TRUE(drive::Until([&worn] { return worn.RodID + " " + worn.ReelID == "Rod_0001_01 Sr_0001_01"; }));
  drive::Run(1);
  drive::Picture("trial over");
}

// He has left the game in the middle of the lesson.
TEST_F(HelpAfterALoss, TheLessonOnTheLentReelGoesOnInTheHarbour) {
  // The lent rod is worn, the old reel is still on and TutTrial is 1, so only the reel's part of
  // the lesson is left. Both loans run until the next morning and are still good.
  Save(R"({"Base":{"Level":5,"Exp":450},"FreeGiftInfo":{"lv_5":{"State":1}},"EquipOn":{"RodID":"Rod_0005_01",
      "ReelID":"Sr_0001_01","LineID":"Line_0001_01","LureID":"Bait_0001_01"},
      "TrialGiftSave":{"LastestTime":"2024-03-08 09:00:00","Times":1,"TutTrial":1},
      "HaveItems":[{"ID":"Rod_0001_01","UpgLv":1,"Count":1},{"ID":"Sr_0001_01","UpgLv":1,"Count":1},
      {"ID":"Rod_0005_01","Trial":1,"Trials":[{"Id":"T_Rod_0005_01","Upglv":15,"EndT":"2024-03-08 09:00:00","Index":1}]},
      {"ID":"Sr_0005_01","Trials":[{"Id":"T_Sr_0005_01","Upglv":15,"EndT":"2024-03-08 09:00:00","Index":1}]}],
      "PlayData":{"CastingCnt":15,"CatchCnt":13,"IsSkipTut":1,"MaxPlaceIdx":1}})");
  // Start and not Enter: this player comes back in the harbour, so the hand must first lead him to
  // the bag.
  ASSERT_TRUE(Start());
  const auto leadsTo = [](const char* step) {
    return drive::Until([step] { return Target() && Target()->name() == step; });
  };
  ASSERT_TRUE(leadsTo("m_btnBag1"));
  drive::Run(0.5F);
  drive::Tap(Target());
  ASSERT_TRUE(leadsTo("Sr_0001_01"));
  drive::Back();  // who leaves the bag is led there again
  EXPECT_THAT(Obey("trial harbour"), ::testing::ElementsAre("m_btnBag1", "Sr_0001_01", "Sr_0005_01", "choice"));
}

// Who plays by himself finds his way through it.
TEST_F(HelpAfterALoss, ABeginnerPutsOnWhatIsLent) {
  ASSERT_TRUE(Begin(kBeforeTheShark));
  ASSERT_TRUE(Lose());
  Beginner beginner;
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  // Bounds the loop at 4000 steps of one frame each, so a beginner who gets stuck fails the test
  // instead of hanging it. The reel is the last thing put on, hence the condition looks at it
  // alone.
  constexpr int most = 4000;
  for (int i = 0; i < most && worn.ReelID != "Sr_0005_01"; ++i) {
    beginner.Step();
    drive::Frames();
  }
  EXPECT_EQ("Rod_0005_01 Sr_0005_01", worn.RodID + " " + worn.ReelID);
  drive::Picture("trial beginner");
}

// Whoever has lost some good fish.
TEST_F(HelpAfterALoss, ASmallGiftCanBeBoughtOnceAtEachPlace) {
  ASSERT_TRUE(Begin(R"({"Base":{"Level":7,"Exp":1300},"FreeGiftInfo":{"lv_5":{"State":1}},
      "PlayData":{"CastingCnt":99,"CatchCnt":30,"IsSkipTut":1,"MaxPlaceIdx":1}})"));
  // Sets the count of lost good fish by hand, so that one more loss is enough for the offer.
  TargetFishing::Index_FishGradeSFail = 3;
  const Ref<ViewTiny_SmallGift> gift = Offered<ViewTiny_SmallGift>();
  ASSERT_TRUE(gift);
  drive::Run(1);
  Shapes("small gift");
  EXPECT_EQ(1, Shown().Times);
  EXPECT_TRUE(TapIn<ViewTiny_SmallGift>("m_btnBuy"));
  EXPECT_TRUE(paying::Answer(true));
  // The reference turns empty when the window is destroyed, so this waits for it to close after
  // the payment.
  ASSERT_TRUE(drive::Until([&gift] { return !gift; }));
  drive::Run(1);
  drive::Picture("small gift bought");
  EXPECT_TRUE(CameraSubst::BlurEnabled()) << "the lost fish is still on show";
  // The purchase is noted for place 1, and from then on the popup is held back there.
  EXPECT_TRUE(drive::Until([] { return Shown().BuyedYard == std::vector{1}; }));
  EXPECT_FALSE(ZqUtil::IsPopupSmallGift());
}

// A payment may be late, and he fishes meanwhile.
TEST_F(HelpAfterALoss, WhatComesInAFightDoesNotDisturbIt) {
  ASSERT_TRUE(Enter());
  drive::Run(1);
  drive::Drag({0, -390}, {0, -90});
  // Waits for the hooked fish, so that the rewards below arrive in the middle of the fight.
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameHook_R; }));
  // The answers are held back long enough for the requests to be still open at the checks below;
  // with quick answers a wait mask could have come and gone unseen.
  for (const char* request : {"ReqSmallGift", "ReqGetMCardData", "ReqSeasonTheoryChangeStyle"}) {
    server::Order(server, "slow 4000 " + std::string(request));
  }
  FaHuoXiTong::Instance->GiveReward(1, "smallgift", {}, {}, nullptr);
  FaHuoXiTong::Instance->GiveReward(2, "MCard_03", {}, {}, nullptr);
  FaHuoXiTong::Instance->GiveReward(3, "SeasonBook1", {}, {}, nullptr);
  drive::Run(1.5F);
  // Neither the wait mask nor the touch lock may appear, as both would take the rod out of his
  // hands.
  EXPECT_FALSE(View_Masks::IsShowWait());
  EXPECT_FALSE(View_Masks::IsLock());
}

// While the rod winds up touches are locked, but on a slow device not for long enough.
TEST_F(HelpAfterALoss, WhatComesWithTheFlickWaitsForTheFight) {
  ASSERT_TRUE(Enter());
  drive::Run(1);
  drive::Drag({0, -390}, {0, -90});
  // Given directly after the flick, before the round has moved on, unlike in the test above.
  FaHuoXiTong::Instance->GiveReward(1, "smallgift", {}, {}, nullptr);
  // Ten frames of 0.2 seconds make two seconds in very few frames, as on a slow device. By then
  // the round has left its ready state, and the prompt must still be waiting.
  drive::Frames(10, 0.2F);
  EXPECT_NE(FSMRule::GameReady_R, Round());
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
}

TEST_F(HelpAfterALoss, WhatComesWithAnAchievementLetsHimReadIt) {
  ASSERT_TRUE(Begin(R"({"PlayData":{"CastingCnt":99,"CatchCnt":30,"IsSkipTut":1,"MaxPlaceIdx":1}})"));
  AchieveInfo::ChangeAchvInfo({Ptr<AchvInfo>::New(AchvInfo{"Achv_Catch_1", 10, ""})});
  ASSERT_TRUE(drive::Until([] { return SingleView<UI_PopupAch>::IsLifeOn(true); }));
  FaHuoXiTong::Instance->GiveReward(1, "smallgift", {}, {}, nullptr);
  // One second later the achievement is still being read, so the prompt has to hold back; after
  // that it must come by itself, without a tap.
  drive::Run(1);
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
  EXPECT_TRUE(drive::Until([] { return bool(ViewTiny_CommonPrompt::Instance); }));
}

TEST_F(HelpAfterALoss, WhatComesOnTheWayHomeIsSeenThere) {
  ASSERT_TRUE(Enter());
  ViewInner_CommTops::ExitGame();
  // The reward comes while the scene is being left. Its prompt must turn up in UIMain and not
  // vanish with the old scene.
  FaHuoXiTong::Instance->GiveReward(1, "smallgift", {}, {}, nullptr);
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
  EXPECT_TRUE(drive::Until([] { return bool(ViewTiny_CommonPrompt::Instance); }));
}

// A gift code sends a money card, and that pays for the bundle.
TEST_F(HelpAfterALoss, TheBundleIsSoldOnce) {
  ASSERT_TRUE(Begin(R"({"Base":{"Level":9,"Exp":2600,"RechargeNum":6},"FreeGiftInfo":{"lv_5":{"State":1}},
      "PlayData":{"CastingCnt":99,"CatchCnt":30,"IsSkipTut":1,"MaxPlaceIdx":1}})"));
  // Together with RechargeNum 6 this makes the next loss the second one of a player who has paid,
  // the case in which the server chooses the bundle.
  TargetFishing::Index_Fail = 1;
  ASSERT_TRUE(Lose());
  ASSERT_TRUE(drive::Until(&Talks));
  drive::Run(1);
  // The talk has to be tapped away before the popup opens.
  drive::Tap({0, -300});
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_Cheap01>::IsLifeOn(true); }));
  drive::Run(1);
  Shapes("bundle popup");
  EXPECT_TRUE(TapIn<ViewTiny_Cheap01>("m_btnClose", 1));
  // The first gift can be taken, and then isn't offered any longer.
  EXPECT_TRUE(TapIn<ViewInGame_FailV2>("m_btnOffer", 2));
  EXPECT_TRUE(drive::Tap(Node::FindType<FirstPayGift>()->node()->FindDeep("m_btnBuy")));
  drive::Run(4);
  drive::Back();
  drive::Run(2);
  drive::Picture("first gift taken after a loss");
  // With the first gift taken, the same button must offer something else.
  EXPECT_EQ("Chests", Node::FindActive("m_lblOffer")->Get<Label>()->text());
  EXPECT_TRUE(TapIn<ViewInGame_FailV2>("m_btnQuit"));
  ASSERT_TRUE(GetReady());

  const Ref<ViewTiny_GetCDK> codes = SingleView<ViewTiny_GetCDK>::Instance();
  codes->Open();
  drive::Run(1);
  codes->node()->FindDeep("m_Input")->Get<InputField>()->value("voucher");
  EXPECT_TRUE(TapIn<ViewTiny_GetCDK>("m_sure"));
  ASSERT_TRUE(drive::Until([] { return bool(ViewTiny_CommonPrompt::Instance); }));
  drive::Run(1);
  drive::Picture("bundle code");
  EXPECT_TRUE(drive::Tap(ViewTiny_CommonPrompt::Instance->m_btnA));
  drive::Run(1);
  // The mailbox button sits in the function list, so the list is opened first; the same goes for
  // the bundle's icon further down.
  drive::Tap(ViewInner_InGame::Instance->m_btnShowFunctionList);
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(ViewInner_InGame::Instance->m_btnMailBox));
  drive::Run(1);
  drive::Picture("bundle mail");
  EXPECT_TRUE(TapIn<ViewTiny_Mail>("m_btnInfo"));
  EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_MailContent>::IsLifeOn(true); }));
  drive::Run(0.6F);
  EXPECT_TRUE(TapIn<ViewTiny_MailContent>("m_btnBottom"));
  // The money card is credited when the mail's attachment is taken, not when the code is entered.
  EXPECT_TRUE(drive::Until([] { return ZqUtil::GetMoneyCardAmount() == 3000; }));
  drive::Run(3);
  drive::Back();
  drive::Run(1);

  drive::Tap(ViewInner_InGame::Instance->m_btnShowFunctionList);
  drive::Run(1);
  drive::Picture("bundle icon");
  ASSERT_TRUE(drive::Tap(Node::FindActive("icon_Cheap")));
  ASSERT_TRUE(drive::Until([] { return bool(Node::FindType<SupremacyGift>()); }));
  drive::Run(1);
  Shapes("bundle page");
  const Ref<Node> page = Node::FindType<SupremacyGift>()->node();
  EXPECT_TRUE(drive::Tap(page->FindDeep("btn_EquipDetail")));
  drive::Run(1);
  drive::Picture("bundle values");
  drive::Back();
  drive::Run(1);
  // Declined at the till.
  EXPECT_TRUE(drive::Tap(page->FindDeep("m_btnBuy")));
  drive::Run(1);
  // Declining must leave the bundle on sale, since the same button is used again below to pay by
  // card.
  EXPECT_TRUE(paying::Answer(false));
  EXPECT_TRUE(drive::Tap(page->FindDeep("toggle_MoneyCard")));
  drive::Run(1);
  drive::Picture("bundle by card");
  EXPECT_TRUE(drive::Tap(page->FindDeep("m_btnBuy")));
  // GetCheap01 turns empty when the purchase is noted for the player, so it serves as the sign
  // that the bundle is sold.
  ASSERT_TRUE(drive::Until([] { return !ZqUtil::GetCheap01(); }));
  drive::Run(1);
  drive::Picture("bundle sold");
  // The card held 3000 and the bundle costs 600, which leaves 2400. The declined attempt took
  // nothing from it.
  EXPECT_EQ(2400, ZqUtil::GetMoneyCardAmount());
  EXPECT_EQ(10, zq_UserInfo::Instance().GetProp("Rod_0008_01")->UpgLv);
  // The page stays open after the sale, so its button must be disabled to keep the bundle from
  // being bought twice.
  EXPECT_FALSE(page->FindDeep("m_btnBuy")->Get<ClickDad>()->isEnabled());
}

}  // namespace
}  // namespace game
