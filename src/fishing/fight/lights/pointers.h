// Pointers and handles that follow others.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

// Turns with another object.
class Sub_TensionPointer : public Component {
 public:
  Ref<Node> tmTarget;

 protected:
  void Tick() override { node()->localRotation(tmTarget->localRotation()); }

 private:
  FIELDS(Sub_TensionPointer, tmTarget)
};

// A value from 0 to 1 as the bend of a handle; its partner is its mirror image.
class BentHandle : public Component {
 public:
  Ref<Node> Handle, Target;
  float m_fRotationMin = 40, m_fRotationMax = -40;
  float m_fValue = 0;

 protected:
  void OnCreated() override { m_fRotationSpan = m_fRotationMax - m_fRotationMin; }
  void Tick() override { Bend(m_fValue); }
  void Bend(float value);

 private:
  float m_fRotationSpan = 0;
  FIELDS(BentHandle, Handle, Target, m_fRotationMin, m_fRotationMax, m_fValue)
};

class SubCtrl_BendSValue : public BentHandle {
 public:
  float ValueToNew() const { return m_fValue; }
  void ValueToNew(float value) { Bend(value); }
};

class SubCtrl_BendValueTwo : public BentHandle {
 public:
  float ValueTo() const { return m_fValue; }
  void ValueTo(float value) { Bend(value); }
};

}  // namespace game
