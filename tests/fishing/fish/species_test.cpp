// What the species look like.   PICTURES=/tmp/pictures ./test Species     saves all of them, their pictures beside them
#include <set>

#include "core/pool/GameObjectPool.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/atlas.h"
#include "engine/model.h"
#include "engine/showcase.h"
#include "fishing/round/scene/CreateFishing.h"
#include "handbook/fishModel.h"
#include "server/played.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

// Lays all the fish of one place on a board, each model with its picture beside it, so that one
// saved image shows whether two of them look alike.
class Species : public PlayedWindows {
 protected:
  Species() {
    Node::New("fish")->Add<CreateFishing>();
    board = Node::New("board", Popups());
    board->Add<Panel>();
    const Ref<Sprite> back = Node::New("back", board)->Add<Sprite>();
    back->sprite = "card";
    back->size({Screen::Width, Screen::Height});
    // The card fills the screen and lies one step behind, so that the fish stand before a plain
    // ground.
    back->depth(-1);
  }
  // Puts a model at the given point and its 70 by 70 picture 110 to the right and 76 below the
  // model's centre, which is near the lower right corner of its 230 by 190 box.
  void Show(const std::string& id, Vec2 at) {
    const Ref<Showcase> model = Node::New("model", board)->Add<Showcase>();
    model->size({230, 190});
    model->turn({0, 100, 0});
    model->node()->localPosition(Vec3(at, 0));
    ShowFish(model, id, true);
    const Ref<Sprite> icon = Node::New("icon", board)->Add<Sprite>();
    icon->sprite = id;
    icon->size({70, 70});
    icon->node()->localPosition(Vec3(at + Vec2(110, -76), 0));
  }
  Ref<Node> board;
};

TEST_F(Species, OfAPlaceAreToldApartByTheirModelsAndPictures) {
  for (const char* place : {"01_01", "01_02", "01_03", "02_01", "02_02", "02_03", "03_01", "03_02", "03_03"}) {
    SCOPED_TRACE(place);
    std::set<const Texture*> pictures;
    std::set<const Mesh*> models;
    std::vector<Ptr<Texture>> kept;
    std::vector<std::string> species;
    for (const auto& [id, fish] : zq_GameData::m_dicFish) {
      if (id.starts_with(Text::Format("Fish_{0}_", {place}))) species.push_back(id);
    }
    ASSERT_LE(10U, species.size());
    const int rows = (static_cast<int>(species.size()) + 1) / 2;
    for (int i = 0; const std::string& id : species) {
      // The set compares addresses only. A texture let go here could leave its address to the next
      // one, and two species would count as one, so kept holds them all until the place is done.
      kept.push_back(Atlas::Find("", id));
      pictures.insert(kept.back().get());
      // Two columns, filled row by row. Ten species make 5 rows, 215 apart, from 440 down to -420;
      // eleven make 6 rows, 179 apart.
      Show(id, {i % 2 == 0 ? -170 : 140, 440 - 1075 / rows * (i / 2)});
      ++i;
    }
    drive::Run(1);
    for (const Ref<SkinnedRenderer>& body : board->AllBelow<SkinnedRenderer>()) models.insert(body->mesh.get());
    EXPECT_EQ(species.size(), pictures.size());
    EXPECT_EQ(species.size(), models.size());
    drive::Picture(std::string("species_") + place);
    // The backdrop stays for the next place. Fish left behind would bring their meshes into its
    // count.
    for (const Ref<Node>& one : board->children()) {
      if (one->name() != "back") Destroy(one);
    }
    drive::Frames(2);
  }
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
