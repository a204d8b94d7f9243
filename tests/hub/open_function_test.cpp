// What a new level opens is shown, one after the other.
#include "engine/layout.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "hub/features/ViewTiny_CommonFunOpen.h"
#include "hub/features/ViewTiny_OpenFunction.h"
#include "hub/house/UI_DoorToFishing.h"
#include "server/played.h"
#include "ui/language.h"

namespace game {
namespace {

// ShowUI takes pairs of a number and a key and shows one at a time. A tap on m_SkipBtn moves on to
// the next, and the tap after the last closes the window.
TEST_F(PlayedWindows, NewPlacesAndFeaturesAreShownInTurn) {
  Speak(Language::Lan_English);
  using Popup = ViewTiny_OpenFunction;
  int closed = 0;
  // Four pairs give three pictures: Map_0001_02 shows as Lighthouse Coast, competitive as Races
  // and aqua as Aquarium, while fishrank is passed over without a tap.
  Popup::Instance()->ShowUI({{6, "Map_0001_02"}, {6, "competitive"}, {10, "fishrank"}, {4, "aqua"}});
  // The callback belongs to the whole row, not to one entry, so the count is 1 after three taps.
  Popup::Instance()->m_Act = [&closed] { ++closed; };
  // After 1.5 seconds the effect is over and one tap is enough to move on; after 0.3 seconds, as
  // further down, it takes two.
  drive::Run(1.5F);
  EXPECT_EQ("Lighthouse Coast", Text<Popup>("m_OpenName"));
  drive::Picture("a new place");
  Press<Popup>("m_SkipBtn");
  drive::Run(1.5F);
  EXPECT_EQ("Races", Text<Popup>("m_OpenName"));
  Press<Popup>("m_SkipBtn");
  drive::Run(1.5F);
  EXPECT_EQ("Aquarium", Text<Popup>("m_OpenName"));  // no server keeps rankings
  drive::Picture("a new feature");
  Press<Popup>("m_SkipBtn");
  EXPECT_FALSE(IsOpen<Popup>());
  EXPECT_EQ(1, closed);

  // An early tap only ends the effect.
  Popup::Instance()->ShowUI({{13, "Market"}});
  drive::Run(0.3F);
  Press<Popup>("m_SkipBtn");
  EXPECT_TRUE(IsOpen<Popup>());
  Press<Popup>("m_SkipBtn");
  EXPECT_FALSE(IsOpen<Popup>());

  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(PlayedWindows, OneThingThatHasOpenedIsShownBeforeItCanBeClosed) {
  using Popup = ViewTiny_CommonFunOpen;
  SingleView<Popup>::Instance()->Init("icon/shop", "Market");
  drive::Run(0.5F);
  const Ref<Node> close = SingleView<Popup>::Living()->node()->FindDeep("btnClose");
  // At 0.5 seconds the button is still hidden; by 1.2 seconds it can be tapped.
  EXPECT_FALSE(close->active());
  drive::Picture("one thing");
  drive::Run(0.7F);
  EXPECT_TRUE(drive::Tap(close));
  drive::Run(0.5F);
  EXPECT_FALSE(IsOpen<Popup>());
}

TEST_F(PlayedWindows, ALockedDoorSaysWhy) {
  const std::string file = Files::NewTemporaryFolder() + "/Door.xml";
  // The reason starts hidden, so only the click on the door can have shown it. That node is looked
  // up by its name, the buttons by their id.
  Files::Write(file, R"(<node component="UI_DoorToFishing">
    <button id="m_btnEnter" size="200 80"/>
    <node id="m_viewDoorLock" component="ViewTiny_DoorLock">
      <node id="tm" name="reason" active="false"><button id="m_btnOut" size="60 60"/></node>
    </node>
  </node>)");
  const Ref<Node> door = Layouts::ReadTemplate(file)->Copy();
  const Ref<Node> reason = door->FindDeep("reason");
  door->Get<UI_DoorToFishing>()->GoBtnEnable(false);
  EXPECT_EQ("button_grey", door->FindDeep("m_btnEnter")->Get<Sprite>()->sprite);
  // The grey button must still take clicks, or the player would never learn why the door is shut.
  Click(door->FindDeep("m_btnEnter")->Get<ClickDad>());
  EXPECT_TRUE(reason->active());
  Click(door->FindDeep("m_btnOut")->Get<ClickDad>());
  EXPECT_FALSE(reason->active());
}

}  // namespace
}  // namespace game
