/*
 * Looks up resources and changes scenes with the asset folder of the tests as the root.
 * SceneWitness components write their hooks into one shared list, and TakeSteps empties it, so a
 * check sees just the steps since the last call. Loads that are asked for later and scene changes
 * take effect while drive::Frames runs, which is why the tests call it between a request and its
 * check.
 */
#include "engine/resources.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/scene_events.h"
#include "engine/system/files.h"
#include "engine/testing.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

class OwnAssets : public ::testing::Test {
 protected:
  void SetUp() override { Resources::assets(SOURCE_DIR "/tests/engine/assets"); }
};
class ResourceFiles : public OwnAssets {};
class Scenes : public OwnAssets {};

std::vector<std::string>& Steps() {
  static std::vector<std::string> steps;
  return steps;
}
// The exchange leaves an empty list behind, so steps are not counted twice.
std::vector<std::string> TakeSteps() { return std::exchange(Steps(), {}); }

class SceneWitness : public Component {
 public:
  // Shared by all witnesses; the scene test points it at a node that is about to go.
  inline static Ref<Node> neighbour;
  std::string word;
  FIELDS(SceneWitness, word)

 private:
  void OnCreated() override { Steps().push_back(word + " created"); }
  void OnShown() override { Steps().push_back(word + " shown"); }
  void OnStarted() override { Steps().push_back(word + " started"); }
  void OnDestroyed() override {
    // If an old node were gone before the hooks of the others ran, the step would read "destroyed
    // alone". The scene test expects the plain word from a, b and c.
    Steps().push_back(word + (neighbour.life() && !neighbour ? " destroyed alone" : " destroyed"));
  }
};
REGISTER(SceneWitness, Component)

TEST_F(ResourceFiles, AreFoundInAnyLetterCaseByType) {
  const Ptr<TextFile> text = Resources::Load<TextFile>("text/GREETING");
  ASSERT_TRUE(text);
  EXPECT_EQ("hello", text->text);
  EXPECT_EQ(text, Resources::Load<TextFile>("Text/greeting"));
  // The type belongs to the lookup: the same path asked for as a Template finds nothing.
  EXPECT_FALSE(Resources::Load<Template>("Text/Greeting"));
  EXPECT_FALSE(Resources::Load<TextFile>("Text/Nothing"));
  EXPECT_TRUE(Resources::Exists("Text/Other"));
  EXPECT_FALSE(Resources::Exists("Text"));
  EXPECT_THAT(Resources::List("text"), ElementsAre("Greeting", "other"));
}

TEST_F(ResourceFiles, NeverLeaveTheirFolders) {
  Files::Write(Resources::dataFolder() + "/news/today.txt", "fresh");
  Files::Write(Resources::dataFolder() + "-other/secret.txt", "secret");
  EXPECT_EQ("fresh", Resources::Load<TextFile>(Resources::dataFolder() + "/News/today")->text);
  // The folder ending in "-other" starts with the same letters as the data folder, so comparing
  // the beginning of the path alone would not keep it out.
  for (const std::string& path :
       {std::string("../resources_test"), std::string("Text/../../resources_test"), std::string("/etc/hostname"),
        Resources::dataFolder() + "-other/secret", Resources::dataFolder() + "/../secret", std::string("")}) {
    EXPECT_FALSE(Resources::Load<TextFile>(path)) << path;
    EXPECT_FALSE(Resources::Exists(path)) << path;
  }
  // This folder lies beside the data folder, so the test removes it itself.
  Files::Delete(Resources::dataFolder() + "-other");
}

TEST_F(ResourceFiles, LoadLaterForSeveralThatWait) {
  const Ptr<LoadOperation> load = Resources::LoadLater<TextFile>("Text/Greeting");
  const Ptr<LoadOperation> missing = Resources::LoadLater<TextFile>("Text/Nothing");
  EXPECT_FALSE(load->done());
  drive::Frames();
  EXPECT_TRUE(load->done());
  EXPECT_EQ("hello", load->result<TextFile>()->text);
  drive::Frames();
  // A load that finds nothing still becomes done, with an empty result, so whoever waits for it
  // goes on.
  EXPECT_TRUE(missing->done());
  EXPECT_FALSE(missing->result<TextFile>());
}

TEST_F(ResourceFiles, BundlesAreFoldersThatAreReleasedAsAWhole) {
  EXPECT_FALSE(Bundle::Open("Nothing"));
  const Ptr<Bundle> bundle = Bundle::Open("/TEXT");
  ASSERT_TRUE(bundle);
  const Ptr<TextFile> text = bundle->Load<TextFile>("greeting");
  EXPECT_THAT(bundle->names(), ElementsAre("Greeting", "other"));
  bundle->Release(true);
  EXPECT_FALSE(bundle->Load<TextFile>("greeting"));
  // The bundle gives nothing after its release, but the pointer held here keeps the old text
  // readable.
  EXPECT_EQ("hello", text->text);
  // Because the old object is still held, a different pointer means the file was loaded anew.
  EXPECT_NE(text, Resources::Load<TextFile>("Text/Greeting"));

  Ptr<Bundle> opened;
  const Ptr<LoadOperation> load = Bundle::OpenLater("text", [&opened](Ptr<Bundle> got) { opened = got; });
  drive::Frames();
  EXPECT_TRUE(load->done());
  EXPECT_TRUE(opened);
}

TEST_F(Scenes, ChangeAtTheEndOfTheFrameWithAllOldHooksFirst) {
  Scene::Load("first");
  // Load only notes the wish; no hook runs before the frame does.
  EXPECT_THAT(TakeSteps(), IsEmpty());
  drive::Frames();
  EXPECT_EQ("first", Scene::active());
  // Creation runs through the whole scene before the first node is shown, and no start belongs to
  // this frame yet.
  EXPECT_THAT(TakeSteps(), ElementsAre("keeper created", "a created", "b created", "c created", "keeper shown",
                                       "a shown", "b shown", "c shown"));
  EXPECT_EQ(Node::FindActive("first")->index() + 1, Node::FindActive("last")->index());
  drive::Frames();
  // Persist carries the keeper over the next change, so no "keeper destroyed" appears below.
  Node::FindActive("keeper")->Persist();
  TakeSteps();

  SceneWitness::neighbour = Node::FindActive("first");
  std::string loaded;
  // The mark tells whether the new nodes can already be found when the handler runs: "!" for yes,
  // "?" for no.
  SceneEvents::onLoaded = [&loaded](std::string name) { loaded = name + (Node::FindActive("second") ? "!" : "?"); };
  Scene::Load(1);
  // Until the frame ends the old scene stays in place, though it already counts as leaving.
  EXPECT_TRUE(Node::FindActive("first") && SceneEvents::IsLeaving());
  drive::Frames();
  EXPECT_EQ("Second!", loaded);
  // The handler refers to a local variable and would outlive it if it stayed set.
  SceneEvents::onLoaded = {};
  EXPECT_FALSE(SceneWitness::neighbour);
  EXPECT_THAT(TakeSteps(), ElementsAre("a destroyed", "b destroyed", "c destroyed", "d created", "d shown"));
  EXPECT_FALSE(Node::FindActive("first"));
  EXPECT_TRUE(Node::FindActive("keeper"));

  Scene::Load("Nowhere");
  drive::Frames();
  EXPECT_TRUE(drive::Logged("There is no scene \"Nowhere\""));
  EXPECT_TRUE(Node::FindActive("second"));
}

TEST_F(Scenes, LoadInTheBackgroundUntilAllowed) {
  Scene::Load("First");
  drive::Frames();
  // With false the load stops at 0.9 and waits for the allowed flag; the scene added after it does
  // not wait behind it.
  const Ptr<Scene::Loading> held = Scene::LoadLater("Second", false);
  const Ptr<Scene::Loading> added = Scene::Add("Second");
  drive::Frames(3);
  EXPECT_FALSE(SceneEvents::IsLeaving());
  EXPECT_EQ(0.9F, held->progress());
  EXPECT_FALSE(held->done());
  EXPECT_TRUE(added->done());
  EXPECT_TRUE(Node::FindActive("first"));
  EXPECT_TRUE(Node::FindActive("second"));
  held->allowed = true;
  drive::Frames();
  EXPECT_TRUE(held->done());
  EXPECT_FALSE(Node::FindActive("first"));
  EXPECT_EQ("Second", Scene::active());
}

}  // namespace
}  // namespace game
