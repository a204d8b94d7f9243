/*
 * Turns numbers into text and back, cuts and joins strings, fills patterns, and converts between
 * UTF-8, UTF-32 and UTF-16. Numbers go through std::to_chars and std::from_chars, so the locale
 * has no say, and the pattern filler builds on the same rounding and parsing. UTF-8 is decoded in
 * one place, where malformed bytes become U+FFFD; the UTF-16 functions count, cut or build from
 * the codes that it gives. No call leaves any state behind.
 */
#include "engine/text.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <cstdio>

namespace engine {

namespace {

bool IsBlank(char c) { return c == ' ' || (c >= '\t' && c <= '\r'); }
// Only the ASCII letters change, whose cases lie 32 apart. The bytes of longer UTF-8 letters stay
// as they are, so a text keeps its length.
char LowerOf(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; }
char UpperOf(char c) { return c >= 'a' && c <= 'z' ? static_cast<char>(c - 32) : c; }

// Turns "1.2e+05" into plain digits where that stays readable.
std::string Plain(double value, int digits) {
  if (std::isnan(value)) return "NaN";
  if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
  if (value == 0) return "0";
  // With 7 digits 1234.5 is first "1.234500e+03". Without the point and the closing zeros its
  // figures are "12345", and the exponent 3 puts the point back after the fourth.
  std::array<char, 64> text{};  // the zeros end the exponent
  const auto end =
      std::to_chars(text.data(), text.data() + text.size(), value, std::chars_format::scientific, digits - 1);
  std::string_view all(text.data(), static_cast<std::size_t>(end.ptr - text.data()));
  const bool negative = all[0] == '-';
  if (negative) all.remove_prefix(1);
  const std::size_t e = all.find('e');
  const int exponent = std::atoi(all.substr(e + 1).data());
  std::string figures;
  for (char c : all.substr(0, e)) {
    if (c != '.') figures += c;
  }
  while (figures.size() > 1 && figures.back() == '0') figures.pop_back();
  std::string result;
  const int count = static_cast<int>(figures.size());
  // Exponents from -5 to digits - 1 are written out: with 7 digits 1234567 stays plain, while
  // 10000000 becomes "1E+07".
  if (exponent < -5 || exponent >= digits) {
    result = figures.substr(0, 1);
    if (count > 1) result += "." + figures.substr(1);
    const int size = std::abs(exponent);
    result += std::string("E") + (exponent < 0 ? "-" : "+") + (size < 10 ? "0" : "") + std::to_string(size);
  } else if (exponent < 0) {
    // 0.00012 has the exponent -4, so three zeros stand between the point and "12".
    result = "0." + std::string(static_cast<std::size_t>(-exponent - 1), '0') + figures;
  } else if (count <= exponent + 1) {
    result = figures + std::string(static_cast<std::size_t>(exponent + 1 - count), '0');
  } else {
    result = figures.substr(0, static_cast<std::size_t>(exponent) + 1) + "." +
             figures.substr(static_cast<std::size_t>(exponent) + 1);
  }
  return negative ? "-" + result : result;
}

template <class T>
std::string Shortest(T value) {
  // Plain has the spellings "NaN" and "Infinity", where to_chars would write "nan" and "inf". The
  // 7 plays no part in them.
  if (!std::isfinite(value)) return Plain(static_cast<double>(value), 7);
  std::array<char, 64> text;
  const auto end = std::to_chars(text.data(), text.data() + text.size(), value);
  return std::string(text.data(), end.ptr);
}

std::string Grouped(std::string digits) {
  const std::size_t point = std::min(digits.find('.'), digits.size());
  const std::size_t first = digits.starts_with("-") ? 1 : 0;
  // Goes left from the point, so that earlier positions stay valid: "1234567.5" becomes
  // "1234,567.5", then "1,234,567.5". Counting from `first` keeps a comma from following the
  // minus.
  for (std::size_t i = point; i > first + 3; i -= 3) digits.insert(i - 3, ",");
  return digits;
}

// "0" is a place for a digit, any other character stands as it is: "0100" with 12 gives "0112"... the digits of the
// number fill the places from the right, and what is left over stands at the first place.
std::string FillPlaces(std::string_view places, double value) {
  const std::size_t point = places.find('.');
  const std::string_view whole = places.substr(0, point);
  std::size_t decimals = 0;
  if (point != std::string_view::npos) {
    for (char c : places.substr(point + 1)) decimals += c == '0';
  }
  std::string digits = Text::Fixed(std::abs(value), static_cast<int>(decimals));
  // The tail takes the point along, as ".50"; `digits` keeps the whole part, which the loop uses
  // up from its right end.
  const std::string tail = decimals ? digits.substr(digits.size() - decimals - 1) : "";
  digits.resize(digits.size() - tail.size());
  const std::size_t firstPlace = whole.find('0');
  std::string result;
  for (std::size_t i = whole.size(); i-- > 0;) {
    if (whole[i] != '0') {
      result.insert(0, 1, whole[i]);
    } else if (i == firstPlace) {
      result.insert(0, digits.empty() ? "0" : digits);
    } else {
      // Places to the left of the number get zeros: "000" with 5 gives "005".
      result.insert(0, 1, digits.empty() ? '0' : digits.back());
      if (!digits.empty()) digits.pop_back();
    }
  }
  return (value < 0 ? "-" : "") + result + tail;
}

std::string Fill(const Text::Value& value, std::string_view form) {
  // A value that is mere text ignores its form.
  if (form.empty() || !value.number) return value.text;
  const char kind = UpperOf(form[0]);
  if (kind == 'F' || kind == 'N') {
    // "F" alone means two decimals. "N1" with 1234.56 gives "1,234.6".
    const std::string digits = Text::Fixed(*value.number, Text::Int(form.substr(1), 2));
    return kind == 'F' ? digits : Grouped(digits);
  }
  if (kind == 'D') {
    // "D3" becomes the places "000", so 7 gives "007".
    const int places = std::clamp(Text::Int(form.substr(1), 1), 1, 20);
    return FillPlaces(std::string(static_cast<std::size_t>(places), '0'), *value.number);
  }
  return form.find('0') == std::string_view::npos ? value.text : FillPlaces(form, *value.number);
}

}  // namespace

// Seven digits for a float and fifteen for a double hide the noise of binary fractions: 0.1F gives
// "0.1".
std::string Text::Of(float value) { return Plain(static_cast<double>(value), 7); }
std::string Text::Of(double value) { return Plain(value, 15); }
std::string Text::Of(std::int64_t value) { return std::to_string(value); }
// The shortest text that reads back as the same value. The type matters: 0.1F gives "0.1", but
// widened to a double first it would need many more digits.
std::string Text::Exact(float value) { return Shortest(value); }
std::string Text::Exact(double value) { return Shortest(value); }

std::string Text::Fixed(double value, int digits) {
  digits = digits < 0 ? 0 : digits > 15 ? 15 : digits;
  if (!std::isfinite(value)) return Of(value);
  // The shortest form decides what is a half: 2.675 is meant, not 2.67499999999999982236431605997495353221893310546875.
  std::string text;
  {
    // Room for any double written out: the largest has 309 digits before the point, and the
    // smallest needs 324 after it.
    std::array<char, 400> plain;
    const auto end =
        std::to_chars(plain.data(), plain.data() + plain.size(), std::abs(value), std::chars_format::fixed);
    text.assign(plain.data(), end.ptr);
  }
  const std::size_t point = text.find('.');
  std::string whole = text.substr(0, point);
  std::string part = point == std::string::npos ? "" : text.substr(point + 1);
  const auto places = static_cast<std::size_t>(digits);
  // Rounds on the decimal text, halves away from zero: 2.675 with two digits has the part "675",
  // whose third figure is a 5, so "267" becomes "268" and then "2.68".
  const bool up = part.size() > places && part[places] >= '5';
  part.resize(places, '0');
  std::string all = whole + part;
  if (up) {
    // Carries over the nines. 9.996 with two digits is "999" here, turns to "000", gets a 1 in
    // front and ends as "10.00", since the point is counted from the right.
    std::size_t i = all.size();
    while (i > 0 && all[i - 1] == '9') all[--i] = '0';
    if (i == 0) {
      all.insert(0, 1, '1');
    } else {
      ++all[i - 1];
    }
  }
  // Keeps the minus off a number that was rounded to nothing: -0.001 with two digits gives "0.00".
  const bool zero = all.find_first_not_of('0') == std::string::npos;
  if (places) all.insert(all.size() - places, ".");
  return value < 0 && !zero ? "-" + all : all;
}

std::optional<std::int64_t> Text::ToInt(std::string_view text) {
  text = Trim(text);
  // from_chars takes no plus, so it is removed. "+-5" keeps its plus and is refused.
  if (text.starts_with("+") && !text.starts_with("+-")) text.remove_prefix(1);
  std::int64_t value = 0;
  const auto result = std::from_chars(text.data(), text.data() + text.size(), value);
  // The whole text must be a number that fits: "12a", an empty text and one beyond 64 bits give
  // nothing.
  if (result.ec != std::errc() || result.ptr != text.data() + text.size()) return {};
  return value;
}

std::optional<double> Text::ToDouble(std::string_view text) {
  text = Trim(text);
  if (text.starts_with("+") && !text.starts_with("+-")) text.remove_prefix(1);
  // Keeps out "inf" and "nan", which from_chars would accept.
  if (text.find_first_not_of("0123456789+-.eE") != std::string_view::npos) return {};
  double value = 0;
  const auto result = std::from_chars(text.data(), text.data() + text.size(), value);
  if (result.ec != std::errc() || result.ptr != text.data() + text.size()) return {};
  return value;
}

int Text::Int(std::string_view text, int otherwise) {
  const auto value = ToInt(text);
  // A number outside the 32 bits, as 3000000000, gives `otherwise` and is not cut down.
  return value && *value >= INT32_MIN && *value <= INT32_MAX ? static_cast<int>(*value) : otherwise;
}

float Text::Float(std::string_view text, float otherwise) {
  const auto value = ToDouble(text);
  return value ? static_cast<float>(*value) : otherwise;
}

std::string_view Text::Trim(std::string_view text) {
  constexpr std::string_view wide = "\u3000";  // between Chinese letters
  // Gives how many bytes to remove: three for the wide blank, one for an ASCII blank, zero to end
  // the loop. So both kinds may be mixed.
  const auto front = [&] { return text.starts_with(wide) ? wide.size() : !text.empty() && IsBlank(text.front()); };
  const auto back = [&] { return text.ends_with(wide) ? wide.size() : !text.empty() && IsBlank(text.back()); };
  while (const std::size_t blank = front()) text.remove_prefix(blank);
  while (const std::size_t blank = back()) text.remove_suffix(blank);
  return text;
}

// Always gives at least one part. "a,,b" gives "a", "" and "b"; an empty text gives one empty
// part, and an empty separator the whole text.
std::vector<std::string> Text::Split(std::string_view text, std::string_view separator) {
  std::vector<std::string> parts;
  std::size_t from = 0;
  while (!separator.empty()) {
    const std::size_t at = text.find(separator, from);
    if (at == std::string_view::npos) break;
    parts.emplace_back(text.substr(from, at - from));
    from = at + separator.size();
  }
  parts.emplace_back(text.substr(from));
  return parts;
}

std::string Text::Join(const std::vector<std::string>& parts, std::string_view separator) {
  std::string text;
  for (const std::string& part : parts) {
    // Compares addresses, not contents, as a later part may equal the first.
    if (&part != &parts.front()) text += separator;
    text += part;
  }
  return text;
}

// What `by` brings in is not searched again: "aa" with "a" replaced by "aa" gives "aaaa".
std::string Text::Replace(std::string_view text, std::string_view part, std::string_view by) {
  return part.empty() ? std::string(text) : Join(Split(text, part), by);
}

std::string Text::Lower(std::string_view text) {
  std::string result(text);
  for (char& c : result) c = LowerOf(c);
  return result;
}

std::string Text::Upper(std::string_view text) {
  std::string result(text);
  for (char& c : result) c = UpperOf(c);
  return result;
}

bool Text::SameWithoutCase(std::string_view a, std::string_view b) {
  if (a.size() != b.size()) return false;
  for (std::size_t i = 0; i < a.size(); ++i) {
    if (LowerOf(a[i]) != LowerOf(b[i])) return false;
  }
  return true;
}

// "{0:D3} of {1}" with 7 and 20 gives "007 of 20". A doubled brace stands for one, and values are
// inserted without being searched for places themselves.
std::string Text::Format(std::string_view pattern, const std::vector<Value>& values) {
  std::string result;
  for (std::size_t i = 0; i < pattern.size(); ++i) {
    const char c = pattern[i];
    if ((c == '{' || c == '}') && i + 1 < pattern.size() && pattern[i + 1] == c) {
      result += c;
      ++i;
      continue;
    }
    // A lone "}" and a "{" that nothing closes are copied as they are.
    const std::size_t end = c == '{' ? pattern.find('}', i) : std::string_view::npos;
    if (end == std::string_view::npos) {
      result += c;
      continue;
    }
    const std::string_view place = pattern.substr(i + 1, end - i - 1);
    const std::size_t colon = place.find(':');
    const auto index = ToInt(place.substr(0, colon));
    if (index && *index >= 0 && *index < static_cast<std::int64_t>(values.size())) {
      const std::string_view form = colon == std::string_view::npos ? "" : place.substr(colon + 1);
      result += Fill(values[static_cast<std::size_t>(*index)], form);
    } else {
      // A place without a matching value stays visible, as "{5}" when there are two values.
      result += pattern.substr(i, end - i + 1);
    }
    i = end;
  }
  return result;
}

std::u32string Text::ToUtf32(std::string_view text) {
  std::u32string result;
  for (std::size_t i = 0; i < text.size();) {
    const auto byte = static_cast<unsigned char>(text[i]);
    // The length by the first byte. Zero marks bytes that cannot begin a character: continuation
    // bytes, 0xC0 and 0xC1, whose codes would fit in one byte, and those from 0xF5 on, which lie
    // beyond Unicode.
    const std::size_t length = byte < 0x80                   ? 1
                               : byte >= 0xC2 && byte < 0xE0 ? 2
                               : (byte & 0xF0) == 0xE0       ? 3
                               : byte >= 0xF0 && byte < 0xF5 ? 4
                                                             : 0;
    // The shift leaves the payload of the first byte. For C3 A9 it is 3, and with the six bits
    // 0x29 of the second byte that makes 0xE9.
    char32_t code = length == 1 ? byte : byte & (0x7FU >> length);
    std::size_t read = 1;
    while (length && read < length && i + read < text.size() &&
           (static_cast<unsigned char>(text[i + read]) & 0xC0) == 0x80) {
      code = code << 6 | (static_cast<unsigned char>(text[i + read++]) & 0x3FU);
    }
    // Refuses codes written with more bytes than they need and those above 0x10FFFF; the next line
    // also refuses surrogates.
    const bool tooLong = (length == 3 && code < 0x800) || (length == 4 && (code < 0x10000 || code > 0x10FFFF));
    const bool good = length && read == length && !tooLong && (code < 0xD800 || code > 0xDFFF);
    result += good ? code : U'\uFFFD';
    // After an error only one byte is skipped, so that a good character right behind it is still
    // found. A three-byte character cut after two bytes gives two U+FFFD.
    i += good ? length : 1;
  }
  return result;
}

std::string Text::FromUtf32(std::u32string_view text) {
  std::string result;
  for (char32_t code : text) {
    // Codes that UTF-8 may not hold are replaced, among them the lone surrogates that FromUtf16
    // passes on.
    if (code > 0x10FFFF || (code >= 0xD800 && code <= 0xDFFF)) code = U'\uFFFD';
    if (code < 0x80) {
      result += static_cast<char>(code);
    } else if (code < 0x800) {
      result += {static_cast<char>(0xC0 | code >> 6), static_cast<char>(0x80 | (code & 0x3F))};
    } else if (code < 0x10000) {
      result += {static_cast<char>(0xE0 | code >> 12), static_cast<char>(0x80 | (code >> 6 & 0x3F)),
                 static_cast<char>(0x80 | (code & 0x3F))};
    } else {
      result += {static_cast<char>(0xF0 | code >> 18), static_cast<char>(0x80 | (code >> 12 & 0x3F)),
                 static_cast<char>(0x80 | (code >> 6 & 0x3F)), static_cast<char>(0x80 | (code & 0x3F))};
    }
  }
  return result;
}

std::u16string Text::ToUtf16(std::string_view text) {
  std::u16string result;
  for (char32_t code : ToUtf32(text)) {
    if (code < 0x10000) {
      result += static_cast<char16_t>(code);
    } else {
      // U+1F600 less 0x10000 is 0xF600: its upper ten bits give 0xD83D, its lower ten 0xDE00.
      result += static_cast<char16_t>(0xD800 + ((code - 0x10000) >> 10));
      result += static_cast<char16_t>(0xDC00 + ((code - 0x10000) & 0x3FF));
    }
  }
  return result;
}

std::string Text::FromUtf16(std::u16string_view text) {
  std::u32string codes;
  for (std::size_t i = 0; i < text.size(); ++i) {
    const char32_t unit = text[i];
    // Only a high surrogate directly before a low one makes a pair; any other unit is passed on
    // alone.
    const bool pair =
        unit >= 0xD800 && unit < 0xDC00 && i + 1 < text.size() && text[i + 1] >= 0xDC00 && text[i + 1] < 0xE000;
    codes += pair ? 0x10000 + ((unit - 0xD800) << 10) + (text[i + 1] - 0xDC00U) : unit;
    if (pair) ++i;
  }
  return FromUtf32(codes);
}

std::size_t Text::Length16(std::string_view text) {
  std::size_t length = 0;
  for (char32_t code : ToUtf32(text)) length += code < 0x10000 ? 1 : 2;
  return length;
}

// Counts in UTF-16 units but keeps characters whole: one that begins before `first` or ends after
// the cut is left out. An "a" followed by U+1F600, cut to two units, gives just "a".
std::string Text::Cut16(std::string_view text, std::size_t first, std::size_t count) {
  std::u32string result;
  std::size_t at = 0;
  for (char32_t code : ToUtf32(text)) {
    const std::size_t units = code < 0x10000 ? 1 : 2;
    // npos is asked for by itself, since adding it to `first` would wrap around.
    if (at >= first && (count == std::string_view::npos || at + units <= first + count)) result += code;
    at += units;
  }
  return FromUtf32(result);
}

}  // namespace engine
