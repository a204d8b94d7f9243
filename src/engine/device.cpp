/*
 * Answers questions about the machine, preferring what the program was given over what the system
 * says. The installation's id lives in a file in the data folder, and a frame step repeats a
 * failed write. Vibrations, quitting and opened addresses are reported through onLeave. Without a
 * real window the clipboard stays inside the program and no address is opened.
 */
#include "engine/device.h"

#include <SDL_clipboard.h>
#include <SDL_misc.h>
#include <SDL_video.h>

#include <algorithm>
#include <cstdlib>
#include <map>
#include <optional>
#include <random>

#include "engine/frame.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/text.h"

namespace engine {

namespace {

// The optional ones fall back to the machine while unset. The others are not asked of it and start
// with the values here.
struct Answers {
  std::optional<std::string> model, language;
  std::optional<std::int64_t> freeMegabytes;
  Network network = Network::Local;
  Vec3 tilt{0, -1, 0};
  std::string clipboard;
};

Answers& Given() {
  static Answers& answers = *new Answers;
  return answers;
}

std::string MachineModel() {
  const auto name = Files::ReadText("/sys/devices/virtual/dmi/id/product_name");
  const std::string_view trimmed = Text::Trim(name ? *name : "");
  // Used when the file is missing or blank.
  return trimmed.empty() ? "PC" : std::string(trimmed);
}

// By the start of the locale's name.
const std::pair<std::string_view, const char*> kLanguages[] = {
    {"zh_TW", "ChineseTraditional"},
    {"zh_HK", "ChineseTraditional"},
    {"zh", "ChineseSimplified"},
    {"id", "Indonesian"},
    {"ja", "Japanese"},
    {"ko", "Korean"},
    {"fr", "French"},
    {"de", "German"},
    {"es", "Spanish"},
    {"pt", "Portuguese"},
    {"ru", "Russian"},
};

std::string MachineLanguage() {
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* value = std::getenv(variable);
    if (!value || !*value) continue;
    for (const auto& [start, language] : kLanguages) {
      // The first match wins, so the longer names must stay before "zh": "zh_TW.UTF-8" is
      // Traditional, while "zh_CN" falls through to Simplified.
      if (std::string_view(value).starts_with(start)) return language;
    }
    // The first variable that is set decides, even if its language is not listed: LC_ALL=it_IT
    // with LANG=de_DE gives English.
    break;
  }
  return "English";
}

std::string NewId() {
  std::random_device chance;
  std::string id;
  // 32 hexadecimal digits of 4 bits each make 128 random bits.
  for (int i = 0; i < 32; ++i) id += "0123456789abcdef"[chance() % 16];
  return id;
}

// Players are found again by it. A full disk may get room while they play, so it is tried again until it is kept.
struct Identity {
  std::string id, folder;
  // True at first, so that KeepSoon writes nothing before id() has made an id.
  bool isKept = true;
  float waited = 0;

  std::string file() const { return folder + "/device"; }
  void Keep() { isKept = Files::Write(file(), id); }
};

Identity& Own() {
  static Identity& own = *new Identity;
  return own;
}

void KeepSoon(float seconds) {
  Identity& own = Own();
  if (own.isKept) return;
  own.waited += seconds;
  // Adds up the time so that a full disk is tried about once a second and not in every frame.
  if (own.waited < 1) return;
  own.waited = 0;
  own.Keep();
}
const JoinFrame step(Phase::Input, &KeepSoon);

// Whether a player sits in front of a window.
bool HasWindow() {
  // Null while SDL's video is not running; the two names are its drivers that show nothing.
  const char* driver = SDL_GetCurrentVideoDriver();
  return driver && std::string_view(driver) != "dummy" && std::string_view(driver) != "offscreen";
}

}  // namespace

// Set up at compile time, so static objects of other files can already use it while the program
// starts.
constinit Callback<void(std::string)> Device::onLeave;

std::string Device::model() { return Given().model ? *Given().model : MachineModel(); }
void Device::model(std::string name) { Given().model = std::move(name); }

std::string Device::id() {
  Identity& own = Own();
  // The id belongs to its data folder. When that changes, the id there is read or a new one made.
  if (!own.id.empty() && own.folder == Resources::dataFolder()) return own.id;
  own.folder = Resources::dataFolder();
  const auto kept = Files::ReadText(own.file());
  own.id = Text::Trim(kept ? *kept : "");
  // A blank file counts as no id and is overwritten.
  own.isKept = !own.id.empty();
  if (own.isKept) return own.id;
  own.id = NewId();
  own.Keep();
  // The new id is still returned and holds for this run. KeepSoon goes on trying without logging
  // here again.
  if (!own.isKept) Log::Error(own.file() + ": cannot be written");
  return own.id;
}

std::string Device::language() { return Given().language ? *Given().language : MachineLanguage(); }
void Device::language(std::string name) { Given().language = std::move(name); }
Network Device::network() { return Given().network; }
void Device::network(Network network) { Given().network = network; }

std::int64_t Device::freeMegabytes() {
  if (Given().freeMegabytes) return *Given().freeMegabytes;
  // On a first run the folder may not exist yet, so it is made before its disk is asked.
  Files::MakeFolder(Resources::dataFolder());
  return Files::FreeMegabytes(Resources::dataFolder());
}
void Device::freeMegabytes(std::int64_t megabytes) { Given().freeMegabytes = megabytes; }

Vec3 Device::tilt() { return Given().tilt; }
void Device::tilt(Vec3 tilt) { Given().tilt = tilt; }

std::string Device::clipboard() {
  if (!HasWindow()) return Given().clipboard;
  // SDL hands over memory that must go back through SDL_free; the returned string is a copy.
  const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), &SDL_free);
  return text ? text.get() : "";
}

void Device::clipboard(std::string_view text) {
  Given().clipboard = text;
  // Passes the kept copy because SDL needs a terminating zero, which a string_view does not
  // promise.
  if (HasWindow()) SDL_SetClipboardText(Given().clipboard.c_str());
}

void Device::Vibrate(int milliseconds) { onLeave("vibrate " + std::to_string(milliseconds)); }
void Device::Vibrate(const std::vector<int>& milliseconds) {
  std::string text = "vibrate";
  // {100, 200} becomes "vibrate 100 200", a wait of 100 and then a vibration of 200.
  for (const int each : milliseconds) text += " " + std::to_string(each);
  onLeave(text);
}

void Device::Quit() {
  // Listeners hear of it before the quit is handed to the main thread.
  onLeave("quit");
  Frame::OnMain(&Frame::Quit);
}

bool Device::OpenAddress(std::string_view address) {
  const std::string small = Text::Lower(address);
  const bool isKnown = small.starts_with("http://") || small.starts_with("https://") || small.starts_with("market://");
  // Refuses spaces and control characters. The unsigned type matters: as signed chars, bytes from
  // 0x80 up would be negative and be refused too.
  const bool isClean = std::ranges::all_of(address, [](unsigned char c) { return c > ' ' && c != 0x7F; });
  if (!isKnown || !isClean) {
    Log::Error("This address is not opened: " + std::string(address));
    return false;
  }
  onLeave("open " + std::string(address));
  // Without a window the report alone counts as success. With one, the result is SDL's, where 0
  // means it worked.
  return !HasWindow() || SDL_OpenURL(std::string(address).c_str()) == 0;
}

}  // namespace engine
