// One line of what has changed by other gear: a value's name, its change and an arrow.
#pragma once

#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

class AttributeAnim : public Component {
 public:
  void Init(std::string_view name, float value);
  void PlayTween();

 private:
  Ref<Label> m_lblAttributeName_1, m_lblAttributeValue_1;
  Ref<Sprite> m_sprArrow_1;
  Ref<TweenScale> m_TwScale;
  FIELDS(AttributeAnim, m_lblAttributeName_1, m_lblAttributeValue_1, m_sprArrow_1, m_TwScale)
};

}  // namespace game
