/*
 * Turns the name of a picture into a sprite of a matching atlas, or into a texture that
 * IconManagerS finds and gives back through SetIcon. CheckInit settles which widget the node uses;
 * it runs on creation or when the first name is set, whichever comes first. With details wanted,
 * naming a sprite also makes it react to taps.
 */
#include "ui/icon/IconItem.h"

#include "core/Singletons.h"
#include "core/util/objects.h"
#include "data/Equip.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "engine/widgets.h"
#include "items/ViewTiny_ComEquipDetails.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconManagerS.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(IconItem, Component)

namespace {

// "Rod" of the picture "Rod_001" and of the atlas "Altas_Rod".
std::string AtlasFor(const std::vector<std::string>& atlases, std::string_view picture) {
  // A name without an underscore counts as its own kind, since find then gives npos and substr
  // takes everything.
  const std::string_view kind = picture.substr(0, picture.find('_'));
  for (const std::string& atlas : atlases) {
    const std::vector<std::string> parts = engine::Text::Split(atlas, "_");
    if (parts.size() > 1 && parts[1] == kind) return atlas;
  }
  // Needs at least one atlas, which spriteName checks before it calls.
  return atlases.back();
}

}  // namespace

void IconItem::OnCreated() {
  CheckInit();
  if (LocalizationFishS::IsEnglish()) m_StrTitle = LocalizationFishS::Get("_ChanceGet");
}

void IconItem::CheckInit() {
  // The old flag is returned as the new one is set, so the work below is done once however often
  // this is called.
  if (std::exchange(m_ready, true)) return;
  _textureIcon = Get<Picture>();
  if (!_textureIcon && !Get<Sprite>()) _textureIcon = node()->Add<Picture>();
  node()->layer(ZqUtil::Layer_Interface);
}

void IconItem::spriteName(std::string name) {
  CheckInit();
  _strTextureName = std::move(name);
  if (_strTextureName.empty() || _strTextureName == "Nil") return SetIcon(nullptr);
  const Ref<Sprite> sprite = Get<Sprite>();
  if (!sprite) return SingleMono<IconManagerS>::Instance()->SetIt(Ref<IconItem>(this), _strTextureName);
  // OfferDetails takes the collider's size from the sprite, so it has to come after the check that
  // there is one.
  if (_bNeedEquipInfo) OfferDetails();
  if (!m_ItemAtlas.empty()) sprite->atlas = AtlasFor(m_ItemAtlas, _strTextureName);
  sprite->sprite = _strTextureName;
}

void IconItem::OfferDetails() {
  node()->GetOrAdd<BoxCollider>()->size = Get<Sprite>()->size();
  // Assigned and not added, so that naming the icon again replaces the handler and a tap does not
  // open the details twice.
  OnclickEnhance::GetNew(node())->onClick = {this, &IconItem::ShowDetails};
}

void IconItem::ShowDetails() {
  SingleView<ViewTiny_ComEquipDetails>::Instance()->Open(Get<Sprite>()->atlas, _strTextureName,
                                                         LocalizationFishS::Get(m_StrTitle), m_Item);
}

void IconItem::SetIcon(Ptr<Texture> texture) {
  if (_textureIcon) _textureIcon->texture = std::move(texture);
}

void IconItem::MakePixelPerfect() {
  if (_textureIcon) _textureIcon->MakeNatural();
}

void IconItem::Size(int width, int height) {
  if (_textureIcon) _textureIcon->size({width, height});
}

// Before CheckInit has run the node may have no widget to ask, hence the fixed answers.
float IconItem::alpha() const { return m_ready ? Get<Widget>()->alpha() : 0; }
Color IconItem::color() const { return m_ready ? Get<Widget>()->color() : White; }

void IconItem::alpha(float alpha) {
  if (m_ready) Get<Widget>()->alpha(alpha);
}

void IconItem::color(Color color) {
  if (m_ready) Get<Widget>()->color(color);
}

}  // namespace game
