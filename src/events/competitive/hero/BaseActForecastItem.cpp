/*
 * Fills the forecast of one day's hero and folds it open or shut. Init loads the day's rows and
 * must come first: ShowReward picks from those rows, and showInfo takes its height from the offset
 * that InitSkillDes has added up. Opening and closing swap two nodes and resize the background,
 * whose height is what height() reports.
 */
#include "events/competitive/hero/BaseActForecastItem.h"

#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/competitive/hero/HeroFacts.h"
#include "events/competitive/hero/ViewTiny_ActHeroEquip.h"
#include "scene/place/MapSInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(BaseActForecastItem, Component)

namespace {

using Words = LocalizationFishS;

constexpr float kClosed = 230;  // high

}  // namespace

void BaseActForecastItem::Init(int day) {
  list_actHeroData = HeroFacts::Rows(day);
  // The hero is read from the first row, and at() throws on a day without rows.
  const int hero = list_actHeroData.at(0)->MonsterIndex;
  const HeroFacts& facts = HeroFacts::Of(hero);
  m_lblDay->text(Words::Get("_Weekday_" + std::to_string(day)));
  m_lblName->text(Words::Get(HeroFacts::Key(hero, "name")));
  m_lblDes->text(Words::Get(HeroFacts::Key(hero, "des")));
  m_picture->sprite = facts.SceneName;
  m_lblWater->text(MapSInfo::GetPlaceDataByID(facts.WaterKey()));
  // A water that is not in the table leaves the corner picture unchanged.
  if (const Ptr<zq_MapData> row = zq_GameData::GetPlace(facts.WaterKey())) {
    m_water->sprite = row->m_strWaterType + "Corner2";
  }
  const auto explain = [](const char* item) {
    return [item] { SingleView<ViewTiny_ActHeroEquip>::Instance()->Open(item, nullptr); };
  };
  m_btnExp->onClick = explain(zq_CommonValue::EXP_ID);
  m_btnGold->onClick = explain(zq_CommonValue::GOLD_ID);
  InitSkillDes(hero);
}

// One below the other, each as high as its text.
void BaseActForecastItem::InitSkillDes(int hero) {
  constexpr float gap = 10;
  const auto& skills = HeroFacts::Of(hero).MonsterSkills;
  for (std::size_t i = 0; i < skillDes.size(); ++i) {
    const bool isThere = i < skills.size();
    skillDes[i]->active(isThere);
    if (!isThere) continue;
    const Ref<Label> text = skillDes[i]->Below<Label>(Node::Inactive);
    // The text is set before its height is read below. Keys count from 1, so the first skill ends
    // in 01.
    text->text(Words::Get(HeroFacts::Key(hero, "skilldes_0" + std::to_string(i + 1))));
    skillDes[i]->Find("icon")->Get<Sprite>()->sprite = skills[i];
    const float height = std::max(text->height(), skillDes[i]->Find("icon")->Get<Sprite>()->height());
    // The position is the middle of the entry. From offset 0, an entry 60 high sits at -30 and
    // moves offset to 70; the next, 50 high, sits at -95.
    skillDes[i]->localPosition({skillDes[i]->localPosition().x, -offset - height / 2, 0});
    offset += height + gap;
  }
}

void BaseActForecastItem::ShowReward(int level) {
  // Levels count from 1; 0 or one beyond the day's rows makes at() throw.
  const zq_ActHeroData& row = *list_actHeroData.at(static_cast<std::size_t>(level - 1));
  m_lblExp->text(std::to_string(row.Exp_Reward));
  m_lblGold->text(std::to_string(row.Gold_Reward));
}

void BaseActForecastItem::showInfo() {
  constexpr float above = 64;  // the day and the name
  // Never lower than when closed: an offset of 200 gives 264, but 100 would give 164 and stays at
  // 230.
  m_background->height(std::max(kClosed, above + offset));
  ActHero->active(false);
  ActHeroInfo->active(true);
}

void BaseActForecastItem::hideInfo() {
  m_background->height(kClosed);
  ActHero->active(true);
  ActHeroInfo->active(false);
}

// Changes with showInfo and hideInfo, so read it again after either.
float BaseActForecastItem::height() const { return m_background->height(); }

}  // namespace game
