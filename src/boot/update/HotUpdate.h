// Scripts that mend the game without a new package: one archive for each version, fetched when the server has another
// one than we have. What is run is always the archive itself, and only after its digest has been checked.
#pragma once

#include <memory>
#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace engine {
class Script;
}

namespace game {

class HotUpdate : public Component {
 public:
  static Ref<HotUpdate> Instance;
  HotUpdate();
  ~HotUpdate() override;

  // Runs the scripts, after fetching them if need be, and then the action, once.
  void Check(ActionDefault act);
  void Download();

  // The folder of this version's scripts and other files; made when missing.
  static std::string Path();
  static std::string Path_Hot();  // the archive
  static bool WriteLocal(const std::string& path, const Bytes& bytes);

 protected:
  void OnCreated() override;

 private:
  Routine _WaitHotSuc();
  void Take(const std::string& reply);
  bool Install(const Bytes& archive);
  void _FindAndExceAllLua(const Bytes& archive);
  void _ScriptExec(const std::string& name, const Bytes& text);
  void AskAgain();
  void Retry();

  std::unique_ptr<Script> m_luaEnv;
  ActionDefault _act;
  bool _bHotSuc = false;
  int _iTime = 0;         // periods of waiting that have been reported
  int m_failures = 0;     // since the player was last asked
  bool m_asking = false;  // a request is on its way
  double m_nextStep = 0;  // when to ask again, or to give up the request
};

}  // namespace game
