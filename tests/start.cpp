#include "engine/testing.h"

namespace {

const engine::drive::Session session;

}  // namespace
