/*
 * Reuses hidden copies of template nodes in place of making new ones. CreateObject first asks
 * FindUsable for a copy under the key whose own active flag is off; when there is none, it copies
 * the template and files the result with Add. MyDestory destroys nothing: it hides a copy and
 * moves it below another node, so the copy stays in the cache and a later CreateObject with its
 * key can hand it out again.
 */
#include "core/pool/GameObjectPool.h"

#include <algorithm>

namespace game {

REGISTER(GameObjectPool, Component)

void GameObjectPool::Add(std::string_view key, Ref<Node> copy) { cache[key].push_back(copy); }

Ref<Node> GameObjectPool::FindUsable(std::string_view key) {
  std::vector<Ref<Node>>* copies = cache.get(key);
  if (!copies) return nullptr;
  // The search calls into each entry, so empty ones have to go first.
  std::erase(*copies, nullptr);  // destroyed with the window in which they waited
  const auto found =
      std::find_if(copies->begin(), copies->end(), [](const Ref<Node>& one) { return !one->activeSelf(); });
  return found == copies->end() ? nullptr : *found;
}

Ref<Node> GameObjectPool::CreateObject(std::string_view key, Ref<Node> original, Vec3 position, const Quat& rotation) {
  if (const Ref<Node> copy = FindUsable(key)) {
    copy->position(position);
    copy->rotation(rotation);
    copy->active(true);
    return copy;
  }
  const Ref<Node> copy = original->CopyTo(position, rotation);
  Add(key, copy);
  return copy;
}

Ref<Node> GameObjectPool::CreateObject(std::string_view key, Ref<Node> original, Ref<Node> parent) {
  if (const Ref<Node> copy = FindUsable(key)) {
    copy->active(true);
    copy->Attach(parent, true);
    return copy;
  }
  const Ref<Node> copy = original->Copy(parent);
  Add(key, copy);
  return copy;
}

void GameObjectPool::MyDestory(Ref<Node> copy, Ref<Component> panel) {
  if (!copy) return;
  copy->active(false);
  copy->Attach(panel ? panel->node() : node(), true);
}

void GameObjectPool::MyDestory(Ref<Node> copy, float delay) {
  After(delay, {this, [this, copy] { MyDestory(copy); }});
}

void GameObjectPool::Clear(std::string_view key) {
  const Ref<Node> free = FindUsable(key);
  cache.erase(key);
  if (free) Destroy(free);
}

void GameObjectPool::ClearAll() {
  // The cache is already empty when the first node is destroyed; the loop walks the old content.
  for (const auto& [key, copies] : std::exchange(cache, {})) {
    for (const Ref<Node>& copy : copies) {
      if (copy) Destroy(copy);
    }
  }
}

}  // namespace game
