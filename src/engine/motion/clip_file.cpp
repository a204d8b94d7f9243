/*
 * Reads clips from XML: inside layout files, as resource files, or from plain text. All three ways
 * meet in ReadClip, which sorts key elements into property tracks, curve elements into named
 * curves and call elements into calls, and works out the length last, when all times are known.
 * Whatever it cannot understand throws a runtime_error that names the element. The constant
 * isKnown announces the readers when the program starts.
 */
#include <algorithm>
#include <pugixml.hpp>
#include <stdexcept>

#include "engine/animator.h"
#include "engine/layout.h"
#include "engine/system/files.h"
#include "engine/text.h"

namespace engine {

namespace {

using Xml = pugi::xml_node;

[[noreturn]] void Fail(const Xml& element, std::string_view what) {
  throw std::runtime_error("<" + std::string(element.name()) + "> of the clip: " + std::string(what));
}

float Number(const Xml& element, std::string_view text) {
  // Lets keys write active="true"; the track then holds 1 or 0.
  if (text == "true") return 1;
  if (text == "false") return 0;
  const auto number = Text::ToDouble(text);
  if (!number) Fail(element, "\"" + std::string(text) + "\" is no number");
  return static_cast<float>(*number);
}

// A missing attribute gives the fallback, but one that is there and is no number throws.
float Number(const Xml& element, const char* attribute, float otherwise) {
  const pugi::xml_attribute found = element.attribute(attribute);
  return found ? Number(element, found.value()) : otherwise;
}

ClipTrack& TrackOf(Clip& clip, std::string_view path, std::string_view property) {
  for (ClipTrack& track : clip.tracks) {
    // Curves are passed over, so a curve and a property of the same name keep separate keys.
    if (!track.isCurve && track.path == path && track.property == property) return track;
  }
  // Use the returned reference before adding another track, which may move the tracks in memory.
  ClipTrack& track = clip.tracks.emplace_back();
  track.path = path;
  track.property = property;
  return track;
}

void AddKey(ClipTrack& track, float at, float value) {
  // ClipTrack::At searches by time and needs sorted keys. Equal times stay in file order, which
  // makes a jump: keys 0 and 5, both at 1 s, give 5 from that second on.
  track.keys.insert(std::ranges::upper_bound(track.keys, at, {}, &ClipKey::at), {at, value});
}

// One number moves a property as it stands, several move its parts: position="0 50" moves position.x and position.y.
void ReadKey(Clip& clip, const Xml& key, bool isSmooth) {
  const float at = Number(key, "at", 0);
  const std::string_view path = key.attribute("path").value();
  const bool steps = key.attribute("steps").as_bool(), smooth = key.attribute("smooth").as_bool(isSmooth);
  const auto add = [&](const std::string& property, float value) {
    ClipTrack& track = TrackOf(clip, path, property);
    // Steps and smooth belong to the whole track, so one key that asks for them sets them for all
    // its keys. The property active can only be on or off and always steps.
    track.steps = track.steps || steps || property == "active";
    track.smooth = track.smooth || smooth;
    AddKey(track, at, value);
  };
  for (const pugi::xml_attribute& attribute : key.attributes()) {
    const std::string name = attribute.name();
    if (name == "at" || name == "path" || name == "steps" || name == "smooth") continue;
    // A colour becomes three tracks; alpha is left as it is.
    if (name == "color") {
      const auto color = Color::FromHex(attribute.value());
      if (!color) Fail(key, "\"" + std::string(attribute.value()) + "\" is no colour");
      add("color.r", color->r);
      add("color.g", color->g);
      add("color.b", color->b);
      continue;
    }
    std::vector<std::string> parts = Text::Split(Text::Trim(attribute.value()), " ");
    // Doubled spaces leave empty parts behind.
    std::erase(parts, "");
    if (parts.empty() || parts.size() > 4) Fail(key, name + " wants one to four numbers");
    if (parts.size() == 1) {
      // Neither has a meaning for a single number, whereas scale="2" moves all three axes.
      const bool isWhole = name == "position" || name == "rotation";
      if (isWhole) Fail(key, name + " wants two or three numbers");
      add(name, Number(key, parts[0]));
      continue;
    }
    // Two numbers leave z alone, because no track is made for it.
    for (std::size_t i = 0; i < parts.size(); ++i) add(name + "." + "xyzw"[i], Number(key, parts[i]));
  }
}

void ReadCurve(Clip& clip, const Xml& curve) {
  ClipTrack track;
  track.property = curve.attribute("name").value();
  // Curves move nothing on the object; StateAnimator::GetFloat reads them in place of a parameter
  // of that name.
  track.isCurve = true;
  track.smooth = curve.attribute("smooth").as_bool();
  for (const Xml& key : curve.children("key")) AddKey(track, Number(key, "at", 0), Number(key, "value", 0));
  clip.tracks.push_back(std::move(track));
}

Ptr<Clip> ReadClip(const Xml& element) {
  const Ptr<Clip> clip = Ptr<Clip>::New();
  clip->name = element.attribute("name").value();
  for (const Xml& part : element.children()) {
    const std::string_view kind = part.name();
    // Text and comments between the elements are skipped, not refused.
    if (part.type() != pugi::node_element) continue;
    if (kind == "key") {
      ReadKey(*clip, part, element.attribute("smooth").as_bool());
    } else if (kind == "curve") {
      ReadCurve(*clip, part);
    } else if (kind == "call") {
      clip->AddCall(Number(part, "at", 0), part.attribute("name").value(), part.attribute("argument").value());
    } else {
      Fail(part, "only key, call and curve are known");
    }
  }
  if (const pugi::xml_attribute wrap = element.attribute("wrap")) {
    const auto known = EnumFrom<Wrap>(wrap.value());
    if (!known) Fail(element, "wrap: there is no \"" + std::string(wrap.value()) + "\"");
    clip->wrap = *known;
  }
  // Without a length attribute the clip lasts until its latest key or call: keys up to 1.5 s and a
  // call at 2 s give 2. A stated length wins even if it is shorter, and a negative one becomes 0.
  float last = 0;
  for (const ClipTrack& track : clip->tracks) last = std::max(last, track.keys.empty() ? 0 : track.keys.back().at);
  for (const ClipCall& call : clip->calls) last = std::max(last, call.at);
  clip->length = std::max(Number(element, "length", last), 0.0F);
  return clip;
}

// In layout files a clip belongs to the player of its node; file="path" takes one that several objects share.
void ReadLayoutClip(Ref<Node> node, const Xml& element) {
  const pugi::xml_attribute file = element.attribute("file");
  const Ptr<Clip> clip = file ? Resources::Load<Clip>(file.value()) : ReadClip(element);
  // Only the file can be missing here, since ReadClip throws instead of returning null.
  if (!clip) Fail(element, "there is no file \"" + std::string(file.value()) + "\"");
  node->GetOrAdd<ClipPlayer>()->clips.push_back(clip);
}

Ptr<Resource> ReadClipFile(const std::string& file) {
  const auto text = Files::ReadText(file);
  if (!text) throw std::runtime_error(file + ": cannot be read");
  const Ptr<Clip> clip = Clip::FromText(*text);
  // A clip without a name gets that of its file: "clips/walk.xml" becomes "walk". Without a slash,
  // rfind gives npos, and adding 1 wraps it to 0, which keeps the whole name.
  const std::string name = file.substr(file.rfind('/') + 1);
  if (clip->name.empty()) clip->name = name.substr(0, name.rfind('.'));
  return clip;
}

const bool isKnown =
    Layouts::AddPart("clip", &ReadLayoutClip) && Resources::AddReader(typeid(Clip), "xml", &ReadClipFile);

}  // namespace

Ptr<Clip> Clip::FromText(std::string_view xml) {
  pugi::xml_document document;
  const pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
  if (!result) throw std::runtime_error(std::string("A clip cannot be read: ") + result.description());
  // The document ends with this function, so a clip must keep copies and no pointers into it.
  return ReadClip(document.document_element());
}

}  // namespace engine
