// The 2D toolkit: panels and what they show. Interface units are 640 x 1136, (0, 0) is the centre, y grows upward.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/object.h"

namespace engine {

namespace draw {
struct Print;
class List;
}  // namespace draw

// The root of the interface: its height in units can be set, and the width follows from the window's shape.
struct Screen {
  static constexpr float Width = 640, Height = 1136;

  static int pixelWidth();
  static int pixelHeight();
  static void Resize(int pixelWidth, int pixelHeight);
  static float height();
  static void height(float units);
  static float width();
  static float UnitsPerPixel() { return height() / static_cast<float>(pixelHeight()); }
  static Vec2 ToUnits(Vec2 pixels);  // from the lower left corner, as touches come
  static Vec2 ToPixels(Vec2 units);
  // While it is off, the interface is neither drawn nor touched, apart from panels that stand alone.
  static bool on();
  static void on(bool on);
  // 0 is black, 1 as it is: of the whole picture while the interface is on.
  static float brightness();
  static void brightness(float brightness);
  // 1 is white. What is dark stays so.
  static float whiteness();
  static void whiteness(float whiteness);
};

// What draws and takes touches together. A nested panel has a depth of its own.
class Panel : public Component {
 public:
  Panel() : Component(Face::Panel) {}
  int depth() const { return m_depth; }
  void depth(int depth);
  float alpha() const { return m_alpha; }  // fades all below
  void alpha(float alpha) { m_alpha = alpha; }
  // Nothing outside is seen or touched; a size of 0 0 clips nothing.
  Vec2 clipSize() const { return m_clipSize; }
  void clipSize(Vec2 size) { m_clipSize = size; }
  Vec2 clipCenter() const { return m_clipCenter; }
  void clipCenter(Vec2 center);
  Vec2 clipOffset() const { return m_clipOffset; }
  void clipOffset(Vec2 offset);
  // The area that is not clipped away, around its centre in the panel's own space.
  Vec2 visibleCenter() const { return m_clipCenter + m_clipOffset; }

  // The render queue from which this panel draws; 0 leaves the choice to the order of panels.
  int startQueue = 0;
  // Of a scene that shows its own picture: seen and touched also while the interface is off, with all panels inside.
  bool standsAlone = false;
  // Whenever the clipping moves: by a drag, momentum, a spring or written directly.
  Callback<void()> onClipMove;

 private:
  int m_depth = 0;
  float m_alpha = 1;
  Vec2 m_clipSize{0}, m_clipCenter{0}, m_clipOffset{0};
  FIELDS(Panel, depth, alpha, clipSize, clipCenter, clipOffset, startQueue, standsAlone)
};

ENUM(Pivot, Center, Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight)
ENUM(Aspect, Free, ByWidth, ByHeight)

// Anything with a size in a panel. Also good alone, as an invisible group: its alpha fades the widgets below it.
class Widget : public Component {
 public:
  Widget() : Component(Face::Widget) {}
  Vec2 size() const { return m_size; }
  void size(Vec2 size);
  float width() const { return m_size.x; }
  void width(float width);
  float height() const { return m_size.y; }
  void height(float height);
  int depth() const { return m_depth; }
  void depth(int depth);
  Color color() const { return m_color; }
  void color(Color color);
  float alpha() const { return m_color.a; }
  void alpha(float alpha) { color(m_color.withAlpha(alpha)); }
  // Where in its box its node stands. Setting it moves the box; with MovePivot the node moves and the box stays.
  Pivot pivot() const { return m_pivot; }
  void pivot(Pivot pivot) { m_pivot = pivot; }
  void MovePivot(Pivot pivot);
  // The side that counts: once it is set, the other one follows in the proportion of the last whole size.
  Aspect aspect() const { return m_aspect; }
  void aspect(Aspect aspect) { m_aspect = aspect; }
  // Follows the edges of the nearest widget above, or of the screen: distances of left, right, bottom and top, positive
  // inwards. With an aspect it covers that box in its own proportion. It is placed in the frame's layout step.
  bool anchored = false;
  Vec4 anchorOffsets{0};

  // The size of its picture or of its printed text.
  virtual void MakeNatural() {}
  // Adds what is seen of it to the frame's picture.
  virtual void Draw(draw::List&) const {}
  // Once a frame while it is visible, with or without a window.
  virtual void BeforeDraw() {}
  // Its own alpha times those of all widgets and panels above.
  float visibleAlpha() const;
  // The lower left corner of its box, in its own space.
  Vec2 boxMin() const;
  Vec2 boxMax() const { return boxMin() + m_size; }
  // Its effective panel, or none.
  Ref<Panel> panel() const;

 protected:
  virtual void Changed() {}  // size, colour or depth

 private:
  void Resize(Vec2 size);

  Vec2 m_size{100, 100};
  int m_depth = 0;
  Color m_color;
  Pivot m_pivot = Pivot::Center;
  Aspect m_aspect = Aspect::Free;
  float m_proportion = 1;  // width by height
  FIELDS(Widget, size, depth, color, alpha, pivot, aspect, anchored, anchorOffsets)
};

ENUM(Fill, Whole, LeftToRight, BottomToTop, Radial)

// A named picture of an atlas, which is a folder under assets/Atlas. An unknown or empty name draws nothing.
class Sprite : public Widget {
 public:
  std::string sprite;                    // "button" or, from another atlas than its own, "icons/button"
  std::string atlas;                     // "common" when empty
  Ptr<Texture> picture() const;          // or none
  float fill() const { return m_fill; }  // 0 to 1
  void fill(float amount);
  Fill fillKind = Fill::LeftToRight;
  bool fillInverted = false;
  bool flippedX = false, flippedY = false;
  Vec4 border{0};  // left, right, bottom and top parts that are not stretched
  void MakeNatural() override;
  void Draw(draw::List& list) const override;

 private:
  float m_fill = 1;
  mutable std::string m_pictureName, m_pictureAtlas;  // of what has been looked up
  mutable Ptr<Texture> m_picture;
  FIELDS(Sprite, sprite, atlas, fill, fillKind, fillInverted, flippedX, flippedY, border)
};

// A texture, or none.
class Picture : public Widget {
 public:
  Ptr<Texture> texture;
  Vec4 part{0, 0, 1, 1};  // x, y, width and height of what is shown, 0 to 1; it wraps
  Ptr<Material> material;
  float fill = 1;
  Callback<void(Ptr<Material>)> onDraw;  // before each picture in which it is seen
  void BeforeDraw() override;
  void MakeNatural() override;
  void Draw(draw::List& list) const override;

 private:
  std::string path() const { return m_path; }
  void path(std::string path);  // loads the texture
  std::string m_path;
  FIELDS(Picture, path, part, material, fill)
};

// The game's texts: what a key stands for, and the languages that may have values of their own in layout files.
struct Wording {
  inline static std::vector<std::string> languages;     // names of elements: "English"
  inline static std::function<std::string()> language;  // the present one
  inline static std::function<std::string(std::string_view key)> text;
  inline static std::function<std::string(std::string_view text)> spelled;  // a text that stands in a layout file
};

ENUM(Overflow, Shrink, Clamp, Free, Grow)  // into the box; cut at the box; the box follows; fixed width, height follows
ENUM(LabelEffect, None, Shadow, Outline, Outline8, ShadowAndOutline, ShadowAndOutline8)
ENUM(Align, Left, Center, Right)

// Text with marks: [b] [i] [u] and their ends, [RRGGBB], [RRGGBBAA] and [-] for the colour before. Any other bracket is
// shown as it stands. Size and height are right as soon as something has been set.
class Label : public Widget {
 public:
  const std::string& text() const { return m_text; }
  void text(std::string text);
  // Shows the text of this key. A copy looks it up anew, unless another text has been set since.
  const std::string& key() const { return m_key; }
  void key(std::string key);
  int font() const { return m_font; }  // its size
  void font(int size);
  const std::string& face() const { return m_face; }  // the common one when empty
  void face(std::string name);
  Vec2 spacing() const { return m_spacing; }  // between letters and lines
  void spacing(Vec2 spacing);
  Align align() const { return m_align; }
  void align(Align align);
  Overflow overflow() const { return m_overflow; }
  void overflow(Overflow overflow);
  bool marks() const { return m_marks; }  // off: everything is shown as it stands
  void marks(bool marks);

  bool gradient = false;
  Color gradientTop = White, gradientBottom = White;
  LabelEffect effect = LabelEffect::None;
  Color effectColor = Black;
  Vec2 effectDistance{1, 1};
  bool isStrong = false;  // a single line gets thick letters in small sizes too

  // The size of the printed text, and the font size after shrinking.
  Vec2 printedSize() const;
  int printedFont() const;
  void MakeNatural() override;
  void Draw(draw::List& list) const override;
  // Its letters as they are drawn; made anew only after a change.
  const std::shared_ptr<const draw::Print>& print() const;
  // How large a text would be in one piece, without wrapping.
  Vec2 Measure(std::string_view text) const;

 protected:
  void Changed() override;

 private:
  void Follow();  // with its size, where that depends on the text
  template <class T>
  void Set(T& member, T value);

  mutable std::shared_ptr<const draw::Print> m_print;
  std::string m_text, m_key, m_face;
  int m_font = 28;
  Vec2 m_spacing{0};
  Align m_align = Align::Center;
  Overflow m_overflow = Overflow::Shrink;
  bool m_marks = true;
  FIELDS(Label, text, key, font, face, spacing, align, overflow, marks, gradient, gradientTop, gradientBottom, effect,
         effectColor, effectDistance, isStrong)
};

// Lets touches meet a node. Without a widget it ranks with the topmost widget below it.
class BoxCollider : public Component {
 public:
  BoxCollider() : Component(Face::Collider) {}
  Vec2 size{0};         // of the node's widget when 0
  Vec2 center{0};       // of a collider with a size, from the node; else how far it is off the widget
  bool always = false;  // takes touches also where its own widget is transparent
  Vec2 boxMin() const;
  Vec2 boxMax() const;
  FIELDS(BoxCollider, size, center, always)
};

// On or off. Turning one on turns the others of its group off; both report.
class Toggle : public Component {
 public:
  bool value() const { return m_value; }
  void value(bool on);  // runs onChange when it changes
  void SetSilently(bool on);
  int group = 0;     // 0: none. Groups reach as far as the panel they stand in
  Ref<Widget> mark;  // seen while it is on
  Callback<void(bool)> onChange;
  Link change;
  void OnClick() override;

 protected:
  void OnCreated() override { Show(); }

 private:
  bool startsOn() const { return m_value; }
  void startsOn(bool on) { m_value = on; }  // without report
  void Show();
  bool m_value = false;
  FIELDS(Toggle, group, startsOn, mark, change)
};

// A value from 0 to 1 that a drag can change; without a thumb it is a progress bar.
class Slider : public Component {
 public:
  float value() const { return m_value; }
  void value(float value);  // runs onChange when it changes
  void SetSilently(float value);
  int steps = 0;  // how many values there are; 0: any
  bool vertical = false;
  Ref<Widget> bar;      // a sprite or picture is filled, another widget changes its length
  float barLength = 0;  // of the latter when it is full; 0: as long as it was at first
  Ref<Node> thumb;
  Callback<void(float)> onChange;
  Link change;
  void OnPress(bool pressed) override;
  void OnDrag(Vec2 delta) override;

 protected:
  void OnCreated() override { Show(); }

 private:
  bool Put(float value);  // whether it changes
  void FollowFinger();
  void Show();
  float m_value = 1;
  FIELDS(Slider, steps, value, vertical, bar, barLength, thumb, change)
};

// A button that opens a list of texts to choose from: rows as large as itself and with its picture, below it or, where
// there is no room, above. A touch anywhere else closes it.
class PopupList : public Component {
 public:
  std::vector<std::string> items;
  const std::string& value() const { return m_value; }
  void value(std::string value);  // runs onChange when it changes
  void SetSilently(std::string value);
  Ref<Label> label;
  bool isOpen() const { return static_cast<bool>(m_list); }
  void Open();
  void Close();
  Callback<void(std::string)> onChange;
  Link change;
  void OnClick() override;

 protected:
  void OnCreated() override { Show(); }
  void OnHidden() override { Close(); }

 private:
  void OnTouch(Ref<Node> touched);
  void Show();
  std::string m_value;
  Ref<Node> m_list;
  FIELDS(PopupList, items, value, label, change)
};

ENUM(InputKind, Any, Number, Phone, Password)

// A line of text that the player types. Lengths count UTF-16 units. The kind decides what can be typed, not what code
// may set.
class InputField : public Component {
 public:
  const std::string& value() const { return m_value; }
  void value(std::string value);  // runs onChange when it changes; longer than the limit is cut
  void SetSilently(std::string value);
  int limit = 0;  // 0: none
  InputKind kind = InputKind::Any;
  std::string hint;  // shown while it is empty
  Ref<Label> label;
  // The one that takes what is typed, or none: only one is selected at a time.
  static Ref<InputField> Selected();
  bool isSelected() const { return Selected() == this; }
  void Select(bool selected = true);
  void SelectAll();                  // of its text: what is typed next stands in its place
  void Type(std::string_view text);  // at the end, as from the keyboard
  void Erase();                      // the last character, or all that is selected
  void Submit();                     // and is no longer selected
  Callback<void(std::string)> onChange, onSubmit;
  Link change, finish;
  void OnClick() override;

 protected:
  void OnCreated() override { Show(); }
  void OnHidden() override { Select(false); }

 private:
  bool Put(std::string value);  // whether it changes
  void Show();
  void ShowSelection();
  std::string m_value;
  bool m_isAllSelected = false;
  Ref<Picture> m_selection;  // over the text
  FIELDS(InputField, limit, value, kind, hint, label, change, finish)
};

ENUM(Movement, Horizontal, Vertical, Free)

// Moves its panel's content: the panel's local position and its clip offset change by opposite amounts. Moves in real
// time, so that lists also scroll while the game stands still.
class ScrollView : public Component {
 public:
  Movement movement = Movement::Vertical;
  bool restrictToContent = true;  // springs back at the ends
  bool stillWhenItFits = true;
  float momentumAmount = 35;  // how far it runs on after a drag: so many hundredths of a second at its speed
  Ref<Slider> bar;
  bool isDragged() const { return m_dragged; }
  Vec3 momentum() const { return m_momentum; }  // units a second; exactly 0 when it rests
  void momentum(Vec3 momentum);
  Callback<void()> onMomentum;  // while it still moves by itself
  Callback<void()> onDragEnded;

  Ref<Panel> panel() const;
  void MoveBy(Vec2 units);
  void Reset();  // to the start
  // Ends exactly on this local position of the panel and rests there; a new drag or spring replaces it.
  void SpringTo(Vec3 localPosition, float strength = 8, Callback<void()> finished = {});
  void StopSpring();
  bool isSpringing() const { return m_springing; }
  // The content's left, bottom, right and top end in the panel's space.
  Vec4 ContentBounds() const;
  // 0 at the start of the content, 1 at its end.
  float value() const;
  void value(float value);

  void Press(bool pressed);
  void Drag(Vec2 delta);

 protected:
  void OnHidden() override;
  void LateTick() override;

 private:
  friend struct ScrollStep;
  void Wake();
  void Advance(float seconds);
  void MoveTo(Vec3 localPosition);
  Vec2 Along(Vec2 move) const;
  Vec2 WayBack() const;
  bool Fits() const;
  bool m_pressed = false, m_dragged = false, m_springing = false;
  std::int64_t m_dragFrame = 0;
  Vec3 m_momentum{0}, m_springEnd{0};
  float m_springStrength = 8;
  float m_barValue = -1;
  Callback<void()> m_springFinished;
  Vec2 m_place{0}, m_offset{0}, m_sum{0};  // as it wrote them last
  FIELDS(ScrollView, movement, restrictToContent, stillWhenItFits, momentumAmount, bar)
};

// Lays its children out in child order when first shown and when asked. Nothing else moves the cells.
class Layout : public Component {
 public:
  bool withInactive = false;  // inactive children take a cell too
  bool sorted = false;        // by name
  void Reposition();          // at once, and again in the frame's layout step if children have come or gone since
  void RepositionLater();     // only in the layout step, also while it is hidden
  Callback<void()> onReposition;

 protected:
  void OnStarted() override;
  virtual void Place(const std::vector<Ref<Node>>& cells) = 0;

 private:
  friend struct LayoutStep;
  void Ask();
  void LayOut();
  bool m_asked = false, m_due = false, m_placed = false;
  std::vector<const Life*> m_children;  // when it was laid out
  FIELDS(Layout, withInactive, sorted)
};

// Cells of one size, so many a row, 0 for a single row; or downwards, so many a column.
class Grid : public Layout {
 public:
  Vec2 cell{100, 100};
  int perLine = 0;
  bool downwards = false;
  Pivot pivot = Pivot::TopLeft;  // which corner or side of the block of cells' middles is at the node

 private:
  void Place(const std::vector<Ref<Node>>& cells) override;
  FIELDS(Grid, cell, perLine, downwards, pivot)
};

// Cells as large as their content, in columns; the first one begins at the node and the others go to the right and
// down.
class Table : public Layout {
 public:
  int columns = 1;  // 0 for a single row
  Vec2 padding{0};
  bool upwards = false;

 private:
  void Place(const std::vector<Ref<Node>>& cells) override;
  FIELDS(Table, columns, padding, upwards)
};

// Ties a model or effect of the interface to a widget: it stands just above it.
class QueueFollower : public Component {
 public:
  Ref<Widget> widget;
  FIELDS(QueueFollower, widget)
};

}  // namespace engine
