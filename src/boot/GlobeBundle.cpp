/*
 * Opens asset bundles and fills the global stores of sounds, water frames and first equipment from
 * them. Loading opens a bundle, files it in dic_AssetBundle under its type and, where it is wanted
 * at once, hands it to Load, which picks the store. Water stays unloaded in the map, and so do the
 * sounds of lessons unless the player is a novice. LoadingAsset fetches those sounds later from
 * the same map, so it needs Loading to have run for that type.
 */
#include "boot/GlobeBundle.h"

#include "boot/TSinglePath.h"
#include "core/Debugger.h"
#include "engine/resources.h"
#include "engine/sound.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "tutorial/Tut_Switch.h"

namespace game {

// clang-format off
constexpr std::array<const char*, 45> GlobeBundle::ARRSTRUISOUND{
    "GoUI", "ShopEquipChance", "DuiDui", "CloseUI_0", "GoFishingScene", "BookClick", "GoBuyEnergy", "BookGetItem",
    "shop_inbuy", "shop_insell", "GoAchieve", "GoBook", "GoAqua", "GoShop", "SellItem", "LevelUp", "LoseJewelGold",
    "GetJewelGold", "CloseUI_1", "CloseUI_2", "seal", "Firework", "GoChest", "ChestUp", "Lenses_explosion",
    "random_attribute", "HeadIcon", "CreateItem", "down", "Open", "AchieveComplete", "BookPageUp", "GoBuyGold",
    "GoBuyJewel", "Pause", "DropItemGet", "GetAchieve", "GetChestItem", "The_earth_turns", "Switch_CARDS", "zoom",
    "The_treasure_chest_appear", "The_treasure_chest_explosive", "strengthening", "Seagull"};

// The position of a name is its index, since Load appends the clips in this order. "GetAnger"
// stands here twice, and dropping either would shift all later sounds.
constexpr std::array<const char*, 67> GlobeBundle::ARRINGAMEEFFECTSOUND{
    "a_conduct_energy_employ", "a_conduct_gauge_choice_1", "a_conduct_gauge_choice_2", "a_conduct_lose",
    "a_conduct_god", "a_conduct_perfect", "a_conduct_slash", "a_conduct_warning", "b_conduct_count",
    "b_finish_fish_touch", "c_conduct_big_num", "roar0", "roar1", "roar2", "roar3", "roar4", "roar5",
    "c_conduct_reel_1", "Information_appear", "conduct_casting_1", "conduct_casting_1_1", "conduct_casting_2",
    "conduct_fish_jump01_1", "conduct_fish_jump01_3", "conduct_fish_jump04", "conduct_fish_zoom_in",
    "conduct_fishing_gut_snaps", "conduct_fishing_rod01", "conduct_fishing_rod02", "By_taking", "conduct_snatch",
    "finish_renutr_record", "Fish_ashore", "cheers", "finish_fish_landing", "text_consequence_1", "combo",
    "conduct_surface_2", "Lightning", "GlassBreak", "GetAnger", "Sling_rod", "whistling_0", "whistling_1",
    "whistling_2", "whistling_3", "whistling_4", "b_finish_fish_touch2", "GetAnger", "y_appear", "y_beat", "y_dead",
    "y_fail", "y_success", "y_threat", "y_PlayerBeat", "Kunfengsheng", "Kunhoujiao", "Kunhoujiaoxiao", "KunTunShi",
    "linetight01", "linetight02", "DragGood", "DragPerfect", "SndCrit", "PowerMax", "combshin"};

constexpr std::array<const char*, 6> GlobeBundle::ARRBGSEA{
    "BGSea", "BGXiMaRaft", "BGHuangRiver", "BGSanYaWindSea", "BGFuhuoSea", "BGMayaLake"};

// clang-format on

namespace {

GlobeBundle::Textures WaterFrames(const Bundle& bundle, int water) {
  // Must come before the loop, because it sets maxCount, the loop's bound. It also makes this the
  // water in use.
  GlobeBundle::WaterIdxCtrl(water);
  GlobeBundle::Textures frames;
  // Frames count from 1 and stop one short of maxCount: water 3 has 42, so it loads "water_003_01"
  // to "water_003_41".
  for (int i = 1; i < GlobeBundle::maxCount; ++i) {
    frames.push_back(bundle.Load<Texture>(Text::Format("water_{0:000}_{1:00}", {water, i})));
  }
  return frames;
}

// Both of these tests rely on the order of LoadTypes. A new value put inside a range is treated
// like its neighbours.
bool IsWater(LoadTypes type) { return type >= LoadTypes::Water_One && type <= LoadTypes::Water_Four; }

// Outside of lessons the pool of sounds has these.
bool IsForLessons(LoadTypes type) { return type >= LoadTypes::Sound_Fight && type <= LoadTypes::Sound_BG; }

}  // namespace

void GlobeBundle::Init() {
  // Empties the bundles and the water, while the sounds and the equipment stay.
  dic_AssetBundle.clear();
  for (Textures* frames : {&ArrWaterTextureOne, &ArrWaterTextureThree, &ArrWaterTextureFour}) frames->clear();
}

void GlobeBundle::WaterIdxCtrl(int water) {
  // Each is one more than the number of frames, so water 1 has 48.
  constexpr std::array counts{49, 51, 42, 42};
  waterIdx = water;
  // Returns before the index is used, and maxCount keeps the value of the last known water.
  if (water < 1 || water > 4) return Debugger::LogError("不存在的水类型");
  maxCount = counts.at(static_cast<std::size_t>(water - 1));
}

void GlobeBundle::Load(LoadTypes type, const Bundle& bundle) {
  // Appends and doesn't clear. After the first load a clip has the index of its name, and a
  // further load of the same type adds its clips behind those.
  const auto sounds = [&bundle](const auto& names, std::vector<Clip>& clips) {
    for (const char* name : names) clips.push_back(bundle.Load<SoundClip>(name));
  };
  switch (type) {
    case LoadTypes::Sound_Main:
      ACSoundMain = bundle.Load<SoundClip>("background_main");
      break;
    case LoadTypes::Sound_UI:
      sounds(ARRSTRUISOUND, ArrACSoundUI);
      break;
    case LoadTypes::Sound_Fight:
      sounds(ARRINGAMEEFFECTSOUND, ArrACSoundFight);
      break;
    case LoadTypes::Sound_SceneActHero:
      ACSoundFishActHero = bundle.Load<SoundClip>("background_acthero");
      break;
    case LoadTypes::Sound_Scene:
      ACSoundFish = bundle.Load<SoundClip>("background_fish");
      break;
    case LoadTypes::Sound_BG:
      sounds(ARRBGSEA, ArrACSoundBgSea);
      break;
    case LoadTypes::Water_One:
      ArrWaterTextureOne = WaterFrames(bundle, 1);
      break;
    case LoadTypes::Water_Three:
      ArrWaterTextureThree = WaterFrames(bundle, 3);
      break;
    case LoadTypes::Water_Four:
      ArrWaterTextureFour = WaterFrames(bundle, 4);
      break;
    case LoadTypes::Equip_Rod:
      // The name is read at this moment, so another RodID has to be set before the bundle is
      // loaded. The same goes for reel and lure.
      GoRod = bundle.Load<Template>(RodID);
      break;
    case LoadTypes::Equip_Reel:
      GoReel = bundle.Load<Template>(ReelID);
      break;
    case LoadTypes::Equip_Lure:
      GoLure = bundle.Load<Template>(LureID);
      break;
    // Water_Two and Extend end here: they have no store to fill.
    default:
      break;
  }
}

// The route is taken by value because the routine goes on after the caller's own string may be
// gone.
Routine GlobeBundle::Loading(std::string route, LoadTypes loadTypes, ActionDefault AGAB) {
  const Ptr<Bundle> bundle = Bundle::Open(TSinglePath::Streaming() + route);
  co_await NextFrame();
  if (bundle) {
    // Filed even when nothing is loaded from it now, since LoadingAsset looks for it here.
    dic_AssetBundle.Set(loadTypes, bundle);
    // For a player who is no novice, Sound_UI is loaded at once, while Sound_Fight only waits in
    // the map.
    if (!IsWater(loadTypes) && (!IsForLessons(loadTypes) || Tut_Switch::sm_bNovice)) Load(loadTypes, *bundle);
  }
  Resources::DropUnused();
  AGAB();
}

Routine GlobeBundle::LoadingAsset(LoadTypes loadTypes) {
  const Ptr<Bundle> bundle = dic_AssetBundle.value(loadTypes);
  // A type that was never opened, or one outside the lessons' sounds, costs a frame and changes
  // nothing.
  if (bundle && IsForLessons(loadTypes)) Load(loadTypes, *bundle);
  co_await NextFrame();
}

}  // namespace game
