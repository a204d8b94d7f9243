// Trials: the one in use, new ones, and those that are over.
#include <algorithm>

#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/zq_PropCommon.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "items/equipment/upgrades.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/toast/CommUIRem.h"

namespace game {

namespace {

// The one in use, over or not.
Ptr<Trial> InUse(const Ptr<Equip>& item) {
  // Trial counts from 1, and 0 means none: Trial 2 is Trials[1]. The upper bound matters when the
  // list is shorter than the number says. A null item gives null.
  const bool isListed = item && item->Trial >= 1 && item->Trial <= static_cast<int>(item->Trials.size());
  return isListed ? item->Trials[static_cast<std::size_t>(item->Trial) - 1] : nullptr;
}

// TimeIsExpired is true while time is left, so a trial runs if it is neither marked Over nor past
// its end.
bool Runs(const Trial& trial) { return trial.State != Trial::Over && ToolTime::TimeIsExpired(trial.EndT); }

bool IsOver(const std::string& id) {
  const Ptr<Trial> trial = InUse(zq_UserInfo::Instance().GetProp(id));
  // Goes by the time alone, not the Over mark: GetEquipTrialData may already have set that, and
  // the item still has to be reported as worn with an ended trial.
  return trial && !ToolTime::TimeIsExpired(trial->EndT);
}

void TakeBack(const ResTrial& reply) {
  if (reply.EquipOn) zq_UserInfo::UserData()->m_EquipOn = *reply.EquipOn;
  // The rod case reloads rod, reel, lure and line, so it serves whichever of them was taken back.
  ZqUtil::UpdateEquipInGame(zq_PropType::PT_Rod);
  for (const Ptr<Equip>& item : reply.Equips) {
    zq_UserInfo::Instance().AddItem_Enhance(item, true, "EquipTrialExpired", item->ID);
  }
  if (!reply.Trials.empty()) CommUIRem::ShowExpired(reply.Trials);
}

}  // namespace

Ptr<Trial> zq_PropCommon::GetUserTrial(const Ptr<Equip>& equip) {
  const Ptr<Trial> trial = InUse(equip);
  return trial && Runs(*trial) ? trial : nullptr;
}

Ptr<Equip> zq_UserInfo::TrialUpgLV(const Ptr<Equip>& _equip) {
  // Writes into the item passed in, not into a copy, and returns the same pointer. Without a trial
  // the level stays. Unlike GetUserTrial, it doesn't ask whether the trial still runs.
  if (const Ptr<Trial> trial = InUse(_equip)) _equip->UpgLv = trial->Upglv;
  return _equip;
}

void zq_PropCommon::GetEquipTrialData(const Equip& equip) {
  for (const Ptr<Trial>& trial : equip.Trials) {
    // The equipment is const, but its trials are shared pointers, so the mark is seen by whoever
    // else holds them. It is only set here, never taken back.
    if (!Runs(*trial)) trial->State = Trial::Over;
  }
}

bool zq_PropCommon::IsTrailShowEffect(const Equip& equip) {
  return std::ranges::any_of(equip.Trials,
                             [](const Ptr<Trial>& trial) { return Runs(*trial) && trial->New != Trial::Seen; });
}

bool zq_PropCommon::IsNewTrialOrSkin(const Equip& equip) {
  return IsTrailShowEffect(equip) || IsSkinShowEffect(equip.ID);
}

bool zq_PropCommon::EquipedTrialIsExpire() {
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  return IsOver(worn.RodID) || IsOver(worn.ReelID);
}

void zq_PropCommon::IsTrialExoiredFromNet(ActionDefault act, bool isShowTime) {
  // Once, though an answer may still come after the request was given up.
  const auto goOn = [act = Ptr<ActionDefault>::New(std::move(act))] { RunOnce(*act); };
  const auto answered = [goOn, isShowTime](const ResTrial& reply) {
    // State 1 can show both lists, other states but 0 only the second, and that only if the caller
    // wants it. The reset and `goOn` follow in each case, so a refusal doesn't hold up the caller.
    if (reply.State == 1) TakeBack(reply);
    if (reply.State != 0 && isShowTime && !reply.Trials2.empty()) CommUIRem::ShowExpired(reply.Trials2);
    zq_EquipInfo::ResetEquipAttrSet();
    goOn();
  };
  // Giving up also goes on. Both handlers share one action through the pointer, which is what lets
  // RunOnce work across them.
  AskSurely<proto::ReqEquipTrialExpired, ResTrial>({}, answered, [goOn](int) { goOn(); });
}

}  // namespace game
