// All that he can do, and what can happen to him: the words of a script.
#include <sys/resource.h>

#include <csignal>
#include <iostream>

#include "debug/TestFishForTop.h"
#include "engine/device.h"
#include "engine/text.h"
#include "engine/touch.h"
#include "monkey/Monkey.h"
#include "net/session/NetLogin.h"
#include "tutorial/Tut_Switch.h"

namespace game {

namespace {
// The callers read these with at(), so a step with too few numbers throws instead of touching a
// random place.
std::vector<float> Numbers(const std::string& text) {
  std::vector<float> numbers;
  for (const std::string& one : Text::Split(text, " ")) numbers.push_back(Text::Float(one));
  return numbers;
}
}  // namespace

// A step is the verb's name, a space and the rest, which run gets as one string. It returns
// whether the step could be done, and that ends a chain such as "buy" or a way in GoAnywhere.
struct Monkey::Verb {
  const char* name;
  bool (*run)(Monkey& player, const std::string& what);
};

// Do searches this table by the whole first word, so names must differ and none may contain a
// space. The functions have no captures, which lets them be plain pointers; all that they need
// comes through the player.
const Monkey::Verb Monkey::kVerbs[] = {
    {"tap",
     [](Monkey& player, const std::string& what) {
       // Up to four times he plays on until the button can be reached, with a limit of 2 each
       // time, and touches elsewhere after each failure. The look is by name, so "#2" works here
       // as well.
       const auto isThere = [&what] { return Button(what).operator bool(); };
       // Somebody may have something to say first.
       for (int tries = 0; tries < 4 && !player.PlayUntil(isThere, 2); ++tries) {
         // The tries alternate: 0 and 2 touch the middle, 1 and 3 a place 500 away from it.
         player.Touch(Screen::ToPixels({0, tries % 2 == 0 ? 0.0F : -500.0F}));  // bubbles, and beside a window
       }
       // The last touch comes after the last look, so only a new search tells whether it has
       // brought the button within reach.
       const Ref<Node> button = Button(what);
       if (!button) return false;
       player.Touch(Middle(button));
       return true;
     }},
    {"twice",  // as quickly as a finger can
     [](Monkey& player, const std::string& what) {
       const Ref<Node> button = Button(what);
       if (!button) return false;
       // The place is measured once. The second touch goes there even if the first one has moved
       // the button away or opened something over it.
       const Vec2 place = Middle(button);
       return player.Touch(place), player.Touch(place), true;
     }},
    {"both",  // with two fingers: "m_btnMailBox|m_btnBag"
     [](Monkey& player, const std::string& what) {
       std::vector<Vec2> places;
       // A name without a reachable button is skipped, so one finger may be left to press alone.
       // The step fails only if neither is found.
       for (const std::string& one : Text::Split(what, "|")) {
         if (const Ref<Node> button = Button(one)) places.push_back(Middle(button));
       }
       // Both fingers go down before any frame runs and stay down together for two. The index is
       // the finger's number, and each release has to use the same one as its press.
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
       // An empty name turns the choice off. Both values are static and stay until the next
       // "species".
       TestFishForTop::bEnhanceTestFishId = !what.empty();
       TestFishForTop::_strCurrFishId = what;
       return true;
     }},
    {"beaten",  // the fish on the line has no strength left
     [](Monkey& player, const std::string&) {
       // Strength can only be taken once the fight has begun, so it waits for that first. Unlike
       // EndFight it leaves the distance alone, and the fish still has to come in.
       if (!player.PlayUntil([] { return Round() == FSMRule::GameFighting_R; }, 10)) return false;
       TargetFishing::m_fCurHP = 0;
       return true;
     }},
    {"wait",
     [](Monkey& player, const std::string& what) {
       // The flag stays as it is after the step, so the steps that follow run with it until the
       // next "wait" or "play".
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
       // It looks again after the order, as the server may no longer be there by then. Without a
       // server the order is dropped and the step fails.
       if (player.m_host.isThere()) player.m_host.Order(what);
       return player.m_host.isThere();
     }},
    {"start", [](Monkey& player, const std::string&) { return player.m_host.Start(), true; }},
    {"stop", [](Monkey& player, const std::string&) { return player.m_host.Stop(), true; }},
    {"kill", [](Monkey& player, const std::string&) { return player.m_host.Kill(), true; }},
    {"later",
     [](Monkey& player, const std::string& hours) {
       // The game's clock moves first and the server is then told the new time, so both agree:
       // "later 2" at 10:00 makes it 12:00 for both. If the server is down the step fails, but the
       // game's clock has moved all the same.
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
       // Any word but these three gives zeros, which takes back an earlier tilt.
       Device::tilt({what == "left" ? -1 : what == "right" ? 1 : 0, what == "up" ? -1 : 0, 0});
       return player.Play(1), true;
     }},
    {"away",  // he does something else for so many hours, and the device sleeps
     [](Monkey& player, const std::string& hours) {
       // The focus goes before the pause and comes back after it. The hours then pass in a single
       // frame: "away 3" makes one of 10800 seconds, so everything that counts time gets it in one
       // leap.
       drive::Focus(false);
       drive::Pause();
       player.Frames(30);
       drive::Pause(false);
       drive::Focus();
       drive::Frames(1, 3600 * Text::Float(hours));
       return true;
     }},
    {"midnight",  // comes in so many seconds
     [](Monkey& player, const std::string& seconds) {
       // Counted back from the start of the next day: "midnight 15" sets the clock to 23:59:45,
       // and the server gets the same time.
       Clock::Hold(DateTime::UtcNow().date().AddDays(1).AddSeconds(-Text::Float(seconds)));
       return player.Do("order clock " + DateTime::UtcNow().Text("yyyy-MM-dd HH:mm:ss"));
     }},
    {"buy",  // jewels, in the store
     [](Monkey& player, const std::string&) {
       // Each tap needs the window that the one before it opens, so the chain ends at the first
       // button that can't be found.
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
       // The count is taken before anything is played, so only a fish caught during this step
       // counts.
       const int before = zq_UserInfo::UserData()->m_nCatchCnt;
       return player.AnswerUntil([before] { return zq_UserInfo::UserData()->m_nCatchCnt > before; }, 400) ||
              player.Fails("a beginner catches nothing");
     }},
    {"agree", [](Monkey& player, const std::string&) { return player.Agrees(); }},
    // For who writes steps
    {"picture", [](Monkey&, const std::string& what) { return drive::Picture(what), true; }},
    {"look",
     [](Monkey&, const std::string&) {
       std::cout << Situation() << "\n";
       for (const Ref<Node>& one : Buttons()) {
         if (IsReachable(one)) std::cout << PathOf(one) << "\n";
       }
       return true;
     }},
};

bool Monkey::Do(const std::string& step) {
  // Written down before it runs, so that a step that fails or throws is in the story too. Steps
  // that call Do, such as "buy", add theirs after their own. Only the last 60 are kept.
  m_story.push_back(step);
  if (m_story.size() > 60) m_story.pop_front();
  // Without a space this is the length of the step: "back" gives 4, the verb is the whole text,
  // and the argument starts at min(5, 4), which is the end, and so is empty.
  const std::size_t space = std::min(step.find(' '), step.size());
  const auto verb = std::ranges::find(kVerbs, step.substr(0, space), &Verb::name);
  // A misspelt verb is a mistake in a script and throws, while a step that just can't be done
  // returns false.
  if (verb == std::end(kVerbs)) throw std::runtime_error("there is no step " + step);
  return verb->run(*this, step.substr(std::min(space + 1, step.size())));
}

void Monkey::Touch(Vec2 pixels) {
  // What the player holds is let go first, so that it doesn't mix with this touch. The two frames
  // after press and release give the game time to notice each.
  m_player.Hold(false);
  Touch::Press(pixels);
  Frames(2);
  Touch::Release(pixels);
  Frames(2);
}

// A short fight, so that more happens.
bool Monkey::EndFight(bool isWon) {
  if (!Hooks() || Tut_Switch::sm_bTutorialDrag) return false;  // the lesson on leaps wants a fight of its own
  // Without the controller there is no round to ask for, and that counts as not over.
  const auto isOver = [] {
    if (!GameMainCtrl::Instance) return false;
    // After a boss the round is ready again at once.
    return Round() == FSMRule::GameLanding_R || Round() == FSMRule::GameDefeat_R || Round() == FSMRule::GameReady_R;
  };
  // At most 1500 frames, so that a round that never ends makes the step fail instead of hanging.
  for (int i = 0; i < 1500 && !isOver(); ++i) {
    // While he pauses none comes any nearer.
    if (GameMainCtrl::Instance && Round() == FSMRule::GameFighting_R && (!isWon || Time::scale() > 0)) {
      // Both values are set again before each frame, whatever the game has made of them meanwhile.
      // To win, the fish has no strength and is at 4; to lose, it is 1 beyond the greatest
      // distance.
      if (isWon) TargetFishing::m_fCurHP = 0;
      TargetFishing::m_fVirDist = isWon ? 4 : TargetFishing::m_fMaxDist + 1;
    }
    // The time stands still while something waits for an answer. A tap at frames 0, 30, 60 and so
    // on moves it on, with pauses in between for the game to react.
    if (Time::scale() == 0 && i % 30 == 0) drive::Tap({0, 0});
    Frames(1);
  }
  return isOver();
}

// No file can grow; neither the game's nor the server's.
void Monkey::FillDisk(bool isFull) {
  // Writing beyond the limit raises this signal, which by default ends the program. Ignored, the
  // write fails with an error that the code has to deal with.
  std::signal(SIGXFSZ, SIG_IGN);
  rlimit limit{};
  ::getrlimit(RLIMIT_FSIZE, &limit);
  // Only the soft limit changes. The hard one has to stay, because an ordinary process that lowers
  // it can't raise it again, and "disk free" takes its value from there.
  limit.rlim_cur = isFull ? 0 : limit.rlim_max;
  Device::freeMegabytes(isFull ? 0 : 10'000);
  ::setrlimit(RLIMIT_FSIZE, &limit);
}

}  // namespace game
