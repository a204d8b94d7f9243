/*
 * A panel of switches and two lists whose choices go into static values, so they outlast the
 * panel. Created ties each switch label to its value, OnClick opens or closes the lists of fish
 * and of stars, and a pressed row stores its choice and shows it. The switches for the robot and
 * for continued fighting also hand the reel to the robot or back to the finger.
 */
#include "debug/TestFishForTop.h"

#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "debug/AutoRobotCtrl.h"
#include "debug/rows.h"
#include "engine/widgets.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/scene/FishManagerS.h"
#include "items/StoreInfoS.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(TestFishForTop, Component)

namespace {

// A switch is on when its label says so; a new panel shows all of them off, whatever they were.
struct Caption {
  const char *on, *off;
};
constexpr Caption kForcing{"On", "Off"}, kRobot{"自动战斗机器人：ON", "自动战斗机器人：OFF"},
    kChooses{"机器人固定出鱼：ON", "机器人固定出鱼：OFF"}, kContinues{"持续战斗：ON", "持续战斗：OFF"},
    kStops{"任务暂停：ON", "任务暂停：OFF"};

void Show(const Ref<Label>& label, const Caption& caption, bool isOn) { label->text(isOn ? caption.on : caption.off); }

void Turn(const Ref<Label>& label, const Caption& caption, bool& value) {
  // The new value comes from the label, not from the old value: "Off" becomes on, and any other
  // text becomes off. On a new panel the first press therefore turns a switch on, even if its
  // value was on already.
  value = label->text() == caption.off;
  Show(label, caption, value);
}

// The finger gets the reel back, or the robot casts as soon as it can.
void HandOver(bool toRobot) {
  const Ref<GameReelUICtrl>& reel = GameReelUICtrl::Instance;
  if (!reel) return;
  if (toRobot) {
    reel->Once = false;
  } else {
    reel->RegistReelCtrl();
  }
}

std::string Stars(int index) {
  // Index 0 stands for one star and index 4 for five.
  const int stars = index + 1;
  return StoreInfoS::GetGradeColor(stars) + std::to_string(stars) + "星";
}

}  // namespace

void TestFishForTop::Created() {
  const auto bind = [](const Ref<Label>& label, const Caption& caption, ActionDefault turn) {
    // Only the caption is set to off here; the static value behind it keeps what it had.
    Show(label, caption, false);
    OnclickEnhance::GetNew(label->node())->onClick = [turn = std::move(turn)] { turn(); };
  };
  bind(_lblOpen, kForcing, {this, [this] { Turn(_lblOpen, kForcing, bEnhanceTestFishId); }});
  bind(_Switch_Robot, kRobot, {this, &TestFishForTop::SwitchRobot});
  bind(_Switch_RobotChooseFish, kChooses,
       {this, [this] { Turn(_Switch_RobotChooseFish, kChooses, _bRobotSwitchFish); }});
  bind(_Switch_ContinueFight, kContinues, {this, &TestFishForTop::SwitchContinue});
  bind(_Switch_QuestStop, kStops, {this, [this] { Turn(_Switch_QuestStop, kStops, AutoRobotCtrl::Switch_QuestStop); }});
  lblFishLv->text("[FF0000]未选定");
}

void TestFishForTop::OnStarted() { FishManagerS::Instance().Init(); }

void TestFishForTop::SwitchRobot() {
  Turn(_Switch_Robot, kRobot, AutoRobotCtrl::Switch_Robot);
  // Has to follow Turn, which has just written the new value.
  HandOver(AutoRobotCtrl::Switch_Robot);
}
void TestFishForTop::SwitchContinue() {
  Turn(_Switch_ContinueFight, kContinues, AutoRobotCtrl::Switch_ConFight);
  HandOver(AutoRobotCtrl::Switch_ConFight);
}

void TestFishForTop::ChangeText() {
  // Since Turn goes by the caption, a stale one would make the next press repeat the value instead
  // of changing it. So the captions are brought back in line with the values.
  Show(_Switch_ContinueFight, kContinues, AutoRobotCtrl::Switch_ConFight);
  Show(_Switch_QuestStop, kStops, AutoRobotCtrl::Switch_QuestStop);
}

// --- The lists

void TestFishForTop::OnClick() {
  // Each list is turned over by its own state, so if just one is open, a press closes it and opens
  // the other.
  const bool showsFish = !_goScollView->activeSelf(), showsLevels = !fishLvGoScollView->activeSelf();
  _goScollView->active(showsFish);
  ClearRows(_grid);
  if (showsFish) {
    for (const std::string& id : FishManagerS::Instance().GetFishList()) CreateItem(id);
    _grid->Reposition();
  }
  fishLvGoScollView->active(showsLevels);
  ClearRows(fishLvGrid);
  if (showsLevels) {
    // Five rows, to match the range of lv.
    for (int index = 0; index < 5; ++index) CreateFishLvItem(index);
    fishLvGrid->Reposition();
  }
}

void TestFishForTop::CreateItem(const std::string& id) {
  // The id must have an entry in the fish table, as the result is used without a check. A rarity
  // of 3 gives its colour to the row and looks up its name under "Fish_RareRate_3".
  const int rarity = zq_GameData::GetFish(id)->m_iRareRate;
  const std::string text = StoreInfoS::GetGradeColor(rarity) + id + "/" + LocalizationFishS::Get(id) + " [" +
                           LocalizationFishS::Get("Fish_RareRate_" + std::to_string(rarity)) + "]";
  AddRow(goBaseItem, _grid, text, {this, [this, id] { SetCurrFishId(id); }});
}

void TestFishForTop::CreateFishLvItem(int index) {
  // Two steps: the first changes only the label, the second stores the index in lv.
  AddRow(goBaseItem, fishLvGrid, Stars(index), {this, [this, index] {
                                                  SetCurrFishLv(index);
                                                  GetFishLv(index);
                                                }});
}

void TestFishForTop::SetCurrFishId(const std::string& id) {
  _strCurrFishId = id;
  curr->text(id);
}
void TestFishForTop::SetCurrFishLv(int index) { lblFishLv->text(Stars(index)); }

}  // namespace game
