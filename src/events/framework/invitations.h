// What the popup queue shows of events: their windows after the login, races and the world boss.
#pragma once

#include <string_view>

namespace game {

namespace ZqUtil {

inline bool isShowTutRace = false;  // the race lesson is on its way

// Queue the windows of events: after the login, where the server's order says which; and on the way back to the
// house.
void ShowActivityCtrl();
void RewardShowCtrl();
void SigShowCtrl();
// Invite to a race and to the world boss, at most twice to each: in the house, or in the fishing scene before.
void RacePopup();
void IsPopupRaceUI();
void IsPopupWBUI();
void HasSeenWBUI();  // the player has looked at it himself
// `popupNum`: how often they have been seen; above `num` they stay away.
void PopupRaceUI(std::string_view evtName, int popupNum, int num);
void PopupWBUI(std::string_view evtName, int popupNum, int num);
void RaceClose(bool bCast);  // the race, or the player's time in it, is over

}  // namespace ZqUtil

}  // namespace game
