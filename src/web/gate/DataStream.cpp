/*
 * Turns the JSON text of a reply into events or into a prompt for the player. ParseM checks the
 * reply's state, opens the circle lock and sends the results that IsTold lets through, under the
 * name of their type and with Arg1 as the only argument. Text that can't be read ends in a line in
 * the log, and nobody is told.
 */
#include "web/gate/DataStream.h"

#include <algorithm>

#include "core/Debugger.h"
#include "core/U.h"
#include "ui/mask/View_Masks.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {

REGISTER(DataStream, Component)

namespace {

using enum DATA_TYPE;

// Purchases are told by what they add, a second try by what it takes, everything else by what it changes.
bool IsTold(DATA_TYPE type, DATA_OPERATOR operation) {
  // Concerns Update alone: Add is told for every type, so a FishingRetry goes out on Add as well
  // as on Minus.
  constexpr DATA_TYPE notByChange[] = {BuyGold,      BuyJewel, BuyBoxKing,     TutBuyBoxKing,
                                       FishingRetry, BuyEquip, TutBuyEquipRod, max};
  switch (operation) {
    case DATA_OPERATOR::Add:
      return true;
    case DATA_OPERATOR::Update:
      return std::ranges::count(notByChange, type) == 0;
    case DATA_OPERATOR::Minus:
      return type == FishingRetry;
    default:
      return false;
  }
}

// A reply about one thing, whose other members are the session's.
struct ResponseOne {
  Ptr<ResMsg> Msg;
  FIELDS(ResponseOne, Msg)
};

// T needs a pointer `Msg`. A reply that parses but has none counts as unreadable, so callers may
// follow `Msg` once they have tested the result.
template <class T>
Ptr<T> ReadReply(std::string_view json) {
  const Ptr<T> reply = U::parse<T>(json);
  if (reply && reply->Msg) return reply;
  Debugger::LogError("unreadable reply");
  return nullptr;
}

}  // namespace

void DataStream::ParseM(std::string_view strJson) {
  const Ptr<ResponseM> reply = ReadReply<ResponseM>(strJson);
  if (!reply || !_parseResState(*reply->Msg)) return;
  View_Masks::LockCircle(false);
  for (const DataType& result : reply->Result) {
    const std::string name = EnumName(result.T);
    if (result.T == BuyEquip || result.T == TutBuyEquipRod) MsgOut(name, {result.Arg1});
    if (IsTold(result.T, result.Op)) MsgOut(name, {result.Arg1});
  }
}

void DataStream::ParseBind(std::string_view strJson) {
  const Ptr<ResponseOne> reply = ReadReply<ResponseOne>(strJson);
  if (!reply) return;
  ViewTiny_CommonPrompt::InstantiateSimple(
      _parseResState(*reply->Msg) ? "绑定成功" : "账户绑定失败 失败码：" + std::to_string(reply->Msg->State));
}

void DataStream::MsgOut(std::string_view msg, const std::vector<Any>& arg) { zq_EventManager::Notify(msg, arg); }

}  // namespace game
