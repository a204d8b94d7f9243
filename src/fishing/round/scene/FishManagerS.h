// Which fish live where, and the names of their models.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Singletons.h"

namespace game {

class FishManagerS : public zq_Singleton<FishManagerS> {
 public:
  struct ResData {
    std::string m_strID, m_strModel;
  };
  static constexpr int NCHILDCOUNT = 3;

  static std::string GetStrModel(std::string_view strFishID);  // empty for an unknown fish
  void Init();
  std::vector<std::string> GetFishList() const;  // of the selected place
  std::vector<std::string> GetOnlyFishList() const;

 private:
  std::vector<std::vector<ResData>> m_MultipData;
};

}  // namespace game
