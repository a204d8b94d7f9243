// A rod or reel that is lent to the player, at the level that it is lent at: a card beside that of the item itself.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class AttributeBars;
class ItemHead;
class SkinScaleCtr;
struct Equip;
struct ResEquipItem;
struct StoreItem;
struct Trial;

class EquipTrialUI : public Component {
 public:
  ActionGeneric<Ptr<Trial>> MAct;  // when it stands in the middle
  void InitTrialInfo(const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip, const Ptr<Trial>& trial);

 protected:
  void LateTick() override;

 private:
  void SetTrialAttribute();
  void Seen(const ResEquipItem& reply);

  Ptr<Equip> m_Equip;
  Ptr<Trial> m_Trial;
  bool isNet = false;  // the server has been told that the player has seen it
  bool NotExpired = true;

  Ref<ItemHead> head;
  Ref<AttributeBars> bars;
  Ref<Label> m_TrialTime;
  Ref<Node> m_TrialNewTip;
  FIELDS(EquipTrialUI, head, bars, m_TrialTime, m_TrialNewTip)
};

}  // namespace game
