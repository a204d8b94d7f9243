// Requests a second at the local game server, one after the other; see "Echo" in transport_bench.cpp for the limit.
#include <benchmark/benchmark.h>

#include "tests/server/client.h"

namespace game::server {
namespace {

template <class Ask>
void Measure(benchmark::State& state, Ask ask) {
  const std::string folder = Files::NewTemporaryFolder();
  {
    RunningServer server(folder);
    PlainClient client(server.port());
    client.LogIn();
    for (auto _ : state) benchmark::DoNotOptimize(ask(client));
  }
  state.SetItemsProcessed(state.iterations());
  Files::Delete(folder);
}

void HeartBeat(benchmark::State& state) {
  Measure(state, [](PlainClient& client) { return client.Ask(requests::ReqHeartBeat, ""); });
}
void Setting(benchmark::State& state) {
  Measure(state, [](PlainClient& client) { return client.Call(requests::ReqSetting, {{"music", "1"}}).Result.size(); });
}
void LogIn(benchmark::State& state) {
  Measure(state, [](PlainClient& client) { return client.LogIn({1001, 1, {}}).UID; });
}
BENCHMARK(HeartBeat)->UseRealTime();
BENCHMARK(Setting)->UseRealTime();
BENCHMARK(LogIn)->UseRealTime();

}  // namespace
}  // namespace game::server
