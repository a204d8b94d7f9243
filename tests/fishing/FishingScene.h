// A player at a fishing place, from the game's real start on and with a server in this process:
//
//   TEST_F(FishingScene, AFlickCasts) {
//     ASSERT_TRUE(Enter());
//     ASSERT_TRUE(drive::Until([] { return GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameWait_R; }));
//     drive::Picture("waiting");
//   }
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/resources.h"
#include "engine/testing.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "items/ViewTiny_DropItemShow.h"
#include "net/session/URL.h"
#include "player/zq_UserInfo.h"
#include "scene/place/places.h"
#include "server/client.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

// In the house, ready for a tap: the notices, hubs and offers of a day's first start have been put away. `Arrive`
// leaves them to tests that are about them.
class StartedGame : public ::testing::Test {
 protected:
  // Players come with any level; the lesson on races would begin for those who have none behind them.
  StartedGame() { TeachRaces(false); }
  void TeachRaces(bool isTaught) const {
    server::Order(server, isTaught ? R"(login {"AorBTutRace":0})" : R"(login {"AorBTutRace":1})");
  }

  bool Start() { return Start(server.port()); }
  static bool Start(int port) { return Arrive(port) && PutAwayWhatOpens(); }

  bool Arrive() { return Arrive(server.port()); }
  static bool Arrive(int port) {
    Resources::assets(SOURCE_DIR "/assets");
    URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(port));
    Scene::Load("Start");
    const bool isThere = drive::Until([] { return Scene::active() == "UIMain"; });
    drive::Run(4);  // the camera flies in, and the menu follows
    return isThere;
  }

  const server::RunningServer server{Files::NewTemporaryFolder(), SOURCE_DIR "/assets/Config/dataIn.json"};

 public:
  static bool PutAwayWhatOpens();
};

class FishingScene : public StartedGame {
 public:
  static bool IsReady() {
    const Ref<FSMManager>& scene = FSMManager::Instance;
    return scene && scene->ingameCoreCtrl && scene->ingameCoreCtrl->m_bLoadingEnd && scene->IsReadyState();
  }

 protected:
  // Something may have come up with the fish, and shows above the result.
  static void PutAwayTheDrop() {
    if (SingleView<ViewTiny_DropItemShow>::IsLifeOn(true)) drive::Tap({0, -500});
    drive::Run(1);
  }

  // Ready for a cast. False when the way there has failed; the log says why.
  bool Enter(int place = 1) {
    if (!Start()) return false;
    ZqUtil::GoFishing(place, false, true, "");
    return GetReady();
  }
  // Until a flick casts.
  static bool GetReady() {
    const bool isThere = drive::Until([] { return IsReady(); });
    drive::Run(1);  // the bars slide in
    DeclineThePack();
    return isThere;
  }
  // With which a new place greets him.
  static void DeclineThePack();
};

}  // namespace game
