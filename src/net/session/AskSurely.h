// Ask for what changes what the player has. When no answer comes it asks a second time, and at once when the line was
// cut and is back: a server that has done it already tells its answer again, so that the game knows of it too.
//
//   AskSurely<proto::ReqEquipSkin, ResEquipSkin>({{"EID", item}, {"SID", look}}, answered);
//
// `failed` runs when there is no answer to the second one either, or a refusal. The player has read then that the
// connection is lost: if he does the same again before his save has come, the server still does it once.
#pragma once

#include "net/session/Ask.h"

namespace game {

// With the texts of the reply.
template <class Request>
void SendSurely(const Ptr<Request>& request, const ActionGeneric<ReplyTexts>& answered,
                const ActionGeneric<int>& failed = {}) {
  request->repeat = proto::Repeat::Once;
  Send(request, answered, failed);
}

template <class Request, class Record, class What = Arguments>
void AskSurely(const What& what, const ActionGeneric<const Record&>& answered, const ActionGeneric<int>& failed = {}) {
  SendSurely(RequestFor<Request>(what), Reading<Record>(answered, failed), failed);
}

}  // namespace game
