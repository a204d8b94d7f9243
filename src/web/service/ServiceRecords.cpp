/*
 * Builds the texts of the answers for the log, mostly from two helpers: State(1) gives "state=1",
 * and Order puts the whole record as JSON behind "orderId=".
 */
#include "web/service/ServiceRecords.h"

#include "engine/json.h"

namespace game::com::qx::networking {

namespace {

std::string State(int state) { return "state=" + std::to_string(state); }

template <class Record>
std::string Order(const Record& order) {
  return "orderId=" + ToJson(order);
}

}  // namespace

std::string PP0001Response::toString() const { return "orderId=" + orderId; }
std::string PP0002Response::toString() const { return State(state); }
// Without an order the id stays empty, as in "orderId=,state=0".
std::string PP0003Response::toString() const { return "orderId=" + (order ? order->orderId : "") + "," + State(state); }
std::string PP0004Response::toString() const { return "data=" + ToJson(data); }
std::string PP0006Response::toString() const { return Order(order); }
std::string PP0007Response::toString() const { return State(state); }
// Leaves `conf` out, so that buoSecret and payRsaPrivate don't get into the log.
std::string PP0008Response::toString() const { return State(state); }
std::string PP0009Response::toString() const { return State(state); }
std::string PP0010Response::toString() const { return Order(order); }
// Neither the size nor the fileItems are told.
std::string PS0002Response::toString() const {
  return "systemVersion=" + systemVersion + ",url=" + url + ",md5=" + md5 +
         ",forceUpdate=" + (forceUpdate ? "True" : "False");
}

}  // namespace game::com::qx::networking
