/*
 * Turns the text of a layout attribute into a value whose type is known only at run time.
 * ReadLayoutText picks a reader by the type's kind and writes through an untyped pointer, so value
 * must point at an object of just that type. Lists and optionals come back to it with their inner
 * type. Text that does not fit ends in a std::runtime_error, and the target may already be changed
 * by then.
 */
#include "engine/layout/text.h"

#include <limits>

#include "engine/math.h"
#include "engine/resources.h"
#include "engine/text.h"

namespace engine {

namespace {

using std::string;
using std::string_view;

[[noreturn]] void Refuse(string_view text, string_view wanted) {
  throw std::runtime_error("\"" + string(text) + "\" is no " + string(wanted));
}

double NumberOf(string_view text) {
  const auto number = Text::ToDouble(text);
  if (!number) Refuse(text, "number");
  return *number;
}

// Writes first, then reads the value back: a number the field cannot hold comes back different and
// is refused. This spares a range table for each integer size.
void ReadWhole(const ValueType& type, void* value, string_view text) {
  const auto number = Text::ToInt(text);
  if (!number) Refuse(text, "whole number");
  type.fromInt(value, *number);
  if (type.toInt(value) != *number) Refuse(text, "number of this size");
}

void ReadEnum(const ValueType& type, void* value, string_view text) {
  if (!type.names) return ReadWhole(type, value, text);
  const int* number = type.names->valueOf(text);
  if (!number) Refuse(text, type.names->name + " (" + Text::Join(type.names->names, ", ") + ")");
  type.fromInt(value, *number);
}

// A colour is one hex word and is handled before the words are parsed as numbers, which FF8800
// would fail.
void ReadFloats(const ValueType& type, void* value, string_view text) {
  const std::vector<string> words = LayoutWords(text);
  if (*type.type == typeid(Color)) {
    const auto color = words.size() == 1 ? Color::FromHex(words[0]) : std::nullopt;
    if (!color) Refuse(text, "colour such as FF8800 or FF880080");
    *static_cast<Color*>(value) = *color;
    return;
  }
  std::vector<float> numbers;
  for (const string& word : words) numbers.push_back(static_cast<float>(NumberOf(word)));
  if (*type.type == typeid(Quat)) {
    // A lone angle goes to the third place, so "45" reads as 0 0 45.
    if (numbers.size() == 1) numbers = {0, 0, numbers[0]};
    if (numbers.size() != 3) Refuse(text, "turn of one or three angles");
    *static_cast<Quat*>(value) = Math::FromEuler({numbers[0], numbers[1], numbers[2]});
    return;
  }
  // The number of parts follows from the size, so the type must consist of floats only. With three
  // parts, "2" becomes 2 2 2 and "5 6" becomes 5 6 0, while four numbers are refused.
  const std::size_t count = type.size / sizeof(float);
  if (numbers.size() == 1) numbers.resize(count, numbers[0]);
  if (count == 3 && numbers.size() == 2) numbers.push_back(0);
  if (numbers.size() != count) Refuse(text, "list of " + std::to_string(count) + " numbers");
  std::ranges::copy(numbers, static_cast<float*>(value));
}

// Decides how ReadList splits: these inner types never contain a space, so white space can part
// them too.
bool IsOneWord(const ValueType& type) {
  switch (type.kind) {
    case ValueKind::Bool:
    case ValueKind::Int:
    case ValueKind::Float:
    case ValueKind::Double:
    case ValueKind::Enum:
      return true;
    default:
      return *type.type == typeid(Color);
  }
}

void ReadList(const ValueType& type, void* value, string_view text) {
  // Emptied first, so the text replaces earlier entries, and blank text gives an empty list.
  type.clear(value);
  const ValueType& inner = type.inner();
  if (Text::Trim(text).empty()) return;
  // "1 2 3" makes three numbers, but a list of texts or vectors splits at commas only: "first
  // text, second text" makes two entries.
  for (const string& part : IsOneWord(inner) ? LayoutWords(text) : Text::Split(text, ",")) {
    ReadLayoutText(inner, type.add(value), Text::Trim(part));
  }
}

void ReadResource(const ValueType& type, void* value, string_view path) {
  const std::type_info& kind = *type.record().type;
  if (!Resources::Reads(kind)) throw std::runtime_error("needs a nested element");
  if (path.empty()) return type.clear(value);
  const Ptr<Resource> resource = Resources::LoadAny(path, kind);
  if (!resource) throw std::runtime_error("there is no " + type.record().name + " \"" + string(path) + "\"");
  // Shares ownership with the resource but stores the address of the whole object, which can
  // differ from that of its Resource base.
  type.share(value, std::shared_ptr<void>(resource.shared(), dynamic_cast<void*>(resource.get())));
}

}  // namespace

std::vector<string> LayoutWords(string_view text) {
  // The last word is the one being built. A separator opens a new word only if that one has
  // letters, so "1, 2" gives two words, and an empty one left at the end is dropped.
  std::vector<string> words(1);
  for (char c : text) {
    if (c != ' ' && c != ',' && c != '\t' && c != '\n' && c != '\r') {
      words.back() += c;
    } else if (!words.back().empty()) {
      words.emplace_back();
    }
  }
  if (words.back().empty()) words.pop_back();
  return words;
}

void ReadLayoutText(const ValueType& type, void* value, string_view text) {
  switch (type.kind) {
    case ValueKind::Bool:
      if (text != "true" && text != "false") Refuse(text, "true or false");
      *static_cast<bool*>(value) = text == "true";
      return;
    case ValueKind::Int:
      return ReadWhole(type, value, text);
    case ValueKind::Enum:
      return ReadEnum(type, value, text);
    case ValueKind::Float:
      *static_cast<float*>(value) = static_cast<float>(NumberOf(text));
      return;
    case ValueKind::Double:
      *static_cast<double*>(value) = NumberOf(text);
      return;
    case ValueKind::Text:
      *static_cast<string*>(value) = text;
      return;
    case ValueKind::Moment: {
      const auto moment = DateTime::Parse(text);
      if (!moment) Refuse(text, "moment such as 2024-03-07 12:00:00");
      *static_cast<DateTime*>(value) = *moment;
      return;
    }
    case ValueKind::Floats:
      return ReadFloats(type, value, text);
    case ValueKind::List:
      return ReadList(type, value, text);
    case ValueKind::Pointer:
      return ReadResource(type, value, text);
    case ValueKind::Optional:
      // add supplies the place for the inner value, which is then read from the same text.
      return ReadLayoutText(type.inner(), type.add(value), text);
    case ValueKind::Map:
    case ValueKind::Record:
      throw std::runtime_error("needs a nested element");
    default:
      throw std::runtime_error("cannot be set in a file");
  }
}

}  // namespace engine
