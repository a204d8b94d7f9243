/*
 * Slides a speaker in and then goes through three texts, each with its own dimming of the
 * background and light on the water. In plays the entrance, at whose end the sequence calls
 * StepOfGuide; each tap on the button calls it again and uses up one step of the stored counter.
 * The window leaves when the steps are used up or when the equipment button is pressed.
 */
#include "tutorial/guides/ViewTiny_GameGuide.h"

#include "core/MessageCenter.h"
#include "engine/device.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/hud/EquipSItem.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/settings/zq_SettingData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_GameGuide, IView_Tiny)

namespace {

constexpr const char* kStep = "Index_GuideChange";
constexpr int kPoints = 3;  // the last step

struct Look {
  const char* text;
  float dim, water;
};
constexpr Look kLooks[] = {{"assistant_12level_hints_01", 0.6F, 0},
                           {"assistant_12level_hints_02", 0.6F, 1},
                           {"assistant_12level_hints_03", 0, 0}};

// Rod or reel, whichever is wrong.
void PointAtGear() {
  const Ref<ViewInner_InGame>& bars = ViewInner_InGame::Instance;
  // Cell 0 goes first and the loop ends at the first misfit, so if both are wrong the hand shows
  // at cell 0 alone. If both suit, no hand shows.
  for (const std::size_t cell : {0, 1}) {
    if (!bars->m_equipArr[cell]->IsEquipAdaptWater()) return bars->ShowHandGuide(bars->m_equipArr[cell]->node());
  }
}

}  // namespace

void ViewTiny_GameGuide::OnCreated() {
  IView_Tiny::OnCreated();
  btn_Click->onClick = {this, &ViewTiny_GameGuide::StepOfGuide};
  MessageCenter::AddMsgListener(MsgType::BtnClick, {this, &ViewTiny_GameGuide::HandleMessage});
}

void ViewTiny_GameGuide::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::BtnClick, {this, &ViewTiny_GameGuide::HandleMessage});
}

void ViewTiny_GameGuide::HandleMessage(KeyValuesUpdate v) {
  if (v.Key == KeyType::Btn_InGameEquip) Out();
}

void ViewTiny_GameGuide::In() {
  IView_Tiny::In();
  _Bg->alpha(kLooks[0].dim);
  widget_Content->alpha(0);
  widget_WaterHighLight->alpha(0);
  // The button stays off until StepOfGuide turns it on, so a tap during the entrance can't use up
  // a step before its text is there.
  btn_Click->node()->active(false);
  Sequence()
      .Owner(node())
      .Append(Tween::MoveX(widget_Npc->node(), -150, 0.5F))
      .Call({this,
             [this] {
               widget_Content->alpha(1);
               tween_Content->Restart();
             }})
      .Wait(0.3F)
      .Call({this, &ViewTiny_GameGuide::StepOfGuide});
}

void ViewTiny_GameGuide::StepOfGuide() {
  const int step = Preferences::Int(kStep);
  // Stored before the step shows, so a lesson that is cut short goes on with the next step. With 1
  // stored, this stores 2 and shows kLooks[1], dimmed to 0.6 with the water lit; with 3 it stores
  // 4, points at the gear and leaves.
  Preferences::Set(kStep, step + 1);
  if (step < 0 || step >= kPoints) {
    if (step == kPoints) PointAtGear();
    return Out();
  }
  const Look& look = kLooks[step];
  _Bg->alpha(look.dim);
  widget_WaterHighLight->alpha(look.water);
  btn_Click->node()->active(true);
  lbl_Content->text(LocalizationFishS::Get(look.text, {zq_UserInfo::SetData->m_strName()}));
}

void ViewTiny_GameGuide::Out() {
  ViewQueue::End_ChangeExecute();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut, 0.3F);
  // Set whichever way the window ends, also when the equipment button closes it and the counter
  // stays where it was.
  zq_UserInfo::UserData()->m_bFirstShowGuideInGame = true;
  IView_Tiny::Out();
}

}  // namespace game
