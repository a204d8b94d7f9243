#include "engine/clip.h"
#include "engine/log.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace engine {

REGISTER(Layout, Component)
REGISTER(Grid, Layout)
REGISTER(Table, Layout)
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
void ScrollView::LateTick() {}
void DragRelay::OnPress(bool) { NOT_BUILT(); }
void DragRelay::OnDrag(Vec2) { NOT_BUILT(); }
Ref<ScrollView> DragRelay::Target() { return NOT_BUILT(); }
void Layout::Reposition() { NOT_BUILT(); }
void Layout::OnStarted() {}
void Layout::LateTick() {}
void Grid::Place(const std::vector<Ref<Node>>&) { NOT_BUILT(); }
void Table::Place(const std::vector<Ref<Node>>&) { NOT_BUILT(); }

void Clip::AddCall(float, std::string, std::string) { NOT_BUILT(); }
bool ClipPlayer::Has(std::string_view) const { return NOT_BUILT(); }
ClipPlayer::Play& ClipPlayer::operator[](std::string_view name) { return m_plays.at(name); }
float ClipPlayer::Length(std::string_view) const { return NOT_BUILT(); }
bool ClipPlayer::Start(std::string_view) { return NOT_BUILT(); }
bool ClipPlayer::CrossFade(std::string_view, float) { return NOT_BUILT(); }
void ClipPlayer::Stop(std::string_view) { NOT_BUILT(); }
void ClipPlayer::Rewind(std::string_view) { NOT_BUILT(); }
void ClipPlayer::Sample() { NOT_BUILT(); }
bool ClipPlayer::isPlaying(std::string_view) const { return NOT_BUILT(); }
void ClipPlayer::Add(Ptr<Clip>, std::string_view) { NOT_BUILT(); }
Ending ClipPlayer::ending() { return m_ending; }
void ClipPlayer::OnShown() {}
void ClipPlayer::OnHidden() {}
void StateAnimator::SetTrigger(std::string_view) { NOT_BUILT(); }
float StateAnimator::GetFloat(std::string_view) const { return NOT_BUILT(); }
void StateAnimator::Play(std::string_view) { NOT_BUILT(); }
float StateAnimator::normalTime() const { return NOT_BUILT(); }
void StateAnimator::OnShown() {}
void StateAnimator::Set(std::string_view, float) { NOT_BUILT(); }
void Particles::Play() { NOT_BUILT(); }
void Particles::Stop(bool) { NOT_BUILT(); }
bool Particles::isPlaying() const { return NOT_BUILT(); }
void Particles::OnShown() {}
void Particles::OnHidden() {}

}  // namespace engine
