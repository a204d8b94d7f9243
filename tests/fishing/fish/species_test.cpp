// What the species look like.   PICTURES=/tmp/pictures ./test Species     saves all of them, their pictures beside them
#include <set>

#include "core/pool/GameObjectPool.h"
#include "data/tables/FishTables.h"
#include "engine/atlas.h"
#include "engine/model.h"
#include "engine/showcase.h"
#include "fishing/round/scene/CreateFishing.h"
#include "handbook/fishModel.h"
#include "server/played.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

class Species : public PlayedWindows {
 protected:
  Species() {
    Node::New("fish")->Add<CreateFishing>();
    board = Node::New("board", Popups());
    board->Add<Panel>();
    const Ref<Sprite> back = Node::New("back", board)->Add<Sprite>();
    back->sprite = "card";
    back->size({Screen::Width, Screen::Height});
    back->depth(-1);
  }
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
    for (int i = 0; i < 10; ++i) {
      const std::string id = Text::Format("Fish_{0}_{1:00}", {place, i + 1});
      kept.push_back(Atlas::Find("", id));
      pictures.insert(kept.back().get());
      Show(id, {i % 2 == 0 ? -170 : 140, 440 - 215 * (i / 2)});
    }
    drive::Run(1);
    for (const Ref<SkinnedRenderer>& body : board->AllBelow<SkinnedRenderer>()) models.insert(body->mesh.get());
    EXPECT_EQ(10U, pictures.size());
    EXPECT_EQ(10U, models.size());
    drive::Picture(std::string("species_") + place);
    for (const Ref<Node>& one : board->children()) {
      if (one->name() != "back") Destroy(one);
    }
    drive::Frames(2);
  }
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
