// Styles of labels that stand in templates.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

// Marks a label's text before it is seen.
class FontHandle : public Component {
 public:
  Ref<Label> m_lblFont, m_lblShadow;  // the shadow shows the plain text
  bool m_bIsBold = false, m_bIsItalic = false, m_bIsUnderline = false, m_bIsShadow = false;

 protected:
  void OnStarted() override;
  FIELDS(FontHandle, m_lblFont, m_lblShadow, m_bIsBold, m_bIsItalic, m_bIsUnderline, m_bIsShadow)
};

// Two lines of four words each slide in and out again over a band that fades.
class LabelPanel : public Component {
 public:
  Ref<Label> one_1, Two_1, Three_1, Four_1, one_2, Two_2, Three_2, Four_2;
  Ref<Widget> widget;

 protected:
  void OnStarted() override;

 private:
  Routine Slide(std::vector<Ref<Label>> words, float delay, float firstPlace, float stay);
  Routine FadeBand();
  FIELDS(LabelPanel, one_1, Two_1, Three_1, Four_1, one_2, Two_2, Three_2, Four_2, widget)
};

}  // namespace game
