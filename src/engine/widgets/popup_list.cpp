/*
 * Shows a chosen text on a button and opens a list of rows to choose another from. Open builds the
 * rows as nodes below the button's node and starts listening for touches. A click on a row closes
 * the list and sets the value, and a touch outside the node closes it without a choice. Close
 * undoes both steps of Open.
 */
#include <algorithm>

#include "engine/touch.h"
#include "engine/widgets.h"
#include "engine/widgets/report.h"

namespace engine {

REGISTER(PopupList, Component)

namespace {

constexpr int kInFront = 1000;  // depth above the panel of the button

// One text of an open list.
class PopupRow : public Component {
 public:
  Ref<PopupList> list;
  std::string item;
  void OnClick() override {
    const Ref<PopupList> owner = list;
    // Closing comes first, so a change handler already finds the owner without an open list.
    owner->Close();
    owner->value(item);
  }
};

}  // namespace

void PopupList::value(std::string value) {
  if (value == m_value) return;
  // Stored before it is reported, because Report compares the control's value with the one it
  // tells of.
  SetSilently(std::move(value));
  Report(*this, m_value);
}

void PopupList::SetSilently(std::string value) {
  m_value = std::move(value);
  Show();
}

void PopupList::Show() {
  if (label && node() && !node()->isTemplate()) label->text(m_value);
}

void PopupList::OnClick() {
  if (isOpen()) {
    Close();
  } else {
    Open();
  }
}

void PopupList::Open() {
  const Ref<Widget> button = Get<Widget>();
  if (isOpen() || items.empty() || !button) return;
  m_list = Node::New("List", node());
  const Ref<Panel> around = node()->Above<Panel>(), panel = m_list->Add<Panel>();
  panel->depth((around ? around->depth() : 0) + kInFront);

  const Vec2 size = button->size();
  const Vec2 center = (button->boxMin() + button->boxMax()) * 0.5F;
  // The middle of the last row if the list went down. With a button 40 high at -250, three items
  // reach -370; on a screen 720 high the bottom is -360, so the rows go up instead, to -210, -170
  // and -130.
  const float lowest = node()->ToWorld(Vec3(center.x, center.y - size.y * static_cast<float>(items.size()), 0)).y;
  const float direction = lowest < -Screen::height() / 2 ? 1 : -1;
  const Ref<Sprite> look = button.As<Sprite>();
  float y = center.y;
  for (const std::string& item : items) {
    y += direction * size.y;
    const Ref<Node> row = Node::New(item, m_list);
    row->localPosition({center.x, y, 0});
    const Ref<Sprite> back = row->Add<Sprite>();
    back->size(size);
    if (look) {
      back->sprite = look->sprite;
      back->atlas = look->atlas;
      back->border = look->border;
    }
    row->Add<BoxCollider>();
    const Ref<PopupRow> choice = row->Add<PopupRow>();
    choice->list = this;
    choice->item = item;
    const Ref<Label> text = Node::New("text", row)->Add<Label>();
    text->depth(1);
    text->size(size);
    if (label) {
      text->font(label->font());
      text->face(label->face());
      text->color(label->color());
    }
    text->text(item);
  }
  Touch::onTouch += {this, &PopupList::OnTouch};
}

void PopupList::OnTouch(Ref<Node> touched) {
  // Rows stand below this node, so touching one leaves the list open for the click.
  if (!touched || !touched->IsBelow(node().get())) Close();
}

void PopupList::Close() {
  Touch::onTouch -= {this, &PopupList::OnTouch};
  Destroy(std::exchange(m_list, nullptr));
}

}  // namespace engine
