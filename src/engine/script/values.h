// Values of the game in Lua, by their field tables. Inside the script module only.
#pragma once

#include <lua.hpp>

#include <exception>
#include <string>

#include "engine/callback.h"
#include "engine/fields.h"

namespace engine::lua {

// To be called where Lua catches errors. What cannot cross is thrown.
void Push(lua_State* lua, const ValueType& type, const void* value);
void Read(lua_State* lua, int index, const ValueType& type, void* value);
void PushAny(lua_State* lua, const Any& value);
Any ReadAny(lua_State* lua, int index);
std::string TextAt(lua_State* lua, int index);

// A script's function as an action of the game's, as long as the script is there.
Callback<void()> ActionAt(lua_State* lua, int index);

// Prepares the handles of records, maps and components.
void OpenValues(lua_State* lua);
// The tracked object of a handle, or null.
Tracked* ObjectAt(lua_State* lua, int index);
// An operation of a class that has a slot, as a function; false when there is none.
bool PushOperation(lua_State* lua, std::string_view owner, std::string_view operation);
// The same for a class-wide value, and for setting it to what stands at this index.
bool PushClassValue(lua_State* lua, std::string_view owner, std::string_view name);
bool SetClassValue(lua_State* lua, int index, std::string_view owner, std::string_view name);

// A function of ours as Lua knows them: an exception becomes a Lua error. `Run` also notes which of the script's
// threads is running.
int RunGuarded(lua_State* lua, int (*function)(lua_State*));
template <int (*function)(lua_State*)>
int Guarded(lua_State* lua) {
  return RunGuarded(lua, function);
}

}  // namespace engine::lua
