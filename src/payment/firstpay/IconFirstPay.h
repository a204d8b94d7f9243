// The gift for the first purchase, beside the sea.
#pragma once

#include "hub/icons/IBaseIcon.h"

namespace game {

class ClickDad;

class IconFirstPay : public IBaseIcon {
 protected:
  void OnCreated() override;
  void OnShown() override;
  void LateTick() override { SetData(); }

 private:
  void SetData();
  bool IsWanted() const;
  bool isShow = true;  // until the gift has been taken
};

}  // namespace game
