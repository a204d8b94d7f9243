// The game's window: shows the picture of each frame and hands on what the player and the system do.
#pragma once

#include <string>

namespace engine {

struct Canvas;

struct Window {
  // As large as the screen allows, upright. False, and logged, where there is no display.
  static bool Open(const std::string& title);
  static bool isOpen();
  // Frames until the game or the player ends it.
  static void Run();
  // So many a second; fewer spare the battery. Rules that count frames run slower then.
  static inline int rate = 60;
  // One such frame without waiting for its time.
  static void Step(float seconds);
  static void Close();
  // The last frame; null while there is no window.
  static const Canvas* picture();
};

}  // namespace engine
