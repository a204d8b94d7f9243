/*
 * Runs the level-up popup from its place in the queue to the handing over of the rewards. QueueIn
 * calls Init, which fills the labels, collects what the level opens, starts the animation and
 * calls In, where the server is asked for the player's new totals. The button, and the back key
 * outside tutorials, lead through CloseIt to Out. That queues the popups and lessons that follow,
 * lets the queue go on, and gives the rewards from the server's answer or, if none came, from the
 * amounts shown. m_oldLevel and m_level span the rise that HasReached tests.
 */
#include "player/topbar/ViewTiny_LevelUPError.h"

#include <functional>

#include "boot/PreStart.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "debug/AutoRobotCtrl.h"
#include "engine/animator.h"
#include "engine/device.h"
#include "engine/log.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/framework/ActivityDataManager.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/features/ViewTiny_OpenFunction.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "hub/topbar/flyingRewards.h"
#include "net/session/Ask.h"
#include "net/session/Netres.h"
#include "net/transport/records/ShopRecords.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "scene/place/ScenePlace.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/naming.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_LevelUPError, IView_Tiny)
REGISTER(LevelUpItem, Component)

namespace {

using V = zq_CommonValue;

// Both the number on the label and the gift when the server hasn't answered.
constexpr int kJewels = 2;
// Places that can open; the first one always is.
constexpr const char* kPlaces[] = {"Map_0001_02", "Map_0001_03", "Map_0002_01", "Map_0002_02",
                                   "Map_0002_03", "Map_0003_01", "Map_0003_02", "Map_0003_03"};

bool IsLatin() { return LangS::eLan() == Language::Lan_English || LangS::eLan() == Language::Lan_Indonesia; }

// Three times the energy of one use: with UseEnergy at 4 the label reads "+12". Needs m_MainTen to
// be loaded.
int Energy() { return zq_UserInfo::m_MainTen->UseEnergy * 3; }

void QueueOpened(const std::vector<LevelUpClass>& opens) {
  // Holds its own copy of the list, because the level popup destroys itself on closing, before
  // this entry may have its turn.
  ViewQueue::Begin_Add(QueueType::OpenFunc, [opens] {
    const Ref<ViewTiny_OpenFunction> popup = ViewTiny_OpenFunction::Instance();
    // Without the popup nobody else would end this entry, and the queue would stand still;
    // otherwise m_Act ends it.
    if (!popup) return ViewQueue::End_ChangeExecute();
    popup->m_Act = &ViewQueue::End_ChangeExecute;
    popup->ShowUI(opens);
  });
}

// As the back key does. A lesson that follows may lead to another screen, and small windows would go along.
void CloseWhatIsOpen() {
  for (const Ref<IView_Tiny>& popup : IView_Tiny::StackUI()) {
    if (popup && !popup->isFullScreen) popup->OnTinyEscape();
  }
}

// The lesson is a template argument, so the queued entry keeps only a reference to the flag. That
// flag must outlive the queue, as the static ones of Tut_Switch do.
template <void (*tutorial)()>
void QueueTutorial(bool& flag) {
  // Takes effect at once, not when the entry's turn comes.
  AutoRobotCtrl::Switch_ConFight = false;
  ViewQueue::Begin_Add(QueueType::Tutorial, [&flag] {
    flag = true;
    tutorial();
  });
}

// Back in the fishing scene, two levels bring a lesson at the first place.
void LeaveForFishing(const std::function<bool(int)>& hasReached) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const bool atFirstPlace = ScenePlace::LastEnterStageIdx == 1;
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->BtnClickCtrl();
  // Needs at least 17 catches and no place beyond the first. Queued ahead of the naming lesson,
  // should one rise bring both.
  if (hasReached(6) && player.m_nCatchCnt > 16 && player.MaxPlaceIdx <= 1 && atFirstPlace) {
    QueueTutorial<&Tut_Switch::TutToNextScene>(Tut_Switch::sm_bTutToNextScene);
  }
  // Takes back the blur that _PlayBtn set.
  CameraSubst::SetFailedBlur(false);
  if (hasReached(3) && atFirstPlace) QueueTutorial<&Tut_Switch::TutToName>(Tut_Switch::sm_bTutToName);
}

}  // namespace

void ViewTiny_LevelUPError::OnCreated() {
  IView_Tiny::OnCreated();
  bDestroyOnClose = true;
  m_btnYes->onClick = {this, &ViewTiny_LevelUPError::OnClose};
  // Stays hidden until _PlayBtn has played the animation.
  m_btnYes->node()->active(false);
  const Ref<Label> caption = m_btnYes->Text();
  ZqUtil::SetText(caption, "_Btn_Sure");
  ZqUtil::SetText(m_lblShadow, "_Btn_Sure");
  // The shadow is a label of its own and needs the same spacing to stay under the caption.
  for (const Ref<Label>& label : {caption, m_lblShadow}) label->spacing({IsLatin() ? 0 : 10, 0});
  mSprLevel->size({50, 40});
  if (!IsLatin()) return;
  m_LblTip->overflow(Overflow::Shrink);
  m_LblTip->width(500);
  m_LblTip->spacing(Vec2(0));
}

void ViewTiny_LevelUPError::QueueIn(int oldLevel, int nowLevel, ActionDefault act) {
  if (nowLevel == 7) Preferences::Set("FishIndexAfterLV", 1);
  ActivityDataManager::SetShowIcon();  // some events begin at a level
  Init(oldLevel, nowLevel);
  ActClose = std::move(act);
  PreStart::Instance->FreeGiftRefreshInGame();
}

void ViewTiny_LevelUPError::Init(int oldLevel, int level) {
  m_btnYes->node()->active(false);
  node()->active(true);
  node()->localPosition(Vec3(0));
  // Set before the steps below, since PlaceLevel, SetOpenFunc and HasReached read both levels from
  // the members.
  m_level = level;
  m_oldLevel = oldLevel;
  if (const Ref<IView_Tiny> quests = UI_ViewPool::Find("ViewTiny_QuestStatus").As<IView_Tiny>()) quests->Close();
  CloseWhatIsOpen();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::LevelUp);
  PlaceLevel();
  ZqUtil::SetText(m_LblTip, "_ConLevel", true, {level});
  m_lblAddEnergy->text("+" + Text::Of(Energy()));
  m_lblAddJewel->text("+" + Text::Of(kJewels));
  for (const Ref<Label>& label : {m_lblAddEnergy, m_lblAddJewel}) ZqUtil::SetTextEffect(label, false, false, true);
  m_btnYes->isEnabled(true);
  SetOpenFunc();
  // The same condition under which LeaveForFishing queues the naming lesson, but that happens only
  // on closing; this announces it ahead.
  if (HasReached(3) && UISceneManager::IsInGame() && ScenePlace::LastEnterStageIdx == 1) NamingLesson::Promise();
  start(_PlayBtn());
  ZqUtil::MainQuestCloseCtr();
  if (UISceneManager::IsInGame() && ViewInner_InGame::Instance) ViewInner_InGame::Instance->SetNextOpenFunc();
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) UI_HouseMenu::Instance->SetNextOpenFunc();
  In();
}

// The picture reads "LV" in all languages, so it stands before the number.
void ViewTiny_LevelUPError::PlaceLevel() {
  const bool isShort = m_level < 10;
  const Ref<Node> number = m_lblLevelNum->node(), word = mSprLevel->node();
  m_lblLevelNum->text(Text::Of(m_level));
  if (isShort) m_lblLevelNum->font(36);
  // Makes the height follow the width set next.
  mSprLevel->aspect(Aspect::ByWidth);
  mSprLevel->width(isShort ? 70 : 60);
  // One digit leaves room for a wider picture closer to the middle: at level 9 the two stand at
  // -30.5 and 28.5, at level 10 at -40 and 33.
  number->localPosition(isShort ? Vec3(28.5F, 35, 0) : Vec3(33, 35, 0));
  word->localPosition(isShort ? Vec3(-30.5F, 13, 0) : Vec3(-40, 18, 0));
}

void ViewTiny_LevelUPError::In() {
  Race::GetRaceInfo();
  // The answer may come at any moment while the popup shows; OnTold only keeps it, and closing
  // doesn't wait for it.
  Ask<proto::ReqTimeEnergy, ResBuyEnergy>({}, {this, &ViewTiny_LevelUPError::OnTold});
  IView_Tiny::In();
}

void ViewTiny_LevelUPError::_isPlayAnimTime() { start(_PlayBtn()); }

Routine ViewTiny_LevelUPError::_PlayBtn() {
  co_await Seconds(0.1F);
  if (UISceneManager::IsInGame()) {
    CameraSubst::SetFailedBlur(true);
    ViewInner_InGame::CloseIngameUI(false);
  }
  // _isPlayAnimTime can start this routine again, so a clip that is running is left alone.
  if (!m_TopAni->isPlaying()) m_TopAni->Start();
  m_Boom->active(true);
  RoleValueCtrlS::PlayFireWork(true, false);
  // The button comes only after the whole clip and one more frame. The back key doesn't wait for
  // this.
  co_await Seconds(m_TopAni->Length("LevelUpBg"));
  co_await NextFrame();
  m_btnYes->node()->active(true);
  if (!Btn->isPlaying()) Btn->Start();
}

void ViewTiny_LevelUPError::SetOpenFunc() {
  // Init can run again on the same popup; without this the last level's entries would show up too.
  opens.clear();
  if (const std::string feature = zq_GameData::GetFunOpen(m_level); !feature.empty())
    opens.push_back({m_level, feature});
  if (const Ptr<zq_MapData> place = GetOpenScene()) opens.push_back({m_level, place->m_strID});
}

Ptr<zq_MapData> ViewTiny_LevelUPError::GetOpenScene() const {
  Ptr<zq_MapData> opened;
  for (const char* id : kPlaces) {
    const Ptr<zq_MapData> place = zq_GameData::m_dicPlace.value(id);
    // Looks for places that require exactly this level. If several do, the last in kPlaces wins;
    // if none does, the result is empty.
    if (place && place->m_iRequireLv == m_level) opened = place;
  }
  return opened;
}

void ViewTiny_LevelUPError::CloseIt() {
  if (absent()) return;  // the rewards come once
  // Brings back the fishing controls that _PlayBtn closed.
  if (UISceneManager::IsInGame()) ViewInner_InGame::OpenInGameUI({}, false);
  zq_UserInfo::Instance().IsEquipLvUp();
  Out();
}

void ViewTiny_LevelUPError::OnTinyEscape() {
  // In a tutorial the back key does nothing; the button still closes.
  if (!Tut_Switch::IsTutMode()) CloseIt();
}

void ViewTiny_LevelUPError::Out() {
  // Whatever happens there, the queue goes on and the player gets what he was promised.
  Log::Guard("Level up", [this] { Leave(); });
  // Comes after Leave, so that the popups and lessons added there are already waiting when the
  // queue moves on.
  ViewQueue::End_ChangeExecute();
  if (Tut_Switch::sm_bNovice && HasReached(3)) {
    Tut_Switch::sm_bNovice = false;
    if (const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance()) bar->m_btnBack->isEnabled(true);
  }
  Log::Guard("Level up", [this] { TakeRewards(); });
  // Last, because the popup is destroyed on closing and the steps above still read its members.
  IView_Tiny::Out();
}

void ViewTiny_LevelUPError::OnTold(const ResBuyEnergy& now) {
  // These are totals with the rewards included, not amounts to add. They are held until closing,
  // while the energy time below applies at once.
  m_rewards.emplace(Map<std::string, int>{{V::JEWEL_ID, now.NowJewel}, {V::ENERGY_ID, now.NowEnergy}});
  zq_UserInfo::UserData()->m_strEnergyTime(now.EnergyTime);
}

void ViewTiny_LevelUPError::TakeRewards() const {
  if (m_rewards) {
    m_rewards->Take("LevelUp");
  } else {
    // No answer yet: adds the amounts from the labels to what the player has.
    zq_UserInfo::Instance().Give(V::JEWEL_ID, kJewels, "LevelUp");
    zq_UserInfo::Instance().Give(V::ENERGY_ID, Energy(), "LevelUp");
    NetLogin::Doubt();  // he may have had them before
  }
  // The icons fly in both cases, however the goods were given.
  for (const char* id : {V::JEWEL_ID, V::ENERGY_ID}) {
    ZqUtil::PlayCurrencyAnim(UISceneManager::IViewTiny(), 6, id);
  }
}

// By this rise, which may be one of several, and may be more than one level.
bool ViewTiny_LevelUPError::HasReached(int level) const {
  // A rise from 5 to 8 has reached 6, 7 and 8, but not 5. The first test keeps the new level true
  // even when the old one isn't below it.
  return level == m_level || (m_oldLevel < level && level < m_level);
}

void ViewTiny_LevelUPError::Leave() {
  // Queued before any lesson, so the player sees what has opened first.
  if (!opens.empty()) QueueOpened(opens);
  // The wait runs on the other component, so it goes on after this popup is gone. The next line
  // already puts the first firework out; this does so again four seconds later.
  if (const Ref<RoleValueCtrlS> effects = RoleValueCtrlS::Instance()) effects->ZZa();
  RoleValueCtrlS::PlayFireWork(false, true);
  RunOnce(ActClose);
  // The function is used only during this call; the queued lessons don't keep it, so holding
  // `this` is enough.
  if (UISceneManager::IsInGame()) LeaveForFishing([this](int level) { return HasReached(level); });
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) UI_HouseMenu::Instance->BtnClickCtrl();  // what has opened
  ZqUtil::MainQuestCtr();
}

void LevelUpItem::Init(std::string_view spriteName, std::string_view name, std::string_view level) {
  MainBg->sprite = spriteName;
  Name->text(std::string(name));
  Level->text(std::string(level));
}

}  // namespace game
