// Tries web requests: each button sends one, and a toast tells what has come of it.
#pragma once

#include <string>

#include "engine/object.h"
#include "engine/web.h"

namespace game {
using namespace engine;

class ClickDad;

class PostTest : public Component {
 public:
  void GetReq();
  void Post() { PostRequest("1"); }
  void PostRequest(const std::string& text);
  void PostH() { PostFishing(); }
  void PostFishing();  // names the selected place, as the requests of the game do
  void PostRequestH(const std::string& text);
  void NewPost() { start(PostWWWReq()); }

 protected:
  void OnCreated() override;

 private:
  static std::string Base();
  Routine Await(Ptr<WebRequest> request);
  Routine PostWWWReq();

  Ref<ClickDad> m_btnGet, m_btnPost, m_btnPostH, m_btnNewPost;
  std::string urlGet;     // below the notice service, unless it is a whole address
  std::string clearance;  // of the administrator
  FIELDS(PostTest, m_btnGet, m_btnPost, m_btnPostH, m_btnNewPost, urlGet, clearance)
};

}  // namespace game
