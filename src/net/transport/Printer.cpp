/*
 * Walks an object through its class description and appends its members to one text. Iterate goes
 * over the fields, Member unwraps each value and picks its form, and Nested returns to Iterate for
 * a record inside. Members that hold nothing leave no trace. Text and indent are kept in the
 * printer, so a second Print on it must wait until the first is done.
 */
#include "net/transport/Printer.h"

#include "engine/json.h"
#include "engine/text.h"

namespace game {

namespace {

// Line breaks and quotes are escaped so that a text stays on one log line: a"b becomes "a\"b". An
// enum value without a name falls through to JSON.
std::string ValueText(const ValueType& type, const void* value) {
  if (type.kind == ValueKind::Text) {
    std::string text = Text::Replace(*static_cast<const std::string*>(value), "\n", "\\n");
    text = Text::Replace(text, "\r", "\\r");
    return '"' + Text::Replace(text, "\"", "\\\"") + '"';
  }
  if (type.kind == ValueKind::Enum && type.names) {
    if (const std::string* name = type.names->nameOf(static_cast<int>(type.toInt(value)))) return *name;
  }
  return engine::detail::WriteJson(type, value);
}

// What stands in an optional or behind a pointer; null when there is nothing.
const void* Inside(const ValueType*& type, const void* value) {
  // Optionals may be nested, so the loop peels them all and moves type along with value. A pointer
  // is followed once and type stays Pointer, which is how IsMessage still recognises it.
  while (type->kind == ValueKind::Optional) {
    if (type->count(value) == 0) return nullptr;
    value = type->entry(const_cast<void*>(value), 0);
    type = &type->inner();
  }
  if (type->kind != ValueKind::Pointer) return value;
  return type->count(value) == 0 ? nullptr : type->entry(const_cast<void*>(value), 0);
}

bool IsMessage(const ValueType& type) { return type.kind == ValueKind::Pointer || type.kind == ValueKind::Record; }

}  // namespace

std::string Printer::Print(const ClassType& type, const void* object) {
  _builder.clear();
  _indend.clear();
  Iterate(type, object);
  return _builder;
}

void Printer::Iterate(const ClassType& type, const void* object) {
  for (const Field& field : type.fields) {
    field.Read(object, [&](const void* value) { Member(field.name, *field.type, value); });
  }
}

void Printer::Member(const std::string& name, const ValueType& given, const void* value) {
  const ValueType* type = &given;
  value = Inside(type, value);
  if (!value) return;
  if (type->kind != ValueKind::List) {
    BeginLine();
    _builder += name;
    // On a single line, a record Pos with a member x of 1 reads "Pos{x: 1 }".
    if (IsMessage(*type)) {
      Nested("{", type->record(), value, "}");
    } else {
      _builder += ": " + ValueText(*type, value) + " ";
    }
    return EndLine();
  }
  // The name is repeated for each element: Ids with 5 and 7 gives "Ids: 5 Ids: 7 ". An empty list
  // prints nothing, and elements that hold nothing are skipped.
  for (std::size_t i = 0; i < type->count(value); ++i) {
    const ValueType* inner = &type->inner();
    const void* element = Inside(inner, type->entry(const_cast<void*>(value), i));
    if (!element) continue;
    BeginLine();
    _builder += name;
    if (IsMessage(*inner)) {
      EndLine();
      Nested("{ ", inner->record(), element, "} ");
    } else {
      _builder += ": " + ValueText(*inner, element) + " ";
    }
    EndLine();
  }
}

void Printer::Nested(std::string_view open, const ClassType& type, const void* object, std::string_view close) {
  PrintLine(open);
  _indend += '\t';
  Iterate(type, object);
  _indend.pop_back();
  PrintLine(close);
}

void Printer::BeginLine() {
  if (!SingleLineMode) _builder += _indend;
}

void Printer::EndLine() {
  if (!SingleLineMode) _builder += '\n';
}

void Printer::PrintLine(std::string_view text) {
  BeginLine();
  _builder += text;
  EndLine();
}

}  // namespace game
