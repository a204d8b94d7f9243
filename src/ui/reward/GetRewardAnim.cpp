/*
 * Shows a won item as a picture that pops up, flies to its target and fades out, followed for some
 * courses by a count at the target. ShowRewardAnitmation chooses course, place and picture by
 * source and type, and Start makes a GiveGiftAnim for them. Its DoMove runs the steps in turn and
 * destroys the node at the end.
 */
#include "ui/reward/GetRewardAnim.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(GiveGiftAnim, Component)

namespace {

using Course = GiveGiftAnim::Course;

const Course kToJewels{{190, 530, 0}, {235, 450, 0}, {235, 540, 0}, 2.25F, 0.48F, 0.3F, 0.6F, 0.4F};
const Course kToGold{{100, 550, 0}, {145, 440, 0}, {145, 530, 0}};
// Two equal places for the count tell DoMove to show none.
const Course kToBag{{235, -480, 0}, Vec3(0), Vec3(0), 1.5F};
const Course kToOpenBag{{126, -480, 0}, Vec3(0), Vec3(0), 1.5F};  // while chests are opened

constexpr int kPlaces = 4;
constexpr const char* kJewels = "jewel_03";

struct Show {
  const Course& course;
  Vec3 place{0};
  std::string_view picture, item;
  int count = 0;
  float stays = 0.6F;
};

void Start(const Show& show, ActionDefault counted) {
  const Ref<Node> made = Resources::Make("View/VTiny/Viewtiny_GetRewardAnimation", UISceneManager::IViewTiny());
  const Ref<GiveGiftAnim> anim = made ? made->Get<GiveGiftAnim>() : nullptr;
  // Without an animation the action still runs, at once.
  if (!anim) return counted();
  made->localPosition(show.place);
  anim->Init(show.course, show.picture, show.item, show.count);
  anim->start(anim->DoMove(show.course, show.stays, std::move(counted)));
}

}  // namespace

// Centres the row on 0. With a distance of 100, three items stand at -100, 0 and 100; four are
// shifted by half a distance to -150, -50, 50 and 150.
Vec3 GetRewardAnim::SetItemPosition(int index, int itemcount_, int distance_) {
  const int half = itemcount_ % 2 == 0 ? distance_ / 2 : 0;
  return {static_cast<float>(distance_ * (index - itemcount_ / 2) + half), 0, 0};
}

void GetRewardAnim::ShowRewardAnitmation(int RewardCount, RewardType_ rt, RewardSource rs, std::string_view itemname,
                                         ActionDefault act) {
  static int next = 0;  // place of a first purchase's reward
  if (rs == RewardSource::ChestBox) return Start({kToOpenBag, {0, 100, 0}, itemname, itemname}, {});
  if (rs == RewardSource::JewelStore) {
    const std::string_view picture = itemname.empty() ? kJewels : itemname;
    return Start({kToJewels, Vec3(0), picture, zq_CommonValue::JEWEL_ID, RewardCount, 1.2F}, std::move(act));
  }
  if (rs != RewardSource::FirstPayGift) return;
  const Vec3 place = SetItemPosition(next, kPlaces);
  // Rewards of one purchase arrive in separate calls, so the place is kept between them and starts
  // over after the fourth.
  next = (next + 1) % kPlaces;
  if (rt == RewardType_::Bag) Start({kToBag, place, itemname, itemname}, {});
  if (rt == RewardType_::Gold) {
    Start({kToGold, place, zq_CommonValue::GOLD_ID, zq_CommonValue::GOLD_ID, RewardCount}, {});
  }
  if (rt == RewardType_::Jewel) {
    Start({kToJewels, place, kJewels, zq_CommonValue::JEWEL_ID, RewardCount}, std::move(act));
  }
}

// --- One reward

void GiveGiftAnim::Init(const Course& course, std::string_view picture, std::string_view item, int count) {
  AnimationSp->sprite = picture;
  AnimationSp->alpha(0);
  AnimationSp->node()->localScale({course.scale, course.scale, 1});
  Texture->sprite = item;
  CountLb->text(Text::Format("{0:N0}", {count}));
  widget->alpha(0);
}

Routine GiveGiftAnim::DoMove(Course course, float stays, ActionDefault counted) {
  const Ref<Node> picture = AnimationSp->node();
  const Vec3 scale = picture->localScale();
  // Both scalings start from the scale set in Init, so landed is not multiplied by popped.
  Tween::Scale(picture, scale * course.popped, 0.2F);
  Tween::Alpha(AnimationSp, 1, 0.2F);
  co_await Seconds(0.2F + stays);
  // The target is given in the coordinates of the node's parent, but the picture moves within the
  // node. For a node at x -50, a target at x 190 becomes 240.
  Tween::Move(RewardItemObj, course.target - node()->localPosition(), 0.6F);
  Tween::Scale(picture, scale * course.landed, 0.6F);
  co_await Seconds(0.6F);
  Tween::Alpha(AnimationSp, 0, 0.3F);
  if (course.countFrom == course.countTo) {
    co_await Seconds(1.21F);
  } else {
    // Lets the picture fade out before the count appears.
    co_await Seconds(0.31F);
    co_await ShowCount(course, std::move(counted));
  }
  Destroy(node());
}

Routine GiveGiftAnim::ShowCount(Course course, ActionDefault counted) {
  const Vec3 place = node()->localPosition();
  RewardCountObj->localPosition(course.countFrom - place);
  Tween::Alpha(widget, 1, 0.2F);
  co_await Seconds(0.2F);
  // The action runs once the number has faded in, before it moves on.
  Log::Guard("Reward", counted);
  Tween::Move(RewardCountObj, course.countTo - place, 0.6F);
  Tween::Alpha(widget, 0, course.fades).Delayed(course.lingers);
  // DoMove destroys the node right after this, so a sum below 0.6 s would cut the move short.
  co_await Seconds(course.lingers + course.fades);
}

}  // namespace game
