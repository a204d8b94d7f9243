/*
 * Writes a count of parts and fills a bar, at once or over time. CountOff is led by derisTween: a
 * repeated call turns the tween's value into a number, and the tween's end stops the repeats and
 * runs `done`. CountUp drives Show with a tween of its own. Show stops a running CountOff first,
 * so that an old count can't write over the new text.
 */
#include "items/equipment/card/DebrisBar.h"

#include <memory>

#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {

REGISTER(DebrisBar, Component)

namespace {

constexpr const char *kEnough = "[4EE602FF]", *kWhite = "[FFFFFFFF]";
constexpr const char* kCounting = "counting";
constexpr float kStep = 0.02F;

}  // namespace

void DebrisBar::OnCreated() {
  derisTween->onEnd = {this, [this] {
                         // The last ReduceDebrisNum writes the end number whenever the last repeat
                         // fell. m_done is emptied before it runs, so `done` may start another
                         // CountOff without wiping that one's callback.
                         CancelCalls(kCounting);
                         ReduceDebrisNum();
                         std::exchange(m_done, {})();
                       }};
}

void DebrisBar::Show(int held, std::optional<int> need) {
  derisTween->Stop();
  CancelCalls(kCounting);
  const std::string count = std::to_string(held);
  m_DebrisNum->text(need ? (held >= *need ? kEnough : kWhite) + count + kWhite + "/" + std::to_string(*need)
                         : kEnough + count);
  // 3 parts of 5 fill 0.6. A need of 0 with nothing held takes the full branch, so nothing is
  // divided by zero.
  m_DebrisPro->fill(need && *need > held ? static_cast<float>(held) / static_cast<float>(*need) : 1);
}

void DebrisBar::CountOff(int held, int cost, ActionDefault done) {
  m_held = held;
  m_cost = cost;
  m_done = std::move(done);
  // The restart comes before ReduceDebrisNum, which reads the tween's value and would otherwise
  // start from where the last count ended.
  derisTween->Restart();
  ReduceDebrisNum();
  Every(kStep, {this, &DebrisBar::ReduceDebrisNum}, kCounting);
}

void DebrisBar::CountUp(int held, int total, std::optional<int> need, float seconds, ActionDefault done) {
  const auto count = std::make_shared<float>(static_cast<float>(held));
  // Show cuts to whole parts; the second fill keeps the fraction, so the bar moves smoothly. At
  // 3.5 of 10 the text says 3 and the bar stands at 0.35.
  const auto show = [this, need](float parts) {
    Show(static_cast<int>(parts), need);
    if (need && *need > 0) m_DebrisPro->fill(parts / static_cast<float>(*need));
  };
  Tween::Scale(m_DebrisNum->node(), 1.5F, 0.3F);
  Tween::To(
      this, [count] { return *count; }, [count, show](float parts) { show(*count = parts); }, static_cast<float>(total),
      seconds)
      .Ease(Ease::Linear)
      .OnEnd({this, [this, done] {
                Tween::Scale(m_DebrisNum->node(), 1, 0.3F);
                done();
              }});
}

void DebrisBar::ReduceDebrisNum() {
  // With 30 held, a cost of 20 and the tween at 0.25, 15 are spent and the text is "15/20".
  const int spent = static_cast<int>(static_cast<float>(m_cost) * (1 - derisTween->value()));
  m_DebrisNum->text(std::to_string(m_held - spent) + "/" + std::to_string(m_cost));
}

}  // namespace game
