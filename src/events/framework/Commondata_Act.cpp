/*
 * Turns the two message forms in which the login tells an event into one kind of record. Both keep
 * the event's type as a plain number and parse the start and end texts into dates.
 */
#include "events/framework/Commondata_Act.h"

#include "core/ToolTime.h"
#include "engine/text.h"
#include "web/service/ActivityRecords.h"

namespace game {

using com::qx::networking::Activity;
using com::qx::networking::ActivityData;

// This form has no levels, texts or versions, so those keep the defaults of ActivityItemData:
// levels 0 to 100 and empty strings. ActId goes into status, the number that finds the details.
Ptr<ActivityItemData> Commondata_Act::Made(const ActivityData& told) {
  const auto event = Ptr<ActivityItemData>::New();
  event->texturename = told.Name;
  event->status = told.ActId;
  event->returnenum = told.ActType;
  event->isShow = told.IsShow;
  event->starttime = ToolTime::StringToDate(told.StartTime);
  event->overtime = ToolTime::StringToDate(told.EndTime);
  return event;
}

Ptr<ActivityItemData> Commondata_Act::Made(const Activity& told) {
  const auto event = Ptr<ActivityItemData>::New();
  event->Participatelevel_Min = told.joinLevel.minLevel;
  event->Participatelevel_Max = told.joinLevel.maxLevel;
  event->ShowLevel_Min = told.showLevel.minLevel;
  event->ShowLevel_Max = told.showLevel.maxLevel;
  // One text holds several versions: "1.0,1.1" becomes two entries.
  event->apkVersions = Text::Split(told.versionLimit.apkVersion, ",");
  event->texturename = told.icon;
  event->status = told.status;
  event->returnenum = told.nextFunction;
  event->WebUrl = told.nextNet;
  event->title = told.title;
  event->content = told.content;
  event->mainArg = told.mainArg;
  event->subArg = told.subArg;
  event->isShow = told.isShow;
  event->starttime = ToolTime::StringToDate(told.startTime);
  event->overtime = ToolTime::StringToDate(told.endTime);
  return event;
}

}  // namespace game
