#include "hub/ViewInner_CommTops.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewInner_CommTops, IViewInner)

Ref<ViewInner_CommTops> ViewInner_CommTops::Instance() { return NOT_BUILT(); }
void ViewInner_CommTops::INCtrlBySceneType(CurrUIView) { NOT_BUILT(); }
void ViewInner_CommTops::SetCurrUI(CurrUIView) { NOT_BUILT(); }
bool ViewInner_CommTops::IsGoFishing() const { return NOT_BUILT(); }

void ViewInner_CommTops::TryExit() { NOT_BUILT(); }
void ViewInner_CommTops::HideHeadBadge() { NOT_BUILT(); }
void ViewInner_CommTops::SwitchTopBar(bool, bool, bool) { NOT_BUILT(); }

}  // namespace game
