// Inside the engine only.
#pragma once

namespace engine {

// Tells colliders and their bodies whom they have begun to touch.
void FindContacts();

}  // namespace engine
