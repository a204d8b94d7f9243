// The head pictures that players have made themselves.
#include "engine/system/codec.h"
#include "engine/system/picture_size.h"
#include "net/transport/records/AccountRecords.h"
#include "server/Answers.h"

namespace game::server {

namespace {

constexpr std::size_t LargestPicture = 1 << 20;
constexpr int LongestSide = 4096;

struct CustomHead {
  std::string Bytes;  // as Base64
  FIELDS(CustomHead, Bytes)
};

bool IsPicture(const std::optional<Bytes>& bytes) {
  if (!bytes || bytes->size() > LargestPicture) return false;
  const auto size = PictureSize::Of(*bytes);
  return size && size->IsWithin(LongestSide);
}

HeadRes Keep(Request& request) {
  const CustomHead head{request.Text("imageBytes")};
  if (!IsPicture(Codec::FromBase64(head.Bytes))) return {};
  request.player.Note(head);
  return {1};
}

HeadGetRes Show(Request& request) {
  const Player* const player = request.players.Find(request.Int("GetCustomHead"));
  return {player ? player->Note<CustomHead>().Bytes : ""};
}

const Answers answers = {{requests::ReqSetCustomHead, Keep}, {requests::ReqGetCustomHead, Show}};

}  // namespace

}  // namespace game::server
