// Asks the notice service for the lines about other players.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class Bulletin;

class HttpNot : public Component {
 public:
  static Ref<HttpNot> Instance();
  void TryNotice(const Ref<Bulletin>& bulletin);

 protected:
  void OnCreated() override;

 private:
  Routine Ask(Ref<Bulletin> bulletin);
  static inline Ref<HttpNot> _instance;
  std::string url;
};

}  // namespace game
