// A film of pictures on the surface of the water. What it mirrors comes from the water's shader.
#pragma once

#include <vector>

#include "core/Singletons.h"
#include "engine/material.h"
#include "engine/texture.h"

namespace game {

class WaterAWaterS : public Component {
 public:
  Color m_clrAdd = White;
  int m_iTexNum = 48, m_iAniFramePerSec = 30;
  float m_fTotTexSize = 1080, m_fUnitTexSize = 1080;  // of a sheet and of the picture in its upper left corner
  Ptr<Material> m_matSprite;                          // the surface's own

  void LoadOn(std::vector<Ptr<Texture>> texures);
  void Pause() { m_bPause = true; }
  void Resume() { m_bPause = false; }
  void Init();
  void Fill(int waterIdx);  // with the frames of that kind of water, and lets it flow

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void Tick() override;

 private:
  void ShowFrame();
  std::vector<Ptr<Texture>> m_texSprite;
  std::size_t m_iColumnCnt = 0;
  float m_fAccumAniTime = 0;
  bool m_bPause = false;
  FIELDS(WaterAWaterS, m_clrAdd, m_iTexNum, m_iAniFramePerSec, m_fTotTexSize, m_fUnitTexSize, m_texSprite)
};

}  // namespace game
