/*
 * Checks how a bar of icons arranges itself as they are shown and hidden, and that an icon of the
 * hub follows the event behind it. The bars are read from small layouts written to temporary
 * files, whose component names choose the classes. The tests then change one thing, an icon's
 * visibility, an event or the server's time, and read positions and visibility back.
 */
#include <gtest/gtest.h>

#include "engine/layout.h"
#include "engine/system/files.h"
#include "engine/testing.h"
#include "engine/widgets.h"
#include "events/RunEvent.h"
#include "hub/icons/IBaseIcon.h"
#include "hub/icons/zq_IconGrid.h"
#include "server/played.h"
#include "shop/store.h"

namespace game {
namespace {

struct PlainIcon : IBaseIcon {};
// Lets the layout below create the class by its name, component="PlainIcon".
REGISTER(PlainIcon, IBaseIcon)

TEST(IconBar, ClosesItsGaps) {
  const std::string file = Files::NewTemporaryFolder() + "/Bar.xml";
  Files::Write(file, R"(<node component="zq_IconGrid" arrangement="Horizontal" cellWidth="100">
    <sprite id="spr_BG" size="10 60"/>
    <node name="a" component="PlainIcon"/><node name="b" component="PlainIcon"/><node name="c" component="PlainIcon"/>
  </node>)");
  const Ref<Node> bar = Layouts::ReadTemplate(file)->Copy();
  const auto icon = [&](const char* name) { return bar->Find(name)->Get<PlainIcon>(); };
  const auto at = [&](const char* name) { return bar->Find(name)->localPosition().x; };
  icon("c")->Show();
  icon("a")->Show();
  icon("b")->Hide();
  EXPECT_EQ(at("a"), 0);
  // The places go by the order in the layout, not by that of the calls: c was shown first but
  // comes after a, and takes the place of the hidden b.
  EXPECT_EQ(at("c"), -100);
  EXPECT_GT(at("b"), 1000);
  // Two icons of 100 each and 30 more.
  EXPECT_EQ(bar->Find("spr_BG")->Get<Sprite>()->width(), 230);

  icon("b")->Show();
  EXPECT_EQ(at("b"), -100);
  EXPECT_EQ(at("c"), -200);
}

struct HubIcons : PlayedWindows {};

TEST_F(HubIcons, FollowWhatThereIsBehindThem) {
  const std::string file = Files::NewTemporaryFolder() + "/Icons.xml";
  const auto icon = [](const std::string& kind) {
    return "<node name=\"" + kind + "\" component=\"" + kind +
           R"("><button id="btn_FirstPay"/><node id="m_RedDot"/></node>)";
  };
  Files::Write(file, "<node component=\"zq_IconGrid\" without=\"spr_BG\">" + icon("IconActivity") +
                         icon("IconWellfare") + "</node>");
  const Ref<Node> bar = Layouts::ReadTemplate(file)->Copy();
  const auto isShown = [&](const char* name) { return bar->Find(name)->Get<IBaseIcon>()->IsShow; };
  EXPECT_FALSE(isShown("IconActivity"));
  EXPECT_FALSE(bar->Find("IconActivity")->Find("m_RedDot")->active());
  const auto sale = RunEvent(peer(), CallBoardCSProtocal::ShopActivity);
  drive::Frames(2);
  EXPECT_TRUE(isShown("IconActivity"));
  EXPECT_TRUE(bar->Find("IconActivity")->Find("m_RedDot")->active());
  // 25 hours on, the sale is over. No message says so; the icon has to find out by the clock
  // within two frames.
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(1).AddHours(1);
  drive::Frames(2);
  EXPECT_FALSE(isShown("IconActivity"));
}

}  // namespace
}  // namespace game
