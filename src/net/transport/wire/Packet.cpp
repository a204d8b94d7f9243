/*
 * Turns messages into packets for a connection and cuts the incoming bytes back into packets. A
 * header holds the tag in bytes 0 to 1, the message id in 2 to 5 and the body's size in 6 to 9.
 * The reader collects bytes through Add, and Next is then called until it returns none. A wrong
 * tag or size throws without moving on, so the next call meets the same header again.
 */
#include "net/transport/wire/Packet.h"

#include <cstring>
#include <stdexcept>

namespace game {

namespace {

template <class T>
void Copy(std::span<const std::uint8_t> bytes, std::size_t at, T& value) {
  // Copied bytewise because the offsets 2 and 6 are not aligned for a 32-bit number.
  std::memcpy(&value, &bytes[at], sizeof value);
}
template <class T>
void Copy(const T& value, std::span<std::uint8_t> bytes, std::size_t at) {
  std::memcpy(&bytes[at], &value, sizeof value);
}

}  // namespace

// Little-endian, like all machines this runs on.
PacketHeader PacketHeader::Read(std::span<const std::uint8_t, Length> bytes) {
  // Copied field by field: the order on the wire differs from that of the members, and the struct
  // in memory may have padding.
  PacketHeader header;
  Copy(bytes, 0, header.Tag);
  Copy(bytes, 2, header.MsgID);
  Copy(bytes, 6, header.Size);
  return header;
}

void PacketHeader::Write(std::span<std::uint8_t, Length> bytes) const {
  Copy(Tag, bytes, 0);
  Copy(MsgID, bytes, 2);
  Copy(Size, bytes, 6);
}

void PacketReader::Add(std::span<const std::uint8_t> bytes) {
  // Drops what Next has already handed out. Packets own a copy of their body, so they are not
  // affected.
  m_bytes.erase(m_bytes.begin(), m_bytes.begin() + static_cast<std::ptrdiff_t>(m_taken));
  m_taken = 0;
  m_bytes.insert(m_bytes.end(), bytes.begin(), bytes.end());
}

std::optional<Packet> PacketReader::Next() {
  const auto rest = std::span<const std::uint8_t>(m_bytes).subspan(m_taken);
  if (rest.size() < PacketHeader::Length) return {};
  const PacketHeader header = PacketHeader::Read(rest.first<PacketHeader::Length>());
  if (!header.Valid(m_tag)) {
    throw std::runtime_error("packet " + std::to_string(header.Tag) + " instead of " + std::to_string(m_tag));
  }
  // Checked before waiting for the body, or a wrong size would keep the reader collecting up to 4
  // GiB.
  if (header.Size > PacketHeader::LargestBody) {
    throw std::runtime_error("packet of " + std::to_string(header.Size) + " bytes");
  }
  // Nothing is taken yet, so the same header is read again after the next Add. The subtraction
  // cannot wrap, as a whole header is known to be there.
  if (rest.size() - PacketHeader::Length < header.Size) return {};
  const auto body = rest.subspan(PacketHeader::Length, header.Size);
  m_taken += PacketHeader::Length + header.Size;
  // Wraps from 65535 to 0, so the sender's counter has to do the same.
  ++m_tag;
  return Packet{header.MsgID, {body.begin(), body.end()}, header.Tag};
}

void WritePacket(Bytes& frame, std::uint16_t tag, std::uint32_t msgID, std::span<const std::uint8_t> body) {
  // The body must not lie inside the frame, which is changed before the body is copied.
  frame.resize(PacketHeader::Length);
  PacketHeader{msgID, tag, static_cast<std::uint32_t>(body.size())}.Write(
      std::span(frame).first<PacketHeader::Length>());
  frame.insert(frame.end(), body.begin(), body.end());
}

}  // namespace game
