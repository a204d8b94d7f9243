// A cell of the worn equipment on the fishing screen. It tells when a rod or reel is made for other water, and when it
// can be upgraded.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class ClickDad;
class IconItem;
enum class BagViewItemType;

class EquipSItem : public Component {
 public:
  void Init(bool isRodOrReel, std::string_view id);
  const std::string& id() const { return _itemID; }
  bool isRodOrReel() const { return _isRodOrReel; }
  void SetEquipIt(std::string_view id, const std::string& iconName, int star);
  void SetUpgradeText(const std::string& value, int trial);  // the level, and whether it is only lent
  void SetCorner(const std::string& water);                  // for which it is made
  void SetDurationText(const std::string& value);            // how many are left
  void SetLureLineWarn(bool warn);
  bool IsEquipAdaptWater() const;
  void IsEquipForWater();
  // A word about the wrong water slides out of the cell; asked for again, it leaves. One for all cells.
  void PlayAnim(BagViewItemType type);
  void SetCanUpgradeIcon();
  void SetCanUpgrade(std::string_view id);  // announces it
  void PlayCanLevelUpAnim();
  Routine EquipAnim();
  ActionDefault m_callBack;

 protected:
  void OnCreated() override;
  void LateTick() override;

 private:
  void Click();
  std::string _itemID;
  bool _isRodOrReel = false, _isPlayAnim = false;
  bool isFirstPlay = true, isHaveMapGift = false;  // the place's gift is announced before the first upgrade

  Ref<ClickDad> m_btn;
  Ref<IconItem> m_icon;
  Ref<Sprite> m_star;  // its grade
  Ref<Label> m_duration, m_upgrade;
  Ref<Sprite> m_Corner, m_sprLight;
  Ref<Node> WarnObj, m_goLureWarn, m_upgradeTip, m_TrialSpr;
  Ref<Picture> texture_Light;
  Ref<Particles> partical_LevelUp;
  Ref<ClipPlayer> WaterEquipTipAnim;
  FIELDS(EquipSItem, m_btn, m_icon, m_star, m_duration, m_upgrade, m_Corner, m_sprLight, WarnObj, m_goLureWarn,
         m_upgradeTip, m_TrialSpr, texture_Light, partical_LevelUp, WaterEquipTipAnim)
};

// Light that sweeps over what a picture covers: a step a frame.
void Sweep(const Ref<Picture>& light);

}  // namespace game
