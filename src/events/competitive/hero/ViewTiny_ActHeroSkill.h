// What one skill of a hero does; and what the hero challenge is about.
#pragma once

#include <string>

#include "ui/window/IView.h"

namespace game {

class ViewTiny_ActHeroSkill : public IView_Tiny {
 public:
  void Open(const std::string& id);  // "AHSkill_Monster2_4"

 private:
  Ref<Sprite> m_icon;
  Ref<Label> m_lblName, m_lblDes;
  FIELDS(ViewTiny_ActHeroSkill, m_icon, m_lblName, m_lblDes)
};

class ViewTiny_ActHeroActivity_Des : public IView_Tiny {};

}  // namespace game
