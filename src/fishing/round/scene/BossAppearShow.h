// The banner of a boss: it bursts open, shakes twice and closes.
#pragma once

#include <string_view>
#include <vector>

#include "engine/object.h"
#include "engine/resources.h"

namespace game {
using namespace engine;

class BossAppearShow : public Component {
 public:
  void Init(std::string_view bossID, Ref<Camera> view);

 protected:
  void OnStarted() override;
  void LateTick() override;

 private:
  Routine Run();
  void Scale(float to, float seconds) const;

  Ref<Picture> m_texMainBG, m_texLight, m_texShakeLight;
  Ref<Node> m_texBossAppear;
  Ref<Label> m_lblName;
  std::vector<Ptr<Texture>> m_arrLight;  // nine a second
  bool m_bshowLight = false;
  Ref<Camera> m_view;  // what the frame is around
  Vec4 m_rect{0};      // when it is open
  float m_angle = 0;
  FIELDS(BossAppearShow, m_texMainBG, m_texLight, m_texShakeLight, m_texBossAppear, m_lblName, m_arrLight)
};

}  // namespace game
