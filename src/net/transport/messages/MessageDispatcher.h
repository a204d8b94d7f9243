// One callback for each message id; a new one replaces the old.
#pragma once

#include "engine/callback.h"
#include "net/transport/wire/Sproto.h"

namespace game {

// Gets the message, or none for an event of the connection.
using MessageCallback = Callback<void(Ptr<SprotoTypeBase>)>;

class MessageDispatcher {
 public:
  void Add(std::uint32_t msgid, const MessageCallback& callback) { _msgCallbacks.Set(msgid, callback); }
  void Remove(std::uint32_t msgid, const MessageCallback& callback) {
    if (MessageCallback* callbacks = _msgCallbacks.get(msgid)) *callbacks -= callback;
  }
  // The entry stays, empty.
  void RemoveByID(std::uint32_t msgid) {
    if (MessageCallback* callbacks = _msgCallbacks.get(msgid)) *callbacks = nullptr;
  }
  void Invoke(std::uint32_t msgid, const Ptr<SprotoTypeBase>& msg) const {
    const MessageCallback callbacks = _msgCallbacks.value(msgid);  // it may replace itself
    callbacks(msg);
  }
  bool IsExist(std::uint32_t msgid) const { return _msgCallbacks.contains(msgid); }
  int Count() const { return static_cast<int>(_msgCallbacks.size()); }

 private:
  Map<std::uint32_t, MessageCallback> _msgCallbacks;
};

}  // namespace game
