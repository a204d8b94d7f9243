/*
 * Puts two icons in the harbour, one for purchases together and one for single purchases. Both ask
 * ActivityDataManager about their event's tab and open the hub at that tab.
 */
#include "events/season/recharge/rechargeIcons.h"

#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(IconCumRecharge, HubIcon)
REGISTER(IconSigRecharge, HubIcon)

namespace {

constexpr auto kTogether = WelfareRewardUIType::CUMULATIVE_RECHARGE, kSingle = WelfareRewardUIType::SINGLE_CHARGE;

// An event counts as running as long as the manager has data for its tab.
bool Runs(WelfareRewardUIType tab) { return static_cast<bool>(ActivityDataManager::Of(tab)); }

}  // namespace

// The two icons differ just in the tab and in the name given to the hub.
bool IconCumRecharge::HasNews() const { return ActivityDataManager::HasNews(kTogether); }
bool IconCumRecharge::IsWanted() const { return Runs(kTogether); }
void IconCumRecharge::Enter() { EventHub::Open(kTogether, "LeiChongIcon"); }

bool IconSigRecharge::HasNews() const { return ActivityDataManager::HasNews(kSingle); }
bool IconSigRecharge::IsWanted() const { return Runs(kSingle); }
void IconSigRecharge::Enter() { EventHub::Open(kSingle, "DanChongIcon"); }

}  // namespace game
