/*
 * Plays clips by name and mixes those that run together into one pose. Start and CrossFade go
 * through Begin, which sets up a Play and hands the player to ClipStep; from then on the frame's
 * animation phase calls Advance until nothing plays. Advance first moves and poses everything, and
 * only then runs clip calls and onEnd, since these may start, stop or destroy the player. The
 * plays in m_plays outlast their playing and keep settings such as speed and wrap.
 */
#include "engine/animator.h"
#include "engine/particles.h"

#include <algorithm>
#include <set>

#include "engine/frame.h"
#include "engine/log.h"
#include "engine/motion/clip_pose.h"
#include "engine/motion/clip_step.h"
#include "engine/motion/first_pose.h"

namespace engine {

REGISTER(ClipPlayer, Component)

namespace {

// Players go before animators, so where both move the same property the animator's value stands.
void Step(float seconds) {
  ClipStep::Run<ClipPlayer>(seconds);
  ClipStep::Run<StateAnimator>(seconds);
  ClipStep::Run<Particles>(seconds);
}
const JoinFrame joined(Phase::Animation, &Step);

}  // namespace

void Clip::AddCall(float at, std::string operation, std::string argument) {
  calls.push_back({at, std::move(operation), std::move(argument)});
}

// --- ClipPlayer

ClipPlayer::ClipPlayer() : m_pose(std::make_unique<ClipPose>()) {}
ClipPlayer::~ClipPlayer() = default;

Ptr<Clip> ClipPlayer::Find(std::string_view name) const {
  if (name.empty()) name = defaultClip;
  // Plays come before the list, so a clip added under another name is found by that name. With no
  // name and no default the first clip in the list is taken.
  if (const Play* play = m_plays.get(name)) return play->clip;
  for (const Ptr<Clip>& clip : clips) {
    if (clip && (name.empty() || clip->name == name)) return clip;
  }
  return nullptr;
}

ClipPlayer::Play* ClipPlayer::FindPlay(std::string_view name) {
  if (name.empty()) name = defaultClip;
  if (Play* play = m_plays.get(name)) return play;
  const Ptr<Clip> clip = Find(name);
  if (!clip) return nullptr;
  // Filed under the clip's own name, so that asking with an empty name and with the real one leads
  // to the same Play.
  Play& play = m_plays[clip->name];
  play.clip = clip;
  return &play;
}

ClipPlayer::Play& ClipPlayer::operator[](std::string_view name) {
  Play* play = FindPlay(name);
  if (!play) ThrowMissingKey("clip " + std::string(name));
  return *play;
}

float ClipPlayer::Length(std::string_view name) const {
  if (const Ptr<Clip> clip = Find(name)) return clip->length;
  // Shared by all players and never destroyed: each missing name is warned of once in a run of the
  // program.
  static std::set<std::string, std::less<>>& missed = *new std::set<std::string, std::less<>>;
  if (missed.emplace(name).second) Log::Warning("There is no clip \"" + std::string(name) + "\"");
  return 0;
}

void ClipPlayer::Add(Ptr<Clip> clip, std::string_view name) {
  // Under a foreign name the clip is reachable through m_plays only and does not join the list.
  if (name.empty() || name == clip->name) clips.push_back(clip);
  Play& play = m_plays[name.empty() ? std::string_view(clip->name) : name];
  play = Play();
  play.clip = clip;
}

bool ClipPlayer::Start(std::string_view name) { return Begin(name, 0); }
bool ClipPlayer::CrossFade(std::string_view name, float seconds) { return Begin(name, seconds); }

bool ClipPlayer::Begin(std::string_view name, float fadeSeconds) {
  Play* next = FindPlay(name);
  if (!next) Length(name);  // which tells of it
  if (!next || !isOn()) return false;
  // With nothing playing there is nothing to fade from, and the clip starts at full weight.
  const bool isFading = fadeSeconds > 0 && isPlaying();
  for (auto& [itsName, play] : m_plays) {
    if (&play == next || !play.playing) continue;
    // Fading is weight per second: a fade of 0.5 s gives -2 here and 2 for the next clip.
    play.fading = isFading ? -1 / fadeSeconds : 0;
    if (!isFading) play.playing = false;
    if (!isFading) play.time = 0;
  }
  // A clip that already plays keeps its time; only its weight and fading change.
  if (next->playing) {
    next->fading = isFading ? 1 / fadeSeconds : 0;
    if (!isFading) next->weight = 1;
    return true;
  }
  next->playing = next->isFresh = true;
  next->weight = isFading ? 0 : 1;
  next->fading = isFading ? 1 / fadeSeconds : 0;
  // Backwards from 0 would be over at once, so it begins at the end.
  if (next->time == 0 && next->speed < 0) next->time = next->clip->length;
  m_last = next->clip->name;
  m_pose->Forget();
  // The new ending is in place before the old one is ended, so whoever reacts to the old one does
  // not meet it again.
  std::exchange(m_ending, Ending()).End();
  ClipStep::Add(this);
  FirstPose::Ask([self = Ref<ClipPlayer>(this)] {
    const auto waits = [](const auto& one) { return one.second.playing && one.second.isFresh; };
    if (self && std::ranges::any_of(self->m_plays, waits)) self->Sample();
  });
  return true;
}

void ClipPlayer::Stop(std::string_view name) {
  // An empty name means all plays, an unknown one none. The object keeps the pose it has, and
  // onEnd is not called.
  const Play* only = name.empty() ? nullptr : FindPlay(name);
  if (!name.empty() && !only) return;
  for (auto& [itsName, play] : m_plays) {
    if (only && &play != only) continue;
    play.playing = false;
    play.time = play.weight = play.fading = 0;
  }
  if (!isPlaying()) m_ending.End();
}

void ClipPlayer::Rewind(std::string_view name) {
  const Play* only = name.empty() ? nullptr : FindPlay(name);
  for (auto& [itsName, play] : m_plays) {
    if (!name.empty() && &play != only) continue;
    play.time = 0;
    // Fresh again, so that calls at time 0 are due once more.
    play.isFresh = true;
  }
}

void ClipPlayer::Sample() {
  const auto add = [this](const Play& play, float weight) {
    m_pose->Add(*node(), *play.clip, ClipTime(play.time, play.clip->length, WrapOf(*play.clip, play.wrap)), weight);
  };
  for (const auto& [name, play] : m_plays) {
    if (play.playing) add(play, play.weight);
  }
  // With nothing playing, the clip started last is shown at the time it was left with; after a
  // Stop that is its first moment.
  const Play* last = isPlaying() ? nullptr : FindPlay(m_last);
  if (last) add(*last, 1);
  m_pose->Apply();
}

bool ClipPlayer::isPlaying(std::string_view name) const {
  return std::ranges::any_of(
      m_plays, [name](const auto& one) { return one.second.playing && (name.empty() || one.first == name); });
}

Ending ClipPlayer::ending() const {
  if (!isPlaying()) m_ending.End();
  return m_ending;
}

void ClipPlayer::OnShown() {
  if (playsOnShow) Start();
}

void ClipPlayer::OnHidden() { Stop(); }

void ClipPlayer::Advance(float seconds) {
  struct Stretch {
    Ptr<Clip> clip;
    float from, to;
    bool isFresh;
    Wrap wrap;
  };
  // Gathered here because the calls run after this loop and may change m_plays; each stretch also
  // holds on to its clip.
  std::vector<Stretch> stretches;
  std::vector<std::string> ended;
  for (auto& [name, play] : m_plays) {
    if (!play.playing) continue;
    const Clip& clip = *play.clip;
    const Wrap wrap = WrapOf(clip, play.wrap);
    if (Repeats(wrap)) play.time = WithoutManyRounds(play.time, clip.length);
    const float from = play.time;
    play.time += seconds * play.speed;
    const bool isBack = play.speed < 0;
    const bool isAtEnd = !Repeats(wrap) && (isBack ? play.time <= kClipHair : play.time >= clip.length - kClipHair);
    if (isAtEnd) play.time = isBack ? 0 : clip.length;
    stretches.push_back({play.clip, from, play.time, std::exchange(play.isFresh, false), wrap});

    play.weight = Math::Clamp01(play.weight + play.fading * seconds);
    if (play.weight == 1) play.fading = 0;
    m_pose->Add(*node(), clip, ClipTime(play.time, clip.length, wrap), play.weight);
    const bool isFaded = play.fading < 0 && play.weight == 0;
    // Only a finished fade-out or the end of a Once clip stops a play. Other clips that do not
    // repeat go on holding their last moment.
    if (!isFaded && !(isAtEnd && wrap == Wrap::Once)) continue;
    // Over before its last calls run, for these may start it again.
    play.playing = false;
    play.time = 0;
    // A clip that was faded out is not reported as ended.
    if (!isFaded) ended.push_back(name);
  }
  m_pose->Apply();
  if (!isPlaying()) m_ending.End();
  const Ref<ClipPlayer> self = this;
  for (const Stretch& one : stretches) RunClipCalls(self, *one.clip, one.from, one.to, one.isFresh, one.wrap);
  for (const std::string& name : ended) {
    if (self) onEnd(name);
  }
}

}  // namespace engine
