#include "web/EVT.h"

#include "engine/log.h"

namespace game {

void EVT::Tut(std::string_view, std::string_view) { NOT_BUILT(); }
void EVT::SMS(int) { NOT_BUILT(); }
void EVT::TutEvent_GoPause() { NOT_BUILT(); }
void EVT::TutEvent_GoRegain() { NOT_BUILT(); }

}  // namespace game
