// The bridge to a store's SDK: what the game wants becomes calls to the device, and their answers run what waits for
// them. How the store calls things tells its row. One package has one of them, or a store's and a carrier's.
#pragma once

#include <optional>

#include "core/Callbacks.h"
#include "engine/life.h"
#include "platform/StoreRow.h"

namespace game {

class AndroidPayment : public Tracked {
 public:
  using Paid = ActionGeneric<int, std::string>;  // the store's state, and the order's id

  explicit AndroidPayment(const StoreRow& row) : row(row) {}
  const StoreRow& row;

  virtual void initializeNew();  // listens to the SDK
  // Whether the player is logged in. A new wish takes the place of one that still waits.
  virtual void Login(ActionGeneric<bool> act);
  virtual void SwitchAccount(ActionGeneric<bool> act);
  // `paid` runs once, or never where the store never answers. What the store doesn't know ends at once, in state 1.
  virtual void Pay(const Ptr<zq_PayAttr>& order, Paid paid);
  // With a dialog of the store `quits` runs when the player leaves by it.
  virtual void Exit(ActionDefault quits);
  virtual void Happened(RoleEvent event);

  // One of the row's other calls.
  void Call(const std::string& method);
  void Call(const std::string& method, const JSONObject& arguments);
  // The same with the SDK's state and words for it, each time that it answers.
  void Ask(const std::string& method, Paid answer);

  // The order with this id that the store hasn't answered yet; without an id the newest.
  Ptr<zq_PayAttr> Waiting(const std::string& id) const;

 protected:
  virtual void OnLogin(int state, const std::string& message);
  virtual void OnSwitched(int state, const std::string& message);
  virtual void OnPaid(int state, const std::string& message);
  virtual void OnExit(int state, const std::string& message);

  // The store has the order now, or will soon: its answer runs `paid`.
  void Await(const Ptr<zq_PayAttr>& order, Paid paid);
  // The purchase has ended. An answer that names no order is the newest one's; one that names an unknown order is
  // nobody's. Whoever waits is told the order's id, or what the store says instead.
  void EndOrder(int state, const std::string& id, const std::optional<std::string>& told = {});
  void Send(const std::string& method, Entry entry, const JSONObject& arguments = JSONObject::arr());
  void Listen(const std::string& method, Paid answer, bool isSecret = false);

  ActionGeneric<bool> m_loggedIn, m_switched;
  std::optional<bool> m_isLoggedIn;  // what the last login has come to
  ActionDefault m_quits;

 private:
  struct Order {
    Ptr<zq_PayAttr> what;
    Paid paid;
  };
  std::vector<Order>::const_iterator Find(const std::string& id) const;
  std::vector<Order> m_orders;  // in the order in which they were made
};

}  // namespace game
