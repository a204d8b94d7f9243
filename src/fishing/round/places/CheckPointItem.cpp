/*
 * Fills one card with its place and moves it between slots. Init chooses the place, decides
 * whether it is open, binds the buttons and sets the card beside its slot, from where _MoveAnima
 * slides it in; later steps go through PlayAnima. Both Init and PlayAnima use Dress for the look
 * and Enliven for the fish, bubbles and touches. These ask m_iNextMoveIdx whether the card is in
 * the centre, so it has to be set before them.
 */
#include "fishing/round/places/CheckPointItem.h"

#include <algorithm>
#include <cmath>

#include "data/constants/zq_CommonValue.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/particles.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/round/places/ViewTiny_NewGoFishing.h"
#include "handbook/HandBookSInfo.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "scene/place/places.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/effects/DrawLine.h"
#include "ui/text/labels.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(CheckPointItem, Component)

namespace {

// Out of view, however wide the screen is: above, and where the others wait, hidden, since it can become wider.
Vec3 AtSide(float x, float y) { return {x + std::copysign(std::max(0.0F, Screen::width() / 2 - 320), x), y, 0}; }
// AtSide moves x further out by what half the screen has beyond 320. At a width of 1000 that is
// 180, so -765 becomes -945; up to a width of 640 nothing is added.
Vec3 LessMinPos() { return AtSide(-765, 337); }
Vec3 UpMaxPos() { return AtSide(579, -56); }
constexpr int kSlots = 9;

void Place(const Ref<Node>& part, Vec3 at, float scale, float seconds) {
  Tween::Move(part, at, seconds);
  Tween::Scale(part, scale, seconds);
}

// Switches only the collider. BindButtons sets isEnabled separately, and the two don't follow each
// other.
void TakeTouches(const Ref<ClickDad>& button, bool on) { button->Get<BoxCollider>()->enabled(on); }

}  // namespace

void CheckPointItem::OnCreated() {
  // DrawLineHere moves this end away and back, so its own place is remembered first.
  m_endHome = m_tfEndPos->localPosition();
  ZqUtil::SetText(m_lblLocak, "_UnLock");
  const bool hasBook = zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENBOOK);
  m_btnGoFishBook->node()->active(hasBook && Resources::Exists("View/VTiny/ViewTiny_FishBook"));
}

void CheckPointItem::Init(int index, int _NextIdx) {
  _iCurPlaceId = index;
  m_iNextMoveIdx = _NextIdx;
  m_lblLevel->text(Text::Of(index + 1));
  // These indices are static: each card's Init overwrites what the card before has set.
  ScenePlace::nSelMapPage = zq_AllPlaceSubData::nSelGPlaceIdx = index / ZqUtil::EACH_PALCES;
  ScenePlace::nSelLocIndex = zq_AllPlaceSubData::nSelLPlaceIdx = index % ZqUtil::EACH_PALCES;
  _strPlaceName = zq_AllPlaceSubData::GetPlaceName();
  // The row must exist, as it is dereferenced here. The call also sets _Type, which _SetThisPos
  // needs for the lock, and it uses the index and name set above.
  _SetItemInfo(*zq_GameData::GetPlace(_strPlaceName));
  BindButtons();
  _SetThisPos(_NextIdx);
}

// --- What it tells

void CheckPointItem::_SetItemInfo(const zq_MapData& row) {
  // Two digits, counted from one: index 0 gives "01", which also ends the names of both pictures.
  const std::string number = Text::Format("{0:00}", {_iCurPlaceId + 1});
  place->text("[" + std::string(Text::Trim(MapSInfo::GetPlaceDataByID(row.m_strID))) + "]");
  ZqUtil::SetText(m_lblPointName, row.m_strID + "_Name");
  ZqUtil::SetText(m_lblLevelDesc, "_UnLockRequireLv2", true, {row.m_iRequireLv});
  m_spIcon->sprite = "SelectLevel_Map" + number;
  m_spScene->sprite = "SelectLevel_Aquarium" + number;
  _UpdateBtnSatate(row);
  ShowHandbook();
  _LoadFish();
}

void CheckPointItem::_UpdateBtnSatate(const zq_MapData& row) {
  const int level = zq_UserInfo::UserData()->m_nLevel();
  const std::string& before = row.m_strPreOpenPlaceID;
  // Either the level or a completed event opens the place. If it needs level 10 and the one before
  // needs 5, level 7 gives CanOpen; level 3 gives NotOpen unless the one before has been entered.
  // Without a place before, _Type keeps its value, which starts as Open.
  if (level >= row.m_iRequireLv || zq_UserInfo::GetEventComplete(row.m_strID)) {
    _Type = zq_NowSceneType::Open;
  } else if (zq_GameData::IsPlace(before)) {
    const bool isReached = level >= zq_GameData::GetPlace(before)->m_iRequireLv || zq_UserInfo::GetFirstEnter(before);
    _Type = isReached ? zq_NowSceneType::CanOpen : zq_NowSceneType::NotOpen;
  }
}

void CheckPointItem::_UpdateState() {
  const bool isOpen = _Type == zq_NowSceneType::Open;
  m_objLock->active(!isOpen);
  m_objHave->active(isOpen);
  m_spScene->color(isOpen ? White : Color{0.66F, 0.7F, 0.8F, 1});
}

void CheckPointItem::ShowHandbook() {
  const auto& chapters = zq_GameData::ListHandBook;
  const auto at = static_cast<std::size_t>(_iCurPlaceId);
  const std::string icon = at < chapters.size() ? chapters[at]->m_strIconID : "";
  constexpr std::size_t digit = 8;
  // The grade is the ninth character of the icon's name, read as a single digit. A shorter name,
  // or a place without a chapter, falls back to the place's number.
  HandBookSInfo::Instance().GetLevelFishGrade(icon.size() > digit ? icon[digit] - '0' : _iCurPlaceId + 1);
  const int done = HandBookSInfo::CompleteNum, all = HandBookSInfo::TotalNum;
  m_lblFishBookProgre->text(Text::Format("{0} / {1}", {done, all}));
  // An empty total leaves the bar at 0 instead of dividing by it.
  m_spFishBookPro->fill(all > 0 ? static_cast<float>(done) / static_cast<float>(all) : 0);
  for (std::size_t k = 0; k < m_StarLight.size(); ++k) {
    // One star less than StarCurrent is lit: 3 lights the first two, while 1 or 0 lights none.
    m_StarLight[k]->active(static_cast<int>(k) < HandBookSInfo::StarCurrent - 1);
  }
}

bool CheckPointItem::IsPassedOver() const { return Tut_Switch::sm_bTutToNextScene && _iCurPlaceId == 0; }

void CheckPointItem::BindButtons() {
  const bool isLesson = Tut_Switch::sm_bTutToNextScene, isFree = !IsPassedOver();
  m_btnGoScene->onPress = {this, &CheckPointItem::_GoFishPress};
  for (const Ref<ClickDad>& button : {m_btnGoScene, m_btnLock, m_btnGoFishBook, m_btnMove}) button->isEnabled(isFree);
  // A card that is passed over gets no click actions. During the lesson the other cards lack only
  // the one for the book.
  if (!isFree) return;
  m_btnGoScene->onClick = m_btnLock->onClick = {this, &CheckPointItem::_GoFishClick};
  if (!isLesson) m_btnGoFishBook->onClick = {this, &CheckPointItem::_GoFishBookClick};
}

// Both calls read the lesson's switch again, so it must be off before this runs, or nothing is
// freed.
void CheckPointItem::SetFree() {
  BindButtons();
  Enliven();
}

// --- Where it is

const CheckPointItem::Look& CheckPointItem::LookIn(int slot) const {
  // Waiting cards, slots 3 to 8, share the look of slot 2. m_looks needs three entries.
  return m_looks.at(static_cast<std::size_t>(std::clamp(slot, 0, 2)));
}

void CheckPointItem::_SetThisPos(int slot) {
  const Look& look = LookIn(slot);
  constexpr float outside = 410;  // from where the opening slides it in
  // Moved out to the side it is nearer to: a slot at x = 100 starts from 510, one at -100 from
  // -510.
  node()->localPosition(look.at + Vec3(look.at.x > -20 ? outside : -outside, 0, 0));
  node()->active(!Waits());
  Dress(look, 0);
  Enliven();
  // Only the card that starts in the centre gets this action, so running it for every card draws
  // one line.
  if (IsCentre()) m_actLineShow = {this, &CheckPointItem::DrawLineHere};
  _UpdateState();
}

void CheckPointItem::_MoveAnima(int slot) {
  Tween::Move(node(), LookIn(slot).at, 0.4F);
  Enliven();  // it was hidden until now
}

void CheckPointItem::PlayAnima(int _NextAdd, bool) {
  constexpr float seconds = 1;
  const bool leavesAbove = _NextAdd < 0, comesFromAbove = _NextAdd >= kSlots;
  // Read before m_iNextMoveIdx changes, because the code below compares where the card was with
  // where it goes.
  const bool waited = Waits();
  // -1 becomes 8, leaving at the top to wait, and 9 becomes 0, entering from above. The two flags
  // keep that direction, which the wrapped number has lost.
  m_iNextMoveIdx = (_NextAdd + kSlots) % kSlots;
  node()->active(!waited || !Waits());
  if (DrawLine::Instance) DrawLine::Instance->enabled(false);
  // The card was hidden, so this jump to its starting side isn't seen.
  if (waited) node()->localPosition(comesFromAbove ? LessMinPos() : UpMaxPos());
  const Vec3 target = leavesAbove ? LessMinPos() : Waits() ? UpMaxPos() : LookIn(m_iNextMoveIdx).at;
  // A card on its way out stays visible until its move is over.
  Tween::Move(node(), target, seconds).OnEnd({this, [this] { node()->active(!Waits()); }});
  Dress(LookIn(m_iNextMoveIdx), seconds);
  // Every card asks for the line, but DrawLineHere returns unless the card is in the centre by
  // then.
  Tween::Delay(seconds).OnEnd({this, &CheckPointItem::DrawLineHere});
  Enliven();
}

void CheckPointItem::Dress(const Look& look, float seconds) {
  // Scaled, not resized: pictures of a new size in each frame would be slow.
  for (const Ref<Sprite>& picture : {m_spBg, m_spScene}) Tween::Scale(picture->node(), look.scale, seconds);
  Place(m_tfTop, look.top, look.topScale, seconds);
  Place(m_spIcon->node(), look.icon, look.iconScale, seconds);
  Place(m_btnLock->node(), look.lock, look.iconScale, seconds);
  Place(lockLevel, look.lockLevel, look.iconScale, seconds);
  Place(m_tfFishBok, look.book, look.bookScale, seconds);
  Tween::Alpha(m_valueOfWid, look.info, seconds);
  Tween::Scale(m_tfFishAllPar, look.fish, seconds);
  const float isCentre = IsCentre() ? 1 : 0;
  // Fading alone doesn't stop touches; Enliven turns the colliders off.
  Tween::Alpha(m_btnGoScene->Get<Widget>(), isCentre, seconds);
  Tween::Alpha(m_btnLock->node()->Child(0)->Get<Widget>(), isCentre, seconds);
}

void CheckPointItem::Enliven() {
  _PlayFishAnima(IsCentre());
  IsCentre() ? m_particleBubble->Play() : m_particleBubble->Stop();
  const bool isOpen = IsCentre() && !IsPassedOver();
  for (const Ref<ClickDad>& button : {m_btnGoScene, m_btnGoFishBook, m_btnLock}) TakeTouches(button, isOpen);
}

void CheckPointItem::DrawLineHere() {
  const Ref<DrawLine>& line = DrawLine::Instance;
  const auto choice = SingleView<ViewTiny_NewGoFishing>::Living();
  if (!IsCentre() || !line || !choice) return;
  line->m_tfStart = choice->m_objLineStart;
  line->m_tfEnd = m_tfEndPos;
  line->enabled(true);
  // The end starts on the line's beginning and runs home, so that the line grows out to the card.
  m_tfEndPos->position(choice->m_objLineStart->position());
  Tween::Move(m_tfEndPos, m_endHome, 0.1F).Ease(Ease::OutQuart);
}

}  // namespace game
