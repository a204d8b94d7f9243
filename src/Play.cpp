#include "Play.h"

namespace game {

int Play(int, char**) { return 0; }

}  // namespace game
