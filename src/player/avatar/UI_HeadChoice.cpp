/*
 * Offers the built-in pictures in a grid beside the camera and the album, and applies the choice
 * when the player confirms. Two things can be pending, a cell in m_selected or a photo marked by
 * iszdy in LoadHeadImage, and each pushes out the other: Select clears the mark, and a new photo
 * calls Deselect through onTaken. ChangeAvatarIdx applies the pending one, and Out then brings the
 * shown picture back to the avatar that is stored.
 */
#include "player/avatar/UI_HeadChoice.h"

#include <algorithm>

#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/Ask.h"
#include "player/avatar/LoadHeadImage.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(UI_HeadChoice, IView_Tiny)

namespace {

constexpr float kGrows = 0.3F;  // seconds

void Choose(const std::string& avatar) {
  Ask<proto::ReqSetting, SettingInfo>({{"avatar", avatar}}, [](const SettingInfo& answer) {
    // Stores the number from the answer, not the one that was asked for.
    zq_UserInfo::SetData->m_strAvatar(zq_SettingData::AvatarOf(answer.Head));
  });
}

// Each picture of the player's own gets a new number, so that nobody keeps showing an earlier one. A built-in picture
// in between must not start the numbers anew.
void ChooseOwn() {
  constexpr int first = 100;
  zq_SettingData& settings = *zq_UserInfo::SetData;
  // From built-in picture 5 this starts at 100, from 103 at 104. If files for 100 and 101 are
  // there already, the loop below moves on to 102.
  int number = std::max(first, Text::Int(settings.m_strAvatar()) + 1);
  while (Files::Exists(LoadHeadImage::HeadPath(zq_UserInfo::UserData()->m_iUID, number))) ++number;
  settings.m_strAvatar(std::to_string(number));
  Choose(settings.m_strAvatar());
}

}  // namespace

void UI_HeadChoice::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnClose->onClick = {this, [this] { Close(); }};
  m_btnSure->onClick = {this, [this] {
                          ChangeAvatarIdx();
                          Close();
                        }};
  if (const Ref<LoadHeadImage> own = LoadHeadImage::_instan) {
    // A photo from before this window must not be taken for a choice made in it.
    own->iszdy = false;
    own->onTaken = {this, &UI_HeadChoice::Deselect};
    m_btnxiangji->onClick = {own, &LoadHeadImage::OnclickXiangji};
    m_btnxiangce->onClick = {own, &LoadHeadImage::OnclickXiangce};
  }
  for (int number = 1; number <= HEAD_ICON_COUNT; ++number) AddHead(number);
  m_Grid->Reposition();
}

void UI_HeadChoice::AddHead(int number) {
  const std::string id = zq_SettingData::AvatarOf(number);
  const Ref<Node> cell = m_goHeadIcon->node()->Copy(m_Grid->node());
  cell->name(id);
  cell->active(true);
  cell->FindDeep("head")->Get<Picture>()->texture = Resources::Load<Texture>("ScaleTexture/Head/" + id);
  // The upper bound is exclusive, so the tilt is 0 to 4 degrees; even numbers lean one way and odd
  // ones the other.
  const float tilt = static_cast<float>(Random::Range(0, 5));
  cell->localEuler({0, 0, number % 2 == 0 ? tilt : -tilt});
  cell->Get<ClickDad>()->onClick = {this, [this, cell, id] { Select(cell, id); }};
}

void UI_HeadChoice::Select(const Ref<Node>& cell, const std::string& id) {
  constexpr float larger = 1.2F, swing = 5;
  if (LoadHeadImage::_instan) LoadHeadImage::_instan->iszdy = false;
  // Has to come before the two assignments, because Deselect clears both members. A second click
  // on the same cell skips it, so the cell doesn't shrink first.
  if (m_goSelect != cell) Deselect();
  m_selected = id;
  m_goSelect = cell;
  cell->FindDeep("Press")->active(true);
  Tween::Scale(cell, larger, kGrows);
  // The swing starts against the cell's own tilt.
  Tween::PunchRotation(cell, {0, 0, cell->localRotation().z < 0 ? swing : -swing}, 1);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::HeadIcon);
}

void UI_HeadChoice::Deselect() {
  m_selected.clear();
  const Ref<Node> cell = std::exchange(m_goSelect, nullptr);
  if (!cell) return;
  cell->FindDeep("Press")->active(false);
  Tween::Scale(cell, 1, kGrows);
}

void UI_HeadChoice::ChangeAvatarIdx() {
  const Ref<LoadHeadImage> own = LoadHeadImage::_instan;
  // Clearing the mark keeps a second press from using up another number. ChooseOwn waits for the
  // upload, so others are never pointed to a picture that the server hasn't got.
  if (own && std::exchange(own->iszdy, false)) return own->WhenKept(&ChooseOwn);
  if (!m_selected.empty()) Choose(m_selected);
}

// The windows below show a new photo already. From now on they show what the player has.
void UI_HeadChoice::Out() {
  zq_UserInfo::SetData->OnAvatarChange(zq_UserInfo::SetData->m_strAvatar());
  // Only a photo that wasn't confirmed is taken back; confirming has already cleared its mark
  // through WhenKept.
  if (LoadHeadImage::_instan) LoadHeadImage::_instan->LeaveUnused();
  IView_Tiny::Out();
}

}  // namespace game
