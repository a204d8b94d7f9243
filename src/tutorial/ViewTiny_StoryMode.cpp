/*
 * Shows a speaker's text over the scene and runs an action when the player taps. StoryShow opens
 * the popup, fits it to the scene and sets look, text and action; the smaller setters can change
 * these one by one while it is open. StoryClose clears them and hands control back to the lessons
 * before the popup goes out.
 */
#include "tutorial/ViewTiny_StoryMode.h"

#include "aquarium/screens/IAquaUI.h"
#include "aquarium/tank/AquaFishCamera.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/chests.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/FitMode.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_StoryMode, IView_Tiny)

void ViewTiny_StoryMode::StoryShow(std::string_view str, ActionDefault act, int NPCTYPE, bool isCollider) {
  SetParent();
  In();
  UISceneManager::IsInAqua() ? IAquaUI::FollowTurn(this) : ZqUtil::SetScreenScale(mGo);
  NPCModeCtrl(NPCTYPE);
  StoryDesc(str);
  AnyPlaceCtrl(std::move(act));
  anyPlaceCollider->enabled(isCollider);
}

void ViewTiny_StoryMode::NPCModeCtrl(int type) {
  constexpr int lastClear = 3, higher = 4;
  // Types 1 to 3 lose the background's sprite and type 4 moves the box; other values leave the
  // layout as it is.
  if (type >= 1 && type <= lastClear) mBgCollider->Get<Sprite>()->sprite = "";  // nothing is dimmed
  if (type == higher) mainBg->localPosition({0, -295, 0});
}

void ViewTiny_StoryMode::StoryDesc(std::string_view str) { desc->text(std::string(str)); }

void ViewTiny_StoryMode::AnyPlaceCtrl(ActionDefault act) {
  // An empty action leaves the earlier handler in place instead of clearing it.
  if (act) anyPlace->onClick = [act = std::move(act)] { act(); };
}

void ViewTiny_StoryMode::AnyPressCtrl(ActionDefault act) {
  // Passes a copy, because the action itself is moved into the touch handler below. With the
  // collider off, a touch anywhere runs it, not a tap on the button.
  AnyPlaceCtrl(act);
  anyPlaceCollider->enabled(false);
  Touch::onTouch += {this, [act = std::move(act)](Ref<Node>) { act(); }};
}

void ViewTiny_StoryMode::NPCCtrl(std::string_view nameNPC) {
  m_NpcName->text(LocalizationFishS::Get(nameNPC));
  NPC_T->sprite = nameNPC;
}

void ViewTiny_StoryMode::StoryClose(bool destroyOnClose) {
  // Cleared first, so that a tap during the closing can't run the old action again.
  anyPlace->onClick = nullptr;
  StoryDesc("");
  // Undoes a StoryShow without collider or an AnyPressCtrl, so the next use starts with taps
  // enabled.
  anyPlaceCollider->enabled(true);
  bDestroyOnClose = destroyOnClose;
  // The lessons on chests and daily tasks go on from here.
  if (ZqUtil::IsChestLesson())
    UISceneManager::IsInGame() ? Tut_Switch::TutChest_InGame() : Tut_Switch::TutChest_InMain();
  Tut_Switch::TutDaily();
  if (AquaFishCamera::Instance) AquaFishCamera::Instance->PlayBlurAnima(0, 0.5F);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut, 0.3F);
  Out();
}

}  // namespace game
