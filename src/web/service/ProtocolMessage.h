// A text message of the web service: what it is about, who sends it, and its content.
#pragma once

#include <string>
#include <string_view>

namespace game {

struct ProtocolMessage {
  // All three stay empty when the text has another form than "CEP0001&token&{…}".
  explicit ProtocolMessage(std::string_view message);
  ProtocolMessage(std::string transcode, std::string content, std::string token);

  std::string Message() const { return _transcode + "&" + _token + "&" + _content; }

  std::string _transcode, _content, _token;
};

}  // namespace game
