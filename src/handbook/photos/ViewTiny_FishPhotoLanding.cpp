/*
 * Shows the photo of a fresh catch over the whole screen, then after half a second shrinks and
 * tilts it like a print laid on a table. Show keeps the caller's action; the button and the escape
 * key both lead to Out, which runs it before the window goes.
 */
#include "handbook/photos/ViewTiny_FishPhotoLanding.h"

#include "engine/tween.h"
#include "engine/widgets.h"
#include "engine/world.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_FishPhotoLanding, IView_Tiny)

void ViewTiny_FishPhotoLanding::Show(const Ptr<Texture>& fishTexture, ActionDefault actout) {
  In();
  m_texMainTexture->texture = fishTexture;
  m_texMainTexture->size({Screen::width(), Screen::height()});  // not anchored: it shrinks
  m_btnClose->onClick = {this, &ViewTiny_FishPhotoLanding::Out};
  m_btnClose->SetText("_Confirm");
  actOut = std::move(actout);
  start(Shrink());
}

Routine ViewTiny_FishPhotoLanding::Shrink() {
  co_await Seconds(0.5F);
  const Ref<Node>& photo = m_texMainTexture->node();
  Tween::Scale(photo, 0.6F, 0.5F);
  Tween::Rotate(photo, {0, 0, -8.5F}, 0.5F);
}

// During a tutorial the escape key does nothing, while the button still works.
void ViewTiny_FishPhotoLanding::OnTinyEscape() {
  if (!Tut_Switch::IsTutMode()) Out();
}

void ViewTiny_FishPhotoLanding::Out() {
  actOut.RunLast();
  After(0, {this, [this] { IView_Tiny::Out(); }});  // with the card that follows, or the picture would flash
}

}  // namespace game
