/*
 * Keeps a callback's parts in a shared list that is not edited once stored: adding and removing
 * copy it and swap the copy in. A call already running therefore goes on over the list that Living
 * handed it. The parts themselves are shared between lists, which is how a lambda is found again.
 */
#include "engine/callback.h"

#include <algorithm>

namespace engine {

namespace {

// Lambdas have no kind, so they match by address alone.
bool Same(const auto& a, const auto& b) {
  if (&a == &b) return true;
  return a.kind && b.kind && *a.kind == *b.kind && a.life == b.life && a.target == b.target && a.method == b.method;
}

}  // namespace

bool CallbackParts::Targets(const Tracked* object) const {
  return m_parts && std::ranges::any_of(*m_parts, [&](const auto& part) { return part->life == object->life(); });
}

std::string CallbackParts::name() const { return *this ? TypeNameOf(*m_parts->back()->type) : "nothing"; }

void CallbackParts::Begin(const AnyPart* part) {
  m_parts = std::make_shared<const List>(List{std::shared_ptr<const AnyPart>(part)});
}

void CallbackParts::Append(const CallbackParts& other) {
  if (!other.m_parts) return;
  auto parts = m_parts ? std::make_shared<List>(*m_parts) : std::make_shared<List>();
  parts->insert(parts->end(), other.m_parts->begin(), other.m_parts->end());
  m_parts = std::move(parts);
}

void CallbackParts::Remove(const CallbackParts& other) {
  if (!m_parts || !other.m_parts) return;
  auto parts = std::make_shared<List>(*m_parts);
  for (const auto& gone : *other.m_parts) {
    // Searches from the end and takes out one match for each part given: A, B, A minus A leaves A,
    // B.
    for (std::size_t i = parts->size(); i-- > 0;) {
      if (!Same(*(*parts)[i], *gone)) continue;
      parts->erase(parts->begin() + static_cast<std::ptrdiff_t>(i));
      break;
    }
  }
  m_parts = std::move(parts);
}

bool CallbackParts::Equals(const CallbackParts& other) const {
  if (size() != other.size()) return false;
  // Either list pointer may be null here, so the comparison must not reach them.
  return empty() ||
         std::ranges::equal(*m_parts, *other.m_parts, [](const auto& a, const auto& b) { return Same(*a, *b); });
}

std::shared_ptr<const CallbackParts::List> CallbackParts::Living(std::atomic<bool> Life::* dead) const {
  const auto isDead = [dead](const auto& part) { return part->life && (part->life->*dead).load(); };
  // Copies only when a part has died; parts without a life stay.
  if (m_parts && std::ranges::any_of(*m_parts, isDead)) {
    auto living = std::make_shared<List>(*m_parts);
    std::erase_if(*living, isDead);
    m_parts = std::move(living);
  }
  return m_parts;
}

}  // namespace engine
