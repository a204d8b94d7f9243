// How messages follow each other on a connection: a header of 10 bytes, then the packed message.
#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "engine/values.h"

namespace game {
using namespace engine;

struct PacketHeader {
  static constexpr std::size_t Length = 10;
  static constexpr std::uint32_t LargestBody = 16 << 20;

  std::uint32_t MsgID = 0;
  std::uint16_t Tag = 0;  // counts the packets of one direction, from 1 on each connection
  std::uint32_t Size = 0;

  bool Valid(std::uint16_t expect) const { return Tag == expect; }

  static PacketHeader Read(std::span<const std::uint8_t, Length> bytes);
  void Write(std::span<std::uint8_t, Length> bytes) const;
};

struct Packet {
  std::uint32_t MsgID = 0;
  Bytes Body;
  std::uint16_t Tag = 0;
};

// Cuts what arrives, in pieces of any size, into packets.
class PacketReader {
 public:
  void Add(std::span<const std::uint8_t> bytes);
  // None as long as bytes are missing. Throws when a packet is out of turn or too large: nothing behind it can be read.
  std::optional<Packet> Next();

 private:
  Bytes m_bytes;
  std::size_t m_taken = 0;
  std::uint16_t m_tag = 1;
};

// Replaces the frame by the packet as it is sent.
void WritePacket(Bytes& frame, std::uint16_t tag, std::uint32_t msgID, std::span<const std::uint8_t> body);

}  // namespace game
