/*
 * Rewrites a layout's element tree in place, replacing language variants, frames, copies and
 * repeats with ordinary elements. Unfold treats an element in a fixed order: language, frame,
 * children, copy, repeat. Children come before copy and repeat, so what gets duplicated has its
 * contents unfolded already. Framed and Copied delete the element they are given, so callers must
 * go on with the one returned.
 */
#include "engine/layout/unfold.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/layout/kinds.h"
#include "engine/layout/text.h"
#include "engine/text.h"
#include "engine/widgets.h"

namespace engine {

namespace {

using std::string;
using std::string_view;
using Xml = pugi::xml_node;

constexpr const char *kCopy = "copy", *kOf = "of", *kTimes = "times", *kInside = "inside";
constexpr int kMostTimes = 1000;

void Set(Xml element, const char* name, const char* value) {
  pugi::xml_attribute there = element.attribute(name);
  (there ? there : element.append_attribute(name)).set_value(value);
}

// The id may hold several words, any of which matches. An empty name matches every element without
// a name attribute, which is why Copied checks for an empty "of".
bool IsCalled(const Xml& element, string_view name) {
  if (name == element.attribute("name").value()) return true;
  return std::ranges::count(LayoutWords(element.attribute("id").value()), name) > 0;
}

class Unfolding {
 public:
  Unfolding(Xml document, const LayoutFault& fault) : m_document(document), m_fault(fault) {}

  void Unfold(Xml element) {
    TakeLanguage(element);
    const auto frame = LayoutKinds::Get().frames.find(string_view(element.name()));
    if (frame != LayoutKinds::Get().frames.end()) element = Framed(element, frame->second);
    for (Xml child = element.first_child(); child;) {
      // Taken before the child is unfolded, since that may remove it. Repeats are inserted ahead
      // of next, so they are not visited again.
      const Xml next = child.next_sibling();
      if (child.type() == pugi::node_element) Unfold(child);
      child = next;
    }
    if (string_view(element.name()) == kCopy) element = Copied(element);
    if (element.attribute(kTimes) && LayoutKinds::Get().nodes.contains(string_view(element.name()))) Repeat(element);
  }

 private:
  // Attributes of the current language's child override the element's own, and the children of all
  // languages are removed. Spelling comes last, so it works on the text chosen here.
  static void TakeLanguage(Xml element) {
    for (Xml child = element.first_child(); child;) {
      const Xml next = child.next_sibling();
      if (std::ranges::count(Wording::languages, string_view(child.name())) > 0) {
        if (Wording::language() == child.name()) {
          for (const pugi::xml_attribute& own : child.attributes()) Set(element, own.name(), own.value());
        }
        element.remove_child(child);
      }
      child = next;
    }
    if (pugi::xml_attribute text = element.attribute("text"); text && Wording::spelled) {
      text.set_value(Wording::spelled(text.value()).c_str());
    }
  }

  // The frame is parsed into a temporary document, so its tree is copied next to the element. The
  // element's children then move, in order, to where the marker stands.
  Xml Framed(Xml element, const char* frame) {
    pugi::xml_document parts;
    parts.load_string(frame);
    Xml outermost = element.parent().insert_copy_before(parts.document_element(), element);
    const Xml place = outermost.find_node([](const Xml& part) { return string_view(part.name()) == kInside; });
    Xml around = place.parent();
    for (const pugi::xml_attribute& own : element.attributes()) {
      // An attribute goes to the marker's parent if that already has one of this name, otherwise
      // to the outermost element.
      Set(around.attribute(own.name()) ? around : outermost, own.name(), own.value());
    }
    while (const Xml child = element.first_child()) around.insert_move_before(child, place);
    around.remove_child(place);
    element.parent().remove_child(element);
    return outermost;
  }

  // Of an earlier element; one of another file stays as it is.
  Xml Copied(Xml copy) {
    const string_view of = copy.attribute(kOf).value();
    // The search runs in document order and stops at the copy itself, so only earlier elements are
    // found.
    const Xml original = m_document.find_node([&](const Xml& other) { return other == copy || IsCalled(other, of); });
    if (of.empty() || original == copy) return copy;
    Xml made = copy.parent().insert_copy_before(original, copy);
    for (const pugi::xml_attribute& own : copy.attributes()) {
      const string_view name = own.name();
      if (name == kOf) continue;
      // For "title.text" the part is "title", and "text" is set on the first element inside with
      // that tag, name or id. If there is none, the full name is set on the new element.
      const std::size_t dot = std::min(name.find('.'), name.size());
      const string_view part = name.substr(0, dot);
      const Xml inside = dot == name.size() ? Xml() : made.find_node([&](const Xml& one) {
        return one.name() == part || IsCalled(one, part);
      });
      Set(inside ? inside : made, own.name() + (inside ? dot + 1 : 0), own.value());
    }
    for (const Xml& child : copy.children()) made.append_copy(child);
    copy.parent().remove_child(copy);
    return made;
  }

  void Repeat(Xml element) {
    const int times = Text::Int(element.attribute(kTimes).value());
    if (times < 1 || times > kMostTimes) m_fault(element, "times: how often it stands, 1 or more");
    // Removed first, so the duplicates don't carry it.
    element.remove_attribute(kTimes);
    // Starts at 1 because the element itself counts: 3 adds two copies. The cap holds even if the
    // fault handler returns.
    for (int i = 1; i < std::min(times, kMostTimes); ++i) element.parent().insert_copy_after(element, element);
  }

  Xml m_document;
  // Held by reference, so the handler must outlive this object.
  const LayoutFault& m_fault;
};

}  // namespace

void UnfoldLayout(Xml document, const LayoutFault& fault) {
  Unfolding unfolding(document, fault);
  // A frame around everything takes the root's place.
  for (Xml root = document.first_child(); root;) {
    const Xml next = root.next_sibling();
    if (root.type() == pugi::node_element) unfolding.Unfold(root);
    root = next;
  }
}

}  // namespace engine
