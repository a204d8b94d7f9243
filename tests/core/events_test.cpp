/*
 * Checks two ways of passing notifications, and the observer built on the second. MessageCenter
 * delivers to handlers registered under a type or a text, while zq_EventManager hands out
 * subscriptions whose Handler is set afterwards, with U offering shorter calls for the same lists.
 * The two differ when a listener is removed in the middle of a delivery: the first still runs it,
 * the second skips it. Handlers append to a vector, so order and number of calls are checked
 * together.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <stdexcept>

#include "core/MessageCenter.h"
#include "core/Observer.h"
#include "core/U.h"

namespace game {
using ::testing::ElementsAre;

namespace {

struct Window : Tracked {
  std::vector<std::string> seen;
  void OnBuy(KeyValuesUpdate kv) { seen.push_back(kv.Key); }
};

TEST(MessageBus, AHandlerRunsAsOftenAsItWasAdded) {
  Window window;
  const DelMessageDelivery handler(&window, &Window::OnBuy);
  // Nobody listens yet, so this message is lost and not kept for later listeners.
  MessageCenter::SendMessage(MsgType::Buy, {"nobody"});
  MessageCenter::AddMsgListener(MsgType::Buy, handler);
  MessageCenter::AddMsgListener(MsgType::Buy, handler);
  MessageCenter::SendMessage(MsgType::Buy, {"a"});
  // A delivery built anew from the same object and method equals the one added. It takes away one
  // of the two registrations, so "b" arrives once.
  MessageCenter::RemoveMsgListener(MsgType::Buy, {&window, &Window::OnBuy});
  MessageCenter::SendMessage(MsgType::Buy, {"b"});
  MessageCenter::RemoveMsgListener(MsgType::Buy, handler);
  // Nothing is left to remove at this point; the extra call must do no harm.
  MessageCenter::RemoveMsgListener(MsgType::Buy, handler);
  MessageCenter::SendMessage(MsgType::Buy, {"c"});
  EXPECT_THAT(window.seen, ElementsAre("a", "a", "b"));
}

TEST(MessageBus, ADeliveryKeepsItsHandlersButAFailureEndsIt) {
  std::vector<std::string> seen;
  // Declared before first, which captures it by reference to remove it.
  DelMessageDelivery second = [&] { seen.emplace_back("second"); };
  DelMessageDelivery first = [&] {
    seen.emplace_back("first");
    // The running delivery still reaches second, as its handlers are fixed when it starts. Only
    // the next message finds first alone.
    MessageCenter::RemoveMsgListener("x", second);
  };
  MessageCenter::AddMsgListener("x", first);
  MessageCenter::AddMsgListener("x", second);
  MessageCenter::SendMessage("x");
  MessageCenter::SendMessage("x");
  EXPECT_THAT(seen, ElementsAre("first", "second", "first"));

  MessageCenter::AddMsgListener("x", [] { throw std::runtime_error("no"); });
  MessageCenter::AddMsgListener("x", second);
  // Here first runs, the next handler throws, and second is never reached: three earlier entries
  // plus one make 4. The exception goes through to the sender.
  EXPECT_THROW(MessageCenter::SendMessage("x"), std::runtime_error);
  EXPECT_EQ(seen.size(), 4U);
}

TEST(MessageBus, AMessageCarriesOneValueOfItsOwnKind) {
  // A char pointer converts to bool more readily than to std::string, so the literal "a text"
  // could end up as a flag. The checks below make sure that each kind fills its own member only.
  const KeyValuesUpdate number("k", 1), flag("k", true), text("k", "a text");
  EXPECT_EQ(number.Value_int, 1);
  EXPECT_FALSE(number.Value_Bool || number.Values);
  EXPECT_TRUE(flag.Value_Bool);
  EXPECT_EQ(text.Values.value<std::string>(), "a text");
  EXPECT_FALSE(text.Value_Bool);
}

TEST(EventBus, WhoIsUnsubscribedDuringADeliveryIsSkipped) {
  std::vector<std::string> seen;
  const Ptr<Subscriber> first = zq_EventManager::Subscribe("e"), second = zq_EventManager::Subscribe("e");
  zq_EventManager::Subscribe("e");  // has no handler
  const Ptr<Subscriber> last = zq_EventManager::Subscribe("e");
  // Handlers are set after subscribing, which is why a subscription without one must be passed
  // over. During this delivery second is dropped before its turn, and the listener added here has
  // to wait for the next one.
  first->Handler = [&] {
    seen.emplace_back("first");
    second->Unsubscribe();
    U::L("e", [&] { seen.emplace_back("new"); });
  };
  second->Handler = [&] { seen.emplace_back("second"); };
  last->Handler = [&](const std::vector<Any>& args) { seen.push_back(args.at(1).value<std::string>()); };
  zq_EventManager::Notify("e", {7, "last"});
  EXPECT_THAT(seen, ElementsAre("first", "last"));

  // Drops the whole list of "e", including last and the listener added during the delivery, so
  // only later hears the next event.
  U::D("e");
  const Ptr<Subscriber> later = zq_EventManager::Subscribe("e");
  later->Handler = [&] { seen.emplace_back("later"); };
  first->Unsubscribe();  // of the dropped list, so the new one stays
  zq_EventManager::Notify("e");
  EXPECT_THAT(seen, ElementsAre("first", "last", "later"));
}

TEST(EventBus, AOneShotListenerEndsWithItsFirstDelivery) {
  int calls = 0;
  U::OL("once", [&] { ++calls; });
  zq_EventManager::Notify("once");
  zq_EventManager::Notify("once");
  EXPECT_EQ(calls, 1);

  // The listener must be gone even when its handler throws; otherwise the next Notify would throw
  // again and count a third call.
  U::ListenerAtOnce("once", [&] {
    ++calls;
    throw std::runtime_error("no");
  });
  EXPECT_THROW(zq_EventManager::Notify("once"), std::runtime_error);
  zq_EventManager::Notify("once");
  EXPECT_EQ(calls, 2);
}

TEST(EventBus, AnObserverTellsWhatHasChangedSinceItsLastLook) {
  struct Purse {
    int gold = 0;
    std::string owner;
    int twice() const { return 2 * gold; }
  };
  // Name() forms the event name, "purse" giving "purse:valueChanged". Fields and const methods can
  // both be observed, so a derived value such as twice is reported too.
  struct PurseObserver : Observer<Purse> {
    explicit PurseObserver(const Ptr<Purse>& purse) : Observer(purse) {
      Observe("gold", &Purse::gold);
      Observe("owner", &Purse::owner);
      Observe("twice", &Purse::twice);
    }
    std::string Name() const override { return "purse"; }
  };
  const auto purse = Ptr<Purse>::New();
  PurseObserver observer(purse);
  std::vector<std::string> changed;
  U::L("purse:valueChanged", [&](const std::vector<Any>& args) {
    EXPECT_EQ(args.at(0).value<Ptr<Purse>>(), purse);
    changed.push_back(args.at(1).value<std::string>());
  });
  // Nothing has changed yet, so this look reports nothing. Setting gold to 3 then moves twice from
  // 0 to 6, and both are reported in the order they were registered.
  observer.Refresh();
  purse->gold = 3;
  observer.Refresh();
  purse->owner = "Lin";
  observer.Refresh();
  EXPECT_THAT(changed, ElementsAre("gold", "twice", "owner"));
}

TEST(EventBus, TextsAsNumbers) {
  // Blanks around a number are ignored, and a text without a number gives 0 instead of an
  // exception.
  EXPECT_EQ(U::i2s(" 12 "), 12);
  EXPECT_EQ(U::i2s("abc"), 0);
  EXPECT_EQ(U::i2s(""), 0);
}

}  // namespace
}  // namespace game
