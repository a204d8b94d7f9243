// Presents one item with its story: what came up with a fish, or a prize that the player taps.
//
//   popup->Init(item->ID, item->Count);
//   popup->Show();
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "items/cells/ItemShow.h"
#include "ui/window/IView.h"

namespace game {

class ItemPrefab;

class ViewTiny_DropItemShow : public IView_Tiny {
 public:
  static Ref<ViewTiny_DropItemShow> Instance();

  ActionDefault outAct;  // when it goes; set after Show
  // `Time` is a skin's, in minutes.
  void Init(std::string_view strItemID, int iCount1, ItemShow viewType = ItemShow::Bag, int Time = 0);
  void InitCNGreen(std::string_view strItemID, int iCount1);  // what the green festival brings
  void Show();
  void ShowFind();  // which the player has got just now
  void In() override;
  void Out() override;

 private:
  Ref<Node> goNormal, CNGreenActivity;
  Ref<ItemPrefab> m_item;
  Ref<Label> m_lblRaw, m_lblDes, CNGreenActivityNum;
  Ref<Sprite> CNGreenActivityItem;
  std::vector<std::string> ArrCNGreenActivity;  // pictures by the last digit of the id
  std::vector<Color> ArrCNGreenActivityColor;
  FIELDS(ViewTiny_DropItemShow, goNormal, CNGreenActivity, m_item, m_lblRaw, m_lblDes, CNGreenActivityNum,
         CNGreenActivityItem, ArrCNGreenActivity, ArrCNGreenActivityColor)
};

// The text that tells an item's story.
std::string StoryOf(std::string_view itemId);

}  // namespace game
