/*
 * Sizes and places sprites, with one shared ratio that narrows fitted pictures for English and
 * Indonesian. _FitWidth has to run before SetSprSize for the ratio to count.
 */
#include "ui/text/LocalizePic.h"

#include <cmath>

#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(LocalizePic, Component)

void LocalizePic::_FitWidth() {
  const Language language = LangS::eLan();
  if (language == Language::Lan_English || language == Language::Lan_Indonesia) _fFitRadio = 0.72F;
}

void LocalizePic::MakePiexlPerfect(const Ref<Sprite>& spr) { spr->MakeNatural(); }

void LocalizePic::SetSprSize(const Ref<Sprite>& spr, bool bFitRadio, int iWidth) {
  if (!bFitRadio) return AssignSprSize(spr, iWidth);
  spr->MakeNatural();
  // Starting from the natural width keeps repeated calls from shrinking the picture further. A
  // width of 101 at 0.72 gives 72.72, cut to 72; iWidth plays no part here.
  spr->width(std::trunc(spr->width() * _fFitRadio));
}

void LocalizePic::AssignSprSize(const Ref<Sprite>& spr, int iWidth, bool bPerfect) {
  if (bPerfect) spr->MakeNatural();
  spr->width(static_cast<float>(iWidth));
}

void LocalizePic::SetSprPos(const Ref<Sprite>& spr, Vec3 vec3) { spr->node()->localPosition(vec3); }
void LocalizePic::SetSprAspect(const Ref<Sprite>& spr) { spr->aspect(Aspect::ByWidth); }

void ZqUtil::_LocalizePic(const Ref<Node>& go) { go->name("QuestMark"); }

}  // namespace game
