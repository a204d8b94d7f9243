// Text helpers, independent of the machine's language: numbers, UTF-8 and UTF-16, patterns with places to fill.
#pragma once

#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct Text {
  // Shortest text with at most 7 (float) or 15 (double) significant digits, without trailing zeros.
  static std::string Of(float value);
  static std::string Of(double value);
  static std::string Of(std::int64_t value);
  static std::string Of(int value) { return Of(static_cast<std::int64_t>(value)); }
  // The shortest text that reads back as the same value.
  static std::string Exact(float value);
  static std::string Exact(double value);
  // With a fixed number of digits behind the point, halves away from zero.
  static std::string Fixed(double value, int digits);

  // The whole text as a number, white space around it allowed; else nothing.
  static std::optional<std::int64_t> ToInt(std::string_view text);
  static std::optional<double> ToDouble(std::string_view text);
  // The same with a value for texts that are no number. Numbers outside the type's range are none.
  static int Int(std::string_view text, int otherwise = 0);
  static float Float(std::string_view text, float otherwise = 0);

  static std::string_view Trim(std::string_view text);
  // Parts between the separators; an empty text gives one empty part.
  static std::vector<std::string> Split(std::string_view text, std::string_view separator);
  static std::string Join(const std::vector<std::string>& parts, std::string_view separator);
  static std::string Replace(std::string_view text, std::string_view part, std::string_view by);
  // ASCII letters only; all others stay.
  static std::string Lower(std::string_view text);
  static std::string Upper(std::string_view text);
  static bool SameWithoutCase(std::string_view a, std::string_view b);

  // One value for a place in a pattern.
  struct Value {
    Value(const char* text) : text(text) {}
    Value(std::string text) : text(std::move(text)) {}
    Value(std::string_view text) : text(text) {}
    Value(int value) : text(Of(value)), number(value) {}
    Value(std::int64_t value) : text(Of(value)), number(static_cast<double>(value)) {}
    Value(float value) : text(Of(value)), number(value) {}
    Value(double value) : text(Of(value)), number(value) {}
    std::string text;
    std::optional<double> number;
  };
  // Fills "{0}", "{1:00}" (zeros are places for digits, any other character stands as it is), "{0:F2}" and "{0:N0}"
  // (grouped by thousands). "{{" and "}}" are the brackets themselves. What cannot be filled stays as it stands.
  static std::string Format(std::string_view pattern, const std::vector<Value>& values);

  // UTF-8 and UTF-16. Broken bytes become U+FFFD.
  static std::u16string ToUtf16(std::string_view text);
  static std::string FromUtf16(std::u16string_view text);
  static std::u32string ToUtf32(std::string_view text);
  static std::string FromUtf32(std::u32string_view text);
  // The length in UTF-16 units, and a piece by such units (a pair that would be cut is left out whole).
  static std::size_t Length16(std::string_view text);
  static std::string Cut16(std::string_view text, std::size_t first, std::size_t count = std::string_view::npos);
};

}  // namespace engine
