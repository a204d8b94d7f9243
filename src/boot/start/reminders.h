// What is shown around the login.
#pragma once

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

namespace ZqUtil {

inline bool NotShowNotice = false;  // the board of notices stays closed today

bool IsShowVersionBulletin(DateTime bulletinTime);  // not seen yet
void IsShowNotice();                                // decides NotShowNotice
bool BindPrompt();                                  // this store has accounts and lets guests be reminded
// Whether a guest is asked at this login, by their count, to bind an account.
bool PopupTapLoginUI();
// Now and then a guest is reminded to do so.
void ShowTouristTip();

// Some stores want to know how the player is called now.
void UploadInfoByName();

}  // namespace ZqUtil

}  // namespace game
