// Which versions of a channel have to update, which may, and which one is the newest.
#pragma once

#include <string>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct UpdateVersionData {
  std::string m_strChannel, m_strForceUpdate, m_strUnForceUpdate, m_strNewestVersion;
  static constexpr const char* Row = "t1-t4";
  FIELDS(UpdateVersionData, m_strChannel, m_strForceUpdate, m_strUnForceUpdate, m_strNewestVersion)
};

}  // namespace game
