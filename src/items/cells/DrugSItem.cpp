/*
 * Shows a drink in its place, or the shadow of an empty one. Init wires the tap and empties the
 * place, SetEquipIt then fills it, and SetDuration writes the time. EquipAnim plays a flash on its
 * own, without touching the drink shown.
 */
#include "items/cells/DrugSItem.h"

#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(DrugSItem, Component)

namespace {

constexpr const char* kNone = "Drink_0000_01";

}  // namespace

void DrugSItem::Init(std::int64_t UID) {
  // m_callBack is looked up at the tap, so it may be set after Init.
  m_btn->onClick = {this, [this] { m_callBack(); }};
  lastEquipUID = UID;
  SetEquipIt(kNone, 1, false, false);
}

void DrugSItem::SetEquipIt(std::string iconName, int star, bool hide, bool isBagScene) {
  const bool isNone = iconName == kNone;
  m_equipStar->color(White);
  m_iconShadow->active(isNone && !hide);
  if (isNone) {
    m_icon->spriteName("");
    m_duration->text("");
    m_equipStar->sprite = StoreInfoS::GradeSprite(0);
    return;
  }
  // The swap comes before the grade is read, so outside the bag the grade sprite follows the new
  // name too.
  if (iconName == "Drink_0007_01") iconName = "Drink_0005_01";  // these two look like others
  if (iconName == "Drink_0008_01") iconName = "Drink_0003_01";
  m_icon->spriteName(iconName);
  m_icon->alpha(m_iconNormalAlpha);
  // `star` counts in the bag alone; elsewhere the grade comes from the icon name.
  m_equipStar->sprite = isBagScene ? StoreInfoS::GradeEquipedSprite(star) : StoreInfoS::GradeSprite(iconName);
}

void DrugSItem::SetDuration(const std::string& text) { m_duration->text(text); }

void DrugSItem::EquipAnim() { start(Flash()); }

Routine DrugSItem::Flash() {
  const Ref<Node> light = m_sprLight->node();
  // The last run left the light at scale 1.2 and alpha 0.01, so both are put back first. The light
  // stands for 0.3 s, grows and fades for 0.3 s, and all is hidden at 0.8 s.
  m_sprLight->alpha(1);
  light->localScale(1);
  light->active(true);
  co_await Seconds(0.3F);
  m_goEffectStar->active(true);
  m_goEffectTanChu->active(true);
  Tween::Scale(light, 1.2F, 0.3F);
  Tween::Alpha(m_sprLight, 0.01F, 0.3F);
  co_await Seconds(0.5F);
  for (const Ref<Node>& effect : {light, m_goEffectStar, m_goEffectTanChu}) effect->active(false);
}

}  // namespace game
