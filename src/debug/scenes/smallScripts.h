// What the testers' scene tries as soon as it stands.
#pragma once

#include <string>

#include "core/Singletons.h"

namespace game {

class TestEtc : public Component {
 protected:
  void OnStarted() override;  // the waiting sign, for a second
};

class TestChatScene : public Component {
 protected:
  void OnStarted() override;  // how a number close to 0 is written
};

// Switches that testers keep in a file of the data folder.
class TestSwitchS : public Component {
 public:
  static inline bool bTestOn = false, bTestFishID = false, bTestSuccessFishing = false, bTestFishing = true;
  static Ref<TestSwitchS> Instance();  // made when there is none
  float m_fCastFactor = 0;

  void ReadFile();
  void UpdateFishID();
  const std::string& GetFishID() const { return m_strFishID; }
  static void WriteAssertFile(std::string_view text);  // a line more in the log of the tests
  static std::string GetFilePath();

 protected:
  void OnCreated() override;
  void Tick() override { UpdateFishID(); }

 private:
  static inline Ref<TestSwitchS> _instance;
  std::string m_strFishID;
  int FishIdx = 0;  // among the fish of the selected place
  FIELDS(TestSwitchS, FishIdx)
};

}  // namespace game
