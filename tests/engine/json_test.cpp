/*
 * Writes structures as JSON and reads them back by the members that `FIELDS` lists, those of the
 * base first. The tests cover exact output, loose input from others, members found through several
 * bases, values without a fixed type, and input that is refused.
 */
#include "engine/json.h"

#include <gtest/gtest.h>

#include "engine/testing.h"

namespace game {
using namespace engine;
namespace {

ENUM(Water, Ocean, Lake = 4)

struct Base {
  int id = 7;
  FIELDS(Base, id)
};

struct Item : Base {
  std::string Name;
  std::uint64_t big = 0;
  float weight = 1.5F;
  Water water = Water::Ocean;
  std::vector<int> list{1};
  std::optional<std::vector<int>> perhaps;
  Map<int, std::string> texts;
  Ptr<Base> inner;
  int class_ = 0;
  FIELDS(Item, Name, big, weight, water, list, perhaps, texts, inner, class_)
};

TEST(Json, WritesAllMembersInOrder) {
  Item item;
  item.Name = "鱼 \"a\"\n";
  // The largest 64-bit number: it would lose its last digits if it went through a double.
  item.big = 18446744073709551615U;
  item.weight = 0.1F;
  item.water = Water::Lake;
  item.texts = {{3, "x"}};
  EXPECT_EQ(R"({"id":7,"Name":"鱼 \"a\"\n","big":18446744073709551615,"weight":0.1,"water":4,"list":[1],)"
            R"("perhaps":null,"texts":{"3":"x"},"inner":null,"class":0})",
            ToJson(item));
  const Ptr<Item> back = FromJson<Item>(ToJson(item));
  ASSERT_TRUE(back);
  EXPECT_EQ(ToJson(item), ToJson(*back));
}

TEST(Json, ReadsWhatPeersSend) {
  // Keys match in either case, 5 becomes the text "5" and "3" a number, an unknown key is passed
  // over, and null empties the list that began as [1].
  const Ptr<Item> item = FromJson<Item>(
      R"({"NAME":5,"unknown":[1],"perhaps":[],"list":null,"inner":{"ID":"3"},"texts":{"-2":"b"},"weight":2,"class":9})");
  ASSERT_TRUE(item);
  EXPECT_EQ("5", item->Name);
  EXPECT_TRUE(item->perhaps && item->perhaps->empty());
  EXPECT_TRUE(item->list.empty());
  EXPECT_EQ(3, item->inner->id);
  EXPECT_EQ("b", item->texts.at(-2));
  EXPECT_EQ(9, item->class_);
}

// Behind the other base's table of functions, `Base` doesn't begin where the object does.
struct Second : Tracked, Base {
  int amount() const { return id * 2; }
  // A listed name may be a pair of functions: amount 10 is stored as id 5, and id 7 is written as
  // 14.
  void amount(int value) { id = value / 2; }
  FIELDS(Second, amount)
};
struct Ahead {
  double any = 0;
};
struct Third : Ahead, Second {};

TEST(Json, FindsWhatBasesListWhereverTheyBegin) {
  Third third;
  EXPECT_EQ(R"({"id":7,"amount":14})", ToJson(third));
  EXPECT_EQ(5, FromJson<Third>(R"({"amount":10})")->id);
}

TEST(Json, KeepsValuesOfNoFixedType) {
  const std::string text = R"({"a":[1,-3000000000,1.5,true,"x",null],"b":{"z":{},"c":[]}})";
  Any any;
  ASSERT_TRUE(ReadJson(text, any));
  EXPECT_EQ(text, ToJson(any));
  using Members = Map<std::string, Any>;
  EXPECT_EQ("x", any.value<Members>().at("a").value<std::vector<Any>>().at(4).value<std::string>());
  EXPECT_EQ("\"AQI=\"", ToJson(Any(Bytes{1, 2})));
  EXPECT_THROW(ToJson(Any(Base())), std::runtime_error);
}

TEST(Json, GivesNothingForWhatCannotBeRead) {
  for (const char* text : {"", " ", "null"}) EXPECT_FALSE(FromJson<Item>(text));
  EXPECT_TRUE(drive::Lines(LogKind::Error).empty());
  Item item;
  // Each text gives exactly one error and leaves `Name` empty, even where a name stands ahead of
  // an id that exceeds an int's 2147483647.
  for (const char* text : {"{", "[1]", R"({"list":5})", R"({"Name":"x","id":3000000000})", R"({"inner":[]})"}) {
    drive::ForgetLines();
    EXPECT_FALSE(ReadJson(text, item)) << text;
    EXPECT_TRUE(item.Name.empty());
    EXPECT_EQ(1U, drive::Lines(LogKind::Error).size());
  }
  // Deep nesting has to end as a failure, not in a stack overflow.
  EXPECT_FALSE(FromJson<Item>(std::string(100000, '[')));
}

}  // namespace
}  // namespace game
