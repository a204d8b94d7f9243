// A small tank with a sky of its own above it. Its day lasts ten minutes.
#pragma once

#include "aquarium/decoration/SmallTank.h"
#include "engine/texture.h"
#include "engine/values.h"
#include "scene/day/SceneEnvCtrl.h"

namespace game {

class WaterAWaterS;

class FishingTank : public SmallTank {
 public:
  static inline Ref<FishingTank> Instance;
  static DayState StateAt(int minute, int second);

  void Init(const std::vector<std::string>& ListLoadString) { Add(ListLoadString, 9); }
  void StartLoadFish(const ActionDefault& delLoadComplete);
  void m_UpdateDay(DayState eState);  // its pictures and its light follow within seconds

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  using Textures = std::vector<Ptr<Texture>>;  // of morning, noon and night
  Routine Fade(std::size_t look);
  void Show(std::size_t layer, std::size_t look);

  DayState m_eCurrDayState = DayState::baitian;
  std::size_t m_front = 0;  // the layer that is seen
  float m_cloudOffset = 0;
  Ref<Node> m_tmFishParent;
  Ref<Light> m_BGLight, m_WaterLight, m_FishLight;
  Ref<WaterAWaterS> m_tmWaterSurface;
  Ref<Renderer> m_tmCloud;
  std::vector<Ref<Renderer>> m_tmBG, m_tmQiu;  // two layers each
  Textures m_texStage, m_texQiu, m_texSky;
  FIELDS(FishingTank, m_tmFishParent, m_BGLight, m_WaterLight, m_FishLight, m_tmWaterSurface, m_tmCloud, m_tmBG,
         m_tmQiu, m_texStage, m_texQiu, m_texSky)
};

}  // namespace game
