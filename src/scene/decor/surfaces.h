// What moves on the surface of things: pictures in turn, textures that run, flames.
#pragma once

#include <vector>

#include "engine/model.h"
#include "engine/texture.h"

namespace game {
using namespace engine;

class FireEffect : public Component {
 public:
  std::vector<Ref<Renderer>> m_Meshs;  // take the shape of what burns, two nodes above

 protected:
  void OnStarted() override;
  FIELDS(FireEffect, m_Meshs)
};

class MatAnima : public Component {
 public:
  Ref<Renderer> m_objTarger;
  float m_fUpdateTimer = 0;  // seconds for a picture
  std::vector<Ptr<Texture>> m_ListRenderTex;

  void SetMatChange();

 protected:
  void OnCreated() override { _Timer = m_fUpdateTimer; }
  void Tick() override;

 private:
  std::size_t _Index = 0;
  float _Timer = 0;
  FIELDS(MatAnima, m_objTarger, m_fUpdateTimer, m_ListRenderTex)
};

class UVMove : public Component {
 public:
  Vec2 uvMove{0}, uvMaskMove{0};  // a second; the mask moves only in both directions at once

 protected:
  void OnStarted() override { m_Renderer = Get<Renderer>(); }
  void Tick() override;

 private:
  Ref<Renderer> m_Renderer;
  FIELDS(UVMove, uvMove, uvMaskMove)
};

}  // namespace game
