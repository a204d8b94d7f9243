// The stores that pay through one service, for which the game server opens each transaction.
#pragma once

#include "platform/AndroidPayment.h"

namespace game {

struct ResAiBeiOrder;

class AndroidPZarn : public AndroidPayment {
 public:
  using AndroidPayment::AndroidPayment;

  void initializeNew() override;
  void Pay(const Ptr<zq_PayAttr>& order, Paid paid) override;

  // --- The service's own codes, by which nothing is sold any more
  static int GetPrice(const std::string& payCode);  // in whole yuan; 0 for an unknown one
  static std::string GetPayCode(int index);
  static std::string GetPayCodeTest(int index);

 protected:
  void OnPaid(int state, const std::string& message) override;
  // What the SDK hears of an order once its transaction is open.
  virtual JSONObject Opened(const std::string& order, const std::string& transaction) const;
};

// The same with accounts.
class AndroidPSamsung : public AndroidPZarn {
 public:
  using AndroidPZarn::AndroidPZarn;

  void initializeNew() override { AndroidPayment::initializeNew(); }
  static void PayTest();  // asks for a transaction, and throws it away

 protected:
  JSONObject Opened(const std::string& order, const std::string& transaction) const override;
};

}  // namespace game
