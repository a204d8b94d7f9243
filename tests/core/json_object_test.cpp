/*
 * Pins down how JSONObject reads, converts, changes and writes texts, including input that is not
 * proper JSON. Most tests are tables of a text and its expected result, often checked by reading
 * the text and writing it again. A JSONObject is a handle to a shared node, so copies passed to
 * other functions change the same tree. The records at the end depend on this.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "core/StandardDataBase.h"

namespace game {
namespace {

// What is left of a text after reading and writing it, or the failure.
std::string Again(std::string_view text) {
  try {
    return JSONObject(text).ToString();
  } catch (const std::exception& failure) {
    return failure.what();
  }
}

TEST(JsonTree, SloppyTextsAreReadAsFarAsTheyGo) {
  // An object ends at the first missing comma, and what follows is dropped. An entry without a
  // colon or with an unquoted name is lost alone, and a repeated name replaces the value but keeps
  // its first place.
  const std::pair<const char*, const char*> cases[] = {
      {R"( { "a" : 1 , "b":"x","c":[1,2,], } and more)", R"({"a":1,"b":"x","c":[1,2]})"},
      {R"({"a":1 "b":2})", R"({"a":1})"},
      {R"({"a" 1})", "{}"},
      {R"({a:1,"b":2})", R"({"b":2})"},
      {R"({"a":1,"b":2,"a":3})", R"({"a":3,"b":2})"},
      {R"({"x":},"y":1} )", R"({"x":,"y":1})"},  // a bracket in place of a value leaves it empty
      {R"([],1])", "[]"},
      {R"(["a\"b\\",{"u":"\u00e9"}])", R"(["a\"b\\",{"u":"\u00e9"}])"},
      {"12", ""},  // a bare word needs something behind it
      {"12 ", "12"},
      {"{}", "{}"},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(Again(text), expected) << text;
}

TEST(JsonTree, AValueIsReadFromTheMiddleOfAText) {
  const std::string_view text = R"(push {"a":[1]}  next "x" 7 )";
  // Points at the blank behind "push". The constructor moves it past the value and the blanks that
  // follow, so it lands on "next".
  std::size_t pos = 4;
  EXPECT_EQ(R"({"a":[1]})", JSONObject(text, pos).ToString());
  EXPECT_EQ(text.find("next"), pos);
  std::string word;
  // Skips the unquoted word, takes the next quoted name and returns the position from which the
  // value can be read.
  pos = JSONObject::ReadName(text, pos, word);
  EXPECT_EQ("x", word);
  JSONObject json = JSONObject::arr();
  // Reading replaces the former kind of the node: the array becomes a number. The blank at the end
  // of the text is needed, as a bare word must have something behind it.
  json.Parsing(text, pos);
  EXPECT_EQ(7, json.i());
  EXPECT_EQ(text.size(), pos);
  EXPECT_ANY_THROW(json.Parsing(text, pos));
}

TEST(JsonTree, ATextThatEndsTooEarlyFailsOncePerObjectAroundIt) {
  // Each object whose value breaks off puts "ParseJsonErr:" in front, while arrays add nothing:
  // {"a":[{"b lies in two objects and an array and gets two prefixes. Breaking off at an object's
  // own separator adds none for that object.
  const std::pair<const char*, const char*> cases[] = {
      {"", ""},
      {"  ", ""},
      {"[1,2", ""},
      {R"({"a":)", "ParseJsonErr:"},
      {R"({"a":[{"b)", "ParseJsonErr:ParseJsonErr:"},
      {R"({"a":{"b":1 )", "ParseJsonErr:"},  // at the separator of the inner object
      {R"({"a":1 )", ""},
  };
  for (const auto& [text, prefix] : cases)
    EXPECT_EQ(Again(text), prefix + std::string("The text ends too early")) << text;
  // A million open brackets must end in a reported failure and not in an exhausted stack.
  EXPECT_THAT(Again(std::string(1'000'000, '[')), ::testing::HasSubstr("too deeply"));
}

TEST(JsonTree, ScalarsAreConvertedWhenTheyAreRead) {
  struct Case {
    const char* text;
    std::string str;
    int i;
    std::int64_t l;
    double n;
    bool b;
  };
  // i() cuts toward zero (-3.7 gives -3) and stops at INT32_MAX, whereas l() takes whole numbers
  // only and gives 0 for 12.9 and 1e2. b() is false for 0, False, an empty text and an object
  // without entries; other words, even null, count as true.
  const Case cases[] = {
      {"12", "12", 12, 12, 12, true},
      {"\"12\"", "12", 12, 12, 12, true},
      {"12.9", "12.9", 12, 0, 12.9, true},
      {"-3.7", "-3.7", -3, 0, -3.7, true},
      {"5000000000", "5000000000", INT32_MAX, 5000000000, 5e9, true},
      {"1e2", "1e2", 100, 0, 100, true},
      {"0", "0", 0, 0, 0, false},
      {"null", "", 0, 0, 0, true},
      {"TRUE", "TRUE", 0, 0, 0, true},
      {"False", "False", 0, 0, 0, false},
      {"abc", "abc", 0, 0, 0, true},
      {"\"\"", "", 0, 0, 0, false},
      {"{}", "", 0, 0, 0, false},
  };
  for (const Case& one : cases) {
    // The brackets supply the character that a bare word needs behind it.
    const JSONObject json = JSONObject("[" + std::string(one.text) + "]")[0];
    EXPECT_EQ(json.str(), one.str) << one.text;
    EXPECT_EQ(json.i(), one.i) << one.text;
    EXPECT_EQ(json.l(), one.l) << one.text;
    EXPECT_EQ(json.n(), one.n) << one.text;
    EXPECT_EQ(json.f(), static_cast<float>(one.n)) << one.text;
    EXPECT_EQ(json.b(), one.b) << one.text;
  }
}

TEST(JsonTree, WhatIsMissingReadsAsEmpty) {
  const JSONObject json(R"({"list":[1,2],"row":{"a":3,"b":4}})");
  // Wrong kind, index out of range, negative index, a chain through a missing name, and an index
  // into an object: each gives an empty node, so lookups can be chained without checks.
  for (const JSONObject& none : {json["list"]["key"], json["list"][5], json["list"][-1], json["no"]["more"], json[0]}) {
    EXPECT_EQ(none.type(), JSONObject::Type::EMPTY);
    EXPECT_EQ(none.str(), "");
    EXPECT_EQ(none.i(), 0);
  }
  // An object answers with a value even for a missing name, and only a node of another kind gives
  // none. Use IsExists to ask whether a name is there.
  EXPECT_TRUE(json.GetField("no").has_value());
  EXPECT_FALSE(json["list"].GetField("no").has_value());
  EXPECT_TRUE(json.IsExists("row"));
  EXPECT_FALSE(json.IsExists("no"));
  // GetList also works on an object and gives its values in order, so entry 1 is that of "b".
  EXPECT_EQ(json.GetList("row").at(1).i(), 4);
  EXPECT_TRUE(json.GetList("no").empty());
}

TEST(JsonTree, ForeignTextsCannotBreakTheRecord) {
  const std::string name = "\"},\\n\n\tэ😀/";
  JSONObject record;
  record.SetField("name", name);
  record.SetField("level", 3);
  const std::string text = record.ToString();
  EXPECT_EQ(text, R"({"name":"\u0022},\u005cn\u000a\u0009\u044d\ud83d\ude00/","level":3})");
  EXPECT_EQ(JSONObject(text)["name"].str(), name);
  EXPECT_EQ(JSONObject(text)["level"].i(), 3);
}

TEST(JsonTree, EscapesOfOtherWritersAreUndone) {
  const std::pair<const char*, const char*> cases[] = {
      {R"(a\"b\/c\nd\te\rf)", "a\"b/c\nd\tef"}, {R"(\\n)", "\\\n"}, {R"(\b\u12)", "\\b\\u12"}, {R"(\u00E9)", "é"}};
  for (const auto& [text, expected] : cases) {
    EXPECT_EQ(JSONObject("\"" + std::string(text) + "\"").str(), expected) << text;
  }
  EXPECT_ANY_THROW(JSONObject(R"("\u00zz")").str());
}

TEST(JsonTree, NodesAreSharedAndChangeTheirKind) {
  JSONObject json = JSONObject::obj();
  JSONObject list = JSONObject::arr();
  json.SetField("list", list);
  // The list is already part of json, yet the new element appears there, because both handles lead
  // to the same node.
  list.Add(JSONObject::MakeValue(5000000000));
  json.SetField("yes", true);
  json.SetField("part", 0.1);
  json.SetField("when", DateTime(2024, 3, 7, 8, 9, 10));
  json.SetField("none", JSONObject());
  EXPECT_EQ(json.ToString(), R"({"list":[5000000000],"yes":true,"part":0.1,"when":"2024/03/07 08:09:10","none":})");
  // Adding an element turns the object into an array and drops its fields. UseArray leaves an
  // array as it is, while UseObject empties it.
  json.Add(JSONObject::MakeString("x"));
  EXPECT_EQ(json.ToString(), R"(["x"])");
  json.UseArray();
  EXPECT_EQ(json.ToString(), R"(["x"])");
  json.UseObject();
  EXPECT_EQ(json.ToString(), "{}");
}

TEST(JsonTree, TheReadableForm) {
  // Compares the layout blank by blank, down to the last brace, which stands two blanks in.
  EXPECT_EQ(JSONObject(R"({"a":1,"b":[1,{"c":2}]})").ToStringFormat(),
            "{\n"
            "  \"a\": 1,\n"
            "  \"b\": [\n"
            "      1,\n"
            "      {\n"
            "      \"c\": 2\n"
            "      }\n"
            "    ]\n"
            "  }");
}

// The parameter is taken by value but shares its node with the caller, so SetField fills the
// caller's tree even through a const handle.
struct Coupon : StandardDataBase {
  std::string id;
  void DataSetFromJson(JSONObject json) override { id = json["t1"].str(); }
  void DataToJsonNew(JSONObject json) const override { json.SetField("t1", id); }
};

TEST(JsonTree, RecordsWriteIntoTheNodeTheyGet) {
  Coupon coupon, read;
  coupon.id = "c7";
  const JSONObject json = JSONObject::obj();
  coupon.DataToJsonNew(json);
  read.DataSetFromJson(json);
  // An empty object of the old format must not wipe the id that was already read.
  read.CompatibleHistoryJson(JSONObject::obj());
  EXPECT_EQ(read.id, "c7");
  // A record that never received a result code holds 0, which counts as a failure.
  EXPECT_TRUE(read.IsCodeFail());
  EXPECT_TRUE(read.IsCodeEqual(0));
  EXPECT_FALSE(read.IsCodeEqual(TradeResultState::Code_TradeSuccess));
  // Each key is followed by a comma, the last one too. A node that is not an object has no keys to
  // list.
  EXPECT_EQ(json.LogAllKeys(), "[t1,]");
  EXPECT_EQ(json["t1"].LogAllKeys(), "nokeys");
}

}  // namespace
}  // namespace game
