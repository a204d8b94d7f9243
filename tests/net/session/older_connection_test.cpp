/*
 * Feeds raw text packets to the older connection's manager and checks which of them reach the
 * subscriber for gift codes.
 */
#include <gtest/gtest.h>

#include "core/zq_EventManager.h"
#include "engine/object.h"
#include "net/session/NetSManager.h"
#include "web/GiftCodes.h"

namespace game {
namespace {

TEST(OlderConnection, HandsOnTheAnswersToGiftCodes) {
  // A packet is a name, "&t&" and JSON. An error is handed on by its transcode, so CEP0002 tells
  // this subscriber nothing; broken or missing JSON must be passed over in silence.
  const struct {
    const char *text, *told;
  } cases[] = {{R"(CEP0001&t&{"state":3,"gift":"lures"})", "lures"},
               {R"(ERROR&t&{"state":1,"transcode":"CEP0001","message":"used"})", "used"},
               {R"(ERROR&t&{"state":1,"transcode":"CEP0002","message":"used"})", ""},
               {R"(CEP0002&t&{"gift":"lures"})", ""},
               {"CEP0001&t&{", ""},
               {"CEP0001", ""}};
  const Ref<NetSManager> manager = Node::New("manager")->Add<NetSManager>();
  std::string told;
  zq_EventManager::Subscribe("CEP0001")->Handler = [&told](const std::vector<Any>& args) {
    // The first argument decides the type of the second: the gift on success, the error otherwise.
    told = *args.at(0).get<bool>() ? (*args.at(1).get<Ptr<exchangeResponse>>())->gift
                                   : (*args.at(1).get<Ptr<ErrorBeans>>())->message;
  };
  for (const auto& each : cases) {
    told.clear();
    manager->OnPacket(each.text);
    EXPECT_EQ(each.told, told) << each.text;
  }
  // The handler refers to told, a local variable, so it must not stay subscribed beyond this test.
  zq_EventManager::UnSubscriber("CEP0001");
}

}  // namespace
}  // namespace game
