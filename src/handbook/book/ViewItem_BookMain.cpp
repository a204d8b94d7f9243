/*
 * Fills one cell of the catalogue with the picture, name, stars and progress of a place, dimmed
 * and with its button off while the place is closed. Init does all of it and can be called again
 * on the same cell.
 */
#include "handbook/book/ViewItem_BookMain.h"

#include <algorithm>

#include "data/tables/FishTables.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "handbook/HandBookSInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/widgets/fishGrades.h"

namespace game {

REGISTER(ViewItem_BookMain, IViewItem)

void ViewItem_BookMain::Init(int index, const zq_HandBookMainData& data, bool isOpen) {
  m_sprIcon->sprite = Text::Format("SelectLevel_Aquarium{0:00}", {index + 1});
  m_lblName->text(LocalizationFishS::Get(data.m_strHandBookID));
  mainBG->alpha(isOpen ? 1 : 0.4F);
  wanChengDu->active(isOpen);
  m_lock->active(!isOpen);
  m_btnEnter->isEnabled(isOpen);
  // The numbers come back in shared statics, so they are used before the next cell asks for its
  // own.
  HandBookSInfo::Instance().GetLevelFishGrade(index + 1);
  SetGrade(HandBookSInfo::StarCurrent - 1);
  SetProgressText(HandBookSInfo::CompleteNum, HandBookSInfo::TotalNum);
  // The book sets the mark after Init, in NewCtrl.
  SetNewActive(false);
}

// The bar goes on from where it stands.
void ViewItem_BookMain::SetProgressText(int done, int all) {
  constexpr float speed = 1.66F;  // a second
  const float end = all > 0 ? Math::Clamp01(static_cast<float>(done) / static_cast<float>(all)) : 0;
  m_lblPerCent->text(Text::Format("{0}/{1}", {done, all}));
  const Ref<Slider> bar = m_spSilderAmount;
  Tween::KillAll(bar);
  // A bar that goes from 0 to 5 of 10 takes 0.5 / 1.66, about 0.3 seconds.
  Tween::To(bar, [bar] { return bar->value(); }, [bar](float value) { bar->value(value); }, end, end / speed);
}

void ViewItem_BookMain::SetGrade(int stars) {
  constexpr int best = 5;
  ZqUtil::ShowStars(m_stars, stars);
  m_sprGrade->sprite = ZqUtil::GradePicture(std::min(stars, best));  // what the next star asks for
}

void ViewItem_BookMain::SetNewActive(bool isNew) { m_sprNew->node()->active(isNew); }

}  // namespace game
