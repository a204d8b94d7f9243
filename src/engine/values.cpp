/*
 * Keeps a lookup from hashes to places, and turns dates, time spans and colours into numbers and
 * text and back. A DateTime is a count of ticks, ten million to the second, from midnight of
 * 0001-01-01. The constructor goes from calendar fields to ticks, and DayOf goes back for year,
 * month and day; Parse ends in the constructor, Text starts from the getters. Every Add function
 * passes through TimeSpan::FromSeconds and then Shift, which holds the result between 0 and kLast.
 */
#include "engine/values.h"

#include <cxxabi.h>

#include <charconv>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>

#include "engine/text.h"

namespace engine {

// Different places may share a hash, so the caller gets the whole range and has to tell them apart
// itself.
auto detail::Places::Of(std::size_t hash) const -> std::pair<List::const_iterator, List::const_iterator> {
  return m_places.equal_range(hash);
}

void detail::Places::Add(std::size_t hash, void* place) { m_places.emplace(hash, place); }

void detail::Places::Remove(std::size_t hash, void* place) {
  // Erasing by hash alone would also drop other places that share it, so the one entry is searched
  // for by its pointer. A place that was never added changes nothing.
  auto [at, last] = m_places.equal_range(hash);
  while (at != last && at->second != place) ++at;
  if (at != last) m_places.erase(at);
}

void detail::Places::Clear() { m_places.clear(); }

namespace {

constexpr std::int64_t kSecond = 10'000'000;
constexpr std::int64_t kDay = 86'400 * kSecond;
constexpr std::int64_t kLast = 3'155'378'975'999'999'999;  // the last tick of 9999-12-31
constexpr std::int64_t kUnixStart = 621'355'968'000'000'000;

// From the first moment to 1970, where the calendar begins to count.
constexpr std::int64_t kDaysBefore = kUnixStart / kDay;

// Needs ticks of 0 or more: division rounds towards zero and would put a negative moment on the
// wrong day.
std::chrono::year_month_day DayOf(std::int64_t ticks) {
  return std::chrono::sys_days(std::chrono::days(ticks / kDay - kDaysBefore));
}

std::string Readable(const char* type) {
  int status = 0;
  // The demangler allocates the name with malloc, hence free as the deleter. When it fails it
  // returns null, and the raw name is used.
  const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type, nullptr, nullptr, &status), &std::free);
  return name ? name.get() : type;
}

std::string Padded(int value, std::size_t width) {
  std::string text = std::to_string(value);
  return text.size() < width ? std::string(width - text.size(), '0') + text : text;
}

// Reads up to `most` digits and moves on; nothing when there is none.
std::optional<int> ReadNumber(std::string_view& text, std::size_t most) {
  // With the 2 or 4 digits that callers allow, the value cannot overflow. Further digits stay in
  // the text, so "20245-01-01" fails in Parse at the separator.
  int value = 0;
  std::size_t count = 0;
  while (count < most && count < text.size() && text[count] >= '0' && text[count] <= '9') {
    value = value * 10 + (text[count++] - '0');
  }
  if (count == 0) return {};
  text.remove_prefix(count);
  return value;
}

bool Skip(std::string_view& text, char c) {
  if (text.empty() || text[0] != c) return false;
  text.remove_prefix(1);
  return true;
}

}  // namespace

std::string TypeNameOf(const std::type_info& type) { return Readable(type.name()); }

void ThrowMissing(std::string_view what, const char* type) {
  std::string text = Readable(type);
  // The type may come as a pointer; one star is taken off so that the message names the object's
  // type.
  if (text.ends_with("*")) text.pop_back();
  throw Missing(std::string(what) + " " + text);
}

void ThrowMissingKey(const std::string& key) { throw Missing("There is no entry \"" + key + "\""); }

TimeSpan TimeSpan::FromSeconds(double seconds) {
  const double ticks = seconds * static_cast<double>(kSecond);
  // Must come before the range test: NaN fails every comparison and would end up as kLast.
  if (std::isnan(ticks)) return {};
  // Casting a double beyond the 64-bit range is undefined, so sizes from 9e18 ticks become kLast
  // or -kLast.
  return TimeSpan(std::abs(ticks) < 9e18 ? static_cast<std::int64_t>(std::round(ticks)) : ticks < 0 ? -kLast : kLast);
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, int millisecond) {
  // The ranges are tested on the ints because chrono's month and day hold only small numbers and
  // could turn 257 into a valid one. The date's own ok() then refuses days such as 30 February.
  // Impossible input leaves the ticks as they were initialised.
  const bool possible = year >= 1 && year <= 9999 && month >= 1 && month <= 12 && day >= 1 && day <= 31 && hour >= 0 &&
                        hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60 && millisecond >= 0 &&
                        millisecond < 1000;
  const auto date = std::chrono::year(year) / month / day;
  if (!possible || !date.ok()) return;
  const std::int64_t days = std::chrono::sys_days(date).time_since_epoch().count() + kDaysBefore;
  m_ticks = days * kDay + (hour * 3600LL + minute * 60LL + second) * kSecond + millisecond * (kSecond / 1000);
}

DateTime DateTime::FromUnix(std::int64_t seconds) {
  constexpr std::int64_t last = (kLast - kUnixStart) / kSecond;
  constexpr std::int64_t first = -kUnixStart / kSecond;
  // Limited before the multiplication, which could overflow otherwise.
  return DateTime(kUnixStart + (seconds < first ? first : seconds > last ? last : seconds) * kSecond);
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
  text = engine::Text::Trim(text);
  const auto year = ReadNumber(text, 4);
  // The first separator, '-' or '/', must also be the second: "2024/5/6" is read, "2024-5/6" is
  // not.
  const char split = text.empty() ? ' ' : text[0];
  if (!year || (split != '-' && split != '/') || !Skip(text, split)) return {};
  const auto month = ReadNumber(text, 2);
  if (!month || !Skip(text, split)) return {};
  const auto day = ReadNumber(text, 2);
  if (!day) return {};
  int hour = 0, minute = 0, second = 0, milli = 0;
  if (!text.empty()) {
    if (!Skip(text, 'T') && !Skip(text, ' ')) return {};
    text = engine::Text::Trim(text);
    const auto h = ReadNumber(text, 2);
    if (!h || !Skip(text, ':')) return {};
    const auto m = ReadNumber(text, 2);
    if (!m) return {};
    hour = *h;
    minute = *m;
    if (Skip(text, ':')) {
      const auto s = ReadNumber(text, 2);
      if (!s) return {};
      second = *s;
      if (Skip(text, '.')) {
        // Each digit counts a tenth of the one before: ".5" gives 500 and ".1239" gives 123, as
        // the factor is 0 from the fourth digit on.
        int factor = 100;
        while (!text.empty() && text[0] >= '0' && text[0] <= '9') {
          milli += (text[0] - '0') * factor;
          factor /= 10;
          text.remove_prefix(1);
        }
      }
    }
    // The Z is accepted but shifts nothing; an offset such as "+02:00" is left over and makes the
    // whole text fail.
    Skip(text, 'Z');
  }
  if (!text.empty()) return {};
  const DateTime result(*year, *month, *day, hour, minute, second, milli);
  const bool isZeroDay = *year == 1 && *month == 1 && *day == 1;
  // Zero ticks are what the constructor leaves for an impossible date, but also the true value of
  // 0001-01-01 00:00:00, so only that input may give them.
  if (result.m_ticks == 0 && !(isZeroDay && hour == 0 && minute == 0 && second == 0)) return {};
  return result;
}

std::string DateTime::Text(std::string_view pattern) const {
  const int year = this->year(), month = this->month(), day = this->day();
  // The first match wins, so longer marks stand before their shorter forms; otherwise "MM" would
  // be filled as two single months.
  const struct {
    std::string_view mark;
    int value;
    std::size_t width;
  } marks[] = {{"yyyy", year, 4},  {"MM", month, 2},    {"M", month, 1},    {"dd", day, 2},
               {"d", day, 1},      {"HH", hour(), 2},   {"H", hour(), 1},   {"mm", minute(), 2},
               {"m", minute(), 1}, {"ss", second(), 2}, {"s", second(), 1}, {"fff", millisecond(), 3}};
  std::string text;
  while (!pattern.empty()) {
    std::size_t length = 1;
    std::string_view part = pattern.substr(0, 1);
    std::string filled(part);
    for (const auto& mark : marks) {
      if (!pattern.starts_with(mark.mark)) continue;
      length = mark.mark.size();
      filled = Padded(mark.value, mark.width);
      break;
    }
    text += filled;
    pattern.remove_prefix(length);
  }
  return text;
}

std::int64_t DateTime::unix() const {
  const std::int64_t ticks = m_ticks - kUnixStart;
  // Rounds down before 1970 too, where plain division would round up: 1.5 seconds before gives -2.
  return ticks >= 0 ? ticks / kSecond : -((-ticks + kSecond - 1) / kSecond);
}

int DateTime::year() const { return static_cast<int>(DayOf(m_ticks).year()); }
int DateTime::month() const { return static_cast<int>(static_cast<unsigned>(DayOf(m_ticks).month())); }
int DateTime::day() const { return static_cast<int>(static_cast<unsigned>(DayOf(m_ticks).day())); }
int DateTime::hour() const { return static_cast<int>(m_ticks / (3600 * kSecond) % 24); }
int DateTime::minute() const { return static_cast<int>(m_ticks / (60 * kSecond) % 60); }
int DateTime::second() const { return static_cast<int>(m_ticks / kSecond % 60); }
int DateTime::millisecond() const { return static_cast<int>(m_ticks / (kSecond / 1000) % 1000); }
// Sunday is 0. The first day, 0001-01-01, is a Monday, hence the 1 added.
int DateTime::dayOfWeek() const { return static_cast<int>((m_ticks / kDay + 1) % 7); }
DateTime DateTime::date() const { return DateTime(m_ticks - m_ticks % kDay); }
TimeSpan DateTime::timeOfDay() const { return TimeSpan(m_ticks % kDay); }

DateTime DateTime::AddDays(double days) const { return AddSeconds(days * 86400); }
DateTime DateTime::AddHours(double hours) const { return AddSeconds(hours * 3600); }
DateTime DateTime::AddMinutes(double minutes) const { return AddSeconds(minutes * 60); }
DateTime DateTime::AddSeconds(double seconds) const { return Shift(TimeSpan::FromSeconds(seconds).ticks()); }

DateTime DateTime::Shift(std::int64_t ticks) const {
  if (ticks < 0) return DateTime(m_ticks + ticks < 0 ? 0 : m_ticks + ticks);
  // Compares with the room that is left, since the sum itself could overflow.
  return DateTime(ticks > kLast - m_ticks ? kLast : m_ticks + ticks);
}

std::optional<Color> Color::FromHex(std::string_view hex) {
  if (hex.starts_with("#")) hex.remove_prefix(1);
  if (hex.size() != 6 && hex.size() != 8) return {};
  std::uint32_t number = 0;
  const auto [end, failure] = std::from_chars(hex.data(), hex.data() + hex.size(), number, 16);
  // The end must be reached, or "12G456" would pass as 12.
  if (failure != std::errc() || end != hex.data() + hex.size()) return {};
  // Six digits get full alpha: "FF8000" becomes FF8000FF, so red is 1, green 128/255, blue 0.
  if (hex.size() == 6) number = number << 8 | 0xFF;
  const auto part = [number](int shift) { return static_cast<float>(number >> shift & 0xFF) / 255.0F; };
  return Color{part(24), part(16), part(8), part(0)};
}

std::string Color::hex() const {
  const auto byte = [](float part) {
    return static_cast<unsigned>(std::lround((part < 0 ? 0 : part > 1 ? 1 : part) * 255.0F));
  };
  char text[16];
  // Alpha is written only below 1; the shorter format ignores the last argument.
  std::snprintf(text, sizeof text, a < 1 ? "%02X%02X%02X%02X" : "%02X%02X%02X", byte(r), byte(g), byte(b), byte(a));
  return text;
}

}  // namespace engine
