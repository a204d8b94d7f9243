/*
 * Builds the argument lists for the payment SDKs from one table that has a row per product and
 * columns for the different SDKs. Each class reads its own column in GetOrderID, and its
 * GetPayParam wraps that code in the form its SDK takes. The values carry no names, so their order
 * in a list is all that tells them apart.
 */
#include "platform/PayBaseParam.h"

#include <array>

#include "engine/json.h"
#include "engine/text.h"
#include "platform/stores/player.h"

namespace game {

namespace {

// By the product's kind. The last one is sold by nobody.
struct Codes {
  const char* mobile;
  bool isRepeated;
  const char *telecom, *description, *oppo;
};
// The kind's number is the index, so the rows must keep the order of PayItemType_SanWang: PAY_ONE
// finds "006", PAY_4Yuan "001". A new kind needs its row at the same place.
constexpr std::array<Codes, 10> kCodes{{{"006", false, "TOOL5", "40钻石", "1"},
                                        {"001", true, "TOOL1", "", "64800"},
                                        {"002", true, "TOOL2", "", "800"},
                                        {"003", true, "TOOL3", "", "6000"},
                                        {"004", true, "TOOL4", "", "19800"},
                                        {"005", true, "", "", "32800"},
                                        {"007", true, "TOOL6", "", "345435"},
                                        {"008", false, "TOOL9", "", "35445"},
                                        {"009", false, "TOOL8", "", "124124"},
                                        {"", false, "", "", ""}}};

// A kind without a row makes `at` throw rather than read past the table.
const Codes& Of(PayItemType_SanWang kind) { return kCodes.at(static_cast<std::size_t>(+kind)); }

}  // namespace

PayBaseParam::PayBaseParam() : m_strGameName(kGameTitle) {}

PayBaseParam::Params CMParam::GetInitParam() const {
  return {m_strGameName, m_strCompanyName, m_strCompanyPhone, std::string()};
}
PayBaseParam::Params CMParam::GetPayParam(PayItemType_SanWang kind) const {
  return {true, Of(kind).isRepeated, GetOrderID(kind), Any()};
}
std::string CMParam::GetOrderID(PayItemType_SanWang kind) const { return Of(kind).mobile; }

PayBaseParam::Params TelComParam::GetPayParam(PayItemType_SanWang kind) const {
  // There are two values in either case; without m_Descrpition the second is an empty text. In the
  // table only PAY_ONE has a description.
  return {GetOrderID(kind), std::string(m_Descrpition ? Of(kind).description : "")};
}
std::string TelComParam::GetOrderID(PayItemType_SanWang kind) const { return Of(kind).telecom; }

// The code goes out as a number, "64800" as 64800. The last kind has none, so Text::Int gets an
// empty text there.
PayBaseParam::Params OppoParam::GetPayParam(PayItemType_SanWang kind) const { return {Text::Int(GetOrderID(kind))}; }
std::string OppoParam::GetOrderID(PayItemType_SanWang kind) const { return Of(kind).oppo; }

void MmbillingPayResponse::unmashall(const std::string& json) {
  // The whole object is replaced, so no field of an earlier answer survives.
  const Ptr<MmbillingPayResponse> read = FromJson<MmbillingPayResponse>(json);
  *this = read ? *read : MmbillingPayResponse();
}

}  // namespace game
