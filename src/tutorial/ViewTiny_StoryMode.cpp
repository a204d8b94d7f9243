#include "tutorial/ViewTiny_StoryMode.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_StoryMode, IView_Tiny)

void ViewTiny_StoryMode::StoryShow(std::string_view, ActionDefault, int, bool) { NOT_BUILT(); }
void ViewTiny_StoryMode::StoryDesc(std::string_view) { NOT_BUILT(); }
void ViewTiny_StoryMode::AnyPlaceCtrl(ActionDefault) { NOT_BUILT(); }
void ViewTiny_StoryMode::StoryClose(bool) { NOT_BUILT(); }
void ViewTiny_StoryMode::NPCCtrl(std::string_view) { NOT_BUILT(); }

}  // namespace game
