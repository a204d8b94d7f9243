/*
 * When created, loads the set of numbered textures that belongs to the node's name, then steps
 * through them on unscaled time. The index runs on past the last texture, and those extra steps
 * make the pause.
 */
#include "ui/effects/ControRefreshLightEff.h"

#include <algorithm>
#include <iterator>

#include "engine/model.h"
#include "engine/resources.h"
#include "engine/texture.h"
#include "engine/time.h"
#include "engine/widgets.h"

namespace game {

REGISTER(ControRefreshLightEff, Component)

namespace {

struct Light {
  std::string_view node, folder;
  int frames;
  float seconds;  // by frame
};
constexpr Light kLights[] = {{"girft_texture", "FirstPayGift", 11, 0.06F},
                             {"FailedChest_RefreshLight", "FirstPayGift", 11, 0.06F},
                             {"DisTexture", "FlashSale/Light", 8, 0.06F},
                             {"", "JewelStore", 11, 0.08F}};  // all others

}  // namespace

void ControRefreshLightEff::OnCreated() {
  const Light* light = std::ranges::find(kLights, node()->name(), &Light::node);
  if (light == std::end(kLights)) light = std::prev(std::end(kLights));
  spacetime = light->seconds;
  for (int i = 1; i <= light->frames; ++i) {
    const std::string file = "ScaleTexture/" + std::string(light->folder) + "/" + std::to_string(i);
    texturelist.push_back(Resources::Load<Texture>(file));
  }
}

void ControRefreshLightEff::Tick() {
  lasttime += Time::unscaledDelta();
  if (lasttime < spacetime) return;
  lasttime = 0;
  // With 11 textures and a waitratio of 70, steps 0 to 10 show a texture and steps 11 to 80 leave
  // the picture empty, then the index returns to 0.
  Get<Picture>()->texture = pictureindex < texturelist.size() ? texturelist[pictureindex] : nullptr;
  pictureindex = (pictureindex + 1) % (texturelist.size() + static_cast<std::size_t>(waitratio));
}

}  // namespace game
