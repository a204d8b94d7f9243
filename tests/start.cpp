#include <gtest/gtest.h>

#include <cstdlib>
#include <iostream>

#include "engine/system/files.h"
#include "engine/testing.h"
#include "tests/seed.h"

namespace {

using engine::LogKind;

// All temporary folders lie in one, which goes at the end.
struct TemporaryFiles {
  TemporaryFiles() { ::setenv("TMPDIR", folder.c_str(), 1); }
  ~TemporaryFiles() { engine::Files::Delete(folder); }
  const std::string folder = engine::Files::NewTemporaryFolder();
};
const TemporaryFiles temporaryFiles;

const engine::drive::Session session;
const bool isSeeded = (engine::Random::Seed(game::Seed()), true);

// What the game logged, and what stood in a tap's way, is mostly the reason why a test fails; its seed plays it again.
struct Reasons : testing::EmptyTestEventListener {
  void OnTestEnd(const testing::TestInfo& test) override {
    if (!test.result()->Failed()) return;
    std::cout << "SEED=" << game::Seed() << "\n";
    for (const LogKind kind : {LogKind::Warning, LogKind::Error}) {
      for (const std::string& line : engine::drive::Lines(kind)) std::cout << "logged: " << line << "\n";
    }
  }
};
const bool isListening = (testing::UnitTest::GetInstance()->listeners().Append(new Reasons), true);

}  // namespace
