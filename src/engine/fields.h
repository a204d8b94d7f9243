// Field tables: a class lists its members once, and that list serves JSON, layout files, copies of templates, dumps
// and scripts.
//
//   struct Equip { std::string ID; int Count = 0; FIELDS(Equip, ID, Count) };      a record: nothing else is needed
//   class ViewTiny_Set : public IView_Tiny { …; FIELDS(ViewTiny_Set, m_btnClose) OPERATIONS(ViewTiny_Set, Opened) };
//   REGISTER(ViewTiny_Set, IView_Tiny)                  in its .cpp: the class can then be made by its name
//
// A base's fields come first. A listed member is a data member of any access, or a pair of functions of one name:
// `float alpha() const; void alpha(float value);`. A trailing underscore is not part of the name.
// ENUM(Grade, D, C, B = 5) declares an `enum class` whose names can be read and written as text; inside a class it is
// NESTED_ENUM. `+Grade::B` is its number.
#pragma once

#include <bit>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "engine/callback.h"
#include "engine/each.h"
#include "engine/values.h"

namespace engine {

class Component;
struct ClassType;

// --- Enumerations

struct EnumTable {
  EnumTable(const char* name, std::string_view list, std::initializer_list<int> values);
  const std::string* nameOf(int value) const;       // the first name with this value, or null
  const int* valueOf(std::string_view name) const;  // null when unknown; the case matters

  std::string name;
  std::vector<std::string> names;
  std::vector<int> values;
};

namespace detail {
template <class E>
struct EnumValue {
  EnumValue(E value) : value(static_cast<int>(value)) {}
  const EnumValue& operator=(int) const { return *this; }
  operator int() const { return value; }
  int value;
};
}  // namespace detail

template <class E>
concept ListedEnum = std::is_enum_v<E> && requires(E value) { EnumTable_(value); };

// The name of a value; its number when it has none.
template <ListedEnum E>
std::string EnumName(E value) {
  const std::string* name = EnumTable_(value).nameOf(static_cast<int>(value));
  return name ? *name : std::to_string(static_cast<int>(value));
}
template <ListedEnum E>
std::optional<E> EnumFrom(std::string_view name) {
  const int* value = EnumTable_(E()).valueOf(name);
  return value ? std::optional<E>(static_cast<E>(*value)) : std::nullopt;
}
// All values in the order of the declaration.
template <ListedEnum E>
std::vector<E> EnumValues() {
  std::vector<E> result;
  for (int value : EnumTable_(E()).values) result.push_back(static_cast<E>(value));
  return result;
}

#define ENGINE_ENUM_VALUE(E, item) (::engine::detail::EnumValue<E>)E::item,
#define ENGINE_ENUM(E, prefix, ...)                                                                   \
  enum class E : int { __VA_ARGS__ };                                                                 \
  [[maybe_unused]] prefix constexpr int operator+(E value) { return static_cast<int>(value); }        \
  [[maybe_unused]] prefix inline const ::engine::EnumTable& EnumTable_(E) {                           \
    /* Never destroyed: threads still name things while the program ends. */                          \
    static const ::engine::EnumTable& table =                                                         \
        *new ::engine::EnumTable(#E, #__VA_ARGS__, {ENGINE_EACH(ENGINE_ENUM_VALUE, E, __VA_ARGS__)}); \
    return table;                                                                                     \
  }
#define ENUM(E, ...) ENGINE_ENUM(E, , __VA_ARGS__)
#define NESTED_ENUM(E, ...) ENGINE_ENUM(E, friend, __VA_ARGS__)

// --- Types of members

enum class ValueKind {
  Bool,
  Int,  // every whole number type
  Float,
  Double,
  Text,
  Enum,
  Moment,  // DateTime
  Blob,    // Bytes
  Json,    // JsonText
  Floats,  // vectors, quaternions and colours: `size / 4` floats
  List,
  Map,
  Record,     // a class with fields, held by value
  Pointer,    // Ptr<record>
  Reference,  // Ref<component or node>
  Optional,
  Other,  // can be copied, but has no text or JSON form
};

// How a value of one type is handled without knowing the type. Which entries are set depends on the kind.
struct ValueType {
  ValueKind kind = ValueKind::Other;
  const std::type_info* type = nullptr;
  std::size_t size = 0;
  bool isSigned = false;

  void* (*make)() = nullptr;
  void (*free)(void* value) = nullptr;
  void (*copy)(void* to, const void* from) = nullptr;

  std::int64_t (*toInt)(const void* value) = nullptr;  // Int, Enum (unsigned 64 bits by their pattern)
  void (*fromInt)(void* value, std::int64_t number) = nullptr;
  const EnumTable* names = nullptr;  // Enum, when it is a listed one

  const ValueType& (*inner)() = nullptr;                               // List, Map, Optional: of the entries
  std::size_t (*count)(const void* value) = nullptr;                   // List, Map; 0 or 1 for Optional and Pointer
  void (*clear)(void* value) = nullptr;                                // List, Map, Optional, Pointer, Reference
  void* (*entry)(void* value, std::size_t index) = nullptr;            // List; Optional and Pointer with 0
  void* (*add)(void* value) = nullptr;                                 // List; Optional and Pointer: makes the value
  const ValueType& (*key)() = nullptr;                                 // Map
  void (*share)(void* value, std::shared_ptr<void> record) = nullptr;  // Pointer: to exactly this type of record
  void* (*put)(void* value, const void* key) = nullptr;                // Map: the entry of this key, made when missing
  void* (*find)(void* value, const void* key) = nullptr;               // Map: the entry of this key, or null
  void (*each)(void* value, const std::function<void(const void* key, void* entry)>& visit) = nullptr;  // Map

  const ClassType& (*record)() = nullptr;                 // Record, Pointer
  const std::type_info* target = nullptr;                 // Reference: what it may point to
  Tracked* (*refersTo)(const void* value) = nullptr;      // Reference
  bool (*refer)(void* value, Tracked* object) = nullptr;  // Reference: false when it is of the wrong kind
};

template <class T>
const ValueType& ValueTypeOf();

// --- Classes

struct Field {
  std::string name;
  const ValueType* type = nullptr;
  std::ptrdiff_t offset = 0;                                 // of a data member
  std::function<void(const void* object, void* value)> get;  // of a pair of functions
  std::function<void(void* object, const void* value)> set;

  bool isMember() const { return !get; }
  void* in(void* object) const { return static_cast<char*>(object) + offset; }
  // Calls with the value's address, a copy for a pair of functions.
  void Read(const void* object, const std::function<void(const void* value)>& reader) const;
  // Calls with the value's address to change it, and stores it again for a pair of functions.
  void Change(void* object, const std::function<void(void* value)>& change) const;
};

struct Operation {
  std::string name;
  std::function<void(void* object, const Any& argument)> call;
};

struct ClassType {
  explicit ClassType(const std::type_info& type);
  ClassType(ClassType&&);
  ~ClassType();

  std::string name;      // without namespaces
  std::string fullName;  // "game::LimitActivity::ActivityManage"
  const std::type_info* type = nullptr;
  const ClassType* base = nullptr;
  std::vector<Field> fields;
  std::vector<Operation> operations;
  Component* (*makeComponent)() = nullptr;  // null when the class is none or abstract

  const Field* field(std::string_view name) const;
  const Operation* operation(std::string_view name) const;
  bool IsA(const std::type_info& type) const;

  // A registered class by its name without namespaces, or null.
  static const ClassType* Find(std::string_view name);
  // The registered class of an object, or null.
  static const ClassType* Of(const std::type_info& type);
  static std::vector<const ClassType*> All();
};

// The table of a class with FIELDS or OPERATIONS, made on first use.
template <class T>
const ClassType& ClassOf();

namespace detail {

template <class T>
struct Tag {};

struct Preferred {};
struct Possible {
  Possible(Preferred) {}
};

bool Enter(const char* name, const std::type_info& type, const ClassType& (*table)(), const ClassType& (*base)());

// Turns an argument of no fixed type into the parameter's type, numbers and texts into each other.
template <class A>
A Argument(const Any& argument);
double NumberOf(const Any& argument);
std::string TextOf(const Any& argument);

// Reaches the lists, which may stand in a private part of their class.
struct Lists {
  template <class C, class V>
  static void Fields(V& visitor) {
    C::EachField_(visitor);
  }
  template <class C, class V>
  static void Operations(V& visitor) {
    C::EachOperation_(visitor);
  }
  template <class C>
  static constexpr bool hasFields = requires(Tag<int>& visitor) { C::template EachField_<Tag<int>>; };
  template <class C>
  static constexpr bool hasOperations = requires(Tag<int>& visitor) { C::template EachOperation_<Tag<int>>; };
};

template <class T>
concept Fielded = requires(T* object) { FieldsBase_(object, Tag<void>()); };
template <class T>
concept Operated = requires(T* object) { OperationsBase_(object, Tag<void>()); };

void AddField(std::vector<Field>& fields, const char* name, const ValueType& type, std::ptrdiff_t offset);
void AddField(std::vector<Field>& fields, const char* name, const ValueType& type, decltype(Field::get) get,
              decltype(Field::set) set);
void AddOperation(std::vector<Operation>& operations, const char* name, decltype(Operation::call) call);
// What a class has from its base, which begins `offset` bytes into it.
void AddBase(std::vector<Field>& fields, const ClassType& base, std::ptrdiff_t offset);
void AddBase(std::vector<Operation>& operations, const ClassType& base, std::ptrdiff_t offset);

template <class D>
struct FieldVisitor {
  std::vector<Field>& fields;

  template <class C, class M>
    requires(!std::is_function_v<M>)
  void field(const char* name, M C::* member, M C::*) {
    M D::* own = member;
    AddField(fields, name, ValueTypeOf<M>(), std::bit_cast<std::ptrdiff_t>(own));
  }
  template <class C, class V, class A>
  void field(const char* name, V (C::*get)() const, void (C::*set)(A)) {
    using Value = std::remove_cvref_t<V>;
    AddField(
        fields, name, ValueTypeOf<Value>(),
        [get](const void* object, void* value) {
          *static_cast<Value*>(value) = (static_cast<const D*>(object)->*get)();
        },
        [set](void* object, const void* value) { (static_cast<D*>(object)->*set)(*static_cast<const Value*>(value)); });
  }
};

template <class D>
struct OperationVisitor {
  std::vector<Operation>& operations;

  template <class C, class R>
  void operation(const char* name, R (C::*method)(), Preferred) {
    AddOperation(operations, name,
                 [method](void* object, const Any&) { Callback<void()>(static_cast<D*>(object), method)(); });
  }
  template <class C, class R, class A>
  void operation(const char* name, R (C::*method)(A), Possible) {
    AddOperation(operations, name, [method](void* object, const Any& argument) {
      Callback<void(std::decay_t<A>)>(static_cast<D*>(object), method)(Argument<std::decay_t<A>>(argument));
    });
  }
};

// The nearest class, from C upwards but without C itself, that has a list of its own.
template <class C>
using FieldsBase = std::remove_pointer_t<decltype(FieldsBase_(static_cast<C*>(nullptr), Tag<C>()))>;
template <class C>
using OperationsBase = std::remove_pointer_t<decltype(OperationsBase_(static_cast<C*>(nullptr), Tag<C>()))>;
template <class C>
using FieldsOwner = std::remove_pointer_t<decltype(FieldsBase_(static_cast<C*>(nullptr), Tag<void>()))>;
template <class C>
using OperationsOwner = std::remove_pointer_t<decltype(OperationsBase_(static_cast<C*>(nullptr), Tag<void>()))>;

template <class D, class B>
void AddBase(auto& list) {
  alignas(D) std::byte room[sizeof(D)];  // of an object that is never made
  auto* const object = reinterpret_cast<D*>(room);
  AddBase(list, ClassOf<B>(), reinterpret_cast<std::byte*>(static_cast<B*>(object)) - room);
}
template <class D>
void AddFields(std::vector<Field>& fields) {
  if constexpr (!std::is_same_v<FieldsOwner<D>, D>) {
    AddBase<D, FieldsOwner<D>>(fields);
  } else {
    if constexpr (requires { typename FieldsBase<D>; }) AddBase<D, FieldsBase<D>>(fields);
    FieldVisitor<D> visitor{fields};
    Lists::Fields<D>(visitor);
  }
}
template <class D>
void AddOperations(std::vector<Operation>& operations) {
  if constexpr (!std::is_same_v<OperationsOwner<D>, D>) {
    AddBase<D, OperationsOwner<D>>(operations);
  } else {
    if constexpr (requires { typename OperationsBase<D>; }) AddBase<D, OperationsBase<D>>(operations);
    OperationVisitor<D> visitor{operations};
    Lists::Operations<D>(visitor);
  }
}

template <class T>
struct IsVector : std::false_type {};
template <class T>
struct IsVector<std::vector<T>> : std::true_type {};
template <class T>
struct IsMap : std::false_type {};
template <class K, class V>
struct IsMap<Map<K, V>> : std::true_type {};
template <class K, class V>
struct IsMap<std::map<K, V>> : std::true_type {};
template <class T>
struct IsPtr : std::false_type {};
template <class T>
struct IsPtr<Ptr<T>> : std::true_type {};
template <class T>
struct IsRef : std::false_type {};
template <class T>
struct IsRef<Ref<T>> : std::true_type {};
template <class T>
concept Known = requires { sizeof(T); };
template <class T>
struct IsOptional : std::false_type {};
template <class T>
struct IsOptional<std::optional<T>> : std::true_type {};
// glm's vectors and quaternions, and Color
template <class T>
constexpr bool isFloats = std::is_same_v<T, Color> || requires(T v) {
  typename T::value_type;
  v.x;
  v.y;
  requires std::is_same_v<typename T::value_type, float>;
};

template <class T>
ValueType DescribeValue();

}  // namespace detail

#define ENGINE_FIELD(C, member) visitor.field(#member, &C::member, &C::member);
#define ENGINE_OPERATION(C, method) visitor.operation(#method, &C::method, ::engine::detail::Preferred());

#define FIELDS(C, ...)                                         \
  template <class Visitor_>                                    \
  static void EachField_([[maybe_unused]] Visitor_& visitor) { \
    ENGINE_EACH(ENGINE_FIELD, C, __VA_ARGS__)                  \
  }                                                            \
  friend struct ::engine::detail::Lists;                       \
  template <class Other_>                                      \
    requires(!std::is_same_v<Other_, C>)                       \
  friend C* FieldsBase_(C*, ::engine::detail::Tag<Other_>);

#define OPERATIONS(C, ...)                                         \
  template <class Visitor_>                                        \
  static void EachOperation_([[maybe_unused]] Visitor_& visitor) { \
    ENGINE_EACH(ENGINE_OPERATION, C, __VA_ARGS__)                  \
  }                                                                \
  friend struct ::engine::detail::Lists;                           \
  template <class Other_>                                          \
    requires(!std::is_same_v<Other_, C>)                           \
  friend C* OperationsBase_(C*, ::engine::detail::Tag<Other_>);

#define REGISTER(C, Base)                                                   \
  [[maybe_unused]] static const bool ENGINE_CAT(registered_, __COUNTER__) = \
      ::engine::detail::Enter(#C, typeid(C), &::engine::ClassOf<C>, &::engine::ClassOf<Base>);

template <class T>
const ClassType& ClassOf() {
  static const ClassType table = [] {
    ClassType made(typeid(T));
    if constexpr (detail::Fielded<T>) detail::AddFields<T>(made.fields);
    if constexpr (detail::Operated<T>) detail::AddOperations<T>(made.operations);
    if constexpr (std::is_convertible_v<T*, Component*> && std::is_default_constructible_v<T>) {
      made.makeComponent = []() -> Component* { return new T; };
    }
    return made;
  }();
  return table;
}

template <class T>
const ValueType& ValueTypeOf() {
  static const ValueType type = detail::DescribeValue<T>();
  return type;
}

template <class T>
ValueType detail::DescribeValue() {
  ValueType d;
  d.type = &typeid(T);
  d.size = sizeof(T);
  if constexpr (std::is_default_constructible_v<T>) d.make = []() -> void* { return new T(); };
  d.free = [](void* value) { delete static_cast<T*>(value); };
  if constexpr (std::is_copy_assignable_v<T>) {
    d.copy = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
  }
  if constexpr (std::is_same_v<T, bool>) {
    d.kind = ValueKind::Bool;
  } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
    d.kind = std::is_enum_v<T> ? ValueKind::Enum : ValueKind::Int;
    d.isSigned = static_cast<T>(-1) < static_cast<T>(0);
    d.toInt = [](const void* value) { return static_cast<std::int64_t>(*static_cast<const T*>(value)); };
    d.fromInt = [](void* value, std::int64_t number) { *static_cast<T*>(value) = static_cast<T>(number); };
    if constexpr (ListedEnum<T>) d.names = &EnumTable_(T());
  } else if constexpr (std::is_same_v<T, float>) {
    d.kind = ValueKind::Float;
  } else if constexpr (std::is_same_v<T, double>) {
    d.kind = ValueKind::Double;
  } else if constexpr (std::is_same_v<T, std::string>) {
    d.kind = ValueKind::Text;
  } else if constexpr (std::is_same_v<T, DateTime>) {
    d.kind = ValueKind::Moment;
  } else if constexpr (std::is_same_v<T, Bytes>) {
    d.kind = ValueKind::Blob;
  } else if constexpr (std::is_same_v<T, JsonText>) {
    d.kind = ValueKind::Json;
    d.clear = [](void* value) { static_cast<T*>(value)->text.clear(); };
  } else if constexpr (isFloats<T>) {
    d.kind = ValueKind::Floats;
  } else if constexpr (std::is_same_v<T, std::vector<bool>>) {
    static_assert(!std::is_same_v<T, T>, "A list of bool has no addressable entries; take another type.");
  } else if constexpr (IsVector<T>::value) {
    d.kind = ValueKind::List;
    d.inner = &ValueTypeOf<typename T::value_type>;
    d.count = [](const void* value) { return static_cast<const T*>(value)->size(); };
    d.clear = [](void* value) { static_cast<T*>(value)->clear(); };
    d.entry = [](void* value, std::size_t index) -> void* { return &(*static_cast<T*>(value))[index]; };
    d.add = [](void* value) -> void* { return &static_cast<T*>(value)->emplace_back(); };
  } else if constexpr (IsMap<T>::value) {
    d.kind = ValueKind::Map;
    d.key = &ValueTypeOf<typename T::key_type>;
    d.inner = &ValueTypeOf<typename T::mapped_type>;
    d.count = [](const void* value) { return static_cast<const T*>(value)->size(); };
    d.clear = [](void* value) { static_cast<T*>(value)->clear(); };
    d.put = [](void* value, const void* key) -> void* {
      return &(*static_cast<T*>(value))[*static_cast<const typename T::key_type*>(key)];
    };
    d.find = [](void* value, const void* key) -> void* {
      const auto found = static_cast<T*>(value)->find(*static_cast<const typename T::key_type*>(key));
      return found == static_cast<T*>(value)->end() ? nullptr : &found->second;
    };
    d.each = [](void* value, const std::function<void(const void*, void*)>& visit) {
      for (auto& [key, entry] : *static_cast<T*>(value)) visit(&key, &entry);
    };
  } else if constexpr (IsPtr<T>::value) {
    using Target = typename T::Target;
    static_assert(Known<Target>, "FIELDS lists a Ptr to a class whose header is not included in this .cpp");
    d.kind = ValueKind::Pointer;
    d.record = &ClassOf<Target>;
    d.count = [](const void* value) -> std::size_t { return static_cast<const T*>(value)->get() ? 1 : 0; };
    d.clear = [](void* value) { *static_cast<T*>(value) = nullptr; };
    d.entry = [](void* value, std::size_t) -> void* { return static_cast<T*>(value)->get(); };
    d.share = [](void* value, std::shared_ptr<void> record) {
      *static_cast<T*>(value) = T(std::static_pointer_cast<Target>(std::move(record)));
    };
    if constexpr (std::is_default_constructible_v<Target>) {
      d.add = [](void* value) -> void* { return (*static_cast<T*>(value) = T::New()).get(); };
    }
  } else if constexpr (IsRef<T>::value) {
    using Target = typename T::Target;
    static_assert(Known<Target>, "FIELDS lists a Ref to a class whose header is not included in this .cpp");
    d.kind = ValueKind::Reference;
    d.target = &typeid(Target);
    d.clear = [](void* value) { *static_cast<T*>(value) = nullptr; };
    d.refersTo = [](const void* value) -> Tracked* { return static_cast<const T*>(value)->get(); };
    d.refer = [](void* value, Tracked* object) {
      Target* target = dynamic_cast<Target*>(object);
      *static_cast<T*>(value) = target;
      return target != nullptr || !object;
    };
  } else if constexpr (IsOptional<T>::value) {
    d.kind = ValueKind::Optional;
    d.inner = &ValueTypeOf<typename T::value_type>;
    d.count = [](const void* value) -> std::size_t { return static_cast<const T*>(value)->has_value() ? 1 : 0; };
    d.clear = [](void* value) { static_cast<T*>(value)->reset(); };
    d.entry = [](void* value, std::size_t) -> void* { return &**static_cast<T*>(value); };
    d.add = [](void* value) -> void* { return &static_cast<T*>(value)->emplace(); };
  } else if constexpr (Fielded<T>) {
    d.kind = ValueKind::Record;
    d.record = &ClassOf<T>;
  }
  return d;
}

template <class A>
A detail::Argument(const Any& argument) {
  if (const A* same = argument.get<A>()) return *same;
  if constexpr (std::is_same_v<A, Any>) {
    return argument;
  } else if constexpr (std::is_same_v<A, std::string>) {
    return TextOf(argument);
  } else if constexpr (std::is_arithmetic_v<A>) {
    return static_cast<A>(NumberOf(argument));
  } else {
    return A();
  }
}

// The types that most tables have are described once.
extern template const ValueType& ValueTypeOf<bool>();
extern template const ValueType& ValueTypeOf<int>();
extern template const ValueType& ValueTypeOf<float>();
extern template const ValueType& ValueTypeOf<std::string>();

}  // namespace engine
