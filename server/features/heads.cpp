// The head pictures that players have made themselves.
#include "engine/system/codec.h"
#include "net/transport/records/AccountRecords.h"
#include "server/Answers.h"

namespace game::server {

namespace {

// In bytes after decoding, 1,048,576 of them; the Base64 text is about a third longer.
constexpr std::size_t LargestPicture = 1 << 20;

struct CustomHead {
  std::string Bytes;  // as Base64
  FIELDS(CustomHead, Bytes)
};

// Goes by size and by the opening bytes of PNG or JPEG. Text that couldn't be decoded arrives as
// an empty optional and is refused.
bool IsPicture(const std::optional<Bytes>& bytes) {
  if (!bytes || bytes->size() > LargestPicture) return false;
  const std::string_view text(reinterpret_cast<const char*>(bytes->data()), bytes->size());
  return text.starts_with("\x89PNG\r\n\x1a\n") || text.starts_with("\xFF\xD8\xFF");
}

// The text is stored as it was sent, still in Base64. After a refusal the former picture stays.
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
