/*
 * Gathers the rows generated from requests.inc into one table and finds a row by the hash under
 * which its message travels.
 */
#include "net/transport/wire/Catalogue.h"

#include "net/transport/wire/StringUtility.h"

namespace game {

std::span<const RequestRow> Catalogue::Requests() {
  static constexpr RequestRow rows[] = {
#define REQUEST(request, reply, code, form, wait, wait1, wait2) requests::request,
#define OWN_REQUEST(request, reply, code, wait, wait1, wait2) requests::request,
#include "net/transport/wire/requests.inc"
  };
  return rows;
}

std::uint32_t Catalogue::MessageId(std::string_view className) {
  // The prefix is part of the hashed text: a class Foo travels under the hash of "proto.Foo".
  return StringUtility::Hash("proto." + std::string(className));
}

const RequestRow* Catalogue::Find(std::uint32_t msgID) {
  // Built once, on the first call. The pointers stay good because the rows are static; they point
  // at copies of the constants in requests, so compare names or codes and not addresses.
  static const Map<std::uint32_t, const RequestRow*> byId = [] {
    Map<std::uint32_t, const RequestRow*> made;
    for (const RequestRow& row : Requests()) made.Add(MessageId(row.name), &row);
    return made;
  }();
  return byId.value(msgID);
}

}  // namespace game
