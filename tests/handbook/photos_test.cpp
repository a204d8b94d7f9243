// The photo of a first catch, and what the player may do with it.
#include "engine/system/files.h"
#include "engine/testing.h"
#include "engine/widgets.h"
#include "engine/world.h"
#include "handbook/photos/ViewTiny_FishPhoto.h"
#include "handbook/photos/ViewTiny_FishPhotoLanding.h"
#include "handbook/photos/photoPath.h"
#include "server/played.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
namespace {

// The mark is one byte behind the picture's data: 9 asks for a new photo, 8 takes that back. A
// file that was never marked still ends with the picture's own last byte.
class FishPhotos : public PlayedWindows {
 protected:
  // Opens the photo, presses the button so often and closes it; then the last byte of the file.
  int After(int presses) {
    SingleView<ViewTiny_FishPhoto>::Instance()->Show("Fish_01_01_09", {});
    drive::Run(0.5F);
    for (int i = 0; i < presses; ++i) Press<ViewTiny_FishPhoto>("m_btnRetake");
    Press<ViewTiny_FishPhoto>("m_btnClose");
    EXPECT_FALSE(IsOpen<ViewTiny_FishPhoto>());
    return Files::Read(path)->back();
  }
  const std::string path = ZqUtil::FishPhotoPathCtrl("Fish_01_01_09");
};

TEST_F(FishPhotos, AreMarkedToBeTakenAnew) {
  const Bytes png = Texture::New(8, 8)->ToPng();
  ASSERT_TRUE(Files::Write(path, png));
  // Two presses cancel each other out, so closing leaves the file as it was, without an added
  // byte.
  EXPECT_EQ(png.back(), After(2));
  EXPECT_EQ(static_cast<std::int64_t>(png.size()), Files::Size(path));
  EXPECT_EQ(9, After(1));
  // The mark is changed in place from here on, which is why the file is just one byte longer at
  // the end, after three changes.
  EXPECT_EQ(8, After(1));
  EXPECT_EQ(9, After(1));
  EXPECT_EQ(static_cast<std::int64_t>(png.size()) + 1, Files::Size(path));
}

TEST_F(FishPhotos, AreMarkedOnceWhenTwoThingsCloseThem) {
  const Bytes png = Texture::New(8, 8)->ToPng();
  ASSERT_TRUE(Files::Write(path, png));
  const Ref<ViewTiny_FishPhoto> window = SingleView<ViewTiny_FishPhoto>::Instance();
  window->Show("Fish_01_01_09", {});
  drive::Run(0.5F);
  Press<ViewTiny_FishPhoto>("m_btnRetake");
  window->Out();
  // The second call must not mark again; another added byte would make the size two more than the
  // picture's.
  window->Out();
  EXPECT_EQ(static_cast<std::int64_t>(png.size()) + 1, Files::Size(path));
}

TEST_F(FishPhotos, FillAnyScreen) {
  // A square photo on a tall screen: the picture has to take the size of the screen and not keep
  // the photo's shape. One window reads the photo from its file, the other is handed the texture.
  drive::ScreenSize(640, 1420);
  const Ptr<Texture> photo = Texture::New(8, 8);
  ASSERT_TRUE(Files::Write(path, photo->ToPng()));
  SingleView<ViewTiny_FishPhoto>::Instance()->Show("Fish_01_01_09", {});
  SingleView<ViewTiny_FishPhotoLanding>::Instance()->Show(photo, {});
  drive::Run(0.2F);
  for (const char* window : {"ViewTiny_FishPhoto", "ViewTiny_FishPhotoLanding"}) {
    const Ref<Node> picture = UI_ViewPool::Living(window)->node()->FindDeep("m_texMainTexture");
    EXPECT_EQ(Vec2(Screen::width(), Screen::height()), picture->Get<Widget>()->size()) << window;
  }
}

TEST_F(FishPhotos, CloseAtOnceWhenThereIsNone) {
  // No file has been written for this fish, so the window has to close without a press.
  SingleView<ViewTiny_FishPhoto>::Instance()->Show("Fish_01_01_10", {});
  drive::Run(0.5F);
  EXPECT_FALSE(IsOpen<ViewTiny_FishPhoto>());
}

}  // namespace
}  // namespace game
