// Small services for files, look-ups below a scene object that may be absent, and choices from tables of numbers.
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

struct zq_TCommonFunc {
  // --- Below a scene object
  // By name at any depth, direct children first, inactive ones included; with "/" one name below the other.
  static Ref<Node> FindChildInObject(Ref<Node> parent, std::string_view name);
  template <class T>
  static Ref<T> FindChildInObject(const Ref<Node>& parent, bool bCheckSelf) {
    return parent ? parent->Below<T>(Node::Inactive | (bCheckSelf ? 0 : Node::WithoutSelf)) : nullptr;
  }
  static bool GetChildTransform(const Ref<Node>& tmIn, std::string_view strObjName, Ref<Node>& tmOut) {
    tmOut = FindChildInObject(tmIn, strObjName);
    return static_cast<bool>(tmOut);
  }
  static void SetLabelText(const Ref<Node>& parent, std::string_view strLabelName, std::string_view strText,
                           bool bLocal);
  static void EnableButton(const Ref<Node>& objSprite, bool bEnable);  // only its picture
  static void SetGameOjbectPosY(const Ref<Node>& obj, float y);

  // --- Files. Folders end with "/".
  static std::string GetPacketName(std::string_view strChannel, std::string_view strVersion);
  // A date and a content in one text. Without a date all of it is content.
  static std::string MergeMD5FileContent(std::string_view strDate, std::string_view strContent);
  static void SplitMD5FileContent(std::string_view strMerge, std::string& strDate, std::string& strContent);
  static void DeleteFolder(const std::string& strFolder);
  static void CheckFolderExist(const std::string& strFolder);  // makes a missing one
  // The files of one folder in place of those of the other. Folders inside stay as they are.
  static void CopyFolder(const std::string& strSrcFolder, const std::string& strDestFolder);
  // Makes a path ready for writing: an old file is deleted, a missing folder made.
  static void CheckFileExist(const std::string& strFile);
  static void CopyFile(const std::string& strSrcFile, const std::string& strDestFile);

  // --- Choices
  // The first place after 0 whose number is not below the key; the last one when there is none.
  static int BinarySearch(int nKey, std::span<const int> nums);
  // In which of consecutive widths a number lies; -1 beyond them.
  static int GetNumInRange(float fNum, std::span<const float> fDataArr);
  // Two fish of one grade and one of the next by chance, fewer when there are not enough. All fish of both grades are
  // emptied in the list.
  static std::vector<std::string> GiveRandomFishArr(std::vector<std::string>& listFishId, std::span<const int> arrRare);
};

}  // namespace game
