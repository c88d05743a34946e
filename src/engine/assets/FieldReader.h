#pragma once

#include "engine/assets/Importer.h"
#include "engine/math/Vector.h"
#include "engine/scene/SceneObject.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace engine {

class JsonValue; // never defined: hides the type of the JSON library
class Mesh;

// Provides the assets and scene objects that the fields of a template refer to.
struct FieldContext {
    AssetSource& assets;
    SceneObject* root; // null if the asset has no scene objects
    // Receives each error, and reading continues without the invalid part. If it isn't set, errors throw.
    std::function<void(const std::string& mistake)> leaveOut = {};
};

// Reads the fields of a component from a JSON template. Missing and invalid fields keep their current value.
//
//     read("speed", speed);       // a number, bool, string, or enumeration as a number
//     read("offset", offset);     // a vector, rectangle or colour as a list of numbers
//     read("material", material); // an asset by name; a mesh by the name of the model that contains it
//     read("target", target);     // an object, transform or component by the object's path below the template's root
//     read("points", points);     // a list of any of these, or of structs
//
// For a struct such as Point, define `void ReadFields(Point&, FieldReader&)`.
class FieldReader {
public:
    FieldReader(const JsonValue& fields, const FieldContext& context) : _fields(fields), _context(context) {}

    template <class T>
    void operator()(const char* name, T& value) {
        const JsonValue* const found = Find(name);
        if (!found)
            return;
        _name = name;
        try {
            T sound = value;
            Read(*found, sound);
            value = std::move(sound);
        } catch (const AssetError& mistake) {
            LeaveOut(mistake);
        }
    }

    bool Has(const char* name) { return Find(name); }
    void LeaveOut(const AssetError& mistake) const; // reports it to `leaveOut` of the context, or throws if unset
    void Finish() const;                            // reports unknown fields as errors

private:
    const JsonValue* Find(const char* name);
    [[noreturn]] void Fail(const char* expected) const;

    void Read(const JsonValue& json, bool& value) const;
    void Read(const JsonValue& json, std::int32_t& value) const;
    void Read(const JsonValue& json, std::uint32_t& value) const;
    void Read(const JsonValue& json, float& value) const;
    void Read(const JsonValue& json, std::string& value) const;
    void Read(const JsonValue& json, Vector2& value) const { ReadNumbers(json, &value.x, 2); }
    void Read(const JsonValue& json, Vector3& value) const { ReadNumbers(json, &value.x, 3); }
    void Read(const JsonValue& json, Vector4& value) const { ReadNumbers(json, &value.x, 4); }
    void Read(const JsonValue& json, Color& value) const { ReadNumbers(json, &value.r, 4); }
    void Read(const JsonValue& json, Rect& value) const { ReadNumbers(json, &value.x, 4); }
    void Read(const JsonValue& json, std::shared_ptr<const Mesh>& value) const;

    template <class T>
    requires std::is_enum_v<T>
    void Read(const JsonValue& json, T& value) const {
        std::int32_t number = 0;
        Read(json, number);
        value = static_cast<T>(number);
    }
    template <class T>
    void Read(const JsonValue& json, std::shared_ptr<T>& value) const {
        value = std::dynamic_pointer_cast<T>(FindAsset(json));
        if (!value)
            Fail("an asset of the right type");
    }
    void Read(const JsonValue& json, Ref<SceneObject>& value) const { value = FindObject(json); }
    void Read(const JsonValue& json, Ref<Transform>& value) const { value = FindObject(json).GetTransform(); }
    template <class T>
    void Read(const JsonValue& json, Ref<T>& value) const {
        if constexpr (std::is_base_of_v<Transform, T>)
            value = dynamic_cast<T*>(&FindObject(json).GetTransform());
        else
            value = FindObject(json).template GetComponent<T>();
        if (!value)
            Fail("an object with the right component");
    }
    template <class T>
    void Read(const JsonValue& json, std::vector<T>& values) const {
        values.resize(GetCount(json));
        for (std::size_t i = 0; i < values.size(); ++i)
            Read(GetItem(json, i), values[i]);
    }
    template <class T>
    requires requires(T& record, FieldReader& read) { ReadFields(record, read); }
    void Read(const JsonValue& json, T& record) const {
        FieldReader read(json, _context);
        ReadFields(record, read);
        read.Finish();
    }

    void ReadNumbers(const JsonValue& json, float* values, std::size_t count) const;
    std::shared_ptr<Asset> FindAsset(const JsonValue& json) const;
    SceneObject& FindObject(const JsonValue& json) const;
    std::size_t GetCount(const JsonValue& json) const;
    static const JsonValue& GetItem(const JsonValue& json, std::size_t index);

    const JsonValue& _fields;
    const FieldContext& _context;
    const char* _name = ""; // name of the current field
    std::vector<std::string_view> _known;
};

// Registry of the components that JSON templates can contain, by name.
class TemplateComponents {
public:
    // Register each component once, before the first template is loaded:
    //
    //     TemplateComponents::Add<Spinner>("Spinner", [](Spinner& c, FieldReader& read) { read("speed", c.speed); });
    template <class T>
    static void Add(const char* name, void (*readFields)(T&, FieldReader&)) {
        Add(MakeEntry(name, readFields));
    }
    // For components that rely on other components or child objects. Bundles can't add these directly, only by copying
    // a built-in template.
    template <class T>
    static void AddBuiltIn(const char* name, void (*readFields)(T&, FieldReader&)) {
        Entry entry = MakeEntry(name, readFields);
        entry.isBuiltIn = true;
        Add(std::move(entry));
    }
    // Registers a type derived from Transform. A template's object gets this type if it has a member whose key is the
    // value of `name`. That member contains the type's fields.
    template <class T>
    static void AddTransform(const char* name, void (*readFields)(T&, FieldReader&)) {
        AddTransform(
            {name, [](SceneObject& object) -> Object& { return object.MakeTransform<T>(); }, ReadAs(readFields)});
    }

private:
    friend class TemplateBuilder;

    struct Entry {
        std::string name;
        Object& (*make)(SceneObject& object);
        std::function<void(Object& made, FieldReader& read)> read;
        bool isBuiltIn = false;
    };
    struct Tables;

    template <class T>
    static Entry MakeEntry(const char* name, void (*readFields)(T&, FieldReader&)) {
        return {name, [](SceneObject& object) -> Object& { return object.AddComponent<T>(); }, ReadAs(readFields)};
    }
    template <class T>
    static auto ReadAs(void (*readFields)(T&, FieldReader&)) {
        return [readFields](Object& made, FieldReader& read) { readFields(static_cast<T&>(made), read); };
    }
    static Tables& GetTables();
    static void Add(Entry entry);
    static void AddTransform(Entry entry);
    static void AddEngineComponents(); // defined in EngineComponents.cpp
    static void AddCanvasComponents(); // defined in CanvasComponents.cpp
};

} // namespace engine
