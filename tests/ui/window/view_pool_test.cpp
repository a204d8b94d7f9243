/*
 * Checks how SingleView finds or makes a section of the fishing screen. The fixture writes three
 * small layouts into a folder and points Resources at it, so the sections are built from these
 * files. A section asked for lands under the screen's ViewTF node, be it a plain component or a
 * popup, and the same instance is given again until TryKill ends it.
 */
#include "engine/system/files.h"
#include "ui/stage.h"

namespace game {

// Sections of the fishing screen: a plain component, and one that is a popup.
class ViewInGame_Sample : public Component {};
class ViewInGame_Popup : public IView_Tiny {};
REGISTER(ViewInGame_Sample, Component)
REGISTER(ViewInGame_Popup, IView_Tiny)

namespace {

class ViewPool : public UiScene {
 protected:
  ViewPool() {
    const std::string folder = Resources::dataFolder() + "/assets";
    const auto write = [&folder](const char* path, std::string_view text) {
      EXPECT_TRUE(Files::Write(folder + "/View/" + path + ".xml", text));
    };
    write("VUI/UI_InGame", R"(<window class="IView_UI"><panel name="Panel"/><node name="ViewTF"/></window>)");
    write("VInGame/ViewInGame_Sample", R"(<node class="ViewInGame_Sample"/>)");
    // Unlike the other two, this layout names no class, yet the test expects a ViewInGame_Popup
    // from it.
    write("VInGame/ViewInGame_Popup", R"(<window><panel name="Panel"/></window>)");
    Resources::assets(folder);
  }
};

TEST_F(ViewPool, MakesPartsOfTheFishingScreenInIt) {
  using Part = SingleView<ViewInGame_Sample>;
  EXPECT_FALSE(Part::Living());
  const Ref<ViewInGame_Sample> part = Part::Instance();
  ASSERT_TRUE(part);
  EXPECT_EQ("ViewTF", part->node()->parent()->name());
  EXPECT_EQ(part, Part::Instance());
  // With true the part must also be active; with false it counts as long as it lives, even when
  // its node is switched off.
  EXPECT_TRUE(Part::IsLifeOn(true));
  part->node()->active(false);
  EXPECT_FALSE(Part::IsLifeOn(true));
  EXPECT_TRUE(Part::IsLifeOn(false));

  const Ref<ViewInGame_Popup> popup = SingleView<ViewInGame_Popup>::Instance();
  ASSERT_TRUE(popup);
  EXPECT_EQ(part->node()->parent(), popup->node()->parent());

  EXPECT_TRUE(Part::TryKill());
  EXPECT_FALSE(Part::Living());
  EXPECT_NE(part, Part::Instance());
}

}  // namespace
}  // namespace game
