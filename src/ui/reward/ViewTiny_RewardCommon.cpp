/*
 * Fills a row of ready-made cells from a list of items and makes the keys of its texts from the
 * reward's id. Init only fills the window; In blurs the view behind and Out clears it again.
 */
#include "ui/reward/ViewTiny_RewardCommon.h"

#include "data/Equip.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraSubst.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(ViewTiny_RewardCommon, IView_Tiny)

namespace {

constexpr int kFirstGoldenCatch = 17;  // its texts tell whether the fish was landed

// A rod or a reel is shown as one, whatever its Count says.
bool IsSingle(std::string_view id) {
  return zq_PropCommon::IsExistProp(zq_PropType::PT_Rod, id) || zq_PropCommon::IsExistProp(zq_PropType::PT_Reel, id);
}

}  // namespace

void ViewTiny_RewardCommon::Init(std::string_view rewardID, const std::vector<Ptr<Equip>>& arrEquips,
                                 std::string_view failOrWin, ActionDefault act) {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  const std::string ending(player && player->CatchCnt_EqualCtrl(kFirstGoldenCatch) ? failOrWin : "");
  ZqUtil::SetText(lblTitle, std::string(rewardID) + "_Title" + ending);
  ZqUtil::SetText(lblDesc, std::string(rewardID) + "_Desc" + ending);
  // One item leaves the row at x 0, two move it to -49, three to -98, so it grows to both sides.
  tmParent->localPosition({49 - 49 * static_cast<float>(arrEquips.size()), -31, 0});
  // The cells set the limit: spare ones are hidden, and items beyond them are not shown. The other
  // three lists need an entry for each cell in use.
  for (std::size_t i = 0; i < arrRewardItem.size(); ++i) {
    arrRewardItem[i]->active(i < arrEquips.size());
    if (i >= arrEquips.size()) continue;
    const Equip& item = *arrEquips[i];
    arrRewardStar[i]->sprite = StoreInfoS::GradeSprite(item.ID);
    arrRewardIcon[i]->spriteName(item.ID);
    arrRewardDuring[i]->text("x" + std::to_string(IsSingle(item.ID) ? 1 : item.Count));
  }
  btnSure->SetText("_Confirm");
  btnSure->onClick = {this, [this, act = std::move(act)] { Close(act); }};
}

void ViewTiny_RewardCommon::In() {
  IView_Tiny::In();
  CameraSubst::SetFailedBlur(true);
}

void ViewTiny_RewardCommon::Out() {
  CameraSubst::SetFailedBlur(false);
  IView_Tiny::Out();
}

}  // namespace game
