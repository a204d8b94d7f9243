// The spring festival's tasks of the day. Each pays knots, once.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
struct zq_XinChunData;

// A task.
class Item : public Component {
 public:
  void InitializeItem(const Ptr<zq_XinChunData>& data);

 private:
  void CanReward(bool can);
  void DeActivateBtn();
  void GiveReward();
  void GoCurrentLevelScene();

  int m_index = 0;
  Ptr<zq_XinChunData> m_data;
  Ref<ClickDad> m_btn_goto, m_btn_reward, m_ClickIcon;
  Ref<Node> m_sprBlack, m_spr_Finish, m_spr_itemBg, m_spr_Rewarded;
  Ref<Label> m_lbl_tex, m_lbl_count, m_lblDes2, m_lblFixedDes2;
  FIELDS(Item, m_btn_goto, m_btn_reward, m_ClickIcon, m_sprBlack, m_spr_Finish, m_spr_itemBg, m_spr_Rewarded, m_lbl_tex,
         m_lbl_count, m_lblDes2, m_lblFixedDes2)
};

class ViewTiny_ChineseKnotAct : public IView_Tiny {
 public:
  ActionDefault m_ActClose;  // of who has opened it; runs before it closes
  void In() override;
  void Out() override;
  void RefreshItems();  // as the player stands now

 protected:
  void OnCreated() override;

 private:
  void AskForTasks();
  void Renew() { RefreshItems(); }
  Ref<Label> m_lbl_chineseKnotCount;
  Ref<Item> m_obj_item;  // a template
  Ref<Grid> m_Grid;
  Ref<ClickDad> m_Icon;
  FIELDS(ViewTiny_ChineseKnotAct, m_lbl_chineseKnotCount, m_obj_item, m_Grid, m_Icon)
  OPERATIONS(ViewTiny_ChineseKnotAct, Renew)
};

// Celebrates the knots of a task.
class ViewTiny_Rewards : public IView_Tiny {
 public:
  void Show(int Count);
  void Out() override;

 private:
  void PlayFireWork(bool isPlay);
  Ref<Label> m_Count;
  Ref<Node> m_goFireWork;
  FIELDS(ViewTiny_Rewards, m_Count, m_goFireWork)
};

}  // namespace game
