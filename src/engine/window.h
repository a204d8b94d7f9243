// The game's window: shows the picture of each frame and hands on what the player and the system do.
#pragma once

#include <string>

namespace engine {

struct Canvas;

struct Window {
  // As large as the screen allows, upright. False, and logged, where there is no display.
  static bool Open(const std::string& title);
  static bool isOpen();
  // Frames, 60 a second, until the game or the player ends it.
  static void Run();
  static inline bool isHalfRate = false;  // only 30 a second, which spares the battery
  // One such frame without waiting for its time.
  static void Step(float seconds);
  static void Close();
  // The last frame; null while there is no window.
  static const Canvas* picture();
};

}  // namespace engine
