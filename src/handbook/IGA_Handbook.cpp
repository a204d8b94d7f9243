#include "handbook/IGA_Handbook.h"

#include "engine/text.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "handbook/HandBookSInfo.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(IGA_Handbook, Component)

// Of the page that was asked about last.
void IGA_Handbook::OnStarted() {
  const int done = HandBookSInfo::CompleteNum, all = HandBookSInfo::TotalNum;
  m_lblFishBookProgre->text(Text::Format("{0} / {1}", {done, all}));
  m_spFishBookPro->fill(static_cast<float>(done) / static_cast<float>(all));
  m_btnHandBookTop->onClick = {this, [this] {
                                 ViewInner_InGame::Instance->_OnInGameAction(InGameActionEntry::EntryHandBook);
                                 Destroy(node());
                               }};
}

}  // namespace game
