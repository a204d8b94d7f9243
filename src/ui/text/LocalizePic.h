// Pictures whose size or place depends on the language.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class LocalizePic : public Component {
 public:
  static inline float _fFitRadio = 1;  // how wide fitted pictures are, of their natural width
  static void _FitWidth();             // by the language

  static const char* SelelctTexPath() { return "Texture/Localization/"; }
  static const char* SelectActivityPath() { return "Texture/Activity/"; }

  static void MakePiexlPerfect(const Ref<Sprite>& spr);
  // To the fitted width, or to the one given.
  static void SetSprSize(const Ref<Sprite>& spr, bool bFitRadio, int iWidth = 0);
  static void AssignSprSize(const Ref<Sprite>& spr, int iWidth, bool bPerfect = false);
  static void SetSprPos(const Ref<Sprite>& spr, Vec3 vec3);
  static void SetSprAspect(const Ref<Sprite>& spr);  // its height follows its width
};

namespace ZqUtil {
// Names the mark of a quest, whose picture follows the language.
void _LocalizePic(const Ref<Node>& go);
}  // namespace ZqUtil

}  // namespace game
