/*
 * Shows how many fireworks the player has and what they bring, and sells more. The number is read
 * again at each Tick, so no purchase or prize has to report to this window. What opens above it
 * from here first has the effects hidden, and gets an action that shows them again when it goes.
 * In the shop, Choose keeps the package's number, and Goumai turns it into an order for
 * HttpPayCtrl.
 */
#include "events/festival/spring/ViewTiny_FireWorkAct.h"

#include "boot/BetaModes.h"
#include "core/Debugger.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/festival/spring/zq_XinChunCommon.h"
#include "events/framework/EventHub.h"
#include "items/StoreInfoS.h"
#include "items/ViewTiny_ComEquipDetails.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPGoogle.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_FireWorkAct, IView_Tiny)
REGISTER(FireworkBgDetail, Component)
REGISTER(ViewTiny_BuyFireWorkeven, IView_Tiny)
REGISTER(ViewTiny_SpringFestivalAct, IView_Tiny)

// --- How many there are

void ViewTiny_FireWorkAct::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnGoumai->onClick = {this, &ViewTiny_FireWorkAct::Goumai};
  m_btnHistory->onClick = {this, &ViewTiny_FireWorkAct::OpenHistory};
  m_btnLight->onClick = {this, &ViewTiny_FireWorkAct::LightThem};
  // Called once by hand, so that the label has its number before the window first ticks.
  Tick();
}

void ViewTiny_FireWorkAct::In() {
  IView_Tiny::In();
  // The answer needs no action of its own here, since Tick reads the number anyway.
  zq_XinChunCommon::UpdateSignIn({});
}

void ViewTiny_FireWorkAct::Tick() { m_lblFirworkCount->text("x" + std::to_string(zq_XinChunCommon::Fireworks())); }

void ViewTiny_FireWorkAct::ShowEffects(bool isShown) {
  for (const Ref<Node>& effect : effects) effect->active(isShown);
}

void ViewTiny_FireWorkAct::Goumai() {
  ShowEffects(false);
  const auto shop = SingleView<ViewTiny_BuyFireWorkeven>::Instance();
  shop->m_ActOut = {this, [this] { ShowEffects(true); }};
  shop->Open();
}

void ViewTiny_FireWorkAct::OpenHistory() {
  ShowEffects(false);
  const auto history = SingleView<ViewTiny_SpringFestivalAct>::Instance();
  history->m_ActOut = {this, [this] { ShowEffects(true); }};
  history->Open();
}

// From there this window may have been opened; otherwise it waits until the player is back.
void ViewTiny_FireWorkAct::LightThem() {
  const Ref<IView> events = UI_ViewPool::Find("ViewTiny_RewardMainUImanager");
  if (events && events->node()->active()) return Close();
  // Hidden and not closed, because the action passed to the hub has to show this same window
  // again.
  node()->active(false);
  EventHub::Open(WelfareRewardUIType::ACTIVITYSPECIALFISH, "", {this, [this] { node()->active(true); }});
}

void FireworkBgDetail::OnCreated() {
  for (const Ref<Node>& cell : node()->children()) {
    // The first child's picture names the reward, and the cell's own sprite is the frame around
    // it. The frame's grade is looked up by that name.
    const std::string picture = cell->Child(0)->Get<Sprite>()->sprite;
    const bool isPart = cell->childCount() > 1;  // a mark says so
    cell->Get<Sprite>()->sprite = StoreInfoS::GradeSprite(picture);
    // A cell with a second child is a part: picture "abc" is then asked for as "D_abc", otherwise
    // as "abc". The id is worked out now and kept in the action.
    cell->Get<ClickDad>()->onClick = {this, [this, id = (isPart ? "D_" : "") + picture] { ClickItem(id); }};
  }
}

void FireworkBgDetail::ClickItem(const std::string& id) {
  const Ref<ViewTiny_FireWorkAct> fireworks = node()->Above<ViewTiny_FireWorkAct>();
  fireworks->ShowEffects(false);
  const Ref<ViewTiny_ComEquipDetails> details = SingleView<ViewTiny_ComEquipDetails>::Instance();
  details->Open("", id, LocalizationFishS::Get("_ChanceGet"), nullptr);
  // The action belongs to the fireworks' window, whose effects it shows, and not to this cell.
  details->SetOnceAct_DisMissAfter({fireworks, [fireworks] { fireworks->ShowEffects(true); }});
}

// --- More for money

namespace {

struct Package {
  int count, price;  // in hundredths
  const char* label;
  const char* product;
};
// The order is that of the buttons and pictures below. Price and label tell the same sum, 3000 and
// "30.0", so they have to be changed together.
constexpr std::array<Package, 3> kPackages{{{1, 300, "3.0", "gift_newyear_3"},
                                            {10, 3000, "30.0", "gift_newyear_30"},
                                            {50, 15000, "150.0", "gift_newyear_150"}}};

}  // namespace

void ViewTiny_BuyFireWorkeven::OnCreated() {
  IView_Tiny::OnCreated();
  m_BuyOne->onClick = {this, [this] { Choose(1); }};
  m_BuyTen->onClick = {this, [this] { Choose(2); }};
  m_BuyFifty->onClick = {this, [this] { Choose(3); }};
  m_Goumai->onClick = {this, [this] { Goumai(i); }};
  spr_currency->sprite = AndroidPGoogle::IsGoogle() ? "store/dollar" : "store/yuan";
  Choose(i);
}

void ViewTiny_BuyFireWorkeven::Choose(int package) {
  const std::array buttons{m_BuyOne, m_BuyTen, m_BuyFifty};
  // Packages count from 1 and places from 0, so package 3 is place 2. A number outside 1 to 3
  // makes at() throw.
  const auto place = static_cast<std::size_t>(package - 1);
  i = package;
  // The mark moves to the parent of the chosen button. Its position is relative to that parent, so
  // it is set to zero after the move.
  m_Goliang->parent(buttons.at(place)->node()->parent());
  m_Goliang->localPosition(Vec3(0));
  SetFireButton(kPackages.at(place).count);
  m_text->text(kPackages.at(place).label);
}

void ViewTiny_BuyFireWorkeven::SetFireButton(int count) {
  const std::array pictures{m_SprOne, m_SprTen, m_SprFifty};
  for (std::size_t place = 0; place < pictures.size(); ++place) {
    const int its = kPackages[place].count;
    // For a count of 10 the names are "FireWork1", "FireWork10Press" and "FireWork50".
    pictures[place]->sprite = "FireWork" + std::to_string(its) + (its == count ? "Press" : "");
  }
  // No package holds 0, so by now all three pictures are unmarked.
  if (count == 0) Debugger::LogError("数量错误");
}

// They come as all that is paid for does.
void ViewTiny_BuyFireWorkeven::Goumai(int package) {
  // The range is checked before the number becomes an unsigned index, where 0 less 1 would be
  // huge. In the mode C_IOS nothing is ordered at all.
  if (package < 1 || package > std::ssize(kPackages) || BetaModes::SDKMode == zq_eSDKMode::C_IOS) return;
  const Package& wanted = kPackages[static_cast<std::size_t>(package - 1)];
  const auto message = Ptr<zq_TPayMsg>::New();
  message->m_strProductId(wanted.product);
  message->m_nPayType = -1;  // stores that go by a product's number don't have them
  message->m_iBuyRMB(wanted.price);
  message->m_strProductDesc = LocalizationFishS::Get("_Fireworks_Count", {wanted.count});
  HttpPayCtrl::Instance->Pay(message);
}

void ViewTiny_BuyFireWorkeven::Out() {
  // Taken out first, so that it runs once even if Out is called again.
  std::exchange(m_ActOut, {})();
  IView_Tiny::Out();
}

// --- What has been

void ViewTiny_SpringFestivalAct::In() {
  IView_Tiny::In();
  m_NoRecord->node()->active(false);
  m_HistoryItem->CopyInto(m_Grid->node())->active(true);
  m_Grid->Reposition();
}

void ViewTiny_SpringFestivalAct::Out() {
  // Kept in a local until the base class has closed the window. The member is empty by then, so
  // whatever the action sets off can't run it a second time.
  const ActionDefault act = std::exchange(m_ActOut, {});
  IView_Tiny::Out();
  act();
}

}  // namespace game
