#include "quests/UI_PopupAch.h"

#include "engine/log.h"

namespace game {

Ref<UI_PopupAch> UI_PopupAch::GetInstance() { return NOT_BUILT(); }
void UI_PopupAch::Init(std::string_view, std::string_view) { NOT_BUILT(); }
void UI_PopupAch::ShowNew() { NOT_BUILT(); }

}  // namespace game
