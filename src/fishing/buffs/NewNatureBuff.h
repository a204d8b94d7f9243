// How hard nature makes a fight: changes to the values of player and fish, as texts: "MUL_0.5".
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "core/Singletons.h"

namespace game {

struct NatureParent {
  std::string ROfI_Person{}, Damage_Person{}, CRL_Person{}, CRLMultiple_Person{}, TakeUpSpeed_Person{},
      TakeUpSpeed_PersonRatio{}, DragTensionSpeed_Person{}, AngerSpeed_Person{}, AngerDamage_Person{},
      AngerPostion_Person{};
  std::string ROfI_Fish{}, Defense_Fish{}, ByCRL_Fish{}, ByCRLMultiple_Fish{}, EscapeSpeed_Fish{},
      EscapeSpeed_FishRatio{}, LoosenTensionSpeed_Fish{}, PullTensionSpeed_Fish{}, VSAngerSpeed_Fish{},
      VSAngerDamage_Fish{}, VSAngerPostion_Fish{};
};

class NewNatureBuff : public Only<NewNatureBuff> {
 public:
  // Before each fight: back to the record that changes nothing.
  void Init();
  int OutType() const;
  // "ADD_", "MUL_" or "EQ_" and a number; any other text leaves the value.
  static void AssignNature(float& stat, std::string_view modifier);
  static void AssignNature(int& stat, std::string_view modifier);

  static const std::array<NatureParent, 6> listNature;  // from easy to crazy; the last one changes nothing
  const NatureParent* natureParent = &listNature.back();
  // What testers choose from.
  static constexpr std::array<std::string_view, 6> type{"DontHave", "简单", "普通", "困难", "残酷", "疯狂"};
  std::string userType = "DontHave";
};

}  // namespace game
