// What is known of every request before it is built.
#pragma once

#include <span>

#include "net/transport/wire/DATA_TYPE.h"

namespace game {
using namespace engine;

// What a request does when no reply comes in time, and whether the player sees it waiting.
ENUM(NetWait,
     No,                  // unseen; given up quietly
     All,                 // seen; sent again until a reply comes
     While_Silent,        // unseen; given up quietly, but a late reply still counts
     While_NotSilent,     // seen; given up with a notice
     While_NotSilent_Un)  // the same, and a late reply no longer counts

struct RequestRow {
  const char* name;
  const char* reply;  // empty when none comes
  DATA_TYPE code;
  NetWait wait;
  float wait1, wait2;
};

// A row for each request, under the request's name.
namespace requests {
#define REQUEST(request, reply, code, form, wait, wait1, wait2) OWN_REQUEST(request, reply, code, wait, wait1, wait2)
#define OWN_REQUEST(request, reply, code, wait, wait1, wait2) \
  inline constexpr RequestRow request{#request, #reply, DATA_TYPE::code, NetWait::wait, wait1, wait2};
#include "net/transport/wire/requests.inc"
}  // namespace requests

struct Catalogue {
  static std::span<const RequestRow> Requests();
  // The id under which a message class travels.
  static std::uint32_t MessageId(std::string_view className);
  // The request that travels under this id, or null.
  static const RequestRow* Find(std::uint32_t msgID);
};

}  // namespace game
