/*
 * Draws one value as a bar, with its present part, its part after the change and its reach, and
 * lets it grow. Init sets the numbers that Grow uses, so it comes first. PlayAttributeAddAnim
 * keeps the caller's callback in act, and the end of the tween leads through PlayNext to it, so
 * bars can run in a chain.
 */
#include "items/equipment/card/BaseItemAddAttribute.h"

#include <cmath>

#include "engine/tween.h"
#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(BaseItemAddAttribute, Component)

namespace {

constexpr const char *kGreen = "[5FE019FF]", *kRed = "[FF0000FF]", *kPink = "[FF17BFFF]";

// A difference of two floats isn't as exact as they are.
std::string Number(float value) { return engine::Text::Of(std::nearbyint(value * 1000) / 1000); }

}  // namespace

void BaseItemAddAttribute::OnCreated() { m_tweenFill->onEnd = {this, &BaseItemAddAttribute::PlayNext}; }

void BaseItemAddAttribute::Init(float cur, float nextAdd, float max, float skin, const std::string& name, float curMax,
                                LvUpType type) {
  _type = type;
  curValue = cur + skin;
  nextAddValue = nextAdd;
  // The skin counts on both sides: cur 30, skin 10, max 90 and nextAdd 20 fill 40 / 100 now and 60
  // / 100 after.
  const float most = max + skin;
  lbl_AttributeName->text(LocalizationFishS::Get(name));
  spr_MaxAttribute->fill((curMax + skin) / most);
  lbl_CurAttribute->text(Number(curValue));
  lbl_MaxAttribute->text(ChangeText(skin));
  curFl = curValue / most;
  nextFl = (curValue + nextAdd) / most;
  m_tweenFill->Stop();
  spr_CurAttribute->fill(curFl);
  spr_NextAttribute->fill(nextFl);
  // Set after the fills, so only the growth begins at 0.
  if (type == LvUpType::Synthetic) curFl = 0;  // what is made grows from nothing
}

// A coming change goes before the skin's part. A loss brings its own minus sign.
std::string BaseItemAddAttribute::ChangeText(float skin) const {
  if (nextAddValue > 0) return kGreen + ("+" + Number(nextAddValue));
  if (nextAddValue < 0) return kRed + Number(nextAddValue);
  return _type == LvUpType::Skin && skin != 0 ? kPink + ("(" + Number(skin) + ")") : "";
}

void BaseItemAddAttribute::PlayAttributeAddAnim(ActionDefault done) {
  act = std::move(done);
  if (_type == LvUpType::Synthetic) m_tweenScale->Restart();
  Grow();
}

void BaseItemAddAttribute::PlayTween() { After(0.05F, {this, &BaseItemAddAttribute::Grow}); }

void BaseItemAddAttribute::Grow() {
  m_tweenFill->from = curFl;
  m_tweenFill->to = nextFl;
  m_tweenFill->Restart();
  // The number jumps to the new value at once; only the bar takes time.
  lbl_CurAttribute->text(Number(curValue + nextAddValue));
  if (nextAddValue != 0) lbl_MaxAttribute->text("");  // it is in the value now
}

void BaseItemAddAttribute::PlayNext() {
  if (_type == LvUpType::Synthetic) m_tweenScale->PlayBack();
  // Emptied before the call, so a new callback set during it isn't lost.
  std::exchange(act, {})();
}

}  // namespace game
