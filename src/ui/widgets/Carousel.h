// A list of cards on its scroll view. One of them always comes to rest in the middle. On the way it is open which one
// is chosen, and a cover lies over the buttons that need to know.
//
//   <scroll component="Carousel" cover="gliding" movement="Horizontal" …><grid …/></scroll>
//   <button id="m_BtnEquip" …/><widget name="gliding" collider="true" …/>
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class Carousel : public Component {
 public:
  void Show(int card);

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  bool isAtRest() const;
  Vec3 PlaceOf(int card) const;
  void Settle();
  Vec3 m_start{0};
  int m_card = 0;
  Ref<Node> cover;
  FIELDS(Carousel, cover)
};

}  // namespace game
