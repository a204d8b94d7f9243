// A request of 200 bytes and a login reply of 20 KB on their way through the codec, beside plain copying; and requests
// a second over a connection on this machine, beside an echo of the same bytes.
#include <benchmark/benchmark.h>

#include <array>
#include <thread>

#include "engine/math.h"
#include "engine/system/socket.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/wire/Packet.h"

namespace game {
namespace {

// Like the JSON of a request, or the Base64 of a reply: no zeros.
TextMessage Message(const benchmark::State& state) {
  std::string text(static_cast<std::size_t>(state.range(0)), ' ');
  // Gives the 64 characters from '0' to 'o' in a mixed order, as 7 and 64 have no common factor:
  // '0', '7', '>' and so on.
  for (std::size_t i = 0; i < text.size(); ++i) text[i] = static_cast<char>('0' + i * 7 % 64);
  return TextMessage(text);
}

template <class Step>
void Measure(benchmark::State& state, Step step) {
  for (auto _ : state) benchmark::DoNotOptimize(step());
  // Counts the length of the text, not of the encoded or packed bytes, so the rates of the
  // different steps can be compared.
  state.SetBytesProcessed(state.iterations() * state.range(0));
}

void Copy(benchmark::State& state) {
  const Bytes bytes = Message(state).encode();
  Measure(state, [&] { return Bytes(bytes); });
}
void Encode(benchmark::State& state) {
  const TextMessage message = Message(state);
  Measure(state, [&] { return message.encode(); });
}
void Pack(benchmark::State& state) {
  const Bytes bytes = Message(state).encode();
  Measure(state, [&] { return SprotoPack::pack(bytes); });
}
void Unpack(benchmark::State& state) {
  // Packed before the loop, so that just the unpacking is timed.
  const Bytes bytes = SprotoPack::pack(Message(state).encode());
  Measure(state, [&] { return SprotoPack::unpack(bytes); });
}
void Decode(benchmark::State& state) {
  const Bytes bytes = Message(state).encode();
  Measure(state, [&] { return TextMessage(bytes).Data().size(); });
}
BENCHMARK(Copy)->Arg(200)->Arg(20'000);
BENCHMARK(Encode)->Arg(200)->Arg(20'000);
BENCHMARK(Pack)->Arg(200)->Arg(20'000);
BENCHMARK(Unpack)->Arg(200)->Arg(20'000);
BENCHMARK(Decode)->Arg(200)->Arg(20'000);

// Sends back what comes, as it is or read and written anew.
template <bool asMessages>
void RoundTrip(benchmark::State& state) {
  Listener listener;
  std::thread server([&] {
    const auto client = listener.Accept();
    std::array<std::uint8_t, 8192> piece;
    PacketReader reader;
    Bytes frame;
    std::uint16_t tag = 0;
    // A count of 0 means that the other side has closed; it ends the loop and with it the thread.
    while (const std::size_t count = client->Receive(piece)) {
      const auto bytes = std::span(piece).first(count);
      if (!asMessages) {
        client->Send(bytes);
        continue;
      }
      // A text of 20,000 bytes doesn't fit into a piece of 8,192, so the reader gathers pieces
      // until a packet is whole. One piece may also complete several packets, hence the inner
      // loop.
      reader.Add(bytes);
      while (const auto packet = reader.Next()) {
        const TextMessage message(SprotoPack::unpack(packet->Body));
        WritePacket(frame, ++tag, packet->MsgID, SprotoPack::pack(message.encode()));
        client->Send(frame);
      }
    }
  });
  Socket socket;
  socket.Connect(*Address::Parse("127.0.0.1"), listener.port());
  const TextMessage request = Message(state);
  std::array<std::uint8_t, 8192> piece;
  PacketReader reader;
  Bytes frame;
  std::uint16_t tag = 0;
  const auto wait = [&] {
    while (true) {
      reader.Add(std::span(piece).first(socket.Receive(piece)));
      if (auto packet = reader.Next()) return *packet;
    }
  };
  // The echo sends these same bytes in each pass, so writing them stays outside its time; a
  // request writes its frame anew.
  WritePacket(frame, 1, 1, SprotoPack::pack(request.encode()));
  for (auto _ : state) {
    if (asMessages) {
      // The tag has 16 bits and goes from 65,535 back to 0 in a long run.
      WritePacket(frame, ++tag, 1, SprotoPack::pack(request.encode()));
      socket.Send(frame);
      benchmark::DoNotOptimize(TextMessage(SprotoPack::unpack(wait().Body)).Data().size());
    } else {
      socket.Send(frame);
      // An echo has no packets to look for: the reply is complete when as many bytes have come
      // back as were sent.
      for (std::size_t left = frame.size(); left > 0;) left -= socket.Receive(piece);
    }
  }
  state.SetItemsProcessed(state.iterations());
  // Close before joining: the server's thread waits in Receive until the connection ends, so the
  // other order would wait forever. The join must also come before the listener, which the thread
  // uses, goes out of scope.
  socket.Close();
  server.join();
}
// Measured by the clock on the wall, since the processor time of this thread leaves out the
// server's thread and the waiting for it.
BENCHMARK(RoundTrip<false>)->Name("Echo")->Arg(200)->Arg(20'000)->UseRealTime();
BENCHMARK(RoundTrip<true>)->Name("Request")->Arg(200)->Arg(20'000)->UseRealTime();

}  // namespace
}  // namespace game
