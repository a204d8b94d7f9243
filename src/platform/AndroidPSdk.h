// The game's way to the device and to its store's SDK: all calls leave through it, and all answers arrive here.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class AndroidPayment;
struct zq_PayAttr;

class AndroidPSdk : public Component {
 public:
  static Ref<AndroidPSdk> Instance;
  // The bridges of this package, where it has such.
  Ptr<AndroidPayment> store, carrier;
  // The store's; none before the start-up chain runs either.
  static Ptr<AndroidPayment> Store() { return Instance ? Instance->store : nullptr; }
  // The order with this id that the store or the carrier hasn't answered yet; without an id the newest.
  static Ptr<zq_PayAttr> Waiting(const std::string& id);

  void initialize();  // makes the bridges that the package's pay types call for

  std::string invoke(const std::string& method, const std::string& arguments = "[]") const;
  void invokeAsync(const std::string& method, const std::string& arguments = "[]") const;
  using Answer = ActionGeneric<int, std::string>;
  // The latest listener of a method gets all its answers. What they say is logged, unless it is secret.
  void asyncHook(const std::string& method, Answer answer, bool isSecret = false);
  void onResponse(std::string text);

  // Where the store tells the game's server of payments, for those SDKs that pass it on.
  static std::string AndroidUrl();

  // --- The device
  static std::string GetPhoneModel();  // "123", "456" or "789" by the phone's carrier
  static int GetNetConnectState();
  static bool IsIncludeOnline();
  static std::string OnlineChannelId();
  static std::string GetTelecomChannelId();
  static std::string GetIMEI();
  static int GetFreeSpace();  // in megabytes
  static int GetBusySpace();
  static int GetTotalSpace();
  static std::string GetTestStr();
  static std::string getMethodSignatureOfMethodInvokerPlugin();

 protected:
  void OnCreated() override { Instance = this; }

 private:
  struct Listener {
    Answer answer;
    bool isSecret = false;
  };
  Map<std::string, Listener> methodDictionary;
  OPERATIONS(AndroidPSdk, onResponse)
};

}  // namespace game
