// The small cell of one item: picture, frame, a short count and a few marks. A tap tells about the item. Windows make
// it from View/Collaborative/ItemSmallPrefab, and fill it again as they like.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class ClickDad;
class IconItem;

class ItemSmallPrefab : public Component {
 public:
  // "Empty" is an empty place, in one of two frames. `Time` is a skin's, in minutes. `isLightAnim` lets it glow, which
  // the best ones do by themselves. Without `isShowAll` it is only the picture and the count.
  void Init(std::string_view name, int count, bool isStandard, int Time, bool isLightAnim, bool isShowAll);
  void Init(std::string_view name);                // without a count
  void Count(std::string_view text, Color color);  // in place of its own
  void Count(Color color);
  std::string festival;  // before the name of its frame, as in StoreInfoS::GradeSprite

 private:
  void ShowItem(std::string_view name, bool isShowAll);
  void ShowCoupon(std::string_view name, bool isShowAll);
  void ShowWater(const std::string& water, bool isShowAll);
  void Picture(const std::string& name);
  void Glow();
  void ShowTime(const std::string& name, int count, int time);

  Ref<IconItem> spr_Item;
  Ref<Sprite> spr_Bg, spr_Water, m_sprPart;
  Ref<Label> lbl_Count, m_CouponNum;
  Ref<Node> m_SkinSpr, m_CouponTip, m_BoxNum, goClockDial, goLightAnim;
  Ref<ClickDad> btnShowTime;
  FIELDS(ItemSmallPrefab, spr_Item, spr_Bg, spr_Water, m_sprPart, lbl_Count, m_CouponNum, m_SkinSpr, m_CouponTip,
         m_BoxNum, goClockDial, goLightAnim, btnShowTime)
};

// Two items side by side, and the level at which they are given.
class ItemDoublePrefab : public Component {
 public:
  void Init(std::string_view name1, std::string_view name2, int lv);

 private:
  std::vector<Ref<ItemSmallPrefab>> m_items;
  Ref<Label> lblLv;
  FIELDS(ItemDoublePrefab, m_items, lblLv)
};

}  // namespace game
