/*
 * Checks the byte forms of the sproto codec and of the packing that shortens runs of zeros, both
 * as hex text. A message starts with the number of its words and the words themselves; a small
 * number sits in its word, larger data follows behind with a four-byte length. Small test structs
 * hand the codec one field or several, and each form is written, compared and read back. Broken
 * input must end in an exception with a known text, not in a read past the end.
 */
#include "net/transport/wire/Sproto.h"

#include <gmock/gmock.h>

#include <limits>

#include "net/transport/wire/TextMessage.h"

namespace game {
using namespace engine;
namespace {

Bytes FromHex(std::string_view hex) {
  Bytes bytes;
  for (std::size_t i = 0; i < hex.size(); ++i) {
    if (hex[i] == ' ') continue;
    // The i++ steps over the first digit and the loop over the second, so blanks may stand only
    // between whole pairs.
    bytes.push_back(static_cast<std::uint8_t>(std::stoi(std::string(hex.substr(i++, 2)), nullptr, 16)));
  }
  return bytes;
}

// Gives capital digits with single blanks between the bytes, exactly as the expected texts are
// written, so that the two can be compared as strings.
std::string ToHex(std::span<const std::uint8_t> bytes) {
  std::string hex;
  for (std::uint8_t byte : bytes) {
    if (!hex.empty()) hex += ' ';
    for (int digit : {byte >> 4, byte & 15}) hex += "0123456789ABCDEF"[digit];
  }
  return hex;
}

// An empty result means that nothing was thrown. Exceptions not derived from std::exception pass
// through and fail the test.
template <class Action>
std::string ErrorOf(Action action) {
  try {
    action();
  } catch (const std::exception& failure) {
    return failure.what();
  }
  return "";
}

// A struct of one field, written and read by the given functions.
template <class T>
struct One : SprotoTypeBase {
  using Write = void (*)(SprotoTypeSerialize&, const T&);
  using Read = T (*)(SprotoTypeDeserialize&);

  One(Write write, Read read) : write(write), read(read) {}
  void WriteFields(SprotoTypeSerialize& writer) const override { write(writer, value); }
  // The tag is ignored, since the writing side knows only tag 0.
  void ReadField(int, SprotoTypeDeserialize& reader) override { value = read(reader); }

  Write write;
  Read read;
  T value{};
};

// Takes the message by value, so one codec serves many calls. The value is reset before reading,
// so that it can't simply be left over from writing, and init must report that it used up all
// bytes. Pass back where the form loses precision and another value returns.
template <class T>
void ExpectForm(One<T> message, const T& value, std::string_view hex, std::optional<T> back = {}) {
  message.value = value;
  EXPECT_EQ(hex, ToHex(message.encode()));
  message.value = T();
  EXPECT_EQ(FromHex(hex).size(), message.init(FromHex(hex)));
  EXPECT_EQ(back.value_or(value), message.value) << hex;
}

// A macro, because write and read are names of member functions, some overloaded, that are
// resolved only inside the lambdas. These capture nothing and so convert to the function pointers
// of One.
#define ONE(T, write, read)                                                   \
  One<T>([](SprotoTypeSerialize& to, const T& value) { to.write(value, 0); }, \
         [](SprotoTypeDeserialize& from) -> T { return from.read(); })

TEST(Codec, ScalarsHaveTheirForms) {
  const auto whole = ONE(std::int64_t, write_integer, read_integer);
  ExpectForm<std::int64_t>(whole, 0, "01 00 02 00");
  // A word holds (value + 1) * 2, here 65534 or 0xFFFE. For 32767 that would be 65536, which no
  // longer fits, so the word becomes 0 and the number follows in four bytes.
  ExpectForm<std::int64_t>(whole, 32766, "01 00 FE FF");
  ExpectForm<std::int64_t>(whole, 32767, "01 00 00 00 04 00 00 00 FF 7F 00 00");
  ExpectForm<std::int64_t>(whole, -1, "01 00 00 00 04 00 00 00 FF FF FF FF");
  ExpectForm<std::int64_t>(whole, 0x7FFFFFFF, "01 00 00 00 04 00 00 00 FF FF FF 7F");
  // One above the largest signed 32-bit number, so eight bytes are needed.
  ExpectForm<std::int64_t>(whole, 0x80000000, "01 00 00 00 08 00 00 00 00 00 00 80 00 00 00 00");
  ExpectForm<std::int64_t>(whole, -0x80000001LL, "01 00 00 00 08 00 00 00 FF FF FF 7F FF FF FF FF");
  ExpectForm<bool>(ONE(bool, write_boolean, read_boolean), true, "01 00 04 00");

  const auto single = ONE(float, write_float32, read_float32);
  // Floats travel as whole thousandths: 1.2345 becomes 1234, and (1234 + 1) * 2 is 0x09A6. The
  // rest is cut off towards zero, as -0.0015 shows with -1.
  ExpectForm<float>(single, 1.2345F, "01 00 A6 09", 1234 * 0.001F);
  ExpectForm<float>(single, -0.0015F, "01 00 00 00 04 00 00 00 FF FF FF FF", -0.001F);
  // Too large for 32 bits as thousandths, so it is clamped to 0x7FFFFFFF; NaN below is written as
  // 0.
  ExpectForm<float>(single, 3e9F, "01 00 00 00 04 00 00 00 FF FF FF 7F", 2147483648.0F * 0.001F);
  ExpectForm<float>(single, std::numeric_limits<float>::quiet_NaN(), "01 00 02 00", 0.0F);
  // In thousandths this is 2 to the power of 32, and a double may take eight bytes for it.
  ExpectForm<double>(ONE(double, write_double, read_double), 4294967.296,
                     "01 00 00 00 08 00 00 00 00 00 00 00 01 00 00 00");
}

TEST(Codec, ListsHaveTheirForms) {
  using Texts = std::vector<std::string>;
  using Longs = std::vector<std::int64_t>;
  using Shorts = std::vector<std::uint32_t>;
  const auto longs = ONE(Longs, write_integer, read_integer_list<std::int64_t>);
  // An empty list isn't written at all, which leaves a message of no words.
  ExpectForm<Longs>(longs, {}, "00 00");
  // The first byte of the data is the size of one element, so the length is 1 + 2 * 4 = 9.
  ExpectForm<Longs>(longs, {1, -2}, "01 00 00 00 09 00 00 00 04 01 00 00 00 FE FF FF FF");
  // One element that needs eight bytes makes all of them eight bytes wide: 1 + 2 * 8 = 17, or
  // 0x11.
  ExpectForm<Longs>(longs, {-1, 0x80000000},
                    "01 00 00 00 11 00 00 00 08 FF FF FF FF FF FF FF FF 00 00 00 80 00 00 00 00");
  ExpectForm<Shorts>(ONE(Shorts, write_integer, read_integer_list<std::uint32_t>), {0x80000000},
                     "01 00 00 00 05 00 00 00 04 00 00 00 80");
  // Booleans take a byte each and have no size byte in front.
  ExpectForm<std::vector<bool>>(ONE(std::vector<bool>, write_boolean, read_boolean_list), {true, false},
                                "01 00 00 00 02 00 00 00 01 00");
  // Each text brings its own four-byte length: 4 + 1 + 4 + 0 = 9.
  ExpectForm<Texts>(ONE(Texts, write_string, read_string_list), {"a", ""},
                    "01 00 00 00 09 00 00 00 01 00 00 00 61 00 00 00 00");
}

struct Person : SprotoTypeBase {
  std::string name;
  std::vector<Person> friends;
  int age = 0;

  // The fields must go out with rising tags, because the bytes hold only the gaps between tags.
  // The age is left out when it is 0.
  void WriteFields(SprotoTypeSerialize& writer) const override {
    writer.write_string(name, 0);
    if (age != 0) writer.write_integer(age, 3);
    writer.write_obj(friends, 4);
  }
  void ReadField(int tag, SprotoTypeDeserialize& reader) override {
    switch (tag) {
      case 0:
        name = reader.read_string();
        break;
      case 4:
        friends = reader.read_obj_list<Person>();
        break;
      default:
        // Must be called for a field that isn't wanted: otherwise its data would be taken for that
        // of the next field.
        reader.read_unknow_data();  // the age, in its word or behind it
    }
  }
};

TEST(Codec, SkipsTagsAndForeignFields) {
  Person a, b;
  a.name = "a";
  a.age = 7;
  b.name = "b";
  // Too large for a word, so b's age lies behind the words, in front of the friends, while a's age
  // of 7 fits in its word. Reading has to skip both kinds.
  b.age = 70000;
  b.friends = {a};
  // Three words: 0 for the name behind them, 3 to skip the tags 1 and 2, and 0x10 = (7 + 1) * 2
  // for the age.
  EXPECT_EQ("03 00 00 00 03 00 10 00 01 00 00 00 61", ToHex(a.encode()));
  Person read;
  read.init(b.encode());
  EXPECT_EQ("b", read.name);
  EXPECT_EQ(0, read.age);
  ASSERT_EQ(1U, read.friends.size());
  EXPECT_EQ("a", read.friends[0].name);
}

TEST(Codec, TextMessagesTellUnsetFromEmpty) {
  TextMessage message;
  EXPECT_EQ("00 00", ToHex(message.encode()));
  message.Data("");
  // An empty text has a word and the length 0, so the reader can tell it from one that was not
  // set.
  EXPECT_EQ("01 00 00 00 00 00 00 00", ToHex(message.encode()));
  message.Data("ab");
  EXPECT_EQ("01 00 00 00 02 00 00 00 61 62", ToHex(message.encode()));
  message.DA("c");
  const Bytes both = message.encode();
  EXPECT_EQ("02 00 00 00 00 00 02 00 00 00 61 62 01 00 00 00 63", ToHex(both));
  EXPECT_EQ("ab", TextMessage(both).Data());
  EXPECT_EQ("c", TextMessage(both).DA());
}

TEST(Codec, RefusesBrokenBytes) {
  const auto error = [](auto message, std::string_view hex) {
    const Bytes bytes = FromHex(hex);  // with nothing behind it, so that the sanitizer sees every step too far
    return ErrorOf([&] { message.init(bytes); });
  };
  const auto whole = ONE(std::int64_t, write_integer, read_integer);
  const auto list = ONE(std::vector<int>, write_integer, read_integer_list<int>);
  const auto texts = ONE(std::vector<std::string>, write_string, read_string_list);
  EXPECT_EQ("invalid pos.", error(TextMessage(), "01"));
  // Two words are announced and only one is there.
  EXPECT_EQ("invalid decode header.", error(TextMessage(), "02 00 00 00"));
  EXPECT_EQ("invalid decode header.", error(TextMessage(), "FF FF"));
  EXPECT_EQ("invalid pos.", error(TextMessage(), "01 00 00 00"));
  EXPECT_EQ("invalid pos.", error(TextMessage(), "01 00 00 00 02 00 00 00 61"));
  // A length this large must not wrap around when it is added to the position.
  EXPECT_EQ("invalid pos.", error(TextMessage(), "01 00 00 00 FF FF FF FF 61"));
  // The word 5 skips three tags, so the missing byte belongs to tag 3, which the message doesn't
  // know; skipped data is checked as well.
  EXPECT_EQ("invalid pos.", error(TextMessage(), "02 00 05 00 00 00 01 00 00 00"));
  EXPECT_EQ("read invalid integer size (3)", error(whole, "01 00 00 00 03 00 00 00 01 02 03"));
  EXPECT_EQ("read invalid boolean.",
            error(ONE(bool, write_boolean, read_boolean), "01 00 00 00 04 00 00 00 01 00 00 00"));
  // A list can't sit in a word; it needs data behind it.
  EXPECT_EQ("invalid array value.", error(list, "01 00 02 00"));
  EXPECT_EQ("error intlen(3)", error(list, "01 00 00 00 04 00 00 00 03 01 02 03"));
  EXPECT_EQ("error array size(3)@sizeof(Uint32)", error(list, "01 00 00 00 04 00 00 00 04 01 02 03"));
  EXPECT_EQ("error array size(4)@sizeof(Uint64)", error(list, "01 00 00 00 05 00 00 00 08 01 02 03 04"));
  EXPECT_EQ("error array size.", error(texts, "01 00 00 00 03 00 00 00 00 00 00"));
  EXPECT_EQ("error array object.", error(texts, "01 00 00 00 04 00 00 00 01 00 00 00"));

  // Eight MiB of text are refused already, although the message names twice as much.
  EXPECT_EQ("object is too large (>16777216)", ErrorOf([] { TextMessage(std::string(8 << 20, 'x')).encode(); }));
}

TEST(Packing, HasItsForms) {
  // Each group of eight bytes becomes a mask, lowest bit first, and its bytes other than zero: 01
  // and 02 at places 0 and 4 give 0x11. A group without zeros starts a raw run, FF and the number
  // of groups less one. Following groups join the run if they have at least six such bytes; five
  // get a mask of their own.
  const std::pair<const char*, const char*> forms[] = {
      {"", ""},
      {"00 00", "00"},
      {"01 00 00 00 02 00 00 00 61 62", "11 01 02 03 61 62"},
      {"31 32 33 34 35 36 37 38", "FF 00 31 32 33 34 35 36 37 38"},
      {"01 02 03 04 05 06 07 00", "7F 01 02 03 04 05 06 07"},
      // Behind a full group one with a zero stands as it is, too.
      {"01 02 03 04 05 06 07 08 01 02 03 00 05 06 07 08", "FF 01 01 02 03 04 05 06 07 08 01 02 03 00 05 06 07 08"},
      {"01 02 03 04 05 06 07 08 01 02 03 04 05 06", "FF 01 01 02 03 04 05 06 07 08 01 02 03 04 05 06 00 00"},
      {"01 02 03 04 05 06 07 08 01 02 03 04 05", "FF 00 01 02 03 04 05 06 07 08 1F 01 02 03 04 05"},
  };
  for (const auto& [plain, packed] : forms) {
    EXPECT_EQ(packed, ToHex(SprotoPack::pack(FromHex(plain))));
    Bytes whole = FromHex(plain);
    // Packing works on whole groups, so unpacking returns the zeros that filled up the last one.
    whole.resize((whole.size() + 7) / 8 * 8);
    EXPECT_EQ(whole, SprotoPack::unpack(FromHex(packed)));
  }
}

TEST(Packing, CarriesAnyLength) {
  // A raw run counts at most 256 groups, which is 2048 bytes, so the sizes lie close around that
  // and its double.
  for (std::size_t size : {1, 7, 2044, 2045, 2046, 2047, 2048, 2049, 4094, 4095, 4096, 20000}) {
    for (std::size_t zeroEvery : {0, 3, 9, 2000}) {
      Bytes plain(size);
      // 1 + i % 255 is never 0, so zeros stand only where zeroEvery puts them.
      for (std::size_t i = 0; i < size; ++i) plain[i] = zeroEvery > 0 && i % zeroEvery == 0 ? 0 : 1 + i % 255;
      const Bytes packed = SprotoPack::pack(plain);
      // Two bytes for each started 2048 and two more: 2049 bytes may grow to 2055 at most.
      EXPECT_LE(packed.size(), size + 2 * ((size + 2047) / 2048) + 2) << size;
      plain.resize((size + 7) / 8 * 8);
      EXPECT_TRUE(SprotoPack::unpack(packed) == plain) << size << " " << zeroEvery;
    }
  }
}

TEST(Packing, RefusesBrokenBytes) {
  // In turn: a mask without its byte, a run without its count, a run one byte short, a second
  // group cut off, and 256 groups with a single byte.
  for (const char* broken : {"01", "FF", "FF 00 01 02 03 04 05 06 07", "00 03 01", "FF FF 00"}) {
    EXPECT_EQ("invalid unpack stream.", ErrorOf([&] { SprotoPack::unpack(FromHex(broken)); })) << broken;
  }
  // Each zero byte unpacks to eight, so 2097153 of them make 16777224, just over the limit.
  EXPECT_EQ("object is too large (>16777216)", ErrorOf([] { SprotoPack::unpack(Bytes((2 << 20) + 1)); }));
}

}  // namespace
}  // namespace game
