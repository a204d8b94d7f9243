// Goes over everything that the servers' bytes pass through: cutting into packets, unpacking, decoding, making
// messages.
#include <algorithm>
#include <cstdlib>
#include <stdexcept>

#include "net/transport/wire/Packet.h"
#include "net/transport/wire/TextMessage.h"

namespace game {
namespace {

// A message with a member of every kind.
struct Everything : SprotoTypeBase {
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

template <class Action>
void Refusing(Action action) {
  try {
    action();
  } catch (const std::runtime_error&) {
  }
}

void Demand(bool holds) {
  if (!holds) std::abort();
}

void Run(std::span<const std::uint8_t> input) {
  Refusing([&] { Everything().init(input); });
  Refusing([&] {
    const Bytes plain = SprotoPack::unpack(input);
    TextMessage{plain};
  });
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
  Demand(packed.size() <= input.size() + 2 * ((input.size() + 2047) / 2048) + 2);
  Demand(back.size() == (input.size() + 7) / 8 * 8 && std::equal(input.begin(), input.end(), back.begin()));
}

}  // namespace
}  // namespace game

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  game::Run({data, size});
  return 0;
}
