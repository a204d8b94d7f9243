/*
 * Moves the experience bar and raises the player's level when it is full. ChangeValue() keeps the
 * latest total, ExpValueTo() measures it against the threshold of the current level, and
 * SetExpAfter() plays the move and then calls LevelUp(). That stores the new level and feeds the
 * same total to ExpValueTo() again, so a large gain climbs level by level. Popups run apart from
 * this: reached levels wait in a list shared by all counters, and Celebrate() takes them out one
 * at a time.
 */
#include "player/topbar/ExpValueS.h"

#include <algorithm>
#include <deque>

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/particles.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/round/TargetFishing.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "platform/StoreRow.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ExpValueS, RoleValue)

namespace {

constexpr float kBarHeight = 16, kMovingBarHeight = 25;

// Outlives the counter, so a level is not lost when the window with the bar goes away.
std::deque<int> reached;  // levels that have not been celebrated yet

// The scale is put back to 1 at the end, since a shake started during another could leave the
// label at an odd size.
void Shake(const Ref<Label>& label) {
  const Ref<Node> node = label->node();
  Tween::ShakeScale(node, 1, 0.2F).OnEnd({node, [node] { node->localScale(1); }});
}

// Turns edges into a centre and a size: left -5, right 41, bottom -18, top -3 give the centre (18,
// -10.5) and the size 46 by 15.
void SetBox(const Ref<Label>& label, float left, float right, float bottom, float top) {
  label->node()->localPosition({(left + right) / 2, (bottom + top) / 2, 0});
  label->size({right - left, top - bottom});
}

}  // namespace

// --- What it shows

void ExpValueS::OnShown() {
  RoleValue::OnShown();
  UpdateExpForReshow();
}

void ExpValueS::UpdateExpForReshow() {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  if (!player) return;
  m_iLastLevel = player->m_nLevel();
  m_CurrExp = player->m_iExp();
  const float percent = zq_GameData::GetExpPercent(m_iLastLevel, m_CurrExp);
  // Written straight to the sprite: showing the bar again needs no change to the percentage in the
  // profile.
  m_sprLevelPercent->fill(percent);
  LevelPercentLabel(percent);
  LevelTextLabel(m_iLastLevel);
  ZqUtil::SetText(m_level, "_Shop_Grade");
  if (LangS::eLan() != Language::Lan_English) return;
  SetBox(m_lblLevel, -5, 41, -18, -3);
  SetBox(m_level, 8, 88, -7, 7);
  m_level->font(24);
}

// The number is capped at the highest level: with a maximum of 60, a level of 61 reads as 60 and
// the label for the maximum appears. Needs a loaded profile.
void ExpValueS::LevelTextLabel(int level) {
  const int highest = zq_UserInfo::UserData()->m_nLevelMax;
  const std::string caption = SinglPay::bShowCheseSprite() ? LocalizationFishS::Get("_Shop_Grade") : "LV ";
  m_lblLevel->text(caption + Text::Of(std::min(level, highest)));
  ShowMaxLevel(level >= highest);
  if (level >= highest && SinglPay::bShowCheseSprite()) m_lblLevelPercent->node()->active(false);
}

void ExpValueS::ShowMaxLevel(bool isMax) {
  m_MaxLevel->node()->active(isMax);
  if (isMax) ZqUtil::SetText(m_MaxLevel, "_LevelMax");
}

void ExpValueS::LevelPercentLabel(float percent) {
  m_lblLevelPercent->text(Text::Of(static_cast<int>(percent * 100)) + "%");
}

float ExpValueS::LevelPercentFillAmount() const { return m_sprLevelPercent->fill(); }
// The tween in MoveBar() calls this at its steps, so the profile follows the moving bar and not
// just its end.
void ExpValueS::LevelPercentFillAmount(float amount) {
  m_sprLevelPercent->fill(amount);
  zq_UserInfo::UserData()->m_fExpPercent = amount;
}

Vec3 ExpValueS::GetParticlePoint() const { return m_lblLevel->node()->position(); }

// --- Gains

void ExpValueS::ChangeValue(int value, int, bool, bool) {
  m_RealExp = value;
  ExpValueTo(value);
}

// Takes the total experience, not the gain. With thresholds of 100 for level 1 and 250 for level
// 2, a total of 300 at level 1 stops at 100 and raises the level. The next call stops at 250 and
// raises it again, and the third finds 300 below the threshold of level 3 and rests there.
void ExpValueS::ExpValueTo(int v) {
  if (v == m_CurrExp) return;
  const SaveData_User& player = *zq_UserInfo::UserData();
  const int level = player.m_nLevel();
  // A jump of two levels or more keeps the level it began at: from 3 to 6, 4 < 6 stores 3. The
  // flag stops the steps in between from overwriting it, until a total below the threshold ends
  // the climb.
  if (bFirstCome && level + 1 < zq_GameData::GetLevelByExp(player.m_iExp())) {
    m_nOldLevel = level;
    bFirstCome = false;
  }
  const int threshold = zq_GameData::GetMaxExp(level);
  const bool isFull = v >= threshold, isLast = level >= player.m_nLevelMax;
  // At the last level the bar still fills, but no rise follows.
  m_CurrExp = isFull ? threshold : v;
  if (!isFull) bFirstCome = true;
  if (isFull && isLast) ShowMaxLevel(true);
  // It goes on when the counter is hidden meanwhile.
  PreStart::GoCoroutine(SetExpAfter(zq_GameData::GetExpPercent(level, v), isFull && !isLast));
}

// The wait of one second matches the length of MoveBar(), so the level rises when the bar has
// arrived. The level is read after the first frame, not when the routine was requested.
Routine ExpValueS::SetExpAfter(float nextPercent, bool levelup) {
  if (levelup) View_Masks::LockSecond(0.15F);
  co_await NextFrame();
  LevelTextLabel(zq_UserInfo::UserData()->m_nLevel());
  MoveBar(nextPercent);
  Shake(m_lblLevelPercent);
  LevelPercentLabel(nextPercent);
  co_await Seconds(1);
  if (levelup) LevelUp();
}

void ExpValueS::ShowMoving(bool isMoving) {
  m_sprLevelPercent->height(isMoving ? kMovingBarHeight : kBarHeight);
  _psrticle->node()->active(isMoving);
  if (isMoving) _psrticle->Play();
}

void ExpValueS::MoveBar(float nextPercent) {
  const float now = LevelPercentFillAmount();
  if (nextPercent == now) return;
  const auto moveTo = [this](float end, float seconds) {
    return Tween::To(
        this, [this] { return LevelPercentFillAmount(); }, [this](float fill) { LevelPercentFillAmount(fill); }, end,
        seconds);
  };
  ShowMoving(true);
  Sequence moves;
  moves.Owner(this);
  if (nextPercent > now) {
    moves.Append(moveTo(nextPercent, 1));
  } else {
    // A lower target means the bar has passed into a new level. From 0.8 to 0.3 it fills up in 0.9
    // seconds, restarts at 0.01 and reaches 0.3 in the last 0.1, one second in all like the plain
    // move.
    moves.Append(moveTo(1, 0.9F));
    moves.Call({this, [this] { LevelPercentFillAmount(0.01F); }});
    moves.Append(moveTo(nextPercent, 0.1F));
  }
  moves.Call({this, [this] { ShowMoving(false); }});
}

// --- A new level

void ExpValueS::LevelUp() {
  int now = zq_UserInfo::UserData()->m_nLevel() + 1;
  m_iLastLevel = std::min(m_iLastLevel, now - 1);  // the server may have forgotten a level
  const int real = zq_GameData::GetLevelByExp(zq_UserInfo::UserData()->m_iExp());
  TargetFishing::Index_AnimUpgrade = 0;
  // Say two gains both ran while level 4 was due to become 5. The first sets 5; the second
  // computes 6, but the experience gives 5, so it falls back to 5. As m_iLastLevel is 5 by then,
  // nothing is logged and no second popup is queued.
  if (now > real) {  // of two gains on the way, the later one finds the level raised already
    if (m_iLastLevel != real) {
      Debugger::LogError("incorrect now_level : " + Text::Of(now) + " -> correct level : " + Text::Of(real));
    }
    now = real;
  }
  if (zq_DebugSwitch::GameLog) Debugger::Log("等级提升到:" + Text::Of(now));
  LevelTextLabel(now);
  Shake(m_lblLevel);
  if (m_iLastLevel < now) {
    LevelPercentLabel(0);
    LevelPercentFillAmount(0);
    m_iLastLevel = now;
    // Has to come before ExpValueTo(), which reads the level from the profile to find the
    // threshold.
    zq_UserInfo::Instance().SetLevel(now);
    // A reshow may have set m_CurrExp to the full total meanwhile, and ExpValueTo() would then
    // return at once. If the total is exactly the threshold it does return, and the bar rightly
    // stays at 0.
    m_CurrExp = zq_GameData::GetMaxExp(now - 1);  // so that the rest counts for the new level
    ExpValueTo(m_RealExp);
    QueuePopup(now);
    zq_EquipInfo::RefreshUserDamage();
  }
  UploadInfoByLevel(now);
}

void ExpValueS::QueuePopup(int level) {
  // -1 means that no earlier level is known; a first rise to 5 is then shown as coming from 4.
  if (m_nOldLevel == -1) m_nOldLevel = level - 1;
  reached.push_back(level);
  Celebrate(this);
}

// One by one: each brings its rewards and may open something, and the queue takes no second popup of a kind. The bar's
// window may be gone when a popup's turn comes.
void ExpValueS::Celebrate(const Ref<ExpValueS>& bar) {
  if (reached.empty()) return;
  // The level leaves the list when its popup starts, not when it is queued. If the queue is
  // dropped before that, the level is still there for QueueAgain().
  const auto start = [bar] {
    const int level = reached.front();
    reached.pop_front();
    const ActionDefault closed = [bar] {
      if (bar) bar->m_nOldLevel = zq_UserInfo::UserData()->m_nLevel();
    };
    SingleView<ViewTiny_LevelUPError>::Instance()->QueueIn(bar ? bar->m_nOldLevel : level - 1, level, closed);
  };
  // What this level opens is shown before the next one.
  ViewQueue::Begin_Add(QueueType::LevelUp, start, [bar] { ViewQueue::End_To_Act([bar] { Celebrate(bar); }); });
}

// Works without a counter as well: Celebrate() then takes the level before the new one as the old
// level.
void ExpValueS::QueueAgain() {
  const Ref<RoleValueCtrlS> counters = RoleValueCtrlS::Instance();
  Celebrate(counters ? counters->Current(RoleKind::Exp).As<ExpValueS>() : nullptr);
}

void ExpValueS::UploadInfoByLevel(int) { StoreChannel::Tell(RoleEvent::LevelUp); }

}  // namespace game
