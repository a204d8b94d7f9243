// The fish rankings, with lists of the test's own: no server keeps any.
//   PICTURES=/tmp/pictures ./test Ranks     saves what they look like
#include "social/ranks/Rank.h"

#include <cmath>
#include <cstring>

#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/scene/CreateFishing.h"
#include "handbook/ViewTiny_HandBookFish.h"
#include "handbook/book/ViewTiny_FishBook.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/transport/records/RaceRecords.h"
#include "player/avatar/LoadHeadImage.h"
#include "server/played.h"
#include "social/ranks/FishRankItem.h"
#include "social/ranks/ViewTiny_FishRank.h"
#include "social/ranks/ViewTiny_SuccessFishRank.h"
#include "ui/language.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// All listed anglers carry this number. The player's save holds it times 100, so 1101000.
constexpr int kCity = 11010;
// The same fish is used for the record, the lists and the book. The cache's key is this name with
// the asking window's word behind it, such as "book".
constexpr const char* kFish = "Fish_01_01_04";

// Anglers 1, 2 … with fish of 100 kg and less, among whom the player may have a place.
FishRanks ListWith(int player, int count, int own, float heaviest = 100) {
  FishRanks list;
  for (int place = 1; place <= count; ++place) {
    // Each place weighs one kilogram less than the one before: 99 for the first, 98 for the
    // second. The tests work out their places from this.
    const float weight = heaviest - static_cast<float>(place);
    // Others have their place as their number. With own at 0 no place matches, and the player
    // isn't in the list.
    const int uid = place == own ? player : place;
    list.push_back(Ptr<SingleFishRankInfo>::New(
        SingleFishRankInfo{uid, kCity, "Angler " + std::to_string(place), place % 10 + 1, weight, place}));
  }
  return list;
}

struct Ranks : PlayedWindows {
  // The save has to be ready before the login, which brings the name to the client. The record is
  // added afterwards, on the client's side alone.
  Ranks() {
    Play([](SaveData& save) {
      save.SettingInfo->LCID = kCity * 100;
      save.SettingInfo->Name = "Finn";
    });
    LogIn();
    Speak(Language::Lan_English);
    const auto record = Ptr<FishingRec>::New();
    record->ID = kFish;
    record->Weight = 3.2F;
    record->Grade = 2;
    zq_UserInfo::UserData()->m_listRecord.push_back(record);
  }
  int me() const { return peer().player.UID; }

  FishRanks List(int count, int own = 0, float heaviest = 100) const { return ListWith(me(), count, own, heaviest); }
  static std::vector<int> Places(const FishRanks& list) {
    std::vector<int> places;
    for (const auto& entry : list) places.push_back(entry->Rank);
    return places;
  }
  // The one state that Rank and the windows share. It outlasts a single step, so tests with
  // several cases restore it in between.
  static FishRankData& State() { return *zq_UserInfo::FishRankData; }
};

TEST_F(Ranks, AReplyTellsThePlayersPlaces) {
  const auto reply = Ptr<FishRkInfo>::New();
  // The player is fourth in the nation's list and missing in the world's, and no list for the city
  // comes at all. Missing and absent both give None, so the nation is the widest list he is in.
  reply->t1 = List(5, 4);
  reply->t5 = List(3);
  int answers = 0;
  Rank::_DoRes(reply, [&answers](const Ptr<FishRkInfo>&) { ++answers; });
  EXPECT_EQ(1, answers);
  EXPECT_EQ(4, State().NationRank);
  EXPECT_EQ(FishRankData::None, State().WorldRank);
  EXPECT_EQ(FishRankData::None, State().CityRank);
  EXPECT_EQ(RankIn::Nation, State().Widest());
  // Without a reply the callback isn't called, so the count stays at 1.
  Rank::_DoRes(nullptr, [&answers](const Ptr<FishRkInfo>&) { ++answers; });
  EXPECT_EQ(1, answers);
}

TEST_F(Ranks, ACatchMovesThePlayerInAListOfItsOwn) {
  // The four weigh 99, 98, 97 and 96. With 97.5 he comes third, and the places behind him move
  // down by one.
  TargetFishing::m_fFishWeight = 97.5F;
  const FishRanks before = List(4);
  const FishRanks after = Rank::_AssignNewRank(before);
  EXPECT_EQ(3, Rank::_OutRankNum(after));
  EXPECT_THAT(Places(after), ElementsAre(1, 2, 3, 4, 5));
  // The old list is still needed to show the climb, so its entries must keep their places.
  EXPECT_THAT(Places(before), ElementsAre(1, 2, 3, 4));
  // An empty list stays empty; the catch doesn't open one.
  EXPECT_THAT(Rank::_AssignNewRank({}), IsEmpty());
  TargetFishing::m_fFishWeight = 0.5F;
  EXPECT_EQ(FishRankData::None, Rank::_OutRankNum(Rank::_AssignNewRank(before))) << "nobody is lighter";

  // The same by player's number, with 100 entries down to a weight of 0. His 0.5 beats just the
  // last of them, so he takes place 100.
  Rank::ByPlayer players;
  for (const auto& entry : List(100)) players.Set(entry->t1, entry);
  Rank::_AssignNewRank(players);
  EXPECT_EQ(100, Rank::_OutRankNum(players)) << "the last one has none";
  players.Set(-1, List(1)[0]);
  EXPECT_EQ(FishRankData::None, Rank::_OutRankNum(players));

  // A promotion is coming into a list from outside, and a rise is a better place within it. The
  // city's place goes from none to 1 in each case but counts in the last one alone, where he is no
  // longer in the world's list.
  const struct {
    int worldBefore, worldAfter, cityAfter;
    bool promoted, risen, cityPromoted;
  } cases[] = {{12, 7, 1, false, true, false},
               {FishRankData::None, 7, 1, true, false, false},
               {7, 7, 1, false, false, false},
               {7, FishRankData::None, 1, false, false, true}};
  for (const auto& one : cases) {
    // Clears the flags of the case before, which would otherwise still be set.
    State().Restore();
    State().WorldRank = one.worldBefore;
    State().LastWorldRank = one.worldAfter;
    State().LastCityRank = one.cityAfter;
    Rank::_JudgeRankChange();
    EXPECT_EQ(one.promoted, State().PromotedWorld);
    EXPECT_EQ(one.risen, State().RankUpWorld);
    EXPECT_EQ(one.cityPromoted, State().PromotedCity);
  }
}

TEST_F(Ranks, ARaceGoesOnWithoutPicturesThatDontCome) {
  const Ref<LoadHeadImage> heads = Node::New("heads")->Add<LoadHeadImage>();
  ResRaceResult result;
  int shown = 0;
  const auto show = [&shown] { ++shown; };
  // The fourth number is the picture: 3 is built in, so nothing has to be asked for and the
  // callback comes at once. The 100 further down has to be fetched.
  result.Top10 = {Ptr<UserRace>::New(UserRace{20001, 1, 1, 3, "A", 1})};
  Rank::GetOtherHead2(result, show);
  EXPECT_EQ(1, shown) << "all have built-in ones";
  for (int uid = 20002; uid < 20005; ++uid) {
    result.LR15.push_back(Ptr<UserRace>::New(UserRace{uid, 1, 1, 100, "B", 1}));
  }
  Rank::GetOtherHead2(result, show);
  // The question is on its way, so the callback has to wait for the answer.
  EXPECT_EQ(1, shown);
  drive::Run(1);
  EXPECT_EQ(2, shown) << "nobody has made one";
  peer().isSilent = true;
  Rank::GetOtherHead2(result, show);
  // Three pictures are asked for and none comes. The race must go on after the first wait instead
  // of waiting for each of them in turn.
  drive::Run(10);
  EXPECT_EQ(3, shown) << "one silence is enough";
}

// --- The list

TEST_F(Ranks, TheBookLeadsToTheLists) {
  Node::New("models")->Add<CreateFishing>();
  Rank::canGet = true;
  // The lists are laid into the cache under the key that the book will ask for, so the window
  // finds them without a server. This has to be done before the window opens.
  FishRankData::FishStrLast = std::string(kFish) + "book";
  Rank::Fish_Cache = Ptr<FishRkInfo>::New();
  Rank::Fish_Cache->t5 = List(100, 40);
  Rank::Fish_Cache->t1 = List(50, 2);
  // They weigh from 61 down to 32, and the nation's fiftieth weighs 50. Place 12 has 62 - 12 = 50,
  // so the line between promoted and not lies below it.
  Rank::Fish_Cache->t2 = List(30, 8, 62);  // twelve of them are as heavy as the last one of the nation
  State().WorldRank = 40;
  State().ProvinceRank = 8;
  const Ref<ViewTiny_HandBookFish> fish = ViewTiny_HandBookFish::Instance();
  fish->Show(kFish);
  drive::Run(0.5F);
  drive::Picture("ranks_book");
  Press<ViewTiny_HandBookFish>("m_btnFishRank");
  drive::Run(2);
  const Ref<Node> window = SingleView<ViewTiny_FishRank>::Living()->node();
  const Ref<ScrollView> view = window->FindDeep("ScrollView")->Get<ScrollView>();
  const auto grid = window->FindDeep("grid");
  // Gives an empty Ref if no row has that text, so the caller has to check it before use.
  const auto rowOf = [grid](std::string_view label, std::string_view text) {
    for (const Ref<Node>& row : grid->children()) {
      if (TextOf(row, label) == text) return row;
    }
    return Ref<Node>();
  };
  drive::Picture("ranks_world");
  // The list opens at the player's own row: 39 rows of 75 stand above the fortieth.
  EXPECT_NEAR(39 * 75, view->node()->localPosition().y, 0.1F);
  const Ref<Node> own = rowOf("Name", "Finn");
  ASSERT_TRUE(own);
  EXPECT_EQ("BG_User", own->FindDeep("MainBG")->Get<Sprite>()->sprite);
  EXPECT_EQ("40", TextOf(own, "m_rankLbl"));

  EXPECT_TRUE(drive::Tap(window->FindDeep("province")));
  drive::Run(2);
  drive::Picture("ranks_province");
  const Ref<Node> mark = rowOf("Promoted", LocalizationFishS::Get("_PromotedNation"));
  ASSERT_TRUE(mark);
  // The mark comes after twelve rows, so at -900.
  EXPECT_EQ(12 * -75, mark->localPosition().y);
  EXPECT_TRUE(drive::Tap(window->FindDeep("city")));
  drive::Run(1);
  EXPECT_EQ(0U, grid->childCount()) << "no list has come";
  Press<ViewTiny_FishRank>("m_btnClose");
  EXPECT_FALSE(IsOpen<ViewTiny_FishRank>());
  // The fish was hidden while the ranking covered it and has to be back once that is closed.
  EXPECT_TRUE(fish->node()->FindDeep("m_tmFishModParent")->active());
}

TEST_F(StartedGame, TheHarbourLeadsToTheRankingOfTheLastFish) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/hero.json");
  ASSERT_TRUE(Start());
  const Ref<Node> menu = UI_HouseMenu::Instance->node();
  // Rank::canGet is still false here, so the menu has no way into the rankings.
  EXPECT_FALSE(menu->FindDeep("FishRankParent")->active()) << "nobody keeps rankings";
  Rank::canGet = true;
  SaveData_User& player = *zq_UserInfo::UserData();
  player.LastFish = kFish;
  player.LastFishUp = 3;
  // The harbour asks under another word than the book, so the cache needs this key.
  FishRankData::FishStrLast = std::string(kFish) + "housemenu";
  Rank::Fish_Cache = Ptr<FishRkInfo>::New();
  Rank::Fish_Cache->t5 = ListWith(player.m_iUID, 20, 1);
  zq_UserInfo::FishRankData->WorldRank = 1;
  LangS::eLan(Language::Lan_Chinese);
  // The menu was built while there were no rankings. It has to look again before its button can be
  // tapped.
  UI_HouseMenu::Instance->BtnClickCtrl();
  UI_HouseMenu::Instance->RankChange(ERankChange::Up);
  drive::Run(1);
  drive::Picture("ranks_harbour");
  EXPECT_TRUE(drive::Tap(menu->FindDeep("btnFishRank")));
  drive::Run(2);
  const Ref<ViewTiny_FishRank> window = SingleView<ViewTiny_FishRank>::Living();
  ASSERT_TRUE(window && window->Running());
  drive::Picture("ranks_last_fish");
  EXPECT_TRUE(drive::Tap(window->node()->FindDeep("btn_GoFishBook")));
  drive::Run(5);
  // The Ref turns false once its window is gone, so this tells that the ranking has closed behind
  // the book.
  EXPECT_FALSE(window);
  EXPECT_FALSE(menu->FindDeep("FishRankArrowUp")->active()) << "he has seen it";
  const Ref<ViewTiny_FishBook> book = SingleView<ViewTiny_FishBook>::Living();
  ASSERT_TRUE(book && book->Running());
  // The book must open at the page of this fish, not at its beginning.
  EXPECT_EQ(1, book->page());
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
}

// --- After a catch

// The places in the five slots, his own with a star.
std::vector<std::string> Slots(const Ref<Node>& window) {
  std::vector<std::string> slots(5);
  const std::vector<Ref<FishRankItem>> rows = window->AllBelow<FishRankItem>();
  for (const Ref<FishRankItem>& row : rows) {
    // Rows lie 80 apart and downwards, so a height of -160 is slot 2. Rounding forgives small
    // remains of the movement.
    const auto slot = static_cast<std::size_t>(std::lround(row->node()->localPosition().y / -80));
    // Also leaves out rows above the first slot: their negative number becomes a huge one without
    // a sign.
    if (slot >= slots.size()) continue;
    const Ref<Node> medal = row->node()->FindDeep("Rank_1");
    // The best places show a medal instead of a number, and its picture's name ends with the
    // place: "icon/medal_1" gives "1".
    const std::string place = medal->active() ? medal->Below<Sprite>()->sprite.substr(std::strlen("icon/medal_"))
                                              : row->node()->FindDeep("m_rankLbl")->Get<Label>()->text();
    EXPECT_EQ("", slots[slot]) << "two rows in one slot";
    // The player's own row is the last one below the window, and this order is what earns it the
    // star.
    slots[slot] = (row == rows.back() ? "*" : "") + place;
  }
  return slots;
}

TEST_F(Ranks, ThePlayersRowClimbsToItsNewPlace) {
  const int none = FishRankData::None;
  // The numbers are the list's length and the place before and after. He ends in the middle slot
  // where there is room, as at 10 with 8 and 9 above. Near either end the rows stay within the
  // list.
  const struct {
    int listed, before, after;
    std::vector<std::string> slots;
  } cases[] = {
      {20, 3, 1, {"*1", "2", "3", "4", "5"}},          {20, 12, 11, {"8", "9", "10", "*11", "12"}},
      {20, none, 1, {"*1", "2", "3", "4", "5"}},       {20, none, 2, {"1", "*2", "3", "4", "5"}},
      {20, 15, 10, {"8", "9", "*10", "11", "12"}},     {20, 12, 10, {"8", "9", "*10", "11", "12"}},
      {20, none, 20, {"16", "17", "18", "19", "*20"}}, {3, none, 4, {"1", "2", "3", "*4", ""}},
      {3, none, 1, {"*1", "2", "3", "4", ""}},         {5, none, 4, {"1", "2", "3", "*4", ""}},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(std::to_string(one.before) + " to " + std::to_string(one.after));
    State().Restore();
    State().WorldRank = one.before;
    State().LastWorldRank = one.after;
    State().OldArrWorld = List(one.listed, one.before);
    // Someone who had no place makes the list one longer. With 3 listed and none before, four rows
    // are shown and the fifth slot stays empty.
    State().NewListWorld = List(one.listed + (one.before == none ? 1 : 0), one.after);
    const Ref<ViewTiny_SuccessFishRank> window = SingleView<ViewTiny_SuccessFishRank>::Instance();
    window->Open(RankIn::World);
    drive::Run(0.4F);
    // The climb from 15 to 10 is pictured at its start, on its way after 0.7 seconds and at its
    // end after 3.
    if (one.before == 15) drive::Picture("ranks_before");
    drive::Run(0.3F);
    if (one.before == 15) drive::Picture("ranks_between");
    drive::Run(2.3F);
    if (one.before == 15) drive::Picture("ranks_after");
    EXPECT_EQ(one.slots, Slots(window->node()));
    // Closed with a moment to spare, so the next case opens the window from the beginning.
    window->Out();
    drive::Run(0.1F);
  }
}

}  // namespace
}  // namespace game
