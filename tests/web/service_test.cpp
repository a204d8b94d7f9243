/*
 * Checks the pieces around the game's service one by one: the splitting of messages, the reading
 * of records from JSON, the feedback form, the passing on of events, and encryption with its keys.
 * Most tests call a piece directly and compare what it returns. The feedback tests share a fixture
 * that answers the web calls and collects the addresses, bodies and states. Broken input is part
 * of the checks, and the pieces differ in how they report it: by empty fields, a state of 0, an
 * empty optional or an exception.
 */
#include "core/JSONObject.h"
#include "core/zq_EventManager.h"
#include "engine/json.h"
#include "engine/resources.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/testing.h"
#include "engine/web.h"
#include "net/transport/records/AccountRecords.h"
#include "web/PS0002DownFile.h"
#include "web/service/ActivityRecords.h"
#include "web/service/EventManager.h"
#include "web/service/HttpFB.h"
#include "web/service/ProtocolMessage.h"
#include "web/service/ServiceRecords.h"
#include "web/service/zq_RSAUtils.h"

#include <gmock/gmock.h>

namespace game {
using namespace engine;
using com::qx::networking::EventManager;
using com::qx::security::zq_RSAUtils;
using ::testing::ElementsAre;

namespace {

Bytes Of(std::string_view text) { return {text.begin(), text.end()}; }

TEST(WebService, MessagesHaveThreeParts) {
  const ProtocolMessage message("CEP0001&tok&{}");
  EXPECT_EQ("CEP0001", message._transcode);
  EXPECT_EQ("tok", message._token);
  EXPECT_EQ("{}", message._content);
  // One, two and four parts are all refused, and the sign of a refusal is an empty _transcode.
  for (const char* text : {"", "a&b", "a&b&c&d"}) EXPECT_EQ("", ProtocolMessage(text)._transcode) << text;
  // The constructor takes the content before the token, but the message carries the token in the
  // middle.
  EXPECT_EQ("X&T&C", ProtocolMessage("X", "C", "T").Message());
}

TEST(WebService, ReadsItsRecords) {
  PS0002DownFile file;
  file.Read(JSONObject(R"({"url":"dir/sub/file.zip","md5":"ab","size":12})"));
  // The name isn't in the JSON: it is what follows the last slash of the url, or the whole url
  // when there is no slash.
  EXPECT_EQ("file.zip dir/sub/file.zip ab 12",
            file.name + " " + file.url + " " + file.md5 + " " + std::to_string(file.size));
  file.Read(JSONObject(R"({"url":"file.zip"})"));
  EXPECT_EQ("file.zip", file.name);

  using namespace com::qx::networking;
  // Both levels have a state. The text shows the 1 of the response and not the 2 of the order,
  // while the ID comes from the order and is empty without one.
  const auto order = FromJson<PP0003Response>(R"({"order":{"orderId":"o1","state":2},"state":1})");
  EXPECT_EQ("orderId=o1,state=1", order->toString());
  EXPECT_EQ("orderId=,state=0", PP0003Response().toString());
  EXPECT_EQ("{}", ToJson(PP0003Request()));
  const auto common =
      FromJson<Common>(R"({"LimitTheShop":{"OnTime":"8"},"fullGift":{"listGiftReward":[{"money":6}]}})");
  EXPECT_EQ("8", common->LimitTheShop->OnTime);
  EXPECT_EQ(6, common->fullGift->listGiftReward->at(0)->money);
}

// The answer starts out empty, which leaves a call unanswered until the form gives up. A test that
// wants an answer sets it before Send().
struct Feedback : ::testing::Test {
  Feedback() {
    drive::AnswerWeb([this](const drive::WebCall& call) {
      calls.push_back(call.address + " " + call.text());
      return answer;
    });
    form = Node::New("feedback")->Add<HttpFB>();
    form->url = "http://gate/feedback";
  }
  void Send() {
    form->SendFeedBack({7, 1, "Fish!", "a@b"}, [this](int state) { states.push_back(state); });
  }

  Ref<HttpFB> form;
  std::vector<std::string> calls;
  std::vector<int> states;
  std::optional<HttpAnswer> answer;
};

TEST_F(Feedback, TellsTheStateOfTheAnswer) {
  // Blanks and line breaks around the JSON do no harm, so the first answer gives 3. A body that
  // isn't JSON and a failed call both give the state 0.
  for (const HttpAnswer& given :
       {HttpAnswer{"", 200, Of(" {\"State\":3}\n")}, HttpAnswer{"", 200, Of("no JSON")}, HttpAnswer{"no way", 0, {}}}) {
    answer = given;
    Send();
    drive::Frames(3);
  }
  EXPECT_EQ(R"(http://gate/feedback {"UID":7,"ChannelID":1,"Text":"Fish!","Email":"a@b"})", calls.at(0));
  EXPECT_THAT(states, ElementsAre(3, 0, 0));
}

TEST_F(Feedback, WaitsFiveSeconds) {
  Send();
  // 4.9 seconds are just short of the limit. With the next 0.2 it is passed, and the silence is
  // told as the state 0.
  drive::Run(4.9F);
  EXPECT_THAT(states, ElementsAre());
  drive::Run(0.2F);
  EXPECT_THAT(states, ElementsAre(0));
}

TEST(WebService, TellsItsEventsToListenersAndThenToTheBus) {
  const Ref<EventManager> events = Node::New("events")->Add<EventManager>();
  std::vector<std::string> heard;
  zq_EventManager::Subscribe("fish")->Handler = [&heard](const std::vector<Any>& arguments) {
    heard.push_back("bus " + arguments.at(0).value<std::string>());
  };
  // Nobody has been added for this type yet, and the bus doesn't hear of it either: "early" is
  // missing from what is heard.
  events->PostNotific("fish", {}, "early");
  // Declared ahead and captured by reference, so that the listener can find its own handle when it
  // is called. It removes itself in the middle of an event, and the listeners after it must still
  // get that event.
  EventManager::OnEvent once;
  once = events->addList("fish", [&](const std::string& type, const Any&, const Any& param) {
    heard.push_back("once " + type + " " + param.value<std::string>());
    events->removeListener("fish", once);
  });
  // An empty listener has to be skipped when an event is posted.
  events->addList("fish", nullptr);
  events->addList("fish", [&heard](const std::string&, const Any& sender, const Any&) {
    heard.push_back("from " + sender.value<std::string>());
  });
  events->PostNotific("fish", "me", "carp");
  events->PostNotific("fish", "you", "pike");
  EXPECT_THAT(heard, ElementsAre("once fish carp", "from me", "bus carp", "from you", "bus pike"));

  // A type with nothing but empty listeners loses its key. Of the three added for "fish" one has
  // removed itself and one is empty, so one remains.
  events->addList("gone", nullptr);
  events->addList("gone", nullptr);
  events->RemoveRedundancies();
  EXPECT_THAT(events->Listeners.keys(), ElementsAre("fish"));
  EXPECT_EQ(1U, events->Listeners.at("fish").size());
}

TEST(WebService, HasOneEventManager) {
  const Ref<EventManager> first = Node::New("first")->Add<EventManager>();
  const Ref<EventManager> second = Node::New("second")->Add<EventManager>();
  drive::Frames();
  // The second manager is destroyed within a frame, which makes its Ref false; the first stays the
  // instance.
  EXPECT_FALSE(second);
  EXPECT_EQ(first, EventManager::Instance());
}

TEST(WebService, EncryptsForTheHolderOfItsKey) {
  const std::string folder = Files::NewTemporaryFolder();
  Resources::assets(folder);
  // With the exponent 1 the padded text itself comes out.
  Files::Write(folder + "/rsa_public_key.txt", "<RSAKeyValue><Modulus>" + Codec::ToBase64(Bytes(256, 0xFF)) +
                                                   "</Modulus><Exponent>AQ==</Exponent></RSAKeyValue>");
  Node::New("events")->Add<EventManager>();
  // The result is as long as the modulus, 256 bytes. The padding stands in front of the text, so
  // the last four bytes are the text itself.
  const Bytes secret = zq_RSAUtils::Encryption(Of("fish")).value();
  EXPECT_EQ(256U, secret.size());
  EXPECT_EQ(Of("fish"), Bytes(secret.end() - 4, secret.end()));
  // 300 bytes don't fit into a modulus of 256, and the result is empty.
  EXPECT_FALSE(zq_RSAUtils::Encryption(Bytes(300)));
  Files::Delete(folder);
}

TEST(WebService, KeysOfTripleDesHaveAnyLength) {
  // A key has 24 bytes: a longer text is cut off, a shorter one is filled up with zero bytes.
  EXPECT_EQ(Of("123456789012345678901234"), zq_RSAUtils::desKey("123456789012345678901234567890"));
  // The length is given because a plain literal would end at the first zero byte.
  EXPECT_EQ(Of(std::string_view("12345\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0", 24)), zq_RSAUtils::desKey("12345"));
  const Bytes secret = zq_RSAUtils::DesEncryption(Of("fish and chips"), "12345");
  EXPECT_EQ(Of("fish and chips"), zq_RSAUtils::DesDecryption(secret, "12345"));
  // Seven bytes can't come from this cipher, which works in blocks of eight.
  EXPECT_FALSE(zq_RSAUtils::DesDecryption(Of("1234567"), "12345"));
}

TEST(WebService, PemHoldsBase64BetweenItsLines) {
  // Text before the first line is passed over, and the Base64 may be broken anywhere, here after
  // three characters.
  EXPECT_EQ(Of("fish"), zq_RSAUtils::PEM("CARP", Of("x\n-----BEGIN CARP-----\nZml\nzaA==\n-----END CARP-----\n")));
  // No text at all, no closing line, and a block with another label.
  for (const char* text :
       {"", "-----BEGIN CARP-----\nZmlzaA==", "-----BEGIN PIKE-----\nZmlzaA==\n-----END PIKE-----"}) {
    EXPECT_THROW(zq_RSAUtils::PEM("CARP", Of(text)), std::runtime_error) << text;
  }
}

}  // namespace
}  // namespace game
