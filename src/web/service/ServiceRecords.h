// What the web service is asked and what it answers, named by the codes of its messages. `toString` is for the log.
#pragma once

#include "payment/orders/PaymentOrder.h"
#include "web/PS0002DownFile.h"

namespace game::com::qx::networking {

// The order in PP0006Response. Its amount is a float, whereas the price in PP0006Request is an
// int.
struct VivoOrder {
  float amount = 0;
  std::string signature, order, localOrderId;
  FIELDS(VivoOrder, amount, signature, order, localOrderId)
};

// Holds secrets. Keep it out of any toString, since those texts are for the log.
struct HuaweiConf {
  std::string appId, buoSecret, payRsaPrivate;
  FIELDS(HuaweiConf, appId, buoSecret, payRsaPrivate)
};

struct PP0001Request {
  std::string productId;
  int price = 0;
  FIELDS(PP0001Request, productId, price)
};
struct PP0001Response {
  std::string orderId;
  std::string toString() const;
  FIELDS(PP0001Response, orderId)
};

struct PP0002Request {
  std::string orderId;
  int state = 0;
  FIELDS(PP0002Request, orderId, state)
};
struct PP0002Response {
  // Not told by toString, which gives the state alone.
  Ptr<PaymentOrder> order;
  int state = 0;
  std::string toString() const;
  FIELDS(PP0002Response, order, state)
};

// Carries no parameters. FIELDS stands there with an empty list, as in PP0004Request,
// PP0008Request and PU0013Request.
struct PP0003Request {
  FIELDS(PP0003Request)
};
struct PP0003Response {
  // May be null; toString tests it before it reads the id.
  Ptr<PaymentOrder> order;
  int state = 0;
  std::string toString() const;
  FIELDS(PP0003Response, order, state)
};

struct PP0004Request {
  FIELDS(PP0004Request)
};
struct PP0004Response {
  // toString writes out the whole list, so many orders make a long line in the log.
  std::vector<Ptr<PaymentOrder>> data;
  std::string toString() const;
  FIELDS(PP0004Response, data)
};

struct PP0006Request {
  std::string productId, productTitle, productDescription;
  int price = 0;
  FIELDS(PP0006Request, productId, productTitle, productDescription, price)
};
struct PP0006Response {
  // A VivoOrder, where PP0002, PP0003, PP0004 and PP0010 answer with a PaymentOrder.
  Ptr<VivoOrder> order;
  int state = 0;
  std::string toString() const;
  FIELDS(PP0006Response, order, state)
};

struct PP0007Request {
  // A number here, but text in PP0009Request.
  std::int64_t uid = 0;
  std::string sessionId;
  FIELDS(PP0007Request, uid, sessionId)
};
struct PP0007Response {
  int state = 0;
  std::string toString() const;
  FIELDS(PP0007Response, state)
};

struct PP0008Request {
  FIELDS(PP0008Request)
};
struct PP0008Response {
  int state = 0;
  Ptr<HuaweiConf> conf;
  std::string toString() const;
  FIELDS(PP0008Response, state, conf)
};

struct PP0009Request {
  std::string uid, token;
  FIELDS(PP0009Request, uid, token)
};
struct PP0009Response {
  int state = 0;
  std::string toString() const;
  FIELDS(PP0009Response, state)
};

struct PP0010Request {
  // A number here, while PP0001Request and PP0006Request have text under the same name.
  int productId = 0;
  std::string productTitle;
  int price = 0;
  FIELDS(PP0010Request, productId, productTitle, price)
};
struct PP0010Response {
  Ptr<PaymentOrder> order;
  std::string transId;
  int state = 0;
  std::string toString() const;
  FIELDS(PP0010Response, order, transId, state)
};

struct PS0002Request {
  int channelId = 0;
  FIELDS(PS0002Request, channelId)
};
struct PS0002Response {
  std::string systemVersion, url, md5;
  int size = 0;
  bool forceUpdate = false;
  std::vector<PS0002DownFile> fileItems;
  std::string toString() const;
  FIELDS(PS0002Response, systemVersion, url, md5, size, forceUpdate, fileItems)
};

struct PU0001Request {
  std::string imei;
  int channel = 0;
  FIELDS(PU0001Request, imei, channel)
};
// The answers whose code begins with PU have no toString, unlike the others in this header.
struct PU0001Response {
  int state = 0;
  // Starts at 0, whereas EventManager::userId starts at -1, so the two can't be tested for "not
  // yet known" in the same way.
  std::int64_t userId = 0;
  std::string userName;
  FIELDS(PU0001Response, state, userId, userName)
};

struct PU0013Request {
  FIELDS(PU0013Request)
};
struct PU0013Response {
  // Text, which has to be converted before it can be compared as a time.
  std::string timestamp;
  FIELDS(PU0013Response, timestamp)
};

}  // namespace game::com::qx::networking
