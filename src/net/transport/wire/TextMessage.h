// What nearly every message carries: one text, and in a few replies a second one.
#pragma once

#include <optional>
#include <string>

#include "engine/fields.h"
#include "net/transport/wire/Sproto.h"

namespace game {

class TextMessage : public SprotoTypeBase {
 public:
  TextMessage() = default;
  explicit TextMessage(std::string data) : Data_(std::move(data)) {}
  // Reads what has been unpacked.
  explicit TextMessage(std::span<const std::uint8_t> body) { init(body); }

  // An empty text travels, one that was never set does not.
  const std::string& Data() const { return TextOf(Data_); }
  void Data(std::string text) { Data_ = std::move(text); }
  const std::string& DA() const { return TextOf(DA_); }
  void DA(std::string text) { DA_ = std::move(text); }

 protected:
  void WriteFields(SprotoTypeSerialize& writer) const final {
    if (Data_) writer.write_string(*Data_, 0);
    if (DA_) writer.write_string(*DA_, 1);
  }
  void ReadField(int tag, SprotoTypeDeserialize& reader) final {
    switch (tag) {
      case 0:
        Data_ = reader.read_string();
        break;
      case 1:
        DA_ = reader.read_string();
        break;
      default:
        reader.read_unknow_data();
    }
  }

 private:
  static const std::string& TextOf(const std::optional<std::string>& text) {
    static const std::string none;
    return text ? *text : none;
  }

  std::optional<std::string> Data_, DA_;
  FIELDS(TextMessage, Data_, DA_)
};

}  // namespace game
