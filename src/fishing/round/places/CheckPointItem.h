// One fishing place among those to choose from: its picture, its boss fish, and how far the handbook has come there.
// The card moves between slots: 0 above the centre, 1 in it, 2 below; from 3 on it waits out of view.
#pragma once

#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class ClickDad;
class DrawLine;
class ViewTiny_NewGoFishing;
struct zq_MapData;

// Locked places differ by whether the one before is reached.
ENUM(zq_NowSceneType, Open, CanOpen, NotOpen)

class CheckPointItem : public Component {
 public:
  void Init(int index, int _NextIdx);
  void _MoveAnima(int slot);                // slides to a slot, as it is
  void PlayAnima(int _NextAdd, bool bADD);  // becomes the card of a slot; bADD: the cards go down

  void SetFree();  // the lesson that has passed it over has ended

  int m_iNextMoveIdx = 0;
  zq_NowSceneType _Type = zq_NowSceneType::Open;
  ActionDefault m_actLineShow;  // of the one in the centre, for when the globe has arrived
  Ref<ClickDad> m_btnMove;
  Ref<Node> m_tfFishAllPar;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  // How the card looks in a slot.
  struct Look {
    Vec3 at{0};
    Vec3 top{0}, icon{0}, lock{0}, lockLevel{0}, book{0};  // places of its parts
    float scale = 1, topScale = 1, iconScale = 1, bookScale = 1, info = 0, fish = 0;
    FIELDS(Look, at, scale, top, icon, lock, lockLevel, book, topScale, iconScale, bookScale, info, fish)
  };
  const Look& LookIn(int slot) const;
  bool IsCentre() const { return m_iNextMoveIdx == 1; }
  bool Waits() const { return m_iNextMoveIdx > 2; }
  bool IsPassedOver() const;  // a lesson leads on to the next one

  void _SetItemInfo(const zq_MapData& place);
  void _UpdateBtnSatate(const zq_MapData& place);
  void _UpdateState();
  void ShowHandbook();
  void BindButtons();
  void _SetThisPos(int slot);
  void Dress(const Look& look, float seconds);
  void Enliven();  // the one in the centre, and only that
  void DrawLineHere();

  void _LoadFish();
  void TakeFish(const Ref<Node>& model);
  void _PlayFishAnima(bool play);
  void HideFish();

  void _GoFishClick(Ref<Node> go);
  void _GoFishPress(Ref<Node> go, bool bPress);
  void _GoFishBookClick(Ref<Node> go);
  Routine GoScene();

  int _iCurPlaceId = 0;
  std::string _strPlaceName;
  bool _RealFish = false, _bCanClick = true;
  Vec3 m_endHome{0};
  Ref<Node> m_objFishModel;

  std::vector<Look> m_looks;
  Ref<Label> m_lblPointName, m_lblLevel, m_lblLevelDesc, m_lblLocak, place, m_lblFishBookProgre, m_lblBossFishName;
  Ref<Sprite> m_spBg, m_spScene, m_spIcon, m_spFishBookPro;
  std::vector<Ref<Node>> m_StarLight;
  Ref<ClickDad> m_btnGoScene, m_btnGoFishBook, m_btnLock;
  Ref<Widget> m_valueOfWid;
  Ref<Node> m_tfTop, m_tfFishBok, m_tfFishParPos, m_tfEndPos, m_objLock, m_objHave, lockLevel;
  Ref<Particles> m_particleBubble;
  FIELDS(CheckPointItem, m_looks, m_btnMove, m_tfFishAllPar, m_lblPointName, m_lblLevel, m_lblLevelDesc, m_lblLocak,
         place, m_lblFishBookProgre, m_lblBossFishName, m_spBg, m_spScene, m_spIcon, m_spFishBookPro, m_StarLight,
         m_btnGoScene, m_btnGoFishBook, m_btnLock, m_valueOfWid, m_tfTop, m_tfFishBok, m_tfFishParPos, m_tfEndPos,
         m_objLock, m_objHave, lockLevel, m_particleBubble)
};

}  // namespace game
