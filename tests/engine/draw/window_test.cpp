/*
 * Feeds made-up SDL events to an engine window on SDL's dummy video driver and checks what a
 * button, the touch state and the clock make of them. Events are only queued by `Send`; the
 * `Window::Step` that follows takes them in, so a check has to come after a step. It is one long
 * test in which the click counts add up, so its parts depend on their order.
 */
#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include "engine/frame.h"
#include "engine/time.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "engine/window.h"

namespace game {
using namespace engine;
namespace {

class Heard : public Component {
 public:
  int clicks = 0, focus = 0;
  void OnClick() override { ++clicks; }
  // One number tells both ways apart: 1 for each gain and 100 for each loss, so 101 means one of
  // each.
  void OnFocusChanged(bool focused) override { focus += focused ? 1 : 100; }
};

void Send(std::uint32_t type, const std::function<void(SDL_Event&)>& fill) {
  SDL_Event event = {};
  event.type = type;
  fill(event);
  SDL_PushEvent(&event);
}

TEST(Windows, HandOnWhatThePlayerDoes) {
  // Has to be set before the window opens, as SDL picks its video driver then; no display is
  // needed.
  SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "dummy", SDL_HINT_OVERRIDE);
  ASSERT_TRUE(Window::Open("test"));
  const Ref<Node> root = Node::New("root");
  root->Add<Panel>();
  const Ref<Node> button = Node::New("button", root);
  button->Add<Widget>()->size({40, 40});
  button->localPosition({0, 200, 0});
  button->Add<BoxCollider>();
  const Ref<Heard> heard = button->Add<Heard>();
  SDL_Window* const window = SDL_GetWindowFromID(1);
  // Takes places as fractions of the window and asks for its size each time, since the test
  // resizes it.
  const auto mouse = [window](std::uint32_t type, float x, float y) {
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    Send(type, [&](SDL_Event& event) {
      event.button.button = SDL_BUTTON_LEFT;
      event.button.x = static_cast<int>(x * static_cast<float>(width));
      event.button.y = static_cast<int>(y * static_cast<float>(height));
    });
    Window::Step(Time::StandardFrame);
  };
  const auto click = [&mouse](float x, float y) {
    mouse(SDL_MOUSEBUTTONDOWN, x, y);
    mouse(SDL_MOUSEBUTTONUP, x, y);
  };
  const float above = 0.5F - 200 / Screen::Height;  // windows count from the top
  // The mirrored place below the middle comes first: a click there would count if y ran the wrong
  // way.
  click(0.5F, 1 - above);
  EXPECT_EQ(heard->clicks, 0);
  click(0.5F, above);
  EXPECT_EQ(heard->clicks, 1);

  // Narrower than the interface was laid out for, the window shows all of it between two bars.
  Screen::height(Screen::Height);
  SDL_SetWindowSize(window, 320, 1136);
  Window::Step(Time::StandardFrame);
  EXPECT_EQ(320, Screen::pixelWidth());
  EXPECT_EQ(568, Screen::pixelHeight());
  click(0.5F, above);
  EXPECT_EQ(heard->clicks, 1);
  // At half scale the button's 200 units are 100 of the window's 1136 pixels above the middle.
  click(0.5F, 0.5F - 100.0F / 1136);
  EXPECT_EQ(heard->clicks, 2);
  SDL_SetWindowSize(window, 900, 600);
  Window::Step(Time::StandardFrame);
  EXPECT_EQ(600, Screen::pixelHeight());

  // Minimised with the button down: SDL tells neither that it is let go nor that it is pressed the next time.
  const auto tell = [](SDL_WindowEventID what) {
    Send(SDL_WINDOWEVENT, [what](SDL_Event& event) { event.window.event = static_cast<std::uint8_t>(what); });
    Window::Step(Time::StandardFrame);
  };
  mouse(SDL_MOUSEBUTTONDOWN, 0.5F, 0.9F);
  EXPECT_TRUE(Touch::isDown());
  tell(SDL_WINDOWEVENT_MINIMIZED);
  EXPECT_FALSE(Touch::isDown());
  const double left = Time::game();
  Window::Step(Time::StandardFrame);
  EXPECT_EQ(left, Time::game());
  tell(SDL_WINDOWEVENT_RESTORED);
  EXPECT_LT(left, Time::game());
  // No press was told, yet this release has to count as a whole click.
  mouse(SDL_MOUSEBUTTONUP, 0.5F, above);
  EXPECT_EQ(heard->clicks, 3);

  // The system takes a finger for a gesture of its own, and never tells that it goes.
  const auto finger = [](std::uint32_t type, SDL_FingerID id, float y) {
    Send(type, [&](SDL_Event& event) {
      event.tfinger.fingerId = id;
      event.tfinger.x = 0.5F;
      event.tfinger.y = y;
    });
    Window::Step(Time::StandardFrame);
  };
  finger(SDL_FINGERDOWN, 70, above);
  tell(SDL_WINDOWEVENT_FOCUS_LOST);
  EXPECT_GE(heard->focus, 100);
  EXPECT_FALSE(Touch::isDown());
  EXPECT_EQ(heard->clicks, 3);
  finger(SDL_FINGERDOWN, 71, above);
  // A mouse click elsewhere while finger 71 is down must not take its press away.
  click(0.5F, 0.9F);
  finger(SDL_FINGERUP, 71, above);
  EXPECT_EQ(heard->clicks, 4);

  // The device's keyboard is there only for a field that is typed into.
  EXPECT_FALSE(SDL_IsTextInputActive());
  const Ref<InputField> field = button->Add<InputField>();
  field->Select();
  Window::Step(Time::StandardFrame);
  EXPECT_TRUE(SDL_IsTextInputActive());
  Destroy(field);
  Window::Step(Time::StandardFrame);
  EXPECT_FALSE(SDL_IsTextInputActive());

  Send(SDL_KEYDOWN, [](SDL_Event& event) { event.key.keysym.sym = SDLK_ESCAPE; });
  Window::Step(Time::StandardFrame);
  EXPECT_TRUE(Touch::backPressed());
  // Queued before `Run`, which would otherwise have nothing to end its loop.
  Send(SDL_QUIT, [](SDL_Event&) {});
  Window::Run();
  EXPECT_TRUE(Frame::quitting());
  Window::Close();
}

}  // namespace
}  // namespace game
