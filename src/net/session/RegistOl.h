// Tells the server who registers, and the data collection what went wrong.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

struct RegInfo;

class RegistOl : public Component {
 public:
  static Ref<RegistOl> Instance;

  static Ptr<RegInfo> Get_RegInfo();
  // Who the older reports say they come from; 0 for nobody, and then they are not sent.
  static int UID();
  static void UID(int value);
  // The device.
  static std::string UNIQUE_ID();
  static void UNIQUE_ID(const std::string& id);

  // Faults are gathered, those before the player's data was there apart from those after.
  static void ExDataIn(const std::string& text);
  static void CheckExData();  // sends them
  static void SendExData(const std::string& text);

 protected:
  void OnCreated() override { Instance = this; }

 private:
  std::string sbLoad, sbSave;
};

}  // namespace game
