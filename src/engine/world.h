// All of the 3D world. Include the part that you use.
#pragma once

#include "engine/camera.h"
#include "engine/environment.h"
#include "engine/model.h"
#include "engine/physics.h"
#include "engine/texture.h"
