/*
 * Fills the window for one fish and hides its name, date and weight until it has been caught. Show
 * stores the fish's id first, since the ranking and photo parts read it, then sets the widgets and
 * opens the window last. A ranking comes from the cache or later from a request; both ways end in
 * ShowFishRank, which keeps the lists for the rank button.
 */
#include "handbook/ViewTiny_HandBookFish.h"

#include "boot/PreStart.h"
#include "core/zq_EventManager.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/showcase.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "fishing/round/TargetFishing.h"
#include "handbook/fishModel.h"
#include "handbook/photos/ViewTiny_FishPhoto.h"
#include "handbook/photos/photoPath.h"
#include "hub/settings/zq_SettingData.h"
#include "player/zq_UserInfo.h"
#include "social/ranks/Rank.h"
#include "social/ranks/ViewTiny_FishRank.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/widgets/fishGrades.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_HandBookFish, IView_Tiny)

Ref<ViewTiny_HandBookFish> ViewTiny_HandBookFish::Instance() { return SingleView<ViewTiny_HandBookFish>::Instance(); }

void ViewTiny_HandBookFish::Show(const std::string& fishId) {
  zq_EventManager::Notify("bookfishopen", {fishId});
  m_strFishId = fishId;
  const Ptr<FishingRec> record = zq_UserInfo::GetFishRecord(fishId);
  // A record alone is not enough: its weight must be above 0. The number of catches below is read
  // from the record itself, so it shows even when the weight is 0.
  const bool isCaught = record && record->Weight > 0;
  const Ptr<zq_FishData> fish = zq_GameData::GetFish(fishId);
  ShowFish(m_tmFishModParent, fishId, isCaught);
  m_lblTitle->text(isCaught ? LocalizationFishS::Get(fishId) : "? ? ?");
  m_lblFishDesc->text(LocalizationFishS::Get(isCaught ? fishId + "_BookDesc" : "_BookNotCaught"));
  m_lblMyGotFishDate->text(LocalizationFishS::Get("_Aqua_GotDate") + ": " +
                           (isCaught ? LocalizationFishS::GetShortDate(record->Date) : "---"));
  m_lblweight->text(LocalizationFishS::Get("_MaxKg") + ": " +
                    (isCaught ? LocalizationFishS::GetFishWeight(record->Weight, true) : "---"));
  m_lblCatches->text(LocalizationFishS::Get("_CatchesFish", {record ? record->Catches : 0}));
  // The picture needs the rarity from the fish table, so it is also hidden when the table has no
  // such fish.
  m_sprGrade->node()->active(isCaught && fish);
  if (isCaught && fish) m_sprGrade->sprite = ZqUtil::RarityPicture(fish->m_iRareRate);
  if (isCaught) m_lblTitle->color(TargetFishing::FishNameColor(record->Grade));
  // Grades count from 0: grade 2 lights three stars, and 0 is left for a fish not yet caught.
  ZqUtil::ShowStars(m_StarGrade, isCaught ? record->Grade + 1 : 0);
  CameraShootCtrl();
  const bool isRanked = isCaught && Rank::RankCanGet();
  m_btnFishRank->node()->active(isRanked);
  // Must come before GetFishRank, which may fill this label at once from the cache.
  m_lblGlobalRank->text(LocalizationFishS::Get("_RankingNont"));
  if (isRanked) GetFishRank();
  Open();
}

// --- The ranking of this species

void ViewTiny_HandBookFish::GetFishRank() {
  m_btnFishRank->onClick = {this, &ViewTiny_HandBookFish::_GetFishRankClick};
  // Stays off until ShowFishRank has lists to hand over, so a tap cannot open the rank window too
  // early.
  m_btnFishRank->isEnabled(false);
  m_lblGlobalRank->text(LocalizationFishS::Get("_RankingGet"));
  // The suffix keeps this key apart from one made of the bare fish id.
  const std::string key = m_strFishId + "book";
  if (FishRankData::IsReGetRank(key)) return ShowFishRank(Rank::Fish_Cache);
  zq_UserInfo::FishRankData->Restore();
  // The key is captured by value because m_strFishId may change before the reply comes. Key and
  // cache are set together in the reply, so the key names the fish whose ranks are cached.
  Rank::GetFishRankB(m_strFishId, {this, [this, key](const Ptr<FishRkInfo>& ranks) {
                                     FishRankData::FishStrLast = key;
                                     Rank::Fish_Cache = ranks;
                                     ShowFishRank(ranks);
                                   }});
}

void ViewTiny_HandBookFish::ShowFishRank(const Ptr<FishRkInfo>& ranks) {
  const FishRankData& player = *zq_UserInfo::FishRankData;
  const RankIn region = player.Widest();
  // The order has to be that of RankIn, whose number picks the entry.
  const int places[] = {player.WorldRank, player.NationRank, player.ProvinceRank, player.CityRank};
  const int place = places[+region];
  m_lblGlobalRank->text(place == FishRankData::None ? LocalizationFishS::Get("_RankingNont")
                                                    : Rank::RegionName(region) + ": " + std::to_string(place));
  // The player's own place is already on the label by now; without lists the button just stays
  // off.
  if (!ranks) return;
  currFishRankInfo = ranks;
  // One list out of the four is enough to open the window.
  m_btnFishRank->isEnabled(ranks->t1 || ranks->t2 || ranks->t3 || ranks->t5);
}

void ViewTiny_HandBookFish::_GetFishRankClick() {
  const Ref<ViewTiny_FishRank> window = SingleView<ViewTiny_FishRank>::Instance();
  m_tmFishModParent->node()->active(false);  // models lie above other windows
  window->Open(false);
  window->Init(m_strFishId, currFishRankInfo, true, zq_UserInfo::FishRankData->Widest());
  // Undoes the hiding above; without it the model would stay away after the ranking.
  window->outAct = {this, [this] { m_tmFishModParent->node()->active(true); }};
}

// The photo of its catch, or why there is none.
void ViewTiny_HandBookFish::CameraShootCtrl() {
  constexpr int little = 100;  // megabytes
  // Settings that are not there count as switched off.
  const bool isOn = zq_UserInfo::SetData && zq_UserInfo::SetData->m_bCameraShoot;
  // Looked up once for each Show; the tap below uses this answer, even if the photo is saved or
  // deleted meanwhile.
  const bool hasPhoto = Files::Exists(ZqUtil::FishPhotoPathCtrl(m_strFishId));
  m_btnCameraShoot->node()->active(zq_UserInfo::BoolAorBCameraShoot());
  m_btnCameraShoot->isEnabled(isOn);
  // A missing photo only dims the button, so that a tap can still tell why nothing opens.
  m_btnCameraShoot->GetSprite()->alpha(hasPhoto ? 1 : 0.5F);
  m_btnCameraShoot->onClick = {this, [this, hasPhoto] {
                                 if (!hasPhoto) return CommUIRem::ShowCommonMark("_FishNotShoot");
                                 const auto back = [this] { m_tmFishModParent->node()->active(true); };
                                 m_tmFishModParent->node()->active(false);  // models lie above other windows
                                 SingleView<ViewTiny_FishPhoto>::Instance()->Show(m_strFishId, {this, back});
                               }};
  // The first case that fits wins, so the memory warning appears only with the camera switched on.
  // 100 megabytes free still warns, 101 does not.
  const char* const warning = !zq_UserInfo::BoolAorBCameraShoot() ? ""
                              : !isOn                             ? "_SetCameraShoot"
                              : PreStart::UserFreeMb <= little    ? "_MemoryNot"
                                                                  : "";
  m_lblCameraShootWarn->text(*warning ? LocalizationFishS::Get(warning) : "");
}

}  // namespace game
