/*
 * Shows the player's money and the packs of jewels on sale. Show opens the window and asks the
 * server; the answer is kept in _Result, from which ShowPacks fills the normal and the larger set
 * of cells together. Refresh draws from _Result again without asking, and Expand only has to swap
 * the grids.
 */
#include "payment/mall/ViewTiny_PayMall.h"

#include <algorithm>

#include "core/Debugger.h"
#include "engine/animator.h"
#include "engine/widgets.h"
#include "net/session/Ask.h"
#include "payment/mall/PayMallItem.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/text/amounts.h"

namespace game {

REGISTER(ViewTiny_PayMall, IView_Tiny)

void ViewTiny_PayMall::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnMore->onClick = {this, [this] { start(Expand()); }};
  mMoreGrid->active(false);
  UpdateText();
}

void ViewTiny_PayMall::UpdateText() {
  m_lblGoldNum->text(ZqUtil::GetMoneyI32(zq_UserInfo::UserData()->m_nGold()));
  m_lblJewelNum->text(ZqUtil::GetJewelI32(zq_UserInfo::UserData()->m_nCash()));
}

void ViewTiny_PayMall::Show() {
  Open();
  const auto failed = [this](int) {
    // When the request fails, the list kept as JSON is used; if that can't be read, the cells stay
    // as they are.
    if (const Ptr<PayMallRes> known = FromJson<PayMallRes>(zq_UserInfo::PayMallInfo)) _UpdateItem(*known);
  };
  Ask<proto::ReqMallInfo, PayMallRes>({{"main", "1"}}, {this, &ViewTiny_PayMall::_UpdateItem}, {this, failed});
}

void ViewTiny_PayMall::In() {
  IView_Tiny::In();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::GoBuyJewel);
}

void ViewTiny_PayMall::Out() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  // Taken out before the window closes and run last, so it runs once, and an action set meanwhile
  // isn't overwritten.
  const ActionDefault act = std::exchange(act_Out, {});
  IView_Tiny::Out();
  act.RunLast();
}

void ViewTiny_PayMall::_UpdateItem(const PayMallRes& mall) {
  _Result = mall;
  ShowPacks();
  mNormalGrid->Get<Grid>()->Reposition();
  m_aniNormal->Start("NormalPayAnim");
}

void ViewTiny_PayMall::Refresh() {
  UpdateText();
  ShowPacks();
}

void ViewTiny_PayMall::ShowPacks() {
  std::vector<Ptr<PayMallItemRes>> visible;
  for (const Ptr<PayMallItemRes>& entry : _Result.mallConfig) {
    if (entry->m7 == 0) visible.push_back(entry);
  }
  // Cell and entry share an index, so an entry's place among the visible ones decides its cell.
  // Surplus entries or cells are passed over.
  for (std::size_t i = 0; i < std::min(visible.size(), arrNormalPay.size()); ++i) {
    if (visible[i]->m5 == "Nomal") arrNormalPay[i]->Init(visible[i]);
  }
  for (std::size_t i = 0; i < std::min(visible.size(), arrMorePay.size()); ++i) arrMorePay[i]->Init(visible[i]);
}

Routine ViewTiny_PayMall::Expand() {
  m_btnMore->node()->active(false);
  m_aniNormal->Start("NormalPayAnim2");
  // The first grid stays until its animation has ended, since hiding it sooner would cut that off.
  co_await Seconds(m_aniNormal->Length("NormalPayAnim2"));
  mNormalGrid->active(false);
  mMoreGrid->active(true);
  m_aniMore->Start("MorePayAnim");
}

}  // namespace game
