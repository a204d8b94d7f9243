// Makes the records for the data-collection service. Changes of currencies, experience and energy and the results of
// rounds are kept until the service has confirmed them; everything else is sent once.
#pragma once

#include <vector>

#include "web/GoUtilS.h"

namespace game {

class DataColl : public Component {
 public:
  // Made on the start-up object when it is missing; none without that.
  static Ref<DataColl> Instance();

  void OnGoldChange(int change, std::string_view why);
  void OnCashChange(int change, std::string_view why);
  void OnExpChange(int change, std::string_view why);
  void OnEnergyChange(int change, std::string_view why);
  void OnFightingResult(const FightingResult& result);
  void OnMainQuestChange(int, std::string_view) {}

  void Login();
  void LoginF();
  void Evt(std::string_view key, std::string_view value);
  void RewardEvt(std::string_view key, std::string_view value, std::string_view value2);
  void TutEvent(std::string_view stage, int step, std::string_view usertime);
  void MainQuestEvent(std::string_view questid, int qusetState);
  void DailyQuestEvent(const DQEvent& dailyQuest);
  void DebrisEvent(const DBEvent& debris);
  void HttpLoginStep(int mainstep);
  void Ex(std::string_view reason, GoProtocol pp);
  void sendGiftStatis(std::string_view productId, std::string_view place, int process);

 protected:
  void OnCreated() override;
  void OnQuit() override;

 private:
  // What the service has not confirmed yet, of one kind.
  struct Batch {
    Ptr<PlayerBaseInfo> PlayerBase;
    std::vector<JsonText> List;
    bool isSending = false;
    FIELDS(Batch, PlayerBase, List)
  };
  void Change(const std::string& name, int now, int change, std::string_view why);
  Routine Report(std::string code, JsonText record);
  Routine ReportGift(JsonText record);
  void _Load_FR();

  static Ref<DataColl> _instance;
  Map<std::string, Ptr<Batch>> m_batches;  // by code
  bool _bOnSendGiftStatis = false;
};

}  // namespace game
