// Hints and lessons of the fishing round.
#pragma once

#include <string>
#include <string_view>

namespace game {

namespace ZqUtil {

// Where the photo of a caught fish is kept.
std::string FishPhotoPathCtrl(std::string_view fishid);

bool IsSpecialFish(int typeGroup);  // of events
// The hint to cast by pressing, in the fishing scene.
void PressToCastCtrl(bool b);
// The lesson on answering a fish's jumps: it begins after the eleventh catch, and ends with the round.
void TutSuccessToCtrl();
void TutScriptCtrl();

}  // namespace ZqUtil

}  // namespace game
