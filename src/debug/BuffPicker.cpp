/*
 * Fills a drop-down list with ids and shows the picked one in a label. OnClick turns the list over
 * and asks the subclass's Source for the ids; a row that is pressed writes its id into the label
 * and closes the list. The choice is kept nowhere else here.
 */
#include "debug/BuffPicker.h"

#include "debug/rows.h"
#include "engine/widgets.h"
#include "fishing/buffs/NewNatureBuff.h"
#include "fishing/buffs/SkillData.h"
#include "fishing/fight/NewEnvironMonitor.h"

namespace game {

REGISTER(BuffPicker, Component)
REGISTER(UserEnviron, BuffPicker)
REGISTER(UserNature, BuffPicker)
REGISTER(UserSkillOne, BuffPicker)

void BuffPicker::OnClick() {
  const bool opens = !grid->node()->activeSelf();
  grid->node()->active(opens);
  // Cleared on closing and on opening alike, so rows never pile up, and each opening asks the
  // source afresh.
  ClearRows(grid);
  if (!opens) return;
  for (const std::string& id : Source()) CreateItem(id);
  grid->Reposition();
}

void BuffPicker::CreateItem(const std::string& id) {
  // The id is captured by value, because the list from Source is gone by the time a row is
  // pressed.
  AddRow(baseItem, grid, id, {this, [this, id] {
                                lblCurrSkill->text(id);
                                grid->node()->active(false);
                                ClearRows(grid);
                              }});
}

std::vector<std::string> UserEnviron::Source() const {
  const Ref<NewEnvironMonitor>& known = NewEnvironMonitor::Instance;
  // Without a monitor the list opens empty.
  if (!known) return {};
  switch (type) {
    case EnumEnviron::TimeStamp:
      return known->timestamp;
    case EnumEnviron::Scene:
      return known->scene;
    case EnumEnviron::Weather:
      return known->weather;
  }
  return {};
}

std::vector<std::string> UserNature::Source() const { return {NewNatureBuff::type.begin(), NewNatureBuff::type.end()}; }

std::vector<std::string> UserSkillOne::Source() const {
  const auto& names = isUser ? SkillData::UserAllSkill : SkillData::FishAllSkill;
  return {names.begin(), names.end()};
}

}  // namespace game
