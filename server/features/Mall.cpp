/*
 * Builds the list of jewel packs from PayData, for the login and for ReqMallInfo alike, with the
 * price and the goods of each pack sold online.
 */
#include "server/features/Mall.h"

#include <cmath>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/ShopTables.h"
#include "server/Answers.h"

namespace game::server {

namespace {

constexpr int Online = 0;  // where it is sold
enum Kind { Bought = 1, FirstTime, Always };

PayMallRes Tell(Request& request) { return Mall(request.tables); }

const AtLogin telling([](Request& request, Login& login) { login.told.PayMall = ToJson(Mall(request.tables)); });
const Answers answers = {{requests::ReqMallInfo, Tell}};

}  // namespace

PayMallRes Mall(const Tables& tables) {
  PayMallRes mall;
  for (const Ptr<zq_PayData>& pack : tables.Rows<zq_PayData>("PayData")) {
    if (pack->m_iType != Online) continue;
    const auto entry = Ptr<PayMallItemRes>::New();
    const auto add = [&entry](int count, Kind kind) {
      entry->m0.push_back(Ptr<Goods>::New(Goods{zq_CommonValue::JEWEL_ID, count, kind}));
    };
    add(pack->m_iOrginalJewel, Bought);
    add(pack->m_iOrginalJewel, FirstTime);
    // What the pack holds beyond its original jewels: 60 original and 66 in all give 6 here, and
    // equal numbers give no entry.
    if (pack->m_iJewel > pack->m_iOrginalJewel) add(pack->m_iJewel - pack->m_iOrginalJewel, Always);
    // In hundredths; rounded, since 0.29 * 100 can come out just below 29 and a cast would make it
    // 28.
    entry->m1 = static_cast<int>(std::lround(pack->m_iRMB * 100));
    entry->m4 = pack->m_strId;
    mall.mallConfig.push_back(entry);
  }
  return mall;
}

}  // namespace game::server
