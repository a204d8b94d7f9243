// The way of requests by HTTP, for a session that does not use its connection (see NetLogin::IsTcp).
//
//   Cloud::MGate(DATA_TYPE::BuyEnergy, {this, &ViewTiny_Energy::OnBought}, Arguments{{"cnt", 1}}, nullptr);
#pragma once

#include "engine/object.h"
#include "net/transport/messages/SPBase.h"
#include "web/gate/CloudTask.h"

namespace game {

struct Cloud {
  // `act` gets the result's first text, once.
  static void MGate(DATA_TYPE type, ActionGeneric<std::vector<Any>> act, const Arguments& dicSub, const Any& oMain);
  static void M(DATA_TYPE type, const Arguments& dicSub, const Any& o);
  // Tells who plays. The player tries again until it has come through.
  static void Account(ActionDefault act);
  static void LoadConfigData(const std::string& content);
};

// Runs the posts, each with a time limit.
class CloudCtrlS : public Component {
 public:
  static Ref<CloudCtrlS> Instance;

  void Connect(CloudTask task) { start(Post(std::move(task))); }

  static constexpr double TimeOut = 10;
  bool IsError = false, IsTimeOut = false;  // it has happened in this run

 protected:
  void OnCreated() override;

 private:
  Routine Post(CloudTask task);
  void Take(const CloudTask& task, const Bytes& answer);

  std::string Local;
  FIELDS(CloudCtrlS, Local)
};

}  // namespace game
