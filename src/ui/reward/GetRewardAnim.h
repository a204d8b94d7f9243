// A reward that pops up in the middle, flies to where it belongs (the top bar, the bag) and shows its count there. Only
// a show: the player's values change by themselves.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

ENUM(RewardType_, Null = -1, Jewel, Gold, Level, Exp, HeadIcon, Energy, Bag)
ENUM(RewardSource, JewelStore, FirstPayGift, ChestBox, Other)

struct GetRewardAnim {
  // `act` runs when the count of jewels has appeared. Up to four rewards of a first purchase stand side by side.
  static void ShowRewardAnitmation(int RewardCount, RewardType_ rt, RewardSource rs, std::string_view itemname = "",
                                   ActionDefault act = {});
  // The place in a centred row.
  static Vec3 SetItemPosition(int index, int itemcount_ = 4, int distance_ = 100);
};

// One such reward. It destroys itself at its end.
class GiveGiftAnim : public Component {
 public:
  // Places are those of the screen.
  struct Course {
    Vec3 target;
    Vec3 countFrom{0}, countTo{0};  // none is shown when they are one
    float scale = 2.25F;            // when it appears, and as a part of that: popped up, and at the target
    float popped = 0.67F, landed = 0.5F;
    float lingers = 0, fades = 0.7F;  // the count
  };
  void Init(const Course& course, std::string_view picture, std::string_view item, int count);
  Routine DoMove(Course course, float stays, ActionDefault counted);

 private:
  Routine ShowCount(Course course, ActionDefault counted);

  Ref<Node> RewardItemObj, RewardCountObj;
  Ref<Sprite> AnimationSp, Texture;
  Ref<Widget> widget;
  Ref<Label> CountLb;
  FIELDS(GiveGiftAnim, RewardItemObj, RewardCountObj, AnimationSp, Texture, widget, CountLb)
};

}  // namespace game
