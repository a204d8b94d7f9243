// Log lines and reports carry no account, phone number, device or code: whoever knows an account can log in by it.
#pragma once

#include <string>

namespace game {

// The JSON text with such values masked, also in texts that are JSON themselves.
std::string WithoutSecrets(std::string json);

}  // namespace game
