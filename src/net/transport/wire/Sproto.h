// The codec of the messages. A message is a struct of numbered fields: in front stands a 16-bit word for each field,
// which holds small whole numbers itself; everything else follows as a length and its bytes. Broken bytes throw.
#pragma once

#include <concepts>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

class SprotoTypeBase;

struct SprotoTypeSize {
  static constexpr std::size_t sizeof_header = 2;  // the number of field words
  static constexpr std::size_t sizeof_length = 4;  // in front of everything that is not in its field word
  static constexpr std::size_t sizeof_field = 2;
  static constexpr std::size_t encode_max_size = 0x1000000;

  [[noreturn]] static void error(const std::string& info);
};

// Writes one struct behind the bytes that are there already. Fields come in the order of their tags.
class SprotoTypeSerialize {
 public:
  explicit SprotoTypeSerialize(Bytes& out);
  // Completes the struct and gives its size.
  std::size_t close();

  void write_integer(std::int64_t value, int tag);
  void write_boolean(bool value, int tag) { write_integer(value, tag); }
  // Both are carried as whole thousandths.
  void write_float32(float value, int tag);
  void write_double(double value, int tag);
  void write_string(std::string_view text, int tag);
  void write_bytes(const Bytes& bytes, int tag);
  void write_obj(const SprotoTypeBase& object, int tag);

  // Empty lists are left out.
  template <std::integral T>
  void write_integer(const std::vector<T>& list, int tag) {
    write_integers({list.begin(), list.end()}, sizeof(T) == 8, std::is_signed_v<T>, tag);
  }
  void write_boolean(const std::vector<bool>& list, int tag);
  void write_string(const std::vector<std::string>& list, int tag);
  void write_bytes(const std::vector<Bytes>& list, int tag);
  template <std::derived_from<SprotoTypeBase> T>
  void write_obj(const std::vector<T>& list, int tag) {
    write_set(list, tag, [this](const T& object) { append(object); });
  }

 private:
  template <class List, class Write>
  void write_set(const List& list, int tag, Write write) {
    if (list.empty()) return;
    const std::size_t length = open_entry();
    for (const auto& element : list) write(element);
    close_entry(length);
    write_tag(tag, 0);
  }
  void write_integers(const std::vector<std::int64_t>& list, bool mayBeLong, bool isSigned, int tag);
  void write_tag(int tag, std::uint32_t word);
  void write_word(std::uint32_t word);
  void append(std::uint64_t number, std::size_t size);
  void append(std::span<const std::uint8_t> entry);  // with its length
  void append(const SprotoTypeBase& object);
  std::size_t open_entry();
  void close_entry(std::size_t length);

  Bytes& m_out;
  std::size_t m_start, m_header;  // where the struct begins, and where its next field word goes
  std::size_t m_room;             // where the bytes kept for field words end
  int m_lastTag = -1;
};

// Reads one struct. What follows it is ignored.
class SprotoTypeDeserialize {
 public:
  explicit SprotoTypeDeserialize(std::span<const std::uint8_t> bytes);

  // The next field's tag, -1 at the end. Its value is then read once, or passed over by read_unknow_data.
  int read_tag();
  std::int64_t read_integer();
  std::int32_t read_int32() { return static_cast<std::int32_t>(read_integer()); }
  bool read_boolean();
  float read_float32();
  double read_double();
  std::string read_string();
  Bytes read_bytes();
  template <std::derived_from<SprotoTypeBase> T>
  T read_obj() {
    return made<T>(entry());
  }
  void read_unknow_data();

  template <std::integral T>
  std::vector<T> read_integer_list() {
    std::vector<T> result;
    read_integers([&](std::int64_t element) { result.push_back(static_cast<T>(element)); });
    return result;
  }
  std::vector<bool> read_boolean_list();
  std::vector<std::string> read_string_list();
  std::vector<Bytes> read_bytes_list();
  template <std::derived_from<SprotoTypeBase> T>
  std::vector<T> read_obj_list() {
    std::vector<T> result;
    read_set([&](std::span<const std::uint8_t> element) { result.push_back(made<T>(element)); });
    return result;
  }
  // Travels as a list of structs; `key` tells each one's key.
  template <class K, std::derived_from<SprotoTypeBase> T, class Key>
  Map<K, T> read_map(Key key) {
    Map<K, T> result;
    for (T& object : read_obj_list<T>()) {
      const K its = key(object);
      result.Set(its, std::move(object));
    }
    return result;
  }

  // How many bytes have been taken so far.
  std::size_t position() const { return m_data; }

 private:
  template <class T>
  static T made(std::span<const std::uint8_t> bytes) {
    T object;
    object.init(bytes);
    return object;
  }
  template <class Read>
  void read_set(Read read) {
    for (std::span<const std::uint8_t> rest = array(); !rest.empty();) read(next(rest));
  }
  template <class Read>
  void read_integers(Read read) {
    std::span<const std::uint8_t> rest = array();
    const std::size_t size = integer_size(rest);
    for (; !rest.empty(); rest = rest.subspan(size)) read(integer(rest.first(size)));
  }
  std::span<const std::uint8_t> take(std::size_t count);
  std::span<const std::uint8_t> entry();
  std::span<const std::uint8_t> array();
  static std::span<const std::uint8_t> next(std::span<const std::uint8_t>& rest);
  static std::size_t integer_size(std::span<const std::uint8_t>& array);
  static std::int64_t integer(std::span<const std::uint8_t> bytes);

  std::span<const std::uint8_t> m_bytes;
  std::size_t m_field, m_data;  // the next field word, the next value behind them
  std::size_t m_dataStart;
  int m_tag = -1;
  int m_value = -1;  // in the last field's word; -1 when it stands behind
};

// The base of all messages. By itself it has no field.
class SprotoTypeBase {
 public:
  virtual ~SprotoTypeBase() = default;

  Bytes encode() const;
  std::size_t encode(Bytes& out) const;
  // Reads the struct at the beginning of the bytes and gives its size.
  std::size_t init(std::span<const std::uint8_t> bytes);

  // The members as a dump shows them.
  virtual const ClassType& Class() const;

 protected:
  // Writes the fields that are present, in the order of their tags.
  virtual void WriteFields(SprotoTypeSerialize&) const {}
  // Reads the value of one field; foreign ones are passed over.
  virtual void ReadField(int /*tag*/, SprotoTypeDeserialize& reader) { reader.read_unknow_data(); }
};

// What travels is packed: groups of 8 bytes, of which the zeros are left out.
struct SprotoPack {
  static Bytes pack(std::span<const std::uint8_t> source);
  // Whole groups, so that up to 7 zero bytes follow what was packed.
  static Bytes unpack(std::span<const std::uint8_t> packed);
};

}  // namespace game
