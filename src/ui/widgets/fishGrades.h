// How rare and how good a fish is, in pictures.
#pragma once

#include <string>
#include <vector>

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

namespace ZqUtil {

std::string GradePicture(int grade);                             // 0 is "D", 6 "SSS"
std::string RarityPicture(int rarity);                           // from 1 to 5
void ShowStars(const std::vector<Ref<Sprite>>& stars, int lit);  // so many of them shine
inline constexpr const char* NO_GRADE = "icon/help";             // for what nobody grades

}  // namespace ZqUtil

}  // namespace game
