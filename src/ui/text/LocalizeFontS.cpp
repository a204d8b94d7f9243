/*
 * Stateless helpers that adjust a label, sprite or button handed in by the caller. The button and
 * position helpers go through SetLblOverFlowNew, so a text that outgrows its box is let free and
 * its box then follows its natural size. Nothing is remembered between calls, so the last helper
 * to set a property wins.
 */
#include "ui/text/LocalizeFontS.h"

#include "engine/widgets.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(LocalizeFontS, Component)

namespace {

// Files in assets/Font; without one the common font serves.
constexpr const char* kFaces[] = {"font_agencys", "font_fzzzhs", "font_hyzys", "font_jdchs", "font_msyhs"};

// The natural size has to come first: it sets the width too and would overwrite the one asked for.
void SetWidth(const Ref<Widget>& widget, int width, bool isPerfect) {
  if (isPerfect) widget->MakeNatural();
  widget->width(static_cast<float>(width));
}

}  // namespace

void LocalizeFontS::SetFontNew(const Ref<Label>& lbl, LocalizeFontType fontType) {
  // The value of the type is the index into kFaces, so the enum and the array must keep the same
  // order and length. A null label is skipped.
  if (lbl) lbl->face(kFaces[+fontType]);
}

void LocalizeFontS::SetBtnLblNew(const Ref<ClickDad>& btn, int iFontSize) {
  const Ref<Label> label = btn->Text();
  SetLblOverFlowNew(label);
  label->spacing(Vec2(1));
  if (iFontSize != 0) label->font(iFontSize);
}

void LocalizeFontS::SetBtnLblNew(const Ref<Label>& lbl) {
  SetLblOverFlowNew(lbl);
  lbl->spacing(Vec2(1));
  SetLblOutLine(lbl);
}

void LocalizeFontS::SetLblSpaceNew(const Ref<Label>& lbl, int iSpace) {
  // Only the horizontal gap changes; the vertical one is read back and kept.
  lbl->spacing({static_cast<float>(iSpace), lbl->spacing().y});
}

void LocalizeFontS::SetLblOverFlowNew(const Ref<Label>& lbl) {
  lbl->overflow(Overflow::Free);
  lbl->MakeNatural();
}

void LocalizeFontS::SetLblOutLine(const Ref<Label>& lbl) { lbl->effect = LabelEffect::Outline; }

void LocalizeFontS::SetSignLbl(const Ref<Label>& lbl) {
  lbl->effect = LabelEffect::None;
  lbl->font(22);
  lbl->node()->localPosition({5, 56, 0});
  lbl->overflow(Overflow::Free);
  lbl->color(Black);
}

void LocalizeFontS::SetLblPos(const Ref<Label>& lbl, Vec3 vec3, bool bNaturalSize) {
  lbl->node()->localPosition(vec3);
  if (bNaturalSize) SetLblOverFlowNew(lbl);
}

void LocalizeFontS::SetLblMakePixelPerfect(const Ref<Label>& lbl) { lbl->MakeNatural(); }

void LocalizeFontS::SetLblSize(const Ref<Label>& lbl, int iSize) {
  lbl->font(iSize);
  // Measured after the font size, on which the natural size depends.
  lbl->MakeNatural();
}

void LocalizeFontS::SetLblSizeW(const Ref<Label>& lbl, int iWidth, bool bPerfect) { SetWidth(lbl, iWidth, bPerfect); }
void LocalizeFontS::SetSprSizeW(const Ref<Sprite>& spr, int iWidth, bool bPerfect) { SetWidth(spr, iWidth, bPerfect); }

void LocalizeFontS::SetSprPos(const Ref<Sprite>& spr, Vec3 vec3) {
  spr->node()->localPosition(vec3);
  spr->MakeNatural();
}

}  // namespace game
