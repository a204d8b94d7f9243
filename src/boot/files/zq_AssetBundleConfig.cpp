/*
 * Builds folder paths from the kind of file: the enum's name is the folder's name, and the local
 * and package paths put their root before it. They end in a slash, so a file name can follow
 * directly.
 */
#include "boot/files/zq_AssetBundleConfig.h"

#include "boot/TSinglePath.h"

namespace game {
using namespace engine;

std::string zq_AssetBundleConfig::GetFileName(zq_FileType emType) { return EnumName(emType); }
std::string zq_AssetBundleConfig::GetFilePath(zq_FileType emType) { return GetFileName(emType) + "/"; }

std::string zq_AssetBundleConfig::GetLocalFilePath(zq_FileType emType, bool bTemp) {
  return TSinglePath::PERSISTENTPATH() + (bTemp ? "/Temp/" : "/") + GetFilePath(emType);
}

std::string zq_AssetBundleConfig::_GetDefFilePath(zq_FileType emType) {
  return TSinglePath::PathURL + TSinglePath::STEAMPATH() + "/" + GetFilePath(emType);
}

}  // namespace game
