// What labels show and look like.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/fwd.h"
#include "engine/math.h"
#include "engine/text.h"
#include "engine/values.h"

namespace engine {
enum class LabelEffect;
}

namespace game {
using namespace engine;

struct zq_MapData;

namespace ZqUtil {

using Args = std::vector<Text::Value>;

// A text of the string table, or the text itself.
void SetText(const Ref<Label>& lbl, std::string_view str, bool fromLocal = true, const Args& args = {});
// On the label of a node.
void SetLabel(const Ref<Node>& node, std::string_view key, const Args& args = {});
// The place's name as the player reads it.
std::string GetMapName(const zq_MapData& map);
void SetTextBold(const Ref<Label>& lbl);
void SetTextItalic(const Ref<Label>& lbl);
void SetTextEffect(const Ref<Label>& lbl, bool isBold, bool isItalic, bool isShadow, float downNum = -2,
                   float alpha = 0.6F);
// A second label behind the first. It is made once; later calls only bring its text up to date.
void SetTextShadow(const Ref<Label>& lbl, float downNum, float alpha);
void SetLblShadow(const Ref<Label>& lbl, Color cl, float alpha, Vec3 pos);
// For the label and its shadows: a new text, or the label's own text, size and spacing.
void SetTextShadow(const Ref<Label>& lbl, std::string_view text);
void SetTextShadow(const Ref<Label>& lbl);
void SetLblGradient(const Ref<Label>& lbl, Color clTop, Color clBot);
void SetLblEffect(const Ref<Label>& lbl, LabelEffect effect, float size, Color cl);

// "Double" to "nine times" on a label and its shadows.
void SetMultiple(const Ref<Label>& lbl1, const Ref<Label>& lbl2, const Ref<Label>& lbl3, int multiple);

}  // namespace ZqUtil

}  // namespace game
