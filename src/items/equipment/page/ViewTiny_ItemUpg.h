// What making, upgrading or advancing a rod or reel has brought: its card, and its values that grow one after the
// other.
#pragma once

#include <string>
#include <vector>

#include "items/equipment/card/LvUpType.h"
#include "ui/window/IView.h"

namespace game {

class BaseBagAttributeItem;
class BaseItemInfo;
struct Equip;
struct StoreItem;
struct zq_PropData;

class ViewTiny_ItemUpg : public IView_Tiny {
 public:
  struct Value {
    float last = 0, cur = 0;       // before and after
    float max = 0, allMax = 0;     // what it can be; the bar is as long as `allMax`
    float lastFill = 0, fill = 0;  // parts of `max`
  };
  static Ref<ViewTiny_ItemUpg> Instance();
  ActionDefault ActOut;  // when it closes

  // The player's item as it was, with the rows of that level and of the one that is reached.
  void Open(const StoreItem& itemData, const Equip& equip, const Ptr<zq_PropData>& data,
            const Ptr<zq_PropData>& nextLvData, LvUpType upLvType, std::vector<Value> values);
  void AttributeAnim();  // the next value; each one calls it when it begins to grow
  // For who counts parts off himself: each call takes one, and the last one ends the calls.
  void UpdateDebrisNum();
  int lastDebrisNum = 0, nowNum = 0;
  void Out() override;

 protected:
  void OnCreated() override;

 private:
  LvUpType m_upLvType = LvUpType::Upgrade;
  std::vector<Value> m_values;
  std::vector<std::string> attributeList;  // their names
  std::size_t AttributeIndex = 0;
  int m_need = 0;  // parts for the level that is reached
  Ref<BaseItemInfo> card;
  std::vector<Ref<BaseBagAttributeItem>> Attributes;
  FIELDS(ViewTiny_ItemUpg, card, Attributes)
};

}  // namespace game
