// Asks whether a missed day of a calendar is to be made up, and tells what it costs and pays.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class ItemPrefab;
class SignLandDays;

class ViewTiny_SignSure : public IView_Tiny {
 public:
  void Init(const SignLandDays& SignDay, ActionDefault act);

 private:
  Ref<Label> m_lblDay, m_lblCost;
  Ref<ClickDad> m_BtnSignSure;
  Ref<ItemPrefab> item;
  FIELDS(ViewTiny_SignSure, m_lblDay, m_lblCost, m_BtnSignSure, item)
};

}  // namespace game
