// The panels of the season's window by themselves: what they count and sell.
#include <algorithm>

#include "boot/update/HotUpdate.h"
#include "engine/script/script.h"
#include "engine/texture.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/season/SeasonRewards.h"
#include "events/season/panels/SeasonPopups.h"
#include "events/season/panels/SeasonTheoryBuyLv.h"
#include "payment/GiftSave.h"
#include "payment/paying.h"
#include "payment/zq_TPayMsg.h"
#include "server/played.h"
#include "ui/language.h"

namespace game {
namespace {

// Opens single panels of the season's window straight from their resources and compares what they
// count and show with the player's season. The constructor logs in a player of level 10, and a
// test writes the level through Season() before it opens a panel. Open builds the path from the
// class's name, so it works only for a panel whose resource is called like its class.
struct SeasonPanels : PlayedWindows {
  SeasonPanels() {
    Play([](SaveData& save) { save.Base.Level = 10; });
    LogIn();
    Speak(Language::Lan_English);
  }
  static SeasonTheory& Season() { return *zq_UserInfo::UserData()->seasonTheory; }
  template <class Panel>
  Ref<Panel> Open() {
    const Ref<Node> made = Resources::Make("View/SeasonTheory/" + ClassNameOf(typeid(Panel)), Popups());
    made->Call("Initialized");
    drive::Run(0.6F);
    return made->Get<Panel>();
  }
};

TEST_F(SeasonPanels, SellEachNumberOfLevels) {
  // Level 30 is the last, so these leave 29, 18, 13 and 1 to sell. With one left, plus has nowhere
  // to go, hence the min below.
  for (const int level : {1, 12, 17, 29}) {
    Season().Lv = level;
    const Ref<SeasonTheoryBuyLv> panel = Open<SeasonTheoryBuyLv>();
    const Ref<Slider> slider = panel->node()->Below<Slider>();
    const int left = 30 - level;
    const auto after = [&panel](const char* button) {
      Click(panel->node()->FindDeep(button)->Get<ClickDad>());
      return panel->IBuyLv();
    };
    EXPECT_EQ(1, panel->IBuyLv());
    EXPECT_EQ(1, after("btnMinus"));
    EXPECT_EQ(std::min(2, left), after("btnPlus"));
    EXPECT_EQ(1, after("btnMinus"));
    for (int levels = 1; levels <= left; ++levels) {
      // Each number is reached from half a step, not from the number before. With 18 left, 7
      // levels stand at 7/18, and rounding must not make them 6 or 8.
      slider->value(0.5F / static_cast<float>(left));
      slider->value(static_cast<float>(levels) / static_cast<float>(left));
      EXPECT_EQ(levels, panel->IBuyLv()) << level;
    }
    EXPECT_EQ(left, after("btnPlus"));
    slider->value(0);
    EXPECT_EQ(1, panel->IBuyLv());
    DestroyNow(panel->node());
  }
}

TEST_F(SeasonPanels, CountWhatTheLevelsGive) {
  using enum SeasonRewards::Track;
  // Finds only the first entry of an item, so a list that may name it twice goes through Sum
  // first.
  const auto count = [](const SeasonRewards::List& rewards, std::string_view id) {
    const auto found = std::ranges::find(rewards, id, &SeasonRewardShow::ID);
    return found == rewards.end() ? 0 : found->iNum;
  };
  EXPECT_EQ(600 + 800 + 1000, count(SeasonRewards::Sum(SeasonRewards::Of(Free, 0, 5)), "Ie_gold_01"));
  EXPECT_EQ(0, count(SeasonRewards::Of(Free, 0, 5), "Ie_jewel_01"));
  EXPECT_EQ(7, count(SeasonRewards::Sum(SeasonRewards::Of(Both, 3, 5)), "Ie_jewel_01") / 2);
  EXPECT_EQ(30U, SeasonRewards::Of(Free).size());
  // The lower bound itself is left out: after 30 nothing comes, and (3, 5) above means levels 4
  // and 5.
  EXPECT_TRUE(SeasonRewards::Of(Both, 30).empty());
  EXPECT_TRUE(SeasonRewards::Of(Both, 5, 5).empty());
  // In their order, and with all that the season gives of each.
  const SeasonRewards::List best = SeasonRewards::Special(Bought);
  ASSERT_EQ(11U, best.size());
  EXPECT_EQ("Ie_jewel_01", best[0].ID);
  EXPECT_EQ(count(SeasonRewards::Sum(SeasonRewards::Of(Bought)), "Ie_jewel_01"), best[0].iNum);

  Season().Lv = 4;
  const Ref<Node> risen = Open<SeasonTheoryLvUpShow>()->node();
  EXPECT_EQ("Rewards so far: [FFD304]3[-]", TextOf(risen, "lblReward"));
  EXPECT_TRUE(risen->FindDeep("btnSeeSeasonTheory")->active());
}

TEST_F(SeasonPanels, ShowThePictureOfAnUpdate) {
  Script script;
  script.Run("hook('SeasonTheoryGetReward', 'ShowSeasonTex', function(offer) offer:_ShowTexture() end)", "update");
  const auto open = [this] { return Open<SeasonTheoryGetReward>()->node()->FindDeep("m_texSeason")->Get<Picture>(); };
  const Ref<Picture> own = open();
  drive::Run(1);
  EXPECT_FALSE(own->texture);
  // The picture is put there only after the first panel has shown nothing; the second panel, made
  // anew, finds it.
  EXPECT_TRUE(drive::SavePicture(HotUpdate::Path() + "/GetReward_Season.png"));
  const Ref<Picture> fetched = open();
  EXPECT_TRUE(drive::Until([&] { return static_cast<bool>(fetched->texture); }));
}

}  // namespace
}  // namespace game
