/*
 * Scatters small icons around a node one after another, so that a reward is seen to leave it. A
 * constant row per currency holds the prefab, the scatter range, the sound and the rhythm, and one
 * coroutine plays any of them. The four named functions hand that coroutine to their caller, while
 * PlayCurrencyAnim picks the row by item id and starts it on PreStart.
 */
#include "hub/topbar/flyingRewards.h"

#include "boot/PreStart.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/math.h"
#include "engine/resources.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "hub/topbar/GoldPosition.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

namespace {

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

// Beside a list: inside they would be clipped, and lengthen what it holds.
Ref<Node> ParentFor(const Ref<Node>& from) {
  const Ref<ScrollView> list = from->Above<ScrollView>();
  return list ? list->node()->parent() : from;
}

// The row and the node are taken by value because the coroutine outlives the call. It waits after
// the last icon too: six gold icons at 0.1 take 0.6 seconds.
Routine Fly(FlyOut row, Ref<Node> from, int count) {
  for (int i = 0; i < count && from; ++i) {  // the window may close between two icons
    const float x = Random::Range(row.low.x, row.high.x), y = Random::Range(row.low.y, row.high.y);
    if (row.sounds) VoiceCtrl_UIS::Play(zq_UI_SOUND::LoseJewelGold);
    if (const Ref<Node> icon = Resources::Make(row.path, ParentFor(from))) {
      icon->Get<GoldPosition>()->Init(row.kind);
      icon->localScale(1);
      // The place is reckoned from the source node in world space, since the icon's parent may be
      // the list's parent instead.
      icon->position(from->ToWorld({x, y, 0}));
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
  // An id without a row starts nothing.
  if (const FlyOut* row = kinds.value(id)) PreStart::GoCoroutine(Fly(*row, t, itemCount));
}

}  // namespace game
