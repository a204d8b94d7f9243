/*
 * Moves a light, a ship's surface and the water a fixed share of the remaining way towards their
 * targets in each frame. Others set the public targets, and the Tick() methods do the rest. The
 * current value is kept in the light or the material itself, not in the component.
 */
#include "hub/house/sceneParts.h"

#include "scene/water/WaterAWaterS.h"

namespace game {

REGISTER(MainSceneLighrCtr, Component)
REGISTER(MainSceneShipCtr, Component)
REGISTER(MainSceneSunCtr, Component)
REGISTER(MainSceneWaterCtr, Component)

namespace {

// With a share of 0.05, a value of 0 on its way to 1 becomes 0.05, then 0.0975: the steps shrink
// as it nears the target.
void Ease(Material& material, const char* property, float target, float share) {
  material.number(property, Math::Lerp(material.number(property), target, share));
}

}  // namespace

void MainSceneLighrCtr::Tick() {
  m_Light->strength = Math::Lerp(m_Light->strength, targetIntensity, time);
  Color& color = m_Light->color;
  color = {Math::Lerp(color.r, targetColor.r, time), Math::Lerp(color.g, targetColor.g, time),
           Math::Lerp(color.b, targetColor.b, time), Math::Lerp(color.a, targetColor.a, time)};
}

void MainSceneShipCtr::OnCreated() {
  m_Material = Get<Renderer>()->shared;
  // The value lives in the shared material, so it is set to a known start here.
  m_Material->number("_Blend", 0);
}

void MainSceneShipCtr::Tick() { Ease(*m_Material, "_Blend", TargetBlendValue, changeTime); }

void MainSceneWaterCtr::Tick() {
  // The material is asked for in each frame until it is there. The first entries of both lists
  // then replace whatever targets were set before, so neither list may be empty: at(0) would
  // throw.
  if (!m_Material) {
    m_Material = Get<WaterAWaterS>()->m_matSprite;
    if (!m_Material) return;
    targetRefRate = m_RefRates.at(0);
    targetDistortion = m_Distortions.at(0);
  }
  Ease(*m_Material, "_RefRate", targetRefRate, time);
  Ease(*m_Material, "_Distortion", targetDistortion, time);
}

}  // namespace game
