/*
 * Takes a message apart at "&", or keeps three given parts; the token stands second in the text
 * but comes third in the constructor.
 */
#include "web/service/ProtocolMessage.h"

#include "engine/text.h"

namespace game {

ProtocolMessage::ProtocolMessage(std::string_view message) {
  const std::vector<std::string> parts = engine::Text::Split(message, "&");
  if (parts.size() != 3) return;
  _transcode = parts[0];
  _token = parts[1];
  _content = parts[2];
}

ProtocolMessage::ProtocolMessage(std::string transcode, std::string content, std::string token)
    : _transcode(std::move(transcode)), _content(std::move(content)), _token(std::move(token)) {}

}  // namespace game
