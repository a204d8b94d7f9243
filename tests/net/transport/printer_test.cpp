/*
 * Checks the text that the printer makes of reflected structs and protocol messages, and the
 * intervals a WebSocket handler takes from its radio value.
 */
#include "net/transport/Printer.h"

#include <gtest/gtest.h>

#include "engine/testing.h"
#include "net/transport/WebSocketHandlerS.h"
#include "net/transport/messages/Messages.h"

namespace game {
namespace {

struct Inner {
  int depth = 1;
  FIELDS(Inner, depth)
};
struct Outer {
  int number = 5;
  Inner inner;
  std::vector<int> list, none;
  Ptr<Inner> absent;
  std::vector<Inner> all;
  FIELDS(Outer, number, inner, list, none, absent, all)
};

TEST(Printer, ShowsWhatIsThere) {
  Printer printer;
  const Outer plain;
  // Empty lists and the null pointer leave nothing behind, not even their names.
  EXPECT_EQ("number: 5 inner{depth: 1 }", printer.Print(ClassOf<Outer>(), &plain));
  EXPECT_EQ("", printer.Print(nullptr));
  proto::SPBase message;
  EXPECT_EQ("Type: Coming ", printer.Print(&message));
  message.Data("a \"b\"\n");
  EXPECT_EQ(R"(Data: "a \"b\"\n" Type: Coming )", printer.Print(&message));

  Outer full;
  full.list = {7, 8};
  full.all.resize(1);
  printer.SingleLineMode = false;
  // A list of numbers repeats its name before each element, while a list of structs has its name
  // once, with the struct in braces below it.
  EXPECT_EQ("number: 5 \ninner{\n\tdepth: 1 \n}\n\nlist: 7 \nlist: 8 \nall\n{ \n\tdepth: 1 \n} \n\n",
            printer.Print(ClassOf<Outer>(), &full));
}

TEST(WebSocketHandler, HasItsIntervals) {
  const Ref<WebSocketHandlerS> handler = Node::New("service")->Add<WebSocketHandlerS>();
  const Ref<WebSocketHandlerS> second = Node::New("second")->Add<WebSocketHandlerS>();
  // While the first handler lives, adding another one to a different node gives an empty
  // reference.
  EXPECT_FALSE(second);
  drive::Frames(2);
  EXPECT_TRUE(handler->ShouldAutoConnectNew());
  EXPECT_EQ(120'000, handler->ReconnectInterval());
  const std::tuple<float, int, int> cases[] = {
      {0.25F, 90'000, 900'000}, {0.75F, 3'000, 30'000}, {2.0F, 60'000, 600'000}, {-1.0F, 60'000, 600'000}};
  // In each row the heartbeat is ten times the reconnect interval; 2.0 and -1.0 end at the same
  // pair.
  for (const auto& [radio, reconnect, beat] : cases) {
    handler->Radio(radio);
    EXPECT_EQ(reconnect, handler->ReconnectInterval());
    EXPECT_EQ(beat, handler->HeartBeatInterval());
  }
}

}  // namespace
}  // namespace game
