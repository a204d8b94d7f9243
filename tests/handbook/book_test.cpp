// The fish book, from the harbour and from the water on.
//   PICTURES=/tmp/pictures ./test FishBook
#include "Flashes.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "handbook/HandBookSInfo.h"
#include "handbook/IGA_Handbook.h"
#include "handbook/ViewTiny_HandBookFish.h"
#include "handbook/ViewTiny_PassStart.h"
#include "handbook/book/BookTopProgress.h"
#include "handbook/book/ViewItem_BookSub.h"
#include "handbook/book/ViewTiny_FishBook.h"
#include "handbook/photos/photoPath.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/GoldPosition.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/transport/records/ProgressRecords.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {
namespace {

using Book = ViewTiny_FishBook;

// Known() hands a save to the local server, and the tests call it before Start() or Enter(), so
// that the game begins with these records.
struct FishBook : FishingScene {
  // All ten fish of the first place, one of which still pays, and one of the second.
  void Known() {
    std::string records;
    for (int i = 1; i <= 10; ++i) {
      // RewardGrade is the next grade to be paid, and a fish pays as long as it isn't above Grade.
      // Fish 1 has grade 1 and RewardGrade 0, so it pays twice, 60 coins and then 90. Fish 2 has 6
      // and 6, which leaves one payment. Fish 3 has 3 and 4, so nothing is left.
      const std::string id = Text::Format("Fish_01_01_{0:00}", {i});
      records += R"({"ID":")" + id + R"(","Grade":)" + std::to_string(i == 2 ? 6 : i % 4) + R"(,"RewardGrade":)" +
                 std::to_string(i == 1   ? 0
                                : i == 2 ? 6
                                         : i % 4 + 1) +
                 R"(,"Weight":2.5,"Length":40,"Catches":3,"Date":"2024-03-01 10:00:00"},)";
    }
    // The last record, so it has no comma after it, unlike those from the loop.
    records +=
        R"({"ID":"Fish_01_02_03","Grade":1,"RewardGrade":2,"Weight":1,"Catches":1,"Date":"2024-03-01 10:00:00"})";
    const std::string save = R"({"Base":{"Exp":3000,"Gold":500,"Jewel":20},"PlayData":{"CastingCnt":19,"CatchCnt":19,
      "IsSkipTut":1,"MaxPlaceIdx":1},"Record":[)" +
                             records + "]}";
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, Bytes(save.begin(), save.end()));
    server::Order(server, "player " + file);
  }

  // Being there isn't enough: while a mask holds its lock, a tap would be lost.
  static bool IsOpen() { return SingleView<Book>::IsLifeOn(true) && !View_Masks::IsLock(); }
  static Ref<Node> Part(const char* name) { return SingleView<Book>::Instance()->node()->FindDeep(name); }
  // Lets the game run on after the tap, so that what it sets off can finish. Where something has
  // to happen in the meantime, the tests call drive::Tap() themselves.
  static void Tap(const Ref<Node>& node) {
    EXPECT_TRUE(drive::Tap(node));
    drive::Run(1.5F);
  }
};

TEST_F(FishBook, LeadsToItsPagesAndBack) {
  Known();
  ASSERT_TRUE(Start());
  // Gives the third fish a photo, as its own window is opened and pictured further down.
  ASSERT_TRUE(Files::Write(ZqUtil::FishPhotoPathCtrl("Fish_01_01_03"), Texture::New(8, 8)->ToPng()));
  drive::Run(3);
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnBook")));
  ASSERT_TRUE(drive::Until(&IsOpen));
  drive::Run(1);
  drive::Picture("book");
  const Ref<Book> book = SingleView<Book>::Instance();
  Tap(Part("m_gridMain")->Child(0)->FindDeep("m_btnEnter"));
  EXPECT_EQ(1, book->page());
  drive::Run(1);
  drive::Picture("book_page");

  // What a fish pays.
  const int gold = zq_UserInfo::UserData()->m_nGold();
  const Ref<ViewItem_BookSub> fish = book->node()->FindDeep("Fish_01_01_01")->Get<ViewItem_BookSub>();
  EXPECT_TRUE(fish->HasReward());
  Tap(fish->node()->FindDeep("m_btnFish"));
  // Waits for the coins and for the lock to go as well, or the next tap could come too early.
  EXPECT_TRUE(drive::Until([gold] { return zq_UserInfo::UserData()->m_nGold() == gold + 60 && IsOpen(); }));
  // The next one, and a tap too many while the coins still fly.
  EXPECT_TRUE(drive::Tap(fish->node()->FindDeep("m_btnFish")));
  EXPECT_TRUE(drive::Until([&fish] { return !fish->HasReward(); }));
  // A fish with nothing to pay opens its own window when tapped, as the third one does below. This
  // tap mustn't do so, because it still belongs to the reward.
  Tap(fish->node()->FindDeep("m_btnFish"));
  EXPECT_FALSE(SingleView<ViewTiny_HandBookFish>::IsLifeOn(true));
  // All about another one.
  Tap(book->node()->FindDeep("Fish_01_01_03")->FindDeep("m_btnFish"));
  drive::Picture("book_fish");
  EXPECT_TRUE(SingleView<ViewTiny_HandBookFish>::IsLifeOn(true));
  drive::Back();
  drive::Run(1);

  // The first star.
  drive::Picture("book_star");
  {
    // Has to be there before the tap, so that it watches the whole way from the request to the
    // reward being put away.
    const Flashes flashes;
    Tap(book->head()->m_btnGift->node());
    EXPECT_TRUE(drive::Until([] {
      // There may be no entry for the place before its first star, hence the check before Star is
      // read.
      const auto info = zq_UserInfo::m_dicHandbookInfo.value("1");
      return info && info->Star == 1;
    }));
    const auto isRewarded = [] { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); };
    EXPECT_TRUE(drive::Until([isRewarded] { return isRewarded() && !View_Masks::IsLock(); }));
    drive::Drag({150, -400}, {30, -400});  // puts it away, and turns no page
    EXPECT_FALSE(isRewarded());
    drive::Run(2);
    EXPECT_THAT(flashes.seen, ::testing::IsEmpty());
  }
  drive::Picture("book_star_taken");
  drive::Run(4);

  Tap(Part("m_btnRightArrow"));
  // Also shows that the drag over the reward turned no page: from page 2 the arrow would have led
  // on to 3.
  EXPECT_EQ(2, book->page());
  drive::Run(1);
  drive::Picture("book_page_2");
  // The first step back leads from the page to all places, which is page 0; the second one closes
  // the book.
  drive::Back();
  drive::Run(1.5F);
  EXPECT_EQ(0, book->page());
  drive::Back();
  ASSERT_TRUE(drive::Until([] { return !SingleView<Book>::IsLifeOn(false) && ViewInner_CommTops::IsInMain(); }));
  drive::Run(1);
  drive::Picture("house_after_the_book");
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(FishBook, OpensThePageOfTheWater) {
  Known();
  ASSERT_TRUE(Enter());
  drive::Run(1);
  ViewInner_InGame::Instance->_OnInGameAction(InGameActionEntry::EntryHandBook);
  ASSERT_TRUE(drive::Until([] { return IsOpen() && SingleView<Book>::Instance()->page() == 1; }));
  drive::Run(2);
  drive::Picture("book_at_the_water");
  // Asking for 19 leaves the book on its page, while 30 leads to page 0 with all places.
  SingleView<Book>::Instance()->PageTo(19);
  EXPECT_EQ(1, SingleView<Book>::Instance()->page());
  SingleView<Book>::Instance()->PageTo(30);
  drive::Run(1.5F);
  EXPECT_EQ(0, SingleView<Book>::Instance()->page());
  drive::Back();
  ASSERT_TRUE(drive::Until([] { return !SingleView<Book>::IsLifeOn(false) && !View_Masks::IsLock(); }));
  drive::Run(2);
  drive::Picture("water_after_the_book");
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// Whichever way the player has come to take it, and also when he has left before the answer comes.
class StarSign : public FishBook, public ::testing::WithParamInterface<bool> {};
// With false the answer comes while the book is open, with true it is held back until the player
// has left it.
INSTANTIATE_TEST_SUITE_P(, StarSign, ::testing::Bool());

TEST_P(StarSign, GoesWithTheLastStar) {
  std::string records;
  for (int i = 1; i <= 10; ++i) {
    // The brackets are needed because + binds tighter than the choice. Without them all that
    // follows would belong to the first record, and the others would end after their opening.
    records += (i > 1 ? R"(,{"ID":")" : R"({"ID":")") + Text::Format("Fish_01_02_{0:00}", {i}) +
               R"(","Grade":1,"RewardGrade":2,"Weight":2.5,"Catches":3})";
  }
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  const std::string save = R"({"Base":{"Exp":3000},"PlayData":{"CastingCnt":90,"CatchCnt":80,"CatchCntSTwo":9,
    "IsSkipTut":1,"MaxPlaceIdx":2},"Record":[)" +
                           records + "]}";
  Files::Write(file, Bytes(save.begin(), save.end()));
  server::Order(server, "player " + file);
  ASSERT_TRUE(Enter(2));
  drive::Run(2);
  ASSERT_TRUE(IGA_Handbook::IsDue());
  const Ref<Node> sign = Resources::Make("View/Collaborative/IGA_Handbook",
                                         ViewInner_InGame::Instance->node()->FindDeep("tran_HandBookPos"));
  // The sign removes itself after the last star, and the reference is then empty. An empty text
  // therefore means that the sign is gone.
  const auto star = [&sign] { return sign ? sign->FindDeep("m_lblBadge")->Get<Label>()->text() : ""; };
  const bool isLate = GetParam();
  // The delay is long enough for the player to tap the gift and go all the way back to the water
  // first.
  if (isLate) server::Order(server, "slow 5500 ReqGetHandbookStarReward");
  // What the sign shows before and after each star: 1, then 2, then no sign at all.
  for (const auto& [before, after] : {std::pair("1", "2"), {"2", ""}}) {
    drive::Run(1);
    ViewInner_InGame::Instance->_OnInGameAction(InGameActionEntry::EntryHandBook);
    ASSERT_TRUE(drive::Until([] { return IsOpen() && SingleView<Book>::Instance()->page() == 2; }));
    drive::Run(3);
    Tap(SingleView<Book>::Instance()->head()->m_btnGift->node());
    if (!isLate) drive::Run(6);
    // Holds in both cases: even when the answer is in, the sign keeps its number as long as the
    // book is open.
    EXPECT_EQ(before, star());
    // Rewards and the page itself can each take a step back before the book closes. The limit
    // keeps a window that won't close from holding up the test for good.
    for (int i = 0; i < 8 && SingleView<Book>::IsLifeOn(false); ++i) {
      drive::Back();
      drive::Run(1);
    }
    EXPECT_EQ(isLate ? before : after, star());
    // True at once when the answer was in time; otherwise this is where the late one arrives.
    EXPECT_TRUE(drive::Until([&star, after] { return star() == after; }));
    // A late star may bring up its reward over the water, which would be in the way of the next
    // round.
    EXPECT_TRUE(PutAwayWhatOpens());
  }
}

// The answer comes when the player has gone back to all places.
TEST_F(FishBook, StaysLightWhenAStarComesLate) {
  Known();
  ASSERT_TRUE(Start());
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnBook")));
  ASSERT_TRUE(drive::Until(&IsOpen));
  const Ref<Book> book = SingleView<Book>::Instance();
  // A tap that slips opens what it was meant for, or nothing.
  const Vec2 at(Part("m_gridMain")->Child(2)->FindDeep("m_btnEnter")->position());
  drive::Drag(at, at + Vec2(-35, 0), 4);
  drive::Run(1.5F);
  EXPECT_EQ(0, book->page());
  Tap(Part("m_gridMain")->Child(0)->FindDeep("m_btnEnter"));
  ASSERT_EQ(1, book->page());
  drive::Drag({0, -100}, {-30, 60}, 6);  // more up than across
  drive::Run(1.5F);
  EXPECT_EQ(1, book->page());
  book->SetMainPageBg();
  EXPECT_TRUE(Part("m_texBg")->Get<Picture>()->texture);
  book->ShowRewardAnima();
  // The hint is still fully visible after 0.6 and has to be gone by 0.6 + 0.7 = 1.3.
  drive::Run(0.6F);
  EXPECT_EQ(1, Part("m_tmRewardPromopt")->Get<Widget>()->alpha());
  drive::Run(0.7F);
  EXPECT_EQ(0, Part("m_tmRewardPromopt")->Get<Widget>()->alpha());

  drive::Run(1.5F);
  server::Order(server, "slow 1500 ReqGetHandbookStarReward");
  // Not Tap(), which would run on for so long that the answer could arrive before the player has
  // gone back.
  EXPECT_TRUE(drive::Tap(book->head()->m_btnGift->node()));
  drive::Run(0.2F);
  drive::Back();
  drive::Run(1);
  const Ref<Node> place = Part("m_gridMain")->Child(0);
  EXPECT_TRUE(drive::Until([] {
    const auto info = zq_UserInfo::m_dicHandbookInfo.value("1");
    return info && info->Star == 1;
  }));
  drive::Run(4);
  // The list of places has to show the new grade even though the page that asked for the star has
  // been left.
  EXPECT_EQ("icon/grade_C", place->FindDeep("m_sprGrade")->Get<Sprite>()->sprite);
  // Taps the reward away and enters the first place again as soon as the list is free. The number
  // of rewards doesn't matter, as the loop ends once the page is open.
  for (int i = 0; i < 6 && (!IsOpen() || book->page() == 0); ++i) {
    drive::Tap({0, -500});  // the reward goes with a tap
    drive::Run(1);
    if (IsOpen() && book->page() == 0) Tap(Part("m_gridMain")->Child(0)->FindDeep("m_btnEnter"));
  }
  EXPECT_EQ(1, book->page());
  // The dark background behind a reward mustn't stay over the page when the reward came after the
  // player had left.
  EXPECT_EQ(0, Part("m_goBgBlack")->Get<Widget>()->alpha());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// No answer comes, not even to the second request: what he has isn't offered again.
TEST_F(FishBook, ShowsWhatHasBeenTakenOnceTheGameKnows) {
  Known();
  ASSERT_TRUE(Start());
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnBook")));
  ASSERT_TRUE(drive::Until(&IsOpen));
  Tap(Part("m_gridMain")->Child(0)->FindDeep("m_btnEnter"));
  drive::Run(2);
  const auto loseAnswers = [this](const char* request) {
    // Each order swallows one answer, and the game asks a second time, so two are needed to lose
    // both.
    for (int i = 0; i < 2; ++i) server::Order(server, std::string("once silent ") + request);
  };
  const Ref<Label> pays = Part("Fish_01_01_01")->FindDeep("m_lblRewardNum")->Get<Label>();
  loseAnswers("ReqRewardFishBook");
  EXPECT_EQ("x60", pays->text());
  Tap(Part("Fish_01_01_01")->FindDeep("m_btnFish"));
  // No answer has come, yet the label has to move on from the first payment to the second.
  EXPECT_TRUE(drive::Until([&] { return pays->text() == "x90"; }));
  drive::Run(1);
  loseAnswers("ReqGetHandbookStarReward");
  Tap(Part("m_btnGift"));
  EXPECT_TRUE(drive::Until([] { return Part("m_lblGiftName")->Get<Label>()->text() == "Second star"; }));
  // The last reward comes late, when the player has gone back to all places.
  drive::Run(3);
  // Takes the second payment of the first fish, so that the one of fish 2 is the last and the mark
  // on the place depends on it alone.
  Tap(Part("Fish_01_01_01")->FindDeep("m_btnFish"));
  // Ordered only after the first fish has been paid, so that it is the answer for fish 2 that
  // comes late.
  server::Order(server, "slow 1500 ReqRewardFishBook");
  EXPECT_TRUE(drive::Tap(Part("Fish_01_01_02")->FindDeep("m_btnFish")));
  drive::Back();
  drive::Run(1);
  const auto isMarked = [] { return Part("m_gridMain")->Child(0)->FindDeep("m_sprNew")->active(); };
  // The answer is still on its way, so the mark must stay until it has come.
  EXPECT_TRUE(isMarked());
  EXPECT_TRUE(drive::Until([&isMarked] { return !isMarked(); }));
  drive::Run(1);
  EXPECT_FALSE(Part("Fish_01_01_02")->Below<GoldPosition>(Node::Inactive));  // nor do jewels wait there to fly
}

TEST_F(FishBook, KnowsWhatACollectionIsWorth) {
  using Pass = ViewTiny_PassStart;
  // The numbers lie on both sides of the limits: 10 begins the second step and 14 the third.
  for (const auto& [count, step] : {std::pair{9, 1}, {10, 2}, {13, 2}, {14, 3}}) EXPECT_EQ(step, Pass::StepFor(count));
  Known();
  ASSERT_TRUE(Enter());
  // For jewels the number given is their count, while the rod comes with an upgrade of 3.
  EXPECT_EQ(3, Pass::GetNewItem("Rod_0017_01", 5).m_iUpgrade);
  EXPECT_EQ(5, Pass::GetNewItem("Ie_jewel_01", 5).m_iCount);
  const Ref<Pass> pass = SingleView<Pass>::Instance();
  pass->FirstShow(0);
  drive::Run(2);
  drive::Picture("book_collection");
  pass->ParseData_CollectRewardRecord(3);
  // A count of 3 belongs to step 1 and 14 to step 3. As step 2 hasn't been taken, the second call
  // changes nothing and the result stays 1.
  pass->ParseData_CollectRewardRecord(14);  // steps can't be left out
  EXPECT_EQ(1, pass->BookCollectReward());
}

}  // namespace
}  // namespace game
