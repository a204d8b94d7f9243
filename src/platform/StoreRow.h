// How the game speaks to one store's SDK. Most stores differ in nothing but this row; the rows stand in the files of
// platform/stores, with the helpers of arguments.h:
//
//   const StoreRows vivo{{
//       .bridge = "AndroidPVivo",
//       .channels = {PayType_Online::vivo},
//       .login = {.method = "login", .fields = LoginFields::NicknameAccount},
//       .pay = {.method = "pay", .order = &VivoOrder, .outcome = &TwoOutcomes, .route = PayRoute::LoginFirst},
//       .exit = {.method = "exit", .way = Leaving::ByDialog},
//   }};
//
// A store that does something of its own has a class for it, derived from AndroidPayment: `.make =
// &Make<AndroidPVivo>`.
#pragma once

#include <initializer_list>
#include <string>
#include <vector>

#include "core/JSONObject.h"
#include "platform/SinglPay.h"

namespace game {

class AndroidPayment;
struct zq_PayAttr;

// The device has two entries. An SDK hears a call at the one for which it was written.
enum class Entry { Async, Sync };

// What the fields of a login's answer are, between "&". A nickname may hold that letter itself.
enum class LoginFields { AccountNickname, NicknameAccount, TokenAccount };

struct LoginCall {
  const char* method = "";  // none: the store has no login
  Entry entry = Entry::Async;
  bool isUnasked = false;  // the SDK logs in by itself, and is only waited for
  std::vector<int> success = {0};
  LoginFields fields = LoginFields::AccountNickname;
  // Of every answer: PreStart::UserLoginCancel, by which the player is told why it failed.
  int (*reason)(int state, const std::string& message) = nullptr;
  // Of a failure: what data collection hears. Nothing when it is empty.
  std::string (*report)(int state, const std::string& message) = nullptr;
};

// How purchases come to the store. Without a route nothing in the game sells there, unless the phone bill pays.
enum class PayRoute { None, AtOnce, LoginFirst };

struct PayCall {
  const char* method = "";
  Entry entry = Entry::Async;
  // What the SDK hears of an order. An EMPTY object when the store doesn't know the product: nothing is sent then, and
  // the player is told.
  JSONObject (*order)(const zq_PayAttr& order) = nullptr;
  bool isWhole = false;  // the answer is the order's id and nothing else; else its first field is, between "&"
  // What data collection hears of a purchase that ended in this state; empty for nothing.
  const char* (*outcome)(int state) = nullptr;
  PayRoute route = PayRoute::None;
  bool asksAlways = false;  // the server is asked for the order whatever the store says, not only after success
};

enum class Leaving {
  ByPrompt,          // the game's own question
  ByDialog,          // the SDK asks, and answers whether the player leaves
  ByPromptThenCall,  // the SDK is told that he does
  ByBoth             // the SDK shows its dialog, whose answer means nothing, and the game asks
};

struct ExitCall {
  const char* method = "";
  Entry entry = Entry::Async;
  Leaving way = Leaving::ByPrompt;
  int leaves = 0;  // what the dialog answers when the player leaves
};

// Of a player, and for stores that want to know.
enum class RoleEvent { Started, Renamed, LevelUp };

struct OtherCall {
  const char* method = "";
  JSONObject (*arguments)() = nullptr;  // else the caller gives them, or there are none
  std::vector<RoleEvent> at = {};       // when it is made by itself
  Entry entry = Entry::Async;
  bool isAnswered = false;
};

using MakeBridge = Ptr<AndroidPayment> (*)(const struct StoreRow& row);

template <class Bridge>
Ptr<AndroidPayment> Make(const StoreRow& row) {
  return Ptr<Bridge>::New(row);
}

struct StoreRow {
  const char* bridge = "";
  std::vector<PayType_Online> channels = {};
  PayType_SanWang carrier = PayType_SanWang::nil;
  const char* java = "com.pelagor.cast.invoke.Invoke";
  LoginCall login = {};
  PayCall pay = {};
  ExitCall exit = {};
  std::vector<OtherCall> others = {};  // "switchAccount" among them
  MakeBridge make = &Make<AndroidPayment>;

  static const StoreRow* Of(PayType_Online channel);
  static const StoreRow* Of(PayType_SanWang carrier);
  static const StoreRow* Of(const std::string& bridge);
};

// Makes its rows known.
class StoreRows {
 public:
  StoreRows(std::initializer_list<StoreRow> rows);
};

}  // namespace game
