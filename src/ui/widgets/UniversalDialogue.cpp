/*
 * Shows the bubble node chosen by type 1 or 2 and fills its label with the localized text; other
 * types are logged and change nothing.
 */
#include "ui/widgets/UniversalDialogue.h"

#include "core/Debugger.h"
#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(UniversalDialogue, Component)

void UniversalDialogue::Initialize(int type, std::string_view strDialog) {
  if (type != 1 && type != 2) return Debugger::LogError("未知的对话类型");
  (type == 1 ? goDialog_Type_1 : goDialog_Type_2)->active(true);
  (type == 1 ? m_lblDialog_1 : m_lblDialog_2)->text(LocalizationFishS::Get(strDialog));
}

}  // namespace game
