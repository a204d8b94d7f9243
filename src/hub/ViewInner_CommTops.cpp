#include "hub/ViewInner_CommTops.h"

#include "engine/log.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewInner_CommTops, IViewInner)

Ref<ViewInner_CommTops> ViewInner_CommTops::Instance() { return NOT_BUILT(); }
void ViewInner_CommTops::INCtrlBySceneType(CurrUIView) { NOT_BUILT(); }
void ViewInner_CommTops::SetCurrUI(CurrUIView) { NOT_BUILT(); }
bool ViewInner_CommTops::IsGoFishing() const { return NOT_BUILT(); }

void ViewInner_CommTops::TryExit() { NOT_BUILT(); }
void ViewInner_CommTops::SwitchTopBar(bool, bool, bool) { NOT_BUILT(); }

void ZqUtil::m_TopBackBtnCtrl(bool enable, bool isShowOther) {
  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
  if (!bar) return;
  bar->m_btnBack->isEnabled(enable);
  for (const Ref<OnclickEnhance>& button : {bar->m_btnEnergy, bar->m_btnGold, bar->m_btnJewel}) {
    button->isEnabled(enable || isShowOther);
  }
}

}  // namespace game
