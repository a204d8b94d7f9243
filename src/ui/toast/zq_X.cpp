/*
 * Passes the message on to FloatSMsg at font size 35, without a parent or action.
 */
#include "ui/toast/zq_X.h"

#include "ui/toast/FloatSMsg.h"

namespace game {

void zq_X::Msg(std::string_view strMsg, engine::Color c) { FloatSMsg::Show(strMsg, c, 35); }

}  // namespace game
