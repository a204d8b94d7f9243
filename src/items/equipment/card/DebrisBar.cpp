#include "items/equipment/card/DebrisBar.h"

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
  m_DebrisPro->fill(need && *need > held ? static_cast<float>(held) / static_cast<float>(*need) : 1);
}

void DebrisBar::CountOff(int held, int cost, ActionDefault done) {
  m_held = held;
  m_cost = cost;
  m_done = std::move(done);
  derisTween->Restart();
  ReduceDebrisNum();
  Every(kStep, {this, &DebrisBar::ReduceDebrisNum}, kCounting);
}

void DebrisBar::ReduceDebrisNum() {
  const int spent = static_cast<int>(static_cast<float>(m_cost) * (1 - derisTween->value()));
  m_DebrisNum->text(std::to_string(m_held - spent) + "/" + std::to_string(m_cost));
}

}  // namespace game
