// A store's bridge against an SDK that only writes down what it hears. The test answers itself.
#pragma once

#include <gmock/gmock.h>

#include <regex>

#include "boot/BetaModes.h"
#include "boot/PreStart.h"
#include "engine/web.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/AccountX.h"
#include "payment/zq_TPayMsg.h"
#include "platform/Activity.h"
#include "platform/StoreChannel.h"
#include "platform/UsePackage.h"
#include "ui/stage.h"

namespace game {

// Derived tests pick a bridge with Use(), let it do something, read what its SDK heard with
// Heard() and speak for the SDK with Answer(). Web reports gather in reports.
class Stores : public UiScene {
 protected:
  Stores() {
    LoadPlayer();
    zq_UserInfo::UserData()->m_nLevel(7);
    zq_UserInfo::UserData()->m_iUID = 42;
    zq_UserInfo::SetData->IPlayerID(42);
    zq_UserInfo::SetData->m_strName("A\"n&n");
    AccountX::UID(42);
    Layouts::ReadTemplate(SOURCE_DIR "/tests/platform/assets/DataCollection.xml")->Copy();
    drive::AnswerWeb([this](const drive::WebCall& call) -> std::optional<HttpAnswer> {
      static const std::regex report(R"re("(?:ExWhy|MainDesc)":"([^"]*)"(?:,"ProductId":"([^"]*)")?)re");
      const std::string text = call.text();
      std::smatch found;
      // The product is optional in the pattern. A group that took no part gives "", so the report
      // is then the description alone.
      if (std::regex_search(text, found, report)) reports.push_back(found[1].str() + found[2].str());
      return HttpAnswer{"", 200, {'o', 'k'}};
    });
    Activity::host = [this](const std::string& method, const std::string& arguments) {
      // Only the name behind the last dot is kept, so "a.b.pay" with ["A1"] becomes pay["A1"].
      // Without a dot rfind gives npos, which plus one is 0, and the whole name stays.
      asked.push_back(method.substr(method.rfind('.') + 1) + arguments);
      return std::string();
    };
  }

  void Use(const std::string& bridge) {
    const StoreRow* row = StoreRow::Of(bridge);
    ASSERT_TRUE(row) << bridge;
    // A bridge that belongs to channels is started through the first of them, as the game would do
    // it. What the start itself asks and reports is cleared below, so a test sees only its own
    // calls.
    row->channels.empty() ? static_cast<void>(UseBridge(bridge)) : UsePackage(row->channels.front());
    drive::Frames(2);
    StoreChannel::Account = StoreChannel::Nickname = "";
    asked.clear();
    reports.clear();
  }
  static Ptr<zq_PayAttr> Order(const char* id = "A1") {
    const auto order = Ptr<zq_PayAttr>::New();
    order->strOrderId = id;
    order->strProductId = "Jewel_02_Android";
    order->price = 1285;
    order->productDescription = "Gems";
    order->index = 1;
    return order;
  }
  std::string Heard() {
    // Only the last call is returned, but all are forgotten. A second Heard() without a new call
    // gives "".
    const std::string heard = asked.empty() ? "" : asked.back();
    asked.clear();
    return heard;
  }
  static void Answer(const std::string& method, int state, const std::string& message) {
    Activity::Answer(std::string(AndroidPSdk::Store()->row.java) + "." + method, state, message);
    drive::Frames(2);
  }
  static void TestPurchases(bool on) {
    const auto change = [on](void* value) { *static_cast<bool*>(value) = on; };
    // The field is reached by its name through reflection and written as a bool, so both its name
    // and its type must stay as they are. Both switches are turned together.
    ClassType::Find("PreStart")->field("isOneMoneyPay")->Change(&*PreStart::Instance, change);
    BetaModes::IsBeta = on;
  }

  std::vector<std::string> asked, reports;
};

}  // namespace game
