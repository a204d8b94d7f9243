#include "monkey/Monkey.h"

#include <algorithm>

#include "aquarium/sim/UAquaData.h"
#include "engine/device.h"
#include "engine/text.h"
#include "engine/touch.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "monkey/belongings.h"
#include "net/session/AccountX.h"
#include "net/session/NetLogin.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/IView.h"
#include "ui/window/UISceneManager.h"

namespace game {

using namespace std::string_literals;

// --- Time

void Monkey::Frames(int count) {
  constexpr int together = 4;  // the server looks at its timers every other millisecond
  for (int i = 0; i < count; ++i) {
    // The server doesn't get slower with the device.
    const float behind = m_frame - Time::StandardFrame;
    if (behind > 0 || Time::frame() % together == 0) Frame::AwaitDelivery(std::max(behind, 0.001F));
    drive::Frames(1, m_frame);
    m_seconds += m_frame;
    if (Frame::quitting()) Preferences::Save(), StartAnew();  // he has said that he leaves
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
  // A lesson's window heeds neither.
  const Ref<IView_Tiny> window = UIManager::GetTopViewTiny();
  const Ref<Node> cross = window ? Beginner::CrossOf(window->node()) : nullptr;
  if (cross && (Touch(Middle(cross)), leads(1.5))) return;
  // A message may lie over what has opened after it.
  if (const Ref<Node> ok = Button("ViewTiny_CommonPrompt(Clone)/Panel/frame/m_btnA")) Touch(Middle(ok));
  if (View_Masks::IsFishingErr) Do("tap frame/m_btnAquaB");  // he doesn't wait for a bite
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
  const auto ofServer = KeptBelongings(m_host.Kept(AccountX::UID())), ofGame = KnownBelongings();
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

std::string Monkey::Story() const { return Text::Join({m_story.begin(), m_story.end()}, "; "); }

}  // namespace game
