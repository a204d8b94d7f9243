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

class BagCell : public Component {
 public:
  ActionDefault ActDef;  // once the page that it opens has closed
  BagViewItemType currItemType{};
  Ptr<StoreItem> mainData;
  Ptr<Equip> m_EquipProp;  // the player's own, or none
  Ref<ClickDad> btn;

 protected:
  // False without an item. `opened` runs once its page has opened.
  bool Take(BagViewItemType kind, const Ptr<StoreItem>& data, ActionDefault opened);
  bool IsGear() const;
  void SweepLight();
  void GoOnWithLessons() const;  // the player has tapped it
  void OpenPage();

  Ptr<Trial> trial;  // the period in use
  int upgLv = 0;     // its level with that
  Ref<Label> m_ItemNum;
  Ref<IconItem> m_Icon;
  Ref<Slider> DebrisSlider;

 private:
  void ShowFace();   // name, picture, grade, level
  void ShowMarks();  // a trial, a look
  // How far it is with the parts for its next level, or how many there are of what takes none.
  void ShowProgress(std::optional<int> need);

  ActionDefault m_opened;
  bool canPlayLight = false;  // the parts suffice
  Ref<Label> lblName, m_nUpLv, m_Debris;
  Ref<Sprite> m_IconBg, m_DebrisBg, m_ItemType, m_SprArrow;
  Ref<Node> MSkin, MTrial, m_TiralSpr;
  Ref<Picture> m_texLight;
  FIELDS(BagCell, btn, lblName, m_nUpLv, m_Debris, m_ItemNum, m_Icon, m_IconBg, m_DebrisBg, m_ItemType, m_SprArrow,
         DebrisSlider, MSkin, MTrial, m_TiralSpr, m_texLight)
};

}  // namespace game
