/*
 * Counts 3, 2, 1 and then moves the round from GameRetry_R to GameHook_R. StartCountingNew sets
 * the Counting state, in which Tick moves and fades the digit; once the digits are used up
 * ShowNext sets EndCounting, and the next Tick calls End. ResetItNew stops the count at whatever
 * point it has reached.
 */
#include "fishing/hud/ViewInGame_CountDown.h"

#include "core/util/zq_MathUtil.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"

namespace game {

REGISTER(ViewInGame_CountDown, Component)

namespace {

constexpr int kDigits = 3;

}  // namespace

void ViewInGame_CountDown::StartCountingNew() {
  m_fTimer = 0;
  m_iCount = 0;
  m_SprCountDown->text("");
  m_SprCountDown->node()->active(true);
  m_eCountingState = CountDown_STATE::Counting;
}

void ViewInGame_CountDown::ResetItNew() {
  m_SprCountDown->node()->active(false);
  m_eCountingState = CountDown_STATE::Idle;
}

void ViewInGame_CountDown::Tick() {
  if (m_eCountingState == CountDown_STATE::Counting) {
    CountingNew();
  } else if (m_eCountingState == CountDown_STATE::EndCounting) {
    End();
  }
}

void ViewInGame_CountDown::CountingNew() {
  const float frame = Time::delta();
  m_fTimer += frame;
  // The first digit waits for this second too, so 3 appears after about 1 s and the count ends
  // after about 4.
  if (m_fTimer > 1) ShowNext();
  if (m_iCount == 0) return;
  const Ref<Node> digit = m_SprCountDown->node();
  const Vec3 at = digit->localPosition();
  digit->localPosition({at.x, zq_MathUtil::FloatNearTo(at.y, 0, 10.5F, frame), at.z});
  if (m_fTimer <= 0.75F) return;
  // At 3.9 per second the alpha falls from 1 to about 0.03 in the last quarter second, just before
  // the next digit.
  m_SprCountDown->alpha(std::max(m_SprCountDown->alpha() - 3.9F * frame, 0.0F));
  const float scale = zq_MathUtil::FloatNearTo(digit->localScale().y, 2, 9, frame);
  digit->localScale({scale, scale, 1});
}

void ViewInGame_CountDown::ShowNext() {
  // The count is of digits already shown: 0 gives 3, 2 gives 1, and 3 means done.
  if (m_iCount == kDigits) {
    m_SprCountDown->text("");
    m_eCountingState = CountDown_STATE::EndCounting;
    return;
  }
  m_SprCountDown->node()->localPosition({0, 50, 0});
  m_SprCountDown->node()->localScale(1);
  m_SprCountDown->color(White);
  m_SprCountDown->text(Text::Of(kDigits - m_iCount));
  m_fTimer = 0;
  ++m_iCount;
  if (const auto scene = FSMManager::GetGameCoreCtrl()) scene->SafePlayEffectSound(INGAME_EFFECT_SOUND::Counting);
}

// Unless the round has gone on otherwise.
void ViewInGame_CountDown::End() {
  ResetItNew();
  const Ref<GameMainCtrl>& round = GameMainCtrl::Instance;
  if (round && round->GetCtrl_R() == FSMRule::GameRetry_R) round->ChangeRule(FSMRule::GameHook_R);
}

}  // namespace game
