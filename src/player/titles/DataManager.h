// What is known of the titles: nothing yet.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

// A row of their table.
struct TitleJsonData {
  int Id = 0, TitleId = 0, type = 0;
  std::string UnlockCondition;
  int UnlockType = 0, TitleTime = 0, IsOpen = 0;
  static constexpr const char* Row = "t1-t7";
  FIELDS(TitleJsonData, Id, TitleId, type, UnlockCondition, UnlockType, TitleTime, IsOpen)
};

struct TitleDataManager {};

class DataManager : public Component {
 public:
  // Made on first use.
  static Ref<DataManager> Instance();
  void InitDataManager() { TitleData = Ptr<TitleDataManager>::New(); }
  Ptr<TitleDataManager> TitleData;

 protected:
  void OnCreated() override;

 private:
  static Ref<DataManager> _Instance;
};

}  // namespace game
