/*
 * Keeps an on or off state, shows it by the alpha of a mark and, when switched on, turns off the
 * others of its group under the same panel.
 */
#include "engine/widgets.h"
#include "engine/widgets/report.h"

namespace engine {

REGISTER(Toggle, Component)

namespace {

// The toggles of the same group, switched off ones included.
std::vector<Ref<Toggle>> OthersOf(const Toggle& toggle) {
  std::vector<Ref<Toggle>> others;
  if (toggle.group == 0 || !toggle.node()) return others;
  const Ref<Panel> panel = toggle.node()->Above<Panel>();
  // Without a panel the search begins at the topmost node and accepts only toggles that have no
  // panel either.
  Ref<Node> top = toggle.node();
  while (panel ? top != panel->node() : static_cast<bool>(top->parent())) top = top->parent();
  for (const Ref<Toggle>& other : top->AllBelow<Toggle>(Node::Inactive)) {
    if (other != &toggle && other->group == toggle.group && other->node()->Above<Panel>() == panel) {
      others.push_back(other);
    }
  }
  return others;
}

}  // namespace

void Toggle::value(bool on) {
  if (on == m_value) return;
  SetSilently(on);
  if (on) {
    for (const Ref<Toggle>& other : OthersOf(*this)) other->value(false);
  }
  // The calls above report too; if one of them has led to this toggle being switched back, nothing
  // is reported here.
  if (m_value == on) Report(*this, on);
}

void Toggle::SetSilently(bool on) {
  m_value = on;
  Show();
}

void Toggle::Show() {
  if (mark) mark->alpha(m_value ? 1 : 0);
}

void Toggle::OnClick() {
  if (group == 0 || !m_value) value(!m_value);
}

}  // namespace engine
