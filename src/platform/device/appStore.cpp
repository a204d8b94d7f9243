/*
 * Plays the store of the IOS package: Take finds the operation in a table, and its function
 * answers the game through IosPlugin. Sell asks by way of Till::Sign, writes the payment to a file
 * and then tells the game. TellOpen tells again whatever that file still holds, and Finish strikes
 * a product out once the game is done with it. Nothing is remembered between calls except in the
 * file, which each of them reads anew.
 */
#include <algorithm>

#include "core/Debugger.h"
#include "core/JSONObject.h"
#include "engine/device.h"
#include "engine/json.h"
#include "engine/resources.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "payment/orders/HttpPayCall.h"
#include "payment/zq_ProductCollection.h"
#include "payment/zq_TPayMsg.h"
#include "platform/Till.h"
#include "platform/device/AppStore.h"
#include "platform/device/ViewTiny_StoreRating.h"
#include "platform/ios/IosPlugin.h"
#include "platform/stores/player.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

using Values = std::vector<std::string>;

// --- Payments whose goods haven't come

struct Payment {
  std::string product, receipt;
  int type = 0;
  FIELDS(Payment, product, receipt, type)
};

// Each player has a folder of his own, so one player's open payments aren't told to another on the
// same device.
std::string File() { return Resources::dataFolder() + "/" + std::to_string(PlayerId()) + "/transactions.json"; }

std::vector<Payment> Open() {
  // A file that isn't there reads as an empty list, and so does one whose text can't be parsed.
  const Ptr<std::vector<Payment>> kept = FromJson<std::vector<Payment>>(Files::ReadText(File()).value_or("[]"));
  return kept ? *kept : std::vector<Payment>();
}

void Keep(const std::vector<Payment>& payments) {
  if (!Files::Write(File(), ToJson(payments))) Debugger::LogError("These payments can't be kept: " + File());
}

// --- What the game hears

enum State { Paid = 1, Failed };

void TellStep(const char* step, const std::string& product) {
  JSONObject text = JSONObject::obj();
  text.SetField("step", step);
  text.SetField("id", product);
  IosPlugin::Answer("GetIosNativePayTrackNew", text.ToString());
}

void Tell(const Payment& payment) {
  TellStep("encode", payment.product);
  JSONObject text = JSONObject::obj();
  text.SetField("state", Paid);
  text.SetField("type", payment.type);
  text.SetField("data", payment.receipt);
  text.SetField("productId", payment.product);
  IosPlugin::Answer("InitIosCallBack", text.ToString());
}

// --- What it asks

void TellOpen(const Values&) {
  // The loop runs over a list of its own, so the game may finish a payment, and thereby rewrite
  // the file, while the others are still being told.
  for (const Payment& payment : Open()) Tell(payment);
}

// Product, hundredths, its number, its name.
void Sell(const Values& values) {
  // All four values have to be there, even if empty, as at() throws when one is missing.
  const std::string& product = values.at(0);
  const std::vector<Payment> payments = Open();
  const auto paid = std::ranges::find(payments, product, &Payment::product);
  // A payment still open is told again with its old receipt, and the player isn't asked.
  if (paid != payments.end()) return Tell(*paid);
  TellStep("begin", product);
  const auto order = Ptr<zq_PayAttr>::New();
  // In the form of the game server's own numbers, by which it knows whose payment it is. The 0 keeps them apart: there
  // a counter follows the time, from 1 on.
  order->strOrderId = std::to_string(PlayerId()) + "T" + DateTime::UtcNow().Text("yyyyMMddHHmmss0fff");
  order->strProductId = product;
  order->price = Text::Int(values.at(1));
  order->productDescription = values.at(3);
  // The product and type are copied into the callback, because the values may be gone when the
  // player answers.
  Till::Sign(order, [product, type = Text::Int(values.at(2))](const Ptr<HttpPayCall>& receipt) {
    if (!receipt) {
      TellStep("failed", product);
      // After No the game hears state 2 and nothing else, neither product nor receipt.
      return IosPlugin::Answer("InitIosCallBack", "{\"state\":" + std::to_string(Failed) + "}");
    }
    // Read again, since the file may have changed while the question was open; writing back the
    // list from above would undo that.
    std::vector<Payment> payments = Open();
    payments.push_back({product, Codec::ToBase64(ToJson(*receipt)), type});
    // Kept before the game is told: Tell may lead straight to Finish, which must find the payment
    // in the file, and if the game ends in between, the payment is still there to be told.
    Keep(payments);
    TellStep("complete", product);
    IosPlugin::Answer("CheckIosNetState", "a");  // it isn't over yet
    Tell(payments.back());
  });
}

// Its number in the catalogue, and its name.
void Finish(const Values& values) {
  // The name wins when both are given; {"3", ""} is looked up in the catalogue as number 3.
  const std::string product =
      values.at(1).empty() ? zq_ProductCollection::ProductAt(Text::Int(values.at(0))) : values.at(1);
  std::vector<Payment> payments = Open();
  // Every payment for the product goes at once. If there was none, the file isn't written and no
  // step is told.
  if (std::erase_if(payments, [&product](const Payment& one) { return one.product == product; }) == 0) return;
  Keep(payments);
  TellStep("finish", product);
}

void ShowRating(const Values&) {
  const Ref<ViewTiny_StoreRating> window = SingleView<ViewTiny_StoreRating>::Instance();
  window->Open();
  ViewQueue::EndsWith(window);  // what else would open waits
}

void TellLanguage(const Values&) {
  const std::string language = Device::language();
  // The game's three known languages go out under the codes that IOS uses, and others go out
  // unchanged.
  IosPlugin::Answer("GetIosNativeLanguageNew", language == LangS::strChinese       ? "zh-Hans"
                                               : language == LangS::strTraditional ? "zh-Hant"
                                               : language == LangS::strEnglish     ? "en"
                                                                                   : language);
}

// In milliseconds. The game's call brings no length, so each pulse has this one.
constexpr int kPulse = 400;

// The names are those the game sends, and have to match to the letter. Three of them share Sell,
// which takes the kind of product from the values and not from the name.
const struct {
  const char* name;
  void (*take)(const Values& values);
} kOperations[] = {
    {"ApplePay_Jewel", &Sell},
    {"ApplePay_Gift", &Sell},
    {"ApplePay_Gift1", &Sell},
    {"ApplePay_Query", &TellOpen},
    {"RestoreIosTranscation", &TellOpen},
    {"FinishIosTranscation", &Finish},
    {"EvaluateNew", &ShowRating},
    {"ForceGoAppStore", [](const Values& values) { Device::OpenAddress(values.at(0)); }},
    {"Vibrate", [](const Values&) { Device::Vibrate(kPulse); }},
    {"GetIosNativeLanguageNew", &TellLanguage},
    {"GetUUID", [](const Values&) { IosPlugin::Answer("GetUUID", Device::id()); }},
};

}  // namespace

void AppStore::Take(const std::string& operation, const Values& values) {
  for (const auto& [name, take] : kOperations) {
    // Compares the text, not the pointer. An operation that isn't in the table passes without an
    // answer or an error.
    if (operation == name) return take(values);
  }
}

}  // namespace game
