#include "events/festival/AutumnActData.h"

#include <algorithm>

namespace game {

// The first entry of that name counts.
bool AutumnActData::AO(std::string_view button) {
  const auto entry = std::ranges::find(m_ListAutumnAc, button, &ListAutumnActive::name);
  return entry != m_ListAutumnAc.end() && entry->button == 1;
}

}  // namespace game
