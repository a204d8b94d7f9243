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
  int r4 = 0;      // 1: what is bought, else an addition
  FIELDS(Goods, r1, r3, r4)
};

struct PayMallItemRes {
  std::vector<Ptr<Goods>> m0;
  int m1 = 0;      // price in fen
  std::string m4;  // product
  int m7 = 0;      // not 0: hidden
  FIELDS(PayMallItemRes, m0, m1, m4, m7)
};

struct PayMallRes {
  std::vector<Ptr<PayMallItemRes>> mallConfig;
  FIELDS(PayMallRes, mallConfig)
};

}  // namespace game
