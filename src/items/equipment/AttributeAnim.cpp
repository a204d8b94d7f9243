#include "items/equipment/AttributeAnim.h"

#include <cmath>

#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(AttributeAnim, Component)

void AttributeAnim::Init(std::string_view name, float value) {
  const float shown = std::nearbyint(value * 1000) / 1000;                 // differences of floats have a tail
  const std::string option = "_Shop_OptionJustName_" + std::string(name);  // its own text has a place for the value
  m_lblAttributeName_1->text(LocalizationFishS::Get(LocalizationFishS::IsExists(option) ? option : name) + "：");
  const std::string number = engine::Text::Of(shown);
  m_lblAttributeValue_1->text(value > 0 ? StoreInfoS::strDiffPlus + ("+" + number) : StoreInfoS::strDiffMinus + number);
  m_sprArrow_1->sprite = value > 0 ? "Arrow_Up" : "Arrow_Down";
}

void AttributeAnim::PlayTween() { m_TwScale->Restart(); }

}  // namespace game
