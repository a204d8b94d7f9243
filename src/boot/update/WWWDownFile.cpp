#include "boot/update/WWWDownFile.h"

#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/web.h"

namespace game {

namespace {

Routine Fetch(std::string address, ActionGeneric<Ptr<WebRequest>> fetched) {
  const Ptr<WebRequest> request = WebRequest::Get(address.starts_with('/') ? "file://" + address : address);
  co_await request;
  fetched(request);
}

void FetchList(zqEFileVersion from, zq_FileType kind, const ActionGeneric<std::optional<std::string>>& fetched) {
  const std::string name = zq_AssetBundleConfig::GetFileName(kind) + zq_AssetBundleConfig::StrBundleSuffix;
  zq_WWWReadFile::DownLoadFile(zq_FilePath::GetFileURL(from, kind, name, false), fetched);
}

}  // namespace

Ref<WWWDownFile> WWWDownFile::Instance;

REGISTER(WWWDownFile, Component)

void WWWDownFile::DownLoadFileFromNative(const std::string& strResPath,
                                         const ActionGeneric<Ptr<WebRequest>>& CallBack) {
  start(Fetch(strResPath, CallBack));
}

void WWWDownFile::HttpDownloadFile(const std::string& url, const std::string& path, const std::string& md5,
                                   const ActionGeneric<std::optional<std::string>>& CallBack) {
  DownLoadFileFromNative(url, [path, md5, CallBack](const Ptr<WebRequest>& file) {
    const bool good = file->error().empty() && (md5.empty() || Codec::Md5(file->bytes()) == md5);
    CallBack(good && Files::Write(path, file->bytes()) ? std::optional(path) : std::nullopt);
  });
}

void zq_WWWReadFile::DownLoadFile(const std::string& strResPath,
                                  const ActionGeneric<std::optional<std::string>>& CallBack) {
  WWWDownFile::Instance->DownLoadFileFromNative(strResPath, [CallBack](const Ptr<WebRequest>& file) {
    CallBack(file->error().empty() ? std::optional(file->text()) : std::nullopt);
  });
}

void zq_DownMD5FileList::StartDown(const Lists& CallBack) const {
  FetchList(m_eFileVersion, zq_FileType::FileListMD5,
            [from = m_eFileVersion, CallBack](const std::optional<std::string>& digests) {
              FetchList(from, zq_FileType::FileList,
                        [digests, CallBack](const std::optional<std::string>& files) { CallBack(digests, files); });
            });
}

std::string zq_DownAllWebRes::GetFileDownFinish() {
  constexpr zq_FileType Kind = zq_FileType::IsFileDownFinish;
  return zq_AssetBundleConfig::GetLocalFilePath(Kind, false) + zq_AssetBundleConfig::GetFileName(Kind) +
         zq_AssetBundleConfig::StrFileSuffix;
}

void zq_DownAllWebRes::SetFileDownFinishFlag() { Files::Write(GetFileDownFinish(), "1"); }
bool zq_DownAllWebRes::GetFileDownFinishFlag() { return Files::ReadText(GetFileDownFinish()) == "1"; }

}  // namespace game
