/*
 * Runs Lua scripts inside the engine and lets them replace C++ operations. Catch, Rules and Boat
 * are samples: an operation starts with a SCRIPT_HOOK line, which passes the call to the function
 * a script gave to hook, or lets the C++ body run if there is none. Arguments and results cross in
 * both directions, and what goes wrong in a script reaches C++ as a ScriptFailure. Hooks act on
 * the whole program, not on one Script object, and are gone once their script is destroyed, so the
 * tests keep scripts local.
 */
#include "engine/script/script.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/object.h"
#include "engine/script/hook.h"
#include "engine/testing.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;
using ::testing::HasSubstr;

namespace {

// An empty result means the script ran to its end. Exceptions of other types pass through and fail
// the test.
std::string FailureOf(Script& script, std::string_view text) {
  try {
    script.Run(text, "chunk");
  } catch (const ScriptFailure& failure) {
    return failure.what();
  }
  return "";
}

// Scripts read such a value as its number, so Lake is 4, and may set it by its name.
ENUM(Water, Ocean, Lake = 4)

struct Catch {
  std::string name;
  int size = 1;
  Water water = Water::Ocean;
  std::vector<int> bait;
  Map<std::string, int> prices;
  Ptr<Catch> next;
  // Scripts reach members by the names listed here; any other name, such as weight, is a failure.
  FIELDS(Catch, name, size, water, bait, prices, next)
};

// The number of hooked operations here is checked at the end of WhatDoesNotFitIsAFailure, so
// adding one changes that count.
struct Rules {
  static Ptr<Catch> Find(std::string_view name) {
    SCRIPT_HOOK(Rules, Find, name);
    // The prices stand with b before a on purpose: the script checks that it walks them in this
    // order, as 'b2a1'.
    return Ptr<Catch>::New(Catch{std::string(name), 7, Water::Lake, {1, 2}, {{"b", 2}, {"a", 1}}, nullptr});
  }
  static int Price(const Catch& fish, float factor) {
    SCRIPT_HOOK(Rules, Price, fish, factor);
    return static_cast<int>(static_cast<float>(fish.size) * factor);
  }
  static const std::vector<Ptr<Catch>>& All() {
    SCRIPT_HOOK(Rules, All);
    // The result is a reference, so the empty list has to outlive the call.
    static const std::vector<Ptr<Catch>> none;
    return none;
  }
  static void Nothing() { SCRIPT_HOOK(Rules, Nothing); }
  static void Twice(Callback<void()> act) {
    SCRIPT_HOOK(Rules, Twice, act);
    act();
    act();
  }
};

class Boat : public Component {
 public:
  // The member default of 3 is set before the constructor body runs, so a replacement sees it and
  // what it writes stays.
  Boat() { SCRIPT_HOOK_CONSTRUCTOR(Boat); }
  int speed() const {
    SCRIPT_HOOK(Boat, speed, this);
    return m_speed;
  }
  bool Row(int strokes, std::string song) {
    SCRIPT_HOOK(Boat, Row, this, strokes, song);
    m_speed += strokes;
    return !song.empty();
  }
  Routine Sail(int distance) {
    SCRIPT_HOOK_ROUTINE(Boat, Sail, this, distance);
    co_await Seconds(static_cast<float>(distance));
    // The replacement in the test never sets -1, so this value would show that the C++ body ran
    // instead.
    m_speed = -1;
  }
  // Has no hook, so scripts can call it but not replace it.
  void Stop() { m_speed = 0; }

  int m_speed = 3;
  FIELDS(Boat, m_speed)
  OPERATIONS(Boat, Stop)
};
REGISTER(Boat, Component)

TEST(Scripts, ReachNothingOutside) {
  Script script;
  // The list is complete before names and Names are stored, so neither of them appears in it.
  script.Run(
      "local t = {} for k in pairs(_G) do t[#t + 1] = k end table.sort(t) names = table.concat(t, ' ') "
      "function Names() return names end",
      "chunk");
  // The match is exact: a further global, or a missing one, fails here. Of the names, hook and
  // exists come from the engine, not from Lua.
  EXPECT_EQ(
      "_G _VERSION assert coroutine error exists getmetatable hook ipairs math next pairs pcall print rawequal "
      "rawget rawlen rawset select setmetatable string table tonumber tostring type utf8 warn xpcall",
      script.Call("Names").value<std::string>());
  EXPECT_EQ("attempt to load a binary chunk (mode is 't')", FailureOf(script, "\x1bLua"));
}

TEST(Scripts, FailuresAreTextsAndTheEnvironmentGoesOn) {
  // The memory limit is 64 * 1,048,576 = 67,108,864 bytes.
  Script script({.steps = 10'000'000, .bytes = 64 << 20});
  EXPECT_EQ("chunk:2: 'then' expected near '5'", FailureOf(script, "local a\nif a 5"));
  EXPECT_EQ("chunk:1: too bad", FailureOf(script, "error('too bad')"));
  // A thrown table carries no message, so a fixed text stands in.
  EXPECT_EQ("the script failed without a text", FailureOf(script, "error({})"));
  EXPECT_THAT(FailureOf(script, "while true do end"), HasSubstr("the script runs too long"));
  // The script catches errors itself and starts over, so the limit has to end the run despite
  // pcall. The next case asks the same inside a coroutine.
  EXPECT_THAT(FailureOf(script, "while true do pcall(function() while true do end end) end"),
              HasSubstr("the script runs too long"));
  EXPECT_THAT(FailureOf(script, "coroutine.wrap(function() while true do end end)()"),
              HasSubstr("the script runs too long"));
  // The strings grow by one letter each round, so their sum passes 64 MiB in fewer than 11,600
  // rounds.
  EXPECT_EQ("not enough memory", FailureOf(script, "local t = {} while true do t[#t + 1] = ('x'):rep(#t) end"));
  // The addition keeps every call on the stack; a plain return f() would be a tail call and never
  // fill it.
  EXPECT_NE("", FailureOf(script, "local function f() return 1 + f() end f()"));
  // The same script still runs after all these failures, and the steps used up before do not count
  // against it.
  EXPECT_EQ("", FailureOf(script, "for i = 1, 1000 do end"));
}

TEST(Scripts, AnyValuesCross) {
  Script script;
  script.Run(
      "function Same(...) return ... end function Sum(list) local s = 0 for _, x in ipairs(list) do s = s + x end "
      "return s end function Loop() local t = {} t[1] = t return t end",
      "chunk");
  EXPECT_EQ(5, script.Call("Same", {5}).value<int>());
  // The number needs more than 32 bits and must come back whole.
  EXPECT_EQ(1LL << 40, script.Call("Same", {std::int64_t{1} << 40}).value<std::int64_t>());
  EXPECT_EQ(0.5, script.Call("Same", {0.5F}).value<double>());
  EXPECT_TRUE(script.Call("Same", {true}).value<bool>());
  // The length is given, as the text would otherwise end at its zero byte.
  EXPECT_EQ(std::string("a\0b", 3), script.Call("Same", {std::string("a\0b", 3)}).value<std::string>());
  EXPECT_FALSE(script.Call("Same"));
  EXPECT_EQ(6, script.Call("Sum", {Any(std::vector<Any>{1, 2, 3})}).value<int>());
  // The keys went in as b, a and come back sorted, since a Lua table keeps no order of its own.
  const Any map = script.Call("Same", {Map<std::string, Any>{{"b", 1}, {"a", "x"}}});
  EXPECT_THAT((map.value<Map<std::string, Any>>().keys()), ElementsAre("a", "b"));
  const Ptr<Catch> fish = Ptr<Catch>::New();
  // The very same object comes back, not a copy.
  EXPECT_EQ(fish, script.Call("Same", {fish}).value<Ptr<Catch>>());
  // The table contains itself; turning it into a value ends in a failure instead of going on
  // forever.
  EXPECT_THROW(script.Call("Loop"), ScriptFailure);
  EXPECT_THROW(script.Call("Missing"), ScriptFailure);

  script.Offer("Double", [](const std::vector<Any>& arguments) -> Any { return arguments.at(0).value<int>() * 2; });
  script.Run("assert(Double(21) == 42)", "chunk");
  // Without arguments at(0) throws in C++, and the script sees this as an error with its own line.
  EXPECT_THAT(FailureOf(script, "Double()"), HasSubstr("chunk:1: "));
}

TEST(Hooks, ReplaceStaticOperations) {
  Script script;
  EXPECT_EQ("x", Rules::Find("x")->name);
  // The replacement of Find takes itself out before it calls Rules.Find, so that call reaches the
  // C++ body. It therefore serves one named fish only, and later calls, such as those from All,
  // get the plain C++ result.
  script.Run(R"(
    hook('Rules', 'Find', function(name)
      if name == '' then return nil end
      hook('Rules', 'Find', nil)
      local fish = Rules.Find(name .. '!')
      assert(fish.size == 7 and fish.water == 4 and #fish.bait == 2 and fish.next == nil)
      local order = ''
      for key, price in pairs(fish.prices) do order = order .. key .. price end
      assert(order == 'b2a1' and fish.prices.c == nil and #fish.prices == 2)
      fish.size = 9
      fish.water = 'Ocean'
      fish.bait = {5, 6, 7}
      fish.next = {name = 'next', prices = {z = 1, y = 2}}
      assert(fish.next.prices.y == 2)
      return fish
    end)
    hook('Rules', 'Price', function(fish, factor) return fish.size * factor + 1 end)
    hook('Rules', 'All', function() return {Rules.Find('a'), Rules.Find('b')} end)
    hook('Rules', 'Nothing', function() count = (count or 0) + 1 end)
    function Count() return count end)",
             "chunk");
  // Has to come before "cod": the empty name returns nil while the hook is still in place, and nil
  // arrives as an empty pointer.
  EXPECT_FALSE(Rules::Find(""));
  const Ptr<Catch> fish = Rules::Find("cod");
  EXPECT_EQ("cod!", fish->name);
  EXPECT_EQ(9, fish->size);
  EXPECT_EQ(Water::Ocean, fish->water);
  EXPECT_THAT(fish->bait, ElementsAre(5, 6, 7));
  // The script wrote next as a plain table, with z before y; the keys arrive sorted.
  EXPECT_THAT(fish->next->prices.keys(), ElementsAre("y", "z"));
  // 9 * 2 + 1 = 19, where the C++ body would give 18.
  EXPECT_EQ(19, Rules::Price(*fish, 2));
  EXPECT_EQ("b", Rules::All().at(1)->name);
  Rules::Nothing();
  EXPECT_EQ(1, script.Call("Count").value<int>());
}

TEST(Hooks, ReplaceMethodsConstructorsAndRoutines) {
  const Ref<Node> node = Node::New("boat");
  {
    // The block ends the script before the last check, and its hooks with it.
    Script script;
    script.Run(R"(
      hook('Boat', 'Boat', function(boat) boat.m_speed = 10 end)
      hook('Boat', 'speed', function(boat) return boat.m_speed * 2 end)
      hook('Boat', 'Row', function(boat, strokes, song)
        hook('Boat', 'Row', nil)
        kept = boat
        return boat:Row(strokes + 1, song)
      end)
      hook('Boat', 'Sail', function(boat, distance)
        boat:Stop()
        coroutine.yield(distance)
        boat.m_speed = 1
        coroutine.yield()
        boat.m_speed = 2
      end)
      function Exists() return exists(kept) end
      function Touch() return kept.m_speed end)",
               "chunk");
    const Ref<Boat> boat = node->Add<Boat>();
    // The constructor hook set 10, and the speed hook doubles it.
    EXPECT_EQ(20, boat->speed());
    EXPECT_TRUE(boat->Row(4, "hey"));
    // The hook adds a stroke and calls the C++ Row: 10 + (4 + 1) = 15. Reading the field goes past
    // the speed hook.
    EXPECT_EQ(15, boat->m_speed);

    boat->start(boat->Sail(1));
    // A started routine runs at once up to its first yield, so Stop has already been called.
    EXPECT_EQ(0, boat->m_speed);
    drive::Run(0.9F);
    EXPECT_EQ(0, boat->m_speed);
    // The script yielded 1, a wait of one second. The bound of 20 frames ends the loop even if the
    // routine never goes on.
    for (int i = 0; i < 20 && boat->m_speed == 0; ++i) drive::Frames();
    EXPECT_EQ(1, boat->m_speed);
    drive::Frames();
    // A yield without a value waits for the next frame.
    EXPECT_EQ(2, boat->m_speed);

    boat->start(boat->Sail(1));
    EXPECT_TRUE(script.Call("Exists").value<bool>());
    // The second Sail is still waiting here, and the script still holds the boat in kept.
    // Afterwards the script can ask whether it exists, but using it fails.
    Destroy(node);
    EXPECT_FALSE(script.Call("Exists").value<bool>());
    EXPECT_THROW(script.Call("Touch"), ScriptFailure);
  }
  EXPECT_EQ(3, Boat().speed());  // the slots are empty again
}

TEST(Hooks, WhatDoesNotFitIsAFailure) {
  Script script;
  EXPECT_EQ("chunk:1: There is no operation Rules.Fnd to replace", FailureOf(script, "hook('Rules', 'Fnd', print)"));
  EXPECT_EQ("chunk:1: Only a function can replace Rules.Find", FailureOf(script, "hook('Rules', 'Find', 5)"));
  EXPECT_EQ("chunk:1: Scripts cannot reach Rules.Fnd", FailureOf(script, "Rules.Fnd()"));
  EXPECT_EQ("chunk:1: Scripts cannot set Rules.most", FailureOf(script, "Rules.most = 5"));
  EXPECT_THAT(FailureOf(script, "Rules.Find('x').weight = 1"), HasSubstr("Catch has no member weight"));
  // The value is above 2,147,483,647, the largest 32-bit int; it is refused, not cut down.
  EXPECT_THAT(FailureOf(script, "Rules.Find('x').size = 3000000000"), HasSubstr("does not fit"));
  EXPECT_THAT(FailureOf(script, "Rules.Find('x').size = 'big'"), HasSubstr("is no int"));
  // One replacement returns a table where an int is due, the other throws; both reach the C++
  // caller as a ScriptFailure.
  script.Run("hook('Rules', 'Price', function() return {} end) hook('Rules', 'Find', function() error('no') end)", "c");
  EXPECT_THROW(Rules::Price({}, 1), ScriptFailure);
  EXPECT_THROW(Rules::Find("x"), ScriptFailure);
  // A replacement that calls its own operation ends in a failure, not in a crash.
  script.Run("hook('Rules', 'Find', function(name) return Rules.Find(name) end)", "c");
  EXPECT_THROW(Rules::Find("x"), ScriptFailure);
  // Find, Price, All, Nothing and Twice; the failed hook on Fnd has added no slot.
  EXPECT_EQ(5U, HookSlot::All("Rules").size());
}

TEST(Scripts, HandOverActionsAndCallThem) {
  Script script;
  // First a Lua function goes to the C++ Twice, which calls it two times. Only then is Twice
  // replaced by a version that calls its action once, so the two counts tell which body ran.
  script.Run(R"(
    count = 0
    Rules.Twice(function() count = count + 1 end)
    hook("Rules", "Twice", function(act) act() end)
    function told() return count end)",
             "actions");
  EXPECT_EQ(2, script.Call("told").value<int>());
  int calls = 0;
  Rules::Twice([&calls] { ++calls; });
  EXPECT_EQ(1, calls);
}

}  // namespace
}  // namespace game
