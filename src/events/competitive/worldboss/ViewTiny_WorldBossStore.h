// The shop of the world boss, paid with its coins.
#pragma once

#include <string>
#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class DebrisBar;
class IconItem;
struct WBShopData;

// One thing that it sells. Parts are shown as the rod or reel that they make.
class WorldBossStoreItem : public Component {
 public:
  void Init(const WBShopData& item);
  const std::string& ShopId() const { return shopID; }
  void Disarm();  // it only shows from now on

 private:
  void MId(const std::string& id, int minutes);
  void SetRodOrReelValue(const std::string& id);

  std::string shopID;
  Ref<Label> Name, LabelNum, lv, price, lblSkinTime;
  Ref<IconItem> Icon;
  Ref<Sprite> Type, Grade, Grade2;
  Ref<DebrisBar> Slider;
  Ref<Node> equip, goSkinMark;  // what only gear has
  Ref<Node> goPart;             // the mark of its parts
  Ref<ClickDad> Buy;
  FIELDS(WorldBossStoreItem, goPart, Name, LabelNum, lv, price, lblSkinTime, Icon, Type, Grade, Grade2, Slider, equip,
         goSkinMark, Buy)
};

class ViewTiny_WorldBossStore : public IView_Tiny {
 public:
  void In() override;
  void UpdateUI();

 private:
  void Renew() { UpdateUI(); }
  Ref<WorldBossStoreItem> StoreItem;  // a template
  Ref<engine::ScrollView> ScrollView;
  Ref<engine::Grid> Grid;
  Ref<Label> WBCurrency;
  FIELDS(ViewTiny_WorldBossStore, StoreItem, ScrollView, Grid, WBCurrency)
  OPERATIONS(ViewTiny_WorldBossStore, Renew)
};

}  // namespace game
