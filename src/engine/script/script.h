// An environment for scripts, which can replace operations of the game while it runs.
//
//   hook("zq_GameData", "GetGrade", function(id) return zq_GameData.GetFish(id).Grade + 1 end)
//
// Functions for scripts: `hook(class, operation, function or nil)` fills or empties a slot (see engine/script/hook.h),
// `exists(handle)` tells whether a component is still there, `print` writes to the log. Classes with slots stand under
// their names, so that scripts can call their operations. Of Lua's own libraries there is what reaches nothing outside:
// no files, no system, no byte code. An action (Callback<void()>) can be called, and a function handed over as one.
#pragma once

#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/values.h"

namespace engine {

struct ScriptState;

class ScriptFailure : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

class Script {
 public:
  struct Limits {
    std::int64_t steps = 100'000'000;  // for each entry from outside: about a second
    std::size_t bytes = 256 << 20;
  };
  Script() : Script(Limits{}) {}
  explicit Script(Limits limits);
  ~Script();  // empties the slots that its scripts have filled
  Script(const Script&) = delete;
  Script& operator=(const Script&) = delete;

  // Runs a text as one chunk. Here and below, what a script does wrong is thrown as a ScriptFailure: "name:3: text".
  void Run(std::string_view text, const std::string& name);

  // Values that cross: bool, int, std::int64_t, float, double, std::string, std::vector<Any> and Map<std::string, Any>;
  // others can be handed through. Numbers come back as int, std::int64_t or double.
  Any Call(const std::string& function, const std::vector<Any>& arguments = {});
  // A function of the game's for scripts.
  void Offer(const std::string& name, std::function<Any(const std::vector<Any>& arguments)> function);

 private:
  std::shared_ptr<ScriptState> m_state;
};

}  // namespace engine
