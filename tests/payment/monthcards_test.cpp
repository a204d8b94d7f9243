// Cards that pay something every day, from the purchase to the last day.
#include <gmock/gmock.h>

#include "core/ToolTime.h"
#include "data/tables/ShopTables.h"
#include "engine/resources.h"
#include "net/session/Ask.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/monthcards/MonthCard.h"
#include "payment/monthcards/MonthCardUI.h"
#include "payment/monthcards/MonthCardUICtr.h"
#include "payment/monthcards/ViewTiny_MCardRenew.h"
#include "payment/paying.h"
#include "server/played.h"
#include "ui/button/ClickDad.h"
#include "ui/language.h"
#include "ui/popup/ViewQueue.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {
namespace {

// Plays the cards that pay daily, from the purchase to the last day, against a server whose clock
// the tests move. Pass moves it by whole days and logs in again, while a test that changes
// ToolTime::SerTimeNewest itself leaves the player in the game over midnight. The purchase is day
// one and the days left include today, so a card of seven days goes from 1 and 7 to 7 and 1. The
// server's save holds the jewels, and the game's copy has to come to the same sum.
constexpr int kMonth = 1001001, kWeek = 1001002;

class MonthCards : public PlayedWindows {
 protected:
  MonthCards() {
    Speak(Language::Lan_English);
    Pass(0);
    paying::Begin();
  }
  // He comes again so many days later.
  void Pass(int days) {
    ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(days);
    LogIn();
    MonthCard::Create();
  }
  // Null when the card isn't on show. State, Buy and Take use the result as it is, so they need an
  // id that MonthCard::OnShow lists.
  static Ptr<MonthCardDay> Card(int id) {
    for (const Ptr<MonthCardDay>& card : MonthCard::OnShow()) {
      if (card->CardId == id) return card;
    }
    return nullptr;
  }
  // "active, day, days left, taken"
  static std::string State(int id) {
    const MonthCardInfo& info = *Card(id)->CardInfo();
    return std::to_string(info.Buy) + " " + std::to_string(info.NowDay) + " " + std::to_string(info.OddDay) + " " +
           std::to_string(info.Receive);
  }
  // Answer needs the till's question to be open, hence the half second before it. A longer wait is
  // for purchases whose answers get lost and have to be asked for again.
  static void Buy(int id, float wait = 2) {
    Card(id)->BtnBuy({});
    drive::Run(0.5F);
    EXPECT_TRUE(paying::Answer(true));
    drive::Run(wait);
    drive::Back();
    drive::Run(1);
  }
  static void Take(int id) {
    Card(id)->BtnReceive({});
    drive::Run(0.5F);
  }
  Ref<Node> Page(const char* name) {
    const Ref<Node> window = Node::New("Window", Popups());
    window->Add<Panel>();
    const Ref<Node> page = Resources::Make("View/VTiny/events/" + std::string(name), window);
    page->Below<MonthCardUICtr>()->Show();
    drive::Run(0.2F);
    return page;
  }
};

TEST_F(MonthCards, PayOnEachOfTheirDays) {
  const Ref<Node> page = Page("MonthCardNew");
  drive::Picture("cards");
  const Ref<Node> week = page->FindDeep("m_grid")->Child(0), month = page->FindDeep("m_grid")->Child(1);
  EXPECT_EQ("Seven days for $6.00", TextOf(week, "m_LblFreeUseExplain"));
  EXPECT_TRUE(drive::Tap(week->FindDeep("m_BtnBuy")));
  drive::Run(0.5F);
  EXPECT_TRUE(paying::Answer(true));
  drive::Run(2);
  // The purchase itself brings 60 on top of the 100 he starts with; each day taken adds 30.
  EXPECT_EQ(160, save().Base.Jewel);
  EXPECT_EQ("1 1 7 0", State(kWeek));
  EXPECT_EQ("0 0 0 0", State(kMonth));
  EXPECT_THAT(MonthCard::CanReceive(), ::testing::ElementsAre(kWeek));
  drive::Back();
  drive::Run(1);
  drive::Picture("cards bought");
  EXPECT_FALSE(week->FindDeep("m_BtnBuy")->active());
  EXPECT_TRUE(month->FindDeep("m_BtnBuy")->active());
  Click(week->FindDeep("m_BtnReceive")->Get<ClickDad>());
  drive::Run(2);
  drive::Picture("cards taken");
  EXPECT_EQ(190, save().Base.Jewel);
  EXPECT_EQ(190, zq_UserInfo::UserData()->m_nCash());
  EXPECT_EQ(save().Base.Energy, zq_UserInfo::UserData()->m_nEnergy());
  EXPECT_THAT(MonthCard::CanReceive(), ::testing::IsEmpty());
  Take(kWeek);
  EXPECT_EQ(190, save().Base.Jewel);
  // No login follows, so the cards have to notice the new day by themselves.
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(1);  // in play
  drive::Run(0.5F);
  EXPECT_EQ("1 2 6 0", State(kWeek));
  EXPECT_THAT(MonthCard::CanReceive(), ::testing::ElementsAre(kWeek));
  EXPECT_TRUE(week->FindDeep("m_BtnReceive")->active());
  peer().losesOneIn = 1;  // the answer is lost, and told again
  Take(kWeek);
  drive::Run(15);
  peer().losesOneIn = 0;
  EXPECT_EQ(220, save().Base.Jewel);
  EXPECT_EQ(220, zq_UserInfo::UserData()->m_nCash());
  Pass(1);
  peer().losesOneIn = 1;
  // Now the repeated answers are lost too: the server has paid day 3, but the game never hears of
  // it.
  peer().losesRepeated = true;
  Take(kWeek);
  drive::Run(20);
  peer().losesOneIn = 0;
  Take(kWeek);  // it still offers what he has
  drive::Run(1);
  EXPECT_EQ("1 3 5 1", State(kWeek));
  Pass(4);
  EXPECT_EQ("1 7 1 0", State(kWeek));
  Pass(1);
  EXPECT_EQ("0 0 0 0", State(kWeek));
  EXPECT_THAT(MonthCard::CanReceive(), ::testing::IsEmpty());
  Take(kWeek);
  Take(kMonth);
  // 160 and three times 30: day 3 is paid once for its two takes, and neither the ended card nor
  // the one never bought pays anything.
  EXPECT_EQ(250, save().Base.Jewel);
}

TEST_F(MonthCards, AreOfferedForLessInTheirLastDays) {
  Buy(kMonth);
  Pass(24);
  // With 6 days left there is no offer yet, with 5 there is.
  EXPECT_EQ("1 25 6 0", State(kMonth));
  EXPECT_FALSE(ViewQueue::IsHaveQueue(QueueType::MCardRenew));
  Pass(1);
  EXPECT_TRUE(ViewQueue::IsHaveQueue(QueueType::MCardRenew));
  ViewQueue::RestoreQueue();
  const Ref<Node> page = Page("MonthCardNew");
  EXPECT_FALSE(page->FindDeep("m_grid")->Child(1)->FindDeep("m_RenewObj")->active());  // today's reward comes first
  Destroy(page->parent());
  SingleView<ViewTiny_MCardRenew>::Instance()->Show(Card(kMonth));
  drive::Run(0.5F);
  drive::Picture("card renewal");
  Press<ViewTiny_MCardRenew>("m_BtnBuy");
  drive::Run(0.5F);
  drive::Picture("card renewal till");
  EXPECT_TRUE(paying::Answer(true));
  drive::Run(1);
  EXPECT_TRUE(IsOpen<ViewTiny_MainQuestReward>());
  EXPECT_TRUE(IsOpen<ViewTiny_MCardRenew>());  // the next popup would cover the jewels
  drive::Run(2);
  EXPECT_FALSE(SingleView<ViewTiny_MCardRenew>::Living());
  // The 5 days left and 30 new ones make 35. The day stays 26, and its reward is still to be
  // taken.
  EXPECT_EQ("1 26 35 0", State(kMonth));
  EXPECT_EQ(30 + 25, save().Base.RechargeNum);
}

// It has ended at midnight, but his game still says that a day is left. The first answers to all questions are lost.
TEST_F(MonthCards, CostLessUntilThePlayerHasLeft) {
  Buy(kMonth);
  Pass(29);
  EXPECT_EQ("1 30 1 0", State(kMonth));
  // The silence has to begin before midnight, or the game would hear that the card has ended.
  peer().isSilent = true;
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(1);
  drive::Run(30);
  peer().isSilent = false;
  EXPECT_EQ("1 30 1 0", State(kMonth));
  peer().losesOneIn = 1;
  Buy(kMonth, 30);
  peer().losesOneIn = 0;
  drive::Run(20);  // the next question has its answer
  EXPECT_EQ("1 1 30 0", State(kMonth));
  // Money that doesn't buy its goods goes on the money card, so 0 shows that the payment was
  // accepted for a new card.
  EXPECT_EQ(0, save().MoneyCardSave->Amount);
}

}  // namespace
}  // namespace game
