// Goes over everything that the servers' bytes pass through: cutting into packets, unpacking, decoding, making
// messages. A folder that does not exist yet is filled with what a client and the local server say to each other.
#include <algorithm>
#include <cstdlib>
#include <stdexcept>

#include "net/transport/wire/Packet.h"
#include "net/transport/wire/TextMessage.h"
#include "tests/server/client.h"

namespace game {
namespace {

// A message with a member of every kind.
struct Everything : SprotoTypeBase {
  // The tag's remainder by twelve picks the reader, so whatever tags the input holds, the readers
  // get their turn: tag 14 leaves 2 and reads a float. A remainder of 11 goes to the default,
  // where unknown data is read.
  void ReadField(int tag, SprotoTypeDeserialize& reader) override {
    switch (tag % 12) {
      case 0:
        reader.read_integer();
        break;
      case 1:
        reader.read_boolean();
        break;
      case 2:
        reader.read_float32();
        break;
      case 3:
        reader.read_double();
        break;
      case 4:
        reader.read_string();
        break;
      case 5:
        reader.read_bytes();
        break;
      case 6:
        reader.read_integer_list<std::int64_t>();
        break;
      case 7:
        reader.read_integer_list<std::uint32_t>();
        break;
      case 8:
        reader.read_boolean_list();
        break;
      case 9:
        reader.read_string_list();
        break;
      case 10:
        reader.read_map<int, TextMessage>([](const TextMessage& m) { return static_cast<int>(m.Data().size()); });
        break;
      default:
        reader.read_unknow_data();
    }
  }
};

// Bad bytes may be turned down with a std::runtime_error, and that is no failure. Anything else
// that is thrown passes through and ends the run as a crash.
template <class Action>
void Refusing(Action action) {
  try {
    action();
  } catch (const std::runtime_error&) {
  }
}

// Calls abort() rather than assert(), which a build with NDEBUG would leave out.
void Demand(bool holds) {
  if (!holds) std::abort();
}

// The first three steps take the input for bytes from a server and may refuse it. Each has its own
// Refusing(), so a refusal in one doesn't keep the next from running. Packing and unpacking again
// comes after them without Refusing(), because the program's own packing must be readable whatever
// went into it.
void Run(std::span<const std::uint8_t> input) {
  Refusing([&] { Everything().init(input); });
  Refusing([&] {
    const Bytes plain = SprotoPack::unpack(input);
    TextMessage{plain};
  });
  // The input comes in two halves, so a packet can be cut at any place, even within its head. The
  // first loop takes out what is complete; the reader has to keep the rest until the second half
  // follows.
  Refusing([&] {
    PacketReader reader;
    reader.Add(input.first(input.size() / 2));
    while (reader.Next()) {
    }
    reader.Add(input.subspan(input.size() / 2));
    while (reader.Next()) {
    }
  });

  const Bytes packed = SprotoPack::pack(input);
  const Bytes back = SprotoPack::unpack(packed);
  // Packing may add two bytes for each begun 2048 and two more: 2049 bytes may become 2049 + 2 * 2
  // + 2 = 2055 at most.
  Demand(packed.size() <= input.size() + 2 * ((input.size() + 2047) / 2048) + 2);
  // Unpacking gives whole groups of eight, so 10 bytes come back as 16. The size is compared
  // first, since std::equal reads as many bytes from the result as the input has.
  Demand(back.size() == (input.size() + 7) / 8 * 8 && std::equal(input.begin(), input.end(), back.begin()));
}

// Each message by itself, plain and packed, and all packets of each side.
void RecordExchange(const std::string& folder) {
  Map<std::string, Bytes> sides;
  std::uint16_t tag = 0;
  const auto keep = [&](const std::string& side, const std::string& name, const std::string& text) {
    const Bytes plain = TextMessage(text).encode(), packed = SprotoPack::pack(plain);
    Files::Write(folder + "/" + name, plain);
    Files::Write(folder + "/" + name + "-packed", packed);
    Bytes frame;
    WritePacket(frame, tag, Catalogue::MessageId(name), packed);
    Bytes& all = sides[side];
    all.insert(all.end(), frame.begin(), frame.end());
  };
  const std::string players = Files::NewTemporaryFolder();
  {
    // The block ends before the folder is deleted, so the client and then the server are gone by
    // the time their files go.
    const server::RunningServer server(players);
    server::PlainClient client(server.port());
    for (const auto& [request, text] :
         {std::pair(&requests::ReqRegist, ToJson(ReqAccount{})), std::pair(&requests::ReqHeartBeat, std::string()),
          std::pair(&requests::ReqSetting,
                    R"({"SubArg":{},"Code":)" + std::to_string(+requests::ReqSetting.code) + "}"),
          std::pair(&requests::ReqGetServerTime, std::string("{}"))}) {
      // Raised once for both sides, so a request and its reply carry the same tag, from 1 to 4.
      ++tag;
      keep("requests", request->name, text);
      keep("replies", request->reply, client.Ask(*request, text));
    }
  }
  Files::Delete(players);
  for (const auto& [side, bytes] : sides) Files::Write(folder + "/" + side, bytes);
}

}  // namespace
}  // namespace game

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  for (int i = 1; i < *count; ++i) {
    const std::string folder = (*arguments)[i];
    // What begins with "-" is an option for the fuzzer and not a folder. A folder that exists is
    // left as it is, so a collected corpus isn't mixed with new recordings.
    if (!folder.starts_with('-') && !engine::Files::Exists(folder)) game::RecordExchange(folder);
  }
  return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  game::Run({data, size});
  return 0;
}
