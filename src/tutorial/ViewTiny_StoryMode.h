// Somebody of the story says a line; a tap anywhere goes on.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class OnclickEnhance;

class ViewTiny_StoryMode : public IView_Tiny {
 public:
  void StoryShow(std::string_view str, ActionDefault act, int NPCTYPE, bool isCollider);
  void StoryDesc(std::string_view str);  // the next line
  void AnyPlaceCtrl(ActionDefault act);  // what a tap does now; none leaves it as it is
  void AnyPressCtrl(ActionDefault act);  // the next press does it, and also reaches what lies below
  void StoryClose(bool destroyOnClose);
  void NPCCtrl(std::string_view nameNPC);  // who speaks

  Ref<Node> mainBg;

 private:
  void NPCModeCtrl(int type);
  Ref<Label> desc, m_NpcName;
  Ref<Sprite> NPC_T;
  Ref<OnclickEnhance> anyPlace;
  Ref<BoxCollider> anyPlaceCollider;
  FIELDS(ViewTiny_StoryMode, mainBg, desc, m_NpcName, NPC_T, anyPlace, anyPlaceCollider)
};

}  // namespace game
