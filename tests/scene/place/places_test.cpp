/*
 * Checks how going to a fishing place by its number sets the current place, the target scene, the
 * player's highest place and what the server is told, and how answers, quests and catches lead to
 * gifts, hints and lessons. The fixture loads an empty save, registers five places and lets a
 * scripted peer stand for the server. The tests then call ZqUtil and read the singletons and
 * static fields it changes, so the order of calls within a test matters.
 */
#include "scene/place/places.h"
#include "aquarium/screens/GuidanceType.h"
#include "aquarium/sim/tanks.h"
#include "boot/GlobeBundle.h"
#include "boot/PreStart.h"
#include "core/U.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/EventTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/lessons.h"
#include "net/session/ScriptedPeer.h"
#include "player/zq_UserInfo.h"
#include "quests/QuestType.h"
#include "scene/SceneType.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "tutorial/TutDragCtrl.h"
#include "tutorial/Tut_Switch.h"
#include "ui/stage.h"

namespace game {
using ::testing::HasSubstr;

namespace {

class WayToTheWater : public UiScene {
 protected:
  WayToTheWater() : server(ScriptedPeer::New()) {
    zq_UserInfo::Instance().LoadWithNet(SaveData());
    for (const char* id : {"Map_0001_01", "Map_0001_02", "Map_0002_01", "Map_0101_02", "Map_0104_01"}) {
      const auto place = Ptr<zq_MapData>::New();
      place->m_strID = id;
      zq_GameData::m_dicPlace.Set(id, place);
    }
  }
  static SaveData_User& player() { return *zq_UserInfo::UserData(); }
  static UISceneManager& scenes() { return *UISceneManager::Instance; }
  // Where the server believes the player to be.
  std::string Told() {
    // Taking the text out leaves the peer's last message empty, so a second call without a new
    // message gives an empty string and not the old place.
    const std::string text = std::exchange(server->last, "");
    // The key with its quotes and colon is ten characters long, so the value begins at at + 10 and
    // ends before the next quote: "mapidx":"102" gives 102.
    const std::size_t at = text.find(R"("mapidx":")");
    return at == text.npos ? "" : text.substr(at + 10, text.find('"', at + 10) - at - 10);
  }
  const Ref<ScriptedPeer> server;
};

TEST_F(WayToTheWater, LeadsToTheChosenPlace) {
  int announced = 0;
  U::L("Evt_LessonEnterOver", [&announced](const std::vector<Any>&) { ++announced; });
  ZqUtil::GoFishing(4, false, true, "");
  EXPECT_EQ(1, announced);
  EXPECT_EQ(ESceneType::Fishing, GlobeBundle::ETargetScene);
  EXPECT_EQ(SCENEType::UI_InGame, scenes().GetPreScene());
  EXPECT_EQ("Map_0002_01", MapSInfo::CurPlace()->m_strID);
  EXPECT_EQ("Map_0002_01", ScenePlace::GetMapName());
  EXPECT_EQ("Map_0002_01", zq_AllPlaceSubData::GetPlaceName());
  EXPECT_EQ(4, zq_UserInfo::Instance().m_iMapIdx);
  EXPECT_EQ(4, ScenePlace::LastEnterStageIdx);
  EXPECT_EQ(4, player().MaxPlaceIdx);
  EXPECT_EQ("4", Told());
  drive::Frames(2);
  EXPECT_EQ("Loading", Scene::active());
}

TEST_F(WayToTheWater, AnEventsPlaceOpensNoOther) {
  ZqUtil::GoFishing(1, false, true, "");
  EXPECT_EQ("1", Told());
  // With true as second argument the place is an event's, and the server is told a number 100
  // higher: 2 becomes 102, and 10 below becomes 110.
  ZqUtil::GoFishing(2, true, true, "ActHero_01");
  EXPECT_EQ("102", Told());
  EXPECT_EQ("Map_0101_02", MapSInfo::CurPlace()->m_strID);
  EXPECT_EQ(102, ScenePlace::LastEnterStageIdx);
  EXPECT_EQ("ActHero_01", ScenePlace::SceneName);
  EXPECT_EQ(ESceneType::ActHero, GlobeBundle::ETargetScene);
  EXPECT_EQ(InGameSceneType::ActHero, scenes().sceneType);

  zq_ActHeroFishing::isWorldBoss = true;
  ZqUtil::GoFishing(10, true, true, "WorldBoss_01");
  EXPECT_EQ("110", Told());
  EXPECT_EQ(ESceneType::WorldBoss, GlobeBundle::ETargetScene);
  EXPECT_EQ(InGameSceneType::WorldBoss, scenes().sceneType);
  // Neither 102 nor 110 counts as progress: the highest place is still the 1 of the ordinary visit
  // at the start.
  EXPECT_EQ(1, player().MaxPlaceIdx);

  ZqUtil::GoFishing(4, false, true, "");
  ZqUtil::GoFishing(2, false, true, "");
  // Going back from 4 to 2 changes the last place entered but does not lower the highest one.
  EXPECT_EQ(2, ScenePlace::LastEnterStageIdx);
  EXPECT_EQ(4, player().MaxPlaceIdx);
}

TEST_F(WayToTheWater, TheServerTellsOfThePlacesGift) {
  // Tells the server of place 1, gives the request two frames, answers it and gives the answer two
  // more. The gift is then read under key 2, not under the place that was told.
  const auto gift = [this](const char* answer) {
    ZqUtil::_SetGLPlaceIdx(1);
    drive::Frames(2);
    server->Answer<proto::ResCurrMapIdx>(1, answer);
    drive::Frames(2);
    const Ptr<MapGifts> known = zq_UserInfo::m_dicMapSpaGift.value("2");
    return known ? known->OutTime : "none";
  };
  constexpr const char* offer = R"({"State":1,"ResADM":{},"MapGift":{"State":0,"OutTime":"later"}})";
  zq_UserInfo::m_dicMapSpaGift.clear();
  // With no entry for 2 the offer leaves none behind: an answer fills in a gift that is already
  // known but does not add one.
  EXPECT_EQ("none", gift(offer));
  zq_UserInfo::m_dicMapSpaGift.Set("2", Ptr<MapGifts>::New());
  // An empty text, broken JSON, an answer without a gift and one whose outer State is 0 must each
  // leave OutTime as it was.
  for (const char* answer : {"", "[", R"({"State":1})", R"({"State":0,"MapGift":{"OutTime":"later"}})"}) {
    EXPECT_EQ("", gift(answer)) << answer;
  }
  // The same offer that is taken in the ordinary scene below must be passed over during a race.
  scenes().sceneType = InGameSceneType::Race;
  EXPECT_EQ("", gift(offer));
  scenes().sceneType = InGameSceneType::Ordinary;
  EXPECT_EQ("later", gift(offer));
  EXPECT_FALSE(drive::Logged("There is no "));
}

TEST_F(WayToTheWater, PlacesGoByTheirNumber) {
  EXPECT_EQ("Map_0002_01", ZqUtil::GetMapDataByIndex(4)->m_strID);
  EXPECT_EQ("Map_0003_03_Name", ZqUtil::IdxGetCurrName(9));
  std::string waters;
  // Each digit stands at the position of its place, counted from 0, so the two fours belong to
  // places 3 and 6.
  for (int place = 0; place <= 11; ++place) waters += std::to_string(ZqUtil::GetWaterIndex(place));
  EXPECT_EQ("111411411111", waters);
}

TEST_F(WayToTheWater, TheHintToCastBelongsToFishingQuests) {
  const Ref<GameReelUICtrl> reel = Resources::Make("View/VInGame/Reel")->Get<GameReelUICtrl>();
  const auto quest = Ptr<zq_QuestData>::New();
  zq_GameData::m_dicMainQuest.Set("Q", quest);
  player().CurrQuestID = "Q";
  // Between calls the style changes only in the quest record already registered, so
  // PressToCastCtrl has to look at the current quest each time.
  const auto isShown = [&](QuestStyle style, bool wanted) {
    quest->m_iStyle = +style;
    ZqUtil::PressToCastCtrl(wanted);
    return reel->IsPressToCast();
  };
  EXPECT_FALSE(isShown(QuestStyle::Fishing, true));  // in the house
  SceneType::Current = "InGame";
  EXPECT_TRUE(isShown(QuestStyle::Fishing, true));
  EXPECT_FALSE(isShown(QuestStyle::Fishing, false));
  EXPECT_TRUE(isShown(QuestStyle::Fishing, true));
  // The hint is showing since the check above, so this also proves that a quest of another style
  // takes it away.
  EXPECT_FALSE(isShown(QuestStyle::Aqua, true));
}

TEST_F(WayToTheWater, TheLessonOnJumpsFollowsTheEleventhCatch) {
  const Ref<FSMManager> round = FSMManager::Instance = Node::New("GameManager")->Add<FSMManager>();
  for (const int catches : {10, 12, 11}) {
    // The check comes before the new count is set, so each round judges the one before it: 10 and
    // 12 must start nothing. 11 stands last because it does start the lesson, which is checked
    // after the loop.
    EXPECT_FALSE(Tut_Switch::sm_bTutorialDrag || round->tutDragCtrl);
    player().m_nCatchCnt = catches;
    ZqUtil::TutSuccessToCtrl();
  }
  EXPECT_TRUE(Tut_Switch::sm_bTutorialDrag && round->tutDragCtrl->bIsReady);
  ZqUtil::TutScriptCtrl();
  EXPECT_FALSE(Tut_Switch::sm_bTutorialDrag);
}

TEST(AquariumGuidance, IsTheSumOfItsHints) {
  using enum GuidanceType;
  EXPECT_TRUE(ZqUtil::AquaGuidanceTypeIncludeOr(6, {FullGreaterAquaFhMax, Task}));
  EXPECT_FALSE(ZqUtil::AquaGuidanceTypeIncludeOr(8, {FullNotMoreAquaFhMax}));
  // With no hints to look for the answer is false, although the sum is not zero.
  EXPECT_FALSE(ZqUtil::AquaGuidanceTypeIncludeOr(8, {}));
}

}  // namespace
}  // namespace game
