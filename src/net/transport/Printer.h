// Turns a message into a text for the log, member by member.
#pragma once

#include "net/transport/wire/Sproto.h"

namespace game {

class Printer {
 public:
  bool SingleLineMode = true;  // else a line for each member, indented

  std::string Print(const SprotoTypeBase* msg) { return msg ? Print(msg->Class(), msg) : ""; }
  std::string Print(const ClassType& type, const void* object);

 private:
  void Iterate(const ClassType& type, const void* object);
  void Member(const std::string& name, const ValueType& type, const void* value);
  void Nested(std::string_view open, const ClassType& type, const void* object, std::string_view close);
  void BeginLine();
  void EndLine();
  void PrintLine(std::string_view text);

  std::string _builder, _indend;
};

}  // namespace game
