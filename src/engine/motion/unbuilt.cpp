#include "engine/clip.h"
#include "engine/log.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace engine {

REGISTER(Layout, Component)
REGISTER(Grid, Layout)
REGISTER(Table, Layout)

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

}  // namespace engine
