/*
 * Plays a looping film on a surface by putting one texture after another on its material. Fill
 * chooses the frames and their rate and hands them to LoadOn, which starts at the first; Tick then
 * steps on as time gathers. The tint and the cropping of the mesh wait for OnStarted.
 */
#include "scene/water/WaterAWaterS.h"

#include <algorithm>

#include "boot/GlobeBundle.h"
#include "engine/mesh.h"
#include "engine/model.h"
#include "engine/time.h"

namespace game {

REGISTER(WaterAWaterS, Component)

void WaterAWaterS::LoadOn(std::vector<Ptr<Texture>> texures) {
  std::erase(texures, nullptr);
  // With no usable frame the former film stays.
  if (texures.empty()) return;
  m_texSprite = std::move(texures);
  m_matSprite = Get<Renderer>()->material();
  m_iColumnCnt = 0;
  ShowFrame();
}

// The day changes it before the film starts.
void WaterAWaterS::OnCreated() {
  if (const Ref<Renderer> surface = Get<Renderer>()) m_matSprite = surface->material();
}

void WaterAWaterS::OnStarted() {
  Init();
  if (m_matSprite) m_matSprite->color(m_clrAdd);
}

void WaterAWaterS::Init() {
  const Ref<Renderer> surface = Get<Renderer>();
  if (!surface) return;
  m_matSprite = surface->material();
  if (!surface->mesh || m_fUnitTexSize == m_fTotTexSize) return;
  const float part = m_fUnitTexSize / m_fTotTexSize;
  const Ptr<Mesh> mesh = Ptr<Mesh>::New(*surface->mesh);  // others may use the shape too
  // A picture of 540 in a sheet of 1080 gives part 0.5, so the corner (0, 0) moves to (0, 0.5) and
  // (1, 1) to (0.5, 1).
  for (Vec2& uv : mesh->uvs) uv = {uv.x * part, 1 - part + part * uv.y};
  surface->mesh = mesh;
}

void WaterAWaterS::Tick() {
  if (m_bPause) return;
  m_fAccumAniTime += Time::delta();
  if (m_texSprite.empty() || m_fAccumAniTime * static_cast<float>(m_iAniFramePerSec) < 1) return;
  m_fAccumAniTime = 0;
  // At least 1, so the remainder below never divides by zero.
  const std::size_t count = std::min(m_texSprite.size(), static_cast<std::size_t>(std::max(m_iTexNum, 1)));
  m_iColumnCnt = (m_iColumnCnt + 1) % count;
  ShowFrame();
}

void WaterAWaterS::ShowFrame() { m_matSprite->texture(m_texSprite.at(m_iColumnCnt)); }

void WaterAWaterS::Fill(int waterIdx) {
  constexpr int sea = 1, river = 4;
  // Stays off for a kind of water without frames.
  enabled(false);
  m_clrAdd = {220 / 255.0F, 220 / 255.0F, 1, 1};
  if (waterIdx != sea && waterIdx != river) return;
  m_iTexNum = waterIdx == sea ? 48 : 41;
  m_iAniFramePerSec = 30;
  m_fTotTexSize = m_fUnitTexSize = 1080;
  LoadOn(waterIdx == sea ? GlobeBundle::ArrWaterTextureOne : GlobeBundle::ArrWaterTextureFour);
  enabled(true);
}

}  // namespace game
