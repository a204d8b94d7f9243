/*
 * Runs two small trials at the start of a scene and keeps the testers' switches. TestSwitchS reads
 * its file once on creation and then looks up the chosen fish every tick. The switches are static
 * and can be read without an instance, but they hold their defaults until ReadFile has run.
 */
#include "debug/scenes/smallScripts.h"

#include "core/JSONObject.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "fishing/round/scene/FishManagerS.h"
#include "ui/mask/View_Masks.h"

namespace game {

REGISTER(TestEtc, Component)
REGISTER(TestChatScene, Component)
REGISTER(TestSwitchS, Component)

void TestEtc::OnStarted() { View_Masks::LockCircleTime(1); }

void TestChatScene::OnStarted() {
  // Two decimals round this to 0.00.
  constexpr double almostNothing = 3.14e-7;
  Log::Info(Text::Format("cos90 = 0  ,{0:F2}", {almostNothing}));
}

// --- TestSwitchS

Ref<TestSwitchS> TestSwitchS::Instance() { return _instance ? _instance : Node::New("TestObject")->Add<TestSwitchS>(); }

void TestSwitchS::OnCreated() {
  // Instance() makes a node only while this is empty. A component created later takes the place of
  // an earlier one.
  _instance = this;
  ReadFile();
}

// What isn't there or can't be read changes nothing.
void TestSwitchS::ReadFile() {
  const auto text = Files::ReadText(Resources::dataFolder() + "/TempFiles/TestFiles/TestSwitch.txt");
  if (!text) return;
  const JSONObject file(*text);
  // Once the file is read, a switch that it doesn't name is off, even bTestFishing, which is on by
  // default. Only the number 1 turns one on.
  const auto isOn = [&file](const char* name) {
    return file[name].type() != JSONObject::Type::EMPTY && file[name].n() == 1;
  };
  bTestOn = isOn("bTestOn");
  bTestFishID = isOn("bTestFishID");
  bTestSuccessFishing = isOn("bTestSuccessFishing");
  bTestFishing = isOn("bTestFishing");
  const std::vector<JSONObject> casts = file.GetList("Cast");
  // Only the first entry of the list counts; an empty list leaves the factor alone.
  if (!casts.empty()) m_fCastFactor = casts.front()["fFactor"].f();
}

// While there are no fish, or when FishIdx lies outside the list, the last id stays.
void TestSwitchS::UpdateFishID() {
  if (zq_GameData::ListFish.empty()) return;
  const std::vector<std::string> fish = FishManagerS::Instance().GetFishList();
  const auto index = static_cast<std::size_t>(FishIdx);
  if (FishIdx >= 0 && index < fish.size()) m_strFishID = fish[index];
}

std::string TestSwitchS::GetFilePath() { return Resources::dataFolder() + "/FishingData.txt"; }

// Reads the whole file and writes it back one line longer, so each call costs more as the file
// grows. A missing file starts as empty.
void TestSwitchS::WriteAssertFile(std::string_view text) {
  Files::Write(GetFilePath(), Files::ReadText(GetFilePath()).value_or("") + std::string(text) + "\n");
}

}  // namespace game
