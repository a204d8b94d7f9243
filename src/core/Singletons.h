// Five ways to reach the one instance of a class.
//
//   class GameRodCtrl : public Only<GameRodCtrl>                  a component that its scene or template brings along:
//                                                                 GameRodCtrl::Instance, none when there is none
//   class GameObjectPool : public MonoSingleton<GameObjectPool>   a component: found in the scene or made on first use
//   SingleMono<IconManagerS>::Instance()                          a component that registers itself; the last one wins
//   SingleTon<LangS>::Instance()                                  plain objects, made on first use for the whole run;
//   zq_Singleton<SinglPay>::Instance()                            a component's class then belongs to no scene object
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

// "LimitActivity.ActivityManage": a class of the game with its namespace.
std::string FullTypeName(const std::type_info& type);

// Its own set-up stands in Created, so that nobody can forget the base's.
template <class T, class Base = Component>
class Only : public Base {
 public:
  static inline Ref<T> Instance;

 protected:
  void OnCreated() final {
    Instance = static_cast<T*>(this);
    Base::OnCreated();
    Created();
  }
  virtual void Created() {}
};

template <class T>
class MonoSingleton : public Component {
 public:
  static Ref<T> instance() {
    if (m_Instance) return m_Instance;
    m_Instance = Node::FindType<T>();
    if (m_Instance) return m_Instance;
    m_Instance = Node::New("Singleton of " + FullTypeName(typeid(T)))->template Add<T>();
    m_Instance->Init();
    return m_Instance;
  }
  // For an instance that had to be made: it survives scene changes.
  virtual void Init() { node()->Persist(); }

 protected:
  // The first one wins; a second one is left alone.
  void OnCreated() override {
    if (!m_Instance) m_Instance = static_cast<T*>(this);
  }
  void OnQuit() override { m_Instance = nullptr; }

 private:
  static inline Ref<T> m_Instance;
};

template <class T>
class SingleMono {
 public:
  // Never made again: it reads as empty after the component has been destroyed.
  static Ref<T> Instance() {
    if (!registered) Register(Node::New(FullTypeName(typeid(T)))->template Add<T>());
    return _instance;
  }
  static void Register(Ref<T> component) {
    _instance = component;
    registered = true;
  }

 private:
  static inline Ref<T> _instance;
  static inline bool registered = false;
};

// Never freed, so that it may be used up to the program's last line.
template <class T>
class SingleTon {
 public:
  static T& Instance() {
    static T* const instance = new T;
    return *instance;
  }

 protected:
  SingleTon() = default;
};

template <class T>
class zq_Singleton {
 public:
  static T& Instance() {
    static T* const instance = new T;
    return *instance;
  }
};

}  // namespace game
