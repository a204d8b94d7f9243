/*
 * Sells packs of jewels from the PayData table and lists them for the client. The login and the
 * mall request both get the list from Mall, while a payment reaches FindPack through packs and
 * looks its row up by id. Both ways use GoodsOf and PriceOf, so the list and the sale rest on the
 * same sums.
 */
#include "server/features/payment/Mall.h"

#include <cmath>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/ShopTables.h"
#include "server/Answers.h"
#include "server/features/payment/Products.h"
#include "server/features/payment/payments.h"

namespace game::server {

namespace {

constexpr int Online = 0;  // where it is sold
enum Kind { FirstTime, Always, Later };

std::vector<Ptr<Goods>> GoodsOf(const zq_PayData& pack) {
  // With 120 jewels in all and 100 of them original, the bonus is 20: 100 are marked Always, 120
  // FirstTime and 20 Later. Without a bonus the Later entry is left out.
  const int bonus = pack.m_iJewel - pack.m_iOrginalJewel;
  std::vector<Ptr<Goods>> goods;
  const auto add = [&goods](int count, Kind kind) {
    if (count > 0) goods.push_back(Ptr<Goods>::New(Goods{zq_CommonValue::JEWEL_ID, count, kind}));
  };
  add(pack.m_iOrginalJewel, Always);
  add(pack.m_iOrginalJewel + bonus, FirstTime);
  add(bonus, Later);
  return goods;
}

// In hundredths. It is rounded because a product just below a whole number would lose one if cut
// off.
int PriceOf(const zq_PayData& pack) { return static_cast<int>(std::lround(pack.m_iRMB * 100)); }

std::optional<Product> FindPack(Request& request, const std::string& id) {
  for (const Ptr<zq_PayData>& pack : request.tables.Rows<zq_PayData>("PayData")) {
    if (pack->m_iType != Online || pack->m_strId != id) continue;
    Product product{.price = PriceOf(*pack), .kind = Delivery::Jewels, .goods = {}};
    // This is the kind to leave out. In the example of 120 and 100, a first purchase brings 100 +
    // 120 and a later one 100 + 20.
    const int left = TimesBought(request.player, id) == 0 ? Later : FirstTime;
    for (const Ptr<Goods>& goods : GoodsOf(*pack)) {
      if (goods->r4 != left) product.goods.push_back({goods->r1, goods->r3});
    }
    return product;
  }
  return {};
}

PayMallRes Tell(Request& request) { return Mall(request.tables); }

const AtLogin telling([](Request& request, Login& login) { login.told.PayMall = ToJson(Mall(request.tables)); });
const Answers answers = {{requests::ReqMallInfo, Tell}};
const Products packs(&FindPack);

}  // namespace

PayMallRes Mall(const Tables& tables) {
  constexpr std::size_t atOnce = 3;
  PayMallRes mall;
  for (const Ptr<zq_PayData>& pack : tables.Rows<zq_PayData>("PayData")) {
    if (pack->m_iType != Online) continue;
    const auto entry = Ptr<PayMallItemRes>::New();
    entry->m0 = GoodsOf(*pack);
    entry->m1 = PriceOf(*pack);
    if (pack->m_bHot) entry->m2 = "Hot";
    // Numbered by the entries made so far, so rows that aren't sold here leave no gap.
    entry->m3 = "Icon_4_" + std::to_string(mall.mallConfig.size() + 1);
    entry->m4 = pack->m_strId;
    if (mall.mallConfig.size() < atOnce) entry->m5 = "Nomal";
    mall.mallConfig.push_back(entry);
  }
  return mall;
}

}  // namespace game::server
