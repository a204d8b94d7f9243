// Gives the game the language of a device with IOS.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class AppleLang : public Component {
 public:
  void IosLanguageCallback(std::string tag);  // called by the plugin by this name: "zh-Hans-CN"

 protected:
  void OnCreated() override;

 private:
  OPERATIONS(AppleLang, IosLanguageCallback)
};

}  // namespace game
