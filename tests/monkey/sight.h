// What a player sees: where he is, and the buttons that a finger can reach.
#pragma once

#include <string>
#include <vector>

#include "engine/math.h"
#include "engine/object.h"

namespace game {
using namespace engine;

std::vector<Ref<Node>> Buttons();  // and all else that he may tap
bool IsReachable(const Ref<Node>& node);
Vec2 Middle(const Ref<Node>& node);  // in pixels

// "m_raceItem(Clone)/m_btnGo#2" is the second one of that name that he can reach.
Ref<Node> Button(const std::string& name);
std::string PathOf(Ref<Node> node);
std::string NameOf(const Ref<Node>& button);

inline constexpr const char* kGo = "m_btnGoFishing1";  // from the house to the globe

std::string TopWindow();
bool IsHome();
bool IsAtWater();
bool IsFighting();

// The scene, what the round does, and what lies open, for who tells of it.
std::string Situation();

}  // namespace game
