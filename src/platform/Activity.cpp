#include "platform/Activity.h"

#include "boot/PreStart.h"

namespace game {

namespace {

std::string Answer(const std::string& method) {
  if (method == Activity::Init) Node::Send(PreStart::Instance->node()->name(), "AndroidInitCallback", "");
  return "";
}

}  // namespace

FuncGeneric<std::string, std::string> Activity::host = &Answer;

std::string Activity::Invoke(const std::string& method, const std::string&) { return host(method); }

}  // namespace game
