// Lists at the water from which testers pick surroundings, a difficulty or a skill of the fight.
#pragma once

#include <string>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class BuffPicker : public Component {
 public:
  void OnClick() override;  // opens or closes the list
  void CreateItem(const std::string& id);

 protected:
  virtual std::vector<std::string> Source() const = 0;

 private:
  Ref<Label> lblCurrSkill;
  Ref<Node> baseItem;
  Ref<Grid> grid;
  FIELDS(BuffPicker, lblCurrSkill, baseItem, grid)
  OPERATIONS(BuffPicker, OnClick)
};

ENUM(EnumEnviron, TimeStamp, Scene, Weather)

class UserEnviron : public BuffPicker {
 protected:
  std::vector<std::string> Source() const override;

 private:
  EnumEnviron type = EnumEnviron::TimeStamp;
  FIELDS(UserEnviron, type)
};

class UserNature : public BuffPicker {
 protected:
  std::vector<std::string> Source() const override;
};

class UserSkillOne : public BuffPicker {
 protected:
  std::vector<std::string> Source() const override;

 private:
  bool isUser = false;  // the player's skills, not the fish's
  FIELDS(UserSkillOne, isUser)
};

}  // namespace game
