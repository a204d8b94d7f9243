// How the interface fits the screen: measured once when the scene's FitMode is created.
#pragma once

#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

ENUM(zq_FitOption, Aspect_Universal, Aspect_High, Aspect_Higher, Aspect_HighX)

class FitMode : public Component {
 public:
  static constexpr int ManualWidth = 640, ManualHeight = 1136;

  static inline float CurManualHeight = ManualHeight;  // the design height on this screen, 1136 or more
  static inline float m_heightAdd = 0;
  static inline float m_scale = 1;
  static inline float m_fScenePercent = 1;
  static inline float m_fScaleRadio = 1;
  static inline zq_FitOption eFitOption = zq_FitOption::Aspect_Universal;
  static inline bool m_fPhoneType = false;  // the screen has a cut-out

  static void FitPosX(Ref<Node> tm, float posX);
  static void FitPosY(Ref<Node> tm, float posY);
  static void FitPosXY(Ref<Node> tm, float posX, float posY);
  static void FitAspectHighScale(Ref<Node> tm);
  static void FitScale(Ref<Node> tm, float f);
  static void FitScaleX(Ref<Node> tm, float f);
  static void FitScaleY(Ref<Node> tm, float f);
  static void FitScreenSize(Ref<Widget> picture);
  static void FitScreenSizeW(Ref<Widget> picture);
  static void ScaleToScreenSize(Ref<Widget> picture);

  static void Measure(int pixelWidth, int pixelHeight, std::string_view model);

 protected:
  void OnCreated() override;
};

namespace ZqUtil {

void SetScreenScale(const Ref<Node>& trans, Vec3 scale = Vec3(1));
void SetScreenScale(const Ref<Node>& trans, std::string_view s);  // "x" or "y": only along that axis

}  // namespace ZqUtil

}  // namespace game
