/*
 * Runs two flows around head pictures. Widgets and actions that wait for a picture stand in
 * m_wishes; a wish is served from its file, or else from the server by one request at a time, and
 * Fulfil ends all wishes for the same file together. A new photo goes through _RectTexture, which
 * shows it, stores it and sends it, and OnSent then settles the flags. WhenKept holds a choice
 * back until that upload has ended, and LeaveUnused puts the former picture back on the server if
 * the photo was never chosen.
 */
#include "player/avatar/LoadHeadImage.h"

#include <algorithm>

#include "core/Debugger.h"
#include "engine/resources.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "engine/web.h"
#include "engine/widgets.h"
#include "hub/settings/ViewTiny_Set.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/Ask.h"
#include "net/transport/records/AccountRecords.h"
#include "platform/InvokeCamera.h"
#include "player/avatar/headPicture.h"
#include "player/zq_UserInfo.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

Ref<LoadHeadImage> LoadHeadImage::_instan;
REGISTER(LoadHeadImage, Component)

namespace {

constexpr float kTrimmed = 0.9F;  // pictures that were cropped on the device have a rim

std::string DataFile(std::string_view name) { return Resources::dataFolder() + "/" + std::string(name); }
std::string OwnHead() { return DataFile("head.png"); }

void Show(const Ref<Picture>& picture, const Ptr<Texture>& texture) {
  if (picture) picture->texture = texture;
}

// The bytes are tested before they are decoded, so a picture beyond the limits costs no decoding.
// Absent, refused and unreadable bytes all end as null.
Ptr<Texture> HeadFrom(const std::optional<Bytes>& bytes) {
  return bytes && IsHeadPicture(*bytes) ? Texture::FromBytes(*bytes) : nullptr;
}

void Send(const Bytes& head, const ActionGeneric<const HeadRes&>& answered = {},
          const ActionGeneric<int>& failed = {}) {
  Ask<proto::ReqSetCustomHead, HeadRes>(
      {{"userUID", std::to_string(zq_UserInfo::UserData()->m_iUID)}, {"imageBytes", Codec::ToBase64(head)}}, answered,
      failed);
}

// The server used to take larger ones. The player's own device gives others one that they can show.
std::optional<Bytes> Renewed(const Bytes& head) {
  const Ptr<Texture> picture = Texture::FromBytes(head);
  if (!picture) return {};
  // The same small bytes go to the server and back to OnHead, which writes them to the file, so
  // both hold the same picture.
  const Bytes small = HeadPicture(picture)->ToPng();
  Send(small);
  return small;
}

}  // namespace

// For player 7 and number 101 this is "7_101.png". A new number means a new file, so a stored
// picture never has to be checked for age.
std::string LoadHeadImage::HeadPath(int UID, int AvaNum) {
  return DataFile(std::to_string(UID) + "_" + std::to_string(AvaNum) + ".png");
}

// --- Pictures of players

void LoadHeadImage::ShowHead(const Ref<Picture>& picture, int uid, std::string_view avatar) {
  constexpr int lastBuiltIn = 99;
  constexpr const char *folder = "ScaleTexture/Head/", *otherwise = "ScaleTexture/Head/001";
  const int number = Text::Int(avatar);
  // "100" is the first number that goes this way. Without an instance it falls through to the
  // resources, and to picture 001 if they have none by that name.
  if (number > lastBuiltIn && _instan) return _instan->GetHead(picture, uid, number);
  const std::string path = folder + std::string(avatar);
  picture->texture = Resources::Load<Texture>(Resources::Exists(path) ? path : otherwise);
  // Undoes the smaller scale that _RectTexture may have left on the widget; built-in pictures have
  // no rim to hide.
  picture->node()->localScale(1);
}

void LoadHeadImage::GetHead(const Ref<Picture>& Avatar, int UID, int AvaNum) {
  const std::string file = HeadPath(UID, AvaNum);
  Add(Avatar, UID, file, Files::Exists(file));
}

// Passes false even if the file exists, so the server is asked and its picture replaces the file.
void LoadHeadImage::GetLoadImege() { Add(mRectPortrait, zq_UserInfo::UserData()->m_iUID, OwnHead(), false); }

void LoadHeadImage::Add(const Ref<Picture>& avatar, int UID, const std::string& file, bool isThere) {
  // A widget waits for one picture at most: if it is reused for another player, the earlier wish
  // must not fill it later. Wishes of widgets that are gone leave too. Those with an action have
  // no widget and have to stay.
  std::erase_if(m_wishes, [&avatar](const Wish& wish) { return !wish.act && (!wish.avatar || wish.avatar == avatar); });
  m_wishes.push_back({avatar, UID, file, isThere, avatar->texture, {}});
  if (isThere) {
    start(SetHead(file));
  } else {
    GetNetHeads();
  }
}

// The file name is taken by value because the routine goes on after its caller has returned.
Routine LoadHeadImage::SetHead(std::string file) {
  co_await Seconds(0.1F);
  if (const Ptr<Texture> texture = HeadFrom(Files::Read(file))) {
    // Looks the wishes up by file only now, after the pause, so those that were dropped or added
    // meanwhile are treated rightly.
    Fulfil(file, texture);
    co_return;
  }
  // A file that can't be shown is removed, and its wishes are turned into questions to the server.
  Files::Delete(file);
  for (Wish& wish : m_wishes) {
    if (wish.file == file) wish.isLoading = false;
  }
  GetNetHeads();
}

// One at a time, because an answer doesn't say whose picture it is.
void LoadHeadImage::GetNetHeads() {
  const auto next = std::ranges::find(m_wishes, false, &Wish::isLoading);
  if (m_isAsking || next == m_wishes.end()) return;
  m_isAsking = true;
  // UID and file are copied into the answer's handler, since the wish itself may have left the
  // list by then.
  Ask<proto::ReqGetCustomHead, std::string>({{"GetCustomHead", std::to_string(next->UID)}},
                                            {this,
                                             [this, UID = next->UID, file = next->file](const std::string& answer) {
                                               m_isAsking = false;
                                               OnHead(UID, file, answer);
                                               // Takes the next in line. This comes to an end
                                               // because OnHead removes the wishes it has answered,
                                               // even when no picture came.
                                               GetNetHeads();
                                             }},
                                            // Its answer may still come, and would be taken for the next player's.
                                            // Those who wait ask again when they next show.
                                            {this, [this] {
                                               m_isAsking = false;
                                               GiveUp();
                                             }});
}

void LoadHeadImage::Fetch(int UID, int AvaNum, const ActionDefault& act) {
  m_wishes.push_back({nullptr, UID, HeadPath(UID, AvaNum), false, nullptr, act});
  GetNetHeads();
}

void LoadHeadImage::GiveUp() {
  // The list is copied and cleaned before the actions run, since an action may add wishes of its
  // own. Wishes that still load from a file are left alone.
  const std::vector<Wish> wishes = m_wishes;
  std::erase_if(m_wishes, [](const Wish& wish) { return !wish.isLoading; });
  for (const Wish& wish : wishes) {
    if (!wish.isLoading) wish.act();
  }
}

void LoadHeadImage::OnHead(int UID, const std::string& file, const std::string& json) {
  const Ptr<HeadGetRes> answer = FromJson<HeadGetRes>(json);
  auto bytes = answer ? Codec::FromBase64(answer->Bytes) : std::nullopt;
  // While a new photo is on its way the server may still answer with the former one; renewing that
  // would send the old picture after the new one.
  const bool isOwn = UID == zq_UserInfo::UserData()->m_iUID && !m_isSending;  // else it is an earlier one
  if (bytes && isOwn && !IsHeadPicture(*bytes)) bytes = Renewed(*bytes);
  const Ptr<Texture> texture = HeadFrom(bytes);
  // Written before Fulfil, so that an action given to Fetch finds the file in place. Bytes that
  // gave no texture are not stored.
  if (texture) Files::Write(file, *bytes);
  Fulfil(file, texture);
}

void LoadHeadImage::Fulfil(const std::string& file, const Ptr<Texture>& texture) {
  const std::vector<Wish> wishes = m_wishes;
  std::erase_if(m_wishes, [&file](const Wish& wish) { return wish.file == file; });
  for (const Wish& wish : wishes) {
    if (wish.file != file) continue;
    // If the widget's texture has changed since the wish was made, somebody else has set it and it
    // is left as it is.
    if (texture && wish.avatar && wish.avatar->texture == wish.before) wish.avatar->texture = texture;
    wish.act();
  }
}

// --- The player's own

void LoadHeadImage::OnclickXiangji() { InvokeCamera::TakeRectClipPhoto(node(), "TakeRectClipPhoto"); }

void LoadHeadImage::OnclickXiangce() { InvokeCamera::TakeRectClipPotolFromAlbum(node(), "TakeRectClipPotolFromAlbum"); }

void LoadHeadImage::TakeRectClipPhoto(std::string path) {
  // Set before the file is even read, so a choice made in the meantime already waits in WhenKept.
  iszdy = m_isSending = m_isUnused = true;
  onTaken();
  start(_RectTexture("file://" + path, kTrimmed));
}
void LoadHeadImage::TakeRectClipPotolFromAlbum(std::string path) { TakeRectClipPhoto(std::move(path)); }
void LoadHeadImage::PickHeadImgSucc(std::string) { TakeRectClipPhoto(OwnHead()); }
// Raises none of the flags and doesn't call onTaken, so this picture isn't offered as a choice.
void LoadHeadImage::UploadImage() { start(_RectTexture("file://" + DataFile("image.png"), 1)); }

Routine LoadHeadImage::_RectTexture(std::string address, float scale) {
  const Ptr<WebRequest> file = WebRequest::Get(address);
  co_await file;
  const Ptr<Texture> texture = Texture::FromBytes(file->bytes());
  if (!texture) {
    Debugger::LogError("There is no picture in " + address);
    // Ends the sending here too; otherwise m_isSending would stay set and a waiting choice would
    // never be settled.
    OnSent(false);
    co_return;
  }
  Show(mRectPortrait, texture);
  const Ref<ViewTiny_Set> settings = SingleView<ViewTiny_Set>::Living();
  if (settings && settings->m_texAvatar) {
    settings->m_texAvatar->texture = texture;
    settings->m_texAvatar->node()->localScale({scale, scale, 1});
  }
  Files::Write(OwnHead(), file->bytes());
  SetLoadImege(file->bytes());
}

void LoadHeadImage::SetLoadImege(const Bytes& bytes) {
  // A refusal by the server and a request that fails are treated alike.
  Send(bytes, {this, [this](const HeadRes& answer) { OnSent(answer.state == 1); }}, {this, [this] { OnSent(false); }});
}

void LoadHeadImage::OnSent(bool isKept) {
  m_isSending = false;
  // A photo that the server didn't keep can no longer be chosen.
  iszdy = iszdy && isKept;
  if (!isKept) CommUIRem::ShowCommonMark("_UploadFail");
  if (isKept && m_isUnused) CommUIRem::ShowCommonMark("_UploadSuc");  // which asks him to choose it
  // Emptied before it runs, so the action can't run twice; after a failure it is dropped.
  const ActionDefault act = std::exchange(m_whenKept, {});
  if (isKept) act();
}

void LoadHeadImage::WhenKept(const ActionDefault& act) {
  // The photo counts as used from here on, even during the upload: OnSent then leaves out its hint
  // and LeaveUnused does nothing.
  m_isUnused = false;
  m_isSending ? static_cast<void>(m_whenKept = act) : act();
}

void LoadHeadImage::LeaveUnused() {
  // The mark is cleared by the first call, so a second one sends nothing.
  if (!std::exchange(m_isUnused, false)) return;
  const int number = Text::Int(zq_UserInfo::SetData->m_strAvatar());  // a built-in one has no file
  if (const auto kept = Files::Read(HeadPath(zq_UserInfo::UserData()->m_iUID, number))) Send(*kept);
}

}  // namespace game
