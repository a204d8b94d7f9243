/*
 * Lists the values that have changed, then closes. Show fills one line for each change that isn't
 * 0, keeps the lines hidden and collects their tweens in act. The clip it starts calls PlayAnim,
 * and PlayRows then reveals the lines, runs act and closes the window. The warning about water
 * reads isForOtherWater from the user's data, so ChangeEquip must have set it before Show.
 */
#include "items/equipment/ViewTiny_ChangeEquipAttribute.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "data/tables/WorldTables.h"
#include "engine/animator.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "items/equipment/AttributeAnim.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(ViewTiny_ChangeEquipAttribute, IView_Tiny)

void ViewTiny_ChangeEquipAttribute::Show(const Map<std::string, float>& Attribute, ChangeEquipType type) {
  In();
  m_Title->text(
      LocalizationFishS::Get(type == ChangeEquipType::Upgrade ? "_Shop_UpgradeSuccess" : "ChangeEquipSuccess"));
  const std::vector<Ref<Node>> lines = m_AttributePa->node()->children();
  // Hidden until PlayRows, so that the lines don't show before their jump.
  m_AttributePa->node()->active(false);
  // Tweens of the last list would otherwise run again.
  act = {};
  std::size_t used = 0;
  for (const auto& [name, change] : Attribute) {
    if (change == 0) continue;
    // Lines already there are used first; the template is copied only when they run out.
    const Ref<Node> line = used < lines.size() ? lines[used] : AttributeObj->CopyInto(m_AttributePa->node());
    ++used;
    line->active(true);
    const Ref<AttributeAnim> row = line->Get<AttributeAnim>();
    row->Init(name, change);
    act += ActionDefault{row, &AttributeAnim::PlayTween};
  }
  // Three lines give 110 + 38 * 3 = 224; the warning below moves by the same 38 a line.
  m_plate->height(110 + 38 * static_cast<float>(used));
  // Kept, since the next loop counts used on.
  const std::size_t rows = used;
  for (; used < lines.size(); ++used) lines[used]->active(false);
  m_AttributePa->Reposition();
  AttriAnim->Stop();
  AttriAnim->Start("AttributeChangeAnim");
  const bool isOnScreen = type == ChangeEquipType::ChangeEquipAll && ViewInner_InGame::Instance;
  if (isOnScreen) {
    ViewInner_InGame::Instance->UpdateRodReel();
    ViewInner_InGame::Instance->Refresh(true);
  }
  // The values are those of its own water.
  const std::string water = isOnScreen ? MapSInfo::CurPlace()->m_strWaterType : "";
  const bool isWorse = std::ranges::any_of(Attribute, [](const auto& value) { return value.second < 0; });
  const bool isForIt = zq_UserInfo::UserData()->changeEquipAttribute->isForOtherWater;
  // Needs all three: a worse value, gear for other water, and the fishing screen, as water is
  // empty elsewhere.
  m_water->node()->active(isWorse && isForIt && !water.empty());
  m_water->node()->localPosition({0, -72 - 38 * static_cast<float>(rows), 0});
  ZqUtil::SetText(m_water, "_FailWarnWater01", true, {LocalizationFishS::Get("_" + water + "_1")});
}

void ViewTiny_ChangeEquipAttribute::PlayAnim() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::HuanZhuang);
  start(PlayRows(), "rows");
}

Routine ViewTiny_ChangeEquipAttribute::PlayRows() {
  co_await Seconds(0.2F);
  m_AttributePa->node()->active(true);
  act();
  co_await Seconds(1.5F);
  Close();
}

void ViewTiny_ChangeEquipAttribute::Out() {
  constexpr float pause = 0.4F;
  // Started on PreStart and not on this window, so the wait doesn't hang on a window that is going
  // out.
  if (Tut_Switch::sm_bTutUpgrade) PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutUpgrade, pause));
  IView_Tiny::Out();
}

}  // namespace game
