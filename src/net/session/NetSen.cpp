/*
 * Sends nothing: each call just sets _bNetError, which is not cleared here, and the three Send
 * methods ask for no prompt.
 */
#include "net/session/NetSen.h"

#include "ui/toast/CommUIRem.h"

namespace game {

bool NetSen::_CheckNetError(std::string_view, bool prompt) {
  _bNetError = true;
  if (prompt) CommUIRem::ShowCommonMark("_Net_ConnetError");
  return true;
}

void NetSen::Send_CDKFind(std::string_view) { _CheckNetError("Send_CDKFind", false); }
void NetSen::Send_CDKUse(std::string_view, int) { _CheckNetError("Send_CDKUse", false); }
void NetSen::Send_ClientInfo() { _CheckNetError("PS0002", false); }

}  // namespace game
