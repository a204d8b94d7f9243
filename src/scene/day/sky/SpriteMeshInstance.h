// A flat picture in the sky, before which all else stands and which the water mirrors. It has one for each state of the
// day: painted ones, as in "cumulus 3" or "sun, sun, moon", or files.
//
//   <node component="SpriteMeshInstance SceneObserverCloudMove" at="40 120 900" scale="200 90 1" picture="cumulus 3"
//         light="FFFFFF FFC8A0 6878A8" shade="A8C4E0 A06878 283860"/>
#pragma once

#include <string>
#include <vector>

#include "engine/model.h"
#include "engine/texture.h"

namespace game {
using namespace engine;

class SpriteMeshInstance : public Renderer {
 public:
  // The one that is shown.
  Ptr<Texture> spriteMesh() const { return m_spriteMesh; }
  void spriteMesh(Ptr<Texture> picture);
  // The one for a state of the day, or the last one. It is painted when it is first asked for.
  Ptr<Texture> Painted(std::size_t state);
  void ArrSpriteMesh(std::vector<Ptr<Texture>> pictures) { arrSpriteMesh = std::move(pictures); }
  Ptr<Material> sharedMaterial() const { return shared; }

  bool isSky() const { return m_bIsSky; }  // the material's pictures are left to others
  void isSky(bool isSky) { m_bIsSky = isSky; }
  void SkyInit(const Ptr<Texture>& next);
  void SkyCtrl(const Ptr<Texture>& texture, bool b);

 protected:
  void OnCreated() override;
  void LateTick() override;

 private:
  std::vector<Ptr<Texture>> arrSpriteMesh;
  std::vector<std::string> picture;
  std::vector<Color> light, shade;
  int queue = 3000;
  Ptr<Texture> m_spriteMesh;
  bool m_bIsSky = false;
  FIELDS(SpriteMeshInstance, arrSpriteMesh, picture, light, shade, queue)
};

}  // namespace game
