// The base of all requests and replies of the game server. A request's text is JSON; beside it stands what the request
// pipeline needs: how long to wait for the reply and what to do without one.
#pragma once

#include "core/Callbacks.h"
#include "net/transport/wire/Catalogue.h"
#include "net/transport/wire/TextMessage.h"

namespace game {

// The named arguments of a request: `{{"fid", id}, {"lv", 3}}`. The server tells none (nullptr) from an empty map.
class Arguments {
 public:
  using Values = Map<std::string, Any>;

  Arguments(std::nullptr_t = nullptr) {}
  Arguments(Values values) : m_values(std::move(values)) {}
  Arguments(std::initializer_list<Values::Item> values) : m_values(values) {}

  const std::optional<Values>& values() const { return m_values; }

 private:
  std::optional<Values> m_values;
};

}  // namespace game

namespace game::proto {

ENUM(ReqState, No, Ing)
enum class Repeat { No, Once, UntilAnswered };

class SPBase : public TextMessage {
 public:
  using Reply = SPBase;

  SPBase() = default;
  explicit SPBase(std::span<const std::uint8_t> body) : TextMessage(body) {}

  ReqState EReqState = ReqState::No;  // Ing while the reply is awaited
  float Wait1Time = 1;                // after so many seconds the waiting sign shows
  int TOT = 0;                        // how often the time has run out
  Repeat repeat = Repeat::No;         // when no answer comes
  DATA_TYPE Type = DATA_TYPE::Coming;

  // Of an empty reply that goes with a request: called with the result's two texts, or with the whole text.
  ActionGeneric<std::vector<Any>> Act;
  ActionGeneric<std::string> ActS;
  // Called once in place of Act when the request ends without success: refused, unanswered, never sent. What was locked
  // for the request is given back here. It gets the server's state, 0 without an answer.
  ActionGeneric<int> ActFail;

  NetWait ENetWait() const { return _eNetWait; }
  void WaitUnseen() { _eNetWait = NetWait::No; }  // nothing locks the screen, and nobody is told of a lost reply
  bool IsSilent_b() const { return _eNetWait == NetWait::No || _eNetWait == NetWait::While_Silent; }
  // After so many seconds the wait ends.
  float Wait2Time() const { return _Wait2Time + 5 * static_cast<float>(TOT); }
  void AddTOT() { ++TOT; }
  void ResetTOT() { TOT = 0; }

  // The request's text for the server. The first form also tells when the request was made.
  // Named arguments can stand in `main` too.
  std::string CreateReqM(DATA_TYPE type, const Arguments& dic, const Any& main, int i);
  std::string CreateReqM(DATA_TYPE type, int i);
  std::string CreateReqM(DATA_TYPE type, const std::vector<int>& list);
  std::string CreateReqM(DATA_TYPE type);

  void Leaves();  // to be called whenever it is sent
  bool HasLeft() const { return m_left != 0; }
  // Marks the text, once, as sent again.
  bool RePack();
  // What it asks for, whenever that is and whether or not it is sent again.
  std::string Wish() const;

  const ClassType& Class() const override { return ClassOf<SPBase>(); }

 protected:
  explicit SPBase(const RequestRow& row) : Wait1Time(row.wait1), _eNetWait(row.wait), _Wait2Time(row.wait2) {}

  NetWait _eNetWait = NetWait::While_NotSilent;
  float _Wait2Time = 6;
  std::int64_t m_left = 0;  // for the first time, in Unix seconds of the server's clock
  FIELDS(SPBase, Type)
};

}  // namespace game::proto
