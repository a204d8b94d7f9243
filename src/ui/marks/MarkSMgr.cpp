/*
 * Keeps the badge nodes on buttons in step with the player's state. Callers sign records, held in
 * one list for numbers and one for new-marks and keys, and the refresh methods turn a count or a
 * flag into Show, which makes the node when it is needed, or Hide, which destroys it. These
 * methods pass over records whose button is gone. The component starts disabled; ReStart brings
 * the number badges up to date and enables Tick, which looks for a higher fish count and pulses
 * the buttons that have a reward.
 */
#include "ui/marks/MarkSMgr.h"

#include <algorithm>
#include <numeric>
#include <optional>

#include "aquarium/sim/UAquaData.h"
#include "boot/BetaModes.h"
#include "core/util/objects.h"
#include "engine/resources.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "handbook/HandBookSInfo.h"
#include "player/zq_UserInfo.h"

namespace game {

Ref<MarkSMgr> MarkSMgr::Instance;
REGISTER(MarkSMgr, Component)

namespace {

// Without aquarium data there are 0 fish; otherwise the counts of the user's tanks add up, such as
// 2 and 3 to 5.
int GrownFish() {
  const Ptr<UAquaData>& aquarium = zq_UserInfo::AquaData();
  if (!aquarium) return 0;
  const std::vector<std::string>& tanks = aquarium->GetUserAqua();
  return std::accumulate(tanks.begin(), tanks.end(), 0, [&aquarium](int sum, const std::string& tank) {
    return sum + aquarium->GetMaxFishCount(tank);
  });
}

int Keys() { return zq_UserInfo::UserData()->m_iBoxKey_King(); }

Ref<Node> Make(std::string_view name, const Ref<Node>& parent, Vec3 position) {
  const Ref<Node> mark = Resources::Make("View/Collaborative/" + std::string(name), parent);
  mark->localPosition(position);
  mark->localScale(1);
  return mark;
}

// Without its rays it is a plain dot in the corner.
void MakePlain(const Ref<Node>& mark, Vec3 position) {
  // Hides the first four children at most; the min keeps the index in range when there are fewer.
  constexpr std::size_t rays = 4;
  for (std::size_t i = 0; i < std::min(rays, mark->childCount()); ++i) mark->Child(i)->active(false);
  mark->localPosition({position.x + 12, position.y - 13, 0});
  mark->Get<Sprite>()->size({39, 39});
}

// A mark that is already there keeps its template, place and label, whatever name is passed; only
// bAlive is set again.
void Show(NumMarkAttr& mark, const std::string& name = "MarkNew") {
  mark.bAlive = true;
  if (mark.goMark) return;
  mark.goMark = Make(name, mark.goParent, mark.vBornPos);
  if (name == "MarkNew" && BetaModes::SDKMode != zq_eSDKMode::C_IOS) MakePlain(mark.goMark, mark.vBornPos);
  mark.goMark->name(mark.goParent->name());
  mark.lblCount = mark.goMark->Below<Label>(Node::Inactive);
}

void Hide(NumMarkAttr& mark) {
  mark.bAlive = false;
  if (mark.goMark) Destroy(mark.goMark);
}

// A count of 150 reads "99", and 0 or less takes the badge away.
void ShowCount(NumMarkAttr& mark, int count) {
  constexpr int most = 99;
  if (count < 1) return Hide(mark);
  Show(mark);
  mark.lblCount->text(std::to_string(std::min(count, most)));
}

void SetKeyActive(MarkSMgr::KeyShowMode mode, const Ref<Node>& mark) {
  mark->Find("Main")->active(mode == MarkSMgr::KeyShowMode::Main);
  mark->Find("Chest")->active(mode == MarkSMgr::KeyShowMode::Chest);
}

// Nothing for the kinds that are decided elsewhere.
std::optional<int> NewCount(NumMarkType type) {
  switch (type) {
    case NumMarkType::Aquarium:
      // The flag turns into 1 or 0, which RefreshMarkNew takes as show or hide.
      return MarkSMgr::Instance->m_bShowAquaNew;
    case NumMarkType::HandBook:
      return ZqUtil::PopBookNew();
    case NumMarkType::Challenge:
      return zq_UserInfo::Instance().ChallengeResetData();
    case NumMarkType::Activity:
      // Without bLinkNet there is no count, so the mark stays as it is instead of going away.
      if (zq_UserInfo::Instance().bLinkNet) return zq_UserInfo::Instance().PayActivitysCount;
      return std::nullopt;
    default:
      return std::nullopt;
  }
}

// Those of a type whose buttons are still there. A copy, since showing one can lead to showing others.
template <class Mark>
std::vector<Ptr<Mark>> Of(const std::vector<Ptr<Mark>>& marks, std::optional<NumMarkType> type = {}) {
  std::vector<Ptr<Mark>> found;
  std::ranges::copy_if(marks, std::back_inserter(found),
                       [type](const Ptr<Mark>& mark) { return mark->goParent && (!type || mark->eType == *type); });
  return found;
}

template <class Mark>
void AddOnce(std::vector<Ptr<Mark>>& marks, const Ptr<Mark>& mark) {
  if (std::ranges::find(marks, mark) == marks.end()) marks.push_back(mark);
}

}  // namespace

void MarkSMgr::OnCreated() {
  Instance = this;
  enabled(false);
}

void MarkSMgr::Sign_NumMark(const Ptr<NumMarkAttr>& mark) { AddOnce(_listAttr, mark); }
void MarkSMgr::SignMarkNew(const Ptr<MarkAttr_New>& mark) { AddOnce(_listMarkNew, mark); }

// Kinds without a counter here give 0, which makes ShowCount remove their badge.
int MarkSMgr::GetCount(NumMarkType eType) const {
  if (eType == NumMarkType::Aquarium) return GrownFish();
  if (eType == NumMarkType::TreasureChest) return Keys();
  if (eType == NumMarkType::HandBook) return HandBookSInfo::Instance().GetNewCompleteCount();
  return 0;
}

void MarkSMgr::_SetAlive_NumMarkNew(NumMarkType eType, bool up) {
  for (const Ptr<NumMarkAttr>& mark : Of(_listAttr, eType)) {
    // The count is read anew in both directions, so a badge also disappears on the way up if its
    // count is 0.
    if (up || mark->goMark) ShowCount(*mark, GetCount(eType));
  }
}

void MarkSMgr::_SetMarkNewActive(NumMarkType eType, bool active) {
  for (const Ptr<MarkAttr_New>& mark : Of(_listMarkNew, eType)) {
    if (!active) {
      Hide(*mark);
      continue;
    }
    // Must be asked before Show, which fills goMark; only a fresh node needs its key part chosen.
    const bool isMade = !mark->goMark;
    Show(*mark, mark->m_strName);
    if (isMade && eType == NumMarkType::TreasureChest) SetKeyActive(KeyShowMode::Main, mark->goMark);
  }
}

void MarkSMgr::RefreshMarkNew() {
  for (const Ptr<MarkAttr_New>& mark : Of(_listMarkNew)) {
    const std::optional<int> count = NewCount(mark->eType);
    // No count, or a negative one, leaves the mark as it is; only 0 hides it.
    if (!count || *count < 0) continue;
    *count > 0 ? Show(*mark) : Hide(*mark);
  }
}

void MarkSMgr::RefreshMarkChestKey() {
  for (const Ptr<MarkAttr_New>& mark : Of(_listMarkNew, NumMarkType::TreasureChest)) {
    const bool isMade = !mark->goMark;
    Keys() > 0 ? Show(*mark, "MarkKey") : Hide(*mark);
    // goMark is tested once more because without keys nothing was made.
    if (isMade && mark->goMark) SetKeyActive(KeyShowMode::Main, mark->goMark);
  }
}

void MarkSMgr::RefreshMarkKeyInner() {
  for (const Ptr<MarkAttr_New>& mark : Of(_listMarkNew, NumMarkType::Chest_King)) {
    if (Keys() < 1) {
      Hide(*mark);
      continue;
    }
    if (!mark->goMark) {
      Show(*mark, mark->m_strName);
      SetKeyActive(KeyShowMode::Chest, mark->goMark);
      // Replaces the label that Show looked up, since the number of keys belongs in this one.
      mark->lblCount = mark->goMark->Find("Chest/lblNum")->Get<Label>();
      const Ref<Sprite> key = mark->goMark->Find("Chest/sprKey")->Get<Sprite>();
      key->sprite = "KeyIcon";
      key->MakeNatural();
    }
    // Set on each call, so a mark that already shows follows the count; unlike in ShowCount, there
    // is no limit of 99.
    mark->lblCount->text(std::to_string(Keys()));
  }
}

void MarkSMgr::ReStart() {
  enabled(true);
  for (const Ptr<NumMarkAttr>& mark : Of(_listAttr)) ShowCount(*mark, GetCount(mark->eType));
}

void MarkSMgr::ClearForClear() {
  // Goes through the list itself and not through Of, so badges of buttons that are gone are
  // included.
  for (const Ptr<NumMarkAttr>& mark : _listAttr) {
    if (mark->goMark) Destroy(mark->goMark);
  }
}

Ref<Node> MarkSMgr::CreateNumMark(const Ref<Node>& parent, Vec3 position) {
  return Make("NumSMarkTest", parent, position);
}

void MarkSMgr::Tick() {
  WatchAquarium();
  PulseButtons();
}

void MarkSMgr::WatchAquarium() {
  constexpr float fReTime = 1.5F;
  fCalTime += Time::delta();
  if (fCalTime <= fReTime) return;
  fCalTime = 0;
  const int count = GrownFish();
  // Compares with the highest count so far: 3, then 2, then 3 again refreshes the badge once, and
  // a fall never does so from here.
  if (count <= _iAquariumLastMaxCount) return;
  _iAquariumLastMaxCount = count;
  SetAlive_NumMarkUpNew(NumMarkType::Aquarium);
}

// Half a second of movement, half a second of rest.
void MarkSMgr::PulseButtons() {
  constexpr float half = 0.5F, speed = 0.5F, largest = 1.05F;
  _fElapsedTime += Time::delta();
  if (_fElapsedTime > half) {
    _fElapsedTime = 0;
    _bScaleAni = !_bScaleAni;
  }
  if (_bScaleAni) {
    m_scale += Time::delta() * (_bScaleUp ? speed : -speed);
    // One way takes 0.05 / 0.5 = 0.1 seconds. The direction turns only beyond a limit, so this
    // test has to come before the clamp, which removes the overshoot.
    if (m_scale > largest || m_scale < 1) _bScaleUp = m_scale < 1;
    m_scale = std::clamp(m_scale, 1.0F, largest);
  }
  for (const Ptr<NumMarkAttr>& mark : Of(_listAttr)) {
    const bool hasReward = mark->eType == NumMarkType::Achievement || mark->eType == NumMarkType::HandBook;
    // It is the button that is scaled, not its badge. During the rest it is held at the last scale
    // reached.
    if (mark->bAlive && hasReward && mark->goParent->active()) mark->goParent->localScale({m_scale, m_scale, 1});
  }
}

void MarkSMgr::_PlayMarkNewAnima(const Ref<Node>& mark, float bigScale, float timeFactor) {
  // A timeFactor of 2 gives 0.5 seconds each way, so 1 second a round.
  constexpr float m_fTimeNewScale = 0.25F, m_fNewScale_L = 1;
  Sequence pulse;
  pulse.Append(Tween::Scale(mark, bigScale, m_fTimeNewScale * timeFactor));
  pulse.Append(Tween::Scale(mark, m_fNewScale_L, m_fTimeNewScale * timeFactor)).Owner(mark).Loops(-1);
}

void MarkSMgr::_PlayMarkKeyAnima(const Ref<Node>& mark) {
  constexpr float m_fTimeKeyScale = 0.5F, m_fKeyScale_B = 1.07F, m_fKeyScale_L = 0.95F;
  Sequence pulse;
  pulse.Append(Tween::Scale(mark, m_fKeyScale_B, m_fTimeKeyScale));
  pulse.Append(Tween::Scale(mark, m_fKeyScale_L, m_fTimeKeyScale));
  // The short way back to 1 lets each round start at the mark's normal size; a round takes 0.5 +
  // 0.5 + 0.1 = 1.1 seconds.
  pulse.Append(Tween::Scale(mark, 1, 0.1F)).Owner(mark).Loops(-1);
}

}  // namespace game
