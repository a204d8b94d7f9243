// Somebody of the story says a line; a tap anywhere goes on.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class ViewTiny_StoryMode : public IView_Tiny {
 public:
  void StoryShow(std::string_view str, ActionDefault act, int NPCTYPE, bool isCollider);
  void StoryDesc(std::string_view str);  // the next line
  void AnyPlaceCtrl(ActionDefault act);  // what a tap does now; none leaves it as it is
  void StoryClose(bool destroyOnClose);
  void NPCCtrl(std::string_view nameNPC);  // who speaks

  Ref<Node> mainBg;
};

}  // namespace game
