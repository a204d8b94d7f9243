// What is offered to a thumb is large enough for it, in all layouts but those of the developers' tools.
#include <filesystem>

#include "ui/stage.h"

namespace game {
namespace {

bool IsTouched(const Ref<Node>& node) {
  return node->Get<ClickDad>() || node->Get<Toggle>() || node->Get<Slider>() || node->Get<InputField>() ||
         node->Get<PopupList>();
}

struct Thumbs : UiScene {};

TEST_F(Thumbs, HitWhatIsThere) {
  constexpr float kLeast = 50;  // units: five millimetres on a phone
  for (const auto& file : std::filesystem::recursive_directory_iterator(Resources::assets() + "/View")) {
    const std::string path = file.path();
    const bool isTool = path.find("/Tools/") != path.npos || path.ends_with("/UI_CMD.xml");
    if (isTool || !path.ends_with(".xml")) continue;
    for (const Ref<BoxCollider>& area : Layouts::ReadTemplate(path)->AllBelow<BoxCollider>(Node::Inactive)) {
      if (!area->enabled() || !IsTouched(area->node())) continue;
      const Vec2 size = (area->boxMax() - area->boxMin()) * Vec2(area->node()->worldScale());
      EXPECT_GE(std::min(size.x, size.y), kLeast) << area->node()->name() << " in " << path;
    }
  }
}

}  // namespace
}  // namespace game
