// The heroes of the next seven days.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class BaseActForecastItem;
class BaseActHeroLevel;

class ViewTiny_ActHeroActForecast : public IView_Tiny {
 public:
  void Open();
  void In() override;
  void ChooseLevel(int i);                           // whose rewards all days show
  void Expand(const Ref<BaseActForecastItem>& row);  // this one tells about the hero's skills, no other
  void ResetGrid() { Expand(nullptr); }

 protected:
  void OnCreated() override;

 private:
  std::vector<Ref<BaseActForecastItem>> listBaseActForecastItem;
  std::vector<Ref<BaseActHeroLevel>> m_levels;
  Ref<Node> m_chosen, m_list;
  Ref<BaseActForecastItem> m_row;  // a template
  Ref<ScrollView> m_scroll;
  FIELDS(ViewTiny_ActHeroActForecast, m_levels, m_chosen, m_list, m_row, m_scroll)
};

}  // namespace game
