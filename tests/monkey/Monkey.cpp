#include "monkey/Monkey.h"

#include <sys/resource.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <iostream>
#include <sstream>

#include "aquarium/sim/AquaSave.h"
#include "aquarium/sim/UAquaData.h"
#include "data/Equip.h"
#include "debug/TestFishForTop.h"
#include "engine/device.h"
#include "engine/text.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "fishing/results/IViewInGame_Success.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/AccountX.h"
#include "net/session/NetLogin.h"
#include "server/players/Rules.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"

namespace game {

using namespace std::string_literals;

namespace {

constexpr const char* kGo = "m_btnGoFishing1";  // from the house to the globe

std::string PathOf(Ref<Node> node) {
  std::string path = node->name();
  for (int parts = 1; parts < 4 && (node = node->parent()); ++parts) path = node->name() + "/" + path;
  return path;
}

Vec2 Middle(const Ref<Node>& node) {
  const Ref<BoxCollider> area = node->Get<BoxCollider>();
  return Screen::ToPixels(Vec2(node->ToWorld(Vec3(area ? (area->boxMin() + area->boxMax()) / 2.0F : Vec2(0), 0))));
}

bool IsReachable(const Ref<Node>& node) {
  if (!node || !node->active()) return false;
  const Vec2 at = Middle(node), size = Screen::ToPixels({0, 0}) * 2.0F;
  return at.x > 1 && at.y > 1 && at.x < size.x - 1 && at.y < size.y - 1 && Touch::Find(at) == node;
}

template <class Test>
Ref<Node> Reachable(const std::vector<Ref<Node>>& buttons, Test test) {
  for (const Ref<Node>& one : buttons) {
    if (test(one) && IsReachable(one)) return one;
  }
  return nullptr;
}

// What he may tap.
std::vector<Ref<Node>> Buttons() {
  std::vector<Ref<Node>> nodes;
  const auto add = [&nodes](const auto& widgets) {
    for (const auto& one : widgets) nodes.push_back(one->node());
  };
  add(Node::FindTypes<ClickDad>());
  add(Node::FindTypes<InputField>());
  add(Node::FindTypes<Toggle>());
  add(Node::FindTypes<PopupList>());
  add(Node::FindTypes<Slider>());
  return nodes;
}

// "m_raceItem(Clone)/m_btnGo#2" is the second one that he can reach.
Ref<Node> Button(const std::string& name) {
  const std::size_t end = std::min(name.find('#'), name.size());
  int number = end < name.size() ? Text::Int(name.substr(end + 1)) : 1;
  return Reachable(Buttons(), [&number, path = name.substr(0, end)](const Ref<Node>& one) {
    return PathOf(one).ends_with(path) && (number == 1 || (IsReachable(one) && --number == 0));
  });
}

std::string NameOf(const Ref<Node>& button) {
  const std::string path = PathOf(button);
  int number = 0;
  for (const Ref<Node>& one : Buttons()) {
    if (PathOf(one) != path || !IsReachable(one)) continue;
    ++number;
    if (one == button) break;
  }
  return number > 1 ? path + "#" + std::to_string(number) : path;
}

std::string TopWindow() {
  const auto& stack = IView_Tiny::StackUI();
  const auto top =
      std::find_if(stack.rbegin(), stack.rend(), [](const Ref<IView_Tiny>& one) { return one.operator bool(); });
  return top == stack.rend() ? "" : ClassNameOf(**top);
}

bool IsHome() {
  return Scene::active() == "UIMain" && ViewInner_CommTops::IsInMain() && !View_Masks::IsLock() &&
         TopWindow().empty() && IsReachable(Node::FindActive(kGo));
}
// A boss's result lies over a round that is ready again.
bool IsAtWater() {
  const Ref<IViewInGame_Success>& result = IViewInGame_Success::Living;
  return FishingScene::IsReady() && !View_Masks::IsLock() && !(result && result->node()->active());
}
bool IsFighting() {
  return GameMainCtrl::Instance && (Round() == FSMRule::GameHook_R || Round() == FSMRule::GameFighting_R);
}

std::vector<float> Numbers(const std::string& text) {
  std::vector<float> numbers;
  for (const std::string& one : Text::Split(text, " ")) numbers.push_back(Text::Float(one));
  return numbers;
}

void AddParts(Map<std::string, int>& coins, const PsionicFishMap& spirits) {
  for (const auto& [id, spirit] : spirits) coins.Set("parts of " + id, spirit->Debris);
}

std::vector<std::string> Belongings(const UserBase& base, const std::vector<Ptr<Equip>>& items,
                                    const Map<std::string, int>& coins) {
  std::vector<std::string> lines = {
      "gold " + std::to_string(base.Gold),           "jewels " + std::to_string(base.Jewel),
      "fish coins " + std::to_string(base.FishCoin), "energy " + std::to_string(base.Energy),
      "experience " + std::to_string(base.Exp),      "event coins " + std::to_string(base.ActivityCoin)};
  for (const auto& [coin, count] : coins) {
    if (count > 0) lines.push_back(coin + " " + std::to_string(count));
  }
  for (const Ptr<Equip>& item : items) {
    if (item->Count > 0) {
      lines.push_back(item->ID + " " + std::to_string(item->Count) + ", level " + std::to_string(item->UpgLv));
    }
  }
  std::ranges::sort(lines);
  return lines;
}

}  // namespace

// --- Time

void Monkey::Frames(int count) {
  constexpr int together = 4;  // the server looks at its timers every other millisecond
  for (int i = 0; i < count; ++i) {
    // The server doesn't get slower with the device.
    const float behind = m_frame - Time::StandardFrame;
    if (behind > 0 || Time::frame() % together == 0) Frame::AwaitDelivery(std::max(behind, 0.001F));
    drive::Frames(1, m_frame);
    m_seconds += m_frame;
  }
}

void Monkey::Play(double seconds) {
  for (double end = m_seconds + seconds; m_seconds < end;) {
    if (m_isSkilled) m_player.StepFight();
    Frames(1);
  }
  m_player.Hold(false);
}

bool Monkey::PlayUntil(const std::function<bool()>& condition, double seconds) {
  for (double end = m_seconds + seconds; m_seconds < end && !condition();) Play(0.1);
  return condition();
}

bool Monkey::AnswerUntil(const std::function<bool()>& condition, double seconds) {
  for (double end = m_seconds + seconds; m_seconds < end && !condition();) {
    m_player.Step();
    Frames(1);
  }
  m_player.Hold(false);
  return condition();
}

// --- What he can do

struct Monkey::Verb {
  const char* name;
  bool (*run)(Monkey& player, const std::string& what);
};

const Monkey::Verb Monkey::kVerbs[] = {
    {"tap",
     [](Monkey& player, const std::string& what) {
       const auto isThere = [&what] { return Button(what).operator bool(); };
       // Somebody may have something to say first.
       for (int tries = 0; tries < 4 && !player.PlayUntil(isThere, 2); ++tries) {
         player.Touch(Screen::ToPixels({0, tries % 2 == 0 ? 0.0F : -500.0F}));  // bubbles, and beside a window
       }
       const Ref<Node> button = Button(what);
       if (!button) return false;
       player.Touch(Middle(button));
       return true;
     }},
    {"twice",  // as quickly as a finger can
     [](Monkey& player, const std::string& what) {
       const Ref<Node> button = Button(what);
       if (!button) return false;
       const Vec2 place = Middle(button);
       return player.Touch(place), player.Touch(place), true;
     }},
    {"both",  // with two fingers: "m_btnMailBox|m_btnBag"
     [](Monkey& player, const std::string& what) {
       std::vector<Vec2> places;
       for (const std::string& one : Text::Split(what, "|")) {
         if (const Ref<Node> button = Button(one)) places.push_back(Middle(button));
       }
       for (std::size_t i = 0; i < places.size(); ++i) Touch::Press(places[i], static_cast<int>(i));
       player.Frames(2);
       for (std::size_t i = 0; i < places.size(); ++i) Touch::Release(places[i], static_cast<int>(i));
       player.Frames(2);
       return !places.empty();
     }},
    {"at",
     [](Monkey& player, const std::string& what) {
       const auto at = Numbers(what);
       player.Touch(Screen::ToPixels({at.at(0), at.at(1)}));
       return true;
     }},
    {"drag",
     [](Monkey&, const std::string& what) {
       const auto way = Numbers(what);
       drive::Drag(Vec2(way.at(0), way.at(1)), Vec2(way.at(2), way.at(3)));
       return true;
     }},
    {"back",
     [](Monkey& player, const std::string&) {
       Touch::PressBack();
       player.Frames(1);
       return true;
     }},
    {"cast",
     [](Monkey&, const std::string&) {
       drive::Drag(kReel, kReel + Vec2(0, 300));
       return true;
     }},
    {"land", [](Monkey& player, const std::string&) { return player.EndFight(true); }},
    {"lose", [](Monkey& player, const std::string&) { return player.EndFight(false); }},
    {"doubt", [](Monkey&, const std::string&) { return NetLogin::Doubt(), true; }},  // an answer has got lost
    {"species",  // that bites from now on; none: any
     [](Monkey&, const std::string& what) {
       TestFishForTop::bEnhanceTestFishId = !what.empty();
       TestFishForTop::_strCurrFishId = what;
       return true;
     }},
    {"beaten",  // the fish on the line has no strength left
     [](Monkey& player, const std::string&) {
       if (!player.PlayUntil([] { return Round() == FSMRule::GameFighting_R; }, 10)) return false;
       TargetFishing::m_fCurHP = 0;
       return true;
     }},
    {"wait",
     [](Monkey& player, const std::string& what) {
       player.m_isSkilled = false;
       player.Play(Text::Float(what));
       return true;
     }},
    {"play",
     [](Monkey& player, const std::string& what) {
       player.m_isSkilled = true;
       player.Play(Text::Float(what));
       return true;
     }},
    {"enter",
     [](Monkey& player, const std::string& what) {
       ZqUtil::GoFishing(Text::Int(what), false, true, "");
       return player.PlayUntil(&IsAtWater, 60);
     }},
    // The server
    {"order",
     [](Monkey& player, const std::string& what) {
       if (player.m_host.isThere()) player.m_host.Order(what);
       return player.m_host.isThere();
     }},
    {"start", [](Monkey& player, const std::string&) { return player.m_host.Start(), true; }},
    {"stop", [](Monkey& player, const std::string&) { return player.m_host.Stop(), true; }},
    {"kill", [](Monkey& player, const std::string&) { return player.m_host.Kill(), true; }},
    {"later",
     [](Monkey& player, const std::string& hours) {
       Clock::Hold(DateTime::UtcNow().AddHours(Text::Float(hours)));
       return player.Do("order clock " + DateTime::UtcNow().Text("yyyy-MM-dd HH:mm:ss"));
     }},
    // The device
    {"anew", [](Monkey& player, const std::string&) { return player.StartAnew(), false; }},
    {"disk", [](Monkey& player, const std::string& what) { return player.FillDisk(what == "full"), true; }},
    {"frames",  // so many a second
     [](Monkey& player, const std::string& what) { return player.m_frame = 1 / Text::Float(what), true; }},
    {"screen",
     [](Monkey&, const std::string& what) {
       const auto size = Numbers(what);
       drive::ScreenSize(static_cast<int>(size.at(0)), static_cast<int>(size.at(1)));
       return true;
     }},
    {"tilt",  // how it is held
     [](Monkey& player, const std::string& what) {
       Device::tilt({what == "left" ? -1 : what == "right" ? 1 : 0, what == "up" ? -1 : 0, 0});
       return player.Play(1), true;
     }},
    {"away",  // he does something else for so many hours
     [](Monkey& player, const std::string& hours) {
       drive::Focus(false);
       drive::Pause();
       const bool isThere = player.Do("later " + hours);
       drive::Pause(false);
       drive::Focus();
       return isThere;
     }},
    {"midnight",  // comes in so many seconds
     [](Monkey& player, const std::string& seconds) {
       Clock::Hold(DateTime::UtcNow().date().AddDays(1).AddSeconds(-Text::Float(seconds)));
       return player.Do("order clock " + DateTime::UtcNow().Text("yyyy-MM-dd HH:mm:ss"));
     }},
    {"buy",  // jewels, in the store
     [](Monkey& player, const std::string&) {
       return player.Do("tap grid_JewelProduct/Pack(Clone)/btn_Buy") &&
              player.Do("tap BuyJewel_MakeSure(Clone)/Panel/frame/btn_Buy") && player.Do("tap frame/m_btnAquaB");
     }},
    {"type",
     [](Monkey& player, const std::string& what) {
       Touch::Type(what);
       player.Frames(2);
       Touch::SubmitTyped();
       player.Frames(2);
       return true;
     }},
    // What has to work
    {"home", [](Monkey& player, const std::string&) { return player.GoHome(); }},
    {"water", [](Monkey& player, const std::string&) { return player.GoToWater(); }},
    {"bite", [](Monkey& player, const std::string&) { return player.Casts(); }},
    {"fish",  // one more, by doing what the lessons want
     [](Monkey& player, const std::string&) {
       const int before = zq_UserInfo::UserData()->m_nCatchCnt;
       return player.AnswerUntil([before] { return zq_UserInfo::UserData()->m_nCatchCnt > before; }, 400) ||
              player.Fails("a beginner catches nothing");
     }},
    {"agree", [](Monkey& player, const std::string&) { return player.Agrees(); }},
    // For who writes steps
    {"picture", [](Monkey&, const std::string& what) { return drive::Picture(what), true; }},
    {"look",
     [](Monkey&, const std::string&) {
       for (const Ref<Node>& one : Buttons()) {
         if (IsReachable(one)) std::cout << PathOf(one) << "\n";
       }
       return true;
     }},
};

bool Monkey::Do(const std::string& step) {
  m_story.push_back(step);
  if (m_story.size() > 60) m_story.pop_front();
  const std::size_t space = std::min(step.find(' '), step.size());
  const auto verb = std::ranges::find(kVerbs, step.substr(0, space), &Verb::name);
  if (verb == std::end(kVerbs)) throw std::runtime_error("there is no step " + step);
  const bool isDone = verb->run(*this, step.substr(std::min(space + 1, step.size())));
  if (Frame::quitting()) Preferences::Save(), StartAnew();  // he has said that he leaves
  return isDone;
}

void Monkey::Touch(Vec2 pixels) {
  m_player.Hold(false);
  Touch::Press(pixels);
  Frames(2);
  Touch::Release(pixels);
  Frames(2);
}

// A short fight, so that more happens.
bool Monkey::EndFight(bool isWon) {
  if (!Hooks()) return false;
  const auto isOver = [] {
    return GameMainCtrl::Instance && (Round() == FSMRule::GameLanding_R || Round() == FSMRule::GameDefeat_R);
  };
  for (int i = 0; i < 1500 && !isOver(); ++i) {
    // While he pauses none comes any nearer.
    if (GameMainCtrl::Instance && Round() == FSMRule::GameFighting_R && (!isWon || Time::scale() > 0)) {
      if (isWon) TargetFishing::m_fCurHP = 0;
      TargetFishing::m_fVirDist = isWon ? 4 : TargetFishing::m_fMaxDist + 1;
    }
    if (Time::scale() == 0 && i % 30 == 0) drive::Tap({0, 0});
    Frames(1);
  }
  return isOver();
}

void Monkey::Begin(const std::string& save, const char* moment) {
  Clock::Hold(DateTime::Parse(m_journey ? m_journey->moment : moment).value());
  if (!m_journey && !save.empty()) m_host.Order("player " + save);
  m_host.Order(R"(login {"AorBTutRace":1})");  // no lesson on races, which leads him away
  Resources::assets(SOURCE_DIR "/assets");
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(m_host.port()));
  if (!m_journey) return Open();
  Scene::Load("Start");  // and whatever comes to his mind then
  Frames(1);
}

void Monkey::Close() {
  for (const Ref<Node>& root : Node::Roots()) Destroy(root);
  drive::Frames();
}

void Monkey::Open() {
  Scene::Load("Start");
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain" || FishingScene::IsReady(); }));
  Play(4);
  for (int windows = 0; windows < 20 && Scene::active() == "UIMain" && !IsHome(); ++windows) StepBack(), Play(2);
}

// --- The device

namespace {

constexpr const char* kGoesOn = "MONKEY_GOES_ON";  // names the file of a journey

Ptr<Journey> TakeUp() {
  const char* const file = std::getenv(kGoesOn);
  const Ptr<Journey> journey = file ? FromJson<Journey>(Files::ReadText(file).value()) : nullptr;
  if (!journey) return nullptr;
  ::unsetenv(kGoesOn);
  Files::Delete(file);
  // In place of this program's own folder, which goes with it.
  Files::Delete(Resources::dataFolder());
  Files::Rename(journey->data, Resources::dataFolder());
  return journey;
}

}  // namespace

Monkey::Monkey(unsigned seed)
    : m_journey(TakeUp()), m_random(seed), m_host(seed, m_journey ? m_journey->server : Files::NewTemporaryFolder()) {
  Random::Seed(seed);
  if (!m_journey) return;
  std::istringstream(m_journey->random) >> m_random;
  m_seconds = m_journey->seconds;
  m_story = {m_journey->story.begin(), m_journey->story.end()};
  m_taps = m_journey->taps;
}

void Monkey::StartAnew() {
  if (HasFailure()) return;  // that would be forgotten
  m_host.Stop();
  std::ostringstream random;
  random << m_random;
  const Journey journey{m_host.folder(),
                        Resources::dataFolder(),
                        DateTime::UtcNow().Text("yyyy-MM-dd HH:mm:ss"),
                        random.str(),
                        m_seconds,
                        {m_story.begin(), m_story.end()},
                        m_taps};
  const std::string file = Files::NewTemporaryFolder() + "/journey.json";
  rlimit limit{};
  ::getrlimit(RLIMIT_FSIZE, &limit);
  FillDisk(false);
  Files::Write(file, ToJson(journey));
  ::setrlimit(RLIMIT_FSIZE, &limit);
  ::setenv(kGoesOn, file.c_str(), 1);
  const ::testing::TestInfo& test = *::testing::UnitTest::GetInstance()->current_test_info();
  const std::string only = std::string("--gtest_filter=") + test.test_suite_name() + "." + test.name();
  std::cout << std::flush;
  ::execl("/proc/self/exe", "fishing-tests", only.c_str(), "--gtest_brief=1", nullptr);
  throw std::runtime_error("no new program can be started");
}

// No file can grow; neither the game's nor the server's.
void Monkey::FillDisk(bool isFull) {
  std::signal(SIGXFSZ, SIG_IGN);
  rlimit limit{};
  ::getrlimit(RLIMIT_FSIZE, &limit);
  limit.rlim_cur = isFull ? 0 : limit.rlim_max;
  Device::freeMegabytes(isFull ? 0 : 10'000);
  ::setrlimit(RLIMIT_FSIZE, &limit);
}

// --- Whatever comes to his mind

// Mostly he is curious about what he has tapped least.
Ref<Node> Monkey::AnyButton() {
  std::vector<Ref<Node>> buttons = Buttons();
  std::ranges::shuffle(buttons, m_random);
  if (Any(4) > 0) {
    std::ranges::stable_sort(buttons, {}, [this](const auto& one) { return m_taps.value(PathOf(one)); });
  }
  const Ref<Node> button = Reachable(buttons, [](const auto&) { return true; });
  if (button) ++m_taps[PathOf(button)];
  return button;
}

std::string Monkey::AnyStep() {
  const auto place = [this] { return std::to_string(Any(620) - 310) + " " + std::to_string(Any(1100) - 550); };
  const int which = Any(100);
  if (which < 8) return "at " + place();
  if (which < 14) return "drag " + place() + " " + place();
  if (which < 24) return "back";
  if (which < 36) return (Any(2) == 0 ? "play " : "wait ") + std::to_string(Any(8));
  if (IsAtWater() || IsFighting()) {
    if (which < 42) return "cast";
    if (which < 56) return "land";
    if (which < 62) return "lose";
  }
  if (InputField::Selected() && Any(2) == 0) {
    static constexpr const char* kTexts[] = {"Ann",
                                             "10101",
                                             "-1",
                                             "99999999999",
                                             "[b]x[/b] ~{0}",
                                             "钓鱼 🎣",
                                             "A long text from somebody who has a lot of time"};
    return std::string("type ") + kTexts[Any(std::size(kTexts))];
  }
  const Ref<Node> button = AnyButton();
  if (!button) return "play 1";
  const int how = Any(20);
  if (how == 0) return "twice " + NameOf(button);
  const Ref<Node> other = how < 3 ? AnyButton() : nullptr;
  return other ? "both " + NameOf(button) + "|" + NameOf(other) : "tap " + NameOf(button);
}

std::string Monkey::AnyTrouble() {
  static constexpr const char* kRequests[] = {"",
                                              "",
                                              "",
                                              "",
                                              " ReqFishing",
                                              " ReqFishingResult",
                                              " ReqFishingFailed",
                                              " ReqRewardFishingWin",
                                              " ReqFishingRetry",
                                              " ReqPutAqua",
                                              " ReqTimeEnergy"};
  static constexpr int kStates[] = {-204, -1, -2, -3, -6, -8, 0, -999, -404, -104, -10};
  if (!m_host.isThere()) return "start";
  if (Any(3) == 0) return AnyMishap();
  const std::string request = kRequests[Any(std::size(kRequests))];
  const std::string order = Any(3) == 0 ? "order once " : "order ";
  switch (Any(10)) {
    case 0:
    case 1:
      return order + "silent" + request;
    case 2:
      return "order slow " + std::to_string(100 + Any(1500)) + request;
    case 3:
      return order + "state " + std::to_string(kStates[Any(std::size(kStates))]) + request;
    case 4:
      return order + "close" + request;
    case 5:
      return order + "tag";
    case 6:
      return "order split";
    case 7:
      return "order normal";
    case 8:
      return "later " + std::to_string(1 + Any(Any(2) == 0 ? 3 : 30));
    default:
      return Any(2) == 0 ? "kill" : "stop";
  }
}

// To what he would seldom find by chance. At times he stays where he is.
void Monkey::GoAnywhere() {
  if (Tut_Switch::sm_bNovice || Any(3) == 0) return;
  static constexpr const char* kWays[] = {
      "home; tap m_RaceTime; tap m_raceItem(Clone)/m_btnGo; tap frame/m_btnGo; play 8",
      "home; tap m_btnChallenge; tap BtnAncientMonster; tap node/level_1; tap goSceneBtn; play 5",
      "home; tap m_btnChallenge; tap BtnTrialFishing; tap m_BtnGoChallenge; play 5",
      "home; tap m_btnChallenge; tap BtnWorldBoss; tap node/Go; play 5",
      "home; tap m_btnActivity; tap ReturnToActivitySceneBtn",
      "home; tap m_btnActivity; tap ReturnToActivitySceneBtn#2",
      "home; tap m_btnActivity; tap ReturnToActivitySceneBtn#3",
      "home; tap hub_events/btn_FirstPay; tap FortuneWheelIconCtr(Clone)/m_Btn",
      "home; tap hub_events/btn_FirstPay",
      "home; tap hub_gifts/btn_FirstPay",
      "home; tap hub_calendar/btn_FirstPay",
      "home; tap hub_season/btn_FirstPay",
      "home; tap hub_gear/btn_FirstPay",
      "home; tap m_btnAqua; play 5",
      "home; tap m_btnFriend",
      "home; tap m_BtnChat",
      "land; play 5; tap m_btnSell; play 4; tap Jewel/m_btnToEvt; buy",
      "lose; play 5; tap Jewel/m_btnToEvt; buy",
      "lose; play 5; tap rod/m_btn",
  };
  for (const std::string& step : Text::Split(kWays[Any(std::size(kWays))], "; ")) {
    if (!Do(step)) return;
  }
}

// Of the device.
std::string Monkey::AnyMishap() {
  static constexpr const char* kScreens[] = {"640 1136", "360 640", "1080 2340", "1200 900", "300 900", "1136 640"};
  static constexpr const char* kTilts[] = {"up", "left", "right"};
  switch (Any(9)) {
    case 0:
      return "anew";
    case 1:
    case 2:
      return Any(2) == 0 ? "disk full" : "disk free";
    case 3:
      return Any(2) == 0 ? "frames 5" : "frames 60";
    case 4:
      return std::string("screen ") + kScreens[Any(std::size(kScreens))];
    case 5:
      return "midnight " + std::to_string(Any(15));
    case 6:
      return "away " + std::to_string(Any(4));
    case 7:
      return "order pay late " + std::to_string(Any(15));
    default:
      return std::string("tilt ") + kTilts[Any(std::size(kTilts))];
  }
}

// --- What has to work whenever all is well

bool Monkey::AllIsWell() {
  Do("disk free");
  Do("frames 60");
  Do("tilt up");
  Do("start");
  Do("order normal");
  Do("play 20");
  // The game's start asks whether to try again.
  for (int tries = 0; tries < 5 && Scene::active() == "Start"; ++tries) {
    if (const Ref<Node> again = Button("frame/m_btnA")) Touch(Middle(again));
    Play(10);
  }
  if (!PlayUntil([] { return !View_Masks::IsLock(); }, 3)) return Fails("no touch is taken any more");
  // The first lessons end at home, some levels later.
  if (Tut_Switch::sm_bNovice) return Do("fish") && Do("agree");
  return Do("home") && Do("agree") && Do("water") && Do("bite");
}

// By the back key or the arrow. Only what neither of them ends he answers as it wants.
bool Monkey::GoHome() {
  for (int tries = 0; tries < 40 && !IsHome(); ++tries) {
    // Whatever he is asked in a fight he answers; else it has to end first.
    const auto isFree = [] { return !IsFighting() || Time::scale() == 0 || TopWindow() == "ViewTiny_CommonPrompt"; };
    if (!isFree()) {
      PlayUntil(isFree, 300);
    } else {
      StepBack(Any(2) == 0);
    }
    if (tries == 20) m_story.push_back("(" + Situation() + ")");
    PlayUntil(&IsHome, 2.5);
  }
  return IsHome() || Fails("there is no way home");
}

void Monkey::StepBack(bool isKeyFirst) {
  const auto place = [] { return TopWindow() + (GameMainCtrl::Instance ? EnumName(Round()) : Scene::active()); };
  const auto isElsewhere = [&place, here = place()] { return place() != here; };
  const auto leads = [&](double seconds) {
    const bool isAway = PlayUntil(isElsewhere, seconds);
    const bool isAsked = isAway && GameMainCtrl::Instance && TopWindow() == "ViewTiny_CommonPrompt";
    if (isAsked) Do("tap frame/m_btnAquaA");  // whether he gives up a race
    return isAway;
  };
  // In the harbour it would ask whether he leaves the game.
  const bool isHarbour = Scene::active() == "UIMain" && (TopWindow().empty() || TopWindow() == "ViewTiny_HandMask");
  const auto byKey = [&] { return !isHarbour && (Touch::PressBack(), leads(1.5)); };
  const auto byArrow = [&] {
    const Ref<ViewInner_CommTops> bar = SingleView<ViewInner_CommTops>::Living();
    if (!bar || !bar->m_btnBack || !bar->m_btnBack->node()->active()) return false;
    return Touch(Middle(bar->m_btnBack->node())), leads(3);
  };
  if (isKeyFirst ? byKey() || byArrow() : byArrow() || byKey()) return;
  // A message may lie over what has opened after it.
  if (const Ref<Node> ok = Button("ViewTiny_CommonPrompt(Clone)/Panel/frame/m_btnA")) Touch(Middle(ok));
  // From the globe a lesson may lead to the water only.
  if (const Ref<Node> place = Button("m_btnGoScene")) Touch(Middle(place));
  if (!TopWindow().empty() || !IsAtWater()) AnswerUntil(isElsewhere, 3);
}

bool Monkey::GoToWater() {
  constexpr const char* globe = "ViewTiny_NewGoFishing";
  for (int tries = 0; tries < 30 && !PlayUntil(&IsAtWater, 2); ++tries) {
    if (const Ref<Node> place = Button("m_btnGoScene")) {
      Touch(Middle(place));
    } else if (IsHome()) {
      Touch(Middle(Node::FindActive(kGo)));
    } else if (Scene::active() == "UIMain" && !TopWindow().empty() && TopWindow() != globe) {
      StepBack();  // something has come up
    } else if (Scene::active() == "UIMain") {
      Touch(Screen::ToPixels({0, -500}));  // a tip takes the next tap
    }
  }
  return AnswerUntil(&IsAtWater, 40) || Fails("there is no way to the water");
}

bool Monkey::Hooks() {
  for (int tries = 0; tries < 3 && !IsFighting(); ++tries) {
    Play(1);
    // An invitation may have come up.
    for (int windows = 0; windows < 5 && IsAtWater() && !TopWindow().empty(); ++windows) StepBack();
    Do("cast");
    PlayUntil(&IsFighting, 12);
    // The bag has opened if he is out of lures or lines. The first ones never end.
    for (const char* lasting : {"m_gridByBagItem/Bait_0001_01/btn", "m_gridByBagItem/Line_0001_01/btn"}) {
      if (TopWindow() == "ViewTiny_NewBag" && Button(lasting)) Do("tap "s + lasting), Do("tap m_BtnEquipItem"), Play(2);
    }
  }
  return IsFighting();
}

// Without energy there is none, nor without room for a fish.
bool Monkey::Casts() {
  const bool isIdle = zq_UserInfo::UserData()->m_nEnergy() == 0 || zq_UserInfo::AquaData()->IsFullAqua(0);
  return isIdle || Hooks() || AnswerUntil(&IsFighting, 60) || Fails("no cast is taken");
}

bool Monkey::Agrees(bool isLastTry) {
  AnswerUntil([] { return NetLogin::Instance->IsCalm(); }, 20);  // a reward may be on its way
  const SaveData kept = m_host.Kept(AccountX::UID());
  const SaveData_User& player = *zq_UserInfo::UserData();
  UserBase told = kept.Base, shown = kept.Base;
  server::RefillEnergy(told, DateTime::UtcNow() + Clock::Offset());
  shown.Gold = player.m_nGold();
  shown.Jewel = player.m_nCash();
  shown.FishCoin = player.FishCoin();
  shown.Energy = player.m_nEnergy();
  shown.Exp = player.m_iExp();
  shown.ActivityCoin = player.m_nActivityCoin;
  Map<std::string, int> keptCoins = kept.CoinActivity.Coins, coins = player.m_DCoinS;
  if (kept.Psionic && kept.Psionic->PsionicAqua) {
    for (const auto& [tank, spirits] : *kept.Psionic->PsionicAqua) AddParts(keptCoins, spirits);
  }
  for (const auto& [tank, spirits] : zq_UserInfo::m_dicPsionicFish) AddParts(coins, spirits->_PsionicFishInfo);
  const auto ofServer = Belongings(told, kept.HaveItems, keptCoins),
             ofGame = Belongings(shown, player.m_listProp, coins);
  if (ofServer == ofGame) return true;
  std::vector<std::string> missing, surplus;
  std::ranges::set_difference(ofServer, ofGame, std::back_inserter(missing));
  std::ranges::set_difference(ofGame, ofServer, std::back_inserter(surplus));
  // When the server has refused to tell of a new point of energy, the game asks again after a minute.
  // A new level's window may have come meanwhile, and pays when it closes.
  if (!isLastTry) return Play(60), (Tut_Switch::sm_bNovice || Do("home")) && Agrees(true);
  return Fails("the server has " + Text::Join(missing, "; ") + ", the game " + Text::Join(surplus, "; "));
}

// --- Telling of it

bool Monkey::Fails(const std::string& what) {
  drive::Picture("monkey_" + std::to_string(static_cast<int>(m_seconds)));
  ADD_FAILURE() << "After " << static_cast<int>(m_seconds) << " seconds " << what << "\n"
                << Situation() << "\n"
                << Story();
  return false;
}

std::string Situation() {
  std::string text = Scene::active();
  if (GameMainCtrl::Instance) text += ", " + EnumName(Round());
  if (View_Masks::IsLock()) text += ", locked";
  if (Time::scale() == 0) text += ", paused";
  if (Tut_Switch::IsTutMode()) text += ", lesson";
  using Bar = ViewInner_CommTops;
  if (Bar::IsOnTheWay()) text += ", bar on its way";
  if (Bar::IsInMain()) text += ", bar of the house";
  if (Bar::IsInGame()) text += ", bar of the water";
  if (ViewQueue::IsQueue()) text += ", queue " + EnumName(ViewQueue::CurrentQueueType());
  for (const Ref<IView_Tiny>& one : IView_Tiny::StackUI()) {
    if (one) text += ", " + ClassNameOf(*one);
  }
  return text;
}

std::string Monkey::Story() const { return Text::Join({m_story.begin(), m_story.end()}, "; "); }

}  // namespace game
