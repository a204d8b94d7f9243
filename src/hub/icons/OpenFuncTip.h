// The icon of the feature that opens next, with its level.
#pragma once

#include "hub/icons/IBaseIcon.h"

namespace game {

class ClickDad;
struct LevelUpClass;

class OpenFuncTip : public IBaseIcon {
 public:
  void Init(bool isHouse);

 protected:
  void OnStarted() override;

 private:
  Ptr<LevelUpClass> func;  // what opens next; none when all is open
  Ref<Sprite> m_SprIcon;
  Ref<Label> m_FuncName, m_openLV;
  Ref<ClickDad> m_BtnFuncTip;
  FIELDS(OpenFuncTip, m_SprIcon, m_FuncName, m_openLV, m_BtnFuncTip)
};

}  // namespace game
