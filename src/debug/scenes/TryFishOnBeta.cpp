/*
 * Reads a list of fish ids, makes a row for each and shows the first at once. A chosen row leads
 * to Show, which writes the name and asks for the model; the model comes back through a callback
 * that swaps it with the one on the stage. m_fish holds the model shown, which goes back to the
 * pool when the next answer arrives.
 */
#include "debug/scenes/TryFishOnBeta.h"

#include <algorithm>

#include "core/Debugger.h"
#include "core/pool/GameObjectPool.h"
#include "debug/rows.h"
#include "engine/animator.h"
#include "engine/model.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "fishing/round/scene/CreateFishing.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(TryFishOnBeta, Component)

namespace {

// All are shown equally large.
float Fitting(const Ref<Node>& fish) {
  constexpr float wanted = 0.85F;  // from the middle to the end
  const Ref<Renderer> body = fish->Below<SkinnedRenderer>();
  if (!body || !body->mesh) return 1;
  // Starts above 0 so that the division holds even if all points lie in the origin. A farthest
  // point at 1.7 gives a scale of 0.5.
  float largest = 0.01F;
  for (const Vec3& point : body->mesh->vertices) largest = std::max(largest, Math::Length(point));
  return wanted / largest;
}

}  // namespace

void TryFishOnBeta::OnStarted() {
  for (const std::string& id : Text::Split(AreadyFishText->text, ",")) {
    // Two commas in a row leave an empty piece, which gets no row.
    if (!id.empty()) _listFishAlready.emplace_back(Text::Trim(id));
  }
  for (const std::string& id : _listFishAlready) {
    // The row keeps its own copy of the id.
    AddRow(row, grid, LocalizationFishS::Get(id), {this, [this, id] { Show(id); }});
  }
  grid->Reposition();
  if (!_listFishAlready.empty()) Show(_listFishAlready.front());
}

bool TryFishOnBeta::IsAreadyFish(std::string_view id) const { return std::ranges::count(_listFishAlready, id) > 0; }

// For an unlisted id, or while there is no CreateFishing, `made` is called at once with null.
// Otherwise a routine of this component loads the model and is given `made` to pass it on.
void TryFishOnBeta::IsAreadyFish(const std::string& id, const ActionGeneric<Ref<Node>>& made) {
  if (!IsAreadyFish(id) || !CreateFishing::Instance) return made(nullptr);
  start(CreateFishing::Instance->LoadFish(id, FishShaderMode::normal, made));
}

void TryFishOnBeta::To_String() const {
  for (const std::string& id : _listFishAlready) Debugger::Log(id);
}

void TryFishOnBeta::Show(const std::string& id) {
  lblName->text(LocalizationFishS::Get(id) + "\n" + id);
  IsAreadyFish(id, {this, [this](const Ref<Node>& fish) {
                      // The old fish stays on the stage until the answer is in. An answer of null
                      // still clears the stage, since this comes before the check.
                      if (m_fish) GameObjectPool::instance()->MyDestory(m_fish);
                      m_fish = fish;
                      if (!fish) return;
                      fish->Attach(stage, false);
                      fish->localPosition(Vec3(0));
                      // Fitting measures the points of the mesh itself, so a scale left on a
                      // reused model doesn't disturb it.
                      fish->localScale(Fitting(fish));
                      fish->localRotation(Quat(1, 0, 0, 0));
                      if (const Ref<ClipPlayer> moves = fish->Below<ClipPlayer>()) moves->Start("yd01");
                    }});
}

}  // namespace game
