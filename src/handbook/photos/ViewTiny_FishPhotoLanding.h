// The photo just taken of a catch.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_FishPhotoLanding : public IView_Tiny {
 public:
  void Show(const Ptr<Texture>& fishTexture, ActionDefault actout);
  void Out() override;
  void OnTinyEscape() override;

 private:
  Routine Shrink();

  Ref<Picture> m_texMainTexture;
  Ref<ClickDad> m_btnClose;
  ActionDefault actOut;
  FIELDS(ViewTiny_FishPhotoLanding, m_texMainTexture, m_btnClose)
};

}  // namespace game
