// What is on now, as a list of pictures; a tap leads to the event.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ActItem;
struct KeyValuesUpdate;

class ViewTiny_Activity : public IView_Tiny {
 public:
  static bool HasRows();
  void In() override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnNews(KeyValuesUpdate message);
  void CreatItemList();
  Ref<Label> NoActivityLb;
  Ref<Grid> grid;
  Ref<ActItem> ItemObj;  // a template
  FIELDS(ViewTiny_Activity, NoActivityLb, grid, ItemObj)
};

}  // namespace game
