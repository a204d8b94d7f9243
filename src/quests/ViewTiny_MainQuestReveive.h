// Two lines about what the player has received. They fade away by themselves.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class ViewTiny_MainQuestReveive : public IView_Tiny {
 public:
  static Ref<ViewTiny_MainQuestReveive> Instance();
  void Show(std::string_view str1, std::string_view str2);
  void In() override;

 private:
  Routine Fade();
  Ref<Label> m_Title1, m_Title2, m_Content;  // the title casts its own shadow
  FIELDS(ViewTiny_MainQuestReveive, m_Title1, m_Title2, m_Content)
};

}  // namespace game
