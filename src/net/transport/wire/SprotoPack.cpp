/*
 * Shortens byte streams that hold many zeros, and restores them. Both directions go through the
 * data in groups of 8 bytes: a sparse group becomes a head byte with a bit for each filled byte,
 * followed by those bytes alone, while full groups are gathered into runs that are copied whole.
 * Since a head of 0xFF marks a run, a full group can't be written the sparse way.
 */
#include <algorithm>
#include <bit>
#include <cstring>

#include "net/transport/wire/Sproto.h"

namespace game {

namespace {

constexpr std::size_t Group = 8;
constexpr std::size_t LongestRun = 256;  // in groups
constexpr std::uint8_t RunMark = 0xFF;

// Byte i of the stream has to be bits 8i to 8i+7 of the loaded number; the mask and the shifts in
// pack count on it.
static_assert(std::endian::native == std::endian::little);

// The group that begins here; behind the end stand zeros.
std::uint64_t GroupAt(std::span<const std::uint8_t> source, std::size_t at) {
  std::uint64_t group = 0;
  if (source.size() - at >= Group) {
    std::memcpy(&group, &source[at], Group);  // a single load; the other form is a call
  } else {
    std::memcpy(&group, &source[at], source.size() - at);
  }
  return group;
}

// A bit for each byte that is not zero, the first byte's the lowest.
std::uint8_t FilledBytes(std::uint64_t group) {
  constexpr std::uint64_t Low7 = 0x7F7F7F7F7F7F7F7F;
  // Adding 0x7F carries into a byte's top bit if a lower bit is set, and never into the next byte;
  // the OR catches 0x80 itself.
  const std::uint64_t tops = (((group & Low7) + Low7) | group) & ~Low7;
  // The product moves the flag of byte i to bit 56+i. Bytes 05 00 00 07 00 00 00 00 give 0x09, and
  // are packed as 09 05 07.
  return static_cast<std::uint8_t>((tops >> 7) * 0x0102040810204080 >> 56);
}

}  // namespace

Bytes SprotoPack::pack(std::span<const std::uint8_t> source) {
  Bytes out;
  out.reserve(source.size() + source.size() / 1024 + Group + 2);
  std::size_t runStart = 0, run = 0;  // groups that stand as they are
  const auto writeRun = [&] {
    if (run == 0) return;
    const auto real = source.subspan(runStart, std::min(run * Group, source.size() - runStart));
    out.push_back(RunMark);
    out.push_back(static_cast<std::uint8_t>(run - 1));
    out.insert(out.end(), real.begin(), real.end());
    // The last group may reach past the source, but the count promises whole groups: 14 filled
    // bytes make a run of 2, with 2 zeros added.
    out.resize(out.size() + run * Group - real.size());
    run = 0;
  };
  for (std::size_t at = 0; at < source.size(); at += Group) {
    const std::uint64_t group = GroupAt(source, at);
    const std::uint8_t filled = FilledBytes(group);
    // Only a full group opens a run. One with 6 or 7 filled bytes stays in it, as leaving saves a
    // byte at most and a new run costs two.
    if (filled == 0xFF || (run > 0 && std::popcount(filled) >= 6)) {
      if (run == 0) runStart = at;
      // The count is stored less one, so 256 groups are the most that its byte can tell.
      if (++run == LongestRun) writeRun();
      continue;
    }
    writeRun();
    out.push_back(filled);
    for (std::size_t i = 0; i < Group; ++i) {
      if (filled >> i & 1) out.push_back(static_cast<std::uint8_t>(group >> 8 * i));
    }
  }
  writeRun();
  return out;
}

Bytes SprotoPack::unpack(std::span<const std::uint8_t> packed) {
  Bytes out;
  out.reserve(packed.size() + packed.size() / 4 + Group);
  const auto take = [&packed](std::size_t count) {
    if (packed.size() < count) SprotoTypeSize::error("invalid unpack stream.");
    const auto taken = packed.first(count);
    packed = packed.subspan(count);
    return taken;
  };
  while (!packed.empty()) {
    const std::uint8_t head = take(1)[0];
    if (head == RunMark) {
      // The inner take reads the count first: 0 means one group, 255 means 256 groups or 2048
      // bytes.
      const auto run = take((take(1)[0] + std::size_t{1}) * Group);
      out.insert(out.end(), run.begin(), run.end());
    } else {
      const auto bytes = take(static_cast<std::size_t>(std::popcount(head)));
      std::uint8_t group[Group] = {};
      for (std::size_t i = 0, next = 0; i < Group; ++i) {
        if (head >> i & 1) group[i] = bytes[next++];
      }
      out.insert(out.end(), group, group + Group);
    }
    // A few bytes could stand for eight times as many zeros.
    if (out.size() > SprotoTypeSize::encode_max_size) {
      SprotoTypeSize::error("object is too large (>" + std::to_string(SprotoTypeSize::encode_max_size) + ")");
    }
  }
  return out;
}

}  // namespace game
