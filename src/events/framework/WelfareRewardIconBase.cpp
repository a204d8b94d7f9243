#include "events/framework/WelfareRewardIconBase.h"

#include "engine/widgets.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(WelfareRewardIconBase, Component)

void WelfareRewardIconBase::OnCreated() {
  m_Btn->onClick = {this, &WelfareRewardIconBase::ShowCtr};
  m_Btn->GetSprite()->sprite = IconName;
  m_Btn->SetText(Name);
}

void WelfareRewardIconBase::ShowCtr() {
  UIObj->active(true);
  if (!std::exchange(m_isMade, true)) CreateUI();
  ShowUI();
}

void WelfareRewardIconBase::CloseEvent() { UIObj->active(false); }

}  // namespace game
