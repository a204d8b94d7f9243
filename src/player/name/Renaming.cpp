/*
 * Sends a wished name to the server and acts on the state it answers with. Ask hands the caller's
 * callback to OnAnswer, which calls it at once on success, after a prompt on a refused name, and
 * otherwise not at all.
 */
#include "player/name/Renaming.h"

#include "boot/start/reminders.h"
#include "core/Debugger.h"
#include "engine/json.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/zq_UserInfo.h"
#include "shop/store.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {

namespace {

void TakeOver(const ResNameSure& answer) {
  // Count, name and jewels all come from the answer, so nothing is worked out here. They are set
  // before the upload below.
  zq_UserInfo::SetData->m_iNameTimes = answer.Times;
  zq_UserInfo::SetData->m_strName(answer.Name);
  zq_UserInfo::UserData()->m_nCash(answer.Jewel);
  ZqUtil::UploadInfoByName();
}

void OnAnswer(const ResNameSure& answer, const ActionGeneric<bool>& answered) {
  switch (static_cast<StateUnit>(answer.State)) {
    case StateUnit::OK:
      TakeOver(answer);
      return answered(true);
    case StateUnit::ERR_NAME:
      ViewTiny_CommonPrompt::InstantiateSimple("_NameInputError", [answered] { answered(false); });
      return;
    case StateUnit::NoJewel:
    case StateUnit::NoGold:
      ZqUtil::DoBuyError(answer.State, answer.Need, "ModifyName");
      return;
    // An unknown state changes nothing for the player and is only logged.
    default:
      Debugger::LogError("NameSure state : " + std::to_string(answer.State));
  }
}

}  // namespace

void Renaming::Ask(const std::string& name, ActionGeneric<bool> answered) {
  AskSurely<proto::ReqNameModify, ResNameSure>(
      {{"name", name}}, [answered = std::move(answered)](const ResNameSure& answer) { OnAnswer(answer, answered); });
}

}  // namespace game
