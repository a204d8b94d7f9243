// The main quest's panel at the left edge, in the house and at the water. It also leads from one quest to the next:
// accepts it, tells its story, and takes its reward, each as a step of the popup queue. One for the whole run, until
// the chain of quests has ended.
//
// NewMainQuest.cpp shows the quest, requests.cpp speaks with the server.
#pragma once

#include <string>

#include "engine/object.h"
#include "engine/routine.h"

namespace game {
using namespace engine;

class ClickDad;
class Typewriter;
struct zq_QuestData;

ENUM(MainQuest, BtnOpen, BtnClose, ConditionOpen, ConditionClose)

class NewMainQuest : public Component {
 public:
  Ref<Panel> mPanel;

  void RefreshQuestInfo(bool isNewQuest);
  void MainQuestUICtr(MainQuest command, bool EndQueue);
  bool IsReceiveReward();  // claims the reward when the quest is complete
  void GetRewardCtrl();    // queues the claim
  void PanelAlphaCtrl(bool isShow);
  std::string GetFishID() const;  // the fish that the quest asks for

 protected:
  void OnCreated() override;

 private:
  // --- Its looks
  void ShowNextPlace();
  void ShowRunning(const zq_QuestData& quest, bool isNewQuest);
  void ShowComplete(const zq_QuestData& quest);
  void ShowCompleteNow(const zq_QuestData& quest);
  void MainQuestDescribe(const zq_QuestData& quest);
  void Widen(float width);
  void UIlableWriter();
  void OnTap(void (NewMainQuest::*act)());
  void Guide();
  void BtnOpenCloseUI();
  void Slide(bool isOpen);
  void StartLessons();

  // --- Its animations, on the start-up object
  void IsPlayMainBgAni();
  Routine PlayNewQuest();
  Routine PlayCompletion();
  Routine PlayTip();

  // --- Requests
  void MainQuestRead();
  void GetReward();

  std::string target, targetTitle, MainBgName;
  std::string LastQuestId;  // of the one shown last
  bool IsComplete = false;  // and it is shown as complete
  bool IsOpen = true;
  bool isPending = false;   // its completion has not been celebrated yet
  bool isPlay = false;      // an animation runs
  bool isClaiming = false;  // it is about to queue the claim

  Ref<Sprite> mainBG, m_brightBG, m_QuestTip, m_QuestCompleteTip;
  Ref<ClickDad> mainBtn, m_BtnUICtr;
  Ref<Label> questTitle, questTarget;
  Ref<Typewriter> m_ConditionWriter;
  Ref<Node> m_TwPos;
  FIELDS(NewMainQuest, mPanel, mainBG, m_brightBG, m_QuestTip, m_QuestCompleteTip, mainBtn, m_BtnUICtr, questTitle,
         questTarget, m_ConditionWriter, m_TwPos)
};

}  // namespace game
