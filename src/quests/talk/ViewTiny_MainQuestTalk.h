// The story that some main quests tell. Portraits come and go; the one that speaks stands in front. A tap goes on to
// the next line, and after the last one a panel shows what the quest asks for.
#pragma once

#include <array>

#include "quests/talk/NPC.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class OnclickEnhance;
struct zq_QuestData;

class ViewTiny_MainQuestTalk : public IView_Tiny {
 public:
  // `isComplete`: the words at the quest's end. The same quest again changes nothing.
  void RefreshTalkSContent(const Ptr<zq_QuestData>& questData, bool isComplete);
  ActionDefault act;  // runs once, when the window closes

  void In() override;
  void Out() override;
  void OnTinyEscape() override {}

 protected:
  void OnCreated() override;
  void OnShown() override;
  // However it goes, what waits for its end must not wait for ever.
  void OnDestroyed() override { std::exchange(act, {})(); }

 private:
  void StartPlay();
  Routine TalkBGCtr();
  void StartQuestTalk();  // the next line
  void ArrowCtr(const NPC& line);
  Routine Speak(NPC line);
  void ShowLine(const NPC& line);
  void Arm(bool isArmed);  // whether a tap goes on

  // --- The portraits, by their order
  struct Place;
  int PortraitOf(const NPC& line) const;  // -1: the player, and who has none
  const Place& PlaceOf(int portrait) const;
  Routine NPCCtr(int portrait);   // takes the floor
  Routine NPCCtrClose(NPC line);  // gives it up
  Routine NPCMove(int portrait);  // leaves

  // --- The end
  Routine ClosePlotUI();
  Routine PlaySceneAnim();
  void SetQuestContent();
  Routine CloseUI(float time);

  std::string m_QuestID;
  bool isComplete = false, isClose = false;
  std::string m_condition;  // the key of what the quest asks for
  std::vector<NPC> npcTalk;
  std::vector<std::string> m_npcName;  // of the portraits
  std::array<bool, 3> m_onStage{};
  std::size_t m_talkProgress = 0;
  std::optional<NPC> lastNPC;  // has the floor

  std::vector<Ref<Sprite>> m_NPC;
  Ref<Label> m_talkContent, m_talkName, skipPlot, questTitle, questTarget;
  Ref<Node> m_talkPa, m_talkBg, spr_DialogueNameBg, m_reveiveQuest;
  Ref<ClickDad> m_BtnTalk, m_quitPlot;
  FIELDS(ViewTiny_MainQuestTalk, m_NPC, m_talkContent, m_talkName, skipPlot, questTitle, questTarget, m_talkPa,
         m_talkBg, spr_DialogueNameBg, m_reveiveQuest, m_BtnTalk, m_quitPlot)
};

}  // namespace game
