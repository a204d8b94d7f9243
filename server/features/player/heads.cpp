// The head pictures that players have made themselves.
#include "engine/system/codec.h"
#include "net/transport/records/AccountRecords.h"
#include "player/avatar/headPicture.h"
#include "server/Answers.h"

namespace game::server {

namespace {

struct CustomHead {
  std::string Bytes;  // as Base64
  FIELDS(CustomHead, Bytes)
};

// The text is decoded only to check that it is a head picture; what is kept is the Base64 as it
// came. A failed check returns an empty reply and leaves the earlier picture in place.
HeadRes Keep(Request& request) {
  const CustomHead head{request.Text("imageBytes")};
  const auto bytes = Codec::FromBase64(head.Bytes);
  if (!bytes || !IsHeadPicture(*bytes)) return {};
  request.player.Note(head);
  return {1};
}

HeadGetRes Show(Request& request) {
  // An id that belongs to no player gets an empty text, not a refusal.
  const Player* const player = request.players.Find(request.Int("GetCustomHead"));
  return {player ? player->Note<CustomHead>().Bytes : ""};
}

const Answers answers = {{requests::ReqSetCustomHead, Keep}, {requests::ReqGetCustomHead, Show, Again::Asked}};

}  // namespace

}  // namespace game::server
