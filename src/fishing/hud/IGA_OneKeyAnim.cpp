/*
 * Plays one showing and removes itself: the routine started in OnStarted lights rod and reel on
 * the ViewInner_InGame panel, fills in one or two lines of gains, plays the clip and destroys the
 * node. The InputLock is a local of that routine, so it is held across both waits until the
 * routine ends.
 */
#include "fishing/hud/IGA_OneKeyAnim.h"

#include "core/Debugger.h"
#include "engine/animator.h"
#include "engine/clip.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(IGA_OneKeyAnim, Component)

namespace {

void Flash(const Ref<Widget>& light) {
  light->alpha(1);
  light->node()->localScale(1);
  // Fade and growth end together at 0.7 s, so the light is still going out when the panel appears
  // at 0.5 s.
  Tween::Alpha(light, 0, 0.5F).Delayed(0.2F);
  Tween::Scale(light->node(), 2, 0.5F).Delayed(0.2F);
}

}  // namespace

void IGA_OneKeyAnim::OnStarted() { start(RefreshAnimCtrl()); }

void IGA_OneKeyAnim::ShowPower(const Ref<Label>& line, const char* name, float gain) {
  line->node()->active(true);
  ZqUtil::SetText(line, name, true, {gain});
  line->node()->Find("up")->active(gain > 0);
}

Routine IGA_OneKeyAnim::RefreshAnimCtrl() {
  const InputLock lock;
  m_OneKeyChangePanel->alpha(0);
  const Ref<ViewInner_InGame> panel = ViewInner_InGame::Instance;
  const bool isRod = !panel->RodID.empty(), isReel = !panel->ReelID.empty();
  if (!isRod && !isReel) Debugger::LogError("异常的显示类型");
  panel->UpdateRodReel();
  if (isRod) {
    ShowPower(m_lblPower_1, "OneKey_Rod", panel->RodDMG);
    Flash(panel->m_RodLight);
  }
  if (isReel) {
    // A reel changed alone takes the first line, so no gap is left above it.
    ShowPower(isRod ? m_lblPower_2 : m_lblPower_1, "OneKey_Reel", panel->ReelRofi);
    Flash(panel->m_ReelLight);
  }
  if (isRod || isReel) co_await Seconds(0.5F);
  m_OneKeyChangePanel->alpha(1);
  OneKeyChangeAnim->Start();
  co_await Seconds(OneKeyChangeAnim->Length());
  Destroy(node());
}

}  // namespace game
