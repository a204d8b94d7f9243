/*
 * Checks the JSON form of the outer request and reply, and the wrapping that a reply's text
 * travels in.
 */
#include "net/transport/wire/Envelopes.h"

#include <gtest/gtest.h>

#include "engine/json.h"

namespace game {
using namespace engine;
namespace {

TEST(Envelopes, WriteEveryMember) {
  RequestM request{200, Ptr<RequestOne>::New(42, 100, 7), "5", 0, 1000, {{{"id", "5"}}}, {}};
  EXPECT_EQ(R"({"Code":200,"BaseInfo":{"UID":42,"ChannelID":100,"ApkVer":7,"RegInfo":null},"MainArg":"5","I":0,)"
            R"("TS":1000,"SubArg":{"id":"5"},"LI":null})",
            ToJson(request));
  // The texts are compared instead of the structs: a member lost in reading would be missing from
  // the second text.
  EXPECT_EQ(ToJson(request), ToJson(*FromJson<RequestM>(ToJson(request))));
}

TEST(Envelopes, RepliesAreWrapped) {
  const ResponseM reply{"", Ptr<ResMsg>::New(1), {{DATA_TYPE::EquipItem, DATA_OPERATOR::Update, R"({"t1":1})", ""}}};
  const std::string json = ToJson(reply);
  // Arg1 is itself JSON held in a string, so its quotes are escaped.
  EXPECT_EQ(R"({"Code":"","Msg":{"State":1,"ArgO":null},"Result":[{"T":200,"Op":3,"Arg1":"{\"t1\":1}","Arg2":""}]})",
            json);
  EXPECT_EQ(json, ReplyText::Unwrap(ReplyText::Wrap(json)));
  EXPECT_ANY_THROW(ReplyText::Unwrap(json));
  EXPECT_ANY_THROW(ReplyText::Unwrap("AAAA"));
}

}  // namespace
}  // namespace game
