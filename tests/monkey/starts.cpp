// The game's starts: the first one, those that follow, and those of a new program.
#include <sys/resource.h>
#include <unistd.h>

#include <cstdlib>
#include <iostream>
#include <sstream>

#include "engine/fields.h"
#include "monkey/Monkey.h"

namespace game {

// What a new program has to know to go on where the last one ended.
struct Journey {
  std::string server, data, moment, random;
  double seconds = 0;
  std::vector<std::string> story;
  Map<std::string, int> taps;
  FIELDS(Journey, server, data, moment, random, seconds, story, taps)
};

namespace {

constexpr const char* kGoesOn = "MONKEY_GOES_ON";  // names the file of a journey

Ptr<Journey> TakeUp() {
  const char* const file = std::getenv(kGoesOn);
  const Ptr<Journey> journey = file ? FromJson<Journey>(Files::ReadText(file).value()) : nullptr;
  if (!journey) return nullptr;
  ::unsetenv(kGoesOn);
  Files::Delete(file);
  // In place of this program's own folder, which goes with it.
  Files::Delete(Resources::dataFolder());
  Files::Rename(journey->data, Resources::dataFolder());
  return journey;
}

}  // namespace

Monkey::Monkey(unsigned seed)
    : m_journey(TakeUp()), m_random(seed), m_host(seed, m_journey ? m_journey->server : Files::NewTemporaryFolder()) {
  Random::Seed(seed);
  if (!m_journey) return;
  std::istringstream(m_journey->random) >> m_random;
  m_seconds = m_journey->seconds;
  m_story = {m_journey->story.begin(), m_journey->story.end()};
  m_taps = m_journey->taps;
}

void Monkey::StartAnew() {
  if (HasFailure()) return;  // that would be forgotten
  m_host.Stop();
  std::ostringstream random;
  random << m_random;
  const Journey journey{m_host.folder(),
                        Resources::dataFolder(),
                        DateTime::UtcNow().Text("yyyy-MM-dd HH:mm:ss"),
                        random.str(),
                        m_seconds,
                        {m_story.begin(), m_story.end()},
                        m_taps};
  const std::string file = Files::NewTemporaryFolder() + "/journey.json";
  rlimit limit{};
  ::getrlimit(RLIMIT_FSIZE, &limit);
  FillDisk(false);
  Files::Write(file, ToJson(journey));
  ::setrlimit(RLIMIT_FSIZE, &limit);
  ::setenv(kGoesOn, file.c_str(), 1);
  const ::testing::TestInfo& test = *::testing::UnitTest::GetInstance()->current_test_info();
  const std::string only = std::string("--gtest_filter=") + test.test_suite_name() + "." + test.name();
  std::cout << std::flush;
  ::execl("/proc/self/exe", "fishing-tests", only.c_str(), "--gtest_brief=1", nullptr);
  throw std::runtime_error("no new program can be started");
}

void Monkey::Begin(const std::string& save, const char* moment) {
  Clock::Hold(DateTime::Parse(m_journey ? m_journey->moment : moment).value());
  if (!m_journey && !save.empty()) m_host.Order("player " + save);
  m_host.Order(R"(login {"AorBTutRace":1})");  // no lesson on races, which leads him away
  Resources::assets(SOURCE_DIR "/assets");
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(m_host.port()));
  if (!m_journey) return Open();
  Scene::Load("Start");  // and whatever comes to his mind then
  Frames(1);
}

void Monkey::Close() {
  for (const Ref<Node>& root : Node::Roots()) Destroy(root);
  drive::Frames();
}

void Monkey::Open() {
  Scene::Load("Start");
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain" || FishingScene::IsReady(); }));
  Play(4);
  for (int windows = 0; windows < 20 && Scene::active() == "UIMain" && !IsHome(); ++windows) StepBack(), Play(2);
}

}  // namespace game
