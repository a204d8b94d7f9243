// Achievements: announced, listed, rewarded.
#include "data/tables/EventTables.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "quests/AchieveInfo.h"
#include "quests/achievements/AchieveItem.h"
#include "quests/achievements/MyAchievementData.h"
#include "quests/achievements/UI_PopupAch.h"
#include "quests/achievements/ViewTiny_Accomplishment.h"
#include "server/played.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"

namespace game {
namespace {

using All = ViewTiny_Accomplishment;

struct AchievementList : PlayedWindows {
  // Replaces the entry of this id with one of the given progress; -1 stands for a reward already
  // taken.
  static void Set(const char* id, float progress) {
    AchieveInfo::AchvInfo.Set(id, Ptr<AchvInfo>::New(AchvInfo{id, progress, ""}));
  }
};

TEST_F(AchievementList, BeginsWithWhatPays) {
  // The order expected is by use to the player: first the two that can be collected, then the one
  // still under way at 25, and last the one already taken. The entries are set in another order,
  // so the list has to sort them.
  Set("Achv_Catch_2", 25);
  Set("Achv_Catch_1", -1);
  Set("Achv_Level_1", 10);
  Set("Achv_Rare3_2", 9);
  const auto all = MyAchievementData::GetMyAchvData();
  EXPECT_EQ("Achv_Level_1", all[0].AchvData->m_strCjId);
  EXPECT_EQ("Achv_Rare3_2", all[1].AchvData->m_strCjId);
  EXPECT_EQ("Achv_Catch_2", all[2].AchvData->m_strCjId);
  EXPECT_EQ("Achv_Catch_1", all.back().AchvData->m_strCjId);
  // The badge is due as long as some reward can be collected.
  EXPECT_TRUE(AchieveInfo::IsShowPoint());
}

TEST_F(StartedGame, AnAchievementIsToldAndRewarded) {
  // Both catch achievements are complete and wait for their reward. The first is collected
  // normally, the second without an answer from the server.
  const std::string_view save =
      R"({"Base":{"Level":2,"Exp":100,"Jewel":100},"PlayData":{"CastingCnt":14,"CatchCnt":12,"IsSkipTut":1,
    "MaxPlaceIdx":1},"Achv":{"Achv_Catch_1":{"ID":"Achv_Catch_1","Prog":10,"Date":""},
    "Achv_Catch_2":{"ID":"Achv_Catch_2","Prog":50,"Date":""}}})";
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(file, Bytes(save.begin(), save.end()));
  // Given before the start, so that the login already loads this player.
  server::Order(server, "player " + file);
  ASSERT_TRUE(Start());
  drive::Run(3);
  const Ref<Node> mark = UI_HouseMenu::Instance->node()->FindDeep("m_btnAchi")->Find("new");
  // The two waiting rewards would keep the badge lit. They are set aside until the announcement
  // has been checked, and put back before the list is opened.
  const auto waiting = AchieveInfo::AchvInfo;
  AchieveInfo::AchvInfo.clear();
  UI_HouseMenu::Instance->BtnClickCtrl();
  EXPECT_FALSE(mark->active());
  // Reports progress as the game does when an achievement changes, which must bring the popup and
  // the badge.
  AchieveInfo::ChangeAchvInfo({Ptr<AchvInfo>::New(AchvInfo{"Achv_Rare3_1", 1, ""}),
                               Ptr<AchvInfo>::New(AchvInfo{"Achv_Rare4_1", 2, ""})});  // already told
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(Node::FindType<UI_PopupAch>()); }));
  drive::Run(1);
  drive::Picture("achievement_told");
  // Waits for the mask as well as the popup, because the button tapped next is out of reach while
  // the screen is locked.
  ASSERT_TRUE(drive::Until([] { return !Node::FindType<UI_PopupAch>() && !View_Masks::IsLock(); }));
  EXPECT_TRUE(mark->active());
  AchieveInfo::AchvInfo = waiting;

  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnAchi")));
  ASSERT_TRUE(drive::Until([] { return SingleView<All>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Picture("achievements");
  const int jewels = zq_UserInfo::UserData()->m_nCash();
  const Ref<Node> window = SingleView<All>::Instance()->node(), cell = window->FindDeep("Achv_Catch_1");
  const Ref<Panel> list = window->Below<ScrollView>()->panel();
  // Taking a reward reorders or refreshes cells, but the list must stay scrolled where the player
  // left it.
  const Vec2 start = list->clipOffset();
  ASSERT_TRUE(drive::Tap(cell->Get<AchieveItem>()->m_btnReward->node()));
  // The jewels come with the server's answer, so this waits for them; the 5 are counted from the
  // amount before the tap.
  EXPECT_TRUE(drive::Until([jewels] { return zq_UserInfo::UserData()->m_nCash() == jewels + 5; }));
  drive::Run(2);
  drive::Picture("achievement_taken");
  EXPECT_EQ(start, list->clipOffset());
  EXPECT_EQ(-1, AchieveInfo::AchvInfo.value("Achv_Catch_1")->Prog);
  // What he has isn't offered again, even when no answer comes, not even to the second request.
  for (int i = 0; i < 2; ++i) server::Order(server, "once silent ReqAchvReward");
  // Looks the cell up on each call, so the check sees the button that stands in the list at that
  // moment, even if the cells were rebuilt.
  const auto reward = [&window] { return window->FindDeep("Achv_Catch_2")->Get<AchieveItem>()->m_btnReward->node(); };
  ASSERT_TRUE(drive::Tap(reward()));
  // No answer is coming, so it has to be the client itself that takes the button away.
  EXPECT_TRUE(drive::Until([&reward] { return !reward()->active(); }));
  drive::Back();
  ASSERT_TRUE(drive::Until([] { return !SingleView<All>::IsLifeOn(false) && ViewInner_CommTops::IsInMain(); }));
  // Covers the whole run, the unanswered requests included.
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
