/*
 * Holds the login routine, which calls its action after a wait of one frame, and the string-taking
 * Android callbacks, of which the init one only raises a flag and ignores its text.
 */
#include "boot/PreStart.h"
#include "engine/log.h"

namespace game {

Routine PreStart::Login(ActionDefault act) {
  NOT_BUILT();
  co_await NextFrame();
  act();
}
void PreStart::AndroidInitCallback(std::string) { m_bAndroidInitSuccess = true; }
void PreStart::AndroidSwitchAccount(std::string) { NOT_BUILT(); }
void PreStart::AndroidVerifyFailed(std::string) { NOT_BUILT(); }
void PreStart::AndroidLoginFailed(std::string) { NOT_BUILT(); }
void PreStart::GetTokenAndSsoidFailed(std::string) { NOT_BUILT(); }
void PreStart::AndroidLoginConnect(std::string) { NOT_BUILT(); }
void PreStart::AndroidLoginCancel(std::string) { NOT_BUILT(); }

}  // namespace game
