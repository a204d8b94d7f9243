/*
 * Keeps the hub screen current and starts the way to the water. Each tick removes the start-up
 * screen once the main scene is there, refreshes the name and calls on ViewQueue. The fishing
 * button goes straight to a place at low levels; later it fades to black, swaps the hub for the
 * choice of places and fades back.
 */
#include "hub/UI_House.h"

#include "boot/PreStart.h"
#include "boot/View_GameStartLoading.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "fishing/round/places/ViewTiny_NewGoFishing.h"
#include "hub/zq_SettingData.h"
#include "net/session/AccountX.h"
#include "player/zq_UserInfo.h"
#include "scene/place/places.h"
#include "ui/button/ClickDad.h"
#include "ui/effects/fades.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/amounts.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(UI_House, IView_UI)

void UI_House::OnCreated() {
  IView_UI::OnCreated();
  m_btnGoFishing1->onClick = {this, &UI_House::_GoFishing};
}

void UI_House::In() {
  View_Masks::Free();
  IView_UI::In();
  Screen::on(true);
  ShowName();
}

void UI_House::Tick() {
  // Its scene stands behind it: the start-up screen can go.
  if (View_GameStartLoading::Instance && UISceneManager::IsInMain()) Destroy(View_GameStartLoading::Instance->node());
  ShowName();
  ViewQueue::RudiVize();
}

void UI_House::ShowName() {
  // Without user data the label keeps its last text. With it, a missing SetData or an empty name
  // makes the ID stand in.
  if (!zq_UserInfo::UserData()) return;
  const std::string name = zq_UserInfo::SetData ? zq_UserInfo::SetData->m_strName : "";
  m_lblName->text(name.empty() ? "ID " + ZqUtil::BeautifyID(Text::Of(AccountX::UID())) : name);
}

void UI_House::_GoFishing() {
  constexpr int choiceLevel = 6;  // where the second place opens
  // Level 5 still goes straight to the first place; level 6 gets the choice.
  if (zq_UserInfo::UserData()->m_nLevel() < choiceLevel) return ZqUtil::GoFishing(1, false, true, "");
  const InputLock lock;
  const Ref<UI_House> house = this;
  // Both callbacks carry a copy of the lock, so it outlives this function and lasts until the
  // second fade has let go of its own.
  ZqUtil::UICamerMask(zq_UICamerMaskMode::black, 0.4F, true, {house, [house, lock] {
                                                                 const auto choice = SingleView<ViewTiny_NewGoFishing>::Instance();
                                                                 // Hidden while the screen is black, so the swap
                                                                 // isn't seen. The way back is set before Show, so it
                                                                 // is ready as soon as the choice is up.
                                                                 house->mPanel->node()->active(false);
                                                                 choice->mActOut = {house, [house] { house->mPanel->node()->active(true); }};
                                                                 choice->Show();
                                                                 ZqUtil::UICamerMask(zq_UICamerMaskMode::black, 0.5F, false, [lock] { PreStart::GoCoroutine(ViewTiny_NewGoFishing::_PlayAnima({})); });
                                                               }});
}

}  // namespace game
