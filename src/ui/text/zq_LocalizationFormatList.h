// Lists of texts for several languages, read from one text: "header|@en|one|two|@zh|一".
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/values.h"

namespace game {

class zq_LocalizationFormatList {
 public:
  void Parsing(std::string_view script);
  // Of the language, else the one that belongs to none; null without either.
  const std::vector<std::string>* Get(std::string_view lang_type) const;

 private:
  engine::Map<std::string, std::vector<std::string>> langs;
};

}  // namespace game
