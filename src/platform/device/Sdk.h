// A store's SDK on the device, as far as the game can tell: it logs the player in at once, and asks him where it would
// take his money. Each is written from what the store says of its SDK, not from what the game sends, so that a wrong
// call shows. They stand in the files beside this one:
//
//   const Sdk oppo({PayType_Online::oppo}, "com.pelagor.cast.invoke.Invoke",
//                  {{"login", [](const SdkCall& call) { call.Answer(0, Device::id() + "&Finn"); }},
//                   {"pay", [](const SdkCall& call) {
//                      call.Sell({.order = call.text(0), .product = call.text(1), .price = call.number(2)});
//                    }},
//                   {"sendRoleInfo"}});
#pragma once

#include <string>
#include <vector>

#include "core/JSONObject.h"
#include "platform/SinglPay.h"

namespace game {

// What the store sells in its window, and how it says what came of it. Where the call names no order, product or price,
// it is the waiting order's, else that of the newest.
struct SdkSale {
  std::string order = "", product = "";
  int price = 0;          // in hundredths
  std::string name = "";  // as the player reads it
  int paid = 0, cancelled = -1, failed = 1;
  std::string also = "";    // follows the order's id in the answer: "&receipt"
  bool isNameless = false;  // the answer doesn't name the order

  Ptr<zq_PayAttr> Order() const;  // all that is known of it
};

struct SdkCall {
  std::string method;
  JSONObject arguments;

  std::string text(int place) const { return arguments[place].str(); }
  int number(int place) const { return arguments[place].i(); }

  void Answer(int state, const std::string& message = "") const;
  void Sell(SdkSale sale) const;
  // The same where the store has given the product a code, or the order one of its own. Without it none is sold.
  void SellBy(const std::string& code, SdkSale sale) const;
  // The store's own question.
  void AskToLeave(int stays = 1, int leaves = 0) const;
};

class Sdk {
 public:
  struct Operation {
    const char* name;
    void (*answer)(const SdkCall& call) = nullptr;
    bool isUnasked = false;  // as soon as the game listens, too
  };

  Sdk(std::vector<PayType_Online> channels, std::string java, std::vector<Operation> operations);
  Sdk(PayType_SanWang carrier, std::string java, std::vector<Operation> operations);
  Sdk(std::string java, std::vector<Operation> operations);  // in every package

  // A call to the package's SDK. One that it doesn't know is an error.
  static void Take(const SdkCall& call);
  // The game listens to this method from now on.
  static void Begin(const std::string& method);

 private:
  bool IsInPackage() const;
  static const Operation* Find(const std::string& method);

  std::vector<PayType_Online> m_channels;
  PayType_SanWang m_carrier = PayType_SanWang::nil;
  std::string m_java;
  std::vector<Operation> m_operations;
};

}  // namespace game
