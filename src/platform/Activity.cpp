#include "platform/Activity.h"

#include "boot/PreStart.h"

namespace game {

namespace {

std::string Answer(const std::string& method, const std::string&) {
  if (method == Activity::Init) Node::Send(PreStart::Instance->node()->name(), "AndroidInitCallback", "");
  return "";
}

}  // namespace

Callback<std::string(std::string, std::string)> Activity::host = &Answer;

std::string Activity::Invoke(const std::string& method, const std::string& arguments) {
  return host(method, arguments);
}

}  // namespace game
