// A strip of three slots that goes on for ever: after a drag it glides one slot further and rests there.
#pragma once

#include <optional>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "ui/mask/View_Masks.h"

namespace game {

enum class ChestType : int;

class TestSDrag : public Component {
 public:
  Callback<void(int)> onFinish;  // with the slot in the middle
  ActionDefault onDragStart;

  void OnPress(bool isPress) override;
  void OnDrag(Vec2 delta) override { OnDragNew(delta); }
  void OnDragNew(Vec2 delta);
  void CenterOn(ChestType type);

 protected:
  void OnCreated() override;
  void Tick() override;
  void OnHidden() override;

 private:
  void RePositionNew();
  void PutStrip(Vec3 position);
  void Rest();
  int Middle() const;
  Routine Glide(ChestType type);

  Ref<Node> Target, m_tmCenter;  // the strip; its middle as one sees it
  std::vector<Ref<Node>> TargetChild;
  float DragStrength = 1.5F, AttractSpeed = 6, AttractSpan = 200;
  Vec3 v3AttractPoint{0};  // where the strip comes to rest
  bool m_bAttract = false, m_bRightDir = false;
  bool m_bNamedMode = false;  // on the way to a slot that somebody has named no slot jumps
  bool m_isPressed = false;
  float speed2 = 1;
  std::optional<InputLock> m_lock;  // while it glides after a drag
  FIELDS(TestSDrag, Target, m_tmCenter, TargetChild, DragStrength, AttractSpeed, AttractSpan)
};

}  // namespace game
