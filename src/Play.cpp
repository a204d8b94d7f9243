#include "Play.h"

#include <malloc.h>
#include <sys/resource.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <string_view>
#include <thread>

#include "boot/GlobeBundle.h"
#include "boot/PreStart.h"
#include "boot/View_GameStartLoading.h"
#include "debug/Beginner.h"
#include "debug/Tools.h"
#include "engine/clock.h"
#include "engine/frame.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/sound.h"
#include "engine/system/log_file.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/window.h"
#include "net/session/NetLogin.h"
#include "net/session/URL.h"
#include "platform/Till.h"
#include "platform/ios/AppleReqPfuS.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/mask/View_Masks.h"

namespace game {

namespace {

constexpr const char* kFirstScene = "Start";
constexpr const char* kFirstPlace = "Place_1";  // where new players stand after the start
constexpr const char* kHarbour = "UIMain";      // and all others

// This run may be told where its server is, as "host:port": the game server itself, or one that knows it.
void ChooseServer() {
  constexpr std::pair<const char*, ServerMode> variables[] = {{"FISHING_SERVER", ServerMode::Local},
                                                              {"FISHING_ROUTE", ServerMode::OnlineRealease}};
  for (const auto& [name, mode] : variables) {
    const char* address = std::getenv(name);
    if (address && !URL::Use(mode, address)) Log::Error(std::string(name) + " is no address: " + address);
  }
  if (const char* notices = std::getenv("FISHING_NOTICE")) URL::UseNotices(notices);
  if (const char* switches = std::getenv("FISHING_SWITCHES")) AppleReqPfuS::_strURL = switches;
  if (const char* payments = std::getenv("FISHING_PAY")) Till::Use(payments);
}

// --- Without a window

std::atomic<int> faults = 0;
double working = 0;  // seconds that the frames themselves took

// As the window shows it: a frame every sixtieth of a second.
void StepInTime() {
  const double began = Clock::Elapsed();
  Frame::Step(Time::StandardFrame);
  const double took = Clock::Elapsed() - began;
  working += took;
  std::this_thread::sleep_for(std::chrono::duration<double>(Time::StandardFrame - took));
}

bool HasArrived() {
  return (Scene::active() == kFirstPlace || Scene::active() == kHarbour) && !View_GameStartLoading::Instance &&
         !View_Masks::IsLock();
}

int PeakMegabytes() {
  rusage usage{};
  ::getrusage(RUSAGE_SELF, &usage);
  return static_cast<int>(usage.ru_maxrss / 1024);
}

// From the first scene to the water, where new players begin, or to the harbour.
bool CheckStart() {
  constexpr double longest = 90;
  Scene::Load(kFirstScene);
  while (!HasArrived() && Clock::Elapsed() < longest && !Frame::quitting()) StepInTime();
  if (!HasArrived()) {
    std::printf("The start stopped at %.0f%% in scene %s, connection stage %s\n", 100 * PreStart::GameLoadPercent,
                Scene::active().c_str(), EnumName(NetLogin::EConnStage.load()).c_str());
    return false;
  }
  std::printf("The %s stands after %.2f s, %.2f s of it at work, %.2f s of all processors, with %d MB at most\n",
              Scene::active() == kHarbour ? "harbour" : "first place", Clock::Elapsed(), working,
              static_cast<double>(std::clock()) / CLOCKS_PER_SEC, PeakMegabytes());
  return true;
}

// The first rounds, lessons and all, by touches alone.
bool CheckFirstCatches() {
  constexpr int enough = 15;
  constexpr double longest = 20 * 60;
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  const double began = Time::real();
  Beginner beginner;
  for (int frame = 0; player->m_nCatchCnt < enough && Time::real() - began < longest; ++frame) {
    beginner.Step();
    // Faster than life, but the server has to keep pace.
    View_Masks::IsLock() || frame % 8 == 0 ? StepInTime() : Frame::Step(Time::StandardFrame);
  }
  std::printf("A beginner has caught %d fish after %.0f s and reached level %d\n", player->m_nCatchCnt,
              Time::real() - began, player->m_nLevel());
  return player->m_nCatchCnt >= enough;
}

// Every other scene has to load and run for some frames.
bool CheckScenes() {
  std::vector<std::string> rest = Scene::names();
  std::erase_if(rest, [](const std::string& name) {
    return name == kFirstScene || name == kFirstPlace || name == GlobeBundle::LOADING;
  });
  const auto runs = [](const std::string& name) {
    Scene::Load(name);
    for (int frame = 0; frame < 10; ++frame) Frame::Step(Time::StandardFrame);
    if (Scene::active() != name) std::printf("Scene %s does not run\n", name.c_str());
    return Scene::active() == name;
  };
  const auto loaded = std::ranges::count_if(rest, runs);
  std::printf("%d of %d other scenes ran\n", static_cast<int>(loaded), static_cast<int>(rest.size()));
  return static_cast<std::size_t>(loaded) == rest.size();
}

int Check(bool onlyStart) {
  Log::Listen([](LogKind kind, const std::string& line) {
    if (kind == LogKind::Info) return;
    std::fprintf(stderr, "%s\n", line.c_str());
    if (kind == LogKind::Error) ++faults;
  });
  const bool isWhole =
      CheckStart() && (onlyStart || (Scene::active() == kFirstPlace && CheckFirstCatches() && CheckScenes()));
  if (faults > 0) std::printf("%d faults\n", faults.load());
  Frame::Quit();
  return isWhole && faults == 0 ? 0 : 1;
}

}  // namespace

int Play(int count, char** words) {
  // Pictures come and go, and several threads paint them: what one took goes back to the system at once. What
  // each frame takes and gives back again stays.
  ::mallopt(M_MMAP_THRESHOLD, 1 << 20);
  ::mallopt(M_TRIM_THRESHOLD, 32 << 20);
  ::mallopt(M_ARENA_MAX, 2);  // heaps for what is small; else each thread has one of its own
  const std::string_view option = count > 1 ? words[1] : "";
  const bool onlyStart = option == "--start", isCheck = onlyStart || option == "--check";
  if (!isCheck) KeepLog(Resources::dataFolder() + "/game.log", option == "--log");
  ChooseServer();
  if (isCheck) return Check(onlyStart);
  if (option == "--tools") Tools::Open();
  if (!Window::Open("Fishing")) return 1;
  Sound::Open();
  Scene::Load(kFirstScene);
  Window::Run();
  Sound::Close();
  Window::Close();
  return 0;
}

}  // namespace game
