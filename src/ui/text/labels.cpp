/*
 * Sets the text and look of labels and gives them shadows. A shadow is a copy of the label, kept
 * as its child under the name "Shadow", by which later calls find it. Texts come from the string
 * table or from the caller. The shadow helpers that take no place or colour only bring labels
 * below the given one up to date.
 */
#include "ui/text/labels.h"

#include <regex>

#include "data/tables/WorldTables.h"
#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

// A shadow has one colour, whatever its text marks.
std::string WithoutColors(const std::string& text) {
  // Matches "[-]" and marks of six or eight hex digits; style marks such as "[b]" stay, so the
  // shadow keeps the shape of the text. The pattern is built once, on first use.
  static const std::regex colors(R"(\[(-|[0-9A-Fa-f]{6}([0-9A-Fa-f]{2})?)\])");
  return std::regex_replace(text, colors, "");
}

// None when the label had its shadow already: then that only takes over the text.
Ref<Label> NewShadow(const Ref<Label>& lbl) {
  // Without this check each call would add one more copy and raise the label's depth again.
  if (const Ref<Node> shadow = lbl->node()->Find("Shadow")) {
    shadow->Get<Label>()->text(WithoutColors(lbl->text()));
    return nullptr;
  }
  const Ref<Node> copy = lbl->node()->CopyInto(lbl->node());
  // The name is what the search above goes by.
  copy->name("Shadow");
  const Ref<Label> shadow = copy->Get<Label>();
  shadow->text(WithoutColors(lbl->text()));
  // A label at depth 5 moves to 6 and its shadow takes 5.
  lbl->depth(lbl->depth() + 1);  // the shadow stays in front of the box that both stand in
  shadow->depth(lbl->depth() - 1);
  return shadow;
}

}  // namespace

void ZqUtil::SetText(const Ref<Label>& lbl, std::string_view str, bool fromLocal, const Args& args) {
  // args count only for a key; a text given as it is goes in without its places being filled.
  lbl->text(fromLocal ? LocalizationFishS::Get(str, args) : std::string(str));
}

void ZqUtil::SetLabel(const Ref<Node>& node, std::string_view key, const Args& args) {
  SetText(node->Get<Label>(), key, true, args);
}
std::string ZqUtil::GetMapName(const zq_MapData& map) { return LocalizationFishS::Get(map.m_strID + "_Name"); }

void ZqUtil::SetTextBold(const Ref<Label>& lbl) { lbl->text("[b]" + lbl->text() + "[/b]"); }
void ZqUtil::SetTextItalic(const Ref<Label>& lbl) { lbl->text("[i]" + lbl->text() + "[/i]"); }

void ZqUtil::SetTextEffect(const Ref<Label>& lbl, bool isBold, bool isItalic, bool isShadow, float downNum,
                           float alpha) {
  // Bold and italic go first, because the shadow takes its text from the label as it then stands.
  // Both wrap the present text, so calling this again on the same text adds another pair of marks.
  if (isBold) SetTextBold(lbl);
  if (isItalic) SetTextItalic(lbl);
  if (isShadow) SetTextShadow(lbl, downNum, alpha);
}

void ZqUtil::SetTextShadow(const Ref<Label>& lbl, float downNum, float alpha) {
  // Null for a shadow that exists already, which therefore keeps its first place and colour.
  if (const Ref<Label> shadow = NewShadow(lbl)) {
    shadow->node()->localPosition({0, downNum, 0});
    shadow->color(Black.withAlpha(alpha));
  }
}

void ZqUtil::SetLblShadow(const Ref<Label>& lbl, Color cl, float alpha, Vec3 pos) {
  if (const Ref<Label> shadow = NewShadow(lbl)) {
    shadow->node()->localPosition(pos);
    shadow->color(cl.withAlpha(alpha));
    // The copy brings the label's gradient and effect along; without these two lines they would
    // show on the shadow.
    shadow->gradient = false;
    shadow->effect = LabelEffect::None;
  }
}

void ZqUtil::SetTextShadow(const Ref<Label>& lbl, std::string_view text) {
  lbl->text(std::string(text));
  for (const Ref<Label>& shadow : lbl->node()->AllBelow<Label>()) shadow->text(std::string(text));
}

void ZqUtil::SetTextShadow(const Ref<Label>& lbl) {
  // Leaves out the label itself, which is the source of the values.
  for (const Ref<Label>& shadow : lbl->node()->AllBelow<Label>(Node::WithoutSelf)) {
    shadow->text(lbl->text());
    shadow->size(lbl->size());
    shadow->spacing(lbl->spacing());
  }
}

void ZqUtil::SetLblGradient(const Ref<Label>& lbl, Color clTop, Color clBot) {
  lbl->gradient = true;
  lbl->gradientTop = clTop;
  lbl->gradientBottom = clBot;
}

void ZqUtil::SetLblEffect(const Ref<Label>& lbl, LabelEffect effect, float size, Color cl) {
  lbl->effectColor = cl;
  lbl->effect = effect;
  lbl->effectDistance = Vec2(size);
}

void ZqUtil::SetMultiple(const Ref<Label>& lbl1, const Ref<Label>& lbl2, const Ref<Label>& lbl3, int multiple) {
  constexpr int first = 2;
  constexpr const char* names[] = {"Double",  "Triple",    "FourTime",  "FiveTime",
                                   "SixTime", "SevenTime", "EightTime", "NineTime"};
  // Names run from 2 to 9: 3 takes names[1], "Triple". Any other number empties the three labels.
  const bool isNamed = multiple >= first && multiple < first + std::ssize(names);
  const std::string text = isNamed ? LocalizationFishS::Get(names[multiple - first]) : "";
  for (const Ref<Label>& label : {lbl1, lbl2, lbl3}) label->text(text);
}

}  // namespace game
