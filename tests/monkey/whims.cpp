// Whatever comes to his mind, and what happens to the line meanwhile.
#include <algorithm>

#include "engine/text.h"
#include "engine/widgets.h"
#include "monkey/Monkey.h"
#include "tutorial/Tut_Switch.h"

namespace game {

// Mostly he is curious about what he has tapped least.
Ref<Node> Monkey::AnyButton() {
  std::vector<Ref<Node>> buttons = Buttons();
  // The stable sort below keeps this order among equals, so buttons with the same number of taps
  // come in random order rather than always as they lie in the scene.
  std::ranges::shuffle(buttons, m_random);
  // Three times out of four the least tapped come first; otherwise the shuffled order stands, and
  // a much used button gets its turn too.
  if (Any(4) > 0) {
    std::ranges::stable_sort(buttons, {}, [this](const auto& one) { return m_taps.value(PathOf(one)); });
  }
  // The first in that order that a finger can reach is taken, so a covered button is passed over
  // without being counted.
  const auto button = std::ranges::find_if(buttons, &IsReachable);
  if (button == buttons.end()) return nullptr;
  // Counted when chosen, before the tap has happened. The counts go along to a new program in
  // StartAnew, so his curiosity doesn't begin again.
  ++m_taps[PathOf(*button)];
  return *button;
}

std::string Monkey::AnyStep() {
  // Gives "x y" with x from -310 to 309 and y from -550 to 549, in the units that "at" converts to
  // pixels. Two of them make the four numbers of a drag.
  const auto place = [this] { return std::to_string(Any(620) - 310) + " " + std::to_string(Any(1100) - 550); };
  // One number from 0 to 99 decides by bands: 8 in a hundred are touches anywhere, 6 drags, 10 the
  // back key and 12 waiting.
  const int which = Any(100);
  if (which < 8) return "at " + place();
  if (which < 14) return "drag " + place() + " " + place();
  if (which < 24) return "back";
  if (which < 36) return (Any(2) == 0 ? "play " : "wait ") + std::to_string(Any(8));
  // These bands count only near the water. Elsewhere 36 to 61 falls through to the buttons, which
  // then get 64 in a hundred instead of 38.
  if (IsAtWater() || IsFighting()) {
    if (which < 42) return "cast";
    if (which < 56) return "land";
    if (which < 62) return "lose";
  }
  // With a field selected he types half of the time, so that he can still leave it by a button.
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
  // Of twenty, 0 is a double tap and 1 and 2 are two fingers; the rest are plain taps. If no
  // second button is found, two fingers become one tap.
  const int how = Any(20);
  if (how == 0) return "twice " + NameOf(button);
  const Ref<Node> other = how < 3 ? AnyButton() : nullptr;
  return other ? "both " + NameOf(button) + "|" + NameOf(other) : "tap " + NameOf(button);
}

std::string Monkey::AnyTrouble() {
  // Each name brings its own leading space, so that it can be appended to an order as it is. The
  // empty ones make up 4 of 11 and leave the order without a request.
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
  // While the server is down nothing else is chosen, so each "kill" or "stop" is followed by a
  // start and he never stays without one for long.
  if (!m_host.isThere()) return "start";
  // A third of the troubles don't come from the server's answers at all.
  if (Any(3) == 0) return AnyMishap();
  const std::string request = kRequests[Any(std::size(kRequests))];
  const std::string order = Any(3) == 0 ? "order once " : "order ";
  switch (Any(10)) {
    case 0:
    case 1:
      return order + "silent" + request;
    case 2:
      // This one leaves out "once" and takes its own delay, from 100 to 1599.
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
      // Half of the time 1 to 3 hours, otherwise 1 to 30, so that both short waits and a change of
      // day come up.
      return "later " + std::to_string(1 + Any(Any(2) == 0 ? 3 : 30));
    default:
      return Any(2) == 0 ? "kill" : "stop";
  }
}

// To what he would seldom find by chance. At times he stays where he is.
void Monkey::GoAnywhere() {
  // A beginner is led by the lessons, and these ways would find their buttons out of reach.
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
  // He stops at the first step that can't be done and stays where it has left him. A way that
  // begins with "land" or "lose" thus ends at once if there is no fish to hook.
  for (const std::string& step : Text::Split(kWays[Any(std::size(kWays))], "; ")) {
    if (!Do(step)) return;
  }
}

// Of the device, the clock and the store.
std::string Monkey::AnyMishap() {
  static constexpr const char* kScreens[] = {"640 1136", "360 640", "1080 2340", "1200 900", "300 900", "1136 640"};
  static constexpr const char* kTilts[] = {"up", "left", "right"};
  // Nine equal chances: the disk has two of them, each other mishap one, and the default is the
  // tilt.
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
      // From 0 to 3 hours. With 0 the game is only paused and resumed.
      return "away " + std::to_string(Any(4));
    case 7:
      return "order pay late " + std::to_string(Any(15));
    default:
      return std::string("tilt ") + kTilts[Any(std::size(kTilts))];
  }
}

}  // namespace game
