// The spring festival's knots and what they buy. The server's reply is always the whole state, m_SpeData; the fireworks
// in it are coins of their event.
#pragma once

#include <string>

#include "core/Callbacks.h"

namespace game {

struct Equip;
struct zq_RedPackData;
struct zq_XinChunData;

struct zq_XinChunCommon {
  static constexpr int Code = 132;  // of the event
  static std::string Firework();    // its id
  static int Fireworks();           // how many the player has

  // Asks how the player stands; then the action runs, also when no answer has come.
  static void UpdateSignIn(const ActionDefault& action);
  // Takes the knots of a task, from 0. `ended` runs in any case.
  static void GiveTask(int index, const Ptr<zq_XinChunData>& task, const ActionDefault& ended);
  static void GiveXinChunjie(int Count);  // celebrates knots
  static void GiveRedPack(const Ptr<zq_RedPackData>& packet);

  // Units of an item: gear and coupons count as one, whatever their number means.
  static int GetTypeCount(const Equip& item);
};

}  // namespace game
