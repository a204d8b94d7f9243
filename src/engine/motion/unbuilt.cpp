/*
 * Defines the methods of scroll views, layouts, tweens, clip players, animators and particles
 * without motion or placement behind them. Calls that ask for work or an answer mostly go to
 * NOT_BUILT(), chained setters hand back the same object, and hooks such as OnShown, Tick and
 * LateTick are empty, so they do not reach NOT_BUILT() themselves. TweenPart and its kinds are
 * defined in tween_part.cpp as well, so one program can link only one of the two.
 */
#include "engine/clip.h"
#include "engine/log.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace engine {

// The second name is the base class. The entries matter even where the methods are empty:
// Node::MakeCopy leaves a component out of a copy, with an error in the log, when its class is not
// registered.
REGISTER(Layout, Component)
REGISTER(Grid, Layout)
REGISTER(Table, Layout)
REGISTER(TweenPart, Component)
REGISTER(TweenPosition, TweenPart)
REGISTER(TweenScale, TweenPart)
REGISTER(TweenRotation, TweenPart)
REGISTER(TweenAlpha, TweenPart)
REGISTER(TweenColor, TweenPart)
REGISTER(TweenFill, TweenPart)
REGISTER(TweenSize, TweenPart)
REGISTER(ClipPlayer, Component)
REGISTER(StateAnimator, Component)
REGISTER(Particles, Component)

Ref<Panel> ScrollView::panel() const { return NOT_BUILT(); }
void ScrollView::MoveBy(Vec2) { NOT_BUILT(); }
void ScrollView::Reset() { NOT_BUILT(); }
void ScrollView::SpringTo(Vec3, float, Callback<void()>) { NOT_BUILT(); }
void ScrollView::StopSpring() { NOT_BUILT(); }
Vec4 ScrollView::ContentBounds() const { return NOT_BUILT(); }
float ScrollView::value() const { return NOT_BUILT(); }
void ScrollView::value(float) { NOT_BUILT(); }
void ScrollView::Press(bool) { NOT_BUILT(); }
void ScrollView::Drag(Vec2) { NOT_BUILT(); }
// Empty, unlike the calls around it, so a ScrollView gets through its frames without reaching
// NOT_BUILT().
void ScrollView::LateTick() {}
void DragRelay::OnPress(bool) { NOT_BUILT(); }
void DragRelay::OnDrag(Vec2) { NOT_BUILT(); }
Ref<ScrollView> DragRelay::Target() { return NOT_BUILT(); }
void Layout::Reposition() { NOT_BUILT(); }
void Layout::OnStarted() {}
void Layout::LateTick() {}
void Grid::Place(const std::vector<Ref<Node>>&) { NOT_BUILT(); }
void Table::Place(const std::vector<Ref<Node>>&) { NOT_BUILT(); }

float Eased(Ease, float t) { return t; }
// Completes the type with no members. tween_state.h defines the same struct in full, so including
// it here would be a redefinition.
struct Tween::State {};
// In all three overloads the parameters have no names because nothing reads them: the getter and
// the setter are dropped without being called, and the value they stand for is left alone.
Tween Tween::To(Ref<Tracked>, std::function<float()>, std::function<void(float)>, float, float) { return NOT_BUILT(); }
Tween Tween::To(Ref<Tracked>, std::function<Vec3()>, std::function<void(Vec3)>, Vec3, float) { return NOT_BUILT(); }
Tween Tween::To(Ref<Tracked>, std::function<Color()>, std::function<void(Color)>, Color, float) { return NOT_BUILT(); }
Tween Tween::Move(Ref<Node>, Vec3, float) { return NOT_BUILT(); }
Tween Tween::MoveX(Ref<Node>, float, float) { return NOT_BUILT(); }
Tween Tween::MoveY(Ref<Node>, float, float) { return NOT_BUILT(); }
Tween Tween::MoveZ(Ref<Node>, float, float) { return NOT_BUILT(); }
Tween Tween::MoveWorld(Ref<Node>, Vec3, float) { return NOT_BUILT(); }
Tween Tween::Rotate(Ref<Node>, Vec3, float) { return NOT_BUILT(); }
Tween Tween::RotateNumbers(Ref<Node>, Vec3, float) { return NOT_BUILT(); }
Tween Tween::Scale(Ref<Node>, Vec3, float) { return NOT_BUILT(); }
Tween Tween::ScaleX(Ref<Node>, float, float) { return NOT_BUILT(); }
Tween Tween::ScaleY(Ref<Node>, float, float) { return NOT_BUILT(); }
Tween Tween::Alpha(Ref<Panel>, float, float) { return NOT_BUILT(); }
Tween Tween::Alpha(Ref<Widget>, float, float) { return NOT_BUILT(); }
Tween Tween::Colored(Ref<Widget>, Color, float) { return NOT_BUILT(); }
Tween Tween::Fill(Ref<Sprite>, float, float) { return NOT_BUILT(); }
Tween Tween::Shake(Ref<Node>, Vec3, float, int, float) { return NOT_BUILT(); }
Tween Tween::ShakeScale(Ref<Node>, float, float, int, float) { return NOT_BUILT(); }
Tween Tween::Punch(Ref<Node>, Vec3, float, int, float) { return NOT_BUILT(); }
Tween Tween::PunchScale(Ref<Node>, Vec3, float, int, float) { return NOT_BUILT(); }
Tween Tween::Path(Ref<Node>, std::vector<Vec3>, float, bool) { return NOT_BUILT(); }
Tween Tween::Delay(float) { return NOT_BUILT(); }
// From here to Named the setters drop their arguments and return the tween they were called on, so
// a chain of them holds together. A callback given to OnEnd is neither kept nor called. The
// parameter is written engine::Ease because inside Tween the plain name means this method.
Tween& Tween::Ease(engine::Ease) { return *this; }
Tween& Tween::Delayed(float) { return *this; }
Tween& Tween::Loops(int, Loop) { return *this; }
Tween& Tween::From(float) { return *this; }
Tween& Tween::From(Vec3) { return *this; }
Tween& Tween::Unscaled() { return *this; }
Tween& Tween::OnStart(Callback<void()>) { return *this; }
Tween& Tween::OnStep(Callback<void()>) { return *this; }
Tween& Tween::OnEnd(Callback<void()>) { return *this; }
Tween& Tween::OnRewound(Callback<void()>) { return *this; }
Tween& Tween::Paused() { return *this; }
Tween& Tween::Kept() { return *this; }
Tween& Tween::Named(std::string_view) { return *this; }
void Tween::Play() const { NOT_BUILT(); }
void Tween::PlayBack() const { NOT_BUILT(); }
void Tween::Pause() const { NOT_BUILT(); }
void Tween::Restart() const { NOT_BUILT(); }
void Tween::Complete() const { NOT_BUILT(); }
void Tween::Kill() const { NOT_BUILT(); }
bool Tween::isPlaying() const { return NOT_BUILT(); }
bool Tween::isAlive() const { return NOT_BUILT(); }
float Tween::elapsed() const { return NOT_BUILT(); }
// Makes a new Ending for each call and ends it before handing it out, so a caller that waits for
// the tween finds it over at once.
Ending Tween::ending() const {
  const Ending over;
  over.End();
  return over;
}
void Tween::KillAll(Ref<Tracked>) { NOT_BUILT(); }
int Tween::Count(Ref<Tracked>) { return NOT_BUILT(); }
// A sequence meets NOT_BUILT() here, when it is made. The chained methods below then only return
// the same object; tweens and callbacks given to them are not kept.
Sequence::Sequence() { NOT_BUILT(); }
Sequence& Sequence::Append(const Tween&) { return *this; }
Sequence& Sequence::Join(const Tween&) { return *this; }
Sequence& Sequence::Insert(float, const Tween&) { return *this; }
Sequence& Sequence::Wait(float) { return *this; }
Sequence& Sequence::Call(Callback<void()>) { return *this; }
Sequence& Sequence::Owner(Ref<Tracked>) { return *this; }

void TweenPart::Play() { NOT_BUILT(); }
void TweenPart::PlayBack() { NOT_BUILT(); }
void TweenPart::Reset() { NOT_BUILT(); }
void TweenPart::Restart() { NOT_BUILT(); }
void TweenPart::Stop() { NOT_BUILT(); }
// With these three hooks empty, playsOnShow starts nothing and no frame changes the value. Only
// the explicit calls above reach NOT_BUILT().
void TweenPart::OnShown() {}
void TweenPart::OnHidden() {}
void TweenPart::Tick() {}
// This PART does not register its kind, unlike the one in tween_part.cpp. A new kind therefore
// needs a line in the list below and a REGISTER at the top.
#define PART(Name, Value)                         \
  Value Name::value() const { return NOT_BUILT(); } \
  void Name::Apply(float) {}                      \
  bool Name::EndsChanged() { return NOT_BUILT(); }
PART(TweenPosition, Vec3)
PART(TweenScale, Vec3)
PART(TweenRotation, Vec3)
PART(TweenAlpha, float)
PART(TweenColor, Color)
PART(TweenFill, float)
PART(TweenSize, Vec2)
#undef PART

void Clip::AddCall(float, std::string, std::string) { NOT_BUILT(); }
bool ClipPlayer::Has(std::string_view) const { return NOT_BUILT(); }
// Gives a reference into m_plays, so changes by the caller reach the stored play. `at` does not
// add an entry for an unknown name, as `[]` on a standard map would.
ClipPlayer::Play& ClipPlayer::operator[](std::string_view name) { return m_plays.at(name); }
float ClipPlayer::Length(std::string_view) const { return NOT_BUILT(); }
bool ClipPlayer::Start(std::string_view) { return NOT_BUILT(); }
bool ClipPlayer::CrossFade(std::string_view, float) { return NOT_BUILT(); }
void ClipPlayer::Stop(std::string_view) { NOT_BUILT(); }
void ClipPlayer::Rewind(std::string_view) { NOT_BUILT(); }
void ClipPlayer::Sample() { NOT_BUILT(); }
bool ClipPlayer::isPlaying(std::string_view) const { return NOT_BUILT(); }
void ClipPlayer::Add(Ptr<Clip>, std::string_view) { NOT_BUILT(); }
// Hands out the stored member, where Tween::ending makes a finished one for each call.
Ending ClipPlayer::ending() { return m_ending; }
void ClipPlayer::OnShown() {}
void ClipPlayer::OnHidden() {}
void StateAnimator::SetTrigger(std::string_view) { NOT_BUILT(); }
float StateAnimator::GetFloat(std::string_view) const { return NOT_BUILT(); }
void StateAnimator::Play(std::string_view) { NOT_BUILT(); }
float StateAnimator::normalTime() const { return NOT_BUILT(); }
// Showing an animator starts no state; the same holds for the clip player above and the particles
// below.
void StateAnimator::OnShown() {}
void StateAnimator::Set(std::string_view, float) { NOT_BUILT(); }
void Particles::Play() { NOT_BUILT(); }
void Particles::Stop(bool) { NOT_BUILT(); }
bool Particles::isPlaying() const { return NOT_BUILT(); }
void Particles::OnShown() {}
void Particles::OnHidden() {}

}  // namespace engine
