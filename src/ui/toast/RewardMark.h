// A line that tells what the player has got, or any short text. Lines rise one after another and push each other up.
#pragma once

#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

struct Equip;

ENUM(ZarnRewardAnimState, Init, UpToFly, UpToFlyEnd, Wait, FadeAndFly, End)

class RewardMark : public Component {
 public:
  // The line stands in the list of lines already.
  void Init(Ptr<Equip> equip);
  void Init(std::string_view tip);

  // "+150" beside a counter of the top bar.
  static void TopBarGold(int count);
  static void TopBarJewel(int count);
  static void TopBarEnergy(int count);

 protected:
  void LateTick() override;
  void OnDestroyed() override;

 private:
  std::size_t QueueId() const;
  std::size_t Turn() const;
  void ShowItem(const Equip& equip);
  Routine Fly();

  ZarnRewardAnimState state = ZarnRewardAnimState::Init;
  int _FirsrUpDis = 200;
  Ref<Widget> _widget;
  Ref<Label> lbl_Desc, lbl_RewardName, lbl_RewardCount;
  Ref<Sprite> spr_Multiy;
  FIELDS(RewardMark, _FirsrUpDis, _widget, lbl_Desc, lbl_RewardName, lbl_RewardCount, spr_Multiy)
};

}  // namespace game
