// The aquarium's scene: one tank at a time, with the fish that the player keeps in it.
#pragma once

#include <string>
#include <string_view>

#include "aquarium/sim/FishingAqua.h"
#include "core/Callbacks.h"
#include "core/Singletons.h"

namespace engine {
class Particles;
}  // namespace engine

namespace game {

class ActivityDataBaseData;
class AquaFObject;
class VoiceCtrl_EtcS;

class AquaCore : public Only<AquaCore> {
 public:
  // Shows another tank. `func` runs once all its fish are there; `isRecord` reports the change.
  void ChangeAquarium(std::string_view strAquaId, const ActionDefault& func, bool isRecord);
  // The tank before or after it, among those that the player owns.
  void MoveToNextOrLastAquarium(bool isLast);
  void SetEnvironment();  // the colours of the shown tank (dressing.cpp)

  // The model of a fish, by the moment at which it came; none while it is not there.
  Ref<Node> GetFishObjectNew(std::string_view strUID) const { return m_dicLoadOverFish.value(strUID); }
  void UnloadFish(std::string_view strUID);
  const Map<std::string, Ref<Node>>& loaded() const { return m_dicLoadOverFish; }
  bool IsLoading() const { return !m_loading.over(); }  // fish
  void LoadPsioncFish();                                // of the shown tank

  // --- An event in which ripe fish give coins. It is chosen on arrival.
  bool IsOpenActivity() const;
  int activity() const;  // a CallBoardCSProtocal; 0 without one
  static std::string CoinOf(int event);
  bool CanGetActivityCoin() const;
  void MoveGetActivityCoin(Vec3 from, Vec3 direction);
  bool IsRewardActivityCoin = false;  // a coin has been asked for

  Ref<Node> MainCameTF, FishInfoCamerTF;  // what carries the eye, and that of the close-up
  Ref<VoiceCtrl_EtcS> m_SoundObject;

 protected:
  void Created() override;
  void OnStarted() override;
  void Tick() override;
  void OnDestroyed() override;

 private:
  void ComeFromTheDark();
  void Show(std::string_view strAquaId, const ActionDefault& func);
  void Unload();
  Routine LoadFishes(AquaFishes records, ActionDefault loaded);
  void Place(const Ref<Node>& model, const Ptr<FishingAqua>& record, std::size_t index, bool isMany);
  void React(Vec2 pixels);

  void LoadSound();
  void LoadBackground();

  Map<std::string, Ref<Node>> m_dicLoadOverFish;
  RoutineHandle m_loading;
  Ptr<ActivityDataBaseData> m_activity;
  int m_near = 0;  // fish that came a step closer
  Ref<Node> m_particlePaoMo, GUIBk;
  FIELDS(AquaCore, MainCameTF, FishInfoCamerTF, m_particlePaoMo, GUIBk)
};

}  // namespace game
