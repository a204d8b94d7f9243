// The picture behind which the game starts: logo, a bar that only moves forward, and what is being done.
#pragma once

#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

class View_GameStartLoading : public Component {
 public:
  static Ref<View_GameStartLoading> Instance;

  Ref<Node> tm;  // its own place, for windows that show inside it

  void InitSize(int width, int height);
  void UpdateProgress_GameLoad(float fraction);
  void SetPercentNew(float fraction);  // a smaller one than before changes nothing
  void SetLbLProgress(std::string_view text);
  void SetIDNew(int uid);
  void Begin_ResourcesLoad(bool fromLocal);

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void OnDestroyed() override;

 private:
  void _Language();
  void LoadTiaoMove();

  float _fPercentLast = 0;  // the largest fraction shown
  Ref<Picture> tex_LOGO, m_tex_BgMain, m_LoadingTiao;
  Ref<Slider> m_sldProgressBar;
  Ref<Label> m_lblProgress, m_lblDesc, m_lblVersion, m_lblID;
  Ref<Node> m_VerIdObj, m_health;
  FIELDS(View_GameStartLoading, tex_LOGO, m_tex_BgMain, m_sldProgressBar, m_lblProgress, m_lblDesc, m_lblVersion,
         m_lblID, m_LoadingTiao, m_VerIdObj, m_health)
};

}  // namespace game
