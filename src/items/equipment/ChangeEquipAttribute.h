#pragma once

namespace game {

// What the last change of the worn set did to the player's values.
struct ChangeEquipAttribute {};

}  // namespace game
