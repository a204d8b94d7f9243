// The game in a language, with all its texts.
#pragma once

#include "engine/resources.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

inline void Speak(Language language) {
  if (!LangS::Instance) Node::New("Language")->Add<LangS>();
  LangS::eLan(language);
  LocalizationFishS::LoadFont(Resources::Load<TextFile>("Config/fontIn")->text);
}

}  // namespace game
