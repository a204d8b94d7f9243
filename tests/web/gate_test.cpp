/*
 * Checks the path of a request through the web gate and back to those who wait for it. The fixture
 * replaces the web with a function that records each call and returns the answer a test has set,
 * or none, which leaves the request waiting. Answers come in through that path or are handed
 * straight to DataStream, and the tests then look at what the listeners heard, at the timeout and
 * error flags, and at the input lock.
 */
#include "boot/files/zq_Compress.h"
#include "core/U.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/web.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/stage.h"
#include "web/gate/Cloud.h"
#include "web/gate/DataStream.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::HasSubstr;

namespace {

class Gate : public UiScene {
 protected:
  Gate() {
    drive::AnswerWeb([this](const drive::WebCall& call) {
      calls.push_back(call);
      return answer;
    });
    Node::New("gate")->Add<CloudCtrlS>();
    CloudURLS::Local = "http://gate/";
    // One frame for the added component to start, since the tests use CloudCtrlS::Instance.
    drive::Frames();
  }
  void Ask(DATA_TYPE type) {
    Cloud::MGate(
        type, [this](const std::vector<Any>& result) { heard.push_back(result.at(0).value<std::string>()); },
        {{"n", 1}}, "main");
  }
  static HttpAnswer Reply(const Bytes& bytes) { return {"", 200, bytes}; }
  static HttpAnswer Reply(std::string_view text) { return Reply(Bytes(text.begin(), text.end())); }

  std::vector<drive::WebCall> calls;
  std::vector<std::string> heard;
  std::optional<HttpAnswer> answer;
};

// The 13 is the number that the BuyEnergy request carries as its Code, and Arg1 is the first value
// its listener receives.
constexpr const char* Energy = R"({"Code":"m","Msg":{"State":1},"Result":[{"T":13,"Op":3,"Arg1":"five"}]})";

TEST_F(Gate, CarriesARequestAndItsAnswer) {
  // The same answer arrives once as plain text and once compressed, and has to be read alike both
  // times.
  for (const HttpAnswer& form : {Reply(Energy), Reply(zq_Compress::CompressStrToByte(Energy))}) {
    answer = form;
    Ask(DATA_TYPE::BuyEnergy);
    drive::Frames(3);
  }
  EXPECT_THAT(heard, ElementsAre("five", "five"));
  EXPECT_EQ("http://gate/m", calls[0].address);
  EXPECT_THAT(calls[0].options.headers, ElementsAre("code: m", "Connection: close"));
  EXPECT_THAT(calls[0].text(), HasSubstr(R"({"Code":13,"BaseInfo":{"UID":0,)"));
  EXPECT_THAT(calls[0].text(), HasSubstr(R"("MainArg":"main","I":0,"TS":0,"SubArg":{"n":1},)"));
  Ask(DATA_TYPE::Tut);  // which goes another way only
  EXPECT_EQ(2U, calls.size());
}

TEST_F(Gate, GivesUpAfterTenSecondsWithAllWhoWait) {
  Ask(DATA_TYPE::BuyEnergy);
  drive::Run(5);
  Ask(DATA_TYPE::BuyEnergy);
  // This makes 9.9 seconds since the first request but only 4.9 since the second. The timeout at
  // 10.1 shows that the second one does not restart the clock.
  drive::Run(4.9F);
  EXPECT_FALSE(CloudCtrlS::Instance->IsTimeOut);
  drive::Run(0.2F);
  EXPECT_TRUE(CloudCtrlS::Instance->IsTimeOut);
  // A late answer finds nobody: both listeners were dropped at the timeout.
  DataStream::ParseM(Energy);
  EXPECT_THAT(heard, ElementsAre());
}

TEST_F(Gate, AsksThePlayerToTryTheAccountAgain) {
  int known = 0;
  answer = HttpAnswer{"no way", 0, {}};
  Cloud::Account([&known] { ++known; });
  drive::Frames(3);
  EXPECT_TRUE(CloudCtrlS::Instance->IsError);
  ASSERT_TRUE(ViewTiny_CommonPrompt::Instance);
  // Has to be set before the tap, because the retry is answered with whatever stands here.
  answer = Reply(R"({"Code":"acct"})");
  drive::Run(4);
  ASSERT_TRUE(drive::Tap(ViewTiny_CommonPrompt::Instance->m_btnA));
  drive::Frames(3);
  EXPECT_EQ(1, known);
  EXPECT_EQ("http://gate/one", calls.back().address);
}

TEST_F(Gate, KeepsTheTestTables) {
  const Bytes packed = zq_Compress::CompressStrToByte("tables");
  answer = Reply(packed);
  int ended = 0;
  const auto count = [&ended](ResultCode) { ++ended; };
  // The same counter serves as both callbacks, so the zero below means that neither has run.
  CloudCtrlS::Instance->Connect({ApiType::Protocol::Zip, DATA_TYPE::Coming, {{"code", "testzip"}}, "", count, count});
  drive::Frames(3);
  EXPECT_EQ(packed, Files::Read(Resources::dataFolder() + "/datatable.zip"));
  EXPECT_EQ(0, ended);

  Cloud::LoadConfigData("");
  EXPECT_THAT(calls.back().text(), HasSubstr(R"("MainArg":"-1")"));
}

TEST_F(Gate, TellsResultsByWhatTheyDo) {
  struct Row {
    DATA_TYPE type;
    const char* told;  // for Add, Minus, Update, Remove
  };
  const Row rows[] = {{DATA_TYPE::BuyEnergy, "1010"}, {DATA_TYPE::BuyGold, "1000"},  {DATA_TYPE::FishingRetry, "1100"},
                      {DATA_TYPE::Fishing, "1010"},   {DATA_TYPE::BuyEquip, "2111"}, {DATA_TYPE::max, "1000"}};
  for (const Row& row : rows) {
    int count = 0;
    U::L(EnumName(row.type), [&count](const std::vector<Any>&) { ++count; });
    std::string told;
    for (const DATA_OPERATOR operation : EnumValues<DATA_OPERATOR>()) {
      // Each digit stands for one operation, so the count starts anew. For BuyEquip, "2111" means
      // that an Add calls the listener twice and each other operation once.
      count = 0;
      DataStream::ParseM(ToJson(ResponseM{"", Ptr<ResMsg>::New(1), {{row.type, operation, "", ""}}}));
      told += std::to_string(count);
    }
    U::D(EnumName(row.type));
    EXPECT_EQ(row.told, told) << EnumName(row.type);
  }
}

TEST_F(Gate, ReleasesTheWaitOnlyOnSuccess) {
  View_Masks::LockCircle(true);
  for (const char* refused : {R"({"Msg":{"State":-2}})", R"({"Code":"m"})", "{"}) {
    DataStream::ParseM(refused);
    // Only the first character, an opening brace, is passed on, so this parser gets broken JSON in
    // each round.
    DataStream::ParseBind(std::string_view(refused).substr(0, 1));
    EXPECT_TRUE(View_Masks::IsLock()) << refused;
  }
  DataStream::ParseM(R"({"Msg":{"State":1},"Result":[]})");
  EXPECT_FALSE(View_Masks::IsLock());

  DataStream::ParseBind(R"({"Msg":{"State":-2}})");
  // The number at the end of the message is the State of the refused answer.
  EXPECT_EQ("账户绑定失败 失败码：-2", ViewTiny_CommonPrompt::Instance->m_lblContent->text());
}

}  // namespace
}  // namespace game
