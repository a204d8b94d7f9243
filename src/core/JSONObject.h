// The game's JSON tree, for tables, saved records and the answers of bridges. A JSONObject refers to its node: a copy
// is the same node. Scalars keep the text of their source and are converted when read, with a default in place of a
// failure, so that `row["t1"].i()` is 0 when there is no "t1". For typed records see U::parse.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/values.h"

namespace game {
using namespace engine;

class JSONObject {
 public:
  enum class Type { ARRAY, OBJECT, STRING, VALUE, EMPTY };

  JSONObject();  // a new EMPTY node
  // Throws when the text ends too early; wrong characters only end the list or object in which they stand.
  explicit JSONObject(std::string_view text);
  // Reads one value from `pos` on, which then stands behind it and the white space that follows.
  JSONObject(std::string_view text, std::size_t& pos);
  void Parsing(std::string_view text, std::size_t& pos);  // the same into this node

  static JSONObject arr();
  static JSONObject obj();
  static JSONObject MakeString(std::string_view text);
  static JSONObject MakeValue(std::int64_t number);

  Type type() const;
  // A member or an element; a new EMPTY node when there is none.
  JSONObject operator[](std::string_view key) const;
  JSONObject operator[](int index) const;
  // The same, but absent when this is no OBJECT.
  std::optional<JSONObject> GetField(std::string_view key) const;
  bool IsExists(std::string_view key) const;
  // The elements, or the members' values.
  std::vector<JSONObject> list() const;
  std::vector<JSONObject> GetList(std::string_view key) const { return (*this)[key].list(); }

  std::string str() const;  // null reads as the empty text
  int i() const;            // 12.9 reads as 12
  std::int64_t l() const;   // 12.9 reads as 0
  float f() const;
  double n() const;
  bool b() const;  // "true", a number other than 0, or any other text

  // These turn the node into an ARRAY or an OBJECT, which drops what it was before.
  void UseArray() { Become(Type::ARRAY); }
  void UseObject() { Become(Type::OBJECT); }
  void Add(JSONObject element);
  void SetField(std::string_view key, JSONObject value);
  void SetField(std::string_view key, bool value);
  void SetField(std::string_view key, int value) { SetField(key, static_cast<std::int64_t>(value)); }
  void SetField(std::string_view key, std::int64_t value) { SetField(key, MakeValue(value)); }
  void SetField(std::string_view key, double value);
  void SetField(std::string_view key, std::string_view value) { SetField(key, MakeString(value)); }
  void SetField(std::string_view key, const std::string& value) { SetField(key, MakeString(value)); }
  void SetField(std::string_view key, const char* value) { SetField(key, MakeString(value)); }
  void SetField(std::string_view key, DateTime value) { SetField(key, value.Text()); }

  std::string LogAllKeys() const;  // "[a,b,]", or "nokeys" for what is no OBJECT
  std::string ToString() const;
  std::string ToStringFormat() const;  // indented

  // The steps of reading. Each gives the place behind what it has read, or the text's length when that had no end; then
  // nothing has been read.
  static std::size_t EatSpace(std::string_view text, std::size_t pos);
  static std::size_t ReadName(std::string_view text, std::size_t pos,
                              std::string& name);  // passes over what isn't quoted
  static std::size_t ReadStringValue(std::string_view text, std::size_t pos,
                                     std::string& str);  // from behind the quote
  static std::size_t ReadNotStringValue(std::string_view text, std::size_t pos, std::string& str);
  static std::string DecodeJsonEscape(const std::string& input);
  // Whatever could end the text or is no ASCII is written as its code.
  static std::string EncodeJsonEscape(std::string_view input);

 private:
  struct Node;
  class Parser;
  explicit JSONObject(Type type, std::string text = "");
  void Become(Type type);
  void Print(std::string& out, std::size_t depth, bool readable) const;

  std::shared_ptr<Node> m_node;
};

namespace Json {
using Value = ::game::JSONObject;
}

}  // namespace game
