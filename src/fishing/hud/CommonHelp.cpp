/*
 * Fills a help bubble, hangs it on a cell and asks the screen to take it away, after ten seconds
 * or at a press of its button. Initialized picks the text and starts the clock, Tick runs it down.
 * What must be noted about a lure hint waits until the bubble is destroyed.
 */
#include "fishing/hud/CommonHelp.h"

#include "data/tables/EquipmentTables.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/hud/BaitWindowCtr.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(CommonHelp, Component)

namespace {

constexpr float kStay = 10;

struct Hint {
  const char* text;
  void (*gone)();
};
// In the order of HelpKind from LureOfLevel on, since the kind is turned into an index:
// LureForQuest is 4, less 2 gives the third entry. A new lure kind needs its entry at the same
// place.
constexpr Hint kLures[] = {{"Game_assistant_Bait_Tips_2", &BaitWindowCtr::UserLvShown},
                           {"Game_assistant_Bait_Tips_3", &BaitWindowCtr::FailedNumShown},
                           {"Game_assistant_Bait_Tips_1", &BaitWindowCtr::QuestLureTipShown}};

// The worn one can be made stronger, or another one would be.
const char* Advice(HelpKind kind) {
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  if (kind == HelpKind::Rod) {
    // The same id as the worn rod means that the suggestion is to strengthen it; another id means
    // a change.
    return UI_InGame::changeEquip_Rod->m_strID == worn.RodID ? "Help_the_assistant_3" : "Help_the_assistant_1";
  }
  return UI_InGame::changeEquip_Reel->m_strID == worn.ReelID ? "Help_the_assistant_4" : "Help_the_assistant_2";
}

}  // namespace

void CommonHelp::Initialized(HelpKind kind, const Ref<Node>& cell) {
  const bool isLure = kind >= HelpKind::LureOfLevel;
  if (isLure) {
    const Hint& hint = kLures[+kind - +HelpKind::LureOfLevel];
    m_lblHelp->key(hint.text);
    Act = hint.gone;
  } else {
    m_lblHelp->key(Advice(kind));
    GoUtilS::Evt("EquipUpdateAppear");
  }
  m_btnClose->onClick = {this, [isLure] {
                           if (!isLure) GoUtilS::Evt("EquipUpdateClose");
                           ViewInner_InGame::Instance->CommonHelpDisappear();
                         }};
  // The parent comes first, because the place set next is measured from the cell.
  node()->parent(cell);
  m_tsHelp->node()->localPosition({0, isLure ? 26 : 0, 0});  // the lowest cell's stays above "Flick up to cast!"
  m_tsHelp->Restart();
  timer = kStay;
}

void CommonHelp::Shrink() { m_tsHelp->PlayBack(); }

void CommonHelp::Tick() {
  // Zero means no clock is running, so the bubble's time runs out only once.
  if (timer <= 0) return;
  timer -= Time::delta();
  if (timer <= 0) ViewInner_InGame::Instance->CommonHelpDisappear();
}

void CommonHelp::OnDestroyed() { Act(); }

}  // namespace game
