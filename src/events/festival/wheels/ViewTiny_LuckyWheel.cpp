/*
 * Runs a turn from the press of a button to the prize. While the server is asked, m_asking is set;
 * its answer becomes m_draw, which holds what has been won until the wheel has come to rest and
 * Arrive shows and gives it. Rest ends a turn at whatever stage it is, and a press does nothing
 * while either of the two is set. Show has to come first, since it brings the event, its kind and
 * its prices, on which the rest depends.
 */
#include "events/festival/wheels/ViewTiny_LuckyWheel.h"

#include <algorithm>
#include <cmath>

#include "core/ToolTime.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "events/festival/period.h"
#include "events/festival/wheels/WheelKinds.h"
#include "events/framework/Commondata_Act.h"
#include "items/cells/ClockDial.h"
#include "net/transport/records/ShopRecords.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(ViewTiny_LuckyWheel, PrizePage)

namespace {

constexpr int kMany = 10, kOver = -4;
constexpr float kTurningBlink = 0.1F;
constexpr const char* kEvent = "ForTuneWheel";

// The event's title carries the prices: "100,900" gives 100 at place 0 and 900 at place 1. A
// missing or unreadable price becomes 0.
int PriceIn(const std::string& title, std::size_t place) {
  const std::vector<std::string> prices = Text::Split(title, ",");
  return place < prices.size() ? static_cast<int>(Text::ToInt(prices[place]).value_or(0)) : 0;
}

}  // namespace

void ViewTiny_LuckyWheel::OnCreated() {
  for (const Ref<ClickDad>& button : {TurnOnceButton, TurnTenTimesButton}) {
    if (button) button->onClick = {this, &ViewTiny_LuckyWheel::TurnWheelButtonClick};
  }
}

void ViewTiny_LuckyWheel::Show(Ptr<ActivityItemData> event) {
  _Data = std::move(event);
  const int code = _Data->returnenum;
  // Null if no kind fits the code and the look. The page then still lists its prizes, but a press
  // does nothing.
  m_kind = WheelKind::Of(code, look);
  oncePrice = PriceIn(_Data->title, 0);
  tenPrice = PriceIn(_Data->title, 1);
  if (m_OncePrice) m_OncePrice->text(std::to_string(oncePrice));
  if (m_TenPrice) m_TenPrice->text(std::to_string(tenPrice));
  if (m_lblLimitTime) {
    m_lblLimitTime->text(ZqUtil::PeriodOf(*_Data));
    m_lblLimitTime->node()->parent()->active(!m_lblLimitTime->text().empty());  // with its clock
  }
  if (m_kind) {
    for (const Ref<Sprite>& icon : m_coinIconItem) icon->sprite = m_kind->Coin();
    for (const Ref<IconItem>& icon : m_helpIconItem) icon->spriteName(m_kind->Coin());
    // Where a kind has to fetch its balance, RefreshCoins below shows the known one, and runs
    // again when the answer is there.
    if (m_kind->update) m_kind->update({this, &ViewTiny_LuckyWheel::RefreshCoins});
  }
  for (const Ref<Label>& rule : LabelIceRule) {
    rule->text(LocalizationFishS::Get("ActivityRule_" + std::to_string(code), {oncePrice}));
  }
  for (const Ref<Node>& part : m_Activity131) part->active(code == 131);
  for (const Ref<Node>& part : m_Activity137) part->active(code == 137);
  listSectors(code);
  RefreshCoins();
  LightShinBeginCtrl();
}

// It may have been taken away in mid-turn.
void ViewTiny_LuckyWheel::OnShown() {
  // The page can be shown before it has an event; Show then does the same work later.
  if (!_Data) return;
  RefreshCoins();
  LightShinBeginCtrl();
}

void ViewTiny_LuckyWheel::RefreshCoins() {
  if (m_lblBingJingNum && m_kind) m_lblBingJingNum->text(m_kind->balance + std::to_string(m_kind->Held()));
}

int ViewTiny_LuckyWheel::Code() const { return m_kind ? m_kind->code : 0; }

// --- A turn

void ViewTiny_LuckyWheel::TurnWheelButtonClick(const Ref<Node>& button) {
  if (!m_kind || m_asking || m_draw) return;
  if (_Data->overtime <= ToolTime::SerTimeNewest) return CommUIRem::ShowCommonMark("活动已过期");
  const int turns = button->name() == "bt_roll_ten" ? kMany : 1;
  // With a price of 900 and 850 held, 50 are missing. Kinds without knowsPoor ask all the same and
  // leave the refusal to the server.
  const int missing = (turns == kMany ? tenPrice : oncePrice) - m_kind->Held();
  if (m_kind->knowsPoor && missing > 0) {
    if (*m_kind->poor) return CommUIRem::ShowCommonMark(m_kind->poor);
    ZqUtil::DoBuyError(-1, missing, kEvent);
    return;
  }
  m_asking.emplace();
  for (const Ref<ClickDad>& each : {TurnOnceButton, TurnTenTimesButton}) {
    if (each) each->isEnabled(false);
  }
  // What it brings counts without the page too.
  const Ref<ViewTiny_LuckyWheel> page = this;
  // The kind is captured apart from the page, because coins and prizes must be booked even if the
  // page is gone. If the page was hidden meanwhile, Rest has emptied m_asking, and the prize is
  // given at once without a turn of the wheel.
  const auto answered = [page, kind = m_kind, turns](const ResForfunteWheel& reply) {
    if (kind->IsDone(reply)) kind->TakeCoins(reply);
    if (page && page->m_asking) return page->TakeAnswer(reply, turns);
    if (kind->IsDone(reply)) WaitingDraw(reply, kind->reason, turns, kind->code).Give();
  };
  m_kind->ask(m_kind->code, turns, answered, [page](int) {
    if (page) page->Rest();
  });
}

void ViewTiny_LuckyWheel::TakeAnswer(const ResForfunteWheel& reply, int turns) {
  if (!m_kind->IsDone(reply)) return Refuse(reply);
  // The draw is made before m_asking is emptied, so the turn never counts as over in between. From
  // here on, letting go of m_draw gives the prize.
  m_draw = std::make_unique<WaitingDraw>(reply, m_kind->reason, turns, m_kind->code);
  m_asking.reset();
  lightTimer_O = lightTimer = kTurningBlink;
  ShowTurning(true);
  start(PlayPointerAni(SlotOf(reply.Rander)));
}

void ViewTiny_LuckyWheel::Refuse(const ResForfunteWheel& reply) {
  // Rest is handed to the notice instead of being run here, so the buttons stay disabled until the
  // notice calls it.
  if (m_kind->restsLate) return CommUIRem::ShowCommonMark(m_kind->poor, "", {this, &ViewTiny_LuckyWheel::Rest});
  Rest();
  if (*m_kind->poor) return CommUIRem::ShowCommonMark(m_kind->poor);
  if (!reply.Base) return;
  if (reply.Base->State == kOver) return CommUIRem::ShowCommonMark("活动已过期");
  ZqUtil::DoBuyError(reply.Base->State, reply.Base->JewelNeed, kEvent);
}

// The steps grow shorter towards the end. Their lengths move the wheel, not those of the frames.
Routine ViewTiny_LuckyWheel::PlayPointerAni(std::size_t slot) {
  constexpr float length = 5, longest = 0.02F, shortest = 0.006F, shorter = 0.0035F;
  constexpr int turns = 10, fast = 5;
  // Ten full turns, less 36 degrees for each slot and 18 for half a slot: slot 3 ends at 3600 -
  // 108 - 18 = 3474.
  _finalAngle = turns * 360 - 36 * static_cast<float>(slot) - 18;
  VoiceCtrl_UIS::Play(zq_UI_SOUND::LuckyWheel, 0.3F);
  for (float clock = 0; clock <= length;) {
    // This curve starts and ends with no speed and is halfway at half the time: t = 0.5 gives
    // 0.125 * 4 = 0.5.
    const float t = clock / length, eased = t * t * t * (t * (6 * t - 15) + 10);
    const float angle = std::lerp(_startAngle, _finalAngle, eased);
    Roller->localEuler({0, 0, -angle});
    // Up to five turns the step is 0.02 seconds; at seven it is 0.02 - 0.0035 * 2 = 0.013, and
    // from nine on it stays at 0.006.
    const float step = std::clamp(longest - shorter * (angle / 360 - fast), shortest, longest);
    co_await Seconds(step);
    clock += step;
  }
  Arrive();
}

void ViewTiny_LuckyWheel::Arrive() {
  // The loop's last step can stop short of the end, so the exact angle is set here.
  Roller->localEuler({0, 0, -_finalAngle});
  // 3474 leaves 234, where the next run starts; the wheel thus goes on from where it stands.
  _startAngle = std::fmod(_finalAngle, 360.0F);
  const std::unique_ptr<WaitingDraw> draw = std::move(m_draw);  // whatever fails now, it is given and its lock ends
  // Moved out before Rest, which would otherwise let go of the draw before it could be shown.
  Rest();
  draw->Show({this, &ViewTiny_LuckyWheel::LightShinBeginCtrl});
  LightShinEndCtrl();
  draw->Give();
  m_kind->Announce(draw->Won());
  RefreshCoins();
}

// Serves arrival, refusal, failure and hiding alike, so it must also work when nothing is under
// way.
void ViewTiny_LuckyWheel::Rest() {
  for (const Ref<ClickDad>& button : {TurnOnceButton, TurnTenTimesButton}) {
    if (button) button->isEnabled(true);
  }
  m_asking.reset();
  m_draw.reset();
}

// --- Its lights

void ViewTiny_LuckyWheel::LightShinBeginCtrl() {
  ShowRing(true);
  ShowTurning(false);
  lightTimer_O = lightTimer = m_kind ? m_kind->blink : 0;
  _LightShin = true;
}

// Leaves both rings lit, until LightShinBeginCtrl lets them take turns again.
void ViewTiny_LuckyWheel::LightShinEndCtrl() {
  _LightShin = false;
  m_wListLight_1->alpha(1);
  m_wListLight_2->alpha(1);
}

void ViewTiny_LuckyWheel::ShowRing(bool isFirst) {
  m_wListLight_1->alpha(isFirst ? 1 : 0);
  m_wListLight_2->alpha(isFirst ? 0 : 1);
}

void ViewTiny_LuckyWheel::ShowTurning(bool isTurning) {
  if (texTurnOnceButton) texTurnOnceButton->sprite = arrTexTurnOnceButton.at(isTurning ? 1 : 0);
}

// The member ClockDial hides the namespace's name, hence the full one.
void ViewTiny_LuckyWheel::PlayAnim() { ::game::ClockDial::Step(*ClockDial); }

void ViewTiny_LuckyWheel::Tick() {
  if (!_LightShin) return;
  lightTimer -= Time::delta();
  if (lightTimer >= 0) return;
  lightTimer = lightTimer_O;
  // The first ring's alpha is the record of which one is lit, so no separate flag has to be kept
  // in step with it.
  ShowRing(m_wListLight_1->alpha() != 1);
}

}  // namespace game
