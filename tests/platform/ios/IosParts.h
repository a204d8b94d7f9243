// The parts of the IOS package, without the game's start. The test speaks for the device and for the game's server.
#pragma once

#include "boot/BetaModes.h"
#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "payment/orders/FaHuoXiTong.h"
#include "platform/ios/AppleTradeS.h"
#include "platform/ios/IosPlugin.h"
#include "player/windows.h"

namespace game {

// Builds the IOS side of payments and plugins on one node, with a host that writes down each
// request as the operation and its values, separated by blanks. The test answers through `Tell` or
// `TellPaid`, which let two frames pass, and reads the requests with `Asked`.
class IosParts : public PlayerWindows {
 protected:
  IosParts() {
    LoadPlayer();
    BuildManagerS::platform = PlayPlatform::IOS;
    BetaModes::SDKMode = zq_eSDKMode::C_IOS;
    IosPlugin::host = [this](const std::string& operation, const IosPlugin::Values& values) {
      std::string& call = asked.emplace_back(operation);
      for (const std::string& value : values) call += " " + value;
    };
    const Ref<Node> host = Node::New("Managers");
    // The field is set by its name, before the parts join the same node.
    ClassType::Find("PreStart")->field("_goEvt")->Change(&*PreStart::Instance, [&host](void* member) {
      *static_cast<Ref<Node>*>(member) = host;
    });
    for (const char* part : {"FaHuoXiTong", "SingleIOSPluginS", "AppleReqPfuS", "AppleTradeS", "AppleEva",
                             "ApplePayTrackS", "IosUISPlugin"}) {
      host->Add(part);
    }
    AppleTradeS::InitIosCallBack();
    // What the parts asked while starting is forgotten.
    asked.clear();
  }

  static void Tell(const char* name, const std::string& text) {
    IosPlugin::Answer(name, text);
    drive::Frames(2);
  }
  static void TellPaid(const std::string& receipt, const std::string& product) {
    // Both texts are pasted in unescaped, so they mustn't hold quotes or backslashes.
    Tell("InitIosCallBack", R"({"state":1,"type":3,"data":")" + receipt + R"(","productId":")" + product + "\"}");
  }
  // Empties the list, so each call returns only what is new.
  std::vector<std::string> Asked() { return std::exchange(asked, {}); }

  std::vector<std::string> asked;  // of the device: "ApplePay_Jewel Jewel_01_Android 600 0 Gems"
};

}  // namespace game
