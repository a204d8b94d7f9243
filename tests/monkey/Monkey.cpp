#include "monkey/Monkey.h"

#include <algorithm>
#include <iostream>

#include "aquarium/sim/AquaSave.h"
#include "aquarium/sim/UAquaData.h"
#include "data/Equip.h"
#include "debug/TestFishForTop.h"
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
Ref<Node> Reachable(std::vector<Ref<ClickDad>> buttons, Test test) {
  for (const Ref<ClickDad>& one : buttons) {
    if (test(one) && IsReachable(one->node())) return one->node();
  }
  return nullptr;
}

Ref<Node> Button(std::string_view path) {
  return Reachable(Node::FindTypes<ClickDad>(),
                   [path](const auto& one) { return PathOf(one->node()).ends_with(path); });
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
  for (int i = 0; i < count; ++i) {
    Frame::AwaitDelivery(0.001F);
    drive::Frames();
    m_seconds += Time::StandardFrame;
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
    // What has to work
    {"home", [](Monkey& player, const std::string&) { return player.GoHome(); }},
    {"water", [](Monkey& player, const std::string&) { return player.GoToWater(); }},
    {"bite", [](Monkey& player, const std::string&) { return player.Casts(); }},
    {"agree", [](Monkey& player, const std::string&) { return player.Agrees(); }},
    // For who writes steps
    {"picture", [](Monkey&, const std::string& what) { return drive::Picture(what), true; }},
    {"look",
     [](Monkey&, const std::string&) {
       for (const Ref<ClickDad>& one : Node::FindTypes<ClickDad>()) {
         if (IsReachable(one->node())) std::cout << PathOf(one->node()) << "\n";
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
  return verb->run(*this, step.substr(std::min(space + 1, step.size())));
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
  Clock::Hold(DateTime::Parse(moment).value());
  m_host.Order("player " + save);
  m_host.Order(R"(login {"AorBTutRace":1})");  // no lesson on races, which leads him away
  Resources::assets(SOURCE_DIR "/assets");
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(m_host.port()));
  Open();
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

// --- Whatever comes to his mind

// Mostly he is curious about what he has tapped least.
Ref<Node> Monkey::AnyButton() {
  std::vector<Ref<ClickDad>> buttons = Node::FindTypes<ClickDad>();
  std::ranges::shuffle(buttons, m_random);
  if (Any(4) > 0) {
    std::ranges::stable_sort(buttons, {}, [this](const auto& one) { return m_taps.value(PathOf(one->node())); });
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
  const Ref<Node> button = AnyButton();
  return button ? "tap " + PathOf(button) : "play 1";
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

// --- What has to work whenever all is well

bool Monkey::AllIsWell() {
  Do("start");
  Do("order normal");
  Do("play 20");
  if (!PlayUntil([] { return !View_Masks::IsLock(); }, 3)) return Fails("no touch is taken any more");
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
      StepBack();
    }
    if (tries == 20) m_story.push_back("(" + Situation() + ")");
    PlayUntil(&IsHome, 2.5);
  }
  return IsHome() || Fails("there is no way home");
}

void Monkey::StepBack() {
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
  if (!isHarbour) Touch::PressBack();
  if (!isHarbour && leads(1.5)) return;
  const Ref<ViewInner_CommTops> bar = SingleView<ViewInner_CommTops>::Living();
  if (bar && bar->m_btnBack && bar->m_btnBack->node()->active()) {
    Touch(Middle(bar->m_btnBack->node()));
    if (leads(3)) return;
  }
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
  if (!isLastTry) return Play(60), Do("home") && Agrees(true);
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
