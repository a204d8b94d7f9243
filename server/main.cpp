// The local game server as a program. With the game's command behind its options it starts the game too, in an
// environment that tells where the server is, and ends with it.
#include <fcntl.h>
#include <sys/file.h>
#include <sys/prctl.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <system_error>
#include <thread>

#include "engine/log.h"
#include "engine/system/files.h"
#include "engine/system/log_file.h"
#include "engine/text.h"
#include "server/GameServer.h"

namespace {

using namespace engine;
using game::server::GameServer;

constexpr const char* Usage = R"(fishing-server [options] [-- game arguments]
  --players FOLDER   where the players are kept (default: fishing/players in the user's data folder)
  --throw-away       keeps players and the game's own data in a new folder that goes when the server ends
  --one-of-each      gives players all gear, skins, effects, loans and coupons to try, at their first login
  --tables FILE      the data tables
  --board FOLDER     notices.json and activities.json, which are read at each login
  --address ADDRESS  where to listen (default: 127.0.0.1); another one only in a network that you trust
  --port PORT        of the game server; 0, the default, takes a free one
  --route PORT       the game asks a route server at this port first
  --control PORT     takes orders for tests at this port of this machine
)";

// Whether a route server is wanted is kept apart from its port, because 0 is a valid port there
// and means a free one.
struct Arguments {
  game::server::Options server;
  bool throwAway = false, route = false;
  std::vector<std::string> game;  // the command
};

// Gives nothing for words that it can't use, and main then prints the usage and ends with 2. The
// maps point into the result, so each value goes straight to its place.
std::optional<Arguments> Read(std::vector<std::string> words) {
  Arguments read;
  game::server::Options& server = read.server;
  const Map<std::string, std::string*> texts = {{"--players", &server.players},
                                                {"--tables", &server.tables},
                                                {"--board", &server.board},
                                                {"--address", &server.address}};
  const Map<std::string, int*> ports = {
      {"--port", &server.gamePort}, {"--route", &server.routePort}, {"--control", &server.controlPort}};
  for (std::size_t i = 0; i < words.size(); ++i) {
    const std::string& option = words[i];
    // All that follows belongs to the game, even words that look like options of the server.
    if (option == "--") {
      read.game.assign(words.begin() + static_cast<std::ptrdiff_t>(i) + 1, words.end());
      break;
    }
    if (option == "--throw-away" || option == "--one-of-each") {
      (option == "--throw-away" ? read.throwAway : server.oneOfEach) = true;
      continue;
    }
    // Every option but the two switches takes a value, so the next word is used up here. One that
    // stands last without its value is refused.
    if (++i == words.size()) return {};
    if (std::string* const text = texts.value(option)) {
      *text = words[i];
      continue;
    }
    int* const port = ports.value(option);
    const auto number = Text::ToInt(words[i]);
    // An unknown option ends up here too, as it has no port to set. "--port 70000" and "--port
    // abc" are refused alike.
    if (!port || !number || *number < 0 || *number > 65535) return {};
    *port = static_cast<int>(*number);
    // Added to what was there, so that a later "--port" doesn't take back an earlier "--route".
    read.route |= option == "--route";
  }
  return read;
}

// As the game finds its own.
std::string DataHome() {
  const auto variable = [](const char* name) -> std::string {
    const char* value = std::getenv(name);
    return value ? value : "";
  };
  const std::string data = variable("XDG_DATA_HOME"), home = variable("HOME");
  // Only an absolute path counts, as the rules for this variable demand; a relative one is passed
  // over as if it weren't set.
  if (data.starts_with('/')) return data;
  return home.empty() ? "/tmp" : home + "/.local/share";
}

// One server at a time writes a folder. The one before may still be saving.
void Lock(const std::string& folder) {
  std::error_code failure;
  // A failure isn't thrown yet: if the folder can't be used, opening the file fails as well, and
  // the first cause is told there.
  std::filesystem::create_directories(folder, failure);
  // Never closed, since the lock lasts as long as the file is open, which is until the program
  // ends. O_CLOEXEC keeps the game from inheriting it and holding the folder after the server has
  // gone. The file itself may stay: its being there locks nothing.
  const int file = ::open((folder + "/lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
  if (file < 0) {
    if (!failure) failure = {errno, std::generic_category()};
    throw std::system_error(failure, "no players can be kept in " + folder);
  }
  // 50 tries with 100 ms between them give the other server about five seconds to finish.
  for (int tries = 0; tries < 50; ++tries) {
    if (::flock(file, LOCK_EX | LOCK_NB) == 0) return;
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
  }
  throw std::runtime_error("another game is open with the players in " + folder);
}

using Environment = Map<std::string, std::string>;

// Gives its process number.
pid_t Start(const std::vector<std::string>& game, const Environment& environment) {
  std::vector<char*> words;
  // The pointers lead into the strings of the command, which have to outlive the call; execvp
  // wants a null pointer at the end.
  for (const std::string& word : game) words.push_back(const_cast<char*>(word.c_str()));
  words.push_back(nullptr);
  const pid_t started = ::fork();
  // The server leaves here, with the number or with -1 when fork has failed; only the new process
  // goes on.
  if (started != 0) return started;
  ::prctl(PR_SET_PDEATHSIG, SIGKILL);  // should the server be killed
  // The server ignores this signal, and an ignored signal stays ignored through exec, so the game
  // would inherit that.
  std::signal(SIGPIPE, SIG_DFL);
  for (const auto& [name, value] : environment) ::setenv(name.c_str(), value.c_str(), 1);
  ::execvp(words[0], words.data());
  // Reached only when the game couldn't be started. 127 is what shells give for this, and _exit
  // leaves alone the exit handlers and buffers copied from the server.
  std::perror(words[0]);
  ::_exit(127);
}

// Never freed: a signal may still come while the program ends.
GameServer* running = nullptr;
// 0 while no game runs. The signal handler, the watching thread and the main thread all use it.
std::atomic<pid_t> playing = 0;

// Whoever ends the server ends the game, and that ends the server.
void End(int signal) {
  // With a game the server doesn't stop yet: the signal is passed on, and the watching thread in
  // Serve stops the server once the game has ended.
  if (playing > 0) {
    ::kill(playing, signal);
  } else {
    running->Stop();
  }
}

// Gives the program's status: the game's, if there is one.
int Serve(const Arguments& arguments, Environment environment) {
  // Made first, because the ports that the environment names are known only when the server has
  // taken them.
  running = new GameServer(arguments.server);
  const auto at = [&](int port) { return arguments.server.address + ":" + std::to_string(port); };
  // The game is told one of the two: with a route server it gets that address alone and not the
  // game server's.
  if (arguments.route) {
    environment.Set("FISHING_ROUTE", at(running->routePort()));
  } else {
    environment.Set("FISHING_SERVER", at(running->gamePort()));
  }
  environment.Set("FISHING_NOTICE", at(running->noticePort()));
  environment.Set("FISHING_PAY", running->payAddress());
  if (running->controlPort() > 0) {
    environment.Set("FISHING_CONTROL", "127.0.0.1:" + std::to_string(running->controlPort()));
  }
  std::atomic<int> status = 0;
  if (arguments.game.empty()) {
    for (const auto& [name, value] : environment) std::printf("%s=%s\n", name.c_str(), value.c_str());
    // Run doesn't return for a long time, and what is printed into a pipe would lie in the buffer
    // until then.
    std::fflush(stdout);
  } else {
    // Started from the main thread on purpose: the signal asked for with PR_SET_PDEATHSIG comes
    // when the thread that forked ends, and this one lasts as long as the program.
    playing = Start(arguments.game, environment);
    if (playing < 0) throw std::system_error(errno, std::generic_category(), "the game can't be started");
  }
  // Set only now, since End needs both the server and the number of the game.
  for (const int signal : {SIGINT, SIGTERM, SIGHUP}) std::signal(signal, End);
  std::thread watch([&status] {
    int ended = 0;
    if (playing == 0) return;
    while (::waitpid(playing, &ended, 0) < 0 && errno == EINTR) continue;
    // Once waited for, the number may go to another process, so signals must no longer be sent to
    // it. From here on End stops the server instead.
    playing = 0;
    // As shells reckon it: a game that ends with 3 gives 3, one ended by SIGTERM, which is 15,
    // gives 143.
    status = WIFEXITED(ended) ? WEXITSTATUS(ended) : 128 + WTERMSIG(ended);
    // No shell tells of it, since it isn't the shell's own child.
    if (WIFSIGNALED(ended)) Log::Error(std::string("The game was ended: ") + ::strsignal(WTERMSIG(ended)));
    running->Stop();
  });
  running->Run();
  // The thread writes into status, which lies in this function, so it has to be done before the
  // function returns.
  watch.join();
  return status;
}

}  // namespace

int main(int count, char** words) {
  auto arguments = Read({words + 1, words + count});
  if (!arguments) {
    std::fputs(Usage, stderr);
    return 2;
  }
  // Writing to a connection that the other side has closed then gives an error instead of ending
  // the server.
  std::signal(SIGPIPE, SIG_IGN);
  ::umask(077);  // what players and stores entrust to us is nobody else's
  arguments->server.smallTalk = true;
  Environment environment;
  std::string home = DataHome();
  if (arguments->throwAway) {
    home = Files::NewTemporaryFolder();
    // The game gets the same folder for its own data, so that both go together at the end.
    environment.Set("XDG_DATA_HOME", home);
  }
  std::string& players = arguments->server.players;
  // A folder named with --players goes before this one, also beside --throw-away.
  if (players.empty()) players = home + "/fishing/players";
  // Stays 1 when something throws below, such as a folder that another server holds.
  int status = 1;
  Log::Guard("server", [&] {
    // Before the server is made, since that already reads the folder.
    Lock(players);
    // Beside a game, whose log is kept in the same way.
    if (!arguments->game.empty()) {
      KeepLog(home + "/fishing/server.log", std::ranges::count(arguments->game, std::string("--log")) > 0);
    }
    status = Serve(*arguments, environment);
  });
  if (arguments->throwAway) Files::Delete(home);
  return status;
}
