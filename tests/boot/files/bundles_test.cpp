/*
 * Checks how assets are found by kind, number and name. Each test has its own temporary folder,
 * which the fixture sets as the place of all assets, and fills it with small files below "Android"
 * before asking a loader. Most loaders hand their result to a callback, so the tests collect it in
 * local variables and compare those afterwards.
 */
#include <gtest/gtest.h>

#include "boot/GlobeBundle.h"
#include "boot/files/OtherBundle.h"
#include "core/util/assets.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/testing.h"
#include "engine/text.h"
#include "engine/texture.h"

namespace game {
namespace {

class Bundles : public ::testing::Test {
 protected:
  // The folder is declared further down but is a member with an initializer, so it exists before
  // this body runs.
  Bundles() { Resources::assets(folder); }
  ~Bundles() override { Files::Delete(folder); }

  void Put(const std::string& file, std::string_view text) const { Files::Write(folder + "/Android" + file, text); }
  // Writes pictures for the numbers from first to last, both included. The pattern pads the
  // number, so 4 becomes "_04".
  void PutPictures(const char* pattern, int first, int last) const {
    for (int i = first; i <= last; ++i) {
      Put(Text::Format(pattern, {i}) + ".svg", R"(<svg width="4" height="4"><rect width="4" height="4"/></svg>)");
    }
  }

  const std::string folder = Files::NewTemporaryFolder();
};

TEST_F(Bundles, GiveTheirAssetsByKind) {
  Put("/Texts/hint.txt", "cast");
  const Ptr<Bundle> bundle = Bundle::Open("Android/Texts");
  EXPECT_TRUE(ZqUtil::LoadAsset<TextFile>(bundle, "hint"));
  // The name exists, but as a text, so asking for a picture of that name finds nothing.
  EXPECT_FALSE(ZqUtil::LoadAsset<Texture>(bundle, "hint"));
}

TEST_F(Bundles, FramesEndAtTheFirstGap) {
  // The odd starting values would remain if the callback were not called. With no files at all it
  // still has to come, with two empty lists.
  std::size_t models = 99, textures = 99;
  const auto background = [&](int stage) {
    OtherBundle::TryStageBg(stage, [&](const std::vector<Ptr<Template>>& m, const OtherBundle::Textures& t) {
      models = m.size();
      textures = t.size();
    });
    return std::pair(models, textures);
  };
  EXPECT_EQ(std::pair(std::size_t{0}, std::size_t{0}), background(3));
  for (int i = 1; i <= 3; ++i) Put(Text::Format("/other/bg_03/stage_03_{0:00}.xml", {i}), "<node/>");
  // Models and pictures share one numbering: 1 to 3 are models, 4 and 5 are pictures. Number 6 is
  // missing, so 7 is not reached and two pictures are counted.
  PutPictures("/other/bg_03/stage_03_{0:00}", 4, 5);
  PutPictures("/other/bg_03/stage_03_{0:00}", 7, 7);
  EXPECT_EQ(std::pair(std::size_t{3}, std::size_t{2}), background(3));

  const auto water = [&](int type) {
    OtherBundle::TryWater(type, [&](const OtherBundle::Textures& frames) { textures = frames.size(); });
    return textures;
  };
  PutPictures("/other/water_001/water_001_{0:00}", 1, 4);
  EXPECT_EQ(4U, water(1));
  // The variable still holds 4 from the call before, so the 0 proves that the callback came for a
  // water without files.
  EXPECT_EQ(0U, water(2));
}

TEST_F(Bundles, GiveModelsAndTextsByName) {
  Put("/item/rod_0001_01/Rod_0001_01.xml", "<node/>");
  Put("/other/data/data.txt", "rows");
  EXPECT_TRUE(OtherBundle::LoadItem("Rod_0001_01"));
  // The folder is written in small letters and the file with a capital; either spelling of the
  // name has to find it.
  EXPECT_TRUE(OtherBundle::LoadItem("rod_0001_01"));
  EXPECT_FALSE(OtherBundle::LoadItem("Rod_0002_01"));
  std::string texts;
  OtherBundle::TryGameData([&](const std::string& text) { texts += text; });
  OtherBundle::TryFontData([&](const std::string& text) { texts += text; });
  // There is no font file, so that call adds nothing to the text.
  EXPECT_EQ("rows", texts);

  OtherBundle::ClearOnLeaveScene();  // nothing to do yet
  const Ref<OtherBundle> loader = Node::New("loader")->Add<OtherBundle>();
  OtherBundle::TryWater(1, {});
  OtherBundle::ClearOnLeaveScene();

  // Loading runs as a coroutine on the loader and needs frames to finish. Its callback overwrites
  // the collected text.
  loader->start(GlobeBundle::Loading("/item/rod_0001_01", LoadTypes::Equip_Rod, [&] { texts = "open"; }));
  drive::Frames(2);
  EXPECT_EQ("open", texts);
  EXPECT_TRUE(GlobeBundle::GoRod);
}

TEST_F(Bundles, BringTheFramesOfEachWater) {
  const struct {
    int water, count;
  } cases[] = {{1, 49}, {2, 51}, {3, 42}, {4, 42}, {5, 42}};
  for (const auto& each : cases) {
    GlobeBundle::WaterIdxCtrl(each.water);
    // maxCount is shared by all waters, so it has to be read before the next call changes it.
    EXPECT_EQ(each.count, GlobeBundle::maxCount) << each.water;
  }
}

}  // namespace
}  // namespace game
