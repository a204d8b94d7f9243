// The pictures of the places, fanned out like photos, with the one of the open page in front.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class Anima_HandBookIcon : public Component {
 public:
  void InitBookIcon(int targetage);  // lies there at once; pages count from 1
  void PlayPlaceIconAnima(int page);

 private:
  void Arrange(int page, float seconds);
  std::vector<Ref<Sprite>> m_arrBookIconSpr;
  FIELDS(Anima_HandBookIcon, m_arrBookIconSpr)
};

}  // namespace game
