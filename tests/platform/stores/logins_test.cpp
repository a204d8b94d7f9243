// What the SDKs of stores with accounts of their own have to hear.
#include "net/session/login/ViewTiny_WXQQLoad.h"
#include "platform/Packages.h"

namespace game {
namespace {

const PackageTest huawei({
    .name = "huawei",
    .start = {"login[]", R"(uploadInfo["7","AnglerPLAYER"])", "refreshToken[PLAYER]"},
    .purchase =
        {R"(pay["ORDER","Jewel_01_Android",600,"6.00 dollars' worth of jewels","\u8d2d\u4e701\u4e2a6.00 dollars' worth of jewels"])"},
    .leaving = {"sync exit[]"},
});

const PackageTest oppo({
    .name = "oppo",
    .start = {"login[]", R"(sendRoleInfo["PLAYER","AnglerPLAYER",7,"default","default","Lighthouse Coast"])"},
    .purchase = {R"(pay["ORDER","Jewel_01_Android",600,"6.00 dollars' worth of jewels","URL/oppopay"])"},
    .leaving = {"exit[]"},
});

bool ChooseWeChat() {
  // This runs before the main scene is there, as the login waits for the choice. False makes
  // Begin() give up at once.
  if (!drive::Until([] { return SingleView<ViewTiny_WXQQLoad>::IsLifeOn(true); })) return false;
  drive::Run(1);
  drive::Picture("the choice of a messenger");
  return drive::Tap(SingleView<ViewTiny_WXQQLoad>::Living()->node()->FindDeep("BtnWX"));
}

// The price goes to this SDK as "60" where others hear 600. No leaving list means that the SDK
// must hear nothing when the player goes.
const PackageTest yyb({
    .name = "yyb",
    .java = "com.tencent.tmgp.prel.invoke.Invoke",
    .choosing = &ChooseWeChat,
    .start = {"GetPlatform[]", "login[2]"},
    .purchase = {R"(pay["ORDER","60","Jewel_01_Android","6.00 dollars' worth of jewels"])"},
});

// The payment is the one call here that is made synchronously, and its price is the number 6
// without quotation marks. Lists are compared as text, so 6 and "6" aren't the same.
const PackageTest mi({
    .name = "mi",
    .start = {"login[]"},
    .purchase = {R"(sync pay["ORDER","Jewel_01_Android","6.00 dollars' worth of jewels",6,0])"},
});

const PackageTest vivo({
    .name = "vivo",
    .start = {"login[]"},
    .purchase = {R"(pay["ORDER","Jewel_01_Android","6.00 dollars' worth of jewels","600"])"},
    .leaving = {"exit[]"},
});

const PackageTest m4399({
    .name = "m4399",
    .start = {"login[]"},
    .purchase = {R"(pay[600,"ORDER","Jewel_01_Android","6.00 dollars' worth of jewels"])"},
    .leaving = {"sync exit[]"},
});

// Only the event and the jewels differ between the three reports. The jewels are the player's at
// that moment, so they show whether a report was made before or after the goods came.
std::string QihooRole(const std::string& event, int jewels) {
  return "uploadInfo[\"" + event + R"(",0,"\u65e0",PLAYER,"AnglerPLAYER","0","\u65e0","\u65e0",7,0,0,1,)" +
         R"("\u94bb\u77f3",)" + std::to_string(jewels) + R"(,0,"\u65e0",0,"\u65e0","\u65e0"])";
}

// The payment still names 500 jewels because it is asked before anything is given. At the exit it
// is 620, the 500 and the 120 that were bought. The role is reported before myDestroy, which comes
// last.
const PackageTest qihoo({
    .name = "qihoo",
    .start = {"login[]", QihooRole("createRole", 500), QihooRole("enterServer", 500)},
    .purchase = {R"(pay["\u9493\u9c7c","\u65e0","\u65e0","PLAYER","AnglerPLAYER",7,500,"\u65e0","\u65e0","ORDER",)"
                 R"("600","Jewel_01_Android","6.00 dollars' worth of jewels",1,10,"\u94bb\u77f3","URL/qihoopay"])"},
    .leaving = {"exit[]", QihooRole("exitServer", 620), "myDestroy[]"},
});

// --- These start with a guest; two of them log him in by themselves.

const PackageTest mz({
    .name = "mz",
    .purchase = {R"(pay["PLAYER","ORDER","Jewel_01_Android","6.00 dollars' worth of jewels","6"])"},
});

// With no start list, any call to the SDK before the purchase makes the row fail.
const PackageTest baidu({
    .name = "baidu",
    .purchase = {R"(pay["68959","6","6.00 dollars' worth of jewels","ORDER","Jewel_01_Android"])"},
    .leaving = {"exit[]"},
});

// It must stand above the two rows that copy it, since objects of one file are built from top to
// bottom.
const std::vector<std::string> ucPurchase = {
    R"(pay["\u9493\u9c7c","6","6.00 dollars' worth of jewels","PLAYER&Jewel_01_Android","ORDER"])"};
const PackageTest aligames({.name = "aligames", .purchase = ucPurchase, .leaving = {"exit[]"}});
const PackageTest wdj({.name = "wdj", .purchase = ucPurchase, .leaving = {"exit[]"}});

}  // namespace
}  // namespace game
