// What the SDKs of stores with accounts of their own have to hear.
#include "net/session/login/ViewTiny_WXQQLoad.h"
#include "platform/Packages.h"

namespace game {
namespace {

const PackageTest huawei({
    .name = "huawei",
    .start = {"login[]", R"(uploadInfo["7","AnglerPLAYER"])", "refreshToken[PLAYER]"},
    .purchase =
        {R"(pay["ORDER","Jewel_01_Android",600,"6.00 pack of jewels","\u8d2d\u4e701\u4e2a6.00 pack of jewels"])"},
    .leaving = {"sync exit[]"},
});

const PackageTest oppo({
    .name = "oppo",
    .start = {"login[]", R"(sendRoleInfo["PLAYER","AnglerPLAYER",7,"default","default","Lighthouse Coast"])"},
    .purchase = {R"(pay["ORDER","Jewel_01_Android",600,"6.00 pack of jewels","URL/oppopay"])"},
    .leaving = {"exit[]"},
});

bool ChooseWeChat() {
  if (!drive::Until([] { return SingleView<ViewTiny_WXQQLoad>::IsLifeOn(true); })) return false;
  drive::Run(1);
  drive::Picture("the choice of a messenger");
  return drive::Tap(SingleView<ViewTiny_WXQQLoad>::Living()->node()->FindDeep("BtnWX"));
}

const PackageTest yyb({
    .name = "yyb",
    .java = "com.tencent.tmgp.prel.invoke.Invoke",
    .choosing = &ChooseWeChat,
    .start = {"GetPlatform[]", "login[2]"},
    .purchase = {R"(pay["ORDER","60","Jewel_01_Android","6.00 pack of jewels"])"},
});

}  // namespace
}  // namespace game
