/*
 * Builds and searches the run-time tables that describe classes and enumerations. Static
 * registrations call Enter, which stores only names and functions; a table is made when Find, Of
 * or All first asks for it. Making one copies the base's fields and operations into it through
 * AddBase, with their places shifted, before the class adds its own. Read and Change then reach a
 * value by its offset or through its pair of functions. NumberOf and TextOf turn loosely typed
 * arguments into what an operation takes.
 */
#include "engine/fields.h"

#include <unordered_map>

#include "engine/text.h"

namespace engine {

namespace {

struct Entry {
  std::string name;
  const std::type_info* type;
  // Functions instead of references, so that registering a class builds neither its table nor its
  // base's.
  const ClassType& (*table)();
  const ClassType& (*base)();
};

// The classes that registered themselves. Their tables are made when somebody asks.
struct Registry {
  std::vector<Entry> entries;
  std::unordered_map<std::string_view, std::size_t> byName;

  // Made on the first call, so registrations that run before main may come from any .cpp in any
  // order.
  static Registry& Get() {
    static Registry registry;
    return registry;
  }
};

std::string_view ShortName(std::string_view name) {
  const std::size_t colon = name.rfind(':');
  return colon == std::string_view::npos ? name : name.substr(colon + 1);
}

std::string FieldName(const char* name) {
  std::string result = name;
  if (result.ends_with("_")) result.pop_back();
  return result;
}

}  // namespace

// Names and values match by index. For "D, C, B = 5" the names are D, C and B, and the values 0, 1
// and 5 come ready in `given`, so the text from '=' on is dropped.
EnumTable::EnumTable(const char* enumName, std::string_view list, std::initializer_list<int> given)
    : name(enumName), values(given) {
  for (const std::string& item : Text::Split(list, ",")) {
    std::string_view itemName = Text::Trim(std::string_view(item).substr(0, item.find('=')));
    if (itemName.ends_with("_")) itemName.remove_suffix(1);
    names.emplace_back(itemName);
  }
}

const std::string* EnumTable::nameOf(int value) const {
  for (std::size_t i = 0; i < values.size(); ++i) {
    if (values[i] == value) return &names[i];
  }
  return nullptr;
}

const int* EnumTable::valueOf(std::string_view wanted) const {
  for (std::size_t i = 0; i < names.size(); ++i) {
    if (names[i] == wanted) return &values[i];
  }
  return nullptr;
}

void Field::Read(const void* object, const std::function<void(const void* value)>& reader) const {
  if (isMember()) return reader(static_cast<const char*>(object) + offset);
  // A pair of functions has no address to hand out, so the reader gets a temporary that is freed
  // on return; it must not keep the pointer. The type needs `make`, which only default
  // constructible types have.
  const std::unique_ptr<void, void (*)(void*)> value(type->make(), type->free);
  get(object, value.get());
  reader(value.get());
}

void Field::Change(void* object, const std::function<void(void* value)>& change) const {
  if (isMember()) return change(in(object));
  // The present value is fetched first, so a change to one part keeps the rest. The setter runs
  // even when nothing changed, but not when `change` throws.
  const std::unique_ptr<void, void (*)(void*)> value(type->make(), type->free);
  get(object, value.get());
  change(value.get());
  set(object, value.get());
}

// Only a registered class gets a base here. Asking for it builds the base's table first, and so on
// up the chain.
ClassType::ClassType(const std::type_info& ownType) : fullName(TypeNameOf(ownType)), type(&ownType) {
  name = ShortName(fullName);
  for (const Entry& entry : Registry::Get().entries) {
    if (*entry.type == ownType) {
      base = &entry.base();
      break;
    }
  }
}
ClassType::ClassType(ClassType&&) = default;
ClassType::~ClassType() = default;

const Field* ClassType::field(std::string_view wanted) const {
  // Base fields stand first, so a name listed in both classes gives the base's field, unlike
  // operations.
  for (const Field& field : fields) {
    if (field.name == wanted) return &field;
  }
  return nullptr;
}

// A derived class's operation comes later in the list and hides its base's.
const Operation* ClassType::operation(std::string_view wanted) const {
  for (std::size_t i = operations.size(); i-- > 0;) {
    if (operations[i].name == wanted) return &operations[i];
  }
  return nullptr;
}

bool ClassType::IsA(const std::type_info& wanted) const {
  for (const ClassType* at = this; at; at = at->base) {
    if (*at->type == wanted) return true;
  }
  return false;
}

const ClassType* ClassType::Find(std::string_view name) {
  const Registry& registry = Registry::Get();
  const auto found = registry.byName.find(name);
  // The keys have no namespaces, so a qualified name finds nothing.
  return found == registry.byName.end() ? nullptr : &registry.entries[found->second].table();
}

const ClassType* ClassType::Of(const std::type_info& type) {
  // Remembers misses too: a type asked for before it is registered stays unknown.
  static std::unordered_map<const std::type_info*, const ClassType*> known;
  const auto found = known.find(&type);
  if (found != known.end()) return found->second;
  const ClassType* result = nullptr;
  for (const Entry& entry : Registry::Get().entries) {
    if (*entry.type == type) result = &entry.table();
  }
  return known[&type] = result;
}

std::vector<const ClassType*> ClassType::All() {
  std::vector<const ClassType*> all;
  for (const Entry& entry : Registry::Get().entries) all.push_back(&entry.table());
  return all;
}

void detail::AddField(std::vector<Field>& fields, const char* name, const ValueType& type, std::ptrdiff_t offset) {
  // Without a getter, isMember() holds and the offset counts.
  fields.push_back({FieldName(name), &type, offset, nullptr, nullptr});
}

void detail::AddField(std::vector<Field>& fields, const char* name, const ValueType& type, decltype(Field::get) get,
                      decltype(Field::set) set) {
  fields.push_back({FieldName(name), &type, 0, std::move(get), std::move(set)});
}

void detail::AddOperation(std::vector<Operation>& operations, const char* name, decltype(Operation::call) call) {
  operations.push_back({FieldName(name), std::move(call)});
}

void detail::AddBase(std::vector<Field>& fields, const ClassType& base, std::ptrdiff_t offset) {
  for (Field field : base.fields) {
    if (field.isMember()) {
      // A member 8 bytes into a base that begins at 16 is at 24 in the derived class.
      field.offset += offset;
    } else if (offset != 0) {
      // The base's function expects the base's own address, so the wrapper moves the pointer
      // before calling it.
      field.get = [get = field.get, offset](const void* object, void* value) {
        get(static_cast<const char*>(object) + offset, value);
      };
      field.set = [set = field.set, offset](void* object, const void* value) {
        set(static_cast<char*>(object) + offset, value);
      };
    }
    fields.push_back(std::move(field));
  }
}

void detail::AddBase(std::vector<Operation>& operations, const ClassType& base, std::ptrdiff_t offset) {
  for (Operation operation : base.operations) {
    if (offset != 0) {
      operation.call = [call = operation.call, offset](void* object, const Any& argument) {
        call(static_cast<char*>(object) + offset, argument);
      };
    }
    operations.push_back(std::move(operation));
  }
}

bool detail::Enter(const char* name, const std::type_info& type, const ClassType& (*table)(),
                   const ClassType& (*base)()) {
  Registry& registry = Registry::Get();
  // An index stays right when the vector grows and moves its entries. For a repeated short name
  // emplace keeps the first class; the later one is still reached by Of and All.
  const std::string_view shortName = ShortName(name);
  // The names live in the program's text, so views of them stay good.
  registry.byName.emplace(shortName, registry.entries.size());
  registry.entries.push_back({std::string(shortName), &type, table, base});
  return true;
}

// Text that is no number gives 0, as does an argument of another type: "2.5" gives 2.5, which
// Argument<int> then cuts to 2.
double detail::NumberOf(const Any& argument) {
  if (const auto* value = argument.get<int>()) return *value;
  if (const auto* value = argument.get<float>()) return static_cast<double>(*value);
  if (const auto* value = argument.get<double>()) return *value;
  if (const auto* value = argument.get<std::int64_t>()) return static_cast<double>(*value);
  if (const auto* value = argument.get<bool>()) return *value ? 1 : 0;
  if (const auto* value = argument.get<std::string>()) {
    if (*value == "true") return 1;
    return Text::ToDouble(*value).value_or(0);
  }
  return 0;
}

std::string detail::TextOf(const Any& argument) {
  if (const auto* value = argument.get<std::string>()) return *value;
  if (const auto* value = argument.get<int>()) return Text::Of(*value);
  if (const auto* value = argument.get<std::int64_t>()) return Text::Of(*value);
  if (const auto* value = argument.get<float>()) return Text::Of(*value);
  if (const auto* value = argument.get<double>()) return Text::Of(*value);
  if (const auto* value = argument.get<bool>()) return *value ? "true" : "false";
  return "";
}

// The header declares these four extern, so this is where they are instantiated; both lists must
// agree.
template const ValueType& ValueTypeOf<bool>();
template const ValueType& ValueTypeOf<int>();
template const ValueType& ValueTypeOf<float>();
template const ValueType& ValueTypeOf<std::string>();

}  // namespace engine
