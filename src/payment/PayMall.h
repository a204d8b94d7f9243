// What is sold for real money, as the server tells it.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct Goods {
  std::string r1;  // item
  int r3 = 0;      // count
  int r4 = 0;      // 1: what is bought; 0: comes with it the first time, 2: each other time
  FIELDS(Goods, r1, r3, r4)
};

struct PayMallItemRes {
  std::vector<Ptr<Goods>> m0;
  int m1 = 0;      // price in fen
  std::string m2;  // its sign, "Hot" or "Cheap", or none
  std::string m3;  // picture
  std::string m4;  // product
  std::string m5;  // "Nomal": shows at once, others after a tap
  int m7 = 0;      // not 0: hidden
  FIELDS(PayMallItemRes, m0, m1, m2, m3, m4, m5, m7)
};

struct PayMallRes {
  std::vector<Ptr<PayMallItemRes>> mallConfig;
  FIELDS(PayMallRes, mallConfig)
};

}  // namespace game
