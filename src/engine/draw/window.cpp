#include "engine/window.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <string_view>
#include <utility>

#include "engine/device.h"
#include "engine/draw/painter.h"
#include "engine/frame.h"
#include "engine/log.h"
#include "engine/motion/bounds.h"
#include "engine/mouse.h"
#include "engine/order.h"
#include "engine/scene_events.h"
#include "engine/sound.h"
#include "engine/time.h"
#include "engine/touch.h"
#include "engine/widgets.h"

namespace engine {

namespace {

struct Shown {
  SDL_Window* window = nullptr;
  bool isStale = true;  // the system wants to see the picture again
  draw::Painter painter;
  bool isPressed = false;  // the left button
  Ref<InputField> field;   // for which the device's keyboard is there
};

Shown& Get() {
  static Shown& shown = *new Shown;
  return shown;
}

// Where the picture stands in the window, which may be higher.
SDL_Rect PictureBox() {
  int width = 0, height = 0;
  SDL_GetWindowSize(Get().window, &width, &height);
  return {0, (height - Screen::pixelHeight()) / 2, Screen::pixelWidth(), Screen::pixelHeight()};
}

// Touches count from the lower left corner.
Vec2 Place(float x, float y) { return {x, static_cast<float>(Screen::pixelHeight() + PictureBox().y) - y}; }

void HandleFinger(const SDL_TouchFingerEvent& event) {
  const SDL_Rect box = PictureBox();
  const Vec2 place = Place(event.x * static_cast<float>(box.w), event.y * static_cast<float>(box.h + 2 * box.y));
  const SDL_FingerID finger = event.fingerId + 1;  // 0 is the mouse, which may be used beside them
  if (event.type == SDL_FINGERDOWN) Touch::Press(place, finger);
  if (event.type == SDL_FINGERMOTION) Touch::Move(place, finger);
  if (event.type == SDL_FINGERUP) Touch::Release(place, finger);
}

// How the device is held: upright, on one side, or flat.
struct Tilt {
  SDL_Keycode key;
  Vec3 tilt;
};
constexpr Tilt kTilts[] = {
    {SDLK_UP, {0, -1, 0}}, {SDLK_LEFT, {-1, 0, 0}}, {SDLK_RIGHT, {1, 0, 0}}, {SDLK_DOWN, {0, 0, -1}}};

void HoldButton(const SDL_MouseButtonEvent& event) {
  constexpr std::pair<int, Mouse::Button> buttons[] = {
      {SDL_BUTTON_LEFT, Mouse::Left}, {SDL_BUTTON_RIGHT, Mouse::Right}, {SDL_BUTTON_MIDDLE, Mouse::Middle}};
  for (const auto& [number, button] : buttons) {
    if (event.button == number) Mouse::Hold(button, event.state == SDL_PRESSED);
  }
}

void HandleButton(const SDL_MouseButtonEvent& event) {
  HoldButton(event);
  if (event.button != SDL_BUTTON_LEFT) return;
  const Vec2 place = Place(static_cast<float>(event.x), static_cast<float>(event.y));
  const bool presses = event.type == SDL_MOUSEBUTTONDOWN;
  // After LiftAll SDL tells only the end of the next press.
  if (presses || !Get().isPressed) Touch::Press(place);
  if (!presses) Touch::Release(place);
  Get().isPressed = presses;
}

// A window that is gone doesn't hear that the player lets go.
void LiftAll() {
  Touch::CancelFingers();
  Touch::CancelMouse();
  for (const Mouse::Button button : {Mouse::Left, Mouse::Right, Mouse::Middle}) Mouse::Hold(button, false);
  Get().isPressed = false;
}

void HandleKey(const SDL_KeyboardEvent& event) {
  const SDL_Keycode key = event.keysym.sym;
  for (const Tilt& one : kTilts) {
    if (one.key == key) Device::tilt(one.tilt);
  }
  if (key == SDLK_BACKSPACE) Touch::EraseTyped();
  if (event.repeat) return;
  if (key == SDLK_ESCAPE || key == SDLK_AC_BACK) Touch::PressBack();
  if (key == SDLK_RETURN || key == SDLK_KP_ENTER) Touch::SubmitTyped();
  if (key == SDLK_a && event.keysym.mod & KMOD_CTRL) Touch::SelectTyped();
  if (key == SDLK_v && event.keysym.mod & KMOD_CTRL) {
    char* text = SDL_GetClipboardText();
    if (text) Touch::Type(text);
    SDL_free(text);
  }
}

void HandleWindow(const SDL_WindowEvent& event) {
  switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
      Touch::CancelFingers();  // places count from the lower edge, and to turn the device is no flick
      Screen::Resize(event.data1, event.data2);
      break;
    case SDL_WINDOWEVENT_EXPOSED:
      Get().isStale = true;
      break;
    case SDL_WINDOWEVENT_FOCUS_GAINED:
    case SDL_WINDOWEVENT_FOCUS_LOST:
      // The system may have taken them for itself, and not tell when they go.
      if (event.event == SDL_WINDOWEVENT_FOCUS_LOST) Touch::CancelFingers();
      Frame::Focus(event.event == SDL_WINDOWEVENT_FOCUS_GAINED);
      break;
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_RESTORED:
      if (event.event == SDL_WINDOWEVENT_MINIMIZED) LiftAll();
      Frame::Pause(event.event == SDL_WINDOWEVENT_MINIMIZED);
      Sound::muted(event.event == SDL_WINDOWEVENT_MINIMIZED);
      break;
    default:
      break;
  }
}

void Handle(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT:
      Frame::Quit();
      break;
    case SDL_WINDOWEVENT:
      HandleWindow(event.window);
      break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      HandleButton(event.button);
      break;
    case SDL_MOUSEMOTION:
      Mouse::Move(Place(static_cast<float>(event.motion.x), static_cast<float>(event.motion.y)));
      if (event.motion.state & SDL_BUTTON_LMASK) {
        Touch::Move(Place(static_cast<float>(event.motion.x), static_cast<float>(event.motion.y)));
      }
      break;
    case SDL_MOUSEWHEEL: {
      int x = 0, y = 0;
      SDL_GetMouseState(&x, &y);
      Mouse::Wheel(event.wheel.preciseY);
      Touch::Wheel(Place(static_cast<float>(x), static_cast<float>(y)), event.wheel.preciseY);
      break;
    }
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
      HandleFinger(event.tfinger);
      break;
    case SDL_KEYDOWN:
      HandleKey(event.key);
      break;
    case SDL_TEXTINPUT:
      Touch::Type(event.text.text);
      break;
    default:
      break;
  }
}

// In the window: an input method offers its words beside it.
SDL_Rect BoxOf(const Node& node) {
  const Bounds box = Bounds::Of(node);
  const auto pixels = [&node](Vec2 corner) { return Screen::ToPixels(Vec2(node.ToWorld(Vec3(corner, 0)))); };
  const Vec2 low = pixels(box.low), high = pixels(box.high), size = high - low, place = Place(low.x, high.y);
  return {static_cast<int>(place.x), static_cast<int>(place.y), static_cast<int>(size.x), static_cast<int>(size.y)};
}

// The device's keyboard comes and goes with the field that is typed into, and what an input method has begun goes too.
void OfferKeyboard() {
  const Ref<InputField> field = InputField::Selected();
  const bool isSame = std::exchange(Get().field, field) == field;
  if (isSame && SDL_IsTextInputActive() == static_cast<bool>(field)) return;
  SDL_StopTextInput();
  if (!field) return;
  const SDL_Rect box = BoxOf(*field->node());
  SDL_SetTextInputRect(&box);
  SDL_StartTextInput();
}

void Present(Shown& shown) {
  SDL_Surface* const screen = SDL_GetWindowSurface(shown.window);
  if (!screen) return;
  const Canvas& canvas = shown.painter.canvas();
  SDL_Surface* const picture =
      SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(canvas.pixels.data()), canvas.width, canvas.height,
                                         32, canvas.width * 4, SDL_PIXELFORMAT_ABGR8888);
  SDL_SetSurfaceBlendMode(picture, SDL_BLENDMODE_NONE);
  SDL_Rect box = PictureBox();
  if (box.y > 0) SDL_FillRect(screen, nullptr, 0);
  SDL_BlitSurface(picture, nullptr, screen, &box);
  SDL_FreeSurface(picture);
  SDL_UpdateWindowSurface(shown.window);
}

void Draw(float) {
  for (const PanelDraw& panel : DrawOrder()) {
    for (const WidgetDraw& draw : panel.widgets) draw.widget->BeforeDraw();
  }
  Shown& shown = Get();
  if (!shown.window) return;
  if (SceneEvents::IsLeaving()) return;  // the last picture stays
  if (SDL_GetWindowFlags(shown.window) & SDL_WINDOW_MINIMIZED) return;
  if (!shown.painter.Paint() && !shown.isStale) return;
  shown.isStale = false;
  Present(shown);
}

const JoinFrame drawing(Phase::Drawing, &Draw);

}  // namespace

bool Window::Open(const std::string& title) {
  Shown& shown = Get();
  if (shown.window) return true;
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");      // an input method shows by itself what isn't a word yet
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // who comes back to a fight presses the reel at once
  SDL_Rect desk{0, 0, 640, 1136};
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
    Log::Error(std::string("No window can be opened: ") + SDL_GetError());
    return false;
  }
  // Without a display SDL would go on with pictures that nobody sees.
  if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") && !SDL_GetHint(SDL_HINT_VIDEODRIVER)) {
    Log::Error("No window can be opened: there is no display");
    return false;
  }
  // X takes the picture without a graphics driver, which would have to be loaded; Wayland doesn't.
  if (SDL_GetCurrentVideoDriver() == std::string_view("x11")) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
  SDL_GetDisplayUsableBounds(0, &desk);
  const int height = std::min(static_cast<int>(Screen::Height), desk.h * 9 / 10);
  const int width = static_cast<int>(std::lround(static_cast<float>(height) * Screen::Width / Screen::Height));
  shown.window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                  SDL_WINDOW_RESIZABLE);
  if (!shown.window || !SDL_GetWindowSurface(shown.window)) {
    Log::Error(std::string("No window can be opened: ") + SDL_GetError());
    Close();
    return false;
  }
  Screen::Resize(width, height);
  return true;
}

bool Window::isOpen() { return Get().window != nullptr; }

const Canvas* Window::picture() {
  const Canvas& canvas = Get().painter.canvas();
  return isOpen() && canvas.width > 0 ? &canvas : nullptr;
}

void Window::Step(float seconds) {
  for (SDL_Event event; SDL_PollEvent(&event);) Handle(event);
  constexpr int zoomKeys = KMOD_LALT | KMOD_LCTRL;
  Mouse::HoldZoomKeys((SDL_GetModState() & zoomKeys) == zoomKeys);
  Frame::Step(seconds);
  OfferKeyboard();
}

void Window::Run() {
  const double frequency = static_cast<double>(SDL_GetPerformanceFrequency());
  const auto now = [frequency] { return static_cast<double>(SDL_GetPerformanceCounter()) / frequency; };
  double last = now(), due = last;
  while (isOpen() && !Frame::quitting()) {
    const double started = now();
    Step(static_cast<float>(started - last));
    last = started;
    // A late frame does not make the following ones hurry.
    due = std::max(due + 1.0 / rate, now());
    const double rest = due - now();
    if (rest > 0) SDL_Delay(static_cast<Uint32>(rest * 1000));
  }
}

void Window::Close() {
  Shown& shown = Get();
  if (shown.window) SDL_DestroyWindow(shown.window);
  shown.window = nullptr;
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

}  // namespace engine
