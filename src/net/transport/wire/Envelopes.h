// The JSON texts inside the messages: what asks, and what answers.
#pragma once

#include "net/transport/wire/DATA_TYPE.h"

namespace game {
using namespace engine;

// Who asks.
struct RequestOne {
  int UID = 0;
  int ChannelID = 0;
  int ApkVer = 0;
  std::optional<std::string> RegInfo;
  FIELDS(RequestOne, UID, ChannelID, ApkVer, RegInfo)
};

struct RequestM {
  int Code = 0;  // a DATA_TYPE
  Ptr<RequestOne> BaseInfo;
  Any MainArg;
  int I = 0;
  std::int64_t TS = 0;  // when it was made, in Unix seconds; not all requests tell
  std::optional<Map<std::string, Any>> SubArg;
  std::optional<std::vector<int>> LI;
  FIELDS(RequestM, Code, BaseInfo, MainArg, I, TS, SubArg, LI)
};

struct ResMsg {
  int State = 0;  // 1: success
  std::optional<std::vector<Any>> ArgO;
  std::vector<std::string> Texts() const;  // of ArgO
  FIELDS(ResMsg, State, ArgO)
};

ENUM(DATA_OPERATOR, Add = 1, Minus, Update, Remove)

// One result: as a rule the feature's reply record as JSON, and a second text.
struct DataType {
  DATA_TYPE T = DATA_TYPE::Coming;
  DATA_OPERATOR Op = DATA_OPERATOR::Update;
  std::string Arg1, Arg2;
  FIELDS(DataType, T, Op, Arg1, Arg2)
};

struct ResponseM {
  std::string Code;
  Ptr<ResMsg> Msg;
  std::vector<DataType> Result;
  FIELDS(ResponseM, Code, Msg, Result)
};

// The reply record of requests that only tell whether it worked; 1: done.
struct RespCom {
  int t1 = 0;
  FIELDS(RespCom, t1)
};

// Replies travel as Base64 of their gzipped JSON. What is neither throws.
struct ReplyText {
  static std::string Wrap(std::string_view json);
  static std::string Unwrap(std::string_view data);
};

}  // namespace game
