/*
 * Passes a login request to `host` and brings the answer to the one waiting action on the main
 * thread; an empty account counts as a failure.
 */
#include "platform/FaceBook.h"

#include "engine/device.h"
#include "engine/frame.h"

namespace game {

namespace {

ActionGeneric<bool> actionLogin;

void Take(const std::string& account) {
  if (!actionLogin) return;
  // After a failure the id of the earlier login stays.
  if (!account.empty()) FaceBook::faceBookUserId = account;
  RunOnce(actionLogin, !account.empty());
}

}  // namespace

ActionGeneric<FaceBook::Answer> FaceBook::host = [](const Answer& answer) { answer(Device::id()); };

void FaceBook::Login(ActionGeneric<bool> act) {
  actionLogin = std::move(act);
  host([](const std::string& account) { Frame::OnMain([account] { Take(account); }); });
}

}  // namespace game
