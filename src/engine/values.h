// Plain values that the whole program shares: records by reference, maps in order of insertion, values of no fixed
// type, moments and colours.
#pragma once

#include <any>
#include <bit>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <list>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine {

using Bytes = std::vector<std::uint8_t>;

// What is thrown when an absent record, a destroyed object or a missing key is used. It ends the hook, routine, click
// or reply in which it happens.
class Missing : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

[[noreturn]] void ThrowMissing(std::string_view what, const char* type);
[[noreturn]] void ThrowMissingKey(const std::string& key);

// The readable name of a type, as in "game::Equip".
std::string TypeNameOf(const std::type_info& type);

// A record that is passed around by reference and may be absent. `->` and `*` throw when there is none.
template <class T>
class Ptr {
 public:
  using Target = T;

  Ptr() = default;
  Ptr(std::nullptr_t) {}
  Ptr(std::shared_ptr<T> record) : m_record(std::move(record)) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ptr(const Ptr<U>& other) : m_record(other.shared()) {}

  // A new record, made from the given arguments.
  template <class... Args>
  static Ptr New(Args&&... args) {
    if constexpr (std::is_constructible_v<T, Args...>) {
      return Ptr(std::make_shared<T>(std::forward<Args>(args)...));
    } else {
      return Ptr(std::shared_ptr<T>(new T{std::forward<Args>(args)...}));
    }
  }

  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!m_record) ThrowMissing("There is no", typeid(T*).name());
    return *m_record;
  }
  T* get() const { return m_record.get(); }
  const std::shared_ptr<T>& shared() const { return m_record; }
  explicit operator bool() const { return m_record != nullptr; }

  template <class U>
  Ptr<U> As() const {
    return Ptr<U>(std::dynamic_pointer_cast<U>(m_record));
  }

  friend bool operator==(const Ptr& a, const Ptr& b) { return a.m_record == b.m_record; }
  friend bool operator==(const Ptr& a, std::nullptr_t) { return !a.m_record; }

 private:
  std::shared_ptr<T> m_record;
};

namespace detail {
template <class K>
struct Lookup {
  using Type = const K&;
};
template <>
struct Lookup<std::string> {
  using Type = std::string_view;
};

template <class K>
std::string KeyText(const K& key) {
  if constexpr (std::is_constructible_v<std::string, K>) {
    return std::string(key);
  } else if constexpr (std::is_enum_v<K>) {
    return std::to_string(static_cast<long long>(key));
  } else if constexpr (std::is_arithmetic_v<K>) {
    return std::to_string(key);
  } else {
    return "?";
  }
}
}  // namespace detail

namespace detail {
// Where a map's items lie, by the hash of their keys. One class serves all maps, so that it is compiled once.
class Places {
 public:
  using List = std::unordered_multimap<std::size_t, void*>;

  std::pair<List::const_iterator, List::const_iterator> Of(std::size_t hash) const;
  void Add(std::size_t hash, void* place);
  void Remove(std::size_t hash, void* place);
  void Clear();

 private:
  List m_places;
};
}  // namespace detail

// A map that always enumerates in the order in which its keys were first inserted. Values keep their addresses.
template <class K, class V>
class Map {
 public:
  using Item = std::pair<const K, V>;
  using value_type = Item;
  using key_type = K;
  using mapped_type = V;
  using Key = typename detail::Lookup<K>::Type;

  using iterator = typename std::list<Item>::iterator;
  using const_iterator = typename std::list<Item>::const_iterator;

  Map() = default;
  Map(std::initializer_list<Item> items) {
    for (const Item& item : items) Set(item.first, item.second);
  }
  Map(const Map& other) {
    for (const Item& item : other) Append(item.first, item.second);
  }
  Map(Map&& other) noexcept : m_items(std::move(other.m_items)), m_places(std::move(other.m_places)) { other.clear(); }
  Map& operator=(const Map& other) {
    if (this != &other) *this = Map(other);
    return *this;
  }
  Map& operator=(Map&& other) noexcept {
    if (this == &other) return *this;
    m_places = std::move(other.m_places);
    m_items = std::move(other.m_items);
    other.clear();
    return *this;
  }

  std::size_t size() const { return m_items.size(); }
  bool empty() const { return m_items.empty(); }
  iterator begin() { return m_items.begin(); }
  iterator end() { return m_items.end(); }
  const_iterator begin() const { return m_items.begin(); }
  const_iterator end() const { return m_items.end(); }

  bool contains(Key key) const { return find(key) != end(); }
  iterator find(Key key) {
    const auto [first, last] = m_places.Of(Hash(key));
    for (auto at = first; at != last; ++at) {
      const iterator item = std::bit_cast<iterator>(at->second);
      if (item->first == key) return item;
    }
    return end();
  }
  const_iterator find(Key key) const { return const_cast<Map*>(this)->find(key); }

  // The value, or null when there is none.
  V* get(Key key) {
    const iterator found = find(key);
    return found == end() ? nullptr : &found->second;
  }
  const V* get(Key key) const { return const_cast<Map*>(this)->get(key); }
  // The value, or the given one when there is none.
  V value(Key key, V otherwise = V()) const {
    const V* found = get(key);
    return found ? *found : otherwise;
  }
  // The value; throws when there is none.
  V& at(Key key) {
    V* found = get(key);
    if (!found) ThrowMissingKey(detail::KeyText(key));
    return *found;
  }
  const V& at(Key key) const { return const_cast<Map*>(this)->at(key); }

  V& operator[](Key key) {
    V* found = get(key);
    return found ? *found : Append(K(key), V());
  }
  // Adds or replaces; a replaced value keeps its place.
  void Set(Key key, V value) {
    if (V* found = get(key)) {
      *found = std::move(value);
    } else {
      Append(K(key), std::move(value));
    }
  }
  // Adds; throws when the key is there already.
  V& Add(Key key, V value) {
    if (contains(key)) throw std::invalid_argument("The key is there already: " + detail::KeyText(key));
    return Append(K(key), std::move(value));
  }

  bool erase(Key key) {
    const iterator found = find(key);
    if (found == end()) return false;
    erase(found);
    return true;
  }
  iterator erase(iterator item) {
    m_places.Remove(Hash(item->first), std::bit_cast<void*>(item));
    return m_items.erase(item);
  }
  void clear() {
    m_places.Clear();
    m_items.clear();
  }

  std::vector<K> keys() const {
    std::vector<K> result;
    result.reserve(size());
    for (const Item& item : *this) result.push_back(item.first);
    return result;
  }

  friend bool operator==(const Map& a, const Map& b) { return a.m_items == b.m_items; }

 private:
  static std::size_t Hash(Key key) { return std::hash<std::remove_cvref_t<Key>>()(key); }
  V& Append(K key, V value) {
    m_items.emplace_back(std::move(key), std::move(value));
    const iterator item = std::prev(m_items.end());
    m_places.Add(Hash(item->first), std::bit_cast<void*>(item));
    return item->second;
  }

  std::list<Item> m_items;
  detail::Places m_places;
};

// A value of no fixed type: an argument of an event, a message or a reply. Asking it for another type gives nothing.
class Any {
 public:
  Any() = default;
  Any(std::nullptr_t) {}
  Any(const char* text) : m_value(std::string(text)) {}
  Any(std::string_view text) : m_value(std::string(text)) {}
  template <class T>
    requires(!std::is_same_v<std::decay_t<T>, Any> && std::is_copy_constructible_v<std::decay_t<T>>)
  Any(T&& value) : m_value(std::forward<T>(value)) {}

  bool empty() const { return !m_value.has_value(); }
  explicit operator bool() const { return m_value.has_value(); }

  // The value when it has exactly this type, else null.
  template <class T>
  const T* get() const {
    return std::any_cast<T>(&m_value);
  }
  // The value when it has exactly this type, else the given one.
  template <class T>
  T value(T otherwise = T()) const {
    const T* found = get<T>();
    return found ? *found : otherwise;
  }
  template <class T>
  bool is() const {
    return get<T>() != nullptr;
  }
  const std::type_info& type() const { return m_value.type(); }

 private:
  std::any m_value;
};

// A length of time in steps of 100 ns.
class TimeSpan {
 public:
  constexpr TimeSpan() = default;
  constexpr explicit TimeSpan(std::int64_t ticks) : m_ticks(ticks) {}
  static TimeSpan FromSeconds(double seconds);

  constexpr std::int64_t ticks() const { return m_ticks; }
  constexpr double totalDays() const { return static_cast<double>(m_ticks) / 864000000000.0; }
  constexpr double totalHours() const { return static_cast<double>(m_ticks) / 36000000000.0; }
  constexpr double totalMinutes() const { return static_cast<double>(m_ticks) / 600000000.0; }
  constexpr double totalSeconds() const { return static_cast<double>(m_ticks) / 10000000.0; }
  constexpr double totalMilliseconds() const { return static_cast<double>(m_ticks) / 10000.0; }
  // The parts of the span; each has the sign of the whole.
  constexpr int days() const { return static_cast<int>(m_ticks / 864000000000); }
  constexpr int hours() const { return static_cast<int>(m_ticks / 36000000000 % 24); }
  constexpr int minutes() const { return static_cast<int>(m_ticks / 600000000 % 60); }
  constexpr int seconds() const { return static_cast<int>(m_ticks / 10000000 % 60); }
  constexpr int milliseconds() const { return static_cast<int>(m_ticks / 10000 % 1000); }

  constexpr auto operator<=>(const TimeSpan&) const = default;
  constexpr TimeSpan operator-() const { return TimeSpan(-m_ticks); }
  friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) { return TimeSpan(a.m_ticks + b.m_ticks); }
  friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) { return TimeSpan(a.m_ticks - b.m_ticks); }

 private:
  std::int64_t m_ticks = 0;
};

// A moment without a time zone, from 0001-01-01 (the zero value) to 9999-12-31. Arithmetic stays inside that range.
class DateTime {
 public:
  constexpr DateTime() = default;
  constexpr explicit DateTime(std::int64_t ticks) : m_ticks(ticks) {}
  // An impossible day or time gives the zero value.
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0);

  // The machine's clock, or the test's. See engine/clock.h.
  static DateTime UtcNow();
  static DateTime Now();
  static DateTime FromUnix(std::int64_t seconds);

  // Reads "yyyy-MM-dd" or "yyyy/MM/dd", also with one digit for month and day, then perhaps "HH:mm", "HH:mm:ss" or
  // "HH:mm:ss.fff", split by a space or "T". Anything else gives nothing.
  static std::optional<DateTime> Parse(std::string_view text);
  // Patterns know yyyy, MM, M, dd, d, HH, H, mm, m, ss, s, fff. The standard form is "yyyy/MM/dd HH:mm:ss".
  std::string Text(std::string_view pattern = "yyyy/MM/dd HH:mm:ss") const;

  constexpr std::int64_t ticks() const { return m_ticks; }
  std::int64_t unix() const;
  int year() const;
  int month() const;
  int day() const;
  int hour() const;
  int minute() const;
  int second() const;
  int millisecond() const;
  int dayOfWeek() const;  // 0 is Sunday
  DateTime date() const;
  TimeSpan timeOfDay() const;

  DateTime AddDays(double days) const;
  DateTime AddHours(double hours) const;
  DateTime AddMinutes(double minutes) const;
  DateTime AddSeconds(double seconds) const;

  constexpr auto operator<=>(const DateTime&) const = default;
  friend TimeSpan operator-(DateTime a, DateTime b) { return TimeSpan(a.m_ticks - b.m_ticks); }
  friend DateTime operator+(DateTime a, TimeSpan b) { return a.Shift(b.ticks()); }
  friend DateTime operator-(DateTime a, TimeSpan b) { return a.Shift(-b.ticks()); }

 private:
  DateTime Shift(std::int64_t ticks) const;

  std::int64_t m_ticks = 0;
};

// A part of a JSON text that is kept as it stands, for members whose record the reader doesn't know. Empty: null.
struct JsonText {
  std::string text;
  explicit operator bool() const { return !text.empty(); }
};

// Red, green, blue and alpha from 0 to 1.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  // "RRGGBB" or "RRGGBBAA", with or without "#"; anything else gives nothing.
  static std::optional<Color> FromHex(std::string_view hex);
  std::string hex() const;
  Color withAlpha(float alpha) const { return {r, g, b, alpha}; }

  bool operator==(const Color&) const = default;
};

inline constexpr Color White{1, 1, 1, 1};
inline constexpr Color Black{0, 0, 0, 1};
inline constexpr Color Clear{0, 0, 0, 0};

}  // namespace engine
