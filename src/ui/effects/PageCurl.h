// A page that curls: its mesh is wrapped over a cone.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class PageCurl : public Component {
 public:
  float Y = 0;      // height of the cone's tip
  float theta = 0;  // the cone's angle in radians; at 0 the page is flat
  float rho = 0;    // how far the page has been turned, in degrees

 protected:
  void OnCreated() override;
  void LateTick() override;

 private:
  Vec3 Curled(Vec3 flat) const;
  std::vector<Vec3> m_page;
  FIELDS(PageCurl, Y, theta, rho)
};

}  // namespace game
