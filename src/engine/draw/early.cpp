/*
 * Readies windows ahead of use, in small steps. Each call of draw::PrepareSome does one thing: it
 * hands the waiting wishes to PaintBeside or, when there are none, reads the next queued template
 * and gathers its wishes. Prepare only fills the queue, and drops what it is given until
 * PrepareSome has run once.
 */
#include <deque>

#include "engine/draw/list.h"
#include "engine/log.h"
#include "engine/prepare.h"
#include "engine/resources.h"
#include "engine/widgets/scan.h"

namespace engine {

namespace {

struct Waiting {
  bool isSeen = false;  // somebody paints the frames
  std::deque<std::string> templates;
  std::vector<draw::Wish> wishes;  // of the one that was read last
  static Waiting& Get() {
    static Waiting& waiting = *new Waiting;
    return waiting;
  }
};

// Anchored widgets get their size when they are laid out; the template itself stays as it was.
std::vector<draw::Wish> WishesOf(const Node& root) {
  struct Before {
    Ref<Widget> widget;
    Vec2 size;
    Vec3 place;
  };
  std::vector<Before> changed;
  for (const Ref<Widget>& widget : root.AllBelow<Widget>(Node::Inactive)) {
    if (!widget->anchored) continue;
    changed.push_back({widget, widget->size(), widget->node()->localPosition()});
    Follow(*widget);
  }
  // Has to stand between the two loops, while the widgets still have the sizes that Follow gave
  // them.
  std::vector<draw::Wish> wishes = draw::List::WishesOf(root);
  for (const Before& before : changed) {
    before.widget->size(before.size);
    before.widget->node()->localPosition(before.place);
  }
  return wishes;
}

}  // namespace

void Prepare(const std::vector<std::string>& templates) {
  Waiting& waiting = Waiting::Get();
  if (waiting.isSeen) waiting.templates.insert(waiting.templates.end(), templates.begin(), templates.end());
}

void draw::PrepareSome() {
  Waiting& waiting = Waiting::Get();
  waiting.isSeen = true;
  if (!waiting.wishes.empty()) {
    // On false the wishes stay, and the next call offers the same list again before another
    // template is read.
    if (PaintBeside(waiting.wishes)) waiting.wishes.clear();
  } else if (!waiting.templates.empty()) {
    const std::string path = std::move(waiting.templates.front());
    waiting.templates.pop_front();
    const Ptr<Template> window = Resources::Load<Template>(path);
    // The path has left the queue already, so a missing template is not tried again.
    if (!window) return Log::Warning("There is no template \"" + path + "\" to be prepared");
    waiting.wishes = WishesOf(*window->root);
  }
}

}  // namespace engine
