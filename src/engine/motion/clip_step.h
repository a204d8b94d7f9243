// Inside the engine only: which clips, animators and particles have something to do.
#pragma once

#include <algorithm>
#include <vector>

#include "engine/animator.h"
#include "engine/log.h"
#include "engine/particles.h"

namespace engine {

struct ClipStep {
  template <class T>
  static std::vector<Ref<T>>& Busy() {
    static std::vector<Ref<T>>& busy = *new std::vector<Ref<T>>;
    return busy;
  }
  template <class T>
  static void Add(T* one) {
    if (std::ranges::find(Busy<T>(), Ref<T>(one)) == Busy<T>().end()) Busy<T>().push_back(one);
  }
  template <class T>
  static void Run(float seconds) {
    const std::size_t count = Busy<T>().size();  // one that is begun meanwhile moves from the next frame on
    for (std::size_t i = 0; i < count; ++i) {
      const Ref<T> one = Busy<T>()[i];
      if (one && one->isOn()) Log::Guard("animation", [&] { one->Advance(seconds); });
    }
    std::erase_if(Busy<T>(), [](const Ref<T>& one) { return !one || !one->isOn() || !IsBusy(*one); });
  }
  static bool IsBusy(const ClipPlayer& player) { return player.isPlaying(); }
  static bool IsBusy(const StateAnimator&) { return true; }
  static bool IsBusy(const Particles& particles) { return particles.m_running || particles.count() > 0; }
};

}  // namespace engine
