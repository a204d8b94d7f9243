// Presents one item: what came up with a fish, for one.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class ItemPrefab;

class ViewTiny_DropItemShow : public IView_Tiny {
 public:
  static Ref<ViewTiny_DropItemShow> Instance();
  void Init(std::string_view strItemID, int iCount1);

 private:
  Ref<ItemPrefab> m_item;
  FIELDS(ViewTiny_DropItemShow, m_item)
};

}  // namespace game
