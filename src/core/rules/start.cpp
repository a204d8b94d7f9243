// Rules of the start.
#include "boot/BuildManagerS.h"
#include "core/ZqUtil.h"
#include "engine/log.h"
#include "platform/SinglPay.h"
#include "player/zq_UserInfo.h"

namespace game {

// Often at first, then every ninth login, later every nineteenth.
bool ZqUtil::PopupTapLoginUI() {
  const int count = zq_UserInfo::Instance().LoginCount();
  if (count <= 11) return count > 0 && count % 2 == 1;
  return count <= 56 ? (count - 11) % 9 == 0 : (count - 56) % 19 == 0;
}

void ZqUtil::UploadInfoByName() {
  const PayType_Online channel = SinglPay::OnlinePayType;
  const bool wantsToKnow = channel == PayType_Online::huawei || channel == PayType_Online::oppo;
  if (wantsToKnow && BuildManagerS::OnPlatform() == PlayPlatform::Android) NOT_BUILT();
}

}  // namespace game
