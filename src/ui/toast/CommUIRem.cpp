/*
 * Makes copies of message templates below the popups' root and hands each its text and its end.
 * Toasts go through Show, which makes the copy, fills it and lets Destroy_ run its life; the
 * routine Live then pops it up, waits, runs the caller's action and destroys it. Reward lines go
 * through AddLine, which enters them in the shared list before RewardMark starts to move them.
 * Three handles remember the newest toast of each style and the long-time tip, so that these can
 * be taken down early.
 */
#include "ui/toast/CommUIRem.h"

#include "aquarium/screens/AquaUISceneManager.h"
#include "boot/PreStart.h"
#include "core/timers/countdowns.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/RankChangeTip.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "items/StoreInfoS.h"
#include "ui/text/durations.h"
#include "ui/text/labels.h"
#include "ui/toast/RewardMark.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/ViewEffectCtrl.h"

namespace game {

REGISTER(Destroy_, Component)
REGISTER(CommDestroy, Component)

namespace {

constexpr int kAbovePopups = 500;

Ref<Node> newest, newest2, longTimeTip;

// Returns null when the template cannot be made, and callers have to test for it. A template
// without a panel is placed all the same, without a depth.
Ref<Node> Make(const char* path, Vec3 place = Vec3(0), int depth = kAbovePopups) {
  const Ref<Node> made = Resources::Make(path, UISceneManager::IViewTiny());
  if (!made) return made;
  made->localPosition(place);
  made->localScale(1);
  if (const Ref<Panel> panel = made->Get<Panel>()) panel->depth(depth);
  return made;
}

template <class T>
Ref<T> Part(const Ref<Node>& toast, const char* name) {
  const Ref<Node> part = toast->FindDeep(name);
  return part ? part->Get<T>() : nullptr;
}

struct Toast {
  const char* path = "RunTutorial/Mark";
  const char* name = "UIReminder";
  Vec3 place{0};
  std::string_view plate{}, currency{};
  bool withCurrency = false;
};

Ref<Node> Show(const Toast& toast, std::string_view text, const CommUIRem::Args& arg, ActionDefault act,
               float seconds) {
  const Ref<Node> made = Make(toast.path, toast.place);
  if (!made) {
    act();  // the caller goes on without the message
    return made;
  }
  // Casting comes back in Destroy_::OnDestroyed, so it is switched off only once there is a toast
  // to destroy.
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->canCast = false;
  made->name(toast.name);
  const Ref<Sprite> plate = Part<Sprite>(made, "Zarn_Sprite");
  if (plate && !toast.plate.empty()) plate->sprite = toast.plate;
  const Ref<Label> label = Part<Label>(made, "Zarn_Label");
  if (toast.withCurrency) {
    const Ref<Sprite> icon = Part<Sprite>(made, "Currency");
    icon->node()->active(true);
    if (!toast.currency.empty()) icon->sprite = toast.currency;
    label->align(Align::Left);
  }
  ZqUtil::SetText(label, text, true, arg);
  made->GetOrAdd<Destroy_>()->Init(std::move(act), seconds);
  return made;
}

Ref<RewardMark> AddLine() {
  const Ref<Node> made = Make("RunTutorial/RewardMark");
  const Ref<RewardMark> line = made ? made->Get<RewardMark>() : nullptr;
  // The line has to be in the list before its Init runs, because RewardMark works out its turn
  // from its place there.
  if (line) CommUIRem::List_RewardQueue().push_back(line);
  return line;
}

}  // namespace

// --- Toasts

void CommUIRem::ShowCommonMark(std::string_view text, std::string_view spritename, ActionDefault act, float showTime,
                               const Args& arg) {
  newest = Show({.plate = spritename}, text, arg, std::move(act), showTime);
}

void CommUIRem::ShowCommonMark(std::string_view text, std::string_view spritename, float showTime, ActionDefault act,
                               const Args& arg) {
  newest = Show({.currency = spritename, .withCurrency = true}, text, arg, std::move(act), showTime);
}

void CommUIRem::ShowCommonMark_Pos(std::string_view text, Vec3 pos, ActionDefault act, float showTime,
                                   const Args& arg) {
  newest = Show({.place = pos}, text, arg, std::move(act), showTime);
}

Ref<Node> CommUIRem::ShowCommonMark2(std::string_view text, Vec3 vec, bool NeedMove, ActionDefault act,
                                     const Args& arg) {
  newest2 = Show({"RunTutorial/Mark2", "UIReminder2", vec}, text, arg, std::move(act), 2);
  if (!newest2) return newest2;
  if (LocalizationFishS::ELan() == Language::Lan_English) {
    Part<Sprite>(newest2, "Zarn_Sprite")->width(1000);
    const Ref<Label> label = Part<Label>(newest2, "Zarn_Label");
    label->width(500);
    label->font(24);
  }
  // The drift takes 1.5 s of the 2 s stay; from y 50 it ends at 150.
  if (NeedMove) Tween::MoveY(newest2, vec.y + 100, 1.5F);
  return newest2;
}

// Takes down only the last one made; older toasts still on screen run out by themselves.
void CommUIRem::DestroyGameObj() { Destroy(newest); }
void CommUIRem::DestroyGameObj2() { Destroy(newest2); }

// --- Lines and tips

std::vector<Ref<RewardMark>>& CommUIRem::List_RewardQueue() {
  static std::vector<Ref<RewardMark>> lines;
  return lines;
}

void CommUIRem::ShowReward(const std::vector<Ptr<Equip>>& equips) {
  for (const Ptr<Equip>& equip : equips) ShowReward(equip);
}

void CommUIRem::ShowReward(Ptr<Equip> equip) {
  if (!equip) return;
  if (const Ref<RewardMark> line = AddLine()) line->Init(std::move(equip));
}

void CommUIRem::ShowTip2(std::string_view tip) {
  if (const Ref<RewardMark> line = AddLine()) line->Init(tip);
}

void CommUIRem::ShowExpired(const std::vector<Ptr<Trial>>& trials) {
  for (const Ptr<Trial>& trial : trials) {
    const Ptr<EquipTrialData> row = zq_PropCommon::m_dicPropTrial.value(trial->Id);
    if (!row) continue;
    const std::string name = LocalizationFishS::Get(row->ItemID), color = StoreInfoS::GetNameColor(row->ItemID);
    // A state below 1 means the trial is over; otherwise it is the time left, so 0 gives the first
    // text and 1 the second. The colour stays the last argument of both.
    ShowTip2(trial->State < 1
                 ? LocalizationFishS::Get("_Trial_Over", {name, color})
                 : LocalizationFishS::Get("_Trial_Left", {name, ZqUtil::TimeToString2(trial->State), color}));
  }
}

void CommUIRem::ShowTip(std::string_view tip) {
  if (const Ref<Node> made = Make("RunTutorial/Tip")) made->Get<Tip>()->Init(tip, "");
}

void CommUIRem::ShowRankChange(int oldRank, int newRank) {
  if (const Ref<Node> made = Make("RunTutorial/RankChangeTip")) made->Get<RankChangeTip>()->Init(oldRank, newRank);
}

void CommUIRem::ShowLongTimeTip() {
  // There is one such tip at a time: a call does nothing while the last one still stands. Its
  // depth of 300 is lower than the 500 of the toasts.
  if (!longTimeTip) longTimeTip = Make("RunTutorial/LongTimeTip", {0, -275, 0}, 300);
}

void CommUIRem::HideLongTimeTip() { Destroy(longTimeTip); }

// --- Their ends

namespace {

void Fade(const Ref<Panel>& panel, float alpha, float seconds) {
  if (panel) Tween::Alpha(panel, alpha, seconds);
}

// With a stay of 1.3 s the action runs at 1.3 s and the toast goes at 1.7 s. The last wait is
// longer than the 0.3 s fade, so the toast is fully clear before it is destroyed.
Routine Live(Ref<Node> toast, ActionDefault act, float stay) {
  const Ref<Panel> panel = toast->Get<Panel>();
  Tween::Scale(toast, 1, 0.2F);
  Fade(panel, 1, 0.5F);
  co_await Seconds(stay);
  Fade(panel, 0, 0.3F);
  Log::Guard("Toast", act);
  co_await Seconds(0.4F);
  Destroy(toast);
}

}  // namespace

void Destroy_::Init(ActionDefault act, float fStayTime) {
  if (AquaUISceneManager::IsLying()) node()->localEuler({0, 0, -90});
  // Live tweens from here to full size and full opacity, so both have to be low before it starts.
  // This replaces the scale of 1 that Make has set.
  node()->localScale({0.01F, 0.01F, 0.1F});
  if (const Ref<Panel> panel = Get<Panel>()) panel->alpha(0);
  PreStart::GoCoroutine(Live(node(), std::move(act), fStayTime));
}

void Destroy_::OnDestroyed() {
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->canCast = true;
}

void CommDestroy::InitializeNew(bool begin, float timer, float original) {
  m_beginTimer = begin;
  m_fTimer = timer;
  m_fOriginalTimer = original;
}

void CommDestroy::Tick() {
  // The countdown stands still until InitializeNew is given true for begin.
  if (m_beginTimer) ZqUtil::TimerUtil(m_fTimer, m_fOriginalTimer, {}, {this, [this] { Destroy(node()); }});
}

}  // namespace game
