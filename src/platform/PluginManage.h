// Tells the game at the start of the first scene which package it is, and later starts the channel's SDK.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class PluginManage : public Component {
 public:
  // The first step of the start-up chain.
  static void Load();

 protected:
  void OnCreated() override;

 private:
  std::string textSDKType;      // "SDK type;channel"
  std::string textCurrVersion;  // "version;"
  FIELDS(PluginManage, textSDKType, textCurrVersion)
};

}  // namespace game
