// The tab of the festival whose special fish bite now. The login tells its code, and that decides on one of four pages.
// Each of them lists `Show` among its operations, which takes the event's entry.
#pragma once

#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class ActivitySpecialFishIconCtrl : public WelfareRewardIconBase {
 public:
  bool IsOn() const override;

 protected:
  void OnCreated() override;
  void ShowUI() override;
  void CreateUI() override;
  std::string Title() const override;

 private:
  int m_code = 0;  // its festival. One that follows at once has its tab when the hub opens anew
};

}  // namespace game
