// Rules of the start.
#include "core/ZqUtil.h"
#include "player/zq_UserInfo.h"

namespace game {

// Often at first, then every ninth login, later every nineteenth.
bool ZqUtil::PopupTapLoginUI() {
  const int count = zq_UserInfo::Instance().LoginCount();
  if (count <= 11) return count > 0 && count % 2 == 1;
  return count <= 56 ? (count - 11) % 9 == 0 : (count - 56) % 19 == 0;
}

}  // namespace game
