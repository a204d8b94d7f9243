/*
 * Queues callbacks and runs them under Log::Guard. Run takes the whole list out before a round, so
 * a callback that asks again lands in the next round, with four rounds at most per run.
 */
#include "engine/motion/first_pose.h"

#include <utility>
#include <vector>

#include "engine/log.h"

namespace engine {

static std::vector<std::function<void()>>& Asked() {
  static std::vector<std::function<void()>>& asked = *new std::vector<std::function<void()>>;
  return asked;
}

void FirstPose::Ask(std::function<void()> pose) { Asked().push_back(std::move(pose)); }

void FirstPose::Run() {
  constexpr int most = 4;
  for (int round = 0; round < most && !Asked().empty(); ++round) {  // a pose may show what begins in its turn
    for (const auto& pose : std::exchange(Asked(), {})) Log::Guard("first pose", pose);
  }
}

}  // namespace engine
