// A list of cards on its scroll view. One of them always comes to rest in the middle.
//
//   <scroll component="Carousel" movement="Horizontal" …><grid …/></scroll>
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class Carousel : public Component {
 public:
  void Show(int card);
  bool isAtRest() const;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  Vec3 PlaceOf(int card) const;
  void Settle();
  Vec3 m_start{0};
  int m_card = 0;
};

}  // namespace game
