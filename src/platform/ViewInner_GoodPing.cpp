/*
 * Hands a player who likes the game to the iOS plugin's rating and closes the question, or opens
 * the feedback window at a depth of 200 for one who has a complaint.
 */
#include "platform/ViewInner_GoodPing.h"

#include "hub/settings/ViewTiny_FeedBackItem.h"
#include "platform/ios/SingleIOSPluginS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewInner_GoodPing, IViewInner)

void ViewInner_GoodPing::Out() {
  IViewInner::Out();
  Suicide();
}

// It lies above this question, and ends it.
void ViewInner_GoodPing::Complain() {
  constexpr int above = 200;
  const Ref<ViewTiny_FeedBackItem> feedback = SingleView<ViewTiny_FeedBackItem>::Instance();
  feedback->iDepth = above;
  feedback->Open();
}

void ViewInner_GoodPing::Rate() {
  SingleIOSPluginS::EvaluateNew();
  Out();
}

}  // namespace game
