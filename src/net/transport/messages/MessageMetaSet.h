// The message classes by their ids, types and names, and how each is made from what arrives.
#pragma once

#include <span>
#include <typeindex>

#include "core/Singletons.h"
#include "net/transport/wire/Sproto.h"

namespace game {

class NetworkPeer;

struct MessageMeta {
  using Maker = Ptr<SprotoTypeBase> (*)(std::span<const std::uint8_t> body);

  MessageMeta(std::string_view name, const std::type_info& type, Maker make = nullptr);

  std::string name;  // "proto.ReqHeartBeat"
  std::uint32_t id;
  std::type_index type;
  Maker make;  // null for what is only sent
};

class MessageMetaSet {
 public:
  // What is given when nothing is found.
  static const MessageMeta& NullMeta();

  // Registers the classes of this namespace; only "proto" has any.
  MessageMetaSet& Scan(std::string_view NameSpace);
  // Throws when the type is there already.
  void RegisterMessage(const MessageMeta& meta);

  const MessageMeta& GetByID(std::uint32_t id) const;
  const MessageMeta& GetByType(const std::type_info& type) const;
  template <class T>
  const MessageMeta& GetByType() const {
    return GetByType(typeid(T));
  }
  const MessageMeta& GetByName(std::string_view name) const;
  std::vector<std::uint32_t> ids() const { return _idmap.keys(); }

 private:
  Map<std::uint32_t, MessageMeta> _idmap;
  Map<std::type_index, const MessageMeta*> _typemap;
  Map<std::string, const MessageMeta*> _namemap;
};

class PeerManager : public SingleTon<PeerManager> {
 public:
  PeerManager() { MsgMeta.Scan("proto"); }

  MessageMetaSet MsgMeta;
  // The peer of this name on the main camera, made when missing.
  static Ref<NetworkPeer> Get(std::string_view name);
};

}  // namespace game
