// What the bag's cells have in common: one rod, reel, line or lure, how far the player is with its next level, and the
// way to its page.
#pragma once

#include <optional>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class ClickDad;
class IconItem;
enum class BagViewItemType;
struct Equip;
struct StoreItem;
struct Trial;
struct zq_PropData;

class BagCell : public Component {
 public:
  ActionDefault ActDef;  // once the page that it opens has closed
  BagViewItemType currItemType{};
  Ptr<StoreItem> mainData;
  Ptr<Equip> m_EquipProp;  // the player's own, or none
  Ref<ClickDad> btn;

 protected:
  void Take(BagViewItemType kind, const Ptr<StoreItem>& data);
  // The step from the owned level; none at the last one, for lines and for lures.
  Ptr<zq_PropData> NextRow() const;
  bool IsGear() const;
  void ShowFace();   // name, picture, grade
  void ShowMarks();  // a trial, a look
  // How far it is with the parts for its next level, or how many there are of what takes none.
  void ShowProgress(std::optional<int> need);
  void SweepLight();
  void OpenPage(const ActionDefault& opened);

  Ptr<Trial> trial;           // the period in use
  int upgLv = 0;              // its level with that
  bool canPlayLight = false;  // it can be upgraded
  Ref<Label> lblName, m_nUpLv, m_Debris, m_ItemNum;
  Ref<IconItem> m_Icon;
  Ref<Sprite> m_IconBg, m_DebrisBg, m_ItemType, m_SprArrow;
  Ref<Slider> DebrisSlider;
  Ref<Node> MSkin, MTrial, m_TiralSpr;
  Ref<Picture> m_texLight;
  FIELDS(BagCell, btn, lblName, m_nUpLv, m_Debris, m_ItemNum, m_Icon, m_IconBg, m_DebrisBg, m_ItemType, m_SprArrow,
         DebrisSlider, MSkin, MTrial, m_TiralSpr, m_texLight)
};

}  // namespace game
