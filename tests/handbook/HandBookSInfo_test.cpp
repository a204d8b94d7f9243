/*
 * Checks how the fish book works out, from the player's catch records, how many fish are ready for
 * a place's next star, and which grades it shows for places and single fish. The one test fills
 * the shared static tables and user data, then lands fish: each landing adds a record and tells
 * the book about it. The steps build on each other, so a fish landed earlier counts in all the
 * checks after it.
 */
#include "handbook/HandBookSInfo.h"

#include <gtest/gtest.h>

#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"

namespace game {
namespace {

TEST(HandBook, CountsWhatIsReadyForTheNextStar) {
  for (int i = 0; i < 9; ++i) {
    zq_GameData::ListHandBook.push_back(Ptr<zq_HandBookMainData>::New());
    zq_GameData::ListHandBook.back()->m_iFishCount = 2;
  }
  zq_UserInfo::Instance().LoadWithNet(SaveData());
  HandBookSInfo& book = HandBookSInfo::Instance();
  const auto land = [&](const char* fish, int grade) {
    zq_UserInfo::UserData()->m_listRecord.push_back(Ptr<FishingRec>::New(FishingRec{fish, grade, 0, 0, "", 0, 1}));
    book.UpdateAchvHandbook(fish);
  };
  land("Fish_01_02_01", 2);
  land("Fish_01_02_01", 4);  // the first record counts
  land("Fish_10_01_01", 4);  // of no place in the book

  EXPECT_FALSE(book.GetLevelFishGrade(2));
  EXPECT_EQ(1, HandBookSInfo::CompleteNum);
  EXPECT_EQ(2, HandBookSInfo::TotalNum);
  EXPECT_EQ(0, book.GetCurGrade("01_02"));

  land("Fish_01_02_02", 1);
  const struct {
    int stars, next, ready;
    bool canTake;
  } cases[] = {{0, 1, 2, true}, {1, 2, 2, true}, {2, 3, 1, false}, {4, 5, 0, false}, {5, 6, 2, false}};
  for (const auto& c : cases) {
    zq_UserInfo::m_dicHandbookInfo.Set("2", Ptr<HandbookInfo>::New(HandbookInfo{c.stars}));
    // This call has to come first: besides its answer it leaves the next star and the number of
    // ready fish in static fields, which the next two lines read. The two fish have grades 2 and
    // 1, so with two stars taken just one of them is ready for the third, and it can't be taken.
    EXPECT_EQ(c.canTake, book.GetLevelFishGrade(2)) << c.stars;
    EXPECT_EQ(c.next, HandBookSInfo::StarCurrent);
    EXPECT_EQ(c.ready, HandBookSInfo::CompleteNum) << c.stars;
  }
  EXPECT_EQ(2, book.GetCurGrade("01_02"));
  EXPECT_EQ(0, book.GetCurGrade("10_01"));
  EXPECT_EQ(2, book.GetPlaceDGradeComplete("HandBook01_02"));
  EXPECT_EQ(2, book.GetPlacesTotalCompleteNum());

  const auto entry = Ptr<zq_HandBookSubData>::New();
  entry->m_strSubBookFishID = "Fish_01_02_02";
  zq_GameData::ListHandBook[1]->m_subDataList = {entry};
  book.Init();
  EXPECT_EQ(1, book.GetHBInfoParam("Fish_01_02_02")->m_iGrade);
  // Changing the record doesn't touch the book's entry by itself; the update below carries the new
  // grade over.
  zq_UserInfo::UserData()->m_listRecord.back()->Grade = 3;
  book._UpdateSubFishData(*entry);
  EXPECT_EQ(3, book.GetHBInfoParam("Fish_01_02_02")->m_iGrade);
  EXPECT_FALSE(book.GetHBInfoParam("Fish_01_02_03"));
}

}  // namespace
}  // namespace game
