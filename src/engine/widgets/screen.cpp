#include <algorithm>
#include <cmath>

#include "engine/widgets.h"

namespace engine {

namespace {

int pixelsX = static_cast<int>(Screen::Width), pixelsY = static_cast<int>(Screen::Height);
float unitsY = Screen::Height, light = 1, white = 0;
float narrowest = 0;  // units that the interface has been laid out for; it can't follow below
bool isOn = true;

}  // namespace

int Screen::pixelWidth() { return pixelsX; }
int Screen::pixelHeight() { return pixelsY; }

// A window that has become narrower than the interface is filled in part, and the rest is bars above and below.
void Screen::Resize(int pixelWidth, int pixelHeight) {
  pixelsX = std::max(pixelWidth, 1);
  pixelsY = std::max(pixelHeight, 1);
  if (width() < narrowest) {
    pixelsY = std::max(static_cast<int>(std::lround(static_cast<float>(pixelsX) * unitsY / narrowest)), 1);
  }
}

float Screen::height() { return unitsY; }
void Screen::height(float units) {
  unitsY = units > 1 ? units : 1;
  narrowest = std::min(width(), Width);
}
float Screen::width() { return unitsY * static_cast<float>(pixelsX) / static_cast<float>(pixelsY); }

Vec2 Screen::ToUnits(Vec2 pixels) { return (pixels - Vec2(pixelsX, pixelsY) * 0.5F) * UnitsPerPixel(); }
Vec2 Screen::ToPixels(Vec2 units) { return units / UnitsPerPixel() + Vec2(pixelsX, pixelsY) * 0.5F; }

bool Screen::on() { return isOn; }
void Screen::on(bool on) { isOn = on; }
float Screen::brightness() { return light; }
void Screen::brightness(float brightness) { light = Math::Clamp01(brightness); }
float Screen::whiteness() { return white; }
void Screen::whiteness(float whiteness) { white = Math::Clamp01(whiteness); }

}  // namespace engine
