// The ways to the store, its discounts, and what follows a purchase that failed.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"

namespace game {
using namespace engine;

namespace ZqUtil {

// For the reports on purchases: what led to the present visit of the store, and to the present purchase.
inline std::string RewardEvtName, RewardEvtEnterName;

// Percentages of the full price: by index of the box purchase, and by group of the limited shop.
std::vector<int> GetBoxDisCount();
std::vector<int> GetShopDisCount();

// `act` runs first and `actOut` when the store closes.
void Zarn_BoxMark(const ActionDefault& act = {}, const ActionDefault& actOut = {});
void Zarn_EnergyMark();
void Zarn_JewelMark(bool isEnough = true, const ActionDefault& act = {}, ActionDefault actOut = {},
                    std::string_view name = "RandomStore");
// `act` runs when the store closes. Not `isEnough`: says so first.
void Zarn_GoldMark(bool isEnough = true, ActionDefault act = {});
void View_BuyFail();
// Answers a failed purchase. False when the state is none. `act` replaces the notice of a level that is too low.
bool DoBuyError(int state, int need, std::string_view name = "", ActionDefault act = {});

}  // namespace ZqUtil

}  // namespace game
