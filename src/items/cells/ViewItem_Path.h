// A way to parts, from its place's picture to the place itself: a tap leads there.
#pragma once

#include "ui/window/IView.h"

namespace game {

struct zq_MapData;

class ViewItem_Path : public IViewItem {
 public:
  void SetScene(const zq_MapData& place, int number);  // from 1
  void SetChest();

 protected:
  void OnCreated() override;

 private:
  void Go();

  int m_place = 0;  // 0: the chest
  Ref<Sprite> m_sprScene;
  Ref<Label> m_GetTip;
  FIELDS(ViewItem_Path, m_sprScene, m_GetTip)
};

}  // namespace game
