/*
 * Moves the selected fish from the current tank to another one the player owns. Init stores the
 * selection, sorts the tanks and fills the cells, a cell's press stores its index, and the Sure
 * button checks the choice and asks the server. On success the fish is moved in the player's data
 * first, and only then does the window, if it still exists, show the new tank. A full tank leads
 * on to the offer of a larger one.
 */
#include "aquarium/screens/ViewTiny_MoveGoOther.h"

#include <algorithm>

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/ViewTiny_BuyofAqua.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/tank/AquaCore.h"
#include "aquarium/tank/AquaFishCamera.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "net/session/AskSurely.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"
#include "ui/widgets/fishGrades.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(MoveToItem, Component)
REGISTER(ViewTiny_MoveGoOther, IView_Tiny)

namespace {

// The server's answers in place of the tank's name.
constexpr const char *kFull = "-233", *kFullForGood = "-232";
constexpr int kLargest = 20;

// Reads the current tank and selection at each call, so its result changes as soon as either of
// them does.
Ptr<FishingAqua> Moving() {
  const Ptr<AquaFishes> fishes = zq_UserInfo::AquaData()->GetAquaData(Data_AquaCurS::m_strCurAquaID());
  return fishes->at(static_cast<std::size_t>(Data_AquaCurS::m_nCurSel));
}

// A granted move is answered with a tank's id; the refusals are numbers as text and don't start
// this way.
bool IsTank(const std::string& reply) { return reply.starts_with("Aqua"); }

// The server has moved it, whether or not the window is still there.
void Apply(const Ptr<FishingAqua>& fish, const std::string& from, const std::string& to) {
  GoUtilS::Evt("AquaMoveFish", fish->m_strFishID);
  zq_UserInfo::AquaData()->RemoveFish(from, fish);
  zq_UserInfo::AquaData()->AddFish(to, fish);
  // Where no tank is loaded there is no swimming fish to take out, and only the data changes.
  if (AquaCore::Instance) AquaCore::Instance->UnloadFish(fish->m_strStartDate);
  AquaUISceneManager::instance()->UpdatSell();
}

}  // namespace

// --- A tank

void MoveToItem::OnCreated() {
  // The index is read at the press, not here, as Init sets it later and may change it.
  Get<ClickDad>()->onClick = {this, [this] { SingleView<ViewTiny_MoveGoOther>::Living()->_SetClick(_iItemIndex); }};
}

void MoveToItem::Init(int idx, const FishAquarium& tank) {
  const UAquaData& tanks = *zq_UserInfo::AquaData();
  _iItemIndex = idx;
  Spr_Defult->active(tanks.IsMainAqua(tank.m_strAquaID));
  m_sBg->sprite = "Frame_" + UAquaData::BaseOf(tank.m_strAquaID);
  m_lblAquaName->text(LocalizationFishS::Get(UAquaData::FirstSizeOf(tank.m_strAquaID)));
  m_lblCount->text(std::to_string(tank.m_listAquaFish->size()) + "/" +
                   std::to_string(tanks.GetAquaMaxSize(tank.m_strAquaID)));
  Choose(false);
}

void MoveToItem::Choose(bool isChosen) {
  m_objChoose->active(isChosen);
  Tween::Scale(node(), isChosen ? 1 : 0.8F, 0.2F);
}

// --- The window

void ViewTiny_MoveGoOther::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnSure->onClick = {this, &ViewTiny_MoveGoOther::_SureClick};
}

void ViewTiny_MoveGoOther::Init(int fish) {
  UAquaData& tanks = *zq_UserInfo::AquaData();
  // Must be set before _SetFishInfo, which finds the fish through it.
  Data_AquaCurS::m_nCurSel = fish;
  // Sorted before the cells are filled, because a cell's index is a position in this list and
  // _SureClick looks the tank up by it.
  std::ranges::stable_sort(tanks.m_ListData, [](const auto& a, const auto& b) { return a->CompareTo(*b) < 0; });
  for (std::size_t i = 0; i < m_tfAquaList.size(); ++i) {
    // Covers both cells beyond the end of the list and tanks not yet bought. Such a cell is hidden
    // but keeps its place, so the other indices still fit the list.
    const bool isOwned = i < tanks.m_ListData.size() && tanks.IsUserInclude(tanks.m_ListData[i]->m_strAquaID);
    m_tfAquaList[i]->node()->active(isOwned);
    if (isOwned) m_tfAquaList[i]->Init(static_cast<int>(i), *tanks.m_ListData[i]);
  }
  _SetFishInfo();
}

void ViewTiny_MoveGoOther::_SetFishInfo() {
  const FishingAqua& fish = *Moving();
  ZqUtil::SetText(m_lblFishName, fish.m_strFishID);
  m_sGrade->sprite = ZqUtil::RarityPicture(fish.m_nAquaFishUID);
  // Grades count from 0, so grade 0 asks for one star and grade 2 for three.
  ZqUtil::ShowStars(m_listStar, fish.m_iGradeFish + 1);
}

void ViewTiny_MoveGoOther::Show() {
  Open();
  if (UISceneManager::IsInAqua()) IAquaUI::FollowTurn(this);
}

void ViewTiny_MoveGoOther::Out() {
  if (AquaFishCamera::Instance) AquaFishCamera::Instance->PlayBlurAnima(0, 0.5F);
  RunOnce(m_outAct);
  IView_Tiny::Out();
}

void ViewTiny_MoveGoOther::_SetClick(int index) {
  if (index < 0) return;
  _ChooseIndex = index;
  for (std::size_t i = 0; i < m_tfAquaList.size(); ++i) m_tfAquaList[i]->Choose(static_cast<int>(i) == index);
}

void ViewTiny_MoveGoOther::_SureClick() {
  const UAquaData& tanks = *zq_UserInfo::AquaData();
  const std::string& from = Data_AquaCurS::m_strCurAquaID();
  // Nothing chosen yet, or an index that the list no longer has.
  if (_ChooseIndex < 0 || _ChooseIndex >= std::ssize(tanks.m_ListData)) {
    return CommUIRem::ShowCommonMark("_ChooseAqua");
  }
  const std::string target = tanks.m_ListData[static_cast<std::size_t>(_ChooseIndex)]->m_strAquaID;
  if (target == from) return CommUIRem::ShowCommonMark("_NotMoveAqua");
  // Only a full tank of the largest size is refused here, as nothing could make room. With 10 of
  // 10 places taken the request still goes out, and the server's kFull then opens the offer to
  // enlarge it.
  if (tanks.GetAquaMaxSize(target) == kLargest && tanks.IsFullCurAqua(target)) {
    return CommUIRem::ShowCommonMark("_Aqua_HaveMax");
  }
  const Ref<ViewTiny_MoveGoOther> window = this;
  // Fish and tank are copied at the press. By the time of the answer the player may have selected
  // another fish or changed the tank, and the wrong one would be moved.
  const auto answered = [window, fish = Moving(), from = from, target](const std::vector<Any>& texts) {
    const std::string reply = texts.at(0).value<std::string>();
    if (IsTank(reply)) Apply(fish, from, reply);
    if (window) window->OnAnswered(reply, target);
  };
  // The fish is named by its tank and start date, the same date by which UnloadFish finds it.
  const Arguments what{{"id", from}, {"newid", target}, {"date", Moving()->m_strStartDate}};
  SendSurely(Ptr<proto::ReqMoveAquaFish>::New(what), {answered});
}

void ViewTiny_MoveGoOther::OnAnswered(const std::string& reply, const std::string& target) {
  if (IsTank(reply)) {
    // Follows the fish into its new tank. Apply has already run, so the data holds the fish there.
    if (AquaCore::Instance) AquaCore::Instance->ChangeAquarium(target, {}, false);
    CommUIRem::ShowCommonMark("_MoveSuccess");
    Close();
  } else if (reply == kFull) {
    // Cleared so that Out doesn't run it, since the offer takes this window's place. Out comes
    // before the offer because it takes the blur off the tank, which the offer then puts on again.
    m_outAct = {};
    Out();
    ViewTiny_BuyofAqua::Offer(target, AquaUIInterface::NormalFishMainUI);
  } else if (reply == kFullForGood) {
    // The window stays open, so that another tank can be chosen.
    ViewTiny_CommonPrompt::InstantiateSimple("_SpaceLack");
  }
}

}  // namespace game
