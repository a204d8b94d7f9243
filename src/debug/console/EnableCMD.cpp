/*
 * PreTest, if its flag is set, puts EnableCMD on the start-up node, whose button then turns the
 * console on and off. The button shows only while UI_Main is the scene reported by the manager.
 */
#include "debug/console/EnableCMD.h"

#include "boot/PreStart.h"
#include "engine/resources.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(EnableCMD, Component)
REGISTER(EnableFishAnim, Component)
REGISTER(PreTest, Component)

void EnableCMD::OnCreated() {
  m_button = Resources::Make("View/Tools/TestLevel", PreStart::Instance->UIRoot);
  m_button->Below<ClickDad>()->onClick = {this, &EnableCMD::Press};
}

void EnableCMD::Tick() { m_button->active(UISceneManager::Instance->GetPreScene() == SCENEType::UI_Main); }

void EnableCMD::Press() { ShowUICMD(!m_bShowUICMD); }

void EnableCMD::ShowUICMD(bool show) {
  // The console is made on the first call, even one that hides it. If that fails the state stays
  // as it was, so the next press tries the same again.
  if (!m_objUICMD) {
    m_objUICMD = Resources::Make("View/Collaborative/UI_CMD", UISceneManager::IViewScene());
    if (!m_objUICMD) return;
    m_objUICMD->localPosition(Vec3(0));
    m_objUICMD->localScale(1);
  }
  m_objUICMD->active(show);
  m_bShowUICMD = show;
}

void EnableCMD::Hide() {
  // Without this check, hiding would first make the console.
  if (m_objUICMD) ShowUICMD(false);
}

void EnableFishAnim::Press() {
  // The flag falls with the first press, so later ones do nothing.
  if (!std::exchange(m_bInit, false)) return;
  node()->active(false);
  Scene::Load(m_strAniamteScene);
}

void PreTest::OnCreated() {
  if (m_bTestCMD) PreStart::Instance->node()->GetOrAdd<EnableCMD>();
}

}  // namespace game
