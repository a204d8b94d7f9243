/*
 * Makes the field table that the header declares extern, once for the program.
 */
#include "player/save/SaveData.h"

template const engine::ClassType& engine::ClassOf<game::SaveData>();
