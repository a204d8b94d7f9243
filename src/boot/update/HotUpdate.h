// Scripts that mend the game without a new package: one archive for each version, fetched when the server has another
// one than we have. What runs is always the archive itself, after its digest has been checked.
#pragma once

#include <memory>
#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace engine {
class Script;
}

namespace game {

struct DownLoads;

class HotUpdate : public Component {
 public:
  static Ref<HotUpdate> Instance;
  HotUpdate();
  ~HotUpdate() override;

  // Runs the scripts, fetched anew if need be, and then the action, once.
  void Check(ActionDefault act);
  void Download();

  // The folder of this version's scripts and their files; made when missing.
  static std::string Path();
  static std::string Path_Hot() { return Path() + "/hot.zip"; }
  static bool WriteLocal(const std::string& path, const Bytes& bytes);

 protected:
  void OnCreated() override;

 private:
  Routine _WaitHotSuc();
  void Take(const DownLoads& download);
  bool Install(const Bytes& archive) const;
  void _FindAndExceAllLua(const Bytes& archive);
  void _ScriptExec(const std::string& name, const Bytes& text);
  void AskLater();
  void Retry();

  std::unique_ptr<Script> m_luaEnv;
  std::string _strLuaErr;  // why there is none
  ActionDefault _act;
  bool _bHotSuc = false;
  int _iTime = 0;  // how often five seconds of waiting have passed
  int m_failures = 0;
  double m_askAt = 0;  // when to ask again; 0 while an answer is awaited
};

}  // namespace game
