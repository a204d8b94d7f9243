// What a draw has brought, from the server's answer until the player has seen it: the wheel turns, or a firework rises.
// The game takes it in once, when that has ended or when the page goes before. Till then nothing can be touched, and
// the server's save, which has it already, isn't taken.
//
//   m_draw = std::make_unique<WaitingDraw>(reply, "Wheel", 10);   with the answer
//   m_draw->Show(closed);                                         at the end of the animation
//   m_draw.reset();
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "net/session/ToCome.h"
#include "player/state/LateGoods.h"
#include "ui/mask/View_Masks.h"

namespace game {

struct Equip;
struct GeneralKVI;
struct ResForfunteWheel;

class WaitingDraw {
 public:
  // `totals` as the server tells what has been given: all that there is now, of parts what has come. `wheel` is the
  // code of its event, where that shows what it has brought so far.
  WaitingDraw(std::vector<Ptr<Equip>> won, const std::vector<Ptr<Equip>>& totals, std::string reason, int turns = 1,
              int wheel = 0);
  // With the gold and jewels that the player has now, if it tells them.
  WaitingDraw(const ResForfunteWheel& reply, std::string reason, int turns = 1, int wheel = 0);
  WaitingDraw(const WaitingDraw&) = delete;
  WaitingDraw& operator=(const WaitingDraw&) = delete;
  ~WaitingDraw();

  const std::vector<Ptr<Equip>>& Won() const { return m_won; }
  void Show(ActionDefault closed);  // in the popup for rewards
  void Give();

  static std::vector<Ptr<GeneralKVI>> WonAt(int wheel);  // in this run, the latest last

 private:
  std::vector<Ptr<Equip>> m_won;
  LateGoods m_totals;
  std::string m_reason;
  int m_turns, m_wheel;
  bool m_isGiven = false;
  InputLock m_lock;
  ToCome m_toCome;
};

}  // namespace game
