/*
 * Spreads the lists of GearValues over the bars and lets the bars grow in turn. Show decides which
 * bars are there, so it comes before PlayAttributeAnim, which passes over the hidden ones.
 */
#include "items/equipment/card/AttributeBars.h"

#include "items/equipment/card/BaseItemAddAttribute.h"

namespace game {

REGISTER(AttributeBars, Component)

namespace {

float At(const std::vector<float>& values, std::size_t i) { return i < values.size() ? values[i] : 0; }

}  // namespace

void AttributeBars::Show(const GearValues& values, LvUpType type, bool toTheEnd) {
  for (std::size_t i = 0; i < Attributes.size(); ++i) {
    // Only a name and a present value are needed; what the other lists lack counts as 0.
    const bool isThere = i < values.names.size() && i < values.now.size();
    Attributes[i]->node()->active(isThere);
    if (!isThere) continue;
    Attributes[i]->Init(values.now[i], At(values.gain, i), At(values.most, i), At(values.look, i), values.names[i],
                        toTheEnd ? At(values.most, i) : At(values.tier, i), type);
  }
}

void AttributeBars::PlayAttributeAnim(ActionDefault act) { PlayFrom(0, act); }

void AttributeBars::PlayFrom(std::size_t bar, const ActionDefault& act) {
  while (bar < Attributes.size() && !Attributes[bar]->node()->active()) ++bar;
  if (bar == Attributes.size()) return act();
  // The lambda holds a copy of act, because the bar ends after this call has returned.
  Attributes[bar]->PlayAttributeAddAnim({this, [this, bar, act] { PlayFrom(bar + 1, act); }});
}

}  // namespace game
