// Scrambles the texts of the local save files and notices when one was damaged or edited.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

struct DataProtectS {
  // The text itself when scrambling is switched off.
  static std::string EncryptTextStr(std::string_view text);
  // Nothing when the text was not written by us. One that begins with "{" was never scrambled.
  static std::optional<std::string> DecryptTextStr(std::string_view text);
  // The same whatever the switch says.
  static std::string EncryptTextStr_E(std::string_view text);
  static std::optional<std::string> DecryptTextStr_E(std::string_view text);
};

// The switch of the whole game, on an object of the first scene.
class AOA : public Component {
 public:
  static Ref<AOA> Instance;
  static bool DataProtect() { return !Instance || Instance->bDataProtect; }
  static int CCC() { return Instance ? Instance->editorIMEI : 0; }

 protected:
  void OnCreated() override { Instance = this; }

 private:
  bool bDataProtect = true;
  int editorIMEI = 10;
  FIELDS(AOA, bDataProtect, editorIMEI)
};

}  // namespace game
