#include "net/session/NetSen.h"

#include "ui/toast/CommUIRem.h"

namespace game {

bool NetSen::_CheckNetError(std::string_view, bool prompt) {
  _bNetError = true;
  if (prompt) CommUIRem::ShowCommonMark("_Net_ConnetError");
  return true;
}

}  // namespace game
