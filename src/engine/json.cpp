/*
 * Converts between JSON text and values, guided by their ValueType descriptions instead of code
 * for each class. ReadJson parses the text and Read descends by kind, calling itself for entries
 * and ReadRecord for fields; Write and WriteRecord go the same way and append to one string.
 * Problems in reading travel up as exceptions, gain the field names on their way, and end in
 * ReadJson as a log entry and false. WriteJson catches nothing, so its caller gets what writing
 * throws.
 */
#include "engine/json.h"

#include <memory>
#include <nlohmann/json.hpp>

#include "engine/log.h"
#include "engine/system/codec.h"
#include "engine/text.h"

namespace engine {

namespace {

using Json = nlohmann::ordered_json;  // keeps the order of members, as Map does
using Holder = std::unique_ptr<void, void (*)(void*)>;

// Pairs the value with the type's own free function, so it is released even when a read throws.
Holder NewValue(const ValueType& type) { return {type.make(), type.free}; }

[[noreturn]] void WrongShape(const ValueType& type, const Json& json) {
  throw std::runtime_error(TypeNameOf(*type.type) + " cannot be read from " + json.type_name());
}

// Lenient about how a number is spelled: true and false count as 1 and 0, a text is parsed, and an
// empty text is 0. Null, arrays, objects and other texts throw.
double NumberOf(const ValueType& type, const Json& json) {
  if (json.is_number()) return json.get<double>();
  if (json.is_boolean()) return json.get<bool>() ? 1 : 0;
  if (json.is_string()) {
    const std::string& text = json.get_ref<const std::string&>();
    if (text.empty()) return 0;
    if (const auto number = Text::ToDouble(text)) return *number;
  }
  WrongShape(type, json);
}

std::int64_t WholeOf(const ValueType& type, const Json& json) {
  // Values above the signed range keep their bits and turn negative: 18446744073709551615 becomes
  // -1. Write reverses this for unsigned types.
  if (json.is_number_unsigned()) return static_cast<std::int64_t>(json.get<std::uint64_t>());
  if (json.is_number_integer()) return json.get<std::int64_t>();
  if (json.is_string()) {
    const std::string& text = json.get_ref<const std::string&>();
    if (const auto number = Text::ToInt(text)) return *number;
    // Names are tried only after the text has failed as a whole number, so an enum can be given
    // either way.
    if (type.names && type.names->valueOf(text)) return *type.names->valueOf(text);
  }
  const double number = NumberOf(type, json);
  // Beyond about 9.22e18 the cast would be undefined. Written as a negation so that NaN, which
  // fails both comparisons, is refused too. Fractions within the range are cut: 2.7 becomes 2.
  if (!(number > -9.2e18 && number < 9.2e18)) WrongShape(type, json);
  return static_cast<std::int64_t>(number);
}

// An exact name wins; otherwise the first member that differs only in case is taken. Expects an
// object, which the callers of ReadRecord check beforehand.
const Json* MemberOf(const Json& json, const std::string& name) {
  const auto exact = json.find(name);
  if (exact != json.end()) return &*exact;
  for (auto member = json.begin(); member != json.end(); ++member) {
    if (Text::SameWithoutCase(member.key(), name)) return &member.value();
  }
  return nullptr;
}

void Read(const ValueType& type, void* value, const Json& json);

// How each kind of JSON value stands in an Any.
Any ReadAny(const Json& json) {
  if (json.is_boolean()) return json.get<bool>();
  if (json.is_string()) return json.get<std::string>();
  if (json.is_number_integer()) {
    const auto number = json.get<std::int64_t>();
    // The smallest fitting type is chosen, and code that asks the Any for a type must know it: 5
    // is held as int, 3000000000 as std::int64_t.
    if (number == static_cast<int>(number)) return static_cast<int>(number);
    return number;
  }
  if (json.is_number()) return json.get<double>();
  if (json.is_array()) {
    std::vector<Any> list;
    for (const Json& entry : json) list.push_back(ReadAny(entry));
    return list;
  }
  if (!json.is_object()) return {};
  Map<std::string, Any> map;
  for (auto member = json.begin(); member != json.end(); ++member) map.Set(member.key(), ReadAny(member.value()));
  return map;
}

void ReadRecord(const ClassType& type, void* record, const Json& json) {
  for (const Field& field : type.fields) {
    const Json* member = MemberOf(json, field.name);
    // A field without a member keeps the value it had, and members without a field are ignored.
    // Defaults set before reading therefore survive.
    if (!member) continue;
    try {
      if (field.isMember()) {
        Read(*field.type, field.in(record), *member);
      } else {
        field.Change(record, [&](void* value) { Read(*field.type, value, *member); });
      }
    } catch (const std::exception& failure) {
      // Each level puts its field in front, so a failure in a nested record reads like "outer:
      // inner: reason". Positions in lists are not part of it.
      throw std::runtime_error(field.name + ": " + failure.what());
    }
  }
}

// JSON keys are always texts. Other key types are read as if from a JSON string, so "12" becomes
// the number 12 for a whole-number key and an enum key may be a name.
void ReadKey(const ValueType& type, void* key, const std::string& text) {
  if (type.kind == ValueKind::Text) {
    *static_cast<std::string*>(key) = text;
  } else {
    Read(type, key, Json(text));
  }
}

void Read(const ValueType& type, void* value, const Json& json) {
  // Must come before the test for null: an Any takes null as an empty Any, and its kind has no
  // case of its own below.
  if (*type.type == typeid(Any)) {
    *static_cast<Any*>(value) = ReadAny(json);
    return;
  }
  if (json.is_null()) {
    // For a type without a clear function, null leaves the value as it was.
    if (type.clear) type.clear(value);
    return;
  }
  switch (type.kind) {
    // The words are tested first because NumberOf would refuse them. Everything else goes by
    // number, so "1" and 2 are true, and "0" is false.
    case ValueKind::Bool:
      *static_cast<bool*>(value) = json.is_string() && json == "true"    ? true
                                   : json.is_string() && json == "false" ? false
                                                                         : NumberOf(type, json) != 0;
      return;
    case ValueKind::Int:
    case ValueKind::Enum: {
      const std::int64_t number = WholeOf(type, json);
      type.fromInt(value, number);
      // Reading the stored number back shows whether it was cut: 300 in an unsigned byte comes
      // back as 44 and is refused. Eight-byte types hold all 64 bits and need no test.
      const bool fits = type.size == 8 || type.toInt(value) == number;
      if (!fits) WrongShape(type, json);
      return;
    }
    case ValueKind::Float:
      *static_cast<float*>(value) = static_cast<float>(NumberOf(type, json));
      return;
    case ValueKind::Double:
      *static_cast<double*>(value) = NumberOf(type, json);
      return;
    case ValueKind::Text:
      // Numbers and booleans are accepted as their JSON text, so 5 becomes "5"; only arrays and
      // objects are refused.
      if (json.is_structured()) WrongShape(type, json);
      *static_cast<std::string*>(value) = json.is_string() ? json.get<std::string>() : json.dump();
      return;
    case ValueKind::Moment:
      if (!json.is_string()) WrongShape(type, json);
      *static_cast<DateTime*>(value) = DateTime::Parse(json.get_ref<const std::string&>()).value_or(DateTime());
      return;
    case ValueKind::Blob: {
      const auto bytes = json.is_string() ? Codec::FromBase64(json.get_ref<const std::string&>()) : std::nullopt;
      if (!bytes) WrongShape(type, json);
      *static_cast<Bytes*>(value) = *bytes;
      return;
    }
    case ValueKind::Json:
      // Keeps the subtree as text without interpreting it. It is written anew in compact form, so
      // spacing may differ from the source.
      static_cast<JsonText*>(value)->text = json.dump();
      return;
    case ValueKind::Floats: {
      // The storage is a fixed block, so the count must match exactly: 12 bytes take three
      // numbers, no more and no fewer.
      if (!json.is_array() || json.size() * sizeof(float) != type.size) WrongShape(type, json);
      for (std::size_t i = 0; i < json.size(); ++i) static_cast<float*>(value)[i] = json[i].get<float>();
      return;
    }
    case ValueKind::List:
      if (!json.is_array()) WrongShape(type, json);
      // The entries replace the old ones; without this they would be added to the list the value
      // already holds.
      type.clear(value);
      for (const Json& entry : json) Read(type.inner(), type.add(value), entry);
      return;
    case ValueKind::Map:
      if (!json.is_object()) WrongShape(type, json);
      type.clear(value);
      for (auto member = json.begin(); member != json.end(); ++member) {
        const Holder key = NewValue(type.key());
        ReadKey(type.key(), key.get(), member.key());
        Read(type.inner(), type.put(value, key.get()), member.value());
      }
      return;
    case ValueKind::Record:
      if (!json.is_object()) WrongShape(type, json);
      return ReadRecord(type.record(), value, json);
    case ValueKind::Pointer:
      if (!json.is_object()) WrongShape(type, json);
      return ReadRecord(type.record(), type.add(value), json);
    case ValueKind::Optional:
      return Read(type.inner(), type.add(value), json);
    case ValueKind::Reference:
    // These kinds are left untouched, and reading them is no error. An Any never gets here, as it
    // was handled at the top.
    case ValueKind::Other:
      return;
  }
}

void Write(const ValueType& type, const void* value, std::string& out);

void WriteRecord(const ClassType& type, const void* record, std::string& out) {
  out += '{';
  for (const Field& field : type.fields) {
    if (&field != &type.fields.front()) out += ',';
    out += JsonQuoted(field.name) + ":";
    field.Read(record, [&](const void* value) { Write(*field.type, value, out); });
  }
  out += '}';
}

template <class T>
void WriteNumber(T value, std::string& out) {
  // The first test finds NaN. The second finds infinity, since infinity minus itself is NaN and so
  // differs from 0.
  if (value != value || value - value != 0) {
    out += '0';  // JSON has no form for these
    return;
  }
  out += Text::Exact(value);
}

// Writes the value if it has this type.
template <class T>
bool WriteAs(const Any& any, std::string& out) {
  const T* value = any.get<T>();
  if (value) Write(ValueTypeOf<T>(), value, out);
  return value != nullptr;
}
template <class... T>
bool WriteAsOne(const Any& any, std::string& out) {
  // Stops at the first type that matches, so at most one of them writes.
  return (WriteAs<T>(any, out) || ...);
}

// The list holds every type that ReadAny can produce, so what was read into an Any can be written
// again. A type outside the list throws; supporting another one means adding it here.
void WriteAny(const Any& any, std::string& out) {
  using Texts = Map<std::string, std::string>;
  if (any.empty()) {
    out += "null";
  } else if (!WriteAsOne<std::string, int, bool, std::int64_t, std::uint32_t, float, double, Bytes, JsonText,
                         std::vector<Any>, Map<std::string, Any>, std::vector<int>, std::vector<std::string>, Texts>(
                 any, out)) {
    throw std::runtime_error(TypeNameOf(any.type()) + " has no JSON form");
  }
}

void Write(const ValueType& type, const void* value, std::string& out) {
  // entry and each take a mutable pointer; the value is only read through it here.
  void* mutableValue = const_cast<void*>(value);
  switch (type.kind) {
    case ValueKind::Bool:
      out += *static_cast<const bool*>(value) ? "true" : "false";
      return;
    case ValueKind::Int:
    case ValueKind::Enum: {
      const std::int64_t number = type.toInt(value);
      // toInt hands over unsigned values in a signed number, so they are cast back: -1 from a
      // 64-bit unsigned type is written as 18446744073709551615.
      out += type.isSigned ? std::to_string(number) : std::to_string(static_cast<std::uint64_t>(number));
      return;
    }
    case ValueKind::Float:
      return WriteNumber(*static_cast<const float*>(value), out);
    case ValueKind::Double:
      return WriteNumber(*static_cast<const double*>(value), out);
    case ValueKind::Text:
      out += JsonQuoted(*static_cast<const std::string*>(value));
      return;
    case ValueKind::Moment:
      out += JsonQuoted(static_cast<const DateTime*>(value)->Text());
      return;
    case ValueKind::Blob:
      out += JsonQuoted(Codec::ToBase64(*static_cast<const Bytes*>(value)));
      return;
    case ValueKind::Json:
      if (!*static_cast<const JsonText*>(value)) break;
      // Goes in as it stands, without a check, so the text must be valid JSON in itself.
      out += static_cast<const JsonText*>(value)->text;
      return;
    case ValueKind::Floats:
      for (std::size_t i = 0; i * sizeof(float) < type.size; ++i) {
        // The opening bracket comes with the first number, so this counts on a block of at least
        // one float.
        out += i == 0 ? '[' : ',';
        WriteNumber(static_cast<const float*>(value)[i], out);
      }
      out += ']';
      return;
    case ValueKind::List:
      out += '[';
      for (std::size_t i = 0; i < type.count(value); ++i) {
        if (i > 0) out += ',';
        Write(type.inner(), type.entry(mutableValue, i), out);
      }
      out += ']';
      return;
    case ValueKind::Map: {
      out += '{';
      bool first = true;
      type.each(mutableValue, [&](const void* key, void* entry) {
        if (!std::exchange(first, false)) out += ',';
        std::string name;
        Write(type.key(), key, name);
        // A JSON key must be a string. Text keys arrive quoted from Write, while a number such as
        // 12 gets its quotes here; ReadKey undoes both.
        out += name.starts_with('"') ? name : '"' + name + '"';
        out += ':';
        Write(type.inner(), entry, out);
      });
      out += '}';
      return;
    }
    case ValueKind::Record:
      return WriteRecord(type.record(), value, out);
    case ValueKind::Pointer:
      if (type.count(value) == 0) break;
      return WriteRecord(type.record(), type.entry(mutableValue, 0), out);
    case ValueKind::Optional:
      if (type.count(value) == 0) break;
      return Write(type.inner(), type.entry(mutableValue, 0), out);
    case ValueKind::Other:
      if (*type.type == typeid(Any)) return WriteAny(*static_cast<const Any*>(value), out);
      break;
    case ValueKind::Reference:
      break;
  }
  // Reached by every case that breaks: empty pointers and optionals, references, a JsonText that
  // tests false, and other types without a form.
  out += "null";
}

}  // namespace

bool detail::ReadJson(std::string_view text, const ValueType& type, void* value) {
  text = Text::Trim(text);
  // A byte order mark is not white space to the parser's caller, so it is removed by hand; a text
  // with nothing else counts as empty.
  if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
  if (text.empty()) return false;
  try {
    int depth = 0;
    const Json json = Json::parse(text, [&depth](int level, Json::parse_event_t, Json&) {
      depth = level;
      // Read calls itself for each level, so a limit on the depth also limits the stack it uses.
      // Throwing from the callback ends the parse at once.
      if (level > 200) throw std::runtime_error("nested too deeply");
      return true;
    });
    // Like an empty text, a bare null returns false without a log entry and leaves the value
    // alone.
    if (json.is_null()) return false;
    // A text that fails half-way leaves nothing behind.
    if (type.copy && type.make) {
      const Holder fresh = NewValue(type);
      // The copy starts from the caller's value, not from a blank one, because members absent from
      // the text must keep what they held. Types that lack copy or make are filled in place below,
      // where a failure can leave a part behind.
      type.copy(fresh.get(), value);
      Read(type, fresh.get(), json);
      type.copy(value, fresh.get());
    } else {
      Read(type, value, json);
    }
    return true;
  } catch (const std::exception& failure) {
    Log::Error("JSON for " + TypeNameOf(*type.type) + ": " + failure.what());
    return false;
  }
}

std::string detail::WriteJson(const ValueType& type, const void* value) {
  std::string out;
  Write(type, value, out);
  return out;
}

// Broken bytes would cost the whole text: nobody reads it then.
std::string JsonQuoted(std::string_view text) {
  // With the replace handler, invalid UTF-8 becomes the replacement character, where the default
  // handler would throw. The -1 keeps the output on one line, and false leaves characters beyond
  // ASCII unescaped.
  return Json(text).dump(-1, ' ', false, Json::error_handler_t::replace);
}

// Gives a form for reading by eye, not JSON: names and Text fields stand without quotes, as in
// {name=Bob, count=3}.
std::string Dump(const ClassType& type, const void* object) {
  std::string text;
  for (const Field& field : type.fields) {
    // An empty text marks the first field, which opens the brace; with no fields it stays empty
    // and the result is "{}".
    text += (text.empty() ? "{" : ", ") + field.name + "=";
    field.Read(object, [&](const void* value) {
      const bool plain = field.type->kind == ValueKind::Text;
      text += plain ? *static_cast<const std::string*>(value) : detail::WriteJson(*field.type, value);
    });
  }
  return text.empty() ? "{}" : text + "}";
}

}  // namespace engine
