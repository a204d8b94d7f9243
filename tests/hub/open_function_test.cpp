// What a new level opens is shown, one after the other.
#include "engine/resources.h"
#include "hub/ViewTiny_OpenFunction.h"
#include "server/played.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

TEST_F(PlayedWindows, NewPlacesAndFeaturesAreShownInTurn) {
  Node::New("Language")->Add<LangS>();
  LangS::eLan(Language::Lan_English);
  LocalizationFishS::LoadFont(Resources::Load<TextFile>("Config/fontIn")->text);
  using Popup = ViewTiny_OpenFunction;
  int closed = 0;
  // Races aren't there yet: nothing is said of them.
  Popup::Instance()->ShowUI({{6, "Map_0001_02"}, {6, "competitive"}, {13, "Market"}});
  Popup::Instance()->m_Act = [&closed] { ++closed; };
  drive::Run(1.5F);
  EXPECT_EQ("Lighthouse Coast", Text<Popup>("m_OpenName"));
  drive::Picture("a new place");
  Press<Popup>("m_SkipBtn");
  drive::Run(1.5F);
  EXPECT_EQ("Market", Text<Popup>("m_OpenName"));
  drive::Picture("a new feature");
  Press<Popup>("m_SkipBtn");
  EXPECT_TRUE(IsOpen<Popup>());
  Press<Popup>("m_SkipBtn");
  EXPECT_FALSE(IsOpen<Popup>());
  EXPECT_EQ(1, closed);

  Popup::Instance()->ShowUI({{6, "competitive"}});
  drive::Run(0.5F);
  EXPECT_FALSE(IsOpen<Popup>());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
