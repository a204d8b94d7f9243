// How a login becomes the player's state.
#include <unordered_set>

#include "aquarium/sim/UAquaData.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "data/constants/zq_CommonValue.h"
#include "data/registry/DataText.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "events/competitive/Race.h"
#include "handbook/HandBookSInfo.h"
#include "hub/settings/zq_SettingData.h"
#include "items/GearSave.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "net/session/Ask.h"
#include "net/session/NetLogin.h"
#include "net/session/Netres.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/records/EventRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "player/save/SaveData.h"
#include "player/save/zq_FishingPlayData.h"
#include "player/zq_UserInfo.h"
#include "quests/AchieveInfo.h"
#include "social/mails.h"
#include "social/ranks/Rank.h"
#include "web/GoUtilS.h"
#include "web/service/GiftRecords.h"

namespace game {

namespace {

// A part that the reply lacks goes on as it was.
template <class T>
void TakeWhenThere(T& to, const std::optional<T>& from) {
  // A part that is there but empty still replaces the old one, so an empty dictionary clears what
  // was known.
  if (from) to = *from;
}

// Lowers the flag on every way out, exceptions included. A flag left up would make LoadWithNet
// refuse each later login as a repeat.
struct Busy {
  explicit Busy(bool& flag) : flag(flag) { flag = true; }
  ~Busy() { flag = false; }
  bool& flag;
};

// Ties a kind of item to the member that holds the worn id, so InitEquipSetting can check all four
// in one loop. The name is used only in the log.
struct Slot {
  const char* name;
  zq_PropType kind;
  std::string EquipOn::* worn;
};
constexpr Slot Slots[] = {
    {"Rod", zq_PropType::PT_Rod, &EquipOn::RodID},
    {"Reel", zq_PropType::PT_Reel, &EquipOn::ReelID},
    {"Lure", zq_PropType::PT_Lure, &EquipOn::LureID},
    {"Line", zq_PropType::PT_Line, &EquipOn::LineID},
};

}  // namespace

zq_UserInfo& zq_UserInfo::Instance() {
  // Created at first use and never destroyed, so it can still be reached while other static
  // objects are being torn down.
  static zq_UserInfo* const instance = new zq_UserInfo;
  return *instance;
}

zq_UserInfo::zq_UserInfo()
    : _AquaData(Ptr<UAquaData>::New()),
      m_dateLast(ToolTime::SerTimeNewest),
      m_dateChristmasLast(ToolTime::SerTimeNewest) {
  // The member hides the type of the same name, hence the qualified name.
  FullGift = Ptr<::game::FullGift>::New();
}

void zq_UserInfo::ExEvt(std::string_view msg) { GoUtilS::ExData(msg); }

void zq_UserInfo::LoadWithNet(const SaveData& data) {
  // Stays false until _Load_End has finished, so a load broken off by an exception doesn't pass
  // for a complete one.
  LoadEnd = false;
  if (_bOnLoading) return ExEvt("Load Repeat");
  const Busy loading(_bOnLoading);

  if (!m_MainTen) m_MainTen = Ptr<MainTain>::New();
  DefaultEnergy = m_MainTen->EnergyMax;
  DefaultChristmasEnergy = 7;
  // Must be worked out before the old profile is replaced below. With no profile yet it counts as
  // the same player, and nothing is cleared.
  const bool samePlayer = !_FishingUserInfo || _FishingUserInfo->m_iUID == data.UID;

  _FishingUserInfo = Ptr<SaveData_User>::New();
  SaveData_User& profile = *_FishingUserInfo;
  // The offers tell these later.
  profile.ChargePointBuyNum = Ptr<ResCPBuyNum>::New();
  profile.ResExpend = Ptr<ResExpendState>::New();
  // Everything below that reads the profile depends on this: the dates, the race lesson and the
  // experience used in _Load_End.
  profile.Parse(data);
  m_dateLast = ToolTime::StringToDate(profile.m_dateLastTime());
  m_dateChristmasLast = ToolTime::StringToDate(profile.m_dateChristmasLastTime());
  _FishingPlayData = Ptr<zq_FishingPlayData>::New();
  _AquaData = Ptr<UAquaData>::New();
  _AquaData->TestParse(data);

  TakeRecords(data);
  AchieveInfo::AchvInfo = data.Achv;
  // Settings in the reply go into a fresh object, so no old value shines through. Without them the
  // present object is kept, and only its player id is set again.
  if (!SetData || data.SettingInfo) SetData = Ptr<zq_SettingData>::New();
  if (data.SettingInfo) SetData->InitSettingData(*data.SettingInfo);
  SetData->IPlayerID(data.UID);
  // The race lesson was played, but its reward never arrived.
  const std::string& race = profile.m_nTutRace;
  if (!race.empty() && race != SaveData_User::EXPIRE_TIME && !data.Race.contains("1")) Race::ResultGuideRace();
  FishRankData = Ptr<::game::FishRankData>::New();

  // Has to come before TakeDictionaries, which keeps whatever the reply lacks; otherwise the gifts
  // and mails of the previous player would stay for this one.
  if (!samePlayer) {
    m_dicGiftInfo = {};
    m_dicMailInfo = {};
    m_dicHandbookInfo = {};
    m_dicFreeSpaGift = {};
    m_dicMapSpaGift = Dic_SurpriseSpaGift = {};
    m_dicPsionicFish = {};
    m_dicEquipSkin = {};
    m_dicEquipEffect = {};
    m_listCoupons = {};
  }
  TakeDictionaries(data);

  InitLocalPaySign();
  // InitEquipSetting, called from _Load_End, checks the worn ids, so they must be in place by
  // then.
  TakeWorn(data);
  profile.changeEquipAttribute = Ptr<ChangeEquipAttribute>::New();
  _Load_End();
}

void zq_UserInfo::TakeRecords(const SaveData& data) {
  std::vector<Ptr<FishingRec>>& records = _FishingUserInfo->m_listRecord;
  records.clear();
  for (const Ptr<FishingRec>& record : data.Record) {
    if (!record) continue;
    // The count is raised on a copy, because the reply's own record must stay as it came. A server
    // count of 0 becomes 1 here.
    records.push_back(Ptr<FishingRec>::New(*record));
    ++records.back()->Catches;  // the server counts from 0
  }
}

void zq_UserInfo::TakeWorn(const SaveData& data) {
  const Go::Save::EquipOn& worn = data.EquipOn;
  // The values go in by position, so this order has to match EquipOn and not the order of Slots.
  _FishingUserInfo->m_EquipOn = {worn.LineID, worn.LureID, worn.ReelID, worn.RodID};
}

void zq_UserInfo::TakeDictionaries(const SaveData& data) {
  // If either level is missing, the psionic fish stay as they were.
  if (data.Psionic && data.Psionic->PsionicAqua) TestPsionicFish(*data.Psionic->PsionicAqua);
  TakeWhenThere(m_dicGiftInfo, data.GiftInfo);
  TakeWhenThere(m_dicMailInfo, data.MailInfo);
  TakeWhenThere(m_dicHandbookInfo, data.HandbookInfo);
  TakeWhenThere(m_dicFreeSpaGift, data.FreeGiftInfo);
  TakeWhenThere(m_dicMapSpaGift, data.MapGiftInfo);
  TakeWhenThere(Dic_SurpriseSpaGift, data.SurpriseGiftInfo);
  TakeWhenThere(m_dicEquipSkin, data.EquipSkin);
  TakeWhenThere(m_dicEquipEffect, data.EquipEffect);
  TakeWhenThere(m_listCoupons, data.Coupons);
}

void zq_UserInfo::_Load_End() {
  // The starter kit goes into the bag before the worn items are checked, and LoadEnd is raised
  // last, when the records are unique and the level is set.
  InitEquipSetting();
  HandBookSInfo::Instance().Init();
  RemoveDuplicateData();
  // The level is derived from the experience, replacing any level that Parse may have set.
  SetLevel(zq_GameData::GetLevelByExp(_FishingUserInfo->m_iExp()));
  // The floor for later saves: if 500 is loaded and the profile later shows 480, SaveProfile
  // doesn't write it.
  m_iStartExp = _FishingUserInfo->m_iExp();
  LoadEnd = true;
}

void zq_UserInfo::InitEquipSetting() {
  // The starter kit, for a bag without even the first rod.
  if (!IsExistsProp(zq_CommonValue::DEFAULT_ROD_ID)) {
    // Paired by index with m_arrDefaultProp, so the order rod, line, lure, reel must be the same
    // in both.
    constexpr zq_PropType kinds[] = {zq_PropType::PT_Rod, zq_PropType::PT_Line, zq_PropType::PT_Lure,
                                     zq_PropType::PT_Reel};
    for (std::size_t i = 0; i < std::size(kinds); ++i) {
      InitDefaultProp(+kinds[i], zq_PropCommon::m_arrDefaultProp[i]);
    }
  }
  // A worn item that the player doesn't own is told, not taken off.
  for (const Slot& slot : Slots) {
    const std::string& id = _FishingUserInfo->m_EquipOn.*slot.worn;
    // An item passes only if the bag holds it and it is known as the kind that this slot takes.
    if (GetProp(id) && zq_PropCommon::IsExistProp(slot.kind, id)) continue;
    Debugger::LogError(std::string("SafeEquipSetting: ") + slot.name + " Fail not exist  " + id);
  }
}

void zq_UserInfo::RemoveDuplicateData() {
  std::vector<Ptr<FishingRec>>& records = _FishingUserInfo->m_listRecord;
  std::unordered_set<std::string> seen;
  // insert reports false for an id already seen, so the first record of each id stays and the
  // order is kept: A, B, A becomes A, B. The records must not be null, which TakeRecords sees to.
  std::erase_if(records, [&seen](const Ptr<FishingRec>& record) { return !seen.insert(record->ID).second; });
}

void zq_UserInfo::SetLevel(int level) { _FishingUserInfo->m_nLevel(level); }

void zq_UserInfo::TestPsionicFish(const Map<std::string, PsionicFishMap>& fishByAqua) {
  m_dicPsionicFish = {};
  for (const auto& [aqua, fish] : fishByAqua) m_dicPsionicFish.Set(aqua, Ptr<PsionicFish>::New(PsionicFish{fish}));
}

void zq_UserInfo::ChangePsFishAqua(const std::string& LastAquaId, const std::string& NewAquaId) {
  // With equal ids, the erase at the end would remove the very group that was just added.
  if (LastAquaId == NewAquaId) return;
  const auto moved = Ptr<PsionicFish>::New();
  for (const auto& [key, fish] : m_dicPsionicFish.at(LastAquaId)->_PsionicFishInfo) {
    // The fish themselves are passed on, not copied, so their own AquaId must follow the move. The
    // new group is keyed by FId, whatever the old key was.
    fish->AquaId = NewAquaId;
    moved->_PsionicFishInfo.Set(fish->FId, fish);
  }
  m_dicPsionicFish.Add(NewAquaId, moved);
  m_dicPsionicFish.erase(LastAquaId);
}

void zq_UserInfo::LoadMailData() {
  // The mails are handled in the callback, so a caller can't count on them when this returns.
  Ask<proto::ReqLoadMailData, std::string>({}, [](const std::string& mails) { ZqUtil::TakeMails(mails, true); });
}

}  // namespace game
