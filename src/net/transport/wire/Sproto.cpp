/*
 * Packs messages into the compact sproto form and reads them back. A struct is a count of field
 * words, then the words, then the data of those values that do not fit into a word. Nested objects
 * are written by their own writer at the end of the same buffer, and their length is filled in
 * afterwards. The reader runs two cursors, one through the words and one through the data, so each
 * value kept in the data has to be consumed before the next one is read. Malformed input and
 * oversized entries throw through SprotoTypeSize::error.
 */
#include "net/transport/wire/Sproto.h"

#include <cmath>
#include <limits>
#include <stdexcept>

namespace game {

namespace {

// The largest value whose word still has 16 bits: (0x7FFE + 1) * 2 is 0xFFFE, while one more would
// give 0x10000.
constexpr std::int64_t LargestInWord = 0x7FFE;

// The shift leaves 0 or -1 just when the upper 33 bits all equal the sign, so that four bytes can
// be sign-extended without loss.
bool FitsWord32(std::int64_t value) { return value >> 31 == 0 || value >> 31 == -1; }

// Little-endian, for at most 8 bytes; a longer span would shift beyond the width of the number.
std::uint64_t Number(std::span<const std::uint8_t> bytes) {
  std::uint64_t number = 0;
  for (std::size_t i = 0; i < bytes.size(); ++i) number |= static_cast<std::uint64_t>(bytes[i]) << 8 * i;
  return number;
}

// Keeps the lowest bytes and drops what does not fit into size.
void Store(std::uint8_t* at, std::uint64_t number, std::size_t size) {
  for (std::size_t i = 0; i < size; ++i) at[i] = static_cast<std::uint8_t>(number >> 8 * i);
}

std::span<const std::uint8_t> BytesOf(std::string_view text) {
  return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

std::string TextOf(std::span<const std::uint8_t> bytes) {
  return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

// Cut off behind the point, held at the limits; not-a-number is 0.
template <class Whole, class Real>
Whole Cut(Real value) {
  if (std::isnan(value)) return 0;
  // Compared with >= because the largest 32-bit integer becomes 2147483648 as a float, and
  // converting that value back would be undefined.
  if (value >= static_cast<Real>(std::numeric_limits<Whole>::max())) return std::numeric_limits<Whole>::max();
  if (value <= static_cast<Real>(std::numeric_limits<Whole>::min())) return std::numeric_limits<Whole>::min();
  return static_cast<Whole>(value);
}

}  // namespace

// Does not return. The checks below rely on this and go on as if their condition held.
void SprotoTypeSize::error(const std::string& info) { throw std::runtime_error(info); }

// --- Writing

// Nearly all structs have one field, so room for one field word is kept; more of them push the values back.
SprotoTypeSerialize::SprotoTypeSerialize(Bytes& out)
    : m_out(out), m_start(out.size()), m_header(m_start + SprotoTypeSize::sizeof_header) {
  // Places are kept as offsets from the buffer's start, since growing it may move the bytes.
  append(0, SprotoTypeSize::sizeof_header + SprotoTypeSize::sizeof_field);
  m_room = m_out.size();
}

std::size_t SprotoTypeSerialize::close() {
  // Room is left over just when no field was written; otherwise m_header has reached m_room and
  // nothing is erased.
  m_out.erase(m_out.begin() + static_cast<std::ptrdiff_t>(m_header),
              m_out.begin() + static_cast<std::ptrdiff_t>(m_room));
  // The count is as wide as one field word, hence the minus one: two fields make 6 bytes, and 6 /
  // 2 - 1 is 2.
  const std::size_t words = (m_header - m_start) / SprotoTypeSize::sizeof_field - 1;
  Store(&m_out[m_start], words, SprotoTypeSize::sizeof_header);
  return m_out.size() - m_start;
}

void SprotoTypeSerialize::write_word(std::uint32_t word) {
  if (word > 0xFFFF) SprotoTypeSize::error("tag is too big.");
  // The first word uses the room kept by the constructor. Each further one is inserted in front of
  // the data, which moves back by one word.
  if (m_header == m_room) {
    m_out.insert(m_out.begin() + static_cast<std::ptrdiff_t>(m_room), SprotoTypeSize::sizeof_field, 0);
    m_room += SprotoTypeSize::sizeof_field;
  }
  Store(&m_out[m_header], word, SprotoTypeSize::sizeof_field);
  m_header += SprotoTypeSize::sizeof_field;
}

void SprotoTypeSerialize::write_tag(int tag, std::uint32_t word) {
  // Fields must be written with rising tags. Skipped tags become one odd word: from tag 1 to tag 5
  // the gap is 3 and the word is 5, which read_tag turns back into a step over three tags.
  const int gap = tag - m_lastTag - 1;
  if (gap > 0) write_word(2 * static_cast<std::uint32_t>(gap) - 1);
  write_word(word);
  m_lastTag = tag;
}

void SprotoTypeSerialize::append(std::uint64_t number, std::size_t size) {
  const std::size_t at = m_out.size();
  m_out.resize(at + size);
  Store(&m_out[at], number, size);
}

void SprotoTypeSerialize::append(std::span<const std::uint8_t> entry) {
  // Counts the whole buffer, including what enclosing objects have written so far. The entry must
  // not point into that buffer, as growing it may move the bytes.
  if (m_out.size() + SprotoTypeSize::sizeof_length + entry.size() > SprotoTypeSize::encode_max_size / 2) {
    SprotoTypeSize::error("object is too large (>" + std::to_string(SprotoTypeSize::encode_max_size) + ")");
  }
  append(entry.size(), SprotoTypeSize::sizeof_length);
  m_out.insert(m_out.end(), entry.begin(), entry.end());
}

void SprotoTypeSerialize::append(const SprotoTypeBase& object) {
  const std::size_t length = open_entry();
  // The length is known only after the object has been written, so its place is filled with 0
  // first and set by close_entry.
  object.encode(m_out);
  close_entry(length);
}

std::size_t SprotoTypeSerialize::open_entry() {
  append(0, SprotoTypeSize::sizeof_length);
  // This offset lies just behind the length, where the content begins; close_entry expects exactly
  // this value.
  return m_out.size();
}

void SprotoTypeSerialize::close_entry(std::size_t length) {
  Store(&m_out[length - SprotoTypeSize::sizeof_length], m_out.size() - length, SprotoTypeSize::sizeof_length);
}

void SprotoTypeSerialize::write_integer(std::int64_t value, int tag) {
  // A small value goes into the word itself, plus one and doubled: 300 becomes 602, and 0 becomes
  // 2. That leaves the word 0 free to say that the value lies in the data, as it does for negative
  // and larger numbers.
  if (value >= 0 && value <= LargestInWord) return write_tag(tag, static_cast<std::uint32_t>(value + 1) * 2);
  const std::size_t size = FitsWord32(value) ? 4 : 8;
  append(size, SprotoTypeSize::sizeof_length);
  append(static_cast<std::uint64_t>(value), size);
  write_tag(tag, 0);
}

void SprotoTypeSerialize::write_float32(float value, int tag) {
  // Travels as whole thousandths: 2.5 is sent as 2500, and digits beyond the third are cut off.
  write_integer(Cut<std::int32_t>(value * 1000.0F), tag);
}

void SprotoTypeSerialize::write_double(double value, int tag) { write_integer(Cut<std::int64_t>(value * 1000.0), tag); }

void SprotoTypeSerialize::write_string(std::string_view text, int tag) {
  append(BytesOf(text));
  write_tag(tag, 0);
}

void SprotoTypeSerialize::write_bytes(const Bytes& bytes, int tag) {
  append(bytes);
  write_tag(tag, 0);
}

void SprotoTypeSerialize::write_obj(const SprotoTypeBase& object, int tag) {
  append(object);
  write_tag(tag, 0);
}

void SprotoTypeSerialize::write_integers(const std::vector<std::int64_t>& list, bool mayBeLong, bool isSigned,
                                         int tag) {
  // An empty list leaves no trace, not even a tag, so the receiver cannot tell it from a field
  // that was never set.
  if (list.empty()) return;
  std::size_t size = 4;
  for (std::int64_t element : list) {
    // One large element makes all of them 8 bytes wide. An unsigned 3000000000 needs 8 as well,
    // because the reader extends the sign of 4-byte numbers.
    if (mayBeLong && !(isSigned ? FitsWord32(element) : element >> 31 == 0)) size = 8;
  }
  const std::size_t length = open_entry();
  // The width stands once, in front of the elements: three small numbers give an entry of 1 + 12
  // bytes.
  append(size, 1);
  for (std::int64_t element : list) append(static_cast<std::uint64_t>(element), size);
  close_entry(length);
  // Comes after close_entry, because a new field word may shift the data and make the kept offset
  // wrong.
  write_tag(tag, 0);
}

void SprotoTypeSerialize::write_boolean(const std::vector<bool>& list, int tag) {
  // One byte for each element and no length of its own, unlike the strings and byte blocks below.
  write_set(list, tag, [this](bool element) { append(element ? 1 : 0, 1); });
}

void SprotoTypeSerialize::write_string(const std::vector<std::string>& list, int tag) {
  write_set(list, tag, [this](const std::string& element) { append(BytesOf(element)); });
}

void SprotoTypeSerialize::write_bytes(const std::vector<Bytes>& list, int tag) {
  write_set(list, tag, [this](const Bytes& element) { append(std::span(element)); });
}

// --- Reading

SprotoTypeDeserialize::SprotoTypeDeserialize(std::span<const std::uint8_t> bytes) : m_bytes(bytes), m_data(0) {
  // Throws when even the count is missing. The words begin right behind it, and the data behind
  // the words.
  const std::size_t words = Number(take(SprotoTypeSize::sizeof_header));
  m_field = m_data;
  m_dataStart = m_field + words * SprotoTypeSize::sizeof_field;
  if (bytes.size() < m_dataStart) SprotoTypeSize::error("invalid decode header.");
  m_data = m_dataStart;
}

std::span<const std::uint8_t> SprotoTypeDeserialize::take(std::size_t count) {
  // m_data never passes the end, so the difference cannot wrap, whereas a sum with a huge count
  // could.
  if (m_bytes.size() - m_data < count) SprotoTypeSize::error("invalid pos.");
  const auto taken = m_bytes.subspan(m_data, count);
  m_data += count;
  return taken;
}

std::span<const std::uint8_t> SprotoTypeDeserialize::entry() {
  // The inner call moves past the length, the outer one past the content.
  return take(Number(take(SprotoTypeSize::sizeof_length)));
}

int SprotoTypeDeserialize::read_tag() {
  while (m_field < m_dataStart) {
    const int word = static_cast<int>(Number(m_bytes.subspan(m_field, SprotoTypeSize::sizeof_field)));
    m_field += SprotoTypeSize::sizeof_field;
    ++m_tag;
    // An even word is a field: 602 gives 300, and 0 gives -1, which tells the read methods to look
    // in the data. An odd word only moves the tag on, and the loop continues with the next word.
    if (word % 2 == 0) {
      m_value = word / 2 - 1;
      return m_tag;
    }
    m_tag += (word - 1) / 2;
  }
  return -1;
}

void SprotoTypeDeserialize::read_unknow_data() {
  // A value inside the word takes no data. Any other has to be skipped, or the following fields
  // would read the wrong bytes.
  if (m_value < 0) entry();
}

std::int64_t SprotoTypeDeserialize::integer(std::span<const std::uint8_t> bytes) {
  const std::uint64_t number = Number(bytes);
  // Four bytes pass through a signed 32-bit number, so that FF FF FF FF becomes -1 and not
  // 4294967295.
  return bytes.size() == 4 ? static_cast<std::int32_t>(number) : static_cast<std::int64_t>(number);
}

std::int64_t SprotoTypeDeserialize::read_integer() {
  if (m_value >= 0) return m_value;
  const auto bytes = entry();
  if (bytes.size() != 4 && bytes.size() != 8) {
    SprotoTypeSize::error("read invalid integer size (" + std::to_string(bytes.size()) + ")");
  }
  return integer(bytes);
}

bool SprotoTypeDeserialize::read_boolean() {
  // A boolean is accepted only inside the word, while array() below accepts only values in the
  // data.
  if (m_value < 0) SprotoTypeSize::error("read invalid boolean.");
  return m_value != 0;
}

float SprotoTypeDeserialize::read_float32() { return static_cast<float>(read_int32()) * 0.001F; }

double SprotoTypeDeserialize::read_double() { return static_cast<double>(read_integer()) * 0.001; }

std::string SprotoTypeDeserialize::read_string() { return TextOf(entry()); }

Bytes SprotoTypeDeserialize::read_bytes() {
  const auto bytes = entry();
  return {bytes.begin(), bytes.end()};
}

std::span<const std::uint8_t> SprotoTypeDeserialize::array() {
  if (m_value >= 0) SprotoTypeSize::error("invalid array value.");
  return entry();
}

std::size_t SprotoTypeDeserialize::integer_size(std::span<const std::uint8_t>& array) {
  // An empty array has no width byte. The 4 merely keeps the caller's division valid, as no
  // element follows.
  if (array.empty()) return 4;
  const std::size_t size = array.front();
  // Takes the width byte off the caller's span too, so that only elements are left in it.
  array = array.subspan(1);
  if (size != 4 && size != 8) SprotoTypeSize::error("error intlen(" + std::to_string(size) + ")");
  if (array.size() % size != 0) {
    SprotoTypeSize::error("error array size(" + std::to_string(array.size()) + ")@sizeof(Uint" +
                          std::to_string(size * 8) + ")");
  }
  return size;
}

std::span<const std::uint8_t> SprotoTypeDeserialize::next(std::span<const std::uint8_t>& rest) {
  // Both the length and the content are checked against the rest of this array, so an element
  // cannot reach into the next field.
  if (rest.size() < SprotoTypeSize::sizeof_length) SprotoTypeSize::error("error array size.");
  const std::size_t length = Number(rest.first(SprotoTypeSize::sizeof_length));
  rest = rest.subspan(SprotoTypeSize::sizeof_length);
  if (rest.size() < length) SprotoTypeSize::error("error array object.");
  const auto element = rest.first(length);
  rest = rest.subspan(length);
  // A view into the message and no copy; the list readers below copy it before they return.
  return element;
}

std::vector<bool> SprotoTypeDeserialize::read_boolean_list() {
  std::vector<bool> result;
  for (std::uint8_t element : array()) result.push_back(element != 0);
  return result;
}

std::vector<std::string> SprotoTypeDeserialize::read_string_list() {
  std::vector<std::string> result;
  read_set([&](std::span<const std::uint8_t> element) { result.push_back(TextOf(element)); });
  return result;
}

std::vector<Bytes> SprotoTypeDeserialize::read_bytes_list() {
  std::vector<Bytes> result;
  read_set([&](std::span<const std::uint8_t> element) { result.emplace_back(element.begin(), element.end()); });
  return result;
}

// --- Messages

Bytes SprotoTypeBase::encode() const {
  Bytes out;
  encode(out);
  return out;
}

// Appends to what is already in the buffer and returns the size of this message alone.
std::size_t SprotoTypeBase::encode(Bytes& out) const {
  SprotoTypeSerialize writer(out);
  WriteFields(writer);
  return writer.close();
}

const ClassType& SprotoTypeBase::Class() const { return ClassOf<SprotoTypeBase>(); }

std::size_t SprotoTypeBase::init(std::span<const std::uint8_t> bytes) {
  SprotoTypeDeserialize reader(bytes);
  // ReadField has to consume the value of every tag, with read_unknow_data for those it does not
  // know.
  for (int tag = reader.read_tag(); tag >= 0; tag = reader.read_tag()) ReadField(tag, reader);
  return reader.position();
}

}  // namespace game
