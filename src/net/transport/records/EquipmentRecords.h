// Replies that change the gear and other items.
// Members of type JsonText are records that their own feature defines.
#pragma once

#include "items/GearSave.h"
#include "net/transport/records/ShopRecords.h"

namespace game {

// Describes the results of gear changes as plain records without methods. FIELDS lists the members
// that take part when a record is read or written, so a new member has to be entered there as well
// as declared. Numbers start at 0 and lists start empty, so an untouched record looks like one
// that was filled with those values. Where a member bears the name of its type, the type is
// written in full, as ::game::Equip, because the bare name means the member inside the struct.
struct ResEquipItem {
  int Type = 0;
  std::vector<std::string> IDLast;
  Ptr<::game::EquipOn> EquipOn;
  Ptr<Equip> equip;
  std::vector<Ptr<Equip>> equips;
  JsonText equipInfo;
  // Achievements have two places, this list and the A inside ResADM, so an empty list here does
  // not show that none have moved.
  std::vector<Ptr<AchvInfo>> A;
  int State = 0;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResEquipItem, Type, IDLast, EquipOn, equip, equips, equipInfo, A, State, ResADM)
};

struct ResEquipEffect {
  int State = 0;
  Ptr<::game::Equip> Equip;
  FIELDS(ResEquipEffect, State, Equip)
};

struct ResEquipSkin {
  int State = 0;
  Ptr<::game::Equip> Equip;
  FIELDS(ResEquipSkin, State, Equip)
};

struct ResEffectNew {
  int State = 0;
  std::vector<Ptr<EquipEffects>> Effect;
  FIELDS(ResEffectNew, State, Effect)
};

struct ResSkinNew {
  int State = 0;
  std::vector<Ptr<EquipSkins>> Skin;
  FIELDS(ResSkinNew, State, Skin)
};

struct ResUpgradeEquip {
  int State = 0, Material = 0, Gold = 0;
  Ptr<::game::Equip> Equip;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResUpgradeEquip, State, Material, Gold, Equip, ResADM)
};

struct ResRefit {
  // ResBuy is nested, not inherited: its State and the like lie one level down, and a null Base
  // has to be ruled out before they are read.
  Ptr<ResBuy> Base;
  std::string Attr;
  FIELDS(ResRefit, Base, Attr)
};

struct ResRepair {
  int State = 0, Gold = 0, GoldNeed = 0, GoldPrice = 0;
  Ptr<::game::Equip> Equip;
  FIELDS(ResRepair, State, Gold, GoldNeed, GoldPrice, Equip)
};

struct ResSynth {
  int State = 0;
  Ptr<::game::Equip> Equip;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResSynth, State, Equip, ResADM)
};

struct ResSellEquip {
  int Type = 0, Gold = 0, GoldPrice = 0, AllGoldSell = 0;
  std::vector<Ptr<Equip>> Equips;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResSellEquip, Type, Gold, GoldPrice, AllGoldSell, Equips, ResADM)
};

struct ReqSellItem {
  int Type = 0;
  // Wider than the ints around it; an id above 2147483647 would not survive a copy into an int.
  std::int64_t EID = 0;
  FIELDS(ReqSellItem, Type, EID)
};

struct ResTrial {
  int State = 0;
  std::vector<Ptr<Equip>> Equips;
  std::vector<Ptr<Trial>> Trials, Trials2;
  Ptr<::game::EquipOn> EquipOn;
  FIELDS(ResTrial, State, Equips, Trials, Trials2, EquipOn)
};

struct ResTrialGift {
  int State = 0;
  std::vector<Ptr<Equip>> GiveEquips, Equips;
  Ptr<TrialGiftSave> TrialGift;
  FIELDS(ResTrialGift, State, GiveEquips, Equips, TrialGift)
};

struct ResGoEqpCha {
  int State = 0, NowJewel = 0;
  FIELDS(ResGoEqpCha, State, NowJewel)
};

struct ResNameSure {
  int State = 0;
  std::string Name;
  int Times = 0, Need = 0, Jewel = 0;
  FIELDS(ResNameSure, State, Name, Times, Need, Jewel)
};

}  // namespace game
