/*
 * Fills three tables that LoadData leaves alone, as their loaders run only when scripts ask for
 * them. All go through FillAnew, which clears the list, fills it and then checks whether it is
 * still empty, passing on the name for the complaint.
 */
#include "data/registry/load/tables.h"
#include "data/tables/OtherTables.h"
#include "data/zq_MailData.h"
#include "engine/script/hook.h"

namespace game::load {

SCRIPT_VALUES(zq_GameData, ListPropAward, m_dicNpcDmgRank, m_dicNpcDmgPARM, ListCreateFishRare, listFishCSV,
              dicSubGradeBook, m_dicMailData);

namespace {

template <class T>
void FillAnew(const char* table, zq_GameData::List<T>& list, std::string_view name) {
  list.clear();
  Fill(table, list);
  Complain(list.empty(), name);
}

}  // namespace

void LoadPropAwards() { FillAnew("PropawardData", zq_GameData::ListPropAward, "ListPropAward"); }
void LoadNpcRanks() { FillAnew("NpcDmgRank", zq_GameData::m_dicNpcDmgRank, "m_dicNpcDmgRank"); }
void LoadNpcFactors() { FillAnew("NpcDmgPARM", zq_GameData::m_dicNpcDmgPARM, "m_dicNpcDmgPARM"); }

}  // namespace game::load
