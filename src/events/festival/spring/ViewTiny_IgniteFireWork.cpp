/*
 * Lights one firework at a time and hands out what the server has drawn for it. A tap sends the
 * request, TakeAnswer keeps the draw and starts the clips, and these end in Explosion, after which
 * ExploAnim shows the bursts and GiveItemRewards the prizes. Two members tell where it stands:
 * m_asking is set from the tap until the answer is dealt with, m_draw from then until the prizes
 * are shown. While either is set no other can be lit, and hiding the page clears both and resets
 * the scene.
 */
#include "events/festival/spring/ViewTiny_IgniteFireWork.h"

#include "core/ToolTime.h"
#include "engine/animator.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/festival/period.h"
#include "events/festival/spring/ViewTiny_FireWorkAct.h"
#include "events/festival/spring/ViewTiny_RedpackAct.h"
#include "events/festival/spring/zq_XinChunCommon.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/EventHub.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_IgniteFireWork, PrizePage)
REGISTER(AnimationPlay, Component)

namespace {

constexpr const char* kReason = "YanHua";

// An answer without a base, with another state or without a prize counts as a refusal.
bool IsDone(const ResForfunteWheel& reply) { return reply.Base && reply.Base->State == 1 && !reply.Equips.empty(); }

void TakeCoins(const ResForfunteWheel& reply) {
  for (const Ptr<Equip>& coin : reply.Moneys) zq_UserInfo::Instance().AddItem_Enhance(coin, true, "", "");
}

void Switch(const Ref<ClickDad>& button, const Ref<Node>& panel, bool isShown) {
  button->onClick = {panel, [panel, isShown] { panel->active(isShown); }};
}

}  // namespace

void ViewTiny_IgniteFireWork::OnCreated() {
  m_btnIgnite->onClick = {this, &ViewTiny_IgniteFireWork::TurnWheelButtonClick};
  Switch(m_btnYanHuaClick, m_goGetYanHuaItem, true);
  Switch(m_btnYanHuaClose, m_goGetYanHuaItem, false);
  Switch(m_btnGetYanHua, m_goGetYanHua, true);
  Switch(m_btnGetYanHuaClose, m_goGetYanHua, false);
  // What they bring counts when the player is back. He may have come here from the same window: then the list of events
  // waits for its end too.
  const auto open = [this](const Ref<IView_Tiny>& window) {
    m_goGetYanHua->active(false);
    window->_evtDisMissAfter += {this, &ViewTiny_IgniteFireWork::RefreshCoins};
    window->Open();
  };
  m_btnRedPackets->onClick = {this, [open] { open(SingleView<ViewTiny_RedpackAct>::Instance()); }};
  m_btnFireworks->onClick = {this, [open] { open(SingleView<ViewTiny_FireWorkAct>::Instance()); }};
  for (const Ref<IconItem>& icon : m_icons) icon->spriteName(zq_XinChunCommon::Firework());
  YanHuaBeginCtrl();
}

// The tab has put its own behind the page.
void ViewTiny_IgniteFireWork::OnShown() {
  if (const Ref<EventHub> hub = node()->Above<EventHub>()) hub->IsShowActivityBg(false);
}

void ViewTiny_IgniteFireWork::Show(Ptr<ActivityItemData> event) {
  _Data = std::move(event);
  const std::vector<std::string> prices = Text::Split(_Data->title, ",");
  // Of a title with several parts the first is shown: "5,45" gives "5".
  m_OncePrice->text(prices.empty() ? "" : prices.front());
  m_lblLimitTime->text(ZqUtil::PeriodOf(*_Data));
  listSectors(_Data->returnenum);
  RefreshCoins();
}

void ViewTiny_IgniteFireWork::RefreshCoins() {
  m_lblBingJingNum->text("x" + std::to_string(zq_XinChunCommon::Fireworks()));
}

// --- One is lit

void ViewTiny_IgniteFireWork::TurnWheelButtonClick() {
  // A tap does nothing while an answer is awaited or a draw has still to be shown.
  if (m_asking || m_draw) return;
  // The end itself is already too late, since an equal time counts as over.
  if (_Data->overtime <= ToolTime::SerTimeNewest) return CommUIRem::ShowCommonMark("活动已过期");
  // Set before the request goes out, because the answer goes by it to tell whether the page still
  // waits.
  m_asking.emplace();
  // What it brings counts without the page too.
  const Ref<ViewTiny_IgniteFireWork> page = this;
  AskSurely<proto::ReqYanHuaNewYear, ResForfunteWheel>(
      1,
      [page](const ResForfunteWheel& reply) {
        // The coins are added here for both ways that follow, so neither TakeAnswer nor the branch
        // for a page that has gone may add them again.
        if (IsDone(reply)) TakeCoins(reply);
        // OnHidden clears m_asking, so an answer that comes after it skips the show and goes to
        // Give below.
        if (page && page->m_asking) return page->TakeAnswer(reply);
        if (IsDone(reply)) WaitingDraw(reply, kReason).Give();
      },
      [page](int) {
        // A failed request frees the page, so that the player can try again.
        if (page) page->m_asking.reset();
      });
}

void ViewTiny_IgniteFireWork::TakeAnswer(const ResForfunteWheel& reply) {
  if (!IsDone(reply)) {
    // The lock outlasts this function: it goes when the message runs its action.
    return CommUIRem::ShowCommonMark("CoinNotEnough", "", {this, [this] { m_asking.reset(); }});
  }
  // From here on m_draw takes the place of m_asking in keeping a second one from being lit, so it
  // is set before the lock goes.
  m_draw = std::make_unique<WaitingDraw>(reply, kReason);
  m_asking.reset();
  PlayAnim();
}

void ViewTiny_IgniteFireWork::PlayAnim() {
  m_btnIgnite->node()->active(false);
  m_Nianzi->node()->active(true);
  m_Nianzi->Start("Smoke");
  m_fill->Start("nianzi");
  m_Fly->Restart();
}

void ViewTiny_IgniteFireWork::StartCorAnimPlay() {
  m_ClickAnimation->node()->active(true);
  m_ClickAnimation->Start("NewYearAni");
}

void AnimationPlay::StartUpFlay() {
  m_FlyUp->node()->active(true);
  m_FlyUp->Restart();
}

// --- It bursts

void ViewTiny_IgniteFireWork::Explosion() {
  // If the page was hidden in the meantime the draw has gone, and a clip that still arrives here
  // starts nothing.
  if (m_draw) start(ExploAnim());
}

// The prizes come 1.8 seconds after the start: 0.1 + 0.1 + 0.2 + 0.2 + 1.2. The bursts go by their
// places in m_Explosions, 1, then 0 and 4, then 2 and 3, so the layout has to supply at least
// five.
Routine ViewTiny_IgniteFireWork::ExploAnim() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::Firework, 0.3F);
  explosion->active(false);
  ex01->active(true);
  co_await Seconds(0.1F);
  ex02->active(true);
  co_await Seconds(0.1F);
  ex01->active(false);
  ex02->active(false);
  Burst(1);
  co_await Seconds(0.2F);
  Burst(0);
  Burst(4);
  co_await Seconds(0.2F);
  Burst(2);
  Burst(3);
  co_await Seconds(1.2F);  // the player sees them before the window comes
  GiveItemRewards();
}

void ViewTiny_IgniteFireWork::Burst(std::size_t place) {
  m_Explosions.at(place)->active(true);
  m_Explosions.at(place)->Below<TweenScale>()->Restart();
}

void ViewTiny_IgniteFireWork::GiveItemRewards() {
  // The action runs later, when m_draw is already empty, so it uses the page alone: it resets the
  // scene and reads the number of fireworks again.
  m_draw->Show({this, [this] {
                  YanHuaBeginCtrl();
                  RefreshCoins();
                }});
  m_draw.reset();
}

// Brings back the state before a lighting, whatever step has been reached. It runs at creation,
// after the prizes and when the page hides, so a node that a new step switches on has to be
// switched off here too.
void ViewTiny_IgniteFireWork::YanHuaBeginCtrl() {
  constexpr Vec3 below{0, -640, 0}, ground{0, 67, 0};
  explosion->active(false);
  explosion->localPosition(below);
  m_Fly->Stop();
  m_btnYanHuaClick->GetSprite()->fill(1);
  m_btnYanHuaClick->node()->localPosition(ground);
  m_btnIgnite->node()->active(true);
  for (const Ref<Node>& step : {m_ClickAnimation->node(), m_Nianzi->node(), ex01, ex02}) step->active(false);
  for (const Ref<Node>& burst : m_Explosions) burst->active(false);
}

void ViewTiny_IgniteFireWork::OnHidden() {
  m_asking.reset();
  m_draw.reset();
  YanHuaBeginCtrl();
}

}  // namespace game
