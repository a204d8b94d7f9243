// The handbook of fish: a page for each place.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_FishBook : public IView_Tiny {
 public:
  void Show(bool manual, ActionDefault act);  // the action runs once it is open
  void OnViewToSub(int iMainIndex, bool bDir, bool bComeFromCatalog, bool bFromChoose);  // a place's page, from 1

  ActionDefault m_actDefultIn, m_actDefultOut;  // when it opens and closes
  Ref<ScrollView> m_tmScrollViewMain;
};

}  // namespace game
