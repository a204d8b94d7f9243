// What follows a fight, with the server's own answers: a catch is sold or kept, a lost fish is hooked again or given
// up.
//   PICTURES=/tmp/pictures ./test Results
#include "aquarium/sim/UAquaData.h"
#include "boot/PreStart.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "items/ViewTiny_DropItemShow.h"
#include "net/session/Ask.h"
#include "net/transport/records/FishingRecords.h"
#include "platform/AdTransfer.h"
#include "player/profile/SaveData_User.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "server/played.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/button/ClickDad.h"
#include "ui/language.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"

namespace game {
using ::testing::ElementsAre;
using Fish = TargetFishing;

namespace {

// Only takes down what it is asked for.
struct Round : GameMainCtrl {
  // No state machine runs here. A screen's request for the next rule ends in this field, where the
  // tests read whether it led to a new round or to a retry.
  void ChangeRule(FSMRule rule) override { last = rule; }
  void MakeFSM() override {}
  FSMRule last = FSMRule::NullRule;
};

// Plays the result screens against the server's save without entering a fishing place. Cast fills
// the static fields of TargetFishing from the server's answer, Land shows the catch, and the tests
// then run time forward and compare the client's user data with the save.
class Results : public PlayedWindows {
 protected:
  Results() {
    Speak(Language::Lan_English);
    // The qualified name calls the base class's In directly, past any override in UI_InGame. The
    // round below already exists by then, as member initializers run before this body.
    SingleView<UI_InGame>::Instance()->IView_UI::In();
  }

  // A fish is on the line.
  void Cast() {
    // The answer writes to this local through a reference, so Cast waits for it before it goes on
    // and returns.
    bool answered = false;
    Ask<proto::ReqFishing, ResFishing>({{"placeName", "Map_0001_01_Name"}}, [&answered](const ResFishing& fish) {
      zq_UserInfo::m_latestFishRes = Ptr<ResFishing>::New(fish);
      answered = true;
    });
    ASSERT_TRUE(drive::Until([&answered] { return answered; }));
    // Comes before the fields are filled: a test may cast several times, and what is set below
    // must outlast the restoring.
    Fish::FishInfoRestore();
    Fish::SetFishData(fish().ID);
    Fish::m_nFishGrade = fish().Grade;
    Fish::m_fFishWeight = fish().Weight;
    Fish::m_fFishLen = fish().Len;
    Fish::m_fHookTotalTime = 65;
    Fish::m_bAllowFishJump = true;
    // Asked at the cast, before the catch is recorded. Tests that need a certain value overwrite
    // it after Cast.
    Fish::m_bNew = zq_UserInfo::Instance().IsNewFish(fish().ID);
    Fish::m_bIsDropItem = !fish().DropEquip.empty();
    // Clears the rule of an earlier cast, so that a GameReady_R or GameRetry_R found later was
    // asked for since this one.
    round->last = FSMRule::NullRule;
  }
  // Read it anew after each Cast, which puts another object in its place; a reference kept from
  // before would still mean the old fish.
  static const ResFishing& fish() { return *zq_UserInfo::m_latestFishRes; }

  // Both calls merely start the result. Its requests and animations need time, so the tests run
  // some seconds before they look at the card.
  void Land() {
    Cast();
    IViewInGame_Success::Current()->FishingRaceAndNormalResultCtrl();
    IViewInGame_Success::Current()->LoadResult1();
  }
  static Ref<Node> Card() { return IViewInGame_Success::Living->node(); }
  static Ref<ClickDad> Button(std::string_view name) { return Card()->FindDeep(name)->Get<ClickDad>(); }
  // The screen has gone, and nothing is left of it.
  void ExpectReady(const Ref<Node>& screen) const {
    // Besides the rule for the next round, nothing may be left that would hold up input: neither
    // the shield over the buttons nor the lock of the masks.
    EXPECT_EQ(FSMRule::GameReady_R, round->last);
    EXPECT_FALSE(screen->active());
    EXPECT_FALSE(BtnEventShield::IsOn());
    EXPECT_FALSE(View_Masks::IsLock());
    EXPECT_THAT(drive::Lines(LogKind::Error), ElementsAre());
  }

  const Ref<Round> round = Node::New("round")->Add<Round>();
};

TEST_F(Results, ACatchIsSoldInBothForms) {
  for (const int form : {0, 1}) {
    zq_UserInfo::AorBSuccessUI = form;
    Land();
    // Cast sets this from the server's answer. Turned off, no window with a find comes between the
    // card and its buttons, whatever fish was served.
    Fish::m_bIsDropItem = false;
    drive::Run(5);
    // Both forms share one save, so the count goes on: 1 after form 0 and 2 after form 1.
    EXPECT_EQ(form + 1, save().PlayData.CatchCnt);
    EXPECT_EQ(save().PlayData.CatchCnt, zq_UserInfo::UserData()->m_nCatchCnt);
    drive::Picture("caught_" + std::to_string(form));
    EXPECT_TRUE(drive::Tap(Card()->Below<CatchCard>(Node::Inactive)->m_btnSell->node()));
    drive::Run(2);
    // The client's gold and experience must match the save, whatever the fish was worth.
    EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
    EXPECT_EQ(save().Base.Exp, zq_UserInfo::UserData()->m_iExp());
    ExpectReady(Card());
  }
  // The save starts with 1000 gold, so two sales must leave more than that.
  EXPECT_GT(save().Base.Gold, 1000);
}

TEST_F(Results, TheHandLeadsABeginnerToSellingAndLaterToKeeping) {
  // The button the hand is expected to point at after so many catches. An empty name means that no
  // hand appears.
  const struct {
    int catches;
    std::string button;
  } rows[] = {{1, "m_btnSell"}, {5, ""}, {12, "m_btnPutInAqua"}};
  const auto land = [this](int catches) {
    Play([catches](SaveData& save) {
      save.Base.Exp = 187000;
      // One less than wanted, because landing the fish adds the last one: a saved 11 becomes the
      // 12th catch.
      save.PlayData.CatchCnt = catches - 1;
    });
    Land();
    Fish::m_bIsDropItem = false;
    drive::Run(6);
  };
  for (const auto& [catches, button] : rows) {
    SCOPED_TRACE(catches);
    land(catches);
    drive::Picture("hand_" + std::to_string(catches));
    // Bound by reference, so that the check after the tap sees what the shared place holds by then
    // and not an earlier copy.
    const Ref<ViewTiny_HandMask>& hand = PreStart::Instance->commonMask;
    // While the hand is up, the button it points at hangs under "currParent", and its name tells
    // which one is meant. Without a hand the target is null and the name compared is empty, as in
    // the row of 5 catches.
    const Ref<Node> target = hand ? hand->node()->FindDeep("currParent")->Child(0) : nullptr;
    EXPECT_EQ(button, target ? target->name() : "");
    // Follows the hand where there is one and sells otherwise, so every row ends its round and the
    // next can cast.
    EXPECT_TRUE(drive::Tap(target ? target : Card()->Below<CatchCard>(Node::Inactive)->m_btnSell->node()));
    drive::Run(2);
    EXPECT_FALSE(hand);
    ExpectReady(Card());
  }

  // What the hand bars looks barred, for as long as it does.
  land(12);
  // At the 12th catch the hand points at keeping, so selling is the button that is barred until
  // the hand lets go.
  const Ref<ClickDad> sell = Card()->Below<CatchCard>(Node::Inactive)->m_btnSell;
  EXPECT_FALSE(sell->isEnabled());
  PreStart::Instance->commonMask->LetGo();
  EXPECT_TRUE(sell->isEnabled());
}

TEST_F(Results, ACatchIsKept) {
  Play([](SaveData& save) {
    save.Base.Exp = 187000;
    save.PlayData.CatchCnt = 5;
  });
  Land();
  drive::Run(5);
  auto& tank = save().Aqua.p["Aqua_01_01"];
  // Six entries fill the tank. They are copies of one pointer, which is enough here, as their
  // number is what matters.
  tank.resize(6, Ptr<AquaInfo::AquaFish>::New());
  drive::Picture("choice");
  EXPECT_TRUE(drive::Tap(Card()->FindDeep("m_btnPutInAqua")));
  drive::Run(1);
  EXPECT_FALSE(Button("m_btnPutInAqua")->isEnabled());  // the server has no room
  EXPECT_FALSE(BtnEventShield::IsOn());

  tank.clear();
  // The refusal has left the button disabled, and emptying the server's tank does not change that,
  // so it is enabled by hand for the second attempt.
  Button("m_btnPutInAqua")->isEnabled2(true);
  Click(Button("m_btnPutInAqua"));
  drive::Run(2);
  // The refused attempt must have left nothing behind: the tank holds this one catch, and the
  // client counts one as well.
  ASSERT_EQ(1U, tank.size());
  EXPECT_EQ(fish().ID, tank[0]->t1);
  EXPECT_EQ(1, zq_UserInfo::AquaData()->GetAquaCurrSize("Aqua_01_01"));
  EXPECT_EQ(1U, CommUIRem::List_RewardQueue().size());  // tells where it is
  ExpectReady(Card());
}

TEST_F(Results, NobodyPraisesKeepingBeforeItIsOpen) {
  // Keeping is still closed without experience and open with 187000. The story about it may appear
  // in the second case alone.
  for (const int experience : {0, 187000}) {
    Play([experience](SaveData& save) {
      save.Base.Exp = experience;
      save.PlayData.CatchCnt = 4;
    });
    Cast();
    // The steps of Land are written out, as the fish has to be exchanged between the cast and the
    // result. The ID is changed in the server's answer and in TargetFishing, so that both name the
    // same fish, and newness is set by hand because Cast judged the fish that was served.
    zq_UserInfo::m_latestFishRes->ID = "Fish_01_01_08";
    Fish::SetFishData("Fish_01_01_08");
    Fish::m_bNew = true;
    Fish::m_bIsDropItem = false;
    IViewInGame_Success::Current()->FishingRaceAndNormalResultCtrl();
    IViewInGame_Success::Current()->LoadResult1();
    drive::Run(6);
    EXPECT_EQ(experience > 0, IsOpen<ViewTiny_StoryMode>());
    Click(Card()->Below<CatchCard>(Node::Inactive)->m_btnSell);
    drive::Run(2);
  }
}

TEST_F(Results, StampsLandInTheOrderOfTheForm) {
  struct Row {
    int form;
    bool isKnown, boss, special, big;
    std::vector<std::string> stamps;
  };
  // The same three marks land as new, rare, big in form 0 and as new, big, rare in form 1. In the
  // second row the fish is already known, so "record" stands where "new" would, and the boss's
  // stamp comes first.
  for (const Row& row : std::initializer_list<Row>{{0, false, false, true, true, {"new", "rare", "big"}},
                                                   {0, true, true, true, true, {"boss", "record", "rare", "big"}},
                                                   {1, false, false, true, true, {"new", "big", "rare"}}}) {
    zq_UserInfo::AorBSuccessUI = row.form;
    Cast();
    // Drops the records of earlier rows, so that whether the fish is known depends on this row
    // alone.
    zq_UserInfo::UserData()->m_listRecord.clear();
    if (row.isKnown) zq_UserInfo::Instance().AppendFish(Ptr<FishingRec>::New(FishingRec{fish().ID, 0, 0, 0, "", 0, 1}));
    // Must follow Cast, which restores the fish's data and sets its own value for newness.
    Fish::m_bNew = !row.isKnown, Fish::m_bBoss = row.boss, Fish::m_bSpecial = row.special, Fish::m_bBig = row.big;
    Fish::m_bIsDropItem = false;
    IViewInGame_Success::Current()->LoadResult1();
    std::vector<std::string> landed;
    // Looks ten times a second for six seconds. A stamp has landed when its alpha is exactly 1,
    // and its name is noted the first time this is seen. Two that land within the same step would
    // be listed in the order of the children, not of their landing.
    for (int i = 0; i < 60; ++i) {
      drive::Run(0.1F);
      for (const Ref<Node>& stamp : Card()->FindDeep("m_tmMarkParent")->children()) {
        if (stamp->Get<Widget>()->alpha() == 1 && std::ranges::count(landed, stamp->name()) == 0) {
          landed.push_back(stamp->name());
        }
      }
      if (i == 30) drive::Picture("stamps_" + std::to_string(row.form));
    }
    EXPECT_EQ(row.stamps, landed);
    EXPECT_TRUE(Card()->Below<CatchCard>(Node::Inactive)->m_btnSell->node()->active());
    EXPECT_FALSE(View_Masks::IsLock());
  }
}

TEST_F(Results, WhatCameUpWithTheFishGoesIntoTheBag) {
  // Casts until the server puts a find on the line, and at least once. A fish without one is
  // reported as lost, which frees the server for the next cast. The limit on energy ends the
  // search, and the assertion below then tells that nothing was found.
  for (Cast(); fish().DropEquip.empty() && save().Base.Energy > 1; Cast()) {
    Ask<proto::ReqFishingFailed, ResCommon>({}, [](const ResCommon&) {});
    drive::Frames(2);
  }
  ASSERT_FALSE(fish().DropEquip.empty());
  const std::string id = fish().DropEquip[0]->ID;
  // Unlike other tests, this one leaves m_bIsDropItem as Cast set it, so the window with the find
  // does open.
  IViewInGame_Success::Current()->FishingRaceAndNormalResultCtrl();
  IViewInGame_Success::Current()->LoadResult1();
  drive::Run(6);
  drive::Picture("find");
  EXPECT_TRUE(IsOpen<ViewTiny_DropItemShow>());
  // Counts the entries with this ID in the bag: the find must be there, and as one entry.
  EXPECT_EQ(1, std::ranges::count_if(zq_UserInfo::UserData()->m_listProp,
                                     [&id](const Ptr<Equip>& item) { return item->ID == id; }));
}

TEST_F(Results, TheRoundGoesOnWithoutTheServer) {
  Land();
  Fish::m_bIsDropItem = false;
  drive::Run(5);
  // It has the fish already, and tells with the save what it has given for it.
  Ask<proto::ReqRewardFishingWin, ResReward>({{"fid", std::to_string(fish().FID)}}, [](const ResReward&) {});
  // Gives the first request time to be answered, so that the click asks for a fish the server has
  // already paid for.
  drive::Run(0.5F);
  Click(Card()->Below<CatchCard>(Node::Inactive)->m_btnSell);
  drive::Run(2);
  EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
  ExpectReady(Card());
}

TEST_F(Results, ThePlacesGiftIsOfferedLegiblyAfterALoss) {
  Cast();
  MapSInfo::SetPlaceDataByID("Map_0003_01");
  // The gift is looked up by the stage last entered, so this index has to be the key under which
  // the gift is stored below.
  ScenePlace::LastEnterStageIdx = MapSInfo::CurPlace()->m_iNO;
  // The gift ends one day after the server's present time. After the one second run below, the
  // countdown must therefore read 23:59 and some seconds.
  const std::string end = ToolTime::SerTimeNewest.AddDays(1).Text("yyyy-MM-dd HH:mm:ss");
  zq_UserInfo::m_dicMapSpaGift.Set(std::to_string(ScenePlace::LastEnterStageIdx), Ptr<MapGifts>::New(0, end));
  const Ref<Node> screen = ViewInGame_FailV2::Instance()->node();
  ViewInGame_FailV2::Instance()->Shit();
  drive::Run(1);
  drive::Picture("lost_gift");
  EXPECT_EQ("Mangrove Delta Pack", TextOf(screen, "m_lblOffer"));
  EXPECT_GE(screen->FindDeep("m_lblOffer")->Get<Label>()->printedFont(), 16);
  EXPECT_THAT(TextOf(screen, "m_MapGifttime"), ::testing::StartsWith("23:59:"));
  // Reaching this level opens the chests, which are to be offered once the gift is over. The clock
  // then moves on by a day, past the gift's end, and a tenth of a second is enough for the label
  // to change.
  zq_UserInfo::UserData()->m_nLevel(zq_GameData::GachaOpenLv);
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(1);
  drive::Run(0.1F);
  EXPECT_EQ("Chests", TextOf(screen, "m_lblOffer"));  // the bundle's rod is for the sea
}

TEST_F(Results, ALostFishIsHookedAgainOrGivenUp) {
  Cast();
  Fish::m_lastLineBreakWhy = Fish::LineBreak::PullHigh;
  Fish::Index_HighPower = 1;
  // The fish got away with 35 of its 100 points left.
  Fish::m_fHP = 100, Fish::m_fCurHP = 35;
  const Ref<ViewInGame_FailV2> screen = ViewInGame_FailV2::Instance();
  const int jewels = save().Base.Jewel;
  screen->Shit();
  drive::Run(1);
  drive::Picture("lost");
  EXPECT_THAT(TextOf(screen->node(), "m_lblDesc"), ::testing::HasSubstr("snapped"));
  EXPECT_TRUE(drive::Tap(screen->node()->FindDeep("m_btnDescDown")));
  EXPECT_EQ("5/5", TextOf(screen->node(), "m_lblIndex"));
  EXPECT_THAT(TextOf(screen->node(), "m_lblDesc"), ::testing::Not(::testing::HasSubstr("snapped")));
  EXPECT_TRUE(drive::Tap(screen->node()->FindDeep("m_btnAgain")));
  drive::Run(1);
  EXPECT_EQ(FSMRule::GameRetry_R, round->last);
  EXPECT_FALSE(screen->node()->active());
  // The server takes the price it named with the fish, and the client's purse must follow the
  // save.
  EXPECT_EQ(jewels - fish().RetryJewel, save().Base.Jewel);
  EXPECT_EQ(save().Base.Jewel, zq_UserInfo::UserData()->m_nCash());

  // It is lost the same way once more, and there is nothing left to pay with.
  Fish::Index_HighPower = 2;
  save().Base.Jewel = 0;
  // With no jewels in the save and a price of 3, the retry cannot be paid, so the screen must stay
  // open.
  zq_UserInfo::m_latestFishRes->RetryJewel = 3;
  screen->Shit();
  drive::Run(1);
  Click(screen->node()->FindDeep("m_btnAgain")->Get<ClickDad>());
  drive::Run(1);
  EXPECT_TRUE(screen->node()->active());
  EXPECT_FALSE(screen->node()->FindDeep("m_btnDescUp")->active());
  drive::Picture("lost_poor");
  Click(screen->node()->FindDeep("m_btnQuit")->Get<ClickDad>());
  drive::Run(1);
  ExpectReady(screen->node());
}

TEST_F(Results, AnAdvertHooksTheFishForNothing) {
  Cast();
  // Stands in for the advert and reports it as watched at once, so the retry follows without a
  // wait.
  AdTransfer::provider = [](std::string_view, const ActionDefault& done) { done(); };
  const Ref<ViewInGame_FailV2> screen = ViewInGame_FailV2::Instance();
  const int jewels = save().Base.Jewel;
  screen->Shit();
  drive::Run(1);
  drive::Picture("lost_advert");
  // Where an advert can pay for the retry, the button that costs jewels is hidden.
  EXPECT_FALSE(screen->node()->FindDeep("m_btnAgain")->active());
  EXPECT_TRUE(drive::Tap(screen->node()->FindDeep("btn_Advert")));
  drive::Run(1);
  EXPECT_EQ(FSMRule::GameRetry_R, round->last);
  EXPECT_EQ(jewels, zq_UserInfo::UserData()->m_nCash());
}

TEST_F(Results, ARaceTakesItsFishAndEndsInTime) {
  Race::Type = RaceType::Weight;
  Race::ID(240307111);
  save().Base.Level = 14;
  Cast();
  // The ID is known once the server has answered, so the race is told after the cast that this is
  // the fish it counts.
  Race::Fish = fish().ID;
  Fish::m_bIsDropItem = false;
  IViewInGame_Success::Current()->FishingRaceAndNormalResultCtrl();
  IViewInGame_Success::Current()->LoadResult1();
  drive::Run(5);
  drive::Picture("race");
  // In a race by weight the score is the weight itself.
  EXPECT_EQ(fish().Weight, zq_UserInfo::UserData()->DicRaceRecord.value(Race::SID)->Score);
  EXPECT_FALSE(Card()->FindDeep("m_btnPutInAqua")->active());
  EXPECT_TRUE(drive::Tap(Card()->Below<CatchCard>(Node::Inactive)->m_btnSell->node()));
  drive::Run(2);
  // The fish's own reward is added to the 1000 gold at the start, and nothing else.
  EXPECT_EQ(1000 + fish().RewardGold, zq_UserInfo::UserData()->m_nGold());
  ExpectReady(Card());

  Cast();
  const Ref<ViewInGame_FailV2> screen = ViewInGame_FailV2::Instance();
  screen->Shit();
  drive::Run(1);
  // The time runs out while the loss is on the screen. The same button now leads to a new round
  // instead of a retry, and the 100 jewels at the start are untouched.
  Race::IsMyTimeOut = true;
  EXPECT_TRUE(drive::Tap(screen->node()->FindDeep("m_btnAgain")));
  drive::Run(1);
  EXPECT_EQ(FSMRule::GameReady_R, round->last);
  EXPECT_EQ(100, zq_UserInfo::UserData()->m_nCash());
}

TEST_F(Results, ABossLeavesItsRewards) {
  Cast();
  zq_ActHeroFishing::isActHero = true;
  const Ref<IViewInGame_Success> result = IViewInGame_Success::Current();
  result->listRewardData = {Ptr<ResActHeroReward>::New(ResActHeroReward{"Ie_exp_01", 20}),
                            Ptr<ResActHeroReward>::New(ResActHeroReward{"Ie_gold_01", 500})};
  result->LoadActHeroResult();
  // Loading the result a second time must not count the catch twice: the save still shows one
  // below.
  result->LoadActHeroResult();
  drive::Run(2);
  drive::Picture("boss");
  const Ptr<FishingRec> record = zq_UserInfo::GetFishRecord(zq_UserInfo::m_latestFishRes->ID);
  ASSERT_TRUE(record);
  EXPECT_EQ(TargetFishing::m_fFishWeight, record->Weight);  // the next one's "best"
  EXPECT_EQ(1, save().PlayData.CatchCnt);
  EXPECT_TRUE(drive::Tap(Card()->FindDeep("m_btnActHeroGetReward")));
  drive::Run(1);
  drive::Picture("boss_reward");
  EXPECT_EQ(1000, zq_UserInfo::UserData()->m_nGold());                     // once the player has seen it
  EXPECT_TRUE(drive::Until([] { return Scene::active() == "Loading"; }));  // and away from the place
  // The 500 gold from the list above arrive on the way out, 1000 + 500.
  EXPECT_EQ(1500, zq_UserInfo::UserData()->m_nGold());
}

TEST_F(Results, AnEquipmentChallengeGivesItsFind) {
  UISceneManager::Instance->sceneType = InGameSceneType::EquipChallenge;
  Cast();
  // Takes the number itself, as the entry in the bag may change when the find is added.
  const int before = zq_UserInfo::Instance().GetProp("Bait_0001_01")->Count;
  const auto find = Ptr<Equip>::New();
  find->ID = "Bait_0001_01";
  find->Count = 3;
  // Replaces whatever the server gave, so that the count must rise by exactly 3.
  zq_UserInfo::m_latestFishRes->DropEquip = {find};
  IViewInGame_Success::Current()->LoadEqpChaResult();
  drive::Run(1);
  drive::Picture("challenge");
  drive::Run(2);
  drive::Picture("challenge_reward");
  Press<ViewTiny_MainQuestReward>("m_Receive");
  EXPECT_TRUE(drive::Until([] { return Scene::active() == "Loading"; }));
  EXPECT_EQ(before + 3, zq_UserInfo::Instance().GetProp("Bait_0001_01")->Count);
}

TEST_F(Results, AnEquipmentChallengeEndsWithoutAFindToo) {
  UISceneManager::Instance->sceneType = InGameSceneType::EquipChallenge;
  Cast();
  // With nothing to hand over, no reward window has to be confirmed, and the scene must change by
  // itself.
  zq_UserInfo::m_latestFishRes->DropEquip.clear();
  IViewInGame_Success::Current()->LoadEqpChaResult();
  EXPECT_TRUE(drive::Until([] { return Scene::active() == "Loading"; }));
}

}  // namespace
}  // namespace game
