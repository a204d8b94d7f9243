// A row of the friends' window: a friend, one who asks the player, a gift of energy, or a friend to be ticked.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"
#include "social/records.h"

namespace game {

class ClickDad;

class FriendInfoItem : public Component {
 public:
  // `Act` runs whenever its list or the counts have changed, `Act2` when somebody has become a friend.
  void Init(FriendType type, const Ptr<FriendInfo>& one, ActionDefault Act, ActionDefault Act2 = {});
  void HideNew();
  void RefreshSendEnergyItem();  // whether energy can still be sent to him today

 private:
  void InitWaiting();
  void InitGift();
  void InitTick();
  void Give();
  void Agree();
  void Reject();
  void Take();
  void TurnTick();

  Ptr<FriendInfo> _info;  // that of the list
  ActionDefault _Act, _Act2;
  Ref<Label> m_lblName, m_lblLv, m_lblUID, m_lblLeftDay, m_lblHello;
  Ref<Picture> m_texHead;
  Ref<ClickDad> m_btn, m_btnRejest, m_btnCheckBox;
  Ref<Sprite> m_sprGou, m_sprNew, m_sprEnergy;
  FIELDS(FriendInfoItem, m_lblName, m_lblLv, m_lblUID, m_lblLeftDay, m_lblHello, m_texHead, m_btn, m_btnRejest,
         m_btnCheckBox, m_sprGou, m_sprNew, m_sprEnergy)
};

}  // namespace game
