/*
 * Checks how an account is bound and registered, and how secrets are masked in texts that are
 * logged or shown. Binding goes through a ScriptedPeer: the request is looked up in what was sent
 * last, the answer is posted by hand, and two frames later its effect can be seen. The other tests
 * need no server and look at the record or the text directly.
 */
#include "core/util/WithoutSecrets.h"
#include "engine/device.h"
#include "net/session/AccountX.h"
#include "net/session/RegistOl.h"
#include "net/session/ScriptedPeer.h"
#include "player/zq_UserInfo.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;

namespace {

class Accounts : public UiScene {};

TEST_F(Accounts, AreBoundWhenTheServerSaysSo) {
  const Ref<ScriptedPeer> server = ScriptedPeer::New();
  std::vector<int> heard;
  const auto bind = [&](const char* answer) {
    // The callback adds to the list instead of setting a value, so that an answer that must not be
    // heard would show up as well.
    AccountX::Bind("phone-account", [&heard](int state) { heard.push_back(state); });
    EXPECT_NE(std::string::npos, server->last.find("phone-account"));
    server->Answer<proto::ResBindAccount>(1, answer);
    drive::Frames(2);
  };
  // Another number than 1 is reported but binds nothing. The other two can't be read as a number
  // and reach nobody, so only 7 is heard.
  for (const char* answer : {R"("7")", R"("no number")", "{"}) bind(answer);
  EXPECT_THAT(heard, ElementsAre(7));
  EXPECT_EQ("", AccountX::CUID());
  bind(R"("1")");
  EXPECT_THAT(heard, ElementsAre(7, 1));
  EXPECT_EQ("phone-account", AccountX::CUID());
  EXPECT_EQ(1, zq_UserInfo::Instance().AccountLogin());
}

TEST_F(Accounts, RegisterWithTheirDevice) {
  zq_UserInfo::REGIST_TYPE = 2;
  zq_UserInfo::ACCOUNT = "me";
  AccountX::UID(42);
  const Ptr<RegInfo> info = RegistOl::Get_RegInfo();
  EXPECT_EQ(42, info->UID);
  EXPECT_EQ(0, info->Level);  // nobody has played yet
  EXPECT_EQ(2, info->RegistType);
  EXPECT_EQ("me", info->Account);
  EXPECT_EQ(Device::id(), info->IMEI);
  // An id that has been set takes precedence over that of the device.
  RegistOl::UNIQUE_ID("another");
  EXPECT_EQ("another", RegistOl::Get_RegInfo()->IMEI);
}

TEST(Secrets, AreMaskedAtAnyDepth) {
  // Only the value of a secret key is replaced, even in JSON that is itself a string with escaped
  // quotes, or in a text cut off halfway. A null stays, and so does "Account" where it is a value
  // or the whole text.
  const std::pair<const char*, const char*> texts[] = {
      {R"({"Account":"a\"b","N":"c"})", R"({"Account":"***","N":"c"})"},
      {R"({"RealIMEI":"1","Phone":"2"})", R"({"RealIMEI":"***","Phone":"***"})"},
      {R"({"A":"{\"CUID\":\"x\",\"Level\":\"3\"}","B":"y"})", R"({"A":"{\"CUID\":\"***\",\"Level\":\"3\"}","B":"y"})"},
      {R"({"Account":"cut)", R"({"Account":"***)"},
      {R"({"Account":null,"PhoneModel":"m","Text":"Account"})",
       R"({"Account":null,"PhoneModel":"m","Text":"Account"})"},
      {"Account", "Account"}};
  for (const auto& [text, masked] : texts) EXPECT_EQ(masked, WithoutSecrets(text));
}

}  // namespace
}  // namespace game
