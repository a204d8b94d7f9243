/*
 * Has a second camera draw the scene into a small texture for the picture, and at each tick gives
 * it the main camera's settings, position and rotation.
 */
#include "ui/effects/UiTexMoHu.h"

#include "engine/camera.h"
#include "engine/texture.h"
#include "engine/widgets.h"

namespace game {

REGISTER(UiTexMoHu, Component)

void UiTexMoHu::OnStarted() {
  constexpr int blur = 4;  // few pixels, drawn large
  c = Camera::Main();
  rt = Texture::New(640 / blur, 1136 / blur);
  mirCam = Node::New("Mirror Camera", node())->Add<Camera>();
  Get<Picture>()->texture = rt;
  // Run at once so that the new camera has its target and place before its first regular tick.
  Tick();
}

void UiTexMoHu::Tick() {
  if (!c) return;
  mirCam->CopySettings(*c);
  mirCam->target = rt;
  mirCam->node()->position(c->node()->position());
  mirCam->node()->rotation(c->node()->rotation());
}

}  // namespace game
