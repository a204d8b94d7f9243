/*
 * Builds the table of protocol messages and finds or makes the peers that use it. AllMessages
 * turns requests.inc into entries, Scan registers those of one namespace in three maps, and the
 * lookups answer from these, with the null entry for a miss. An id is the hash of the full name,
 * so renaming a class changes the id it travels under.
 */
#include "net/transport/messages/MessageMetaSet.h"

#include <stdexcept>

#include "core/Debugger.h"
#include "engine/camera.h"
#include "net/transport/NetworkPeer.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/wire/StringUtility.h"

namespace game {

namespace {

template <class T>
Ptr<SprotoTypeBase> Receive(std::span<const std::uint8_t> body) {
  // Replies take the bytes in their constructor, which lets CastReply act on arrival only. Other
  // classes are made empty and then filled by init.
  if constexpr (std::is_constructible_v<T, std::span<const std::uint8_t>>) {
    return Ptr<T>::New(body);
  } else {
    const auto message = Ptr<T>::New();
    message->init(body);
    return message;
  }
}

const std::vector<MessageMeta>& AllMessages() {
  using namespace proto;
  // Built once, on the first call. A request gets no maker, its reply gets one, and an OWN_REQUEST
  // with an empty reply adds the request alone.
  static const std::vector<MessageMeta> all = {
#define SENT(message) MessageMeta("proto." #message, typeid(message)),
#define RECEIVED(message) MessageMeta("proto." #message, typeid(message), &Receive<message>),
#define RECEIVED_IF_ANY(...) __VA_OPT__(RECEIVED(__VA_ARGS__))
#define REQUEST(request, reply, code, form, wait, wait1, wait2) SENT(request) RECEIVED(reply)
#define OWN_REQUEST(request, reply, code, wait, wait1, wait2) SENT(request) RECEIVED_IF_ANY(reply)
#include "net/transport/wire/requests.inc"
      RECEIVED(SPBase) RECEIVED(ResCommon) RECEIVED(LoginREQ) RECEIVED(LoginACK) RECEIVED(RegisterEntry)
          RECEIVED(PeerConnected) RECEIVED(PeerDisconnected) RECEIVED(PeerConnectError) RECEIVED(PeerSendError)
              RECEIVED(PeerRecvError) RECEIVED(RouteConnected) RECEIVED(RouteDisconnected) RECEIVED(RouteConnectError)
                  RECEIVED(RouteSendError) RECEIVED(RouteRecvError)};
  return all;
}

const MessageMeta& Found(const MessageMeta* meta) { return meta ? *meta : MessageMetaSet::NullMeta(); }

}  // namespace

MessageMeta::MessageMeta(std::string_view name, const std::type_info& type, Maker make)
    : name(name), id(StringUtility::Hash(name)), type(type), make(make) {}

const MessageMeta& MessageMetaSet::NullMeta() {
  // Its type is no message class, so comparing types exposes a miss.
  static const MessageMeta none("MessageMeta", typeid(MessageMeta));
  return none;
}

MessageMetaSet& MessageMetaSet::Scan(std::string_view NameSpace) {
  for (const MessageMeta& meta : AllMessages()) {
    // Compares the part before the first dot: "proto.ReqLogin" gives "proto".
    if (meta.name.substr(0, meta.name.find('.')) == NameSpace) RegisterMessage(meta);
  }
  return *this;
}

void MessageMetaSet::RegisterMessage(const MessageMeta& meta) {
  // Two different names with the same hash are refused as well, and so is scanning a namespace
  // twice.
  if (_typemap.contains(meta.type) || _idmap.contains(meta.id)) throw std::runtime_error("重复的消息ID");
  // The map by id owns the entries and the other two point into it, so an entry must keep its
  // place while more are added.
  const MessageMeta& entry = _idmap.Add(meta.id, meta);
  _typemap.Add(entry.type, &entry);
  _namemap.Add(entry.name, &entry);
}

const MessageMeta& MessageMetaSet::GetByID(std::uint32_t id) const { return Found(_idmap.get(id)); }
const MessageMeta& MessageMetaSet::GetByType(const std::type_info& type) const { return Found(_typemap.value(type)); }
const MessageMeta& MessageMetaSet::GetByName(std::string_view name) const { return Found(_namemap.value(name)); }

// The first peer of that name wins. A new one is only named here, not connected; without a main
// camera the result is null.
Ref<NetworkPeer> PeerManager::Get(std::string_view name) {
  const Ref<Camera> camera = Camera::Main();
  if (!camera) {
    Debugger::LogError("NetworkPeer 必须在主摄像机上");
    return nullptr;
  }
  for (const Ref<NetworkPeer>& peer : camera->node()->GetAll<NetworkPeer>()) {
    if (peer->Name == name) return peer;
  }
  const Ref<NetworkPeer> peer = camera->node()->Add<NetworkPeer>();
  peer->Name = name;
  return peer;
}

}  // namespace game
