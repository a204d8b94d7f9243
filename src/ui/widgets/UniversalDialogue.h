// A speech bubble in one of two looks.
#pragma once

#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

class UniversalDialogue : public Component {
 public:
  Ref<Node> goDialog_Type_1, goDialog_Type_2;
  Ref<Label> m_lblDialog_1, m_lblDialog_2;
  void Initialize(int type, std::string_view strDialog);  // a text key

 private:
  FIELDS(UniversalDialogue, goDialog_Type_1, m_lblDialog_1, goDialog_Type_2, m_lblDialog_2)
};

ENUM(zq_Dialog_Style, Nil, Full, Float, Warning, ArrowText)
ENUM(zq_Dialog_InputType, Nil, Default, BlackScreen, OtherObject)
ENUM(zq_Dialog_ContentPlace, Left, Right, Center)

// How a character's words are shown.
struct NpcDropUISytle {
  zq_Dialog_Style eType = zq_Dialog_Style::Nil;
  zq_Dialog_InputType eInputType = zq_Dialog_InputType::Nil;
  zq_Dialog_ContentPlace eDescAlign = zq_Dialog_ContentPlace::Left;
  int eNpcType = -1;  // who speaks; -1: nobody
  float m_fBgAlpha = 0;
};

}  // namespace game
