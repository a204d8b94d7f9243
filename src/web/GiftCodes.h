// Records of gift codes.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct CdkEquipItem {
  std::string EquipId;
  int Count = 0;
  FIELDS(CdkEquipItem, EquipId, Count)
};

struct CDKResponse {
  std::string CdkCode;
  int CanUse = 0;  // 0: it counts, and the items are the player's
  int State = 0;   // 1 to 6: what the player is told
  std::vector<Ptr<::game::CdkEquipItem>> CdkEquipItem;
  FIELDS(CDKResponse, CdkCode, CanUse, State, CdkEquipItem)
};

// As the web service tells them.
struct exchangeitem {
  std::string id;
  int total = 0;
  Map<std::string, std::string> arr, skill;
  bool isDoubleFirst = false;
  FIELDS(exchangeitem, id, total, arr, skill, isDoubleFirst)
};

struct exchangeRequest {
  std::string exchangeCode;
  FIELDS(exchangeRequest, exchangeCode)
};

struct exchangeResponse {
  int state = 0;
  std::string gift;
  int giftid = 0;
  std::vector<Ptr<exchangeitem>> itemList;
  FIELDS(exchangeResponse, state, gift, giftid, itemList)
};

}  // namespace game
