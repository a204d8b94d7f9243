// Each package of the game from its real start to its end, against the stand-in of its store's SDK: the player logs in,
// buys jewels, and leaves, by taps alone. What the SDK has to hear stands in the files of tests/platform/stores, and
// that is all that a store needs:
//
//   const PackageTest vivo({
//       .name = "vivo",
//       .start = {"login[]"},
//       .purchase = {R"(pay["ORDER","Jewel_01_Android","6.00 pack of jewels","600"])"},
//       .leaving = {"exit[]"},
//   });
//
// "sync" stands before a call at the device's other entry. ORDER is the order's number, PLAYER the player's, URL the
// address that hears of payments, ADDRESS the device's, TIME the time, and NONCE what is new each time. `./test
// Packages.vivo` runs it.
#pragma once

#include <string>
#include <vector>

#include "fishing/FishingScene.h"

namespace game {

struct Package {
  const char* name = "";
  const char* java = "com.pelagor.cast.invoke.Invoke";
  bool (*choosing)() = nullptr;            // what the player has to tap before he is in
  std::vector<std::string> start = {};     // calls until he is in the harbour
  bool logsInElsewhere = false;            // he has an account without a call to the store
  std::vector<std::string> purchase = {};  // none: the package sells nothing
  bool (*paying)() = nullptr;              // what he has to tap before the store asks for the money
  std::vector<std::string> leaving = {};   // on the way out, after he has stayed once
};

// For tests of a store's own troubles too.
class Packages : public StartedGame {
 protected:
  bool Begin(const Package& package);  // in the harbour
  // What the SDK has heard since the last question.
  std::vector<std::string> Calls() const;
  // The back key, and the answer to what it brings.
  static bool Leave(bool really);
  static int Jewels();

  void FromTheStartToTheEnd(const Package& package);

 private:
  std::string m_java;
};

struct PackageTest {
  PackageTest(const Package& package);
};

}  // namespace game
