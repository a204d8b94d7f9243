// The player's whole save as the server sends it at login. What a reply lacks stays at its default; parts that a login
// may leave out, so that earlier values go on, are Ptr or optional.
#pragma once

#include <optional>

#include "aquarium/sim/AquaSave.h"
#include "data/Equip.h"
#include "events/EventSave.h"
#include "items/GearSave.h"
#include "payment/GiftSave.h"
#include "player/save/ProfileSave.h"
#include "player/save/records.h"
#include "quests/QuestSave.h"
#include "social/FriendSave.h"

namespace game {

struct SaveData {
  template <class T>
  using Dic = std::optional<Map<std::string, T>>;

  int UID = 0;
  UserBase Base;
  Ptr<ActHero> AHTime;
  Ptr<DecompositionEquipSave> DecomBuyEquip;
  Ptr<::game::SmallGiftSave> SmallGiftSave;
  Ptr<::game::TrialGiftSave> TrialGiftSave;
  Ptr<MoneycardSave> MoneyCardSave;
  Ptr<EquipChallenge> EqpCha;
  Ptr<Liveness> Live;
  Ptr<LivenessWeek> LiveWeek;
  UserConst OtherConst;
  Go::Save::EquipOn EquipOn;
  std::vector<Ptr<Equip>> HaveItems;
  Ptr<QuestInfo> Quest;
  DailyInfo DailyQuest;
  FishBookInfo FishBook;
  ::game::Sign Sign;
  Map<std::string, Ptr<AchvInfo>> Achv;
  AquaInfo Aqua;
  Ptr<::game::Psionic> Psionic;
  std::vector<Ptr<FishingRec>> Record;
  ::game::PlayData PlayData;
  ::game::LastRankData LastRankData;
  bool RewardFirstGift = false;
  std::vector<Ptr<GeneralKVS>> EventDone, FirstEnter;
  Ptr<::game::SettingInfo> SettingInfo;
  BoxInfo Box;
  Dic<Ptr<::game::GiftInfo>> GiftInfo;
  Dic<Ptr<::game::MailInfo>> MailInfo;
  Dic<Ptr<::game::HandbookInfo>> HandbookInfo;
  Dic<Ptr<FreeGift>> FreeGiftInfo;
  Dic<Ptr<MapGifts>> MapGiftInfo, SurpriseGiftInfo;
  Map<std::string, Ptr<RaceInfo>> Race;
  Map<std::string, Ptr<::game::FriendShip>> FriendShip;
  Map<std::string, Ptr<FriendWA>> FriendWait, FriendApply;
  Map<std::string, std::vector<int>> EnergySend;  // by day, "yyyyMMdd"
  Dic<std::vector<Ptr<EquipSkins>>> EquipSkin;
  Dic<std::vector<Ptr<EquipEffects>>> EquipEffect;
  Map<std::string, Map<std::string, Ptr<::game::FriendEnergy>>> FriendEnergy;
  Ptr<SpecialEventData> SpeEvData = Ptr<SpecialEventData>::New();
  ::game::CoinActivity CoinActivity;
  std::optional<std::vector<Ptr<DiscountCoupons>>> Coupons;
  Ptr<::game::SeasonTheory> SeasonTheory;
  Ptr<::game::ActivityCanSave> ActivityCanSave;

  FIELDS(SaveData, UID, Base, AHTime, DecomBuyEquip, SmallGiftSave, TrialGiftSave, MoneyCardSave, EqpCha, Live,
         LiveWeek, OtherConst, EquipOn, HaveItems, Quest, DailyQuest, FishBook, Sign, Achv, Aqua, Psionic, Record,
         PlayData, LastRankData, RewardFirstGift, EventDone, FirstEnter, SettingInfo, Box, GiftInfo, MailInfo,
         HandbookInfo, FreeGiftInfo, MapGiftInfo, SurpriseGiftInfo, Race, FriendShip, FriendWait, FriendApply,
         EnergySend, EquipSkin, EquipEffect, FriendEnergy, SpeEvData, CoinActivity, Coupons, SeasonTheory,
         ActivityCanSave)
};

}  // namespace game

// Its field table takes those of a hundred records: made in SaveData.cpp only.
extern template const engine::ClassType& engine::ClassOf<game::SaveData>();
