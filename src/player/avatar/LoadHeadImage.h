// Head pictures that players have made themselves; their numbers begin at 100. Takes the player's own from the camera
// or album to the server, and shows those of others, which it keeps in files.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class LoadHeadImage : public Component {
 public:
  static Ref<LoadHeadImage> _instan;

  Ref<Picture> mRectPortrait;               // where the player sees his own
  bool iszdy = false;                       // the player has made a new one
  ActionDefault onTaken;                    // he makes one
  void WhenKept(const ActionDefault& act);  // once the server has it, and never when it doesn't get it
  void LeaveUnused();                       // others go on seeing the one before

  // The picture of an avatar's text: a built-in one, or the player's own.
  static void ShowHead(const Ref<Picture>& picture, int uid, std::string_view avatar);

  // Shows a player's picture as soon as it is there, unless the widget shows something else by then.
  void GetHead(const Ref<Picture>& Avatar, int UID, int AvaNum);
  void GetLoadImege();  // the player's own, from the server
  // Only fetches it into its file. The action runs in any case, also when it doesn't come.
  void Fetch(int UID, int AvaNum, const ActionDefault& act);
  // The file of a picture that has been fetched.
  static std::string HeadPath(int UID, int AvaNum);

  void OnclickXiangji();  // the camera
  void OnclickXiangce();  // the album
  void SetLoadImege(const Bytes& bytes);

  // Called by the device by these names.
  void TakeRectClipPhoto(std::string path);
  void TakeRectClipPotolFromAlbum(std::string path);
  void PickHeadImgSucc(std::string text);  // has written "head.png"
  void UploadImage();                      // has written "image.png"

 protected:
  void OnCreated() override { _instan = this; }

 private:
  // A widget that waits for a picture.
  struct Wish {
    Ref<Picture> avatar;
    int UID;
    std::string file;
    bool isLoading;       // from its file; else it is asked for
    Ptr<Texture> before;  // what the widget shows meanwhile
    ActionDefault act;    // in place of a widget
  };

  void Add(const Ref<Picture>& avatar, int UID, const std::string& file, bool isThere);
  Routine SetHead(std::string file);
  void GetNetHeads();
  void OnHead(int UID, const std::string& file, const std::string& json);
  void Fulfil(const std::string& file, const Ptr<Texture>& texture);
  void GiveUp();
  Routine _RectTexture(std::string address, float scale);
  void OnSent(bool isKept);

  std::vector<Wish> m_wishes;
  bool m_isAsking = false;
  bool m_isSending = false;  // the player's own
  bool m_isUnused = false;   // so far
  ActionDefault m_whenKept;
  FIELDS(LoadHeadImage, mRectPortrait)
  OPERATIONS(LoadHeadImage, TakeRectClipPhoto, TakeRectClipPotolFromAlbum, PickHeadImgSucc, UploadImage)
};

}  // namespace game
