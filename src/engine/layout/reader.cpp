/*
 * Turns one layout file into a tree of template nodes, or throws an error that lists the faults
 * found in it. After parsing and unfolding, MakeBox makes all nodes and components, so that names
 * from anywhere in the file can be resolved; FillBox then sets members from the outside in,
 * references are checked, and the boxes are arranged last. The tree of Elements carries what the
 * first pass made to the second, and the stack `above` tells an id which components and records
 * stand around it.
 */
#include "engine/layout.h"

#include <algorithm>
#include <map>
#include <pugixml.hpp>
#include <set>

#include "engine/layout/kinds.h"
#include "engine/layout/live.h"
#include "engine/layout/members.h"
#include "engine/layout/place.h"
#include "engine/layout/text.h"
#include "engine/layout/unfold.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "engine/widgets.h"

namespace engine {

namespace {

using std::string;
using std::string_view;
using Xml = pugi::xml_node;

// Attributes that are no members of components.
const std::set<string_view> kNodeAttributes{"id",  "name",     "class", "component", "without",
                                            "at",  "turn",     "scale", "active",    "layer",
                                            "tag", "collider", "touch", "of",        "template"};
// Only <row> and <column> take these themselves; on another element they are looked up as members.
const std::set<string_view> kArrangingAttributes{"gap", "padding", "align", "live"};

// What the first pass leaves for the second. Box is a node, Part a component on the node around
// it, Record a member filled by an element, Read an element that its own module reads, File a
// template for a member.
struct Element {
  enum Sort { Box, Part, Record, Read, File };
  Sort sort = Box;
  Xml xml;
  Node* node = nullptr;       // its own, or the one around it
  Component* part = nullptr;  // of a Part
  Node* caption = nullptr;    // the label inside, which takes text and font
  std::size_t own = 0;        // so many first components are the box's, the others come from elements inside
  std::vector<Element> inside;
};

// Reads one file once. The Elements and m_checked hold handles into m_document and plain pointers
// to nodes and components, so they are of use only while the Reader and those objects live.
class Reader {
 public:
  explicit Reader(const string& file) : m_file(file) {
    const std::size_t slash = file.rfind('/');
    // "ui/ViewTiny_Set.xml" gives "ViewTiny_Set", which names the root and may name its class.
    m_stem = file.substr(slash == string::npos ? 0 : slash + 1);
    m_stem = m_stem.substr(0, m_stem.rfind('.'));
  }

  Ref<Node> Read() {
    Parse();
    UnfoldLayout(m_document, [this](const Xml& xml, string_view text) { Fault(xml, text); });
    Element root;
    try {
      MakeBox(root, m_document.document_element(), nullptr);
      std::vector<Targets> above;
      LayoutBox box;
      // A root that could not be made has left a fault and no node to fill.
      if (root.node) FillBox(root, above, box);
      CheckReferences();
      // Faults have been gathered up to here, so that one run names them together; nothing is
      // arranged unless there are none.
      if (!m_faults.empty()) throw std::runtime_error(Text::Join(m_faults, "\n"));
      ArrangeBoxes(box);
      return root.node;
    } catch (...) {
      // Whatever was thrown, the nodes made so far go too, since the caller does not get them.
      DestroyNow(Ref<Node>(root.node));
      throw;
    }
  }

 private:
  struct Attribute {
    Target target;
    const Field* field;
    pugi::xml_attribute xml;
    std::ptrdiff_t order() const { return field - target.type->fields.data(); }
  };

  void Parse() {
    const auto text = Files::ReadText(m_file);
    if (!text) throw std::runtime_error(m_file + ": cannot be read");
    m_text = *text;
    // load_buffer works on a copy, so m_text stays as it was read and Place can count its lines.
    const pugi::xml_parse_result result = m_document.load_buffer(m_text.data(), m_text.size());
    if (!result) throw std::runtime_error(Place(result.offset) + result.description());
  }

  string Place(std::ptrdiff_t offset) const {
    // Offsets outside the text are drawn to its ends. With two line breaks before the offset the
    // line is 3.
    const auto end = m_text.begin() + std::clamp<std::ptrdiff_t>(offset, 0, static_cast<std::ptrdiff_t>(m_text.size()));
    return m_file + ":" + std::to_string(std::count(m_text.begin(), end, '\n') + 1) + ": ";
  }

  void Fault(const Xml& xml, string_view text) {
    Xml written = xml;  // what was copied stands in no line; the element around it does
    while (written.offset_debug() < 0 && written.parent()) written = written.parent();
    string fault = Place(written.offset_debug()) + "<" + xml.name() + "> " + string(text);
    // Equal faults are listed once, because copies of one element share the line of what is around
    // them and would repeat the message.
    if (std::ranges::find(m_faults, fault) == m_faults.end()) m_faults.push_back(std::move(fault));
  }
  // Turns an exception into a fault at the element, so that reading goes on and finds the next
  // one.
  template <class F>
  void Try(const Xml& xml, string_view member, F&& action) {
    try {
      action();
    } catch (const std::exception& failure) {
      Fault(xml, string(member) + ": " + failure.what());
    }
  }

  // --- First all objects are made, so that every name is known.

  void MakeBox(Element& element, const Xml& xml, Ref<Node> parent) {
    element.xml = xml;
    const LayoutKinds& kinds = LayoutKinds::Get();
    const auto kind = kinds.nodes.find(string_view(xml.name()));
    if (kind == kinds.nodes.end()) return Fault(xml, "is no element of a layout");
    const string id = xml.attribute("id").value();
    const std::vector<string> ids = LayoutWords(id);
    // The first of these that there is: the written name, for the root that of the file, the first
    // id without its class, the kind of element. So id="ViewTiny_Set.m_lblSet m_lblOther" gives
    // "m_lblSet".
    const string name = xml.attribute("name") ? xml.attribute("name").value()
                        : !parent             ? m_stem
                        : !ids.empty()        ? ids[0].substr(ids[0].rfind('.') + 1)
                                              : string(xml.name());
    Ref<Node> node;
    if (string_view(xml.name()) == "copy") {
      const Ptr<Template> original = Resources::Load<Template>(xml.attribute("of").value());
      if (!original) return Fault(xml, "of: there is no template \"" + string(xml.attribute("of").value()) + "\"");
      node = original->root->Copy(parent);
      node->name(name);
    } else {
      node = Node::NewTemplate(name, parent);
    }
    element.node = node.get();
    for (const string& added : kind->second.classes) AddComponent(element, added);
    if (kind->second.make) kind->second.make(node);
    // A copy's own components were checked in their file.
    const std::size_t first = string_view(xml.name()) == "copy" ? node->components().size() : 0;

    std::vector<string> classes = LayoutWords(xml.attribute("component").value());
    for (string& added : LayoutWords(xml.attribute("class").value())) classes.push_back(std::move(added));
    const bool isWindow = !parent && string_view(xml.name()) == "window";
    // Only a root <window> that names no class gets the one called like its file, and only if
    // there is such a class.
    if (classes.empty() && isWindow && ClassType::Find(m_stem)) classes.push_back(m_stem);
    for (const string& added : classes) AddComponent(element, added);

    // Before the owners are listed, because the components it adds take attributes and nested
    // elements as well.
    AddWhatAttributesNeed(element, kind->second.captioned);
    std::vector<const ClassType*> owners;
    for (const Target& target : TargetsOf(*node)) owners.push_back(target.type);
    // Fixed before MakeInside, where component elements add to the same node: with <TweenAlpha>
    // inside a <sprite>, the attributes of <sprite> must not end up in the TweenAlpha.
    element.own = owners.size();
    MakeInside(element, owners);
    for (std::size_t i = first; i < node->components().size(); ++i) m_checked.push_back({xml, node->components()[i]});
  }

  // Gives null after a fault; FillInside and CheckReferences pass over such an entry.
  Component* AddComponent(const Element& element, const string& name) {
    const Ref<Component> added = element.node->Add(name);
    if (!added) Fault(element.xml, "there is no component class \"" + name + "\"");
    return added.get();
  }

  // A picture or size on a box without widget gives it one; a text or font on any other box gives it a label inside.
  void AddWhatAttributesNeed(Element& element, bool captioned) {
    Node& node = *element.node;
    // Comes first, so that the collider is among the targets: on a node with nothing else `size`
    // is then the collider's and asks for no widget.
    if (WantsCollider(element.xml)) node.GetOrAdd<BoxCollider>();
    const Targets targets = TargetsOf(node);
    const auto has = [&targets](string_view name) {
      return std::ranges::any_of(targets, [name](const Target& target) { return target.type->field(name); });
    };
    bool wantsWidget = false, wantsSprite = false;
    for (const pugi::xml_attribute& attribute : element.xml.attributes()) {
      const string_view name = attribute.name();
      if (kNodeAttributes.contains(name) || has(name)) continue;
      if (IsArranging(element.xml) && kArrangingAttributes.contains(name)) continue;
      if (name == "size" && IsScroll(node)) continue;
      // Asked in this order, so what a Widget has does not ask for a Sprite, and only what neither
      // has asks for a label inside.
      if (ClassOf<Widget>().field(name)) {
        wantsWidget = true;
      } else if (ClassOf<Sprite>().field(name)) {
        wantsSprite = true;
      } else if (ClassOf<Label>().field(name)) {
        captioned = true;
      }
    }
    const bool hasWidget = static_cast<bool>(node.Get<Widget>());
    if (wantsSprite && !hasWidget) node.Add<Sprite>();
    // A Sprite does for both needs, so a plain Widget comes only when nothing asked for a picture.
    if (wantsWidget && !wantsSprite && !hasWidget) node.Add<Widget>();
    if (!captioned || node.Get<Label>()) return;
    const Ref<Node> caption = Node::NewTemplate("text", &node);
    caption->Add<Label>();
    element.caption = caption.get();
  }

  static bool IsArranging(const Xml& xml) {
    return string_view(xml.name()) == "row" || string_view(xml.name()) == "column";
  }
  // What shows or bounds an element, as against what it does; FindMember tells them apart for
  // `enabled`.
  static bool IsShape(const ClassType& type) {
    return type.IsA(typeid(Widget)) || type.IsA(typeid(Panel)) || type.IsA(typeid(BoxCollider));
  }
  static bool IsScroll(const Node& node) { return static_cast<bool>(node.Get<ScrollView>()); }

  void MakeInside(Element& around, const std::vector<const ClassType*>& owners) {
    for (const Xml& xml : around.xml.children()) {
      if (xml.type() == pugi::node_pcdata && around.sort != Element::Record) {
        Fault(around.xml,
              "cannot hold the text \"" + string(Text::Trim(xml.value())) + "\"; it stands in an attribute");
      }
      if (xml.type() != pugi::node_element) continue;
      Element element;
      element.xml = xml;
      element.node = around.node;
      const string_view name = xml.name();
      // The order of the tests decides what a name means: a member goes first, then parts,
      // templates and nodes, and a component class comes last. Changing it changes how existing
      // files are read.
      const Field* field = nullptr;
      for (const ClassType* owner : owners) {
        if (!field) field = NestedField(*owner, name);
      }
      const ClassType* component = ClassType::Find(name);
      if (field) {
        element.sort = Element::Record;
        // Inside a record its own members are looked up, no longer those of the component around
        // it.
        MakeInside(element, RecordsOf(*field->type));
      } else if (LayoutKinds::Get().parts.contains(name)) {
        element.sort = Element::Read;
      } else if (xml.attribute("template")) {
        element.sort = Element::File;
      } else if (LayoutKinds::Get().nodes.contains(name)) {
        MakeBox(element, xml, around.node);
        if (!element.node) continue;
      } else if (component && component->makeComponent) {
        element.sort = Element::Part;
        element.part = AddComponent(element, string(name));
        m_checked.push_back({xml, element.part});
        // Elements inside can fill members of this component alone; boxes among them still become
        // children of the node around it.
        MakeInside(element, {component});
      } else {
        Fault(xml, "is no element, component class or member of " + ClassesOf(*around.node));
        continue;
      }
      around.inside.push_back(std::move(element));
    }
  }

  // Looks through lists, maps and optionals to the record in them. For a list of plain numbers
  // nothing comes back, so an element inside matches no member.
  static std::vector<const ClassType*> RecordsOf(const ValueType& type) {
    switch (type.kind) {
      case ValueKind::Record:
      case ValueKind::Pointer:
        return {&type.record()};
      case ValueKind::List:
      case ValueKind::Map:
      case ValueKind::Optional:
        return RecordsOf(type.inner());
      default:
        return {};
    }
  }

  // --- Then members are set, from the outside to the inside.

  void FillBox(Element& element, std::vector<Targets>& above, LayoutBox& box) {
    Node& node = *element.node;
    const Xml& xml = element.xml;
    const Targets targets = TargetsOf(node);
    PlaceNode(node, xml);
    // Before the attributes, so that a written depth replaces the inherited one.
    TakeDepth(node, string_view(xml.name()) == "copy");
    SetCollider(node, xml, targets);
    SetAttributes(element, {targets.begin(), targets.begin() + static_cast<std::ptrdiff_t>(element.own)});
    BindIds(element, targets, above);
    for (const string& name : LayoutWords(xml.attribute("without").value())) m_without.emplace(name, xml);

    box.node = &node;
    box.isPlaced = static_cast<bool>(xml.attribute("at"));
    box.isSized = static_cast<bool>(xml.attribute("size"));
    box.isCopy = string_view(xml.name()) == "copy";
    if (IsArranging(xml)) ReadArranging(xml, box);
    FillInside(element, targets, above, box);
    // After the elements inside, one of which may have filled the member `label` already.
    if (element.caption) FillCaption(element, targets, box);
    // Late, because Follow needs all boxes inside, and yet before anything is arranged, because it
    // changes which labels count as sized.
    if (box.isLive) node.Add<LiveLayout>()->Follow(box);
  }

  void FillInside(Element& around, const Targets& targets, std::vector<Targets>& above, LayoutBox& box) {
    // Until the pop at the end, the members of this element are the nearest for the ids inside it.
    above.push_back(targets);
    for (Element& element : around.inside) {
      const Xml& xml = element.xml;
      switch (element.sort) {
        case Element::Box:
          // Each box is filled to the end before the next one is added, since a growing vector
          // moves its entries and the reference to the last one would no longer hold.
          box.inside.emplace_back();
          FillBox(element, above, box.inside.back());
          break;
        case Element::Part: {
          if (!element.part) break;
          const Targets own{TargetOf(element.part)};
          SetAttributes(element, own);
          // The member has to be found above, as nothing is passed for the element itself. Refer
          // gets element.part, so the member points to this component and not to a neighbour.
          BindIds(element, {}, above);
          FillInside(element, own, above, box);
          break;
        }
        case Element::Record:
          // The first component with such a member is filled and the others are not, in the same
          // order in which MakeInside chose it.
          for (const Target& target : targets) {
            const Field* field = NestedField(*target.type, xml.name());
            if (!field) continue;
            Try(xml, "cannot be filled", [&] {
              field->Change(target.object, [&](void* value) { FillRecord(element, *field->type, value, above, box); });
            });
            break;
          }
          break;
        case Element::Read:
          Try(xml, "cannot be read", [&] { LayoutKinds::Get().parts.at(xml.name())(element.node, xml); });
          break;
        case Element::File:
          BindFile(element, above);
          break;
      }
    }
    above.pop_back();
  }

  // A list, map or pointer gets a new entry, a record its members.
  void FillRecord(Element& element, const ValueType& type, void* value, std::vector<Targets>& above, LayoutBox& box) {
    const Xml& xml = element.xml;
    switch (type.kind) {
      case ValueKind::List:
      case ValueKind::Map: {
        // Made apart, because a growing list moves its entries.
        const ValueType& inner = type.inner();
        // Freed by its own type on every way out. A text that cannot be read throws before the
        // list or map has grown.
        const std::unique_ptr<void, void (*)(void*)> entry(inner.make(), inner.free);
        FillRecord(element, inner, entry.get(), above, box);
        if (type.kind == ValueKind::List) return inner.copy(type.add(value), entry.get());
        const std::unique_ptr<void, void (*)(void*)> key(type.key().make(), type.key().free);
        ReadLayoutText(type.key(), key.get(), xml.attribute("key").value());
        return inner.copy(type.put(value, key.get()), entry.get());
      }
      case ValueKind::Optional:
        return FillRecord(element, type.inner(), type.add(value), above, box);
      case ValueKind::Pointer:
        // What is loaded by path has the path as text between the tags; another pointer gets a
        // record, which is filled like any other.
        if (IsResource(type)) return ReadLayoutText(type, value, Text::Trim(xml.child_value()));
        return FillMembers(element, {&type.record(), type.add(value)}, above, box);
      case ValueKind::Record:
        return FillMembers(element, {&type.record(), value}, above, box);
      default:
        return ReadLayoutText(type, value, Text::Trim(xml.child_value()));
    }
  }

  void FillMembers(Element& element, const Target& record, std::vector<Targets>& above, LayoutBox& box) {
    // Attributes come first; then the record itself stands above the elements inside, so their ids
    // can fill its references.
    SetAttributes(element, {record});
    FillInside(element, {record}, above, box);
  }

  // Of the widget around it in its panel.
  static int DepthAround(const Node& node) {
    // A panel begins an order of its own, so it starts at 0, and the search upwards ends at the
    // next panel.
    if (node.Get<Panel>()) return 0;
    for (Ref<Node> at = node.parent(); at; at = at->parent()) {
      if (const Ref<Widget> widget = at->Get<Widget>()) return widget->depth();
      if (at->Get<Panel>()) break;
    }
    return 0;
  }

  static void TakeDepth(Node& node, bool isCopy) {
    const int around = DepthAround(node);
    // Copied widgets with depths 0 and 2 inside one of depth 5 come to 5 and 7.
    if (isCopy && around != 0) return Raise(node, around);
    if (const Ref<Widget> widget = node.Get<Widget>()) widget->depth(around);
  }

  // What has been copied from another file keeps its own order.
  static void Raise(Node& node, int by) {
    if (const Ref<Widget> widget = node.Get<Widget>()) widget->depth(widget->depth() + by);
    for (Node* child : node.childNodes()) {
      // A panel below is left out with all that is in it, because depths there count within that
      // panel.
      if (!child->Get<Panel>()) Raise(*child, by);
    }
  }

  // --- Attributes

  void PlaceNode(Node& node, const Xml& xml) {
    // Sets only what is written, so the rest stays as the new node or the copy has it. A text that
    // cannot be read is a fault, and `set` is not called.
    const auto read = [&](const char* name, auto initial, auto set) {
      const pugi::xml_attribute attribute = xml.attribute(name);
      if (!attribute) return;
      Try(xml, name, [&] {
        ReadLayoutText(ValueTypeOf<decltype(initial)>(), &initial, attribute.value());
        set(initial);
      });
    };
    read("at", Vec3(0), [&](Vec3 place) { node.localPosition(place); });
    read("turn", Quat(1, 0, 0, 0), [&](Quat turn) { node.localRotation(turn); });
    read("scale", Vec3(1), [&](Vec3 scale) {
      // Two numbers are width and height: "2 3" becomes 2, 3 and 1.
      const bool flat = LayoutWords(xml.attribute("scale").value()).size() == 2;
      node.localScale(flat ? Vec3(scale.x, scale.y, 1) : scale);
    });
    read("active", true, [&](bool active) { node.active(active); });
    read("layer", 0, [&](int layer) { node.LayerBelow(layer); });
    read("tag", string(), [&](const string& tag) { node.tag(tag); });
  }

  static bool WantsCollider(const Xml& xml) {
    const string_view collider = xml.attribute("collider").value();
    // `touch` alone is enough to ask for a collider, but "false" wins over it.
    return collider != "false" && (!collider.empty() || xml.attribute("touch"));
  }

  void SetCollider(Node& node, const Xml& xml, const Targets& targets) {
    const string_view collider = xml.attribute("collider").value(), touch = xml.attribute("touch").value();
    const auto target = std::ranges::find(targets, &ClassOf<BoxCollider>(), &Target::type);
    if (target == targets.end()) return;
    const auto set = [&](const char* member, string_view text) {
      // Relies on enabled, size and always being in the field table of BoxCollider; renaming one
      // there means changing it here.
      Try(xml, member, [&] { SetMember(node, *target, *target->type->field(member), text); });
    };
    if (collider == "false") {
      set("enabled", "false");
    } else if (!collider.empty() && collider != "true") {
      set("size", collider);
    }
    if (touch == "always") {
      set("always", "true");
    } else if (!touch.empty()) {
      Fault(xml, "touch: only \"always\" is known");
    }
  }

  void SetAttributes(const Element& element, const Targets& targets) {
    const Xml& xml = element.xml;
    std::vector<Attribute> found;
    for (const pugi::xml_attribute& attribute : xml.attributes()) {
      const string_view name = attribute.name();
      const bool isBox = element.sort == Element::Box;
      // In a record `id` is a member like others, as in <rewards id="3"/>; on boxes and components
      // it binds the element and is handled by BindIds.
      if (isBox ? kNodeAttributes.contains(name) : element.sort == Element::Part && name == "id") continue;
      if (isBox && IsArranging(xml) && kArrangingAttributes.contains(name)) continue;
      const Attribute member = FindMember(element, targets, attribute);
      if (member.field) {
        found.push_back(member);
      } else if (element.sort != Element::Record || name != "key") {  // the key of a map's entry
        Fault(xml, string(name) + ": is no member of " + (targets.empty() ? "this element" : NamesOf(targets)));
      }
    }
    // In the order of the field tables, because some members build on earlier ones.
    std::ranges::stable_sort(found, {}, [](const Attribute& a) { return a.order(); });
    for (const Attribute& member : found) {
      Try(xml, member.xml.name(), [&] { SetMember(*element.node, member.target, *member.field, member.xml.value()); });
    }
  }

  static string NamesOf(const Targets& targets) {
    string names;
    for (const Target& target : targets) names += (names.empty() ? "" : ", ") + target.type->name;
    return names;
  }

  static Attribute FindMember(const Element& element, const Targets& targets, const pugi::xml_attribute& attribute) {
    string_view name = attribute.name();
    const std::size_t dot = name.find('.');
    const string_view owner = dot == string_view::npos ? string_view() : name.substr(0, dot);
    // "BoxCollider.size" is split into the class, which narrows the search, and the member.
    if (!owner.empty()) name.remove_prefix(dot + 1);
    // The size of a scroll view is the clip rectangle of its panel, which has another name there.
    if (name == "size" && element.sort == Element::Box && IsScroll(*element.node)) name = "clipSize";
    // What an element does is switched on and off, before its picture.
    if (name == "enabled" && owner.empty() && element.sort == Element::Box) {
      // If there are only shapes, the usual search below decides.
      const auto acts = std::ranges::find_if(targets, [](const Target& target) { return !IsShape(*target.type); });
      if (acts != targets.end()) return {*acts, acts->type->field(name), attribute};
    }
    // Without a class in front, the first component that has the member takes it, in the order in
    // which they stand on the node.
    for (const Target& target : targets) {
      if (!owner.empty() && target.type->name != owner) continue;
      if (const Field* field = target.type->field(name)) return {target, field, attribute};
    }
    // The label inside comes last, so it gets only what the box has no member for, and nothing
    // that is written with a class.
    if (!element.caption || !owner.empty()) return {};
    for (const Target& target : TargetsOf(*element.caption)) {
      if (const Field* field = target.type->field(name)) return {target, field, attribute};
    }
    return {};
  }

  void SetMember(Node& node, const Target& target, const Field& field, string_view text) {
    const ValueType& type = *field.type;
    field.Change(target.object, [&](void* value) {
      if (*type.type == typeid(Link)) {
        *static_cast<Link*>(value) = FindOperation(node, text);
      } else if (IsReference(type)) {
        // A list takes several names, as in "rod/tip, rod", and gets one entry for each; a single
        // reference takes the text as one name.
        const std::vector<string> names =
            type.kind == ValueKind::List ? Text::Split(text, ",") : std::vector{string(text)};
        for (const string& name : names) {
          Node* named = FindNamed(&node, Text::Trim(name));
          if (!named) throw std::runtime_error("nothing here is named \"" + name + "\"");
          Refer(type, value, named, nullptr);
        }
      } else {
        ReadLayoutText(type, value, text);
      }
    });
  }

  static void ReadArrangingWords(string_view text, LayoutBox& box) {
    // "left top spread" gives -1, 1 and true, and no words leave the items in the middle. Of two
    // words for the same direction the last counts.
    for (const string& word : LayoutWords(text)) {
      if (word == "left" || word == "right" || word == "center") {
        box.alignX = word == "left" ? -1 : word == "right" ? 1 : 0;
      } else if (word == "top" || word == "bottom" || word == "middle") {
        box.alignY = word == "bottom" ? -1 : word == "top" ? 1 : 0;
      } else if (word == "spread") {
        box.isSpread = true;
      } else {
        throw std::runtime_error("\"" + word + "\" is none of left, center, right, top, middle, bottom, spread");
      }
    }
  }

  void ReadArranging(const Xml& xml, LayoutBox& box) {
    box.kind = string_view(xml.name()) == "row" ? LayoutBox::Row : LayoutBox::Column;
    // Each attribute is tried by itself, so that a bad gap does not hide a bad align. What is not
    // written keeps the default of LayoutBox.
    Try(xml, "gap", [&] {
      if (xml.attribute("gap")) ReadLayoutText(ValueTypeOf<float>(), &box.gap, xml.attribute("gap").value());
    });
    Try(xml, "padding", [&] {
      if (xml.attribute("padding")) ReadLayoutText(ValueTypeOf<Vec2>(), &box.padding, xml.attribute("padding").value());
    });
    Try(xml, "live", [&] {
      if (xml.attribute("live")) ReadLayoutText(ValueTypeOf<bool>(), &box.isLive, xml.attribute("live").value());
    });
    Try(xml, "align", [&] { ReadArrangingWords(xml.attribute("align").value(), box); });
  }

  // --- Ids

  // Fills members of this name in the nearest of those above that has one, else in the element's own components.
  void BindIds(const Element& element, const Targets& own, const std::vector<Targets>& above) {
    for (const string& id : LayoutWords(element.xml.attribute("id").value())) {
      // For a box element.part is null, and Refer then takes the node or its first component that
      // fits.
      const auto refer = [&](const ValueType& type, void* value) { Refer(type, value, element.node, element.part); };
      Bind(element, id, own, above, &IsReference, refer);
    }
  }

  void Bind(const Element& element, const string& id, const Targets& own, const std::vector<Targets>& above,
            bool (*fits)(const ValueType&), const std::function<void(const ValueType&, void*)>& fill) {
    const std::size_t dot = id.find('.');
    const string owner = dot == string::npos ? "" : id.substr(0, dot),
                 name = dot == string::npos ? id : id.substr(dot + 1);
    const auto bindIn = [&](const Targets& targets) {
      bool found = false;
      for (const Target& target : targets) {
        const Field* field = target.type->field(name);
        // The class in front has to be that of the object itself; the name of a base does not
        // match.
        if (!field || !fits(*field->type) || (!owner.empty() && target.type->name != owner)) continue;
        found = true;
        Try(element.xml, target.type->name + "." + name,
            [&] { field->Change(target.object, [&](void* value) { fill(*field->type, value); }); });
      }
      return found;
    };
    // From the inside out, and the first level with a fitting member ends the search, even when
    // filling it was a fault. Within that level every component that has the member is filled.
    for (auto level = above.rbegin(); level != above.rend(); ++level) {
      if (bindIn(*level)) return;
    }
    if (!bindIn(own)) Fault(element.xml, "id: no component above has a member \"" + id + "\" for it");
  }

  void BindFile(const Element& element, const std::vector<Targets>& above) {
    const string path = element.xml.attribute("template").value();
    const Ptr<Template> file = Resources::Load<Template>(path);
    if (!file) return Fault(element.xml, "template: there is no template \"" + path + "\"");
    if (!element.xml.attribute("id")) return Fault(element.xml, "template: needs an id, the member that it fills");
    // No node is made for this element, so there is nothing here that other attributes could be
    // set on.
    for (const pugi::xml_attribute& attribute : element.xml.attributes()) {
      const string_view name = attribute.name();
      if (name != "id" && name != "template")
        Fault(element.xml, string(name) + ": belongs into the file of the template");
    }
    const auto fits = [](const ValueType& type) {
      return IsReference(type) || (IsResource(type) && *type.record().type == typeid(Template));
    };
    for (const string& id : LayoutWords(element.xml.attribute("id").value())) {
      Bind(element, id, {}, above, fits, [&](const ValueType& type, void* value) {
        // A type that can share takes a share in the loaded template; a reference just points to
        // the template's root node.
        if (type.share) return type.share(value, file.shared());
        Refer(type, value, file->root.get(), nullptr);
      });
    }
  }

  // --- Ends

  // A member `label` takes the label inside, if no other element has filled it.
  void FillCaption(Element& element, const Targets& targets, LayoutBox& box) {
    // No Element stands for the caption, so FillBox does not reach it and its depth is taken here,
    // after that of the box has been set.
    TakeDepth(*element.caption, false);
    box.inside.emplace_back();
    box.inside.back().node = element.caption;
    box.inside.back().kind = LayoutBox::Caption;
    for (const Target& target : targets) {
      const Field* field = target.type->field("label");
      if (!field || field->type->kind != ValueKind::Reference) continue;
      field->Change(target.object, [&](void* value) {
        // A label that an element inside has bound by its id stays.
        if (field->type->refersTo(value)) return;
        for (Component* component : element.caption->components()) field->type->refer(value, component);
      });
    }
  }

  // Has to run after all filling, and reports each single reference that is still empty. Lists may
  // stay empty. `without` excuses a name in the whole file, and references first listed by a class
  // of the engine are left out.
  void CheckReferences() {
    std::set<string, std::less<>> known;
    for (const auto& [xml, component] : m_checked) {
      if (!component) continue;
      const Target target = TargetOf(component);
      if (!target.type) continue;
      for (const Field& field : target.type->fields) {
        if (field.type->kind != ValueKind::Reference) continue;
        // Noted before the exceptions are tested, so that a name in `without` counts as known
        // although it is skipped next.
        known.insert(field.name);
        if (m_without.contains(field.name) || IsOfEngine(*target.type, field.name)) continue;
        field.Read(target.object, [&, &at = xml, &type = *target.type](const void* value) {
          if (!field.type->refersTo(value)) Fault(at, type.name + "." + field.name + ": nothing fills it");
        });
      }
    }
    // Finds misspelt names, which would otherwise excuse nothing and go unnoticed.
    for (const auto& [name, xml] : m_without) {
      if (!known.contains(name)) Fault(xml, "without: there is no member \"" + name + "\"");
    }
  }

  string m_file, m_stem, m_text;
  // Owns the nodes that every Xml here points to.
  pugi::xml_document m_document;
  std::vector<string> m_faults;
  // Components whose references must be filled, each with the element to name in a fault; null
  // where the class was not found.
  std::vector<std::pair<Xml, Component*>> m_checked;
  std::map<string, Xml, std::less<>> m_without;
};

// Files on their way, to notice one that contains itself.
std::vector<string>& Open() {
  // One list for the whole program and without a lock, so reading templates belongs on one thread.
  static std::vector<string> files;
  return files;
}

}  // namespace

Ref<Node> Layouts::ReadTemplate(const string& file) {
  if (std::ranges::find(Open(), file) != Open().end()) throw std::runtime_error(file + ": contains itself");
  // Takes the file off the list on a throw as well; otherwise the next try after a fault would say
  // that the file contains itself.
  struct Guard {
    explicit Guard(const string& file) { Open().push_back(file); }
    ~Guard() { Open().pop_back(); }
  } guard(file);
  return Reader(file).Read();
}

}  // namespace engine
