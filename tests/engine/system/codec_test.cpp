/*
 * Packs and unpacks gzip data, including members in a row and data that are cut short or changed,
 * and compares the exact failure texts.
 */
#include "engine/system/codec.h"

#include <gtest/gtest.h>

namespace game {
using namespace engine;
namespace {

std::string Gunzipped(const Bytes& bytes) {
  const Bytes result = Codec::Gunzip(bytes);
  return {result.begin(), result.end()};
}

// An empty result means the data unpacked within the limit.
std::string FailureOf(const Bytes& bytes, std::size_t limit = 1000) {
  try {
    Codec::Gunzip(bytes, limit);
  } catch (const std::exception& failure) {
    return failure.what();
  }
  return "";
}

TEST(Codecs, GzipReadsBackWhatItWrote) {
  std::string text = "鱼";
  // The largest product, 29999 * 7919 = 237,562,081, still fits an int.
  for (int i = 0; i < 30000; ++i) text += std::to_string(i * 7919 % 10007);
  for (const std::string& each : {std::string(), std::string("a"), text}) {
    EXPECT_EQ(each, Gunzipped(Codec::Gzip(each)));
  }
  // Written elsewhere, with a file name in its header.
  const Bytes foreign = *Codec::FromBase64("H4sICAAAAAAAA2EudHh0AMtIzcnJBwCGphA2BQAAAA==");
  EXPECT_EQ("hello", Gunzipped(foreign));
}

TEST(Codecs, GzipMembersInARowAreOneText) {
  Bytes bytes = Codec::Gzip("one ");
  const Bytes second = Codec::Gzip("two");
  bytes.insert(bytes.end(), second.begin(), second.end());
  // Zero bytes after the last member are filling and add nothing to the text.
  bytes.insert(bytes.end(), 512, 0);
  EXPECT_EQ("one two", Gunzipped(bytes));
}

TEST(Codecs, BrokenGzipSaysWhatIsWrong) {
  const Bytes good = Codec::Gzip(std::string(1001, 'x'));
  EXPECT_EQ("gzip: the data unpack to more than is allowed", FailureOf(good));
  // The limit itself is still allowed: 1001 letters pass at 1001 and fail at 1000.
  EXPECT_EQ("", FailureOf(good, 1001));
  for (std::size_t length = 0; length < good.size(); ++length) {
    // The higher limit of 2000 keeps size out of it, so only the missing end can fail.
    EXPECT_EQ("gzip: the data end too early",
              FailureOf({good.begin(), good.begin() + static_cast<long>(length)}, 2000));
  }
  Bytes changed = good;
  // The last 8 bytes are the checksum and then the length, 4 each, so the sixth from the end is in
  // the checksum.
  changed[changed.size() - 6] ^= 1;  // in the checksum
  EXPECT_EQ("gzip: incorrect data check", FailureOf(changed, 2000));
  EXPECT_EQ("gzip: incorrect header check", FailureOf({'n', 'o', ' ', 'g', 'z', 'i', 'p'}));
}

}  // namespace
}  // namespace game
