// The bus that tells windows what other features have noticed. Delivery is immediate, over a snapshot of the handlers.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"

namespace game {

// What a message carries. A constructor fills the key and at most one of the three values, and the
// others keep their defaults. A receiver can't tell a sent 0 or false from a value that was never
// given, so it must know from the message type and Key which field to read.
struct KeyValuesUpdate {
  std::string Key;  // which change or which control it is about; one of KeyType as a rule
  Any Values;
  int Value_int = 0;
  bool Value_Bool = false;

  KeyValuesUpdate() = default;
  KeyValuesUpdate(std::string_view key) : Key(key) {}
  KeyValuesUpdate(std::string_view key, int value) : Key(key), Value_int(value) {}
  // Takes a real bool and nothing else. Without this overload true would be promoted to int and
  // land in Value_int; with a plain bool parameter a pointer would silently turn into true.
  KeyValuesUpdate(std::string_view key, std::same_as<bool> auto value) : Key(key), Value_Bool(value) {}
  KeyValuesUpdate(std::string_view key, Any value) : Key(key), Values(std::move(value)) {}
};

using DelMessageDelivery = Callback<void(KeyValuesUpdate)>;

struct MessageCenter {
  static void AddMsgListener(std::string_view messageType, const DelMessageDelivery& handler);
  static void RemoveMsgListener(std::string_view messageType, const DelMessageDelivery& handler);
  // Without kv the handlers get an empty Key, 0 and false.
  static void SendMessage(std::string_view messageType, const KeyValuesUpdate& kv = {});
  // Drops the listeners of all types at once, those of other features included; they hear nothing
  // more until they are added again.
  static void ClearALLMsgListener();
};

struct MsgType {
  static constexpr const char* LoadEnd = "LoadEnd";
  static constexpr const char* OpenUI = "OpenUI";
  static constexpr const char* BtnClick = "BtnClick";
  static constexpr const char* Buy = "Buy";
  // The text differs from the constant's name. KeyType::Fishing is "Fishing", which as a message
  // type would not reach those who listen here.
  static constexpr const char* Fishing = "FishingSuccess";
  static constexpr const char* Casting = "Casting";
  static constexpr const char* Fail_PopupGift = "Fail_PopupGift";
  static constexpr const char* CallBack_Pay = "CallBack_Pay";
  static constexpr const char* GetData = "GetData";
  static constexpr const char* DataChange = "DataChange";
  static constexpr const char* Bulletin = "Bulletin";
  static constexpr const char* SaveAgain = "SaveAgain";  // told while the player plays, as an answer may be lost
};

// Texts for KeyValuesUpdate::Key. The bus picks handlers by message type alone, so a listener gets
// every key of its type and has to compare Key itself.
struct KeyType {
  static constexpr const char* Normal = "Normal";
  static constexpr const char* Btn_InBagItem = "Btn_InBagItem";
  static constexpr const char* Btn_InGameEquip = "Btn_InGameEquip";
  static constexpr const char* Btn_DoBagEquip = "Btn_DoBagEquip";
  static constexpr const char* Btn_DecomLock = "Btn_DecomLock";
  static constexpr const char* GoldAEnergy = "GoldAEnergy";
  static constexpr const char* IsCast = "IsCast";
  static constexpr const char* Mermail = "Mermail";
  static constexpr const char* Fishing = "Fishing";
  static constexpr const char* Race = "Race";
  static constexpr const char* ActHero = "ActHero";
  static constexpr const char* WorldBoss = "WorldBoss";
  static constexpr const char* EquipChallenge = "EquipChallenge";
  static constexpr const char* BuyJewel = "BuyJewel";
  static constexpr const char* BuyGift = "BuyGift";
  static constexpr const char* ActivityInfo = "ActivityInfo";
  static constexpr const char* ActivityCoin = "ActivityCoin";
};

}  // namespace game
