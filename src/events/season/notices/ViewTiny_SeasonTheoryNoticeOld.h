// Tells of the second season, with the rewards of all its levels.
#pragma once

#include "ui/window/UI_ViewPool.h"

namespace game {

class ClickDad;
class SeasonRewardStrip;

class ViewTiny_SeasonTheoryNoticeOld : public IView_Tiny {
 public:
  void In() override;
  void ModelCtrl(bool isShown) { goModel->active(isShown); }

 protected:
  void OnCreated() override;

 private:
  Ref<Label> lblTime;
  Ref<Node> goModel;
  Ref<SeasonRewardStrip> m_strip;
  Ref<ClickDad> m_btnSeasonTheory;
  FIELDS(ViewTiny_SeasonTheoryNoticeOld, lblTime, goModel, m_strip, m_btnSeasonTheory)
  OPERATIONS(ViewTiny_SeasonTheoryNoticeOld, ModelCtrl)
};

}  // namespace game
