// Rewards that fly to the top bar, and animations of windows and models.
#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "core/ZqUtil.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/clip.h"
#include "engine/resources.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "hub/GoldPosition.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/ViewTiny_ChangeEquipAttribute.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

namespace {

// One kind of flying reward: what to make, the box its icons start in, and the seconds between two
// of them.
struct FlyOut {
  const char* path;
  Vec2 low, high;  // where the icons appear around the target
  bool sounds;
  CoinKind kind;
  float interval;
};
constexpr Vec2 kLow{-40.32F, -10.32F}, kHigh{40.42F, 30.42F};
const FlyOut kGold{"RewardEffect/Golds", kLow, kHigh, true, CoinKind::Gold, 0.1F};
const FlyOut kJewels{"RewardEffect/Cashs", {-20.32F, -10.32F}, {20.42F, 10.42F}, true, CoinKind::Jewel, 0.05F};
const FlyOut kExperience{"RewardEffect/EXP", kLow, kHigh, false, CoinKind::Exp, 0.05F};
const FlyOut kEnergy{"RewardEffect/Energys", kLow, kHigh, false, CoinKind::Energy, 0.1F};

Routine Fly(FlyOut row, Ref<Node> from, int count) {
  for (int i = 0; i < count && from; ++i) {  // the window may close between two icons
    const float x = Random::Range(row.low.x, row.high.x), y = Random::Range(row.low.y, row.high.y);
    if (row.sounds) VoiceCtrl_UIS::Play(zq_UI_SOUND::LoseJewelGold);
    if (const Ref<Node> icon = Resources::Make(row.path, from)) {
      icon->Get<GoldPosition>()->Init(row.kind);
      icon->localScale(1);
      icon->localPosition({x, y, 0});
    }
    co_await Seconds(row.interval);
  }
}

}  // namespace

Routine ZqUtil::UpGoldPartical(Ref<Node> t, int itemCount) { return Fly(kGold, t, itemCount); }
Routine ZqUtil::UpCashPartical(Ref<Node> t, int itemCount) { return Fly(kJewels, t, itemCount); }
Routine ZqUtil::UpExpPartical(Ref<Node> t, int itemCount) { return Fly(kExperience, t, itemCount); }
Routine ZqUtil::UpEnergyPartical(Ref<Node> t, int itemCount) { return Fly(kEnergy, t, itemCount); }

void ZqUtil::PlayCurrencyAnim(const Ref<Node>& t, int itemCount, std::string_view id) {
  static const Map<std::string, const FlyOut*> kinds = {{zq_CommonValue::GOLD_ID, &kGold},
                                                        {zq_CommonValue::JEWEL_ID, &kJewels},
                                                        {zq_CommonValue::EXP_ID, &kExperience},
                                                        {zq_CommonValue::ENERGY_ID, &kEnergy}};
  // An id that isn't in the table plays nothing.
  if (const FlyOut* row = kinds.value(id)) PreStart::GoCoroutine(Fly(*row, t, itemCount));
}

void ZqUtil::PlayAttributeChangeAnim() { PlayAttributeChangeAnim(ChangeEquipType::Upgrade); }

// A new skin or effect is applied to the change first, and the list of attributes is read after
// that. An empty list ends the call before ChangeEquip; a missing popup doesn't.
void ZqUtil::PlayAttributeChangeAnim(ChangeEquipType type) {
  const Ptr<ChangeEquipAttribute> change = zq_UserInfo::UserData()->changeEquipAttribute;
  if (type == ChangeEquipType::ChangeSkin) change->ChangeSkin();
  if (type == ChangeEquipType::ChangeEffect) change->ChangeEffect();
  if (change->AttributeNum.empty()) return;
  if (const Ref<ViewTiny_ChangeEquipAttribute> popup = ViewTiny_ChangeEquipAttribute::Instance()) {
    popup->Show(change->AttributeNum, type);
  }
  change->ChangeEquip();
}

Routine ZqUtil::ShowAnim(Ref<Panel> panel) {
  const Ref<Node> node = panel->node();
  // Read before the scale is set to zero, because both scale tweens are reckoned from it.
  const Vec3 scale = node->localScale();
  node->localPosition(Vec3(0));
  node->localScale(0);
  co_await NextFrame();
  Tween::Move(node, Vec3(0), 0.2F);
  Tween::Scale(node, {scale.x * 1.03F, scale.y * 1.03F, scale.z}, 0.2F);
  Tween::Alpha(panel, 0.9F, 0.2F);
  co_await Seconds(0.2F);
  // The first step overshoots by 3 percent in x and y, and this one brings the panel back. A
  // caller that waits for the routine goes on while this tween has 0.1 seconds left.
  Tween::Scale(node, scale, 0.2F);
  Tween::Alpha(panel, 1, 0.1F);
  co_await Seconds(0.1F);
}

Routine ZqUtil::PlayDragAnim(Ref<ClipPlayer> animation, std::string clipName, bool ignoreTimeScale, ActionDefault act) {
  animation->Start(clipName);
  if (!ignoreTimeScale) {
    co_await animation->ending();
    act();
    co_return;
  }
  // With ignoreTimeScale the clip is posed by hand in each frame, from the real time that has
  // passed.
  float progress = 0;
  bool isReversed = false;
  for (double last = Time::real(); animation; co_await EndOfFrame()) {
    ClipPlayer::Play& play = (*animation)[clipName];
    const float length = play.clip->length;
    const Wrap wrap = play.wrap == Wrap::Default ? play.clip->wrap : play.wrap;
    progress += static_cast<float>(Time::real() - std::exchange(last, Time::real()));
    // A late frame can't go beyond the last pose. Backwards, a clip of 2 seconds at progress 0.5
    // is posed at 1.5.
    const float time = std::min(progress, length);
    play.time = isReversed ? length - time : time;
    animation->Sample();
    // Clamp holds the last pose and stays in the loop until the player is gone.
    if (progress < length || wrap == Wrap::Clamp) continue;
    if (wrap == Wrap::Default) {
      Debugger::LogWarning("A Default Anim Finished. Animation should be played with wrap mode specified.");
    }
    if (wrap != Wrap::Loop && wrap != Wrap::PingPong) break;
    progress = 0;
    // PingPong turns round at each end, while Loop starts forwards again.
    isReversed = wrap == Wrap::PingPong && !isReversed;
  }
  // Reached by a finished clip, or by a destroyed player, for which act isn't called.
  if (!animation) co_return;
  co_await NextFrame();
  act();
}

}  // namespace game
