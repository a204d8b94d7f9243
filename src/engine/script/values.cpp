/*
 * Carries values between a Lua stack and the game's typed memory, led by the ValueType that
 * describes each. Push goes out and Read comes in, and both call themselves for what lies inside;
 * PushAny and ReadAny do the same where the value itself has to tell its type. Plain values and
 * lists become Lua values of their own, while maps, records, pointers and references travel as a
 * Handle, whose metatable leads back into the functions here. OpenValues has to run before the
 * first handle is pushed.
 */
#include "engine/script/values.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <stdexcept>

#include "engine/script/hook.h"
#include "engine/text.h"

namespace engine::lua {

namespace {

constexpr const char* HandleName = "engine.handle";
// Counts for reading and pushing together. A table that contains itself ends here with an error
// instead of using up the stack.
constexpr int MostNested = 50;

[[noreturn]] void Fail(const std::string& text) { throw std::runtime_error(text); }

using Owned = std::unique_ptr<void, void (*)(void*)>;
// A fresh value, freed by the type's own function at the end of the scope, so that a Read that
// throws halfway leaks nothing.
Owned Make(const ValueType& type) {
  if (!type.make) Fail("Scripts cannot make a value of " + TypeNameOf(*type.type));
  return {type.make(), type.free};
}

// What a script holds of the game's values that are no plain ones: a copy of the value, which for records by reference
// and for components still means the same object.
struct Handle {
  const ValueType* type;
  void* value;
};

Handle* HandleAt(lua_State* lua, int index) { return static_cast<Handle*>(luaL_testudata(lua, index, HandleName)); }

void PushHandle(lua_State* lua, const ValueType& type, const void* value) {
  if (!type.make || !type.copy) Fail("Scripts cannot hold a value of " + TypeNameOf(*type.type));
  // The order matters. Once the metatable is set, the collector will call Free on this block, so
  // the value is null before that; when `copy` throws, the value is already in the handle and is
  // freed with it.
  auto* handle = static_cast<Handle*>(lua_newuserdatauv(lua, sizeof(Handle), 0));
  *handle = {&type, nullptr};
  luaL_setmetatable(lua, HandleName);
  handle->value = type.make();
  type.copy(handle->value, value);
}

// The object behind a handle with members, and its class; the class is null when it has no table.
struct Object {
  void* object = nullptr;
  const ClassType* type = nullptr;
  std::string name;
};

Object ObjectOf(const Handle& handle) {
  const ValueType& type = *handle.type;
  // The members are those of the handle's own copy: what a script sets there does not reach the
  // place the record came from until it is assigned back.
  if (type.kind == ValueKind::Record) return {handle.value, &type.record(), type.record().name};
  if (type.kind == ValueKind::Pointer) {
    return {type.entry(handle.value, 0), &type.record(), type.record().name};
  }
  if (type.kind != ValueKind::Reference) Fail("A value of " + TypeNameOf(*type.type) + " has no members");
  Tracked* const object = type.refersTo(handle.value);
  if (!object) Fail("No longer there: " + TypeNameOf(*type.target));
  const std::string name = TypeNameOf(typeid(*object));
  const std::size_t colon = name.rfind(':');
  // The class is looked up by the object's real type, so members of a derived class are found. The
  // cast to void* gives the start of that whole object, even where Tracked is not its first base.
  return {dynamic_cast<void*>(object), ClassType::Of(typeid(*object)),
          colon == std::string::npos ? name : name.substr(colon + 1)};
}

const Field& FieldOf(const Object& object, const std::string& name) {
  const Field* field = object.type ? object.type->field(name) : nullptr;
  if (!field) Fail(object.name + " has no member " + name);
  return *field;
}

// --- What scripts do with handles

int CallListed(lua_State* lua) {
  const Handle* handle = HandleAt(lua, 1);
  if (!handle) Fail("Call operations as object:Operation()");
  const std::string name = TextAt(lua, lua_upvalueindex(1));
  const Object object = ObjectOf(*handle);
  // From the object's class towards its bases, so the nearest operation wins. Without an argument
  // from the script it gets an empty Any.
  for (const ClassType* type = object.type; type; type = type->base) {
    const Operation* operation = type->operation(name);
    if (!operation) continue;
    operation->call(object.object, ReadAny(lua, 2));
    return 0;
  }
  Fail(object.name + " has no operation " + name);
}

int Index(lua_State* lua) {
  const Handle& handle = *HandleAt(lua, 1);
  const ValueType& type = *handle.type;
  if (type.kind == ValueKind::Map) {
    const Owned key = Make(type.key());
    Read(lua, 2, type.key(), key.get());
    if (const void* entry = type.find(handle.value, key.get())) {
      Push(lua, type.inner(), entry);
    } else {
      lua_pushnil(lua);
    }
    return 1;
  }
  const Object object = ObjectOf(handle);
  const std::string name = TextAt(lua, 2);
  if (const Field* field = object.type ? object.type->field(name) : nullptr) {
    field->Read(object.object, [&](const void* value) { Push(lua, *field->type, value); });
    return 1;
  }
  // The object's own name is tried first, because a class without a table can still have slots.
  // Then each class up the bases is asked for a slot before its listed operation, so a filled-in
  // slot is not passed by.
  if (PushOperation(lua, object.name, name)) return 1;
  for (const ClassType* at = object.type; at; at = at->base) {
    if (PushOperation(lua, at->name, name)) return 1;
    if (!at->operation(name)) continue;
    lua_pushvalue(lua, 2);
    lua_pushcclosure(lua, &Guarded<CallListed>, 1);
    return 1;
  }
  Fail(object.name + " has no member " + name);
}

int SetIndex(lua_State* lua) {
  const Handle& handle = *HandleAt(lua, 1);
  const ValueType& type = *handle.type;
  if (type.kind == ValueKind::Map) {
    // Key and entry are converted into values of their own first: if either does not fit, the map
    // stays as it was. Assigning nil does not take the key out; it stores an emptied or fresh
    // value.
    const Owned key = Make(type.key()), entry = Make(type.inner());
    Read(lua, 2, type.key(), key.get());
    Read(lua, 3, type.inner(), entry.get());
    type.inner().copy(type.put(handle.value, key.get()), entry.get());
    return 0;
  }
  const Object object = ObjectOf(handle);
  const Field& field = FieldOf(object, TextAt(lua, 2));
  // Converted before the member is touched. As the value starts fresh, a table given for a record
  // does not keep the rest of the old one: after {x = 5}, y has its default again.
  const Owned value = Make(*field.type);
  Read(lua, 3, *field.type, value.get());
  field.Change(object.object, [&](void* member) { field.type->copy(member, value.get()); });
  return 0;
}

int Length(lua_State* lua) {
  const Handle& handle = *HandleAt(lua, 1);
  if (handle.type->kind != ValueKind::Map) Fail("Only lists and maps have a length");
  lua_pushinteger(lua, static_cast<lua_Integer>(handle.type->count(handle.value)));
  return 1;
}

// The keys stand in a table, so that the loop may change the map.
int NextEntry(lua_State* lua) {
  // Upvalue 1 is the table of keys, upvalue 2 the place of the last one given out. Each loop so
  // has its own count, and the control value from Lua is not used.
  const lua_Integer index = lua_tointeger(lua, lua_upvalueindex(2)) + 1;
  lua_pushinteger(lua, index);
  lua_replace(lua, lua_upvalueindex(2));
  if (lua_rawgeti(lua, lua_upvalueindex(1), index) == LUA_TNIL) return 1;
  lua_pushvalue(lua, -1);
  // Goes through Index on the map itself, so the entry is the current one; a key taken out during
  // the loop comes with nil.
  lua_gettable(lua, 1);
  return 2;
}

int Pairs(lua_State* lua) {
  const Handle& handle = *HandleAt(lua, 1);
  if (handle.type->kind != ValueKind::Map) Fail("Only lists and maps have entries");
  lua_newtable(lua);
  lua_Integer count = 0;
  handle.type->each(handle.value, [&](const void* key, void*) {
    Push(lua, handle.type->key(), key);
    lua_rawseti(lua, -2, ++count);
  });
  lua_pushinteger(lua, 0);
  lua_pushcclosure(lua, &Guarded<NextEntry>, 2);
  lua_pushvalue(lua, 1);
  return 2;
}

// Lua sees two handles on one object as different, so the objects are compared. Two references
// whose objects are both gone count as equal. Handles of other kinds, such as two copies of one
// map, are equal only to themselves.
int Same(lua_State* lua) {
  const Handle *a = HandleAt(lua, 1), *b = HandleAt(lua, 2);
  bool same = a && b && a->type->kind == b->type->kind;
  if (same && a->type->kind == ValueKind::Pointer) {
    same = a->type->entry(a->value, 0) == b->type->entry(b->value, 0);
  } else if (same && a->type->kind == ValueKind::Reference) {
    same = a->type->refersTo(a->value) == b->type->refersTo(b->value);
  } else {
    same = a == b;
  }
  lua_pushboolean(lua, same);
  return 1;
}

int Name(lua_State* lua) {
  lua_pushstring(lua, TypeNameOf(*HandleAt(lua, 1)->type->type).c_str());
  return 1;
}

// Actions can be called like functions.
int CallAction(lua_State* lua) {
  const Handle& handle = *HandleAt(lua, 1);
  if (*handle.type->type != typeid(Callback<void()>)) Fail(TypeNameOf(*handle.type->type) + " is no action");
  (*static_cast<const Callback<void()>*>(handle.value))();
  return 0;
}

int Free(lua_State* lua) {
  Handle& handle = *HandleAt(lua, 1);
  // The pointer is cleared first, so a second run, or a half-made handle, frees nothing.
  if (void* value = std::exchange(handle.value, nullptr)) handle.type->free(value);
  return 0;
}

int CallSlot(lua_State* lua) {
  const auto* slot = static_cast<const HookSlot*>(lua_touserdata(lua, lua_upvalueindex(1)));
  // The slot's function takes arguments and gives results through `call`; their number tells Lua
  // how many values on top of the stack to return.
  ScriptCall call(lua);
  slot->invoke()(call);
  return call.results();
}

// --- From Lua

[[noreturn]] void WrongKind(lua_State* lua, int index, const ValueType& type) {
  Fail(std::string("A ") + luaL_typename(lua, index) + " is no " + TypeNameOf(*type.type));
}

double NumberAt(lua_State* lua, int index, const ValueType& type) {
  int isNumber = 0;
  const double number = lua_tonumberx(lua, index, &isNumber);
  if (!isNumber) WrongKind(lua, index, type);
  return number;
}

void ReadWhole(lua_State* lua, int index, const ValueType& type, void* value) {
  // With names, a text is taken as a name: "3" fails unless a value is called that, while the
  // number 3 goes on below.
  if (type.names && lua_type(lua, index) == LUA_TSTRING) {
    const int* number = type.names->valueOf(TextAt(lua, index));
    if (!number) Fail(type.names->name + " has no value " + TextAt(lua, index));
    return type.fromInt(value, *number);
  }
  int isWhole = 0;
  lua_Integer number = lua_tointegerx(lua, index, &isWhole);
  if (!isWhole) {
    const double broken = std::trunc(NumberAt(lua, index, type));
    // The negation makes NaN fail as well. The limit lies just under the 64-bit maximum of about
    // 9.22e18, beyond which the cast would be undefined.
    if (!(std::abs(broken) < 9e18)) Fail("The number does not fit");
    number = static_cast<lua_Integer>(broken);
  }
  type.fromInt(value, number);
  // Reading back finds what the width cut off: 300 in an unsigned 8-bit member comes back as 44
  // and is refused. The member is already written by then, so whoever must keep the old value
  // reads into a temporary.
  if (type.toInt(value) != number) Fail("The number " + std::to_string(number) + " does not fit");
}

// Opened by Push, Read, PushAny and ReadAny, which share one count. On the way in, a level of Any
// data passes through both Read and ReadAny and costs two, which leaves about 25 levels.
struct Nesting {
  explicit Nesting(lua_State* lua) {
    luaL_checkstack(lua, 10, "too much data for a script");
    if (++depth > MostNested) {
      // No destructor runs for a constructor that throws, so the count is taken back by hand.
      --depth;
      Fail("The data of the script are nested too deeply");
    }
  }
  ~Nesting() { --depth; }
  static inline int depth = 0;
};

void ReadList(lua_State* lua, int index, const ValueType& type, void* value) {
  if (!lua_istable(lua, index)) WrongKind(lua, index, type);
  type.clear(value);
  const auto count = static_cast<lua_Integer>(lua_rawlen(lua, index));
  // `index` has to be absolute, since elements are pushed on top. Only places 1 to the length are
  // read: {1, 2, n = 3} gives two elements.
  for (lua_Integer i = 1; i <= count; ++i) {
    lua_rawgeti(lua, index, i);
    Read(lua, -1, type.inner(), type.add(value));
    lua_pop(lua, 1);
  }
}

// Lua's tables have no order, the game's maps do: numbers first, then texts, each ascending.
void ReadMap(lua_State* lua, int index, const ValueType& type, void* value) {
  if (!lua_istable(lua, index)) WrongKind(lua, index, type);
  struct Key {
    bool isText;
    double number;
    std::string text;
    auto operator<=>(const Key&) const = default;
  };
  std::vector<Key> keys;
  for (lua_pushnil(lua); lua_next(lua, index) != 0; lua_pop(lua, 1)) {
    const bool isText = lua_type(lua, -2) == LUA_TSTRING;
    if (!isText && lua_type(lua, -2) != LUA_TNUMBER) Fail("The keys of a map are numbers or texts");
    keys.push_back({isText, isText ? 0 : lua_tonumber(lua, -2), isText ? TextAt(lua, -2) : ""});
  }
  // The keys 10, "b", 2 and "a" are put in as 2, 10, "a", "b", since false sorts before true.
  std::ranges::sort(keys, [](const Key& a, const Key& b) {
    return std::tie(a.isText, a.number, a.text) < std::tie(b.isText, b.number, b.text);
  });
  type.clear(value);
  const Owned key = Make(type.key());
  for (const Key& each : keys) {
    if (each.isText) {
      lua_pushlstring(lua, each.text.data(), each.text.size());
    } else if (each.number == std::floor(each.number)) {
      // The key was kept as a double; as an integer again, a 5 becomes "5" in a map with text keys
      // and not "5.0".
      lua_pushinteger(lua, static_cast<lua_Integer>(each.number));
    } else {
      lua_pushnumber(lua, each.number);
    }
    Read(lua, -1, type.key(), key.get());
    // Puts the entry in place of the key on the stack, so one pop clears both.
    lua_rawget(lua, index);
    Read(lua, -1, type.inner(), type.put(value, key.get()));
    lua_pop(lua, 1);
  }
}

void ReadMembers(lua_State* lua, int index, const ValueType& type, void* object) {
  if (!lua_istable(lua, index)) WrongKind(lua, index, type);
  const Object target{object, &type.record(), type.record().name};
  for (lua_pushnil(lua); lua_next(lua, index) != 0; lua_pop(lua, 1)) {
    // TextAt converts a copy of the key, as a number turned into a text in place would confuse
    // lua_next. An unknown name is an error, and members set before it stay set.
    const Field& field = FieldOf(target, TextAt(lua, -2));
    field.Change(object, [&](void* member) { Read(lua, -1, *field.type, member); });
  }
}

void ReadFloats(lua_State* lua, int index, const ValueType& type, void* value) {
  if (!lua_istable(lua, index)) WrongKind(lua, index, type);
  // The size gives the count: 12 bytes need the entries 1 to 3. A missing one is nil and fails as
  // no number; further ones are not read.
  for (std::size_t i = 0; i * sizeof(float) < type.size; ++i) {
    lua_rawgeti(lua, index, static_cast<lua_Integer>(i + 1));
    static_cast<float*>(value)[i] = static_cast<float>(NumberAt(lua, -1, type));
    lua_pop(lua, 1);
  }
}

// From another handle; false when it holds something else.
bool ReadHandle(const Handle& handle, const ValueType& type, void* value) {
  if (*handle.type->type == *type.type) {
    type.copy(value, handle.value);
    return true;
  }
  if (type.kind == ValueKind::Reference && handle.type->kind == ValueKind::Reference) {
    // The declared types differ, so `refer` gets the object itself and its answer decides whether
    // it fits.
    return type.refer(value, handle.type->refersTo(handle.value));
  }
  // A record by value is filled from one by reference.
  if (type.kind != ValueKind::Record || handle.type->kind != ValueKind::Pointer) return false;
  if (*handle.type->record().type != *type.type) return false;
  type.copy(value, handle.type->entry(handle.value, 0));
  return true;
}

}  // namespace

std::string TextAt(lua_State* lua, int index) {
  if (!lua_isstring(lua, index)) Fail(std::string("A text is needed, not a ") + luaL_typename(lua, index));
  lua_pushvalue(lua, index);  // a number would otherwise be changed where it stands
  std::size_t length = 0;
  const char* text = lua_tolstring(lua, -1, &length);
  std::string result(text, length);
  lua_pop(lua, 1);
  return result;
}

void Read(lua_State* lua, int at, const ValueType& type, void* value) {
  const Nesting nesting(lua);
  const int index = lua_absindex(lua, at);
  // Nil and a missing argument mean empty: a type that can be cleared is, another gets what a
  // fresh value holds. So even kinds that refuse all else below accept nil.
  if (lua_isnoneornil(lua, index)) {
    if (type.clear) return type.clear(value);
    return type.copy(value, Make(type).get());
  }
  // Has to come before the handles, since ReadAny lets through only those that hold an Any
  // themselves.
  if (*type.type == typeid(Any)) {
    *static_cast<Any*>(value) = ReadAny(lua, index);
    return;
  }
  if (*type.type == typeid(Callback<void()>) && lua_isfunction(lua, index)) {
    *static_cast<Callback<void()>*>(value) = ActionAt(lua, index);
    return;
  }
  if (const Handle* handle = HandleAt(lua, index)) {
    if (ReadHandle(*handle, type, value)) return;
    // An optional does not match a handle of what it contains. It goes on to its case below, which
    // reads the same handle as the inner type.
    if (type.kind != ValueKind::Optional) Fail(TypeNameOf(*handle->type->type) + " is no " + TypeNameOf(*type.type));
  }
  switch (type.kind) {
    case ValueKind::Bool:
      if (!lua_isboolean(lua, index)) WrongKind(lua, index, type);
      *static_cast<bool*>(value) = lua_toboolean(lua, index) != 0;
      return;
    case ValueKind::Int:
    case ValueKind::Enum:
      return ReadWhole(lua, index, type, value);
    case ValueKind::Float:
      *static_cast<float*>(value) = static_cast<float>(NumberAt(lua, index, type));
      return;
    case ValueKind::Double:
      *static_cast<double*>(value) = NumberAt(lua, index, type);
      return;
    case ValueKind::Json:
      static_cast<JsonText*>(value)->text = TextAt(lua, index);
      return;
    case ValueKind::Text:
      *static_cast<std::string*>(value) = TextAt(lua, index);
      return;
    case ValueKind::Blob: {
      const std::string text = TextAt(lua, index);
      static_cast<Bytes*>(value)->assign(text.begin(), text.end());
      return;
    }
    case ValueKind::Moment: {
      const auto moment = DateTime::Parse(TextAt(lua, index));
      if (!moment) Fail("This is no moment: " + TextAt(lua, index));
      *static_cast<DateTime*>(value) = *moment;
      return;
    }
    case ValueKind::Floats:
      return ReadFloats(lua, index, type, value);
    case ValueKind::List:
      return ReadList(lua, index, type, value);
    case ValueKind::Map:
      return ReadMap(lua, index, type, value);
    case ValueKind::Record:
      return ReadMembers(lua, index, type, value);
    case ValueKind::Pointer:
      // Without `add` there is no object to fill from a table, so such a pointer takes only
      // handles or nil.
      if (!type.add || !lua_istable(lua, index)) WrongKind(lua, index, type);
      return ReadMembers(lua, index, type, type.add(value));
    case ValueKind::Optional:
      return Read(lua, index, type.inner(), type.add(value));
    case ValueKind::Reference:
    case ValueKind::Other:
      WrongKind(lua, index, type);
  }
}

// Leaves one value on the stack or throws. A list becomes a new table, so `object.list[1] = 5`
// changes only that table until it is assigned back to the member; handles of maps and of records
// by value hold copies likewise.
void Push(lua_State* lua, const ValueType& type, const void* value) {
  const Nesting nesting(lua);
  void* const changeable = const_cast<void*>(value);  // the table's functions ask for it, and change nothing
  if (*type.type == typeid(Any)) return PushAny(lua, *static_cast<const Any*>(value));
  switch (type.kind) {
    case ValueKind::Bool:
      return lua_pushboolean(lua, *static_cast<const bool*>(value));
    case ValueKind::Int:
    case ValueKind::Enum:
      return lua_pushinteger(lua, type.toInt(value));
    case ValueKind::Float:
      return lua_pushnumber(lua, static_cast<double>(*static_cast<const float*>(value)));
    case ValueKind::Double:
      return lua_pushnumber(lua, *static_cast<const double*>(value));
    case ValueKind::Json: {
      const std::string& text = static_cast<const JsonText*>(value)->text;
      lua_pushlstring(lua, text.data(), text.size());
      return;
    }
    case ValueKind::Text: {
      const auto& text = *static_cast<const std::string*>(value);
      lua_pushlstring(lua, text.data(), text.size());
      return;
    }
    case ValueKind::Blob: {
      const auto& bytes = *static_cast<const Bytes*>(value);
      lua_pushlstring(lua, reinterpret_cast<const char*>(bytes.data()), bytes.size());
      return;
    }
    case ValueKind::Moment:
      lua_pushstring(lua, static_cast<const DateTime*>(value)->Text("yyyy/MM/dd HH:mm:ss.fff").c_str());
      return;
    case ValueKind::Floats:
      lua_newtable(lua);
      for (std::size_t i = 0; i * sizeof(float) < type.size; ++i) {
        lua_pushnumber(lua, static_cast<double>(static_cast<const float*>(value)[i]));
        lua_rawseti(lua, -2, static_cast<lua_Integer>(i + 1));
      }
      return;
    case ValueKind::List:
      lua_newtable(lua);
      for (std::size_t i = 0; i < type.count(value); ++i) {
        Push(lua, type.inner(), type.entry(changeable, i));
        lua_rawseti(lua, -2, static_cast<lua_Integer>(i + 1));
      }
      return;
    case ValueKind::Optional:
      if (type.count(value) == 0) return lua_pushnil(lua);
      return Push(lua, type.inner(), type.entry(changeable, 0));
    case ValueKind::Pointer:
      if (type.count(value) == 0) return lua_pushnil(lua);
      return PushHandle(lua, type, value);
    case ValueKind::Reference:
      // An object that goes after this leaves its handle behind, and using a member then fails in
      // ObjectOf.
      if (!type.refersTo(value)) return lua_pushnil(lua);
      return PushHandle(lua, type, value);
    case ValueKind::Map:
    case ValueKind::Record:
    case ValueKind::Other:
      return PushHandle(lua, type, value);
  }
}

void PushAny(lua_State* lua, const Any& value) {
  const Nesting nesting(lua);
  if (!value) return lua_pushnil(lua);
  if (const auto* plain = value.get<bool>()) return lua_pushboolean(lua, *plain);
  if (const auto* plain = value.get<int>()) return lua_pushinteger(lua, *plain);
  if (const auto* plain = value.get<std::int64_t>()) return lua_pushinteger(lua, *plain);
  if (const auto* plain = value.get<float>()) return lua_pushnumber(lua, static_cast<double>(*plain));
  if (const auto* plain = value.get<double>()) return lua_pushnumber(lua, *plain);
  if (const auto* text = value.get<std::string>()) return Push(lua, ValueTypeOf<std::string>(), text);
  if (const auto* list = value.get<std::vector<Any>>()) return Push(lua, ValueTypeOf<std::vector<Any>>(), list);
  if (const auto* map = value.get<Map<std::string, Any>>()) {
    lua_newtable(lua);
    for (const auto& [key, entry] : *map) {
      PushAny(lua, entry);
      lua_setfield(lua, -2, key.c_str());
    }
    return;
  }
  // Other contents go out as a handle on an Any, which ReadAny gives back as it is, so scripts can
  // pass on what they cannot look into.
  PushHandle(lua, ValueTypeOf<Any>(), &value);
}

Any ReadAny(lua_State* lua, int at) {
  const Nesting nesting(lua);
  const int index = lua_absindex(lua, at);
  if (const Handle* handle = HandleAt(lua, index)) {
    if (*handle->type->type == typeid(Any)) return *static_cast<const Any*>(handle->value);
    Fail("A value of " + TypeNameOf(*handle->type->type) + " cannot be handed on without its type");
  }
  switch (lua_type(lua, index)) {
    case LUA_TBOOLEAN:
      return lua_toboolean(lua, index) != 0;
    case LUA_TSTRING:
      return TextAt(lua, index);
    case LUA_TNUMBER: {
      // Lua keeps floats apart: 3.0 comes out as a double, 3 as an int, and 3000000000, which does
      // not survive the cast, as std::int64_t.
      if (!lua_isinteger(lua, index)) return lua_tonumber(lua, index);
      const std::int64_t number = lua_tointeger(lua, index);
      if (number == static_cast<int>(number)) return static_cast<int>(number);
      return number;
    }
    case LUA_TTABLE: {
      // The length decides: {1, 2} becomes a list, {a = 1} a map, and {} an empty map, even if it
      // was pushed as an empty list. Of a mixed table such as {1, a = 2} only the list part is
      // read.
      if (lua_rawlen(lua, index) > 0) {
        std::vector<Any> list;
        ReadList(lua, index, ValueTypeOf<std::vector<Any>>(), &list);
        return list;
      }
      Map<std::string, Any> map;
      ReadMap(lua, index, ValueTypeOf<Map<std::string, Any>>(), &map);
      return map;
    }
    case LUA_TNIL:
    case LUA_TNONE:
      return {};
    default:
      Fail(std::string("A ") + luaL_typename(lua, index) + " cannot leave the script");
  }
}

Tracked* ObjectAt(lua_State* lua, int index) {
  const Handle* handle = HandleAt(lua, index);
  return handle && handle->type->kind == ValueKind::Reference ? handle->type->refersTo(handle->value) : nullptr;
}

bool PushOperation(lua_State* lua, std::string_view owner, std::string_view operation) {
  HookSlot* const slot = HookSlot::Find(owner, operation);
  // A slot with nothing to call it by counts as none. Nothing is pushed then, so Index can go on
  // looking.
  if (!slot || !slot->invoke()) return false;
  lua_pushlightuserdata(lua, slot);
  lua_pushcclosure(lua, &Guarded<CallSlot>, 1);
  return true;
}

bool PushClassValue(lua_State* lua, std::string_view owner, std::string_view name) {
  const ClassValue* const found = ClassValue::Find(owner, name);
  if (found) Push(lua, *found->type, found->place());
  return found != nullptr;
}

bool SetClassValue(lua_State* lua, int index, std::string_view owner, std::string_view name) {
  const ClassValue* const found = ClassValue::Find(owner, name);
  if (!found || !found->isVariable) return false;
  // Read into a value of its own first, so a failure leaves the class's value alone.
  const Owned value = Make(*found->type);
  Read(lua, index, *found->type, value.get());
  found->type->copy(found->place(), value.get());
  return true;
}

void OpenValues(lua_State* lua) {
  // Kept in the registry under HandleName, where PushHandle and HandleAt find it; each Lua state
  // needs its own.
  luaL_newmetatable(lua, HandleName);
  const luaL_Reg functions[] = {
      {"__index", &Guarded<Index>}, {"__newindex", &Guarded<SetIndex>}, {"__len", &Guarded<Length>},
      {"__pairs", &Guarded<Pairs>}, {"__eq", &Guarded<Same>},           {"__tostring", &Guarded<Name>},
      {"__gc", &Guarded<Free>},     {"__call", &Guarded<CallAction>},   {nullptr, nullptr},
  };
  luaL_setfuncs(lua, functions, 0);
  lua_pushboolean(lua, 0);
  lua_setfield(lua, -2, "__metatable");  // out of the scripts' reach
  lua_pop(lua, 1);
}

}  // namespace engine::lua

namespace engine {

void ScriptCall::Take(int index, const ValueType& type, void* value) const {
  lua::Read(static_cast<lua_State*>(m_state), index, type, value);
}

void ScriptCall::Give(const ValueType& type, const void* value) {
  lua::Push(static_cast<lua_State*>(m_state), type, value);
  // Push leaves one value each time, so this count matches what lies on the stack.
  ++m_results;
}

}  // namespace engine
