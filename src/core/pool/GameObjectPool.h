// Copies of templates that are hidden and used again in place of new ones, by a key for each template. A copy is free
// while its own active flag is off.
#pragma once

#include "core/Singletons.h"

namespace game {

class GameObjectPool : public MonoSingleton<GameObjectPool> {
 public:
  void Add(std::string_view key, Ref<Node> copy);
  Ref<Node> FindUsable(std::string_view key);

  // A free copy or a new one of the template: at a place of the world, or below a parent.
  Ref<Node> CreateObject(std::string_view key, Ref<Node> original, Vec3 position, const Quat& rotation);
  Ref<Node> CreateObject(std::string_view key, Ref<Node> original, Ref<Node> parent);

  // Gives a copy back: it waits below the panel, or below the pool.
  void MyDestory(Ref<Node> copy, Ref<Component> panel = nullptr);
  void MyDestory(Ref<Node> copy, float delay);

  // Forgets a key; one free copy is destroyed, the others stay where they are.
  void Clear(std::string_view key);
  // Destroys all copies of all keys.
  void ClearAll();

 private:
  Map<std::string, std::vector<Ref<Node>>> cache;
};

}  // namespace game
