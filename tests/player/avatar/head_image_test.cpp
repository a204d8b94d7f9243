/*
 * Checks how head pictures reach the Picture components that ask for them: from the server, from a
 * file kept earlier or from the player's own photo. A test asks through the fixture, which lets
 * frames pass so that a request can go out, and then feeds the scripted server one reply at a
 * time. Further requests wait in line behind the one that is out, so replies have to be given in
 * the order of the asking.
 */
#include "core/Debugger.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/texture.h"
#include "platform/InvokeCamera.h"
#include "player/avatar/LoadHeadImage.h"
#include "player/windows.h"
#include "ui/toast/CommUIRem.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

namespace {

Bytes PictureOf(Color color) {
  const Ptr<Texture> texture = Texture::New(2, 2);
  for (int i = 0; i < 4; ++i) texture->pixel(i % 2, i / 2, color);
  return texture->ToPng();
}
constexpr Color Red{1, 0, 0, 1}, Green{0, 1, 0, 1};

class HeadPictures : public PlayerWindows {
 protected:
  Ref<Picture> Ask(int uid, int number = 100) {
    const Ref<Picture> picture = Node::New("head")->Add<Picture>();
    heads->GetHead(picture, uid, number);
    drive::Frames();
    return picture;
  }
  void Answer(const std::string& bytes) {
    // The bytes go into the JSON as they are. Base64 has neither quotes nor backslashes, so
    // nothing needs escaping.
    server->Answer<proto::ResGetCustomHead>(1, R"({"Bytes":")" + bytes + "\"}");
    drive::Frames(2);
  }
  void Answer(Color color) { Answer(Codec::ToBase64(PictureOf(color))); }
  // False as long as there is no texture. One pixel is enough to compare, since PictureOf fills
  // all four alike.
  static bool Shows(const Ref<Picture>& picture, Color color) {
    return picture->texture && picture->texture->pixel(0, 0) == color;
  }

  const Ref<LoadHeadImage> heads = Node::New("heads")->Add<LoadHeadImage>();
};

TEST_F(HeadPictures, ComeOneByOneEachToItsPlayer) {
  const Ref<Picture> first = Ask(1), second = Ask(2), third = Ask(3);
  EXPECT_THAT(server->Taken(), ElementsAre("GetCustomHead 0"));
  Answer(Red);
  EXPECT_TRUE(Shows(first, Red));
  EXPECT_FALSE(second->texture || third->texture);
  Answer(Codec::ToBase64(R"(<svg width="9" height="9"/>)"));  // what a server shouldn't have let through
  // The reply for 2 was no usable picture, yet the line moves on, so this one belongs to 3.
  Answer(Green);
  EXPECT_FALSE(second->texture);
  EXPECT_TRUE(Shows(third, Green));
  EXPECT_EQ(2U, server->Taken().size());

  // From now on two of them are there.
  const Ref<Picture> again = Ask(1), missing = Ask(2);
  drive::Run(0.2F);
  EXPECT_TRUE(Shows(again, Red));
  EXPECT_THAT(server->Taken(), ElementsAre("GetCustomHead 0"));
  EXPECT_THAT(server->last, HasSubstr("\"2\""));
}

TEST_F(HeadPictures, AreFetchedAgainWhenTheirFileIsBroken) {
  Files::Write(LoadHeadImage::HeadPath(1, 100), "no picture");
  const Ref<Picture> picture = Ask(1);
  drive::Run(0.2F);
  Answer(Red);
  EXPECT_TRUE(Shows(picture, Red));
  // Joined without a separator, 1 with 2100 and 12 with 100 would both give 12100 and share one
  // file.
  EXPECT_NE(LoadHeadImage::HeadPath(1, 2100), LoadHeadImage::HeadPath(12, 100));
}

TEST_F(HeadPictures, OfThePlayerThatAreTooLargeBecomeSmall) {
  const int own = zq_UserInfo::UserData()->m_iUID = 7;
  const std::string large = Codec::ToBase64(Texture::New(1300, 1100)->ToPng());
  const Ref<Picture> others = Ask(own + 1);
  // Somebody else's picture of this size is dropped, while the player's own is scaled down to a
  // width of 128.
  Answer(large);
  EXPECT_FALSE(others->texture);
  const Ref<Picture> picture = Ask(own);
  Answer(large);
  ASSERT_TRUE(picture->texture);
  EXPECT_EQ(128, picture->texture->width());
  const auto kept = Files::Read(LoadHeadImage::HeadPath(own, 100));
  EXPECT_EQ(picture->texture->ToPng(), kept);
  EXPECT_THAT(server->last, HasSubstr(Codec::ToBase64(kept.value_or(Bytes()))));  // for the others
}

TEST_F(HeadPictures, DoNotComeTooLate) {
  const Ref<Picture> reused = Ask(1), taken = Ask(2);
  // The line is now 1, 2, 3. The first reply is for 1, which reused no longer wants. The second is
  // for 2, but taken has been given another texture meanwhile. The third is for 3 and fits.
  heads->GetHead(reused, 3, 100);
  const Ptr<Texture> other = taken->texture = Texture::New(1, 1);
  Answer(Red);
  EXPECT_FALSE(reused->texture);
  Answer(Red);
  EXPECT_EQ(other, taken->texture);
  Answer(Green);
  EXPECT_TRUE(Shows(reused, Green));
}

TEST_F(HeadPictures, OfThePlayerGoToTheServer) {
  Debugger::useLog = true;
  const std::string photo = Resources::dataFolder() + "/photo.png";
  InvokeCamera::host = [photo](bool) { return photo; };
  heads->mRectPortrait = Node::New("own")->Add<Picture>();
  // The photo's path is known but its file isn't written yet, so the click ends in a log line and
  // no request.
  heads->OnclickXiangji();
  EXPECT_TRUE(drive::Until([] { return drive::Logged("There is no picture"); }));
  EXPECT_THAT(server->Taken(), IsEmpty());

  Files::Write(photo, PictureOf(Red));
  heads->OnclickXiangce();
  EXPECT_TRUE(drive::Until([this] { return !server->last.empty(); }));
  EXPECT_TRUE(Shows(heads->mRectPortrait, Red));
  EXPECT_THAT(server->last, HasSubstr(Codec::ToBase64(PictureOf(Red))));
  EXPECT_EQ(PictureOf(Red), Files::Read(Resources::dataFolder() + "/head.png"));

  // What waits for the picture begins once the server has it.
  int kept = 0;
  for (const int state : {0, 1}) {
    // Empties the list, so that the wait below ends with the request of this round and not with an
    // older one.
    server->Taken();
    heads->OnclickXiangce();
    drive::Frames(2);
    heads->WhenKept([&kept] { ++kept; });
    EXPECT_TRUE(drive::Until([this] { return !server->Taken().empty(); }));
    EXPECT_EQ(0, kept);
    while (const Ref<Destroy_> toast = Node::FindType<Destroy_>()) Destroy(toast->node());
    // The toasts were destroyed just above, so one that is found afterwards came with this reply.
    server->Answer<proto::ResSetCustomHead>(1, R"({"state":)" + std::to_string(state) + "}");
    drive::Frames(2);
    // State 0 leaves the count at 0 and state 1 brings it to 1, not 2: what waited for the refused
    // picture is dropped and doesn't run later.
    EXPECT_EQ(state, kept);
    EXPECT_EQ(state == 1, heads->iszdy);
    EXPECT_EQ(state == 0, bool(Node::FindType<Destroy_>())) << "he isn't asked to choose what he has chosen";
  }
}

}  // namespace
}  // namespace game
