// How far a rod or reel can be upgraded now, what it costs and brings; and does it.
#pragma once

#include "items/equipment/UpgradeToMax.h"
#include "ui/window/IView.h"

namespace game {

class AttributeBars;
class BaseItemInfo;
class ClickDad;
enum class BagViewItemType;
struct Equip;
struct EquipSkinData;
struct StoreItem;

class ViewTiny_UpgToMax : public IView_Tiny {
 public:
  static constexpr const char* kVisit = "EquipUpgradeToMax";
  static Ref<ViewTiny_UpgToMax> Instance();
  ActionDefault ActOut, Act;  // when it closes; after the upgrade

  // With the row of the present level. Told again when the player has bought something meanwhile.
  void Plan(const Ptr<EquipSkinData>& skinData, const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip,
            const Ptr<zq_PropData>& data, const UpgradeToMax& upgToMax);
  void In() override;
  void Out() override;

 protected:
  void OnCreated() override;

 private:
  void Upgrade();
  void UpGradeItemAnim();
  void SucceedPlayAnim();

  BagViewItemType m_ItemType{};
  Ptr<zq_PropData> m_Data;
  UpgradeToMax m_UpgMaxData;
  int m_debris = 0;     // held before it
  bool isPlay = false;  // what it has changed has been shown

  Ref<BaseItemInfo> card;
  Ref<AttributeBars> bars;
  Ref<ClickDad> m_btnPrice, m_btnSure;
  Ref<Label> m_CurLv, m_NextLv, m_lblPrice;
  Ref<Node> m_levels;
  FIELDS(ViewTiny_UpgToMax, card, bars, m_btnPrice, m_btnSure, m_CurLv, m_NextLv, m_lblPrice, m_levels)
};

}  // namespace game
