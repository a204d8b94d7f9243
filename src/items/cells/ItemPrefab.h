// The cell that shows one item: picture, grade, count, name, and marks for what is special about it. Windows make one
// for each item from View/Collaborative/ItemPrefab, and may fill it again.
//
//   cell->Init(*equip, false, true);
#pragma once

#include <string>
#include <string_view>

#include "engine/object.h"
#include "items/cells/ItemShow.h"

namespace game {
using namespace engine;

class IconItem;
struct Equip;
struct zq_QuestItem;

class ItemPrefab : public Component {
 public:
  // What the player owns or is given, or an entry of the tables. `isWaterTip`: names the water that gear is made for;
  // `isbig`: on a background in place of a frame.
  void Init(const Equip& equip, bool isWaterTip, bool isbig);
  void Init(const zq_QuestItem& item, bool isWaterTip, bool isbig);
  // By id. `count` of a rod or reel is its level, `Time` that of a skin in minutes, -1 for ever.
  void Init(std::string_view name, int count, ItemShow viewType, bool isWaterTip, bool isbig, int Time);
  // A card of money, in hundredths.
  void Init(const Equip& equip);
  // Only picture and frame.
  void Init(std::string_view name);

  // For windows that have room below their cells: long names stay as large as short ones.
  void NameInTwoLines();

  // Pops in the mark of a present.
  Routine WaitToPresent();

 protected:
  void OnShown() override;

 private:
  void Clear(bool isWaterTip);
  void Fill(std::string_view name, int count, ItemShow viewType, bool isWaterTip, bool isbig, int time);
  void FillFromBag(std::string_view name, int count, bool isWaterTip, bool isbig, int time);
  void FillCoupon(const Equip& equip, bool isbig);
  void ShowSkin(std::string_view name, bool isLimited, bool isbig, int time);
  void ShowTrial(const std::string& time);
  void ShowWater(const std::string& water, bool isWaterTip);
  void ShowGrade(int grade);
  void Name(const std::string& text);

  Ref<IconItem> spr_Item;
  Ref<Sprite> spr_Bg;
  Ref<Label> lbl_Count, lbl_Name;
  // A template may do without all of these.
  Ref<Sprite> spr_Water, m_sprUpgradeBG, m_sprPart;
  Ref<Label> lbl_WaterTip, m_lblUpgradeBG, m_lblPresent, lbl_MonenyCount, m_SkinTime, m_CouponNum;
  Ref<Node> go_BoomEffect, go_CircleEffect, m_goPresent, m_SkinSpr, m_SkinTimeTip, m_CouponTip, m_BoxNum, obj_TrialTip;
  Ref<TweenScale> tween_Effect;
  bool isPlayCircle = false;
  FIELDS(ItemPrefab, spr_Item, spr_Bg, lbl_Count, lbl_Name, spr_Water, m_sprUpgradeBG, m_sprPart, lbl_WaterTip,
         m_lblUpgradeBG, m_lblPresent, lbl_MonenyCount, m_SkinTime, m_CouponNum, go_BoomEffect, go_CircleEffect,
         m_goPresent, m_SkinSpr, m_SkinTimeTip, m_CouponTip, m_BoxNum, obj_TrialTip, tween_Effect)
};

}  // namespace game
