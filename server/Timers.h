// Things to be done later, on the thread that asks for them.
#pragma once

#include <functional>
#include <map>

namespace game::server {

class Timers {
 public:
  void After(double seconds, std::function<void()> action);
  // Does what is due, in the order of its time; an exception is logged.
  void Run();
  // Milliseconds until the next is due; -1 when there is none.
  int Wait() const;

 private:
  std::multimap<double, std::function<void()>> m_actions;
};

}  // namespace game::server
