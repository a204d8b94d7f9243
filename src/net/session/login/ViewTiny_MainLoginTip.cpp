/*
 * Offers to bind an account or to go on without. Both ways have to reach
 * ViewQueue::End_ChangeExecute, or the queue would stay at this step: a refusal calls it at once,
 * a binding hands it to the settings popup as act_Out.
 */
#include "net/session/login/ViewTiny_MainLoginTip.h"

#include "hub/settings/ViewTiny_Set.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_MainLoginTip, IView_Tiny)

Ref<ViewTiny_MainLoginTip> ViewTiny_MainLoginTip::Instance() { return SingleView<ViewTiny_MainLoginTip>::Instance(); }

void ViewTiny_MainLoginTip::OnCreated() {
  IView_Tiny::OnCreated();
  btn_Bind->onClick = {this, &ViewTiny_MainLoginTip::Bind};
  btn_NoBind->onClick = {this, [this] {
                           Close();
                           ViewQueue::End_ChangeExecute();
                         }};
}

void ViewTiny_MainLoginTip::Bind() {
  Close();
  const Ref<ViewTiny_Set> settings = SingleView<ViewTiny_Set>::Instance();
  // Without a settings popup nothing would end the step later, so it ends here.
  if (!settings) return ViewQueue::End_ChangeExecute();
  settings->Show();
  settings->act_Out = &ViewQueue::End_ChangeExecute;
}

void ViewTiny_MainLoginTip::Out() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  IView_Tiny::Out();
}

}  // namespace game
