/*
 * Passes the JSON texts kept from the login to NetRec and manages the board's pictures. Pictures
 * come from two places: the game's resources, through LoadBoardImage, and a downloaded archive
 * unpacked into a folder, through EnumerLoadImage. FiniDL ties the download to those who wait for
 * its files.
 */
#include "hub/notices/HttpBor.h"

#include "boot/files/ZipCompion.h"
#include "core/Debugger.h"
#include "core/timers/NewDate.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/texture.h"
#include "engine/web.h"
#include "engine/widgets.h"
#include "hub/notices/BoardRecords.h"
#include "hub/notices/NetRec.h"
#include "net/session/URL.h"
#include "player/zq_UserInfo.h"
#include "web/service/ActivityRecords.h"

namespace game {

Ref<HttpBor> HttpBor::Instance;
REGISTER(HttpBor, Component)

namespace {

constexpr const char* kCode = "BP0001";

std::string PictureFolder() { return Resources::dataFolder() + "/boardimage/"; }

// Names come from the server and must not lead anywhere else.
bool IsPlainName(std::string_view name) {
  // Both kinds of slash are refused, so "a/b.png" fails and "a..b.png" passes. An empty name would
  // mean the folder itself.
  return !name.empty() && name != "." && name != ".." && name.find_first_of("/\\") == name.npos;
}

}  // namespace

void HttpBor::OnCreated() {
  Instance = this;
  Files::MakeFolder(PictureFolder());
  // Some events begin today, others are over.
  NewDate::Begins() += {this, [this] { start(GetActivity({}, NetRec::Silently)); }};
}

Routine HttpBor::StartGetBorad(ActionDefault actend) {
  // Nothing below looks at whether the reading worked: the board counts as received and the action
  // runs in either case.
  Log::Guard("notices", [] { NetRec::Receive_CallBoardList(kCode, FromJson<BoardRes>(zq_UserInfo::BoardResInfo)); });
  zq_UserInfo::Instance().IsRecevieBoard = true;
  co_await NextFrame();
  actend();
}

Routine HttpBor::GetActivity(ActionDefault action, int type) {
  Log::Guard("events", [type] {
    NetRec::Refresh_ActivityList(kCode, FromJson<com::qx::networking::ActivityRes>(zq_UserInfo::ActivityRes), type);
  });
  co_await NextFrame();
  action();
}

void HttpBor::DownLoadImage(ActionDefault action) {
  if (NetRec::b_ShouldDLImg) start(HttpDLImage(Resources::assets()));
  action();
}

Routine HttpBor::HttpDLImage(std::string pathStream) {
  const std::string address = URL::GetPictureUrl();
  // This exit has to come before FiniDL is cleared, or those who wait for a picture would wait for
  // a download that never starts.
  if (address.empty()) co_return;
  FiniDL = false;
  const Ptr<WebRequest> request =
      WebRequest::Post(address, "image",
                       {.headers = {"Content-Type: application/x-www-form-urlencoded", "Connection: close"},
                        .certificate = pathStream + "/client.pfx",
                        .password = URL::PicturePassword()});
  co_await request;
  if (request->error().empty()) {
    // The archive is unpacked before FiniDL is set, so a waiting routine finds the files when it
    // goes on.
    ZipCompion::SaveZipNew(PictureFolder(), request->bytes());
  } else {
    Debugger::LogError("The board's pictures didn't come: " + request->error());
  }
  // Set after a failure too, since EnumerLoadImage would otherwise wait for ever for a missing
  // file.
  FiniDL = true;
}

void HttpBor::LoadBoardImage(const Ref<Picture>& texture, const std::string& imgName, int) {
  // A refused name clears the picture. CallItem::Init then sees no texture and shows the words
  // instead.
  texture->texture = IsPlainName(imgName) ? Resources::Load<Texture>("BoardImage/" + imgName) : nullptr;
  if (const Ref<Node> waiting = texture->node()->Find("m_AniLoading")) waiting->active(false);
}

Routine HttpBor::EnumerLoadImage(std::string imageName, ActionGeneric<Ptr<Texture>> loaded) {
  if (!IsPlainName(imageName)) co_return loaded(nullptr);
  // A file left from an earlier download ends the wait below at once, even while a new one is
  // running.
  const std::string file = PictureFolder() + imageName;
  while (!Files::Exists(file) && !FiniDL) co_await NextFrame();
  const auto bytes = Files::Read(file);
  // The callback runs on each way out, with null for a bad name or a missing file, so the caller
  // must expect null.
  loaded(bytes ? Texture::FromBytes(*bytes) : nullptr);
}

}  // namespace game
