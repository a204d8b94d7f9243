// The fish that testers can look at from all sides: a list of them, and the chosen one on a stage.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "engine/resources.h"

namespace game {

class TryFishOnBeta : public Component {
 public:
  bool IsAreadyFish(std::string_view id) const;
  // Hands out the fish's model, or none when it isn't on the list.
  void IsAreadyFish(const std::string& id, const ActionGeneric<Ref<Node>>& made);
  void To_String() const;  // into the log

 protected:
  void OnStarted() override;

 private:
  void Show(const std::string& id);

  Ptr<TextFile> AreadyFishText;  // ids with commas between
  std::vector<std::string> _listFishAlready;
  Ref<Node> row, stage;
  Ref<Grid> grid;
  Ref<Label> lblName;
  Ref<Node> m_fish;
  FIELDS(TryFishOnBeta, AreadyFishText, row, stage, grid, lblName)
};

}  // namespace game
