// A notice on the board.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
struct CallItemData;

class CallItem : public Component {
 public:
  void Init(const Ptr<CallItemData>& data);
  void ToggleValueChange();  // "not again today"
  void ScrollViewCtr();      // the arrow shows that there is more below

 protected:
  void OnCreated() override;

 private:
  void CloseUI();
  void ShowText();

  Ptr<CallItemData> Mydata;
  Ref<ClickDad> btnClose, btnCloseActivity;
  Ref<Label> TitleLb_AllText, ContentLb_AllText;  // title; what stands below a picture
  std::vector<Ref<Label>> m_lable;                // the parts of a text
  Ref<Picture> m_texture;
  Ref<Node> m_bg, AllTextPage, PicturePage, goCenter, goBottom, goActivity, m_ToggleObj, m_Scroll_Arrow;
  Ref<Label> labelActivity, m_ToggleTip;
  Ref<TweenAlpha> taActivity;
  Ref<Toggle> m_ChooseTog;
  Ref<ScrollView> scroll_view;
  Ref<Table> m_parts;
  FIELDS(CallItem, btnClose, btnCloseActivity, TitleLb_AllText, ContentLb_AllText, m_lable, m_texture, m_bg,
         AllTextPage, PicturePage, goCenter, goBottom, goActivity, m_ToggleObj, m_Scroll_Arrow, labelActivity,
         m_ToggleTip, taActivity, m_ChooseTog, scroll_view, m_parts)
  OPERATIONS(CallItem, ToggleValueChange)
};

}  // namespace game
