/*
 * Checks how an icon turns an item's name into what it shows. On a node with a sprite the name
 * selects an atlas, on one without it a texture. Setting the name can also make the icon answer to
 * a tap.
 */
#include "ui/icon/IconItem.h"
#include "ui/icon/IconManagerS.h"
#include "ui/stage.h"

namespace game {
namespace {

class Icons : public UiScene {
 protected:
  static Ref<IconItem> Icon() { return Node::New("icon", Popups())->Add<IconItem>(); }
};

TEST_F(Icons, SpritesComeFromTheAtlasOfTheirKind) {
  const Ref<Node> node = Node::New("icon", Popups());
  node->active(false);
  const Ref<Sprite> sprite = node->Add<Sprite>();
  const Ref<IconItem> icon = node->Add<IconItem>();
  EXPECT_EQ(0, icon->alpha());
  // A beginning and its atlas, then the atlas for other names: Rod_001 goes to Altas_Rod, Lure_9
  // to Altas_Misc.
  icon->m_ItemAtlas = {"Rod", "Altas_Rod", "Altas_Misc"};
  icon->spriteName("Rod_001");  // before it has been shown
  EXPECT_EQ("Altas_Rod", sprite->atlas);
  icon->spriteName("Lure_9");
  EXPECT_EQ("Altas_Misc", sprite->atlas);
  // Nil is kept as the name but leaves the sprite as it was.
  icon->spriteName("Nil");
  EXPECT_EQ("Lure_9", sprite->sprite);
  EXPECT_EQ("Nil", icon->spriteName());
}

TEST_F(Icons, TexturesAreFoundByTheItem) {
  const Ref<IconItem> icon = Icon();
  icon->spriteName("Ie_gold_01");
  const Ref<Picture> picture = icon->Get<Picture>();
  EXPECT_TRUE(picture->texture);
  icon->Size(60, 50);
  EXPECT_EQ(Vec2(60, 50), picture->size());
  for (const char* none : {"Nil", "No such item", "../../secret"}) {
    // A real texture is put in first, so that an empty picture can come from the second name
    // alone.
    icon->spriteName("Ie_gold_01");
    icon->spriteName(none);
    EXPECT_FALSE(picture->texture) << none;
  }
}

TEST_F(Icons, OfferDetailsWhereAsked) {
  const Ref<Sprite> sprite = Node::New("icon", Popups())->Add<Sprite>();
  const Ref<IconItem> icon = sprite->node()->Add<IconItem>();
  icon->spriteName("Rod_001");
  EXPECT_FALSE(icon->Get<ClickDad>());
  icon->_bNeedEquipInfo = true;
  sprite->size({70, 40});
  // The name is set again after the flag; this call adds the collider, as large as the sprite, and
  // the tap.
  icon->spriteName("Rod_001");
  EXPECT_EQ(Vec2(70, 40), icon->Get<BoxCollider>()->size);
  EXPECT_TRUE(icon->Get<ClickDad>()->onClick);
}

}  // namespace
}  // namespace game
