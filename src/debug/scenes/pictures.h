// Cameras that draw into pictures, and surfaces that show them.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class TestRTCamera : public Component {
 public:
  Ptr<Texture> m_RenderTexture;

 protected:
  void OnCreated() override;
};

class TestRTMesh : public Component {
 protected:
  void OnStarted() override;

 private:
  Ref<TestRTCamera> m_rt;
  FIELDS(TestRTMesh, m_rt)
};

// Out of focus.
class TestShader01 : public Component {
 public:
  Ptr<Texture> tex2;

 protected:
  void OnCreated() override;
};

class TestShader2 : public Component {
 public:
  Ptr<Texture> tex0;

 protected:
  void OnCreated() override;
};

// Both side by side.
class TestShaderResult : public Component {
 protected:
  void OnStarted() override;

 private:
  Ref<Node> plain1, plain2;
  Ref<TestShader01> shader1;
  Ref<TestShader2> shader2;
  FIELDS(TestShaderResult, plain1, plain2, shader1, shader2)
};

// Makes one mesh of all that stands on and below its object, each in its own material.
class Combie_Test : public Component {
 protected:
  void OnStarted() override;
};

}  // namespace game
