/*
 * Measures the screen against the 640 by 1136 design and keeps the results in statics that serve
 * the whole interface. OnCreated passes the device's values to Measure; before that the statics
 * hold their defaults. The Fit helpers then move, scale or size single nodes, some of them by
 * those results.
 */
#include "ui/window/FitMode.h"

#include "boot/PreStart.h"
#include "engine/device.h"
#include "engine/math.h"
#include "engine/text.h"
#include "engine/widgets.h"

namespace game {

REGISTER(FitMode, Component)

namespace {

// The names are separated by "、" because some, such as "iPhone10,3", contain a comma themselves.
constexpr std::string_view kCutOutModels =
    "iPhone10,3、iPhone10,6、iPhone11,2、iPhone11,4、iPhone11,6、iPhone11,8、LMG710EM、LM-G710EM、LMG710EMW、LM-"
    "G710EMW、"
    "PACM00、PAAM00、PAMT00、PACT00、PBEM00、PBCM30、PBBM00、PBAM00、Lenovo L78011、TA-1041、ONEPLUS A6000、vivo X21、"
    "vivo Y85A、V1813BA、V1816A";

struct Threshold {
  float aspect;
  zq_FitOption option;
};
// A wider screen passes more of them; the last one passed counts.
constexpr Threshold kThresholds[] = {{0.46F, zq_FitOption::Aspect_HighX},
                                     {0.56F, zq_FitOption::Aspect_Universal},
                                     {0.6F, zq_FitOption::Aspect_High},
                                     {0.7F, zq_FitOption::Aspect_Higher}};

}  // namespace

void FitMode::OnCreated() { Measure(Screen::pixelWidth(), Screen::pixelHeight(), Device::model()); }

void FitMode::Measure(int pixelWidth, int pixelHeight, std::string_view model) {
  const double width = pixelWidth, height = pixelHeight;
  const bool taller = height / width > static_cast<double>(ManualHeight) / ManualWidth;
  // Only a screen narrower in shape than the design gets more height. 1080 by 2340 pixels give
  // 2340 * 640 / 1080, rounded to 1387, so m_heightAdd is 251 and m_scale about 1.22.
  CurManualHeight = static_cast<float>(taller ? Math::Round(height * ManualWidth / width) : ManualHeight);
  m_heightAdd = CurManualHeight - ManualHeight;
  m_scale = CurManualHeight / ManualHeight;

  const float aspect = static_cast<float>(width / height);
  eFitOption = zq_FitOption::Aspect_Universal;
  // The table must stay in ascending order, as later matches overwrite earlier ones. 1080 by 1920
  // is 0.5625 and ends at Aspect_Universal; 3 by 4 is 0.75, passes all and ends at Aspect_Higher.
  // A ratio that passes none keeps the value set above.
  for (const Threshold& threshold : kThresholds) {
    if (aspect > threshold.aspect) eFitOption = threshold.option;
  }
  m_fScaleRadio = 0.56F / aspect;
  m_fPhoneType = false;
  for (const std::string& listed : Text::Split(kCutOutModels, "、")) {
    // A listed name may be just a part of the reported model.
    m_fPhoneType = m_fPhoneType || model.find(listed) != std::string_view::npos;
  }
}

void FitMode::FitPosX(Ref<Node> tm, float posX) {
  const Vec3 old = tm->localPosition();
  tm->localPosition({posX, old.y, old.z});
}

void FitMode::FitPosY(Ref<Node> tm, float posY) {
  const Vec3 old = tm->localPosition();
  tm->localPosition({old.x, posY, old.z});
}

void FitMode::FitPosXY(Ref<Node> tm, float posX, float posY) { tm->localPosition({posX, posY, tm->localPosition().z}); }

// Takes the x scale for the whole node. Like the scale helpers below it multiplies the present
// scale, so a second call compounds.
void FitMode::FitAspectHighScale(Ref<Node> tm) { tm->localScale(tm->localScale().x * m_fScaleRadio); }
void FitMode::FitScale(Ref<Node> tm, float f) { tm->localScale(tm->localScale() * f); }

void FitMode::FitScaleX(Ref<Node> tm, float f) { tm->localScale(tm->localScale() * Vec3(f, 1, 1)); }
void FitMode::FitScaleY(Ref<Node> tm, float f) { tm->localScale(tm->localScale() * Vec3(1, f, 1)); }

void FitMode::FitScreenSizeW(Ref<Widget> picture) { picture->width(static_cast<float>(PreStart::ScreenWidth())); }
void FitMode::FitScreenSize(Ref<Widget> picture) {
  picture->size({static_cast<float>(PreStart::ScreenWidth()), static_cast<float>(PreStart::ScreenHeight())});
}

void FitMode::ScaleToScreenSize(Ref<Widget> picture) {
  // At a screen width of 800 the factor is 1.25: a picture 101 wide at x 40 becomes 126 wide, cut
  // to whole units, at x 50. Its height stays.
  const float by = static_cast<float>(PreStart::ScreenWidth()) / ManualWidth;
  picture->width(std::trunc(by * picture->width()));
  FitPosX(picture->node(), by * picture->node()->localPosition().x);
}

void ZqUtil::SetScreenScale(const Ref<Node>& trans, Vec3 scale) { trans->localScale(scale * FitMode::m_fScenePercent); }

void ZqUtil::SetScreenScale(const Ref<Node>& trans, std::string_view s) {
  const float fit = FitMode::m_fScenePercent;
  // Replaces the scale, resetting the other axes to 1. Any other text leaves the node untouched.
  if (s == "x") trans->localScale({fit, 1, 1});
  if (s == "y") trans->localScale({1, fit, 1});
}

}  // namespace game
