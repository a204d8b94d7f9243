/*
 * Shows a sign-in row of three or seven days, hands out the day's reward, and animates a spark and
 * a sliding texture on a model. The window asks the server when it opens and when a new date
 * begins, and InitData draws the whole row from the reply. The reward button sends its own
 * request, whose reply first pays the gift and then goes through InitData as well. The animation
 * runs by itself and shares no state with the window.
 */
#include "events/calendar/ViewTiny_SevenDaysSign.h"

#include <algorithm>
#include <cmath>

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "core/timers/NewDate.h"
#include "data/Equip.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/model.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "net/session/AskQuietly.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EventRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(SevenDaysItem, Component)
REGISTER(ViewTiny_SevenDaysSign, IView_Tiny)
REGISTER(SevenDayItemTX, Component)

namespace {

// The server has given it, whether or not the window is still there.
void Take(const ResPSignData& reply) {
  enum { NewFish = 1, PartsOfIt, Thing, Owned };
  if (reply.State == Owned) return CommUIRem::ShowCommonMark("你已经有该灵鱼啦~");
  // States 1 and 2 go on to the fish branch and 3 to the item branch; 0, or anything above 4, ends
  // here without a message.
  if (reply.State < NewFish || reply.State > Thing) return;
  if (reply.State == Thing) {
    zq_UserInfo::Instance().AddItem_Enhance(reply.Equip, false, "SevenDaysSign", "");
  } else if (reply.AllPAqua) {
    zq_UserInfo::Instance().TestPsionicFish(*reply.AllPAqua);
    PreStart::Instance->RefreshPsFishInfo();
  }
  CommUIRem::ShowCommonMark("_BuyComplete");
}

}  // namespace

// --- The window

void ViewTiny_SevenDaysSign::OnCreated() {
  IView_Tiny::OnCreated();
  M_btnReward3->onClick = m_btnReward7->onClick = {this, &ViewTiny_SevenDaysSign::Reward};
  // Both layouts stay hidden until a reply arrives and InitData picks one by the size of the
  // table.
  SevenDays->active(false);
  ThreeDays->active(false);
  NewDate::Begins() += {this, &ViewTiny_SevenDaysSign::CallServer};
}

void ViewTiny_SevenDaysSign::In() {
  IView_Tiny::In();
  CallServer();
}

void ViewTiny_SevenDaysSign::CallServer() {
  AskPatiently<proto::ReqPFishSignInfo, ResPSignData>({this, &ViewTiny_SevenDaysSign::InitData});
}

void ViewTiny_SevenDaysSign::InitData(const ResPSignData& res) {
  const auto& days = zq_GameData::m_dicSevenDData;
  const bool isThree = days.size() == 3;
  // A table of any other size fits neither layout, so nothing on the window is changed.
  if (!isThree && days.size() != 7) return;
  SevenDays->active(!isThree);
  ThreeDays->active(isThree);
  // The moment named in the reply counts as due already. Until then no day is selected and the
  // button stays disabled.
  const bool isDue = ToolTime::StringToDate(res.Date) <= ToolTime::SerTimeNewest;
  (isThree ? M_btnReward3 : m_btnReward7)->isEnabled(isDue && days.contains(res.Num));
  const auto& cells = isThree ? m_3DaysItem : m_ItemDays;
  std::size_t place = 0;
  // With ids 1 to 7 and Num 4, days 1 to 3 are rewarded, 4 is selected if due, and 5 to 7 are
  // plain. Cells are matched by position in the table, not by id.
  for (const auto& [id, day] : days) cells.at(place++)->Init({day, isDue && id == res.Num, id < res.Num});
}

void ViewTiny_SevenDaysSign::Reward() {
  AskSurely<proto::ReqPFishSignIn, ResPSignData>({}, [window = Ref<ViewTiny_SevenDaysSign>(this)](const auto& reply) {
    Take(reply);
    // The gift is booked above in any case; only the redraw needs the window, which may have
    // closed before the reply.
    if (window) window->InitData(reply);
  });
}

// --- A day

void SevenDaysItem::Init(const SevenDaysData& data) {
  SetIconItem(*data.info);
  ShowCnt(*data.info);
  SetSelected(data.Selected);
  m_Rewarded->active(data.Rewarded);
  // Translated in two steps: ID 3 gives the key "_Num_03", and the text found for it is inserted
  // into "_DaysNum".
  const std::string number = LocalizationFishS::Get(engine::Text::Format("_Num_{0:00}", {data.info->ID}));
  m_Title->text(LocalizationFishS::Get("_DaysNum", {number}));
}

void SevenDaysItem::SetIconItem(const SevenDaysSignData& day) {
  using G = zq_GameData;
  const std::string& id = day.Item1;
  const std::string picture = G::IsGold(id)     ? "Icon_2_1"
                              : G::IsCash(id)   ? "Icon_4_1"
                              : G::IsEnergy(id) ? "Icon_3_1"
                                                : id;
  m_Icon->spriteName(picture);
  // The picture's name is also the text key, so gold, cash and energy share fixed names while
  // other items use their own id.
  m_lblDesc->text(LocalizationFishS::Get(picture));
}

void SevenDaysItem::ShowCnt(const SevenDaysSignData& day) {
  const bool isMoney = zq_GameData::IsGold(day.Item1) || zq_GameData::IsCash(day.Item1);
  const bool isPart = day.Item1.starts_with("Ie_D_") || day.Item1.starts_with("D_");
  // Money shows a bare number such as "500" and a part "x5"; for other items, energy included, the
  // count is hidden.
  m_lblCount->node()->active(isMoney || isPart);
  m_lblCount->text((isPart ? "x" : "") + std::to_string(day.Item1Cnt));
}

void SevenDaysItem::SetSelected(bool isSelected) {
  constexpr Color text{236 / 255.0F, 224 / 255.0F, 0, 1}, outline{116 / 255.0F, 37 / 255.0F, 3 / 255.0F, 1};
  m_Select->active(isSelected);
  m_SprBg->sprite = isSelected ? "bg_SDItem_sel" : "bg_SDItem";
  // Both cases set colour and effect, so a cell that was selected returns to plain when the row is
  // redrawn.
  m_Title->color(isSelected ? text : White);
  m_Title->effect = isSelected ? LabelEffect::Outline8 : LabelEffect::None;
  m_Title->effectColor = outline;
}

// --- What runs around the last one

void SevenDayItemTX::OnStarted() {
  const Ref<Renderer> model = node()->Above<Renderer>();
  const Ref<Node> spark = node()->Find("piane_00");
  // Moves a coordinate away from the centre: by 0.1, 0.5 becomes 0.6 and -0.5 becomes -0.6. Zero
  // is kept apart because copysign would push it to the positive side.
  const auto push = [](float value, float by) { return value == 0 ? 0 : value + std::copysign(by, value); };
  // The corners are moved in a copy, so the mesh the model came with keeps its shape.
  const auto mesh = Ptr<Mesh>::New(*model->mesh);
  std::vector<Vec3> way;
  for (Vec3& corner : mesh->vertices) {
    corner = {push(corner.x, m_Ration.x), corner.y, push(corner.z, m_Ration.y)};
    // Exact comparison is enough, as equal corners go through the same arithmetic. The path
    // follows the order in which corners first appear in the mesh.
    if (std::ranges::count(way, corner) == 0) way.push_back(corner);  // faces share them
  }
  model->mesh = mesh;
  m_Material = model->material();
  // Repeating the first corner closes the path, so each endless loop starts where the last one
  // ended. The mesh needs at least one vertex.
  way.push_back(way.front());
  spark->localPosition(way.front());
  Tween::Path(spark, way, PathDuration, false).Ease(Ease::Linear).Loops(-1);
}

void SevenDayItemTX::Tick() {
  // There is no material until OnStarted has run.
  if (!m_Material) return;
  const Vec2 offset = m_Material->offset() + m_UVSpeed * Time::delta();
  const bool isOver = std::abs(offset.x) > 1 || std::abs(offset.y) > 1;
  // Once either axis passes 1 or -1, both return to 0 together, which keeps the offset from
  // growing without limit.
  m_Material->offset(isOver ? Vec2(0) : offset);
}

}  // namespace game
