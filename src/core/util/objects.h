// Layers, drawing order and look-ups of scene objects.
#pragma once

#include <string_view>

#include "engine/fwd.h"

namespace game {
using namespace engine;

namespace ZqUtil {

void Hide(const Ref<Widget>& w, bool isHide);

inline constexpr int Layer_Default = 0, Layer_Interface = 5, Layer_Light = 8, Layer_Fish = 9;
// What is active of an object and all below it.
void LayerToFish(const Ref<Node>& tm);
void LayerToLight(const Ref<Node>& tm);
void LayerToInterface(const Ref<Node>& tm);
// All of it.
void SetLayerRecursively(const Ref<Node>& tmObj, int nLayer);
// When a model inside the interface is drawn: from 3100 on it stands before all panels.
void RenderUpTo(const Ref<Node>& tm, int renderQueue);
// The object itself or the first one below it, each branch to its end before the next. None when there is none.
Ref<Node> GetChild(const Ref<Node>& tmObj, std::string_view strObjName);

}  // namespace ZqUtil

}  // namespace game
