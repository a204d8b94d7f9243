// Things that a drag to the side turns by a third.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class TestAroundUpdate : public Component {
 public:
  void OnDrag(Vec2 delta) override;
  static Quat GetRightQ(const Ref<Node>& thing);
  static Quat GetLeftQ(const Ref<Node>& thing);

 protected:
  void Tick() override;

 private:
  Ref<Node> m_tmAround;
  Quat m_targetQ{1, 0, 0, 0};
  float m_rotSpeed = 10;
  bool isOnRot = false;
  FIELDS(TestAroundUpdate, m_tmAround, m_rotSpeed)
};

class TestCubeAround : public Component {
 public:
  void OnDrag(Vec2 delta) override;

 protected:
  void OnShown() override { run = false; }  // hiding it has ended the turn

 private:
  Routine Around(bool isLeft);

  Ref<Node> TmAround;
  Vec2 m_curretPos{0};  // the last movement
  bool run = false;
  FIELDS(TestCubeAround, TmAround)
};

}  // namespace game
