// What rows of stores are made of: the lists that SDKs take, prices in their forms, and outcomes of purchases.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <type_traits>

#include "boot/BetaModes.h"
#include "boot/PreStart.h"
#include "core/JSONObject.h"
#include "engine/text.h"

namespace game {

namespace detail {
inline JSONObject Argument(const JSONObject& value) { return value; }
inline JSONObject Argument(const std::string& text) { return JSONObject::MakeString(text); }
inline JSONObject Argument(const char* text) { return JSONObject::MakeString(text); }
inline JSONObject Argument(std::int64_t number) { return JSONObject::MakeValue(number); }
inline JSONObject Argument(int number) { return JSONObject::MakeValue(number); }
inline JSONObject Argument(const std::optional<std::string>& text) {
  return text ? JSONObject::MakeString(*text) : JSONObject();
}
}  // namespace detail

// Texts and numbers, as they are given. Where a code is missing there is no list at all.
template <class... T>
JSONObject Arguments(const T&... values) {
  JSONObject list = JSONObject::arr();
  for (const JSONObject& value : {detail::Argument(values)...}) {
    if (value.type() == JSONObject::Type::EMPTY) return JSONObject();
    list.Add(value);
  }
  return list;
}

// The store's code for a product by its place in the order; none past the end.
inline std::optional<std::string> CodeAt(std::span<const char* const> codes, int index) {
  if (index < 0 || index >= static_cast<int>(codes.size())) return {};
  return codes[static_cast<std::size_t>(index)];
}

// Prices are in hundredths; some stores take them so, some in whole yuan, some as "12.8".
inline std::string YuanText(int price) { return Text::Of(price / 100.0); }

// What test purchases cost in place of the price. Each store has one of the two switches.
template <class T>
T OneMoney(T price, std::type_identity_t<T> test) {
  return PreStart::IsOneMoneyPay() ? test : price;
}
template <class T>
T InBeta(T price, std::type_identity_t<T> test) {
  return BetaModes::IsBeta ? test : price;
}

// What data collection hears of a purchase.
constexpr const char *kSuccess = "60-Success", *kFailed = "70-Failed", *kCancelled = "80-Cancel";
inline const char* TwoOutcomes(int state) { return state == 0 ? kSuccess : kFailed; }
inline const char* ThreeOutcomes(int state) {  // of other states it hears nothing
  return state == 0 ? kSuccess : state == 1 ? kFailed : state == -1 ? kCancelled : "";
}

}  // namespace game
