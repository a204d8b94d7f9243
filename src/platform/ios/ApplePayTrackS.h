// Tells data collection each step of a purchase on IOS.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class ApplePayTrackS : public Component {
 public:
  static Ref<ApplePayTrackS> Instance;
  static constexpr const char *StrEncode = "encode", *StrGiveSuc = "finishGiveSuc",
                              *StrGiveFailedCode_1 = "finishGivefailed_1", *StrGiveFailedCode_2 = "finishGivefailed_2",
                              *StrGiveFailedCode_3 = "finishGivefailed_3", *StrGiveFailedCode_4 = "finishGivefailed_4",
                              *StrGiveFailedCode_5 = "finishGivefailed_5";

  // How much has come, and what the player has of it now.
  static void IosPayTrack(const std::string& step, const std::string& productId, int count1, int count2);
  void _IosPayTrack(std::string text);  // called by the plugin by this name
  void TestIosPayT();                   // for developers

 protected:
  void OnCreated() override;

 private:
  int m_iTestIosPayTime = 0;
  OPERATIONS(ApplePayTrackS, _IosPayTrack)
};

}  // namespace game
