// Midnight comes while the player is there: yesterday's quests, tries and rewards are over, and today's can be taken.
#include "events/festival/EventDay.h"
#include "fishing/round/FSMManager.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/transport/records/QuestRecords.h"
#include "payment/monthcards/MonthCard.h"
#include "payment/paying.h"
#include "platform/Till.h"
#include "player/save/SaveData.h"
#include "quests/FishQuestParam.h"
#include "quests/activity/ViewTiny_Liveness.h"
#include "quests/daily/NewDailyItem.h"
#include "quests/daily/ViewTiny_QuestStatus.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "ui/mask/View_Masks.h"

namespace game {
namespace {

// Lets midnight pass while the player has a window open or a fish on, and checks that the day's
// quests, points, tries and month card are renewed together. ArriveAtNoon builds yesterday's state
// from a save and a real purchase, so it must succeed before the clock is moved. IsToday then
// tells whether the new day has come in, which needs the server to answer.
struct Overnight : EventDay {
  // With a quest whose reward waits, most of the day's points, three tries of each challenge, and a card for the week.
  bool ArriveAtNoon() {
    // Of the four quests one has progress -1, which makes the one waiting reward that is checked
    // before midnight. The 60 points make two rewards ready.
    const std::string_view save =
        R"({"Base":{"Exp":18100,"Level":21,"Gold":20000,"Jewel":800},"PlayData":{"TutRace":"2024-03-01 10:00:00",
    "CastingCnt":300,"CatchCnt":260,"CatchCntSTwo":9,"IsSkipTut":1,"MaxPlaceIdx":3},
    "EqpCha":{"ChaTime":3,"Date":"2024-03-07 00:00:00"},"AHTime":{"AHTimeFree":3,"AHTimes":3,"Date":"2024-03-07 00:00:00"},
    "Live":{"Date":"2024-03-07 08:00:00","LiveNum":60,"Load":1,"Reward":{}},"LiveWeek":{"Date":"2024-03-07 08:00:00"},
    "DailyQuest":{"ResetDate":"2024-03-07 08:00:00","RefreshTime":5,"DailyItem":[{"ID":"EvdQ0021","MapIdx":2,"Prog":-1},{"ID":"EvdQ0022","MapIdx":1},{"ID":"EvdQ0023","MapIdx":1},{"ID":"EvdQ0025","MapIdx":1}]}})";
    const std::string_view none = R"({"activities":[]})";
    if (!ArriveWith(std::string(save), Bytes(none.begin(), none.end()))) return false;
    Till::Use(server.payments());
    // The card is bought through the till and not written into the save, so its first day is 7
    // March and the next day must be its second.
    Card()->BtnBuy({});
    drive::Run(1);
    EXPECT_TRUE(paying::Answer(true));
    EXPECT_TRUE(drive::Until([] { return Card()->CardInfo()->Buy == 1; }));
    drive::Run(2);
    drive::Picture("overnight_bought");
    // At most three popups are closed after the purchase. With a fourth, the last line returns
    // false and the test stops there.
    for (int popups = 0; popups < 3 && !IView_Tiny::StackUI().empty(); ++popups) {
      drive::Back();
      drive::Run(1);
    }
    // Today's share is taken before midnight. Otherwise a card ready to receive would prove
    // nothing in IsToday.
    Card()->BtnReceive({});
    EXPECT_TRUE(drive::Until([] { return MonthCard::CanReceive().empty(); }));
    drive::Run(1);
    return IView_Tiny::StackUI().empty();
  }
  static Ptr<MonthCardDay> Card() { return MonthCard::OnShow().at(0); }
  static SaveData_User& Player() { return *zq_UserInfo::UserData(); }
  // Waits for the lock to go as well as for the window, so that the next tap isn't made under the
  // mask. A button that can't be tapped gives false at once, without waiting.
  template <class Window>
  static bool Open(const char* button) {
    const bool isTapped = Tap(UI_HouseMenu::Instance->node()->FindDeep(button));
    return isTapped && drive::Until([] { return SingleView<Window>::IsLifeOn(true) && !View_Masks::IsLock(); });
  }
  // Wants the whole renewal at once: dates of 8 March, no rewards left from yesterday, and the
  // card on its second day and ready again.
  static bool IsToday() {
    const SaveData_User& player = Player();
    const bool hasQuests = player.m_iDailyResetTime.starts_with("2024-03-08") && ZqUtil::inotGetRewardNum == 0;
    const bool hasPoints = player.m_LiveInfo->Date.starts_with("2024-03-08") && ZqUtil::ReceiveLiveReward() == 0;
    // These count the tries used. The save brings 3 + 3 + 3 = 9, and the new day must bring 0.
    const bool hasTries = player.m_nChaTime + player.m_nAHTimeFree + player.m_nAHTimes == 0;
    return hasQuests && hasPoints && hasTries && Card()->CardInfo()->NowDay == 2 && !MonthCard::CanReceive().empty();
  }
};

TEST_F(Overnight, RenewsWhatIsOpen) {
  ASSERT_TRUE(ArriveAtNoon());
  EXPECT_EQ(1, ZqUtil::inotGetRewardNum);
  EXPECT_EQ(2, ZqUtil::ReceiveLiveReward());
  ASSERT_TRUE(Open<ViewTiny_QuestStatus>("m_btnDaily"));
  drive::Picture("overnight_quests");
  // The clock stops two seconds short, so the day turns while the quest window is open and not in
  // the jump.
  server::Order(server, "clock 2024-03-07 23:59:58");
  ASSERT_TRUE(drive::Until(&IsToday));
  drive::Run(1);
  drive::Picture("overnight_quests_new");
  const auto cards = SingleView<ViewTiny_QuestStatus>::Living()->node()->AllBelow<NewDailyItem>();
  ASSERT_EQ(4U, cards.size());
  for (const auto& card : cards) EXPECT_FALSE(card->btnReward->node()->active());
  // The new quests must be more than a picture: giving up the first one has to set its progress to
  // -2.
  EXPECT_TRUE(drive::Tap(cards[0]->btnGiveUp->node()));
  EXPECT_TRUE(drive::Until([] { return Player().m_listQuestDailyParam[0]->m_iParam == -2; }))
      << "the server has it too";
  drive::Back();
  drive::Run(1);
  drive::Picture("overnight_house");

  ASSERT_TRUE(Open<ViewTiny_Liveness>("btn_Liveness"));
  drive::Picture("overnight_activity");
  // Counted before the card is used, since the second day's share must add to it.
  const int jewels = Player().m_nCash();
  Card()->BtnReceive({});
  EXPECT_TRUE(drive::Until([jewels] { return Player().m_nCash() > jewels; }));
}

// The line is bad, and he has a fish on.
TEST_F(Overnight, DoesNotDisturbTheRound) {
  ASSERT_TRUE(ArriveAtNoon());
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(GetReady());
  // Silence comes before the clock moves, so whatever the game asks for at midnight gets no
  // answer.
  server::Order(server, "silent");
  server::Order(server, "clock 2024-03-07 23:59:59");
  // Twenty steps of half a second carry the round ten seconds on, well past midnight. The node
  // must stay parked at x 0 and above y 1000 after every step, not just at the end.
  for (int i = 0; i < 20; ++i) {
    drive::Run(0.5F);
    EXPECT_EQ(0, Ref<Node>(Node::FindActive("m_tmNetCollider"))->localPosition().x) << i;
    EXPECT_LT(1000, Node::FindActive("m_tmNetCollider")->localPosition().y) << i;
  }
  EXPECT_FALSE(IsToday());
  server::Order(server, "normal");
  ASSERT_TRUE(drive::Until(&IsToday));
}

}  // namespace
}  // namespace game
