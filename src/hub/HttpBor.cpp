/*
 * Each of the three calls ends by running the action it was given, so a caller can chain its next
 * step there.
 */
#include "hub/HttpBor.h"

#include "engine/log.h"

namespace game {

Ref<HttpBor> HttpBor::Instance;
REGISTER(HttpBor, Component)

Routine HttpBor::StartGetBorad(ActionDefault actend) {
  NOT_BUILT();
  co_await NextFrame();
  actend();
}

Routine HttpBor::GetActivity(ActionDefault action, int) {
  NOT_BUILT();
  co_await NextFrame();
  action();
}

void HttpBor::DownLoadImage(ActionDefault action) {
  NOT_BUILT();
  action();
}

}  // namespace game
