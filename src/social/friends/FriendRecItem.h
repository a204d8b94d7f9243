// One whom the player may want to know, with the button to ask him.
#pragma once

#include "engine/object.h"
#include "social/records.h"

namespace game {

class ClickDad;

class FriendRecItem : public Component {
 public:
  void Init(const Ptr<FriendRec>& recInfo);

 protected:
  void OnCreated() override;

 private:
  void Apply();
  void ShowState();  // whether he has been asked

  Ptr<FriendRec> _recInfo;
  Ref<Label> m_lblName, m_lblLv;
  Ref<Picture> m_texHead;
  Ref<ClickDad> m_btnAdd, m_btnHadAdd;
  FIELDS(FriendRecItem, m_lblName, m_lblLv, m_texHead, m_btnAdd, m_btnHadAdd)
};

}  // namespace game
