/*
 * Runs Lua scripts inside the game under limits of memory and steps, and lets them replace
 * operations, reach listed values and wait over frames. The game enters Lua through Protect, which
 * turns Lua errors into ScriptFailure; calls from Lua into the game go through RunGuarded, which
 * turns exceptions into Lua errors. Slots and listed values enter themselves in process-wide
 * registries during static initialisation, so they are there before the first script looks them
 * up. A filled slot points to its ScriptState, which empties its slots before it closes Lua.
 */
#include "engine/script/script.h"

#include <algorithm>
#include <cstdlib>
#include <list>
#include <map>

#include "engine/log.h"
#include "engine/script/hook.h"
#include "engine/script/values.h"
#include "engine/text.h"

namespace engine {

namespace {

// The step limit is looked at only this often. With a limit of 5000 the fifth count leaves 0 and
// passes, the sixth leaves -1000 and fails.
constexpr int StepsBetweenCounts = 1000;

// The first slot of a list through all of them; they enter themselves before the program begins.
constinit HookSlot* firstSlot = nullptr;

// By their classes.
std::multimap<std::string_view, ClassValue>& Values() {
  // Built at the first use, because static initialisers of other source files enter values in an
  // order that is not fixed.
  static std::multimap<std::string_view, ClassValue> values;
  return values;
}

}  // namespace

struct ScriptState : std::enable_shared_from_this<ScriptState> {
  explicit ScriptState(Script::Limits limits);
  ~ScriptState();
  // Lua copies the main thread's extra space into each new thread, so this also finds the state
  // from within a coroutine.
  static ScriptState& Of(lua_State* lua) { return **static_cast<ScriptState**>(lua_getextraspace(lua)); }

  // Runs an action where Lua's errors, memory failures included, are caught, and throws them as ScriptFailure.
  void Protect(const std::function<void(lua_State*)>& action);

  static void* Allocate(void* state, void* old, std::size_t oldSize, std::size_t size);
  static void CountSteps(lua_State* lua, lua_Debug*);
  void Fill(HookSlot& slot, int function);
  static void Empty(HookSlot& slot);

  static int OpenAll(lua_State* lua);
  static int FillHook(lua_State* lua);
  static int FindClass(lua_State* lua);
  static int FindMember(lua_State* lua);
  static int SetMember(lua_State* lua);

  // The limits and the byte count must stay declared before the Lua state: creating it already
  // calls Allocate, which uses both.
  Script::Limits limits;
  std::size_t bytes = 0;
  std::int64_t steps = 0;
  // How many Protect calls are nested. Only the outermost refills the steps, so a script can't
  // gain time by going through the game and back.
  int depth = 0;
  lua_State* lua = nullptr;
  lua_State* running = nullptr;  // the thread of the script that called us, or the main one
  // A list, because Lua closures hold the addresses of its elements and these must not move when
  // more are added.
  std::list<std::function<Any(const std::vector<Any>&)>> offered;
};

int lua::RunGuarded(lua_State* lua, int (*function)(lua_State*)) {
  ScriptState& state = ScriptState::Of(lua);
  // Puts the calling thread back on every way out, also when a Lua error unwinds through here.
  struct Running {
    ScriptState& state;
    lua_State* before;
    ~Running() { state.running = before; }
  } running{state, std::exchange(state.running, lua)};
  try {
    return function(lua);
  } catch (const std::exception& failure) {  // Lua's own errors are none of these and pass
    // Puts the place in the script that made the call before the message, if Lua knows it.
    luaL_where(lua, 1);
    lua_pushstring(lua, failure.what());
    lua_concat(lua, 2);
  }
  return lua_error(lua);
}

// --- The environment

void* ScriptState::Allocate(void* context, void* old, std::size_t oldSize, std::size_t size) {
  auto& state = *static_cast<ScriptState*>(context);
  // For a new block Lua passes a type code here, not a size.
  if (!old) oldSize = 0;
  if (size == 0) {
    std::free(old);
    state.bytes -= oldSize;
    return nullptr;
  }
  // With a limit of 1000 and 900 in use, growing a block from 50 to 200 needs 150 where 100 are
  // left, and is refused; Lua then collects garbage and tries again or raises a memory error.
  // Shrinking never fails this test. The min keeps the unsigned difference from wrapping.
  if (size > oldSize && size - oldSize > state.limits.bytes - std::min(state.bytes, state.limits.bytes)) return nullptr;
  void* const made = std::realloc(old, size);
  // When a block shrinks, the difference wraps around, and so does the sum: from 200 to 50 the
  // count still falls by 150.
  if (made) state.bytes += size - oldSize;
  return made;
}

void ScriptState::CountSteps(lua_State* lua, lua_Debug*) {
  ScriptState& state = Of(lua);
  state.steps -= lua_gethookcount(lua);
  const bool over = state.steps < 0;
  // Once the time is up every single step fails, so that no pcall of the script can hold the failure off.
  const int next = over ? 1 : StepsBetweenCounts;
  // This also works the other way: a coroutine left at a count of 1 by an earlier failure goes
  // back to the long interval once the steps have been refilled.
  if (lua_gethookcount(lua) != next) lua_sethook(lua, &CountSteps, LUA_MASKCOUNT, next);
  if (over) luaL_error(lua, "the script runs too long");
}

void ScriptState::Protect(const std::function<void(lua_State*)>& action) {
  // Nested calls must go on in the thread that is running now, for the main thread can't be used
  // while one of its coroutines runs.
  lua_State* const now = running;
  if (depth == 0) {
    steps = limits.steps;
    lua_sethook(lua, &CountSteps, LUA_MASKCOUNT, StepsBetweenCounts);
  }
  if (!lua_checkstack(now, 10)) throw ScriptFailure("too many calls between game and script");
  // The action may destroy the Script that owns this state; the state has to last until the call
  // is back.
  const std::shared_ptr<ScriptState> alive = shared_from_this();
  ++depth;
  // Neither of the two pushes allocates, so no memory error can arise before lua_pcall is there to
  // catch it. The action travels as a bare pointer, which is enough as it outlives the call.
  lua_pushcfunction(now, &lua::Guarded<[](lua_State* inside) {
                      const auto* wanted =
                          static_cast<const std::function<void(lua_State*)>*>(lua_touserdata(inside, 1));
                      lua_settop(inside, 0);
                      (*wanted)(inside);
                      // Nothing is handed back on the stack, so an action has to read its results
                      // before it returns.
                      return 0;
                    }>);
  lua_pushlightuserdata(now, const_cast<void*>(static_cast<const void*>(&action)));
  const int result = lua_pcall(now, 1, 0, 0);
  --depth;
  if (result == LUA_OK) return;
  // A script may raise any value, such as a table. Numbers are left out too, since converting one
  // allocates, and here nothing would catch the error.
  const char* text = lua_type(now, -1) == LUA_TSTRING ? lua_tostring(now, -1) : "the script failed without a text";
  // Copied before the pop, after which Lua may free the text.
  const std::string failure = text;
  lua_pop(now, 1);
  throw ScriptFailure(failure);
}

int ScriptState::OpenAll(lua_State* lua) {
  const luaL_Reg libraries[] = {{"_G", luaopen_base},   {"string", luaopen_string}, {"table", luaopen_table},
                                {"math", luaopen_math}, {"utf8", luaopen_utf8},     {"coroutine", luaopen_coroutine}};
  for (const luaL_Reg& library : libraries) {
    luaL_requiref(lua, library.name, library.func, 1);
    lua_pop(lua, 1);
  }
  // These read files, or byte code that Lua does not check.
  for (const char* name : {"dofile", "loadfile", "load", "collectgarbage"}) {
    lua_pushnil(lua);
    lua_setglobal(lua, name);
  }
  lua::OpenValues(lua);
  lua_register(lua, "hook", &lua::Guarded<FillHook>);
  lua_register(lua, "exists", &lua::Guarded<[](lua_State* inside) {
                 lua_pushboolean(inside, lua::ObjectAt(inside, 1) != nullptr);
                 return 1;
               }>);
  lua_register(lua, "print", &lua::Guarded<[](lua_State* inside) {
                 std::string line;
                 for (int i = 1; i <= lua_gettop(inside); ++i) {
                   line += (i > 1 ? "\t" : "") + std::string(luaL_tolstring(inside, i, nullptr));
                   // luaL_tolstring pushes the text. Left there, it would raise lua_gettop with
                   // each turn and the loop would not reach its end.
                   lua_pop(inside, 1);
                 }
                 Log::Info(line);
                 return 0;
               }>);
  // A global that scripts have not set is looked up by FindClass, so classes appear as tables at
  // their first use.
  lua_pushglobaltable(lua);
  lua_newtable(lua);
  lua_pushcfunction(lua, &lua::Guarded<FindClass>);
  lua_setfield(lua, -2, "__index");
  lua_setmetatable(lua, -2);
  return 0;
}

ScriptState::ScriptState(Script::Limits given) : limits(given), lua(lua_newstate(&Allocate, this)), running(lua) {
  if (!lua) throw ScriptFailure("there is no memory for scripts");
  *static_cast<ScriptState**>(lua_getextraspace(lua)) = this;
}

ScriptState::~ScriptState() {
  for (HookSlot* slot : HookSlot::All()) {
    // Slots outlive the script. One that stayed filled would call into a closed Lua state.
    if (slot->m_script == this) Empty(*slot);
  }
  lua_close(lua);
}

// A class with slots or listed values, by its name, as if it were a global table.
int ScriptState::FindClass(lua_State* lua) {
  const std::string name = lua_type(lua, 2) == LUA_TSTRING ? lua::TextAt(lua, 2) : "";
  // The test for an empty name has to come first, since All takes an empty owner to mean all
  // slots. Returning nothing makes an unknown global nil, as usual in Lua.
  if (name.empty() || (HookSlot::All(name).empty() && !Values().contains(name))) return 0;
  // The table stays empty, because __index and __newindex are asked only for keys that it lacks.
  // The class name goes along as an upvalue.
  lua_newtable(lua);
  lua_newtable(lua);
  lua_pushvalue(lua, 2);
  lua_pushcclosure(lua, &lua::Guarded<FindMember>, 1);
  lua_setfield(lua, -2, "__index");
  lua_pushvalue(lua, 2);
  lua_pushcclosure(lua, &lua::Guarded<SetMember>, 1);
  lua_setfield(lua, -2, "__newindex");
  lua_setmetatable(lua, -2);
  lua_pushvalue(lua, 2);
  lua_pushvalue(lua, -2);
  // Stored in the global table itself, so the next use of the name no longer comes here.
  lua_rawset(lua, 1);
  return 1;
}

int ScriptState::FindMember(lua_State* lua) {
  const std::string owner = lua::TextAt(lua, lua_upvalueindex(1)), name = lua::TextAt(lua, 2);
  if (lua::PushOperation(lua, owner, name) || lua::PushClassValue(lua, owner, name)) return 1;
  throw std::runtime_error("Scripts cannot reach " + owner + "." + name);
}

// What is not listed would stay in the script, and the game go on with its own.
int ScriptState::SetMember(lua_State* lua) {
  const std::string owner = lua::TextAt(lua, lua_upvalueindex(1)), name = lua::TextAt(lua, 2);
  if (lua::SetClassValue(lua, 3, owner, name)) return 0;
  throw std::runtime_error("Scripts cannot set " + owner + "." + name);
}

// --- Slots

HookSlot::HookSlot(const char* owner, const char* operation, Invoke invoke)
    : m_owner(owner), m_operation(operation), m_invoke(invoke), m_next(std::exchange(firstSlot, this)) {}

HookSlot* HookSlot::Find(std::string_view owner, std::string_view operation) {
  for (HookSlot* slot = firstSlot; slot; slot = slot->m_next) {
    if (slot->m_operation == operation && slot->m_owner == owner) return slot;
  }
  return nullptr;
}

std::vector<HookSlot*> HookSlot::All(std::string_view owner) {
  std::vector<HookSlot*> all;
  for (HookSlot* slot = firstSlot; slot; slot = slot->m_next) {
    if (owner.empty() || slot->m_owner == owner) all.push_back(slot);
  }
  return all;
}

bool detail::EnterValues(const char* owner, std::initializer_list<ClassValue> values) {
  for (const ClassValue& value : values) Values().emplace(owner, value);
  return true;
}

const ClassValue* ClassValue::Find(std::string_view owner, std::string_view name) {
  const auto [begin, end] = Values().equal_range(owner);
  const auto found = std::find_if(begin, end, [name](const auto& entry) { return entry.second.name == name; });
  // The pointer stays good when more values are entered, as a multimap doesn't move its entries.
  return found == end ? nullptr : &found->second;
}

void ScriptState::Fill(HookSlot& slot, int function) {
  Empty(slot);
  slot.m_script = this;
  slot.m_function = function;
}

void ScriptState::Empty(HookSlot& slot) {
  // The slot may have been filled by another script, so the reference goes back to the Lua state
  // it came from.
  if (slot.m_script) luaL_unref(slot.m_script->lua, LUA_REGISTRYINDEX, slot.m_function);
  slot.m_script = nullptr;
  slot.m_function = 0;
}

int ScriptState::FillHook(lua_State* lua) {
  const std::string owner = lua::TextAt(lua, 1), operation = lua::TextAt(lua, 2);
  HookSlot* const slot = HookSlot::Find(owner, operation);
  if (!slot) throw std::runtime_error("There is no operation " + owner + "." + operation + " to replace");
  if (lua_isnoneornil(lua, 3)) {
    Empty(*slot);
    return 0;
  }
  if (!lua_isfunction(lua, 3)) throw std::runtime_error("Only a function can replace " + owner + "." + operation);
  // luaL_ref takes the topmost value; arguments after the function would otherwise be stored in
  // its place.
  lua_settop(lua, 3);
  Of(lua).Fill(*slot, luaL_ref(lua, LUA_REGISTRYINDEX));
  return 0;
}

void HookSlot::Call(std::span<const ScriptValue> arguments, const ValueType* type, void* result) const {
  const int function = m_function;
  m_script->Protect([&](lua_State* lua) {
    // From here on Lua's stack keeps the function alive, also when the script empties the slot
    // while it runs.
    lua_rawgeti(lua, LUA_REGISTRYINDEX, function);
    luaL_checkstack(lua, static_cast<int>(arguments.size()) + 1, "too many arguments");
    for (const ScriptValue& argument : arguments) lua::Push(lua, *argument.type, argument.value);
    lua_call(lua, static_cast<int>(arguments.size()), type ? 1 : 0);
    if (type) lua::Read(lua, -1, *type, result);
  });
}

Callback<void()> lua::ActionAt(lua_State* lua, int index) {
  // Shared by all copies of the callback; the last one to go releases the function. The weak
  // pointer lets the script end before its callbacks, which then do nothing.
  struct Kept {
    std::weak_ptr<ScriptState> state;
    int function;
    ~Kept() {
      if (const auto script = state.lock()) luaL_unref(script->lua, LUA_REGISTRYINDEX, function);
    }
  };
  lua_pushvalue(lua, index);
  const auto kept = std::make_shared<Kept>(ScriptState::Of(lua).weak_from_this(), luaL_ref(lua, LUA_REGISTRYINDEX));
  return [kept] {
    const auto state = kept->state.lock();
    if (!state) return;
    state->Protect([&](lua_State* inside) {
      lua_rawgeti(inside, LUA_REGISTRYINDEX, kept->function);
      lua_call(inside, 0, 0);
    });
  };
}

// --- Routines in scripts

namespace {

// A thread of a script that goes on with each Resume.
class ScriptThread {
 public:
  ScriptThread(ScriptState& state, int function, std::span<const ScriptValue> arguments)
      : m_state(state.weak_from_this()) {
    state.Protect([&](lua_State* lua) {
      m_thread = lua_newthread(lua);
      lua_rawgeti(lua, LUA_REGISTRYINDEX, function);
      for (const ScriptValue& argument : arguments) lua::Push(lua, *argument.type, argument.value);
      m_arguments = static_cast<int>(arguments.size());
      luaL_checkstack(m_thread, m_arguments + 1, "too many arguments");
      // With 2 arguments 3 values move, the function and both arguments. That leaves the new
      // thread on top for luaL_ref, whose reference keeps it from being collected.
      lua_xmove(lua, m_thread, m_arguments + 1);
      m_reference = luaL_ref(lua, LUA_REGISTRYINDEX);
    });
  }
  ~ScriptThread() {
    if (const auto state = m_state.lock()) luaL_unref(state->lua, LUA_REGISTRYINDEX, m_reference);
  }

  // The seconds until the next one; nothing when the function has ended.
  std::optional<float> Resume() {
    const auto state = m_state.lock();
    if (!state) return {};
    std::optional<float> wait;
    state->Protect([&](lua_State* lua) {
      int results = 0;
      // The arguments go in with the first resume only; after that the exchange gives 0.
      const int status = lua_resume(m_thread, lua, std::exchange(m_arguments, 0), &results);
      if (status == LUA_OK) return;
      if (status != LUA_YIELD) {
        const char* text = lua_tostring(m_thread, -1);
        throw std::runtime_error(text ? text : "the script failed without a text");
      }
      // The first yielded value counts: after yield(2, "x") there are 2 results and index -2 holds
      // the 2. A bare yield or a value that is no number gives 0.
      wait = results > 0 ? static_cast<float>(lua_tonumber(m_thread, -results)) : 0;
      lua_pop(m_thread, results);
    });
    return wait;
  }

 private:
  std::weak_ptr<ScriptState> m_state;
  lua_State* m_thread = nullptr;
  int m_reference = LUA_NOREF, m_arguments = 0;
};

Routine RunThread(std::shared_ptr<ScriptThread> thread) {
  // The loop tests whether there is a wait, not its length, so a wait of 0 goes on in the next
  // frame. The routine's own copy of the pointer releases the Lua thread when the routine ends or
  // is stopped.
  while (const std::optional<float> wait = thread->Resume()) {
    if (*wait > 0) {
      co_await Seconds(*wait);
    } else {
      co_await NextFrame();
    }
  }
}

}  // namespace

Routine HookSlot::Wait(std::span<const ScriptValue> arguments) const {
  // This is a plain function and no coroutine, so the arguments are handed to Lua at once, while
  // the span is still good; the body of RunThread starts later.
  return RunThread(std::make_shared<ScriptThread>(*m_script, m_function, arguments));
}

// --- Script

Script::Script(Limits limits) : m_state(std::make_shared<ScriptState>(limits)) {
  // Not done in the constructor of ScriptState, because Protect calls shared_from_this, which
  // works only once the shared pointer exists.
  m_state->Protect([](lua_State* lua) { ScriptState::OpenAll(lua); });
}

Script::~Script() = default;

void Script::Run(std::string_view text, const std::string& name) {
  m_state->Protect([&](lua_State* lua) {
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    // The "=" makes Lua show the name unchanged in messages, and "t" refuses precompiled chunks.
    if (luaL_loadbufferx(lua, text.data(), text.size(), ("=" + name).c_str(), "t") != LUA_OK) lua_error(lua);
    lua_call(lua, 0, 0);
  });
}

Any Script::Call(const std::string& function, const std::vector<Any>& arguments) {
  Any result;
  m_state->Protect([&](lua_State* lua) {
    if (lua_getglobal(lua, function.c_str()) != LUA_TFUNCTION) {
      throw std::runtime_error("There is no function " + function);
    }
    luaL_checkstack(lua, static_cast<int>(arguments.size()) + 1, "too many arguments");
    for (const Any& argument : arguments) lua::PushAny(lua, argument);
    lua_call(lua, static_cast<int>(arguments.size()), 1);
    result = lua::ReadAny(lua, -1);
  });
  return result;
}

void Script::Offer(const std::string& name, std::function<Any(const std::vector<Any>& arguments)> function) {
  auto& kept = m_state->offered.emplace_back(std::move(function));
  m_state->Protect([&](lua_State* lua) {
    lua_pushlightuserdata(lua, &kept);
    lua_pushcclosure(lua, &lua::Guarded<[](lua_State* inside) {
                       const auto& wanted = *static_cast<const std::function<Any(const std::vector<Any>&)>*>(
                           lua_touserdata(inside, lua_upvalueindex(1)));
                       std::vector<Any> arguments;
                       for (int i = 1; i <= lua_gettop(inside); ++i) arguments.push_back(lua::ReadAny(inside, i));
                       lua::PushAny(inside, wanted(arguments));
                       return 1;
                     }>,
                     1);
    lua_setglobal(lua, name.c_str());
  });
}

}  // namespace engine
