// A card that flies out of a chest and turns over to show what it gave. Beside it slides out what that means for the
// player: the parts for the next level of his gear, or how much he has now.
#pragma once

#include <optional>

#include "engine/object.h"

namespace game {
using namespace engine;

class DebrisBar;
class IconItem;
struct Equip;
struct StoreItem;

class WonCard : public Component {
 public:
  // Face down. The player has the item by now.
  void Fill(const Equip& item);
  bool shines() const { return m_grade >= 4; }
  // Both give the seconds that they take.
  float Turn();
  float Tell();

 private:
  Routine ShowFace();
  void ShowGrade(int grade);
  void FillGear(const StoreItem& item, const std::string& gear);
  void FillStock(const std::string& id, const std::string& name);

  int m_grade = 1, m_won = 0, m_held = 0;
  std::optional<int> m_need;  // parts for the next level; none at the last one
  bool m_isNew = false, m_isGear = false;

  Ref<ClipPlayer> clips;
  Ref<Node> back, face, details, gear, stock, newSign, arrow, yellowLight, purpleLight, plainLight;
  Ref<Sprite> spr_Back, spr_Face, spr_Water;
  Ref<IconItem> icon;
  Ref<Label> lbl_Name, lbl_Count, lbl_DetailName, lbl_Water, lbl_Level, lbl_Stock;
  Ref<DebrisBar> debris;
  FIELDS(WonCard, clips, back, face, details, gear, stock, newSign, arrow, yellowLight, purpleLight, plainLight,
         spr_Back, spr_Face, spr_Water, icon, lbl_Name, lbl_Count, lbl_DetailName, lbl_Water, lbl_Level, lbl_Stock,
         debris)
};

}  // namespace game
