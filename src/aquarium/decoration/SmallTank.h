// A tank that only decorates, with a few fish in it.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class SmallTank : public Component {
 public:
  const std::vector<std::string>& fish() const { return m_ListLoadString; }

 protected:
  struct Swims {
    float nearer;  // than a fish's own depth
    float height;  // the furthest from the middle
    float velocity;
    float usual;  // 0: as its kind swims
  };
  // Each fish gets a depth of its own. There is room for `most`.
  void Add(const std::vector<std::string>& fish, std::size_t most);
  // All fish are on their way when it has ended.
  void Load(Swims swims, const Ref<Node>& parent);

 private:
  std::vector<std::string> m_ListLoadString;
  std::vector<int> m_FishPosY;
};

}  // namespace game
