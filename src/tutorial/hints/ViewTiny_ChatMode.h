// Somebody says a line beside what it is about. A tap anywhere runs what the caller wants; the bubble stays until it is
// closed.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class OnclickEnhance;

class ViewTiny_ChatMode : public IView_Tiny {
 public:
  // The speaker stands at the right (1), at the left (2) or in the middle (3). Locked, it takes no tap before `timer`
  // seconds have passed.
  void ChatShow(Vec3 position, std::string_view text, ActionDefault action, int npcType, bool isLockCollider);
  void ChatClose(bool destroyOnClose);

  void NPCModeCtrl(int type);
  void ChatDescCtrl(std::string_view text);
  void AnyPlaceOnClick(ActionDefault action);
  void AnyPlaceColliderCtrl(bool isEnable);
  void HintCtrl(bool isActive);  // that a tap goes on
  void PositionCtrl(Vec3 position);
  void TensionMaxAnimCtrl(bool on);  // it drifts slowly upwards

  void In() override;

 private:
  Routine Unlock();
  Routine Drift();

  float timer = 0;
  Ref<Node> Mark_1, Mark_2, Hint;
  Ref<Label> desc;
  Ref<Sprite> NPC_F;
  Ref<OnclickEnhance> anyPlace;
  Ref<BoxCollider> anyPlaceCollider;
  FIELDS(ViewTiny_ChatMode, timer, Mark_1, Mark_2, Hint, desc, NPC_F, anyPlace, anyPlaceCollider)
};

}  // namespace game
