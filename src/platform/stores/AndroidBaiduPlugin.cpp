// The store that knows products by codes of its own.
#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPayment.h"
#include "platform/stores/arguments.h"

namespace game {

namespace {

// In the order of zq_CommonValue::PRODUCT_IDS. The last products have no code for tests.
constexpr const char* kCodes[] = {
    "68959", "68970", "68979", "68984", "68986", "69008", "69010", "69012", "69014", "69016", "69018", "69020",
    "69022", "69024", "69026", "69028", "69030", "69032", "69113", "69034", "69036", "69038", "69040", "69042",
    "69047", "69049", "69051", "69053", "69055", "69057", "69059", "69061", "69063", "69065", "69067", "69069",
    "69071", "69073", "69075", "69077", "69079", "69081", "69084", "69085", "69087", "69089", "69091", "69093",
    "69095", "69097", "69099", "69101", "69103", "69105", "69107", "69109", "69111"};
// This table has 46 codes against the 57 above, and both go by the same index. A code put in or
// taken out in the middle of one table would shift all that follow it against PRODUCT_IDS.
constexpr const char* kTestCodes[] = {
    "68964", "68976", "68982", "69006", "69007", "69009", "69011", "69013", "69015", "69017", "69019", "69021",
    "69023", "69025", "69027", "69029", "69031", "69033", "69114", "69035", "69037", "69039", "69041", "69043",
    "69048", "69050", "69052", "69076", "69078", "69080", "69082", "69083", "69086", "69088", "69090", "69092",
    "69094", "69096", "69098", "69100", "69102", "69104", "69106", "69108", "69110", "69112"};

// The product's place in PRODUCT_IDS is the index for CodeAt: the third product has index 2, where
// kCodes holds "68979" and kTestCodes "68982". For a product that isn't in the list, find gives
// its end, so the index is the size of the list.
std::optional<std::string> Code(std::span<const char* const> codes, const std::string& product) {
  const std::vector<std::string>& products = zq_CommonValue::PRODUCT_IDS();
  return CodeAt(codes, static_cast<int>(std::ranges::find(products, product) - products.begin()));
}

// In each pair the real value stands first and the one for tests second. Code, price and name must
// change sides together, so that a test code goes with "0.1" and a name ending in "_test".
JSONObject Order(const zq_PayAttr& order) {
  const std::string& product = order.strProductId;
  return Arguments(OneMoney(Code(kCodes, product), Code(kTestCodes, product)), OneMoney(YuanText(order.price), "0.1"),
                   order.productDescription, order.strOrderId, OneMoney(product, product + "_test"));
}

// The row keeps a pointer to Order and not its result, as there is no order yet when this constant
// is built.
const StoreRows baidu{{
    .bridge = "AndroidBaiduPlugin",
    .channels = {PayType_Online::baidu},
    .login = {.method = "login", .success = {7000, 7007}},
    .pay = {.method = "pay", .order = &Order, .isWhole = true, .route = PayRoute::AtOnce},
    .exit = {.method = "exit", .way = Leaving::ByDialog},
}};

}  // namespace

}  // namespace game
