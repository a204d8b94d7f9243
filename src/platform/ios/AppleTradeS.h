// Purchases on IOS, from what the store says of them to their goods: the game's server checks each receipt. What isn't
// delivered stays open at the store, and comes with a later start.
#pragma once

#include <set>
#include <string>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class JSONObject;
struct ResPayResult;

struct IosVerifyReq {
  int Index = 0, Level = 0;  // the product's number; the player's level
  std::string Encode, ProductID;
  FIELDS(IosVerifyReq, Index, Level, Encode, ProductID)
};

struct IosVerifyRes {
  bool bSuc = false;
  int iErrorCode = 0;
  std::string strMsg;
  static IosVerifyRes Read(const JSONObject& json);
};

class AppleTradeS : public Component {
 public:
  static Ref<AppleTradeS> Instance;
  static void InitIosCallBack();  // listens to the store
  void LoadApplePro();            // fills AppleProducts
  void FindLost();                // asks the store for what is paid and hasn't come

  // Called by the plugin by these names.
  void IosPayCallBack(std::string text);
  void IosNetState(std::string text);

  // Of what the player doesn't wait for he hears only when it comes.
  void StartIosVerifyReq(const IosVerifyReq& req, bool isAwaited = true);
  void PayResultIos(const ResPayResult& res, bool isAwaited = true);

  // --- For developers
  void TestVerify();
  static void TestIosVerifyReq();

 protected:
  void OnCreated() override { Instance = this; }

 private:
  Routine _CheckOrderLost();
  std::set<std::string> m_receipts;  // that are being checked, or are done with
  OPERATIONS(AppleTradeS, IosPayCallBack, IosNetState)
};

// The store's names of the products.
struct AppleProducts {
  static void InitAppleProducts(const std::vector<std::string>& products);
  static inline std::string Product_Jewel_0, Product_Jewel_1, Product_Jewel_2, Product_Jewel_3, Product_Jewel_4,
      Product_Jewel_5, Product_Tuhao, Product_Jewel_Shibai1, Product_Jewel_Shibai16, Product_Jewel_Shibai31,
      Product_Gift_Experience, Product_Gift_TengLong;
};

}  // namespace game
