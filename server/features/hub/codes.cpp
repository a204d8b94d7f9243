// Gift codes. Each counts once for a player.
#include <algorithm>

#include "data/zq_MailData.h"
#include "net/transport/records/RequestRecords.h"
#include "server/Answers.h"
#include "web/GiftCodes.h"

namespace game::server {

namespace {

struct GiftCode {
  std::string_view code;
  std::vector<std::pair<const char*, int>> gifts;
  // The first moment counts, the last doesn't: at until itself the code is already too late.
  DateTime from{2020, 1, 1}, until{2100, 1, 1};
  int voucher = 0;  // a money card with so much, in a letter
};
const GiftCode kCodes[] = {
    {"WELCOME", {{"Ie_gold_01", 2000}, {"Ie_jewel_01", 50}, {"Ie_vit_01", 10}}},
    {"TACKLE", {{"Bait_0002_01", 50}, {"Line_0002_01", 50}, {"D_Rod_0002_01", 10}, {"D_Sr_0002_01", 10}}},
    {"OPENING", {{"Ie_jewel_01", 100}}, {2020, 1, 1}, {2021, 1, 1}},
    {"CENTURY", {{"Ie_jewel_01", 1000}}, {2099, 1, 1}, {2100, 1, 1}},
    {"VOUCHER", {}, {2020, 1, 1}, {2100, 1, 1}, 3000},
};

struct UsedCodes {
  std::vector<std::string> codes;
  FIELDS(UsedCodes, codes)
};

// These numbers go out in the reply, from Redeemed as 1 to Unknown as 5, so their order matters.
enum CodeState { Redeemed = 1, TooEarly, TooLate, Used, Unknown };

// The code must match exactly, capitals included. The period is checked before earlier use, so a
// player who used a code that has since ended is told TooLate, not Used. Refusals carry 1 in the
// second field of the reply, success carries 0.
CDKResponse Redeem(Request& request) {
  const Ptr<CDKRequest> asked = FromJson<CDKRequest>(request.text);
  if (!asked) throw Refused{StateUnit::ErrArg};
  const auto refuse = [&asked](CodeState state) { return CDKResponse{asked->CdkCode, 1, state, {}}; };
  const auto code = std::ranges::find(kCodes, asked->CdkCode, &GiftCode::code);
  if (code == std::end(kCodes)) return refuse(Unknown);
  if (request.now < code->from) return refuse(TooEarly);
  if (request.now >= code->until) return refuse(TooLate);
  // This is a copy. Without writing it back below, the same code would count again.
  UsedCodes used = request.player.Note<UsedCodes>();
  if (std::ranges::count(used.codes, asked->CdkCode)) return refuse(Used);
  used.codes.push_back(asked->CdkCode);
  request.player.Note(used);

  // A voucher travels by letter and isn't listed in the reply, so a code with nothing else answers
  // Redeemed with no items. One with gifts as well would give both.
  if (code->voucher > 0) {
    zq_MailData letter;
    letter.From = "_Mail_Harbour";
    letter.Title = "_Mail_Voucher";
    letter.Content = "_Mail_Voucher_Text";
    letter.Annex = 1;
    letter.Item1Id = "Ie_MoneyCard_01";
    letter.Item1Count = code->voucher;
    request.Mail(letter);
  }

  CDKResponse reply{asked->CdkCode, 0, Redeemed, {}};
  for (const auto& [id, count] : code->gifts) {
    request.Give(id, count);
    reply.CdkEquipItem.push_back(Ptr<CdkEquipItem>::New(id, count));
  }
  return reply;
}

const Answers answers = {{requests::NewReqCDKReward, Redeem}};

}  // namespace

}  // namespace game::server
