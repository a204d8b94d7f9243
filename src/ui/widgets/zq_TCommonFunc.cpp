/*
 * Gathers stateless helpers for scene nodes, file handling and picks from number tables. The node
 * helpers resolve slash-separated names through FindChildInObject. CopyFolder copies through
 * CopyFile, which first has CheckFileExist clear the target path.
 */
#include "ui/widgets/zq_TCommonFunc.h"

#include <algorithm>

#include "core/Debugger.h"
#include "engine/math.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "ui/text/labels.h"

namespace game {

Ref<Node> zq_TCommonFunc::FindChildInObject(Ref<Node> parent, std::string_view name) {
  // Each part is searched below the node found for the part before it. Once one is missing, parent
  // stays null through the remaining parts and null is returned.
  for (const std::string& part : Text::Split(name, "/")) parent = parent ? parent->FindDeep(part) : nullptr;
  return parent;
}

void zq_TCommonFunc::SetLabelText(const Ref<Node>& parent, std::string_view strLabelName, std::string_view strText,
                                  bool bLocal) {
  if (const Ref<Node> found = FindChildInObject(parent, strLabelName)) {
    ZqUtil::SetText(found->Get<Label>(), strText, bLocal);
  }
}

void zq_TCommonFunc::EnableButton(const Ref<Node>& objSprite, bool bEnable) {
  objSprite->Get<Sprite>()->sprite = bEnable ? "btnBgBlue" : "btnBgGray";
}

void zq_TCommonFunc::SetGameOjbectPosY(const Ref<Node>& obj, float y) {
  const Vec3 place = obj->localPosition();
  obj->localPosition({place.x, y, place.z});
}

std::string zq_TCommonFunc::GetPacketName(std::string_view strChannel, std::string_view strVersion) {
  return Text::Format("Fishing{0}{1}.apk", {strChannel, strVersion});
}

std::string zq_TCommonFunc::MergeMD5FileContent(std::string_view strDate, std::string_view strContent) {
  return std::string(strDate) + "__" + std::string(strContent);
}

// Undoes MergeMD5FileContent by cutting at the first "__": "a__b__c" gives date "a" and content
// "b__c". The content may therefore contain the separator, but the date must not.
void zq_TCommonFunc::SplitMD5FileContent(std::string_view strMerge, std::string& strDate, std::string& strContent) {
  const std::size_t end = strMerge.find("__");
  const bool hasDate = end != std::string_view::npos;
  const std::string_view content = hasDate ? strMerge.substr(end + 2) : strMerge;
  strDate = hasDate ? strMerge.substr(0, end) : "";
  strContent = content;
}

void zq_TCommonFunc::DeleteFolder(const std::string& strFolder) {
  if (Files::IsFolder(strFolder)) Files::Delete(strFolder);
}

void zq_TCommonFunc::CheckFolderExist(const std::string& strFolder) { Files::MakeFolder(strFolder); }

void zq_TCommonFunc::CopyFolder(const std::string& strSrcFolder, const std::string& strDestFolder) {
  const auto files = [](const std::string& folder) {
    std::vector<std::string> names = Files::List(folder);
    // List's names are joined directly to the folder, which is why folder paths have to end with
    // "/".
    std::erase_if(names, [&](const std::string& name) { return Files::IsFolder(folder + name); });
    return names;
  };
  // The old files go first, so a file that the source lacks does not survive in the destination.
  for (const std::string& name : files(strDestFolder)) Files::Delete(strDestFolder + name);
  Files::MakeFolder(strDestFolder);
  for (const std::string& name : files(strSrcFolder)) CopyFile(strSrcFolder + name, strDestFolder + name);
}

void zq_TCommonFunc::CheckFileExist(const std::string& strFile) {
  // The folder is only made when the file is absent, since an existing file proves that its folder
  // exists. A path without a slash needs none.
  const std::size_t slash = strFile.rfind('/');
  if (Files::Exists(strFile)) {
    Files::Delete(strFile);
  } else if (slash != std::string::npos) {
    Files::MakeFolder(strFile.substr(0, slash));
  }
}

void zq_TCommonFunc::CopyFile(const std::string& strSrcFile, const std::string& strDestFile) {
  CheckFileExist(strDestFile);
  Debugger::Log(strSrcFile + "_CopyTo_" + strDestFile);
  Files::Copy(strSrcFile, strDestFile);
}

// Scans linearly from index 1, so index 0 is returned only for spans of fewer than two numbers. In
// {0, 10, 20, 30} key 15 gives 2, key -5 gives 1 and key 99 gives 3.
int zq_TCommonFunc::BinarySearch(int nKey, std::span<const int> nums) {
  const int last = std::max(static_cast<int>(nums.size()) - 1, 0);
  for (int i = 1; i < last; ++i) {
    if (nums[static_cast<std::size_t>(i)] >= nKey) return i;
  }
  return last;
}

// Subtracts each width it passes. With widths {10, 20, 30}, 25 becomes 15 after the first and fits
// the second, giving 1. An upper edge belongs to its own width, so 10 gives 0, as do negative
// numbers.
int zq_TCommonFunc::GetNumInRange(float fNum, std::span<const float> fDataArr) {
  for (std::size_t i = 0; i < fDataArr.size(); ++i) {
    if (fNum <= fDataArr[i]) return static_cast<int>(i);
    fNum -= fDataArr[i];
  }
  return -1;
}

std::vector<std::string> zq_TCommonFunc::GiveRandomFishArr(std::vector<std::string>& listFishId,
                                                           std::span<const int> arrRare) {
  const int luck = Random::Range(0, 100);
  // The luck roll sets a base of 1 up to 69, 2 up to 89 and 3 above, and a second roll is added to
  // it. The other grade is one lower, except that grade 1 pairs with 2, so the two always differ.
  const int grade = (luck <= 69 ? 1 : luck <= 89 ? 2 : 3) + Random::Range(0, 2), other = grade == 1 ? 2 : grade - 1;
  std::vector<std::string> fish, others;
  for (std::size_t i = 0; i < std::min(listFishId.size(), arrRare.size()); ++i) {
    if (listFishId[i].empty()) continue;  // taken before
    // The two arrays run in parallel. Every match is emptied here, whether it is picked below or
    // not, so a later call with the same list skips it.
    if (arrRare[i] == grade) fish.push_back(std::exchange(listFishId[i], ""));
    if (arrRare[i] == other) others.push_back(std::exchange(listFishId[i], ""));
  }
  std::vector<std::string> result;
  const auto take = [&result](const std::vector<std::string>& from, int index) {
    // An index past the end adds nothing, which is how short lists lead to a shorter result.
    if (index < std::ssize(from)) result.push_back(from[static_cast<std::size_t>(index)]);
  };
  take(others, 0);
  // Starts at 1 because place 0 went to the pick before.
  take(others, Random::Range(1, static_cast<int>(std::min(fish.size(), others.size()))));
  take(fish, Random::Range(0, static_cast<int>(fish.size())));
  return result;
}

}  // namespace game
