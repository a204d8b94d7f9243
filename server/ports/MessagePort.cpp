/*
 * Turns bytes into messages and answers into packets, and plays the troubles that strike on the
 * way. Received feeds the client's reader, and Read takes out each whole packet, asks the
 * troubles, lets the derived port Take it and sends the reply. Everything goes out through Send,
 * which numbers the packets of a client and queues them while pieces are waiting. A client's state
 * lasts from Joined to Left.
 */
#include "server/ports/MessagePort.h"

#include "engine/log.h"

namespace game::server {

void MessagePort::Received(int client, std::span<const std::uint8_t> bytes) {
  // Whatever is thrown while reading costs this client his connection, and no one else's.
  if (!Log::Guard("client " + std::to_string(client), [&] { Read(client, bytes); })) Drop(client);
}

void MessagePort::Read(int client, std::span<const std::uint8_t> bytes) {
  m_clients.at(client).reader.Add(bytes);
  // Looked up anew in each round, since handling a message may have dropped the client and his
  // reader with him.
  while (Client* sender = m_clients.get(client)) {
    const std::optional<Packet> packet = sender->reader.Next();
    if (!packet) return;
    const RequestRow* request = Catalogue::Find(packet->MsgID);
    if (!request) throw std::runtime_error("there is no message " + std::to_string(packet->MsgID));
    const TextMessage message(SprotoPack::unpack(packet->Body));
    const Trouble trouble = m_troubles.Meet(request->name);
    // Before Take, so the message has no effect at all.
    if (trouble.kind == TroubleKind::close) return Drop(client);
    std::optional<TextMessage> reply = Take(client, *request, message.Data(), trouble);
    // Some get lost or come late, so each says what it answers.
    if (reply && reply->DA().empty()) reply->DA(std::to_string(packet->Tag));
    if (reply && *request->reply) Reply(client, *request, *reply, trouble);
    // A slow reply calls Answered itself once it is sent, or pushes would overtake it.
    if (trouble.kind != TroubleKind::slow) Answered();
  }
}

void MessagePort::Reply(int client, const RequestRow& request, const TextMessage& message, const Trouble& trouble) {
  if (trouble.kind == TroubleKind::silent) return;
  if (trouble.kind == TroubleKind::slow) {
    // The number is in milliseconds: 1500 waits 1.5 seconds. The message is copied, but the row is
    // only referred to and has to outlive the timer.
    return m_timers.After(trouble.number / 1000.0, [=, this, &request] {
      Send(client, request.reply, message);
      Answered();
    });
  }
  // Skips a number: after 4 the reply goes out as 6.
  if (trouble.kind == TroubleKind::tag) ++m_clients.at(client).tag;
  Send(client, request.reply, message, trouble.kind == TroubleKind::split);
}

void MessagePort::Send(int client, std::string_view messageClass, const TextMessage& message, bool inPieces) {
  Client* receiver = m_clients.get(client);
  if (!receiver) return;
  Bytes frame;
  WritePacket(frame, ++receiver->tag, Catalogue::MessageId(messageClass), SprotoPack::pack(message.encode()));
  // With pieces still waiting a whole frame has to queue too, or it would land in the middle of
  // another.
  if (!inPieces && receiver->pieces.empty()) return m_sockets.Send(client, frame);

  const bool isFirst = receiver->pieces.empty();
  // In the middle of the header, behind it, and in the middle of the message.
  std::size_t start = 0;
  for (const std::size_t end : {std::size_t{3}, PacketHeader::Length, (PacketHeader::Length + frame.size()) / 2}) {
    if (!inPieces || end >= frame.size()) break;
    receiver->pieces.emplace_back(frame.begin() + static_cast<int>(start), frame.begin() + static_cast<int>(end));
    start = end;
  }
  receiver->pieces.emplace_back(frame.begin() + static_cast<int>(start), frame.end());
  // A queue that wasn't empty has a timer running, which will come to these as well.
  if (isFirst) SendPieces(client);
}

// One at a time: without pauses the network would join them again.
void MessagePort::SendPieces(int client) {
  Client* receiver = m_clients.get(client);
  if (!receiver || receiver->pieces.empty()) return;
  m_sockets.Send(client, receiver->pieces.front());
  receiver->pieces.pop_front();
  m_timers.After(0.02, [=, this] { SendPieces(client); });
}

// Left is virtual, so a derived port forgets the client too. Timers still to come find no client
// and do nothing.
void MessagePort::Drop(int client) {
  m_sockets.Drop(client);
  // The sockets don't tell of those that were dropped.
  Left(client);
}

}  // namespace game::server
