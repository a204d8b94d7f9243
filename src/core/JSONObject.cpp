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

int HexDigits(std::u16string_view digits) {
  const std::string plain(Text::Trim(Text::FromUtf16(digits)));
  int code = 0;
  const auto end = std::from_chars(plain.data(), plain.data() + plain.size(), code, 16);
  if (plain.empty() || plain[0] == '-' || end.ptr != plain.data() + plain.size()) {
    throw std::runtime_error("No character code: " + plain);
  }
  return code;
}

std::string DecodeJsonEscape(const std::string& input) {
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

// Whatever could end the text or is no ASCII is written as its code.
std::string EncodeJsonEscape(std::string_view input) {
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

}  // namespace

class JSONObject::Parser {
 public:
  explicit Parser(std::string_view text) : m_text(text) {}

  void Read(Node& node) {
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
        ++m_at;
        node.type = Type::STRING;
        node.text = Quoted();
        SkipSpace();
        break;
      default:
        node.type = Type::VALUE;
        node.text = Token();
        SkipSpace();
    }
    --m_level;
  }

 private:
  char Char() const {
    if (m_at >= m_text.size()) throw std::runtime_error("The text ends too early");
    return m_text[m_at];
  }
  static bool IsSpace(char c) { return static_cast<unsigned char>(c) <= ' '; }
  void SkipSpace() {
    while (m_at < m_text.size() && IsSpace(m_text[m_at])) ++m_at;
  }

  // The text up to the closing quote; none and the text's end when there is no such quote.
  std::string Quoted() {
    const std::size_t from = m_at;
    for (; m_at < m_text.size(); ++m_at) {
      if (m_text[m_at] == '"') return std::string(m_text.substr(from, m_at++ - from));
      if (m_text[m_at] == '\\') ++m_at;
    }
    m_at = m_text.size();
    return "";
  }
  // The same for a word without quotes.
  std::string Token() {
    const std::size_t from = m_at;
    for (; m_at < m_text.size(); ++m_at) {
      const char c = m_text[m_at];
      if (IsSpace(c) || std::string_view(",[]{}").find(c) != std::string_view::npos) {
        return std::string(m_text.substr(from, m_at - from));
      }
    }
    return "";
  }

  // Passes the separator or the closing bracket; any other character ends the list without being taken.
  bool Another(char closing) {
    if (Char() == ',') return true;
    if (Char() == closing) ++m_at;
    SkipSpace();
    return false;
  }

  void ReadMembers(Node& node) {
    node.type = Type::OBJECT;
    node.members = std::make_unique<Map<std::string, JSONObject>>();
    do {
      try {
        if (!ReadMember(*node.members)) return;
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
    m_at = std::min(m_text.find('"', m_at), m_text.size() - 1) + 1;  // whatever stands before the name is passed over
    const std::string name = Quoted();
    SkipSpace();
    const char colon = Char();
    ++m_at;
    if (colon != ':') return false;
    JSONObject value;
    Read(*value.m_node);
    members.Set(name, std::move(value));
    return true;
  }

  void ReadElements(Node& node) {
    node.type = Type::ARRAY;
    do {
      ++m_at;
      SkipSpace();
      if (Char() == ']') {
        ++m_at;
        SkipSpace();
        return;
      }
      JSONObject element;
      Read(*element.m_node);
      node.elements.push_back(std::move(element));
    } while (Another(']'));
  }

  std::string_view m_text;
  std::size_t m_at = 0;
  int m_level = 0;
};

JSONObject::JSONObject() : m_node(std::make_shared<Node>()) {}
JSONObject::JSONObject(Type type, std::string text) : JSONObject() {
  Become(type);
  m_node->text = std::move(text);
}
JSONObject::JSONObject(std::string_view text) : JSONObject() { Parser(text).Read(*m_node); }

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
