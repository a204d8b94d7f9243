#include "core/JSONObject.h"

#include <charconv>
#include <stdexcept>

#include "engine/text.h"

namespace game {

struct JSONObject::Node {
  Type type = Type::EMPTY;
  std::string text;  // of a STRING with its escapes, of a VALUE as it stood
  std::vector<JSONObject> elements;
  std::unique_ptr<Map<std::string, JSONObject>> members;  // of an OBJECT
};

namespace {

// Deeper texts would use up the stack.
constexpr int DeepestLevel = 1000;

bool IsSpace(char c) { return static_cast<unsigned char>(c) <= ' '; }

int HexDigits(std::u16string_view digits) {
  const std::string plain(Text::Trim(Text::FromUtf16(digits)));
  int code = 0;
  const auto end = std::from_chars(plain.data(), plain.data() + plain.size(), code, 16);
  if (plain.empty() || plain[0] == '-' || end.ptr != plain.data() + plain.size()) {
    throw std::runtime_error("No character code: " + plain);
  }
  return code;
}

}  // namespace

std::string JSONObject::DecodeJsonEscape(const std::string& input) {
  if (input.find('\\') == std::string::npos) return input;
  const std::u16string text = Text::ToUtf16(input);
  std::u16string out;
  for (std::size_t i = 0; i < text.size(); ++i) {
    if (text[i] != u'\\') {
      out += text[i];
      continue;
    }
    if (i + 1 == text.size()) break;
    const char16_t next = text[i + 1];
    if (next == u'u' && i + 5 < text.size()) {
      out += static_cast<char16_t>(HexDigits(std::u16string_view(text).substr(i + 2, 4)));
      i += 5;
      continue;
    }
    switch (next) {
      case u'"':
      case u'/':
        out += next;
        break;
      case u'n':
        out += u'\n';
        break;
      case u't':
        out += u'\t';
        break;
      case u'r':
        break;
      default:
        out += u'\\';
        continue;  // what follows stands for itself, a second backslash too
    }
    ++i;
  }
  return Text::FromUtf16(out);
}

std::string JSONObject::EncodeJsonEscape(std::string_view input) {
  const auto isPlain = [](char16_t c) { return c >= 0x20 && c < 0x80 && c != u'"' && c != u'\\'; };
  std::string out;
  for (const char16_t c : Text::ToUtf16(input)) {
    if (isPlain(c)) {
      out += static_cast<char>(c);
      continue;
    }
    out += "\\u";
    for (int shift = 12; shift >= 0; shift -= 4) out += "0123456789abcdef"[c >> shift & 15];
  }
  return out;
}

std::size_t JSONObject::EatSpace(std::string_view text, std::size_t pos) {
  while (pos < text.size() && IsSpace(text[pos])) ++pos;
  return std::min(pos, text.size());
}

std::size_t JSONObject::ReadName(std::string_view text, std::size_t pos, std::string& name) {
  const std::size_t quote = text.find('"', pos);
  name.clear();
  return quote == std::string_view::npos ? text.size() : ReadStringValue(text, quote + 1, name);
}

std::size_t JSONObject::ReadStringValue(std::string_view text, std::size_t pos, std::string& str) {
  str.clear();
  for (std::size_t at = pos; at < text.size(); ++at) {
    if (text[at] == '"') {
      str = text.substr(pos, at - pos);
      return at + 1;
    }
    if (text[at] == '\\') ++at;
  }
  return text.size();
}

std::size_t JSONObject::ReadNotStringValue(std::string_view text, std::size_t pos, std::string& str) {
  str.clear();
  for (std::size_t at = pos; at < text.size(); ++at) {
    if (!IsSpace(text[at]) && std::string_view(",[]{}").find(text[at]) == std::string_view::npos) continue;
    str = text.substr(pos, at - pos);
    return at;
  }
  return text.size();
}

class JSONObject::Parser {
 public:
  Parser(std::string_view text, std::size_t& at) : m_text(text), m_at(at) {}

  void Read(JSONObject& node) {
    if (++m_level > DeepestLevel) throw std::runtime_error("The text is nested too deeply");
    SkipSpace();
    switch (Char()) {
      case '}':
      case ']':
        ++m_at;
        break;  // in place of a value: the node stays empty
      case '{':
        ReadMembers(node);
        break;
      case '[':
        ReadElements(node);
        break;
      case '"':
        node.Become(Type::STRING);
        m_at = ReadStringValue(m_text, m_at + 1, node.m_node->text);
        SkipSpace();
        break;
      default:
        node.Become(Type::VALUE);
        m_at = ReadNotStringValue(m_text, m_at, node.m_node->text);
        SkipSpace();
    }
    --m_level;
  }

 private:
  char Char() const {
    if (m_at >= m_text.size()) throw std::runtime_error("The text ends too early");
    return m_text[m_at];
  }
  void SkipSpace() { m_at = EatSpace(m_text, m_at); }

  // Passes the separator or the closing bracket; any other character ends the list without being taken.
  bool Another(char closing) {
    if (Char() == ',') return true;
    if (Char() == closing) ++m_at;
    SkipSpace();
    return false;
  }

  void ReadMembers(JSONObject& node) {
    node.UseObject();
    do {
      try {
        if (!ReadMember(*node.m_node->members)) return;
      } catch (const std::exception& failure) {
        throw std::runtime_error(std::string("ParseJsonErr:") + failure.what());
      }
    } while (Another('}'));
  }
  bool ReadMember(Map<std::string, JSONObject>& members) {
    ++m_at;
    SkipSpace();
    if (Char() == '}') {
      ++m_at;
      SkipSpace();
      return false;
    }
    std::string name;
    m_at = ReadName(m_text, m_at, name);
    SkipSpace();
    const char colon = Char();
    ++m_at;
    if (colon != ':') return false;
    JSONObject value;
    Read(value);
    members.Set(name, std::move(value));
    return true;
  }

  void ReadElements(JSONObject& node) {
    node.UseArray();
    do {
      ++m_at;
      SkipSpace();
      if (Char() == ']') {
        ++m_at;
        SkipSpace();
        return;
      }
      JSONObject element;
      Read(element);
      node.m_node->elements.push_back(std::move(element));
    } while (Another(']'));
  }

  std::string_view m_text;
  std::size_t& m_at;
  int m_level = 0;
};

JSONObject::JSONObject() : m_node(std::make_shared<Node>()) {}
JSONObject::JSONObject(Type type, std::string text) : JSONObject() {
  Become(type);
  m_node->text = std::move(text);
}
JSONObject::JSONObject(std::string_view text) : JSONObject() {
  std::size_t pos = 0;
  Parsing(text, pos);
}
JSONObject::JSONObject(std::string_view text, std::size_t& pos) : JSONObject() { Parsing(text, pos); }
void JSONObject::Parsing(std::string_view text, std::size_t& pos) { Parser(text, pos).Read(*this); }

JSONObject JSONObject::arr() { return JSONObject(Type::ARRAY); }
JSONObject JSONObject::obj() { return JSONObject(Type::OBJECT); }
JSONObject JSONObject::MakeString(std::string_view text) { return JSONObject(Type::STRING, EncodeJsonEscape(text)); }
JSONObject JSONObject::MakeValue(std::int64_t number) { return JSONObject(Type::VALUE, Text::Of(number)); }

JSONObject::Type JSONObject::type() const { return m_node->type; }

JSONObject JSONObject::operator[](std::string_view key) const {
  const JSONObject* member = m_node->members ? m_node->members->get(key) : nullptr;
  return member ? *member : JSONObject();
}
JSONObject JSONObject::operator[](int index) const {
  return m_node->type == Type::ARRAY && index >= 0 && static_cast<std::size_t>(index) < m_node->elements.size()
             ? m_node->elements[static_cast<std::size_t>(index)]
             : JSONObject();
}
std::optional<JSONObject> JSONObject::GetField(std::string_view key) const {
  if (m_node->type != Type::OBJECT) return {};
  return (*this)[key];
}
bool JSONObject::IsExists(std::string_view key) const { return m_node->members && m_node->members->contains(key); }
std::vector<JSONObject> JSONObject::list() const {
  if (!m_node->members) return m_node->elements;
  std::vector<JSONObject> values;
  for (const auto& [key, value] : *m_node->members) values.push_back(value);
  return values;
}

std::string JSONObject::str() const {
  if (m_node->type == Type::STRING) return DecodeJsonEscape(m_node->text);
  return m_node->text == "null" ? "" : m_node->text;
}
int JSONObject::i() const {
  const std::optional<std::int64_t> whole = Text::ToInt(m_node->text);
  if (whole && *whole == static_cast<int>(*whole)) return static_cast<int>(*whole);
  const float number = f();
  return number >= 2147483648.0F ? INT32_MAX : number <= -2147483648.0F ? INT32_MIN : static_cast<int>(number);
}
std::int64_t JSONObject::l() const { return Text::ToInt(m_node->text).value_or(0); }
float JSONObject::f() const { return Text::Float(m_node->text); }
double JSONObject::n() const { return Text::ToDouble(m_node->text).value_or(0); }
bool JSONObject::b() const {
  const std::string& text = m_node->text;
  if (Text::SameWithoutCase(text, "true")) return true;
  if (Text::SameWithoutCase(text, "false")) return false;
  return text.empty() ? false : Text::Int(text, 1) != 0;
}

void JSONObject::Become(Type type) {
  if (m_node->type == type) return;
  *m_node = Node();
  m_node->type = type;
  if (type == Type::OBJECT) m_node->members = std::make_unique<Map<std::string, JSONObject>>();
}
void JSONObject::Add(JSONObject element) {
  Become(Type::ARRAY);
  m_node->elements.push_back(std::move(element));
}
void JSONObject::SetField(std::string_view key, JSONObject value) {
  Become(Type::OBJECT);
  m_node->members->Set(key, std::move(value));
}
void JSONObject::SetField(std::string_view key, bool value) {
  SetField(key, JSONObject(Type::VALUE, value ? "true" : "false"));
}
void JSONObject::SetField(std::string_view key, double value) {
  SetField(key, JSONObject(Type::VALUE, Text::Of(value)));
}

void JSONObject::Print(std::string& out, std::size_t depth, bool readable) const {
  const auto tab = [&](std::size_t steps) { out.append(readable ? 2 * steps : 0, ' '); };
  const auto line = [&] { out.append(readable ? 1 : 0, '\n'); };
  if (m_node->type == Type::STRING) {
    out += '"' + m_node->text + '"';
  } else if (m_node->type == Type::VALUE) {
    out += m_node->text;
  } else if (m_node->type == Type::OBJECT) {
    out += '{';
    line();
    std::size_t left = m_node->members->size();
    for (const auto& [key, value] : *m_node->members) {
      tab(depth + 1);
      out += '"' + key + (readable ? "\": " : "\":");
      value.Print(out, depth + 1, readable);
      if (--left > 0) out += ',';
      line();
    }
    tab(depth + 1);
    out += '}';
  } else if (m_node->type == Type::ARRAY) {
    out += '[';
    line();
    std::size_t left = m_node->elements.size();
    for (const JSONObject& element : m_node->elements) {
      tab(depth + 2);
      element.Print(out, depth + 1, readable);
      if (--left > 0) out += ',';
      line();
    }
    tab(depth + 1);
    out += ']';
  }
}
std::string JSONObject::ToString() const {
  std::string out;
  Print(out, 0, false);
  return out;
}
std::string JSONObject::LogAllKeys() const {
  if (!m_node->members) return "nokeys";
  std::string keys = "[";
  for (const auto& [key, value] : *m_node->members) keys += key + ",";
  return keys + "]";
}

std::string JSONObject::ToStringFormat() const {
  std::string out;
  Print(out, 0, true);
  return out;
}

}  // namespace game
