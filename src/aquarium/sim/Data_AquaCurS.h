// The tank that is being looked at. It outlives the aquarium's scene.
#pragma once

#include <string>
#include <string_view>

#include "data/zq_GameData.h"

namespace game {

enum class SCENEType : int;

struct Data_AquaCurS {
  static const std::string& m_strCurAquaID() { return m_id; }
  static void m_strCurAquaID(std::string_view id) {
    m_id = id;
    m_CurrData = zq_GameData::GetAquarium(id);
  }
  static inline SCENEType m_eLastType{};           // the scene from which the player came
  static inline Ptr<zq_Data_Aquarium> m_CurrData;  // its row; none of an unknown one
  static inline int m_nCurSel = 0;                 // the fish that moves to another tank

 private:
  static inline std::string m_id;
};

}  // namespace game
