// A window as the game has them: a bag with 24 cells, about 230 widgets.
#pragma once

#include "engine/widgets.h"

namespace engine {

// Construction builds the whole tree below `root`; `bar` and `count` stay at hand so that a user
// can change a picture and a text in the finished window.
class SampleWindow {
 public:
  SampleWindow() : root(Node::New("window")) {
    root->Add<Panel>();
    AddSprite(root, "back_lake", {0, 0}, {640, 1136});
    AddSprite(root, "topbar", {0, 520}, {640, 96});
    const char* const money[] = {"energy", "gold", "jewel"};
    // Three purses at x -200, 0 and 200; the middle one holds a long number.
    for (int i = 0; i < 3; ++i) {
      const float x = -200 + 200.0F * static_cast<float>(i);
      AddSprite(root, "purse", {x, 530}, {160, 44});
      AddSprite(root, std::string("icon/") + money[i], {x - 70, 530}, {52, 52});
      AddSprite(root, "plus", {x + 74, 530}, {40, 40});
      AddText(root, i == 1 ? "1,284,500" : "120", {x, 530}, {100, 30}, 24, White);
    }
    const Ref<Node> window = Node::New("frame", root);
    window->localPosition({0, -30, 0});
    AddSprite(window, "mask", {0, 30}, {640, 1136});
    AddSprite(window, "frame", {0, 0}, {600, 860});
    AddSprite(window, "title", {0, 428}, {340, 84});
    const Ref<Label> title = AddText(window, "我的背包", {0, 436}, {200, 44}, 36, White);
    title->effect = LabelEffect::ShadowAndOutline8;
    title->effectColor = {0.48F, 0.23F, 0.02F, 1};
    title->effectDistance = {2, 2};
    AddSprite(window, "close", {278, 408}, {72, 72});
    const char* const tabs[] = {"全部", "鱼竿", "鱼饵", "宝箱"};
    for (int i = 0; i < 4; ++i) {
      const Vec2 at(-196 + 130.0F * static_cast<float>(i), 350);
      AddSprite(window, i == 0 ? "button" : "button_blue", at, {124, 64});
      Outline(AddText(window, tabs[i], at + Vec2(0, 4), {100, 34}, 26, White),
              i == 0 ? Color{0.54F, 0.27F, 0.02F, 1} : Color{0.05F, 0.27F, 0.45F, 1});
    }
    AddSprite(window, "inset", {0, -10}, {544, 620});
    for (int i = 0; i < 24; ++i) AddCell(window, i);
    AddSprite(window, "bar", {-120, -356}, {280, 32});
    // The gold bar is 8 smaller both ways than the bar behind it, which leaves a rim of 4 all
    // round; its fill matches the text 62 / 100.
    bar = AddSprite(window, "bar_gold", {-120, -356}, {272, 24});
    bar->fill(0.62F);
    count = AddText(window, "62 / 100", {-120, -356}, {200, 24}, 20, White);
    Outline(count, {0.1F, 0.2F, 0.3F, 1});
    AddSprite(window, "button_green", {150, -360}, {200, 76});
    Outline(AddText(window, "一键出售", {150, -356}, {160, 40}, 30, White), {0.12F, 0.36F, 0.06F, 1});
  }
  // `Destroy` would leave the tree working until the end of the frame; this takes it away together
  // with the object.
  ~SampleWindow() { DestroyNow(root); }

  Ref<Node> root;
  Ref<Sprite> bar;
  Ref<Label> count;

 private:
  // Each call takes the next depth, so the order of the calls is the order in which pictures and
  // texts lie over each other: what is in front must be added later.
  Ref<Sprite> AddSprite(const Ref<Node>& parent, const std::string& picture, Vec2 at, Vec2 size) {
    const Ref<Sprite> sprite = Node::New(picture, parent)->Add<Sprite>();
    sprite->sprite = picture;
    sprite->size(size);
    sprite->depth(++m_depth);
    sprite->node()->localPosition(Vec3(at, 0));
    return sprite;
  }
  Ref<Label> AddText(const Ref<Node>& parent, const std::string& text, Vec2 at, Vec2 size, int font, Color color) {
    const Ref<Label> label = Node::New("text", parent)->Add<Label>();
    label->size(size);
    label->font(font);
    label->text(text);
    label->color(color);
    label->depth(++m_depth);
    label->node()->localPosition(Vec3(at, 0));
    return label;
  }
  static void Outline(const Ref<Label>& label, Color color) {
    label->effect = LabelEffect::ShadowAndOutline;
    label->effectColor = color;
    label->effectDistance = {1.5F, 1.5F};
  }
  void AddCell(const Ref<Node>& parent, int index) {
    static const char* const cells[] = {"cell", "cell_green", "cell_blue", "cell_purple", "cell_orange", "cell_red"};
    static const char* const icons[] = {"rod_gold", "reel",       "line", "lure",       "bait",      "hook",
                                        "float",    "chest_gold", "key",  "fish_clown", "fish_tang", "fish_shark"};
    const Ref<Node> cell = Node::New("cell", parent);
    // Five cells to a row, from the top left. Index 7 has column 2 and row 1, so it stands at (0,
    // 116); the last row holds the four cells 20 to 23.
    cell->localPosition(
        {-210 + 105.0F * static_cast<float>(index % 5), 236 - 120.0F * static_cast<float>(index / 5), 0});
    // 7 leaves 1 when divided by 6, so the six backgrounds simply follow the index: 8 gives 56 % 6
    // = 2.
    AddSprite(cell, cells[index * 7 % 6], {0, 0}, {98, 98});
    AddSprite(cell, std::string("icon/") + icons[index % 12], {0, 8}, {72, 72});
    for (int star = 0; star < 4; ++star) {
      // Index 6 gives 6 % 4 = 2: stars 0, 1 and 2 are gold and the last one is empty. Star 0 is
      // gold in every cell.
      AddSprite(cell, star <= index % 4 ? "icon/star_gold" : "icon/star_empty",
                {-27 + 18.0F * static_cast<float>(star), -34}, {18, 18});
    }
    Outline(AddText(cell, "x" + std::to_string(index * 13 + 1), {14, -14}, {60, 22}, 18, White), {0.1F, 0.2F, 0.3F, 1});
    // Only the first column has a badge: cells 0, 5, 10, 15 and 20.
    if (index % 5 == 0) AddSprite(cell, "badge_alert", {42, 42}, {30, 30});
  }

  int m_depth = 0;
};

}  // namespace engine
