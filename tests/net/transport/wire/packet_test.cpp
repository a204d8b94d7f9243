/*
 * Checks how messages are framed into packets and cut out of a byte stream again, and the table of
 * requests whose hashed names serve as message ids. WritePacket fills a frame, PacketReader
 * collects the received pieces, and Next hands out a packet once it is complete. The reader also
 * keeps count of the packets, so frames must reach it in their order.
 */
#include "net/transport/wire/Packet.h"

#include <gtest/gtest.h>

#include "net/transport/wire/Catalogue.h"
#include "net/transport/wire/StringUtility.h"
#include "net/transport/wire/TextMessage.h"

namespace game {
using namespace engine;
namespace {

TEST(Packets, HaveTheirForm) {
  Bytes frame;
  WritePacket(frame, 1, Catalogue::MessageId("ReqHeartBeat"), SprotoPack::pack(TextMessage("").encode()));
  // Little-endian throughout: index 1, the id 0xC631ABBA, the body's length 2, then the packed
  // body 01 01.
  EXPECT_EQ((Bytes{0x01, 0x00, 0xBA, 0xAB, 0x31, 0xC6, 0x02, 0x00, 0x00, 0x00, 0x01, 0x01}), frame);
}

TEST(Packets, AreCutFromPiecesOfAnySize) {
  Bytes stream, frame;
  const Bytes bodies[] = {{}, Bytes(20000, 5), {1, 2, 3}};
  for (std::uint16_t i = 0; i < 3; ++i) {
    WritePacket(frame, i + 1, 101U + i, bodies[i]);
    stream.insert(stream.end(), frame.begin(), frame.end());
  }
  // Pieces of 3 and 7 bytes split the ten-byte header, 8192 splits the long body, and the last
  // size brings all three packets at once.
  for (std::size_t piece : {std::size_t{3}, std::size_t{7}, std::size_t{8192}, stream.size()}) {
    PacketReader reader;
    std::vector<Packet> packets;
    for (std::size_t at = 0; at < stream.size(); at += piece) {
      reader.Add(std::span(stream).subspan(at, std::min(piece, stream.size() - at)));
      while (auto packet = reader.Next()) packets.push_back(std::move(*packet));
    }
    ASSERT_EQ(3U, packets.size());
    for (std::size_t i = 0; i < 3; ++i) {
      EXPECT_EQ(101 + i, packets[i].MsgID);
      EXPECT_TRUE(bodies[i] == packets[i].Body);
    }
  }
}

TEST(Packets, CountFromOneAndStartAgainAtZero) {
  PacketReader reader;
  Bytes frame;
  for (int i = 1; i <= 65537; ++i) {
    WritePacket(frame, static_cast<std::uint16_t>(i), 7, {});
    reader.Add(frame);
    ASSERT_TRUE(reader.Next());
  }
  // After 65535 the index wraps to 0, so the 65537th packet had index 1 and the reader now expects
  // 2.
  WritePacket(frame, 3, 7, {});
  reader.Add(frame);
  EXPECT_ANY_THROW(reader.Next());
}

TEST(Packets, OfTooManyBytesAreRefusedAtOnce) {
  PacketReader reader;
  // The last four bytes announce 0x01000001 bytes of body; the header alone must be enough to
  // refuse them.
  reader.Add(Bytes{1, 0, 0, 0, 0, 0, 1, 0, 0, 1});
  EXPECT_ANY_THROW(reader.Next());
}

TEST(MessageIds, AreHashesOfNames) {
  EXPECT_EQ(0U, StringUtility::Hash(""));
  EXPECT_EQ(0xF5D3E796U, StringUtility::Hash("abc"));
  EXPECT_EQ(0xC631ABBAU, StringUtility::Hash("proto.ReqHeartBeat"));
  // The two characters differ only above their low byte, 0x41.
  EXPECT_EQ(StringUtility::Hash("\u0141"), StringUtility::Hash("\u0241"));
}

// The names are the protocol: one wrong letter or number shows here. New requests follow behind these in the list.
TEST(Requests, AreTheServersWordForWord) {
  std::vector<std::string> lines;
  for (const RequestRow& row : Catalogue::Requests().first(210)) {
    lines.push_back(std::string(row.name) + " " + row.reply + " " + std::to_string(+row.code) + " " +
                    std::to_string(+row.wait) + " " + std::to_string(static_cast<int>(row.wait1)) + "/" +
                    std::to_string(static_cast<int>(row.wait2)) + "\n");
  }
  // Sorting makes the hash independent of the order of the rows in the table.
  std::sort(lines.begin(), lines.end());
  std::string all;
  for (const std::string& line : lines) all += line;
  EXPECT_EQ(0x6E0D0F67U, StringUtility::Hash(all));
  for (const RequestRow& row : Catalogue::Requests()) {
    // Finding the very same row also proves that no two names share an id.
    EXPECT_EQ(&row, Catalogue::Find(Catalogue::MessageId(row.name)));
  }
  EXPECT_EQ(nullptr, Catalogue::Find(Catalogue::MessageId("ReqNothing")));
}

}  // namespace
}  // namespace game
