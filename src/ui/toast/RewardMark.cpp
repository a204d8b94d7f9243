/*
 * Fills a line for an item or a plain text and flies it up the screen. Both Init methods end in
 * Fly, which waits for its turn, rises, rests, rises further while fading and destroys the line.
 * The lines know each other only through CommUIRem's list, where each finds its own place and its
 * neighbours. While a line rests, LateTick keeps it above the next one. The TopBar methods stand
 * apart and only pass a count to the top bar.
 */
#include "ui/toast/RewardMark.h"

#include <algorithm>

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/StoreInfoS.h"
#include "items/coupons.h"
#include "player/topbar/RoleValue.h"
#include "ui/text/builtIn.h"
#include "ui/text/durations.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(RewardMark, Component)

namespace {

constexpr float kApart = 50;

constexpr Color Rgb(int r, int g, int b) {
  return {static_cast<float>(r) / 255, static_cast<float>(g) / 255, static_cast<float>(b) / 255, 1};
}
constexpr Color kGold = Rgb(251, 224, 1), kOrange = Rgb(255, 163, 0);
const std::vector<std::pair<std::string_view, Color>> kCurrencies{{zq_CommonValue::GOLD_ID, kGold},
                                                                  {zq_CommonValue::FishCoin_ID, kGold},
                                                                  {zq_CommonValue::ENERGY_ID, kOrange},
                                                                  {zq_CommonValue::ACTHERO_ID, kOrange},
                                                                  {zq_CommonValue::JEWEL_ID, Rgb(1, 219, 252)},
                                                                  {zq_CommonValue::EXP_ID, Rgb(94, 246, 254)}};

// The discount stands behind the id: "Coupons_01:80".
std::string CouponName(const std::string& id) {
  const std::vector<std::string> parts = Text::Split(id, ":");
  // Coupons_01:80 splits into two parts, and 80 goes to DiscountText; an id without a discount is
  // looked up as a whole.
  if (parts.size() != 2) return LocalizationFishS::Get(id);
  return LocalizationFishS::Get("Box_Coupon", {ZqUtil::DiscountText(Text::Int(parts[1]))});
}

std::string UpgradedName(const Equip& equip) {
  const std::string level = std::to_string(equip.UpgLv), name = LocalizationFishS::Get(equip.ID);
  return IsChinese() ? level + "级" + name : "Lv" + level + " " + name;
}

// Without a top bar nothing is shown. The counter is the name of the node that holds the
// RoleValue.
void ShowOnTopBar(std::string_view counter, int count) {
  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
  if (!bar) return;
  for (const Ref<RoleValue>& value : bar->node()->AllBelow<RoleValue>()) {
    if (value->node()->name() == counter) value->ShowAddCount(count);
  }
}

}  // namespace

void RewardMark::TopBarGold(int count) { ShowOnTopBar("Gold", count); }
void RewardMark::TopBarJewel(int count) { ShowOnTopBar("Jewel", count); }
void RewardMark::TopBarEnergy(int count) { ShowOnTopBar("Energy", count); }

void RewardMark::Init(std::string_view tip) {
  _widget->alpha(0);
  lbl_RewardName->text(std::string(tip));
  lbl_RewardName->width(_widget->width() - 40);  // it has the strip for itself
  lbl_RewardName->node()->localPosition(Vec3(0));
  for (const Ref<Widget>& other : {Ref<Widget>(lbl_Desc), Ref<Widget>(lbl_RewardCount), Ref<Widget>(spr_Multiy)}) {
    other->node()->active(false);
  }
  start(Fly());
}

void RewardMark::Init(Ptr<Equip> equip) {
  if (LocalizationFishS::ELan() == Language::Lan_English) lbl_Desc->width(90);
  _widget->alpha(0);
  ZqUtil::SetText(lbl_Desc, "_Obtain");
  ZqUtil::SetText(lbl_RewardName, equip->ID);
  lbl_RewardCount->text(std::to_string(equip->Count));
  // Comes after the general texts, because it replaces or hides them for some kinds of item. The
  // equip must not be null here; CommUIRem::ShowReward drops such ones.
  ShowItem(*equip);
  start(Fly());
}

void RewardMark::ShowItem(const Equip& equip) {
  const auto currency = std::ranges::find(kCurrencies, equip.ID, &std::pair<std::string_view, Color>::first);
  if (currency != kCurrencies.end()) return lbl_RewardName->color(currency->second);

  std::string graded = equip.ID;
  const zq_PropType type = zq_PropCommon::TryType(equip.ID);
  if (type == zq_PropType::PT_Coupons) return lbl_RewardName->text(CouponName(equip.ID));
  if (type == zq_PropType::PT_Skin) {
    lbl_RewardCount->text("+" + ZqUtil::TimeToString(equip.Count));
    spr_Multiy->node()->active(false);
    // The count of a skin is a time, and its colour is looked up by m_strID of its row, not by its
    // own id.
    graded = zq_PropCommon::m_dicPropSkin.at(equip.ID)->m_strID;
  } else if (equip.UpgLv > 0) {
    lbl_RewardName->text(UpgradedName(equip));
    lbl_RewardCount->node()->active(false);
    spr_Multiy->node()->active(false);
  }
  // The colour is taken from a mark in brackets: in [FFA300] the end is at 7, and the six
  // characters from 1 are the hex value. If it cannot be read, the label keeps its colour.
  const std::string mark = StoreInfoS::GetNameColor(graded);
  const std::size_t end = mark.find(']');
  if (end == std::string::npos) return;
  if (const auto color = Color::FromHex(std::string_view(mark).substr(1, end - 1))) lbl_RewardName->color(*color);
}

std::size_t RewardMark::QueueId() const {
  const auto& lines = CommUIRem::List_RewardQueue();
  // A line that is not in the list gets the list's size, which LateTick's range check turns away.
  return static_cast<std::size_t>(std::ranges::find(lines, this, &Ref<RewardMark>::get) - lines.begin());
}

// How many lines have to start before this one.
std::size_t RewardMark::Turn() const {
  const auto& lines = CommUIRem::List_RewardQueue();
  std::size_t before = QueueId();
  for (std::size_t i = 0; i < before; ++i) {
    if (lines[i] && lines[i]->state != ZarnRewardAnimState::Init) --before;
  }
  return before;
}

Routine RewardMark::Fly() {
  // Three lines made in one frame get turns 0, 1 and 2, so they start about half a second apart.
  co_await Seconds(static_cast<float>(Turn()) * 0.5F);  // the first one waits a frame, so that the others count it
  state = ZarnRewardAnimState::UpToFly;
  const float top = node()->localPosition().y + static_cast<float>(_FirsrUpDis);
  Tween::Alpha(_widget, 1, 0.5F);
  co_await Tween::MoveY(node(), top, 0.5F);
  state = ZarnRewardAnimState::Wait;
  co_await Seconds(1.5F);
  state = ZarnRewardAnimState::UpToFlyEnd;
  // Reads the height anew, since LateTick may have lifted the line above top while it rested.
  Tween::MoveY(node(), node()->localPosition().y + 100, 0.5F);
  co_await Tween::Alpha(_widget, 0, 0.5F);
  Destroy(node());
}

void RewardMark::LateTick() {
  const auto& lines = CommUIRem::List_RewardQueue();
  const std::size_t next = QueueId() + 1;
  if (state != ZarnRewardAnimState::Wait || next >= lines.size() || !lines[next]) return;
  const Vec3 below = lines[next]->node()->localPosition();
  // A line at 200 with the next one at 160 goes up to 210; when that one stops at 200, this one
  // stands at 250.
  if (node()->localPosition().y - below.y < kApart) node()->localPosition(below + Vec3(0, kApart, 0));
}

void RewardMark::OnDestroyed() {
  std::erase_if(CommUIRem::List_RewardQueue(), [](const Ref<RewardMark>& line) { return !line; });
}

}  // namespace game
