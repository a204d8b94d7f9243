/*
 * Checks which place a player's level opens next, and how visits are counted within a run. The
 * first test fills the shared place table before it asks; the second moves a static count forward.
 */
#include <gtest/gtest.h>

#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"

namespace game {
namespace {

TEST(Places, OpenWithThePlayersLevel) {
  int level = 0;
  for (const char* id : MapSInfo::Places) {
    const auto place = Ptr<zq_MapData>::New();
    place->m_strID = id;
    // The levels needed are 10, 20, 30 and so on. Level 49 therefore meets four places, and the
    // fifth, Map_0002_02, comes next.
    place->m_iRequireLv = level += 10;
    zq_GameData::m_dicPlace.Set(id, place);
  }
  zq_UserInfo::Instance().LoadWithNet(SaveData());
  const auto next = [](int level) {
    zq_UserInfo::UserData()->m_nLevel(level);
    const Ptr<zq_MapData> place = MapSInfo::NextOpenPlace();
    return std::to_string(MapSInfo::GetCurrMaxPlaceIndex()) + " " + (place ? place->m_strID : "none");
  };
  EXPECT_EQ("1 none", next(1));
  EXPECT_EQ("1 Map_0001_02", next(10));
  EXPECT_EQ("4 Map_0002_02", next(49));
  // Level 90 reaches the ninth place, and the answer is that place itself, not a tenth.
  EXPECT_EQ("9 Map_0003_03", next(90));
}

TEST(Places, CountTheVisitsOfThisRun) {
  // The answer is true after exactly one counted visit: false before it and false again after the
  // second.
  EXPECT_FALSE(ScenePlace::LessSceneNum(1));
  ScenePlace::LastEnterStageIdx = 2;
  ScenePlace::AddSceneNum();
  EXPECT_TRUE(ScenePlace::LessSceneNum(1));
  ScenePlace::AddSceneNum();
  EXPECT_FALSE(ScenePlace::LessSceneNum(1));
}

}  // namespace
}  // namespace game
