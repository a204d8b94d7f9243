// What the last change of the worn set did to the player's values.
#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

struct Equip;
struct EquipEffectData;
struct EquipSkinData;

ENUM(ChangeEquipType, NULL_, Upgrade, ChangeEquip, ChangeEquipAll, Rod, Reel, Lure, Line, RadAndReel, ChangeSkin,
     ChangeEffect)

struct ChangeEquipAttribute {
  Map<std::string, float> AttributeNum;  // by attribute; empty when nothing has changed
  bool isForOtherWater = false;          // whether a new rod or reel is for other water than the old one

  // Each compares what is worn now with what was worn at the last change. What wasn't known before is only remembered.
  void ChangeEquip();
  void ChangeSkin();
  void ChangeEffect();
  // Remember it without comparing.
  void SetEquip();
  void SetSkin();
  void SetEffect();

 private:
  struct Gear {
    Ptr<Equip> item;
    Ptr<EquipSkinData> skin;
    Ptr<EquipEffectData> effect;
    void Take(const std::string& id);
  };
  template <class Row>
  void ChangeLook(Ptr<Row> Gear::* look, Ptr<Row> (*worn)(const Equip&));
  template <class Row>
  void SetLook(Ptr<Row> Gear::* look, Ptr<Row> (*worn)(const Equip&));
  Gear m_rod, m_reel;
  Ptr<Equip> m_line, m_lure;
};

}  // namespace game
