// A new player's way through the first two chapters, from the first start on, by touches alone.
#include <fstream>
#include <iostream>

#include "boot/PreStart.h"
#include "engine/widgets.h"
#include "fishing/Angler.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "story/Newcomer.h"
#include "player/profile/SaveData_User.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"

namespace game {
namespace {

// Lets a newcomer play against a local server and prints how far he gets. The text built here sums
// up scene, round, locks, lesson, queue and open windows, and the test compares it frame by frame
// to tell progress from standstill. A quest change is tracked separately, since the situation can
// vary while the quest stays the same. The round is asked for only when GameMainCtrl has an
// instance.
std::string Situation() {
  std::string text = Scene::active();
  if (GameMainCtrl::Instance) text += ", " + EnumName(Round());
  if (View_Masks::IsLock()) text += ", locked";
  if (ViewInner_CommTops::IsInMain()) text += ", main";
  if (Time::scale() == 0) text += ", paused";
  if (Tut_Switch::IsTutMode()) text += ", lesson " + std::to_string(Tut_Switch::tutIndex);
  if (ViewQueue::IsQueue()) text += ", queue " + EnumName(ViewQueue::CurrentQueueType());
  for (const Ref<IView_Tiny>& one : IView_Tiny::StackUI()) {
    if (one) text += ", " + ClassNameOf(*one);
  }
  return text;
}

TEST(Journey, Explore) {
  const server::RunningServer server(Files::NewTemporaryFolder(), SOURCE_DIR "/assets/Config/dataIn.json",
                                     server::Newcomers::AreNew);
  Resources::assets(SOURCE_DIR "/assets");
  // The port is known once the server runs, and the address has to be in place before the first
  // scene loads.
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(server.port()));
  Scene::Load("Start");
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "Place_1" && FishingScene::IsReady(); }));
  Newcomer player;
  const double began = Time::real();
  std::string last, quest;
  const auto wall = std::chrono::steady_clock::now();
  for (int frame = 0; frame < 60 * 60 * 60; ++frame) {
    player.Step();
    if (frame % 4 == 0) Frame::AwaitDelivery(0.001F);
    drive::Frames();
    const std::string now = Situation();
    static int still = 0;
    // Counts frames in a row with the same situation; one differing frame sets it back to 0.
    still = now == last ? still + 1 : 0;
    static std::string at; static int since = 0;
    if (std::exchange(at, zq_UserInfo::UserData()->CurrQuestID) != at) since = frame;
    // The limits are in frames: 5400 without a change of situation, or 54000 within one quest.
    if (zq_UserInfo::UserData()->CurrQuestID == "Q03002" || still > 60 * 90 || frame - since > 60 * 900) {
      drive::Picture("end"); std::cout << "STOP\n"; { std::ifstream maps("/proc/self/maps"); std::string l; std::getline(maps, l); std::cout << "MAP " << l << "\n"; } break; }
    if (now != last || frame % 3600 == 0) {
      const auto& u = *zq_UserInfo::UserData();
      std::cout << int(Time::real() - began) << "s w"
                << std::chrono::duration_cast<std::chrono::seconds>(std::chrono::steady_clock::now() - wall).count()
                << " " << u.CurrQuestID << " " << u.CurrQuestProgress << " lv" << u.m_nLevel() << " n" << u.m_nCatchCnt
                << " e" << u.m_nEnergy() << ": " << now << std::endl;
      last = now;
    }
    // Adding 100000 keeps the names equally long, so they sort by time: 95 seconds gives t100095.
    if (frame % 1800 == 0) drive::Picture("t" + std::to_string(100000 + int(Time::real() - began)));
  }
}

}  // namespace
}  // namespace game
