/*
 * Runs one cell of the worn equipment: its icon and texts, the warning about wrong water, and the
 * signs that an upgrade is possible. The owner fills it through Init and the setters; each frame
 * LateTick then checks a rod or reel for the small upgrade mark. SetCanUpgrade plays the larger
 * announcement, and _isPlayAnim keeps the two apart. The tip about water is shared between cells
 * and moves from one to another.
 */
#include "fishing/hud/EquipSItem.h"

#include "boot/PreStart.h"
#include "core/MessageCenter.h"
#include "engine/animator.h"
#include "engine/particles.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/BagDataTool.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "payment/gifts.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(EquipSItem, Component)

void Sweep(const Ref<Picture>& light) { light->part = {light->part.x - Time::delta() / 1.5F, 0, 0.5F, 1}; }

void EquipSItem::OnCreated() {
  m_upgradeTip->active(false);
  m_btn->onClick = {this, &EquipSItem::Click};
}

void EquipSItem::Click() {
  // The owner's callback goes first, before the tutorial moves on and the press is made known.
  m_callBack();
  if (Tut_Switch::sm_bTutUpgrade) PreStart::Instance->CommonMarkDestroy(false);
  Tut_Switch::GoOn(Tut_Switch::sm_bTutEquipLure, &Tut_Switch::TutEquipLure);
  MessageCenter::SendMessage(MsgType::BtnClick, {KeyType::Btn_InGameEquip, true});
}

// --- What it shows

void EquipSItem::Init(bool isRodOrReel, std::string_view id) {
  _isRodOrReel = isRodOrReel;
  _itemID = id;
}

void EquipSItem::SetEquipIt(std::string_view id, const std::string& iconName, int star) {
  // Without an icon the cell keeps all it had, its id too.
  if (iconName.empty()) return;
  _itemID = id;
  m_icon->spriteName(iconName);
  m_star->sprite = StoreInfoS::GradeSprite(star);
}

void EquipSItem::SetUpgradeText(const std::string& value, int trial) {
  m_upgrade->text(value);
  m_TrialSpr->active(trial > 0);
}

void EquipSItem::SetCorner(const std::string& water) { m_Corner->sprite = "water_" + Text::Lower(water); }
void EquipSItem::SetDurationText(const std::string& value) { m_duration->text(value); }
void EquipSItem::SetLureLineWarn(bool warn) { m_goLureWarn->active(warn); }

// False also for a cell that holds neither rod nor reel, so false alone does not mean the wrong
// water; IsEquipForWater asks for the kind first.
bool EquipSItem::IsEquipAdaptWater() const { return _isRodOrReel && BagDataTool::IsEquipAdaptWater(_itemID); }
void EquipSItem::IsEquipForWater() {
  if (_isRodOrReel) WarnObj->active(!IsEquipAdaptWater());
}

void EquipSItem::PlayAnim(BagViewItemType type) {
  const Ref<Node> tip = WaterEquipTipAnim->node();
  // A slide still under way would otherwise end later, and hide the tip after it had been shown
  // again.
  Tween::KillAll(tip);
  // The tip's parent tells whether it is out here. If so, it slides off and is handed to the
  // cell's own parent at the end, so the next request shows it again.
  if (tip->parent() == node()) {
    constexpr float away = 400;
    WaterEquipTipAnim->Stop();
    Tween::MoveX(tip, away, 0.5F).OnEnd({this, [this, tip] {
                                           tip->parent(node()->parent());
                                           tip->active(false);
                                         }});
    return;
  }
  tip->parent(node());
  tip->localPosition(Vec3(0));
  tip->Below<Label>(Node::Inactive)->key(type == BagViewItemType::Rod ? "_RodWrongWater" : "_ReelWrongWater");
  // Off and on again, so that it is activated anew even if it was still showing at another cell.
  tip->active(false);
  tip->active(true);
  WaterEquipTipAnim->Start();
}

// --- A better one can be made of it

void EquipSItem::LateTick() {
  // The light moves by 1/1.5 of the picture a second, a full width in 1.5 seconds.
  if (texture_Light->node()->active()) Sweep(texture_Light);
  if (_isRodOrReel && !_isPlayAnim && !_itemID.empty()) SetCanUpgradeIcon();
}

void EquipSItem::SetCanUpgradeIcon() { m_upgradeTip->active(BagDataTool::EquipCanUpgrade(_itemID)); }

void EquipSItem::SetCanUpgrade(std::string_view id) {
  // Once seen, the gift is remembered. The first call that finds one is passed over, and later
  // calls announce the upgrade as usual.
  isHaveMapGift = isHaveMapGift || ZqUtil::IsMapGiftOffered();
  if (isFirstPlay && isHaveMapGift) {
    isFirstPlay = false;
    return;
  }
  if (BagDataTool::EquipCanUpgrade(id)) PlayCanLevelUpAnim();
}

void EquipSItem::PlayCanLevelUpAnim() {
  // The flag is read and set in one step, so a second call during the show does nothing. It also
  // stops LateTick from bringing back the mark hidden next.
  if (std::exchange(_isPlayAnim, true)) return;
  m_upgradeTip->active(false);
  const auto light = [this](bool on) { return ActionDefault(this, [this, on] { texture_Light->node()->active(on); }); };
  // Each Join runs beside the Append before it, so the whole takes 0.3 + 0.5 + 1 + 0.3 = 2.1
  // seconds. The last call frees the flag; without it the mark would not be updated again, nor
  // another upgrade announced.
  Sequence()
      .Owner(node())
      .Append(Tween::Scale(node(), 1.2F, 0.3F))
      .Join(Tween::Rotate(node(), {10, 0, 0}, 0.3F))
      .Call({partical_LevelUp, &Particles::Play})
      .Wait(0.5F)
      .Call(light(true))
      .Wait(1)
      .Call(light(false))
      .Append(Tween::Scale(node(), 1, 0.3F))
      .Join(Tween::Rotate(node(), Vec3(0), 0.3F))
      .Call({this, [this] { _isPlayAnim = false; }});
}

// --- It has just been put on

Routine EquipSItem::EquipAnim() {
  const Ref<Node> light = m_sprLight->node();
  // The last run left the light at scale 1.2 and nearly clear, so both are put back first.
  m_sprLight->alpha(1);
  light->localScale(1);
  light->active(true);
  co_await Seconds(0.3F);
  partical_LevelUp->Play();
  Tween::Scale(light, 1.2F, 0.3F);
  Tween::Alpha(m_sprLight, 0.01F, 0.3F);
  // Longer than the 0.3 seconds of the fade, so the light is switched off after it has faded.
  co_await Seconds(0.5F);
  light->active(false);
}

}  // namespace game
