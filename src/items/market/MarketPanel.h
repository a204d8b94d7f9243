// A list of the market: rods and reels, of all kinds or of one grade, water or kind.
#pragma once

#include <vector>

#include "engine/resources.h"
#include "items/BagDataTool.h"

namespace game {

// A row of the list; each panel has a kind of its own.
class MarketCell : public Component {
 public:
  Ptr<StoreItem> mainData;
  virtual void Initialize(const Ptr<StoreItem>& item) { mainData = item; }
};

class MarketPanel : public Component {
 public:
  void RefreshUI();  // makes all rows anew
  void Above(int depth);

 protected:
  void OnCreated() override;
  virtual bool Lists(const StoreItem&) const { return true; }

 private:
  void ChooseKind(const Ref<Toggle>& chosen, const Ref<Toggle>& other);
  bool Passes(const StoreItem& item) const;
  void ShowChoosed();

  Ref<PopupList> uiPopup_Grade, uiPopup_Water;
  Ref<Toggle> uiToggle_Rod, uiToggle_Reel;  // none: both
  Ref<Grid> grid_Items;
  Ref<ScrollView> scroll;
  Ptr<Template> go_Item;
  FIELDS(MarketPanel, uiPopup_Grade, uiPopup_Water, uiToggle_Rod, uiToggle_Reel, grid_Items, scroll, go_Item)
};

}  // namespace game
