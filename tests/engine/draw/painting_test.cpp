/*
 * Checks the picture that the painter makes of a tree of nodes, and the textures that go into it.
 * The fixture sets up a small screen with a panel, the tests change widgets, and At paints again
 * and reads one pixel back, so each check sees the latest state. Other tests compare a painter
 * that keeps its canvas with a new one that starts from nothing, decode pictures of several
 * formats, whole and damaged, and look up atlas names. The last one waits until a window's
 * background has been painted ahead of the window.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <cmath>

#include "engine/atlas.h"
#include "engine/draw/painter.h"
#include "engine/draw/ready.h"
#include "engine/draw/sample_window.h"
#include "engine/frame.h"
#include "engine/model.h"
#include "engine/prepare.h"
#include "engine/system/codec.h"
#include "engine/testing.h"
#include "engine/texture.h"

namespace game {
using namespace engine;
namespace {

// Each part is 0 or 1, so these colours are equal to what At returns after its rounding.
constexpr Color Red{1, 0, 0, 1}, Green{0, 1, 0, 1}, Blue{0, 0, 1, 1};

// A small screen whose units are its pixels.
class Painting : public testing::Test {
 protected:
  // 80 units of height on 80 pixels make one unit one pixel. The middle of the screen is (0, 0),
  // so x runs from -50 to 50 and y from -40 to 40.
  Painting() {
    Screen::Resize(100, 80);
    Screen::height(80);
    root = Node::New("root");
    panel = root->Add<Panel>();
  }

  // The position is the middle of the box: one of 40 at 0 reaches from -20 to 20, which is why
  // tests look at 19 and 21.
  Ref<Sprite> Box(Color color, Vec2 at, Vec2 size, int depth = 0) {
    const Ref<Sprite> sprite = Node::New("box", root)->Add<Sprite>();
    sprite->sprite = "white";
    sprite->color(color);
    sprite->size(size);
    sprite->depth(depth);
    sprite->node()->localPosition(Vec3(at, 0));
    return sprite;
  }
  // The picture's colour at a point of the interface, in steps of a quarter.
  Color At(Vec2 units) {
    painter.Paint(true);
    const Canvas& canvas = painter.canvas();
    const Vec2 pixels = Screen::ToPixels(units);
    // The canvas begins with its top row, while the interface counts upwards. On 80 rows, a point
    // 40 pixels above the foot is in row 39.
    const int x = static_cast<int>(pixels.x), y = canvas.height - 1 - static_cast<int>(pixels.y);
    const std::uint32_t pixel = canvas.pixels.at(static_cast<std::size_t>(y * canvas.width + x));
    // Rounding to quarters lets blended colours be compared exactly: 128 of 255 is 2.008 quarters
    // and becomes 0.5. The canvas's own alpha is not looked at.
    const auto part = [pixel](int shift) { return std::round(static_cast<float>(pixel >> shift & 255) / 255 * 4) / 4; };
    return {part(0), part(8), part(16), 1};
  }

  Ref<Node> root;
  Ref<Panel> panel;
  draw::Painter painter;
};

TEST_F(Painting, ShowsWidgetsByDepthWithTheirColourAndAlpha) {
  Box(Red, {0, 0}, {40, 40}, 2);
  const Ref<Sprite> below = Box(Blue, {15, 0}, {40, 20}, 1);
  EXPECT_EQ(At({0, 0}), Red);
  EXPECT_EQ(At({19, 19}), Red);
  // The blue box reaches from -5 to 35 across and from -10 to 10 upwards, so (21, 0) is in it
  // alone and (21, 15) is in neither box.
  EXPECT_EQ(At({21, 0}), Blue);
  EXPECT_EQ(At({21, 15}), Black);
  below->depth(3);
  EXPECT_EQ(At({0, 0}), Blue);
  below->alpha(0.5F);
  EXPECT_EQ(At({0, 0}), (Color{0.5F, 0, 0.5F, 1}));
  panel->alpha(0.5F);
  // The alphas of panel and widget are multiplied: 0.5 * 0.5 leaves a quarter of blue on black.
  EXPECT_EQ(At({25, 0}), (Color{0, 0, 0.25F, 1}));
  panel->alpha(1);
  // A box far larger than the screen must still be painted where the screen is.
  below->size({1e9F, 1e5F});
  EXPECT_EQ(At({40, 30}), (Color{0, 0, 0.5F, 1}));
  // A width that is no number and a picture that does not exist leave nothing to paint, so the red
  // box shows again.
  below->size({NAN, 20});
  below->sprite = "there is no such picture";
  EXPECT_EQ(At({0, 0}), Red);
}

TEST_F(Painting, CutsAtClipRectanglesAndFills) {
  const Ref<Sprite> box = Box(Red, {0, 0}, {80, 40});
  // The clip is 40 by 20 around (10, 0), so it lets through x from -10 to 30 and y from -10 to 10.
  panel->clipSize({40, 20});
  panel->clipOffset({10, 0});
  EXPECT_EQ(At({29, 9}), Red);
  EXPECT_EQ(At({31, 0}), Black);
  EXPECT_EQ(At({0, 11}), Black);
  EXPECT_EQ(At({-11, 0}), Black);
  // A clip size of zero means no clipping, not that everything is cut away; the cases below look
  // at points outside the former clip.
  panel->clipSize({0, 0});

  const struct {
    Fill kind;
    bool inverted;
    Vec2 seen, hidden;
  } cases[] = {{Fill::LeftToRight, false, {-21, 0}, {-19, 0}}, {Fill::LeftToRight, true, {21, 0}, {19, 0}},
               {Fill::BottomToTop, false, {0, -11}, {0, -9}},  {Fill::BottomToTop, true, {0, 11}, {0, 9}},
               {Fill::Radial, false, {10, 10}, {10, -10}},     {Fill::Radial, true, {-10, 10}, {-10, -10}}};
  // A quarter of the 80 by 40 box is 20 across or 10 upwards: from the left it ends at -20, from
  // below at -10. The radial fill shows the upper right quarter, or the upper left one when
  // inverted.
  box->fill(0.25F);
  for (const auto& one : cases) {
    box->fillKind = one.kind;
    box->fillInverted = one.inverted;
    EXPECT_EQ(At(one.seen), Red) << +one.kind << one.inverted;
    EXPECT_EQ(At(one.hidden), Black) << +one.kind << one.inverted;
  }
}

// Four colours show where each corner of a picture goes.
TEST_F(Painting, TurnsAndScalesPicturesWithTheirNodes) {
  const Ref<Picture> picture = Node::New("picture", root)->Add<Picture>();
  picture->texture = Texture::New(20, 20);
  const Color colors[] = {Red, Green, Blue, White};  // lower left and right, upper left and right
  for (int y = 0; y < 20; ++y) {
    // Both divisions give 0 or 1: x = 15, y = 5 gives 1 + 0 * 2 and so green, at the lower right.
    for (int x = 0; x < 20; ++x) picture->texture->pixel(x, y, colors[x / 10 + y / 10 * 2]);
  }
  picture->size({40, 20});
  const Ref<Node> node = picture->node();
  for (const float turn : {0, 90, 180, 270, 33}) {
    for (const Vec3& scale : {Vec3(1), Vec3(-1, 1, 1), Vec3(1, -1, 1), Vec3(0.8F), Vec3(1.5F, 0.7F, 1)}) {
      node->localEuler({0, 0, turn});
      node->localScale(scale);
      for (int corner = 0; corner < 4; ++corner) {
        // The middle of each coloured quarter in the node's own units. ToWorld applies the same
        // turn and scale as the picture should, so the colour must match even when a scale of -1
        // mirrors it.
        const Vec3 local(corner % 2 ? 10 : -10, corner / 2 ? 5 : -5, 0);
        EXPECT_EQ(At(Vec2(node->ToWorld(local))), colors[corner])
            << turn << " " << scale.x << " " << scale.y << " " << corner;
      }
    }
  }
  // The points below are given in world units and are right only for a node that is neither turned
  // nor scaled.
  node->localEuler({0, 0, 0});
  node->localScale(1);
  picture->part = {0.5F, 0, 1, 1};  // moved by half its width: the left half comes again on the right
  EXPECT_EQ(At({-10, -5}), Green);
  EXPECT_EQ(At({10, -5}), Red);
  // The part is given as x, y, width and height in shares of the texture. This one is the upper
  // left quarter, stretched over the whole picture.
  picture->part = {0, 0.5F, 0.5F, 0.5F};
  EXPECT_EQ(At({0, 0}), Blue);
}

TEST_F(Painting, PutsLabelsWhereTheyBelong) {
  const Ref<Label> label = Node::New("label", root)->Add<Label>();
  label->size({90, 60});
  label->font(20);
  // The mark sets the first letter's colour whatever the label's colour is; the second letter
  // takes that of the label.
  label->text("[FF0000]口[-]口");
  label->color(Blue);
  const auto columns = [&](Color wanted) {
    // The range starts out reversed. If the colour is never found it stays so, and the check for a
    // width above 8 fails.
    Vec2 range(1000, -1000);
    for (int x = -49; x < 49; ++x) {
      for (int y = -39; y < 39; ++y) {
        // The added half aims at the middle of a pixel instead of its edge.
        if (At(Vec2(x, y) + 0.5F) == wanted)
          range = {std::min(range.x, static_cast<float>(x)), std::max(range.y, static_cast<float>(x))};
      }
    }
    return range;
  };
  const auto expectWithin = [](Vec2 range, float low, float high) {
    EXPECT_GE(range.x, low);
    EXPECT_LT(range.y, high);
    EXPECT_GT(range.y - range.x, 8);
  };
  // Two letters of 20 are centred and reach from -20 to 20, red on the left and blue on the right.
  expectWithin(columns(Red), -20, 0);
  expectWithin(columns(Blue), 0, 20);
  label->align(Align::Right);
  // The box of 90 ends at 45, so the last letter takes the 20 units before that.
  expectWithin(columns(Blue), 25, 45);
  label->align(Align::Left);
  label->effect = LabelEffect::Outline;
  label->effectColor = Green;
  label->effectDistance = {2, 2};
  // The letters now begin at -45 and end at -5; an outline of 2 widens that to -47 and -3.
  expectWithin(columns(Green), -48, -3);
}

TEST_F(Painting, PutsModelsBetweenPanelsByRenderQueue) {
  WorldPicture::behind = nullptr;
  // Stands in for the drawing of models by filling the whole canvas with green. Whatever is still
  // seen in another colour was painted after the model.
  WorldPicture::model = [](Canvas& canvas, Component&, const draw::Box&) {
    std::ranges::fill(canvas.pixels, Packed(Green));
  };
  Box(Red, {0, 0}, {20, 20}, 1);
  const Ref<Sprite> front = Box(Blue, {0, 0}, {10, 10}, 2);
  const Ref<Renderer> model = Node::New("model", root)->Add<Renderer>();
  model->shared = Ptr<Material>::New();
  // With queue 2000 the model comes before the panel, so the red box covers it and green is left
  // only outside the box.
  model->shared->queue = 2000;
  EXPECT_EQ(At({8, 8}), Red);
  EXPECT_EQ(At({20, 20}), Green);
  // With queue 3100 it comes after the panel and covers both boxes.
  model->shared->queue = 3100;
  EXPECT_EQ(At({0, 0}), Green);
  // The follower brings the model in between the panel's widgets, right after the red one: red is
  // covered, while blue, being deeper in number, still lies on top.
  const Ref<QueueFollower> follower = model->node()->Add<QueueFollower>();
  follower->widget = root->Below<Sprite>();  // the red one
  EXPECT_EQ(At({8, 8}), Green);
  EXPECT_EQ(At({0, 0}), Blue);
  front->node()->active(false);
  EXPECT_EQ(At({0, 0}), Green);
}

// Whatever changes: painting only that gives the same picture as painting everything.
TEST_F(Painting, PaintsOnlyWhatChangesButMissesNothing) {
  Screen::Resize(320, 568);
  Screen::height(Screen::Height);
  const SampleWindow window;
  const auto expectSame = [&](const char* change) {
    painter.Paint(true);
    // A new painter has no earlier canvas to rely on and must paint everything, which makes it the
    // measure for the one that has lived through all changes.
    draw::Painter fresh;
    fresh.Paint(true);
    EXPECT_TRUE(painter.canvas().pixels == fresh.canvas().pixels) << change;
  };
  expectSame("first");
  // Nothing has changed since the last call, so there is nothing to paint and the result says so.
  EXPECT_FALSE(painter.Paint(true));
  const Ref<Node> frame = window.root->Find("frame");
  // The changes are not undone and each starts from the one before: the turned frame is set
  // straight again under "smaller", and the last two switch the screen while the frame is hidden.
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"fill", [&] { window.bar->fill(0.2F); }},
      {"text", [&] { window.count->text("20 / 100"); }},
      {"hidden", [&] { frame->Find("cell")->active(false); }},
      {"moved", [&] { frame->localPosition({20, 10, 0}); }},
      {"turned", [&] { frame->localEuler({0, 0, 10}); }},
      {"smaller", [&] { frame->localEuler({0, 0, 0}), frame->localScale(0.6F); }},
      {"dark", [] { Screen::brightness(0.5F); }},
      {"light", [] { Screen::brightness(1); }},
      {"white", [] { Screen::whiteness(0.5F); }},
      {"clear", [] { Screen::whiteness(0); }},
      {"gone", [&] { frame->active(false); }},
      {"off", [] { Screen::on(false); }},
      {"on", [] { Screen::on(true); }},
  };
  for (const auto& [name, change] : changes) {
    change();
    expectSame(name);
  }
}

TEST(Textures, ReadPicturesAndDrawings) {
  const Ptr<Texture> texture = Texture::New(3, 2);
  // An alpha of 0.2 is exactly 51 of 255, so it comes back from the PNG without rounding.
  texture->pixel(2, 0, {1, 0, 0, 0.2F});
  const Ptr<Texture> again = Texture::FromBytes(texture->ToPng());
  ASSERT_TRUE(again);
  EXPECT_EQ(again->width(), 3);
  EXPECT_EQ(again->pixel(2, 0), (Color{1, 0, 0, 0.2F}));
  // A new texture is white, and reading outside it, as with x = 3 at a width of 3, gives a clear
  // colour instead of failing.
  EXPECT_EQ(again->pixel(2, 1), White);
  EXPECT_EQ(again->pixel(3, 1), Clear);

  const auto read = [](std::string_view text) { return Texture::FromBytes(Bytes(text.begin(), text.end())); };
  const Ptr<Texture> drawing = read(
      "<?xml version='1.0'?><svg xmlns='http://www.w3.org/2000/svg' width='8' height='4' data-border='1 2 0 0'>"
      "<rect x='4' y='0' width='4' height='4' fill='#00ff00'/></svg>");
  ASSERT_TRUE(drawing);
  EXPECT_EQ(drawing->border(), Vec4(1, 2, 0, 0));
  EXPECT_EQ(drawing->pixel(1, 1), Clear);
  EXPECT_EQ(drawing->pixel(6, 3), Green);
  // The 8 by 4 drawing is stretched to 40 by 40, each direction by itself. Its rectangle began at
  // half the width and so begins at 20 now.
  const Ptr<Texture> larger = drawing->Drawn(40, 40);
  EXPECT_EQ(larger->pixel(19, 20).a, 0);
  EXPECT_EQ(larger->pixel(21, 39), Green);

  // Painted in several pieces.
  const Ptr<Texture> slope = read(
                                 "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8' viewBox='2 2 8 8'>"
                                 "<path d='M2 2 L10 10 H2 Z' fill='#00ff00'/></svg>")
                                 ->Drawn(800, 800);
  // The triangle lies below the diagonal from the upper left to the lower right. Rows count from
  // below, so 799 - at is row at from the top. Staying 5 pixels off the diagonal avoids its
  // softened edge, and starting at 5 keeps both points inside.
  for (int at = 5; at < 800; ++at) {
    ASSERT_EQ(slope->pixel(at - 5, 799 - at), Green) << at;
    ASSERT_EQ(slope->pixel(at, 799 - at + 5), Clear) << at;
  }
  // Nobody sees that soft tones have fewer pixels.
  const Ptr<Texture> soft = read("<svg width='8' height='8' data-soft='8'/>")->Drawn(400, 40);
  // 400 / 8 gives 50. The height would be 40 / 8 = 5, but comes out as 16, the least that is used
  // here.
  EXPECT_EQ(Vec2(soft->width(), soft->height()), Vec2(50, 16));

  Bytes cut = texture->ToPng();
  cut.resize(cut.size() / 2);
  EXPECT_FALSE(Texture::FromBytes(cut));
  for (const char* broken : {"", "<svg", "<svg/>", "<svg width='99999999' height='2'/>", "no picture"})
    EXPECT_FALSE(read(broken)) << broken;
}

// As cameras and friends' programs write them.
TEST(Textures, ReadPicturesOfEveryKind) {
  const Color orange(200 / 255.0F, 100 / 255.0F, 50 / 255.0F, 1), grey(120 / 255.0F, 120 / 255.0F, 120 / 255.0F, 1);
  struct Case {
    const char* name;
    std::string file;
    Color color;
  };
  const Case cases[] = {
      {"JPEG in steps",
       "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAAMCAgMCAgMDAwMEAwMEBQgFBQQEBQoHBwYIDAoMDAsKCwsNDhIQDQ4RDgsLEBYQERMUFRUVDA8X"
       "GBYUGBIUFRT/2wBDAQMEBAUEBQkFBQkUDQsNFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBT/wgAR"
       "CAAIAAgDAREAAhEBAxEB/8QAFAABAAAAAAAAAAAAAAAAAAAAA//EABUBAQEAAAAAAAAAAAAAAAAAAAYH/9oADAMBAAIQAxAAAAEQ9I//xAAU"
       "EAEAAAAAAAAAAAAAAAAAAAAA/9oACAEBAAEFAn//xAAUEQEAAAAAAAAAAAAAAAAAAAAA/9oACAEDAQE/AX//xAAUEQEAAAAAAAAAAAAAAAAA"
       "AAAA/9oACAECAQE/AX//xAAUEAEAAAAAAAAAAAAAAAAAAAAA/9oACAEBAAY/An//xAAUEAEAAAAAAAAAAAAAAAAAAAAA/9oACAEBAAE/IX//"
       "2gAMAwEAAgADAAAAEJ//xAAUEQEAAAAAAAAAAAAAAAAAAAAA/9oACAEDAQE/EH//xAAUEQEAAAAAAAAAAAAAAAAAAAAA/9oACAECAQE/EH//"
       "xAAUEAEAAAAAAAAAAAAAAAAAAAAA/9oACAEBAAE/EH//2Q==",
       orange},
      {"grey JPEG",
       "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAAMCAgICAgMCAgIDAwMDBAYEBAQEBAgGBgUGCQgKCgkICQkKDA8MCgsOCwkJDRENDg8QEBEQCgwS"
       "ExIQEw8QEBD/wAALCAAIAAgBAREA/8QAFAABAAAAAAAAAAAAAAAAAAAABf/EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQEAAD8AKf/Z",
       grey},
      {"PNG of 16 bits in steps",
       "iVBORw0KGgoAAAANSUhEUgAAAAIAAAACEAIAAAHaQ3amAAAAGUlEQVQI12M4cSIlxciIAUIxQnkMDAwMDACOigg2dSx9+AAAAABJRU5ErkJg"
       "gg==",
       orange},
      {"PNG with a palette",
       "iVBORw0KGgoAAAANSUhEUgAAAAIAAAACCAMAAABFaP0WAAAAA1BMVEXIZDLxgAUBAAAAAXRSTlOArV5bRgAAAAtJREFUeJxjYAABAAAGAAH+"
       "jGfIAAAAAElFTkSuQmCC",
       Color(orange.r, orange.g, orange.b, 0.5F)},
  };
  for (const auto& [name, file, color] : cases) {
    const Bytes bytes = Codec::FromBase64(file).value();
    const Ptr<Texture> texture = Texture::FromBytes(bytes);
    ASSERT_TRUE(texture) << name;
    const Color read = texture->pixel(1, 1);
    // The largest difference of the four parts counts. JPEG does not keep colours exactly, so
    // about 5 steps of 255 are allowed.
    const float off = std::max({std::abs(read.r - color.r), std::abs(read.g - color.g), std::abs(read.b - color.b),
                                std::abs(read.a - color.a)});
    EXPECT_LT(off, 0.02F) << name << " " << read.hex();
    if (bytes[0] == 0xFF) {  // a camera's notes may come first; these are as long as the number of a "<"
      Bytes notes(62), photo = bytes;
      // FF E1 begins a block of notes, and its length counts itself but not these two bytes: 62 -
      // 2 = 60, which is the code of "<". It goes in after the photo's first two bytes and must
      // not make it pass for a drawing.
      notes[0] = 0xFF, notes[1] = 0xE1, notes[3] = '<';
      photo.insert(photo.begin() + 2, notes.begin(), notes.end());
      EXPECT_TRUE(Texture::FromBytes(photo)) << name;
    }
    // Nothing that is cut off or changed on its way does harm.
    for (std::size_t at = 0; at < bytes.size(); ++at) {
      // One byte is changed first. The resize then cuts off that byte and all after it, which
      // leaves the untouched beginning. Whether a texture comes back does not matter, only that
      // each call returns.
      Bytes broken = bytes;
      broken[at] ^= 0x55;
      Texture::FromBytes(broken);
      broken.resize(at);
      Texture::FromBytes(broken);
    }
  }
}

TEST(Atlases, FindPicturesAndThoseThatStandIn) {
  const Ref<Sprite> sprite = Node::New("sprite")->Add<Sprite>();
  const auto path = [&](const char* atlas, const char* name) {
    sprite->atlas = atlas;
    sprite->sprite = name;
    return sprite->picture() ? sprite->picture()->path() : "";
  };
  // Neither the case of the name nor an unknown atlas keeps a picture from being found.
  EXPECT_EQ(path("", "Close"), path("Some_Atlas", "close"));
  EXPECT_EQ(path("", "icon/gold"), path("", "Ie_gold_01"));
  // Two missing pictures would both give an empty path and be equal as well, so this makes sure
  // that there is one.
  EXPECT_NE(path("", "icon/gold"), "");
  EXPECT_EQ(path("", "no such picture"), "");
  sprite->sprite = "close";
  // Gives the sprite the size of its picture, which is 72 each way.
  sprite->MakeNatural();
  EXPECT_EQ(sprite->size(), Vec2(72));
}

// A window's background, which is made in the size that it will be laid out in.
TEST_F(Painting, PicturesOfAPreparedWindowAreThereBeforeItIs) {
  // As many units as pixels, so the background is wanted in exactly the 640 by 1136 that are asked
  // for below.
  Screen::height(1136);
  Screen::Resize(640, 1136);
  painter.Paint();
  Prepare({"View/VTiny/ViewTiny_NewBag"});
  // Describes the painted picture by texture, size and tint. It has to agree in each with what the
  // preparation asks for, or the question below would be about another picture.
  draw::Wish background;
  background.texture = Atlas::Find("", "back_lake");
  background.width = 640;
  background.height = 1136;
  background.tint = 0xFFFFFFU;
  // The picture is delivered some time later, so the loop keeps painting and running frames until
  // it arrives. The limit is real time and makes a picture that never comes fail the test instead
  // of holding it up for ever.
  const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(60);
  bool isThere = false;
  while (!isThere && std::chrono::steady_clock::now() < limit) {
    painter.Paint();
    Frame::AwaitDelivery(0.05F);
    drive::Frames();
    isThere = draw::IsPainted(background);
  }
  EXPECT_TRUE(isThere);
}

}  // namespace
}  // namespace game
