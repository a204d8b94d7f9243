/*
 * Reports a tap on an advert button, then either plays the advert or reports the failure and shows
 * a notice.
 */
#include "platform/AdTransfer.h"

#include "ui/toast/CommUIRem.h"
#include "web/EVT.h"

namespace game {

void AdTransfer::Watch(std::string_view pos, const ActionDefault& doneAct) {
  EVT::ADClick(pos);
  if (IsReady()) return ShowRewardedVideo(pos, doneAct);
  EVT::ADFailClick(pos);
  CommUIRem::ShowCommonMark("IsNotReadyShowAds");
}

}  // namespace game
