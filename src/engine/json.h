// Records and other values as JSON, by their field tables.
//
// Reading: names match exactly, else without regard to case; a missing member keeps its default and an unknown one is
// ignored. An empty text and null give nothing, and so does a text that cannot be read, which is logged.
// Writing: all members in the order of the field table, compact, what is absent as null.
// An Any takes every JSON value (texts, bool, int, std::int64_t, double, std::vector<Any>, Map<std::string, Any>) and
// is written by the type it holds; a record in it has to be JSON text already.
#pragma once

#include <string>
#include <string_view>

#include "engine/fields.h"

namespace engine {

namespace detail {
bool ReadJson(std::string_view text, const ValueType& type, void* value);
std::string WriteJson(const ValueType& type, const void* value);
}  // namespace detail

// A new record, or none.
template <class T>
Ptr<T> FromJson(std::string_view text) {
  Ptr<T> record = Ptr<T>::New();
  return detail::ReadJson(text, ValueTypeOf<T>(), record.get()) ? record : nullptr;
}
// Into a value that is there; false and unchanged members when the text cannot be read.
template <class T>
bool ReadJson(std::string_view text, T& value) {
  return detail::ReadJson(text, ValueTypeOf<T>(), &value);
}
template <class T>
std::string ToJson(const T& value) {
  return detail::WriteJson(ValueTypeOf<T>(), &value);
}

// The text between quotes, with what JSON cannot hold escaped.
std::string JsonQuoted(std::string_view text);

// For logs and dumps: "{name=value, …}", in the order of the field table.
std::string Dump(const ClassType& type, const void* object);
template <class T>
std::string Dump(const T& object) {
  return Dump(ClassOf<T>(), &object);
}

}  // namespace engine
