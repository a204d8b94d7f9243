/*
 * Takes a picture of the screen, saves it, and reads the file back to compare its size and one
 * marked pixel; a second save must fail. Results come through a callback, so the test drives the
 * engine until each one has arrived.
 */
#include "engine/photo.h"

#include <gtest/gtest.h>

#include "engine/device.h"
#include "engine/system/files.h"
#include "engine/testing.h"
#include "engine/widgets.h"

namespace game {
using namespace engine;
namespace {

TEST(Photos, AreTakenAndWrittenBesideTheGame) {
  const Ptr<Texture> photo = Photo::Take();
  EXPECT_EQ(photo->width(), Screen::pixelWidth());
  EXPECT_EQ(photo->height(), Screen::pixelHeight());
  photo->pixel(3, 5, {1, 0, 0, 1});

  const std::string path = Resources::dataFolder() + "/12/Fish_1";
  std::vector<bool> results;
  Photo::Save(*photo, path, [&results](bool isSaved) { results.push_back(isSaved); });
  photo->pixel(3, 5, {0, 1, 0, 1});  // too late for the file
  ASSERT_TRUE(drive::Until([&] { return !results.empty(); }));
  EXPECT_TRUE(results[0]);
  const Ptr<Texture> read = Texture::FromBytes(Files::Read(path).value_or(Bytes()));
  ASSERT_TRUE(read);
  EXPECT_EQ(read->width(), photo->width());
  EXPECT_EQ(read->pixel(3, 5), (Color{1, 0, 0, 1}));

  // The photo just written is a file, so nothing can be put into it as if it were a folder.
  Photo::Save(*photo, path + "/no folder", [&results](bool isSaved) { results.push_back(isSaved); });
  ASSERT_TRUE(drive::Until([&] { return results.size() == 2; }));
  EXPECT_FALSE(results[1]);
}

}  // namespace
}  // namespace game
