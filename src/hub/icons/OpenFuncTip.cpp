/*
 * Shows which feature opens next and at what level, or hides the icon when none is left. Init()
 * chooses the feature and fills the labels, and a tap opens its window.
 */
#include "hub/icons/OpenFuncTip.h"

#include "engine/widgets.h"
#include "hub/features/ViewTiny_OpenFunction.h"
#include "hub/features/features.h"
#include "player/levels.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(OpenFuncTip, IBaseIcon)

void OpenFuncTip::OnStarted() {
  m_BtnFuncTip->onClick = {this, [this] {
                             // Reads func at the tap, so it follows the latest Init() and does
                             // nothing when that found no feature.
                             if (func) ViewTiny_OpenFunction::Instance()->Show(*func, false);
                           }};
}

void OpenFuncTip::Init(bool isHouse) {
  const std::optional<LevelUpClass> next = ZqUtil::GetNextOpenFunc(&IsThere);
  func = next ? Ptr<LevelUpClass>::New(*next) : nullptr;
  // Outside the house the icon also waits until "aqua" is open.
  if (!func || (!isHouse && !zq_GameData::CanOpenFun("aqua"))) return Hide();
  const OpenedFeature& feature = FeatureOf(func->ID);
  m_SprIcon->sprite = feature.sprite;
  m_FuncName->text(LocalizationFishS::Get(feature.title));
  m_openLV->text(LocalizationFishS::Get("_Level_Open", {func->level}));
  Show();
}

}  // namespace game
