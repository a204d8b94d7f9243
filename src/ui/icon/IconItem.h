// The picture of an item: a sprite where its node has one, else a texture. A tap can tell about the item.
#pragma once

#include <string>
#include <vector>

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct Equip;

class IconItem : public Component {
 public:
  Ptr<Equip> m_Item;                        // the player's own, for the details
  bool _bNeedEquipInfo = false;             // a tap opens the details
  std::string m_StrTitle = "ItemsDetails";  // text key of their title
  std::vector<std::string>
      m_ItemAtlas;  // the item atlases, "Altas_Rod" for the pictures "Rod_…"; the last for all others

  // "Nil" or nothing empties a texture; a sprite keeps its picture.
  std::string spriteName() const { return m_ready ? _strTextureName : ""; }
  void spriteName(std::string name);
  void CheckInit();

  // Of the texture; without one they do nothing.
  void SetIcon(Ptr<Texture> texture);
  void MakePixelPerfect();
  void Size(int width, int height);

  // Clear and white until a picture has been set.
  float alpha() const;
  void alpha(float alpha);
  Color color() const;
  void color(Color color);

 protected:
  void OnCreated() override;

 private:
  void OfferDetails();
  void ShowDetails();
  Ref<Picture> _textureIcon;
  std::string _strTextureName;
  bool m_ready = false;
  FIELDS(IconItem, _bNeedEquipInfo, m_StrTitle, m_ItemAtlas)
};

}  // namespace game
