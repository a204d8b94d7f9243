// Somebody who has been everywhere, with the gear of the testers' robot or what a test puts in its place.
#pragma once

#include <string>

#include "data/tables/WorldTables.h"
#include "engine/system/files.h"
#include "server/Tables.h"
#include "server/client.h"

namespace game {

// The order that lets him log in next. `more` are further members of his save, each with a comma behind it.
inline void SendVeteran(const server::RunningServer& server, const server::Tables& tables, const zq_FightRobot& gear,
                        const std::string& more = "") {
  const auto item = [](const std::string& id, int level, int count) {
    return R"({"ID":")" + id + R"(","UpgLv":)" + std::to_string(level) + R"(,"Count":)" + std::to_string(count) + "}";
  };
  const int exp = tables.Find("Person", &zq_NewPersionCSV::Lv, gear.RodLv)->exp;
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(file, R"({"Base":{"Energy":99999,"Jewel":99999,"Exp":)" + std::to_string(exp) + R"(,"Level":)" +
                         std::to_string(gear.RodLv) + "}," + more +
                         R"("PlayData":{"CastingCnt":900,"CatchCnt":800,"IsSkipTut":1,"MaxPlaceIdx":9},)" +
                         R"("EquipOn":{"RodID":")" + gear.RodID + R"(","ReelID":")" + gear.SrID + R"(","LineID":")" +
                         gear.LineID + R"(","LureID":")" + gear.BaitID + R"("},"HaveItems":[)" +
                         item(gear.RodID, gear.RodLv, 1) + "," + item(gear.SrID, gear.SrLv, 1) + "," +
                         item(gear.LineID, 1, 9999) + "," + item(gear.BaitID, 1, 9999) + "]}");
  server::Order(server, "player " + file);
}

}  // namespace game
