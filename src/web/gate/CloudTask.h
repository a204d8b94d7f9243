// What the HTTP gate posts: an address, headers, a body, and what runs at the end.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "net/transport/wire/DATA_TYPE.h"

namespace game {

ENUM(ResultCode, Success, Err, TimeOut, Title, ErrStartGame, ErrNet, SerMaintain, ErrParam)

struct ApiType {
  NESTED_ENUM(Protocol, A, One, M, U, Zip)
  static std::string ApiUrlDic(Protocol protocol);
};

struct CloudURLS {
  static inline std::string Local;  // the service's address, with "/" at its end
};

struct CloudArgS {
  // Where requests of this kind go; nothing when the gate does not carry them.
  static std::optional<std::string> UrlDic(DATA_TYPE type);
  // For accounts elsewhere: "huawei", "bindqq", "bindwc" and "bindwb".
  static std::optional<std::string> UrlDicB(std::string_view type);
};

struct CloudTask {
  ApiType::Protocol Protocol = ApiType::Protocol::M;
  DATA_TYPE type = DATA_TYPE::Coming;
  Map<std::string, std::string> Header;
  std::string Body;
  ActionGeneric<ResultCode> ActSuccess, ActFailure;

  std::optional<std::string> Url() const;
  // The answer's JSON, which may come gzipped; empty when it is neither.
  static std::string ResponseText(const Bytes& answer);
};

// About an account elsewhere.
struct UserTask {
  std::string type;
  std::optional<std::string> Url() const;
};

}  // namespace game
