/*
 * Shows the start-up screen with its picture, logo, version, player ID and progress bar. Creation
 * publishes the instance and shows an ID that is already known; the start then dresses the screen
 * for the language and sets the bar's texture moving. After that, callers push fractions and texts
 * in. Destruction clears the instance, which SceneLoading tests to learn whether this screen still
 * stands.
 */
#include "boot/View_GameStartLoading.h"

#include "boot/BuildManagerS.h"
#include "core/util/objects.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "engine/widgets.h"
#include "net/session/AccountX.h"
#include "platform/SinglPay.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/amounts.h"
#include "ui/text/builtIn.h"
#include "ui/window/FitMode.h"

namespace game {

Ref<View_GameStartLoading> View_GameStartLoading::Instance;

REGISTER(View_GameStartLoading, Component)

namespace {

void Dress(const Ref<Picture>& picture, std::string_view path) {
  // A texture that cannot be loaded leaves the picture as it was.
  if (const Ptr<Texture> texture = Resources::Load<Texture>(path)) picture->texture = texture;
}

}  // namespace

void View_GameStartLoading::OnCreated() {
  Instance = this;
  tm = node();
  if (const int uid = AccountX::UID(); uid >= 1) SetIDNew(uid);
}

void View_GameStartLoading::OnStarted() {
  _Language();
  // Light falls from above the screen, in front of everything.
  if (const Ref<Node> stars = Resources::Make("ParticleIterator/Article-body/Star_Giftpackage", node()->Find("bg"))) {
    stars->localPosition({0, 1000, 0});
    ZqUtil::RenderUpTo(stars, 3200);
  }
  const Vec3 corner = m_VerIdObj->localPosition();
  // For a screen height of 1280 the label goes to 640 - 60 = 580 on the phone type, and to 610
  // otherwise.
  m_VerIdObj->localPosition({corner.x, Screen::height() * 0.5F - (FitMode::m_fPhoneType ? 60.0F : 30.0F), corner.z});
  // A window that is wider than high shows a strip of the picture, or all in it would be flat.
  const float across = Screen::width() / Screen::height() * Screen::Height / Screen::Width;
  // across is the window's ratio of width to height over that of Screen::Width to Screen::Height.
  // If it is 2, half the picture's height is shown, starting at 0.28.
  if (Screen::width() > Screen::height()) m_tex_BgMain->part = {0, 0.28F, 1, 1 / across};
  Every(0.02F, {this, &View_GameStartLoading::LoadTiaoMove}, "LoadTiaoMove", 0);
}

void View_GameStartLoading::OnDestroyed() { Instance = nullptr; }

void View_GameStartLoading::_Language() {
  if (!IsChinese()) {
    Dress(m_tex_BgMain, "Language/Texture/English/EngFeng");
    Dress(tex_LOGO, "Language/Texture/English/EngLOGO");
    m_lblDesc->text(LocalizationFishS::GetLoadingWord(false));
  }
  if (LocalizationFishS::ELan() == Language::Lan_ChineseTrandition) {
    Dress(tex_LOGO, "Language/Texture/Trandition/Logo");
    const Ref<Label> notice = m_health->Get<Label>();  // it was there before the language
    notice->text(Spelled(notice->text()));
  }
  // The notice is one for Chinese players.
  if (!IsChinese() || SinglPay::OnlinePayType == PayType_Online::google) m_health->active(false);
}

// Each call shifts the shown part by 0.002 of the texture's width, so 500 calls make one full
// pass. x is not wrapped and goes on below 0.
void View_GameStartLoading::LoadTiaoMove() { m_LoadingTiao->part = {m_LoadingTiao->part.x - 0.002F, 0, 1, 1}; }

void View_GameStartLoading::InitSize(int, int) {
  m_lblVersion->text(LocalizationFishS::GetVersionWord() + (IsChinese() ? "" : " ") + BuildManagerS::GetVersion());
  m_lblVersion->overflow(Overflow::Shrink);
  m_sldProgressBar->value(0);
  if (IsChinese()) return;
  m_lblDesc->font(30);
  m_lblProgress->font(30);
}

void View_GameStartLoading::UpdateProgress_GameLoad(float fraction) {
  SetPercentNew(fraction);
  // The word depends on the fraction passed in, even when the bar ignores it for being smaller
  // than the last.
  m_lblDesc->text(Spelled(LocalizationFishS::GetLoadingWord(fraction >= 1)));
}

void View_GameStartLoading::SetPercentNew(float fraction) {
  // After 0.4, a 0.3 returns here and the bar stays at 0.4; an equal fraction passes and is set
  // again.
  if (fraction < _fPercentLast) return;
  _fPercentLast = fraction;
  m_sldProgressBar->value(fraction);
}

void View_GameStartLoading::SetLbLProgress(std::string_view text) { m_lblProgress->text(std::string(text)); }

void View_GameStartLoading::SetIDNew(int uid) { m_lblID->text("id:" + ZqUtil::BeautifyID(std::to_string(uid))); }

void View_GameStartLoading::Begin_ResourcesLoad(bool fromLocal) {
  m_lblDesc->text(LocalizationFishS::Get(fromLocal ? "_UnzipingRes" : "_DownloadingRes"));
}

}  // namespace game
