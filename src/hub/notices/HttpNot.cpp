/*
 * Fetches lines for a Bulletin by a web request. Instance() makes the component on a node of its
 * own at first use, and the address is read once, at that moment. TryNotice starts Ask, which
 * posts the bulletin's type and count and puts the answer into its queue.
 */
#include "hub/notices/HttpNot.h"

#include "core/U.h"
#include "engine/text.h"
#include "engine/web.h"
#include "hub/notices/Bulletin.h"
#include "net/session/URL.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/traditional.h"
#include "web/service/GlobalConstant.h"

namespace game {

REGISTER(HttpNot, Component)

namespace {

// The service writes some lines itself.
std::vector<std::string> Headers() {
  const Language language = LocalizationFishS::ELan();
  // Languages other than English and Indonesian all ask for Chinese.
  const char* const code = language == Language::Lan_English ? "en" : language == Language::Lan_Indonesia ? "id" : "zh";
  // A copy, so that the language isn't added to the shared headers again with each request.
  std::vector<std::string> headers = GlobalConstant::HTTPPostHeader;
  headers.push_back(std::string("Accept-Language: ") + code);
  return headers;
}

}  // namespace

Ref<HttpNot> HttpNot::Instance() {
  if (!_instance) Node::New("HttpNot")->Add<HttpNot>();
  return _instance;
}

void HttpNot::OnCreated() {
  _instance = this;
  url = URL::GetNoticeRecvUrl();
}

void HttpNot::TryNotice(const Ref<Bulletin>& bulletin) {
  if (!url.empty()) start(Ask(bulletin));
}

Routine HttpNot::Ask(Ref<Bulletin> bulletin) {
  const HttpReqBulletin asked{bulletin->BulletinType, bulletin->BulletinCount};
  const auto post = WebRequest::Post(url, U::convert(asked), {.headers = Headers()});
  co_await post;
  std::vector<DBBulletinData> lines;
  // After a failed request or an unreadable answer the bulletin keeps the lines it had.
  if (!post->error().empty() || !ReadJson(Text::Trim(post->text()), lines)) co_return;
  if (LocalizationFishS::ELan() == Language::Lan_ChineseTrandition) {
    for (DBBulletinData& line : lines) line.N = Traditional(line.N);  // the service writes simplified letters
  }
  // The window that owns the bulletin may have closed during the wait, hence the test.
  if (bulletin) bulletin->RefreshBulletinData(lines);
}

}  // namespace game
