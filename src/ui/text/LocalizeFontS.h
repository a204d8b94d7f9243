// Fonts by their kind, and what windows change of a label when its language needs more or less room.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;

ENUM(LocalizeFontType, Font_Agency, Font_Fzzzh, Font_Hyzy, Font_Jdch, Font_Msyh)

class LocalizeFontS : public Component {
 public:
  static void SetFontNew(const Ref<Label>& lbl, LocalizeFontType fontType);

  // "Perfect" and "natural" mean the size of the printed text.
  static void SetBtnLblNew(const Ref<ClickDad>& btn, int iFontSize);  // 0: as it is
  static void SetBtnLblNew(const Ref<Label>& lbl);
  static void SetLblSpaceNew(const Ref<Label>& lbl, int iSpace);
  static void SetLblOverFlowNew(const Ref<Label>& lbl);
  static void SetLblOutLine(const Ref<Label>& lbl);
  static void SetSignLbl(const Ref<Label>& lbl);
  static void SetLblPos(const Ref<Label>& lbl, Vec3 vec3, bool bNaturalSize = false);
  static void SetLblPos(const Ref<Node>& tm, Vec3 vec3) { tm->localPosition(vec3); }
  static void SetLblMakePixelPerfect(const Ref<Label>& lbl);
  static void SetLblSize(const Ref<Label>& lbl, int iSize);
  static void SetLblSizeW(const Ref<Label>& lbl, int iWidth, bool bPerfect = false);
  static void SetSprSizeW(const Ref<Sprite>& spr, int iWidth, bool bPerfect = false);
  static void SetSprPos(const Ref<Sprite>& spr, Vec3 vec3);
};

}  // namespace game
