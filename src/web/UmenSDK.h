// Another analytics service that is sent nothing any more. What it answers still holds.
#pragma once

#include <string>
#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

ENUM(EquipOpraType, sell, intensify, repair, buy)

class UmenSDK : public Component {
 public:
  static Ref<UmenSDK> Instance;

  void InitWithAppKeyAndChannelId() {}
  void CashBuyJewel(double, int, double) {}
  void CashBuyProp(double, int, std::string_view, int, double) {}
  void GetVirtualProp(std::string_view, int, double, int) {}
  void GetVirtualMoney(double, int) {}
  void UseVirtualMoney(std::string_view, int, double) {}
  void UseProp(std::string_view, int, double) {}
  static void SendUmengEvent(std::string_view) {}
  static void UmengEvent_LB(std::string_view, std::string_view) {}
  static void UmengEvent_Dic(std::string_view, const Map<std::string, std::string>&) {}

  std::string GetUmengAppId(int tp) const;
  static int GetUmengChnnelId(int channelId);
  // The name if it is one of an aquarium.
  static std::string JudgeAquaMap(std::string_view mapname);
  // The event of something done to a piece of equipment; empty when there is none.
  static std::string JudgeEquipment(std::string_view id, EquipOpraType ey, bool isgold);

 protected:
  void OnCreated() override { Instance = this; }

 private:
  std::string AppKeys;  // one for each build, split by ";"
  FIELDS(UmenSDK, AppKeys)
};

// A third one, of the same kind.
class FireBase : public Component {
 public:
  void InitializeFirebase() {}
};

}  // namespace game
