/*
 * Builds a Template from JSON, and keeps the tables of component types that such a file can name.
 * Fill walks down the tree, sets the fields of the objects themselves and queues their components
 * in `_pending`; Build reads the queue afterwards. Steps that may fail run inside Try, which
 * decides through LeaveOut whether a mistake ends the import or is only reported. Objects are
 * counted in the AssetSource, so templates that are loaded for other templates add to the same
 * sum.
 */
#include "engine/assets/FieldReader.h"
#include "engine/assets/Importer.h"
#include "engine/assets/Json.h"
#include "engine/scene/Template.h"

#include <map>
#include <utility>
#include <vector>

namespace engine {

// `components` holds the types for an object's "components" list. The names in `transforms` are
// instead keys of the object itself.
struct TemplateComponents::Tables {
    std::map<std::string, Entry, std::less<>> components, transforms;
};

TemplateComponents::Tables& TemplateComponents::GetTables() {
    static Tables tables;
    static bool filled = false;
    // The flag is set before the call, because Add and AddTransform come back here: entries added
    // during the call then find the table instead of starting to fill it again.
    if (!std::exchange(filled, true))
        AddEngineComponents();
    return tables;
}

// The engine's components are in the table before `entry` is added, so an entry with the same name
// replaces the engine's.
void TemplateComponents::Add(Entry entry) { GetTables().components.insert_or_assign(entry.name, std::move(entry)); }

void TemplateComponents::AddTransform(Entry entry) {
    GetTables().transforms.insert_or_assign(entry.name, std::move(entry));
}

// Creates all objects before reading the fields of their components, so that these can refer to any object. An error in
// a scene only discards the invalid part.
class TemplateBuilder {
public:
    explicit TemplateBuilder(const AssetFile& file)
        : _assets(file.source), _path(file.path), _isScene(file.path.ends_with(".scene")) {
        // Long text costs time even if it creates few objects: 40,000 bytes count as 100 objects.
        Charge(file.bytes.size() / bytesPerObject);
    }

    std::shared_ptr<Template> Build(const nlohmann::json& json, const std::string& name) {
        if (!json.is_object())
            throw AssetError("must be a JSON object");
        std::shared_ptr<Template> original;
        Try(name, [&] { original = FindOriginal(json); });
        // If a scene's original can't be loaded, the error was reported and the scene starts from
        // an empty template.
        auto result = original ? std::make_shared<Template>(original->GetRoot()) : std::make_shared<Template>(name);
        result->name = name;
        result->GetRoot().name = name;
        FieldContext context{_assets, &result->GetRoot()};
        if (_isScene)
            context.leaveOut = [this](const std::string& mistake) { LeaveOut(mistake); };
        Fill(result->GetRoot(), json, context, 0);
        // Fields are read in the order in which the components were made, parents before their
        // children.
        for (const Pending& pending : _pending) {
            const bool isSound =
                Try(pending.object.name + ": " + pending.entry.name, [&] { ReadPending(pending, context); });
            // Only reached with a failure in a scene, as Try throws for other files. A half-read
            // component is removed; anything made that isn't a Component stays.
            if (auto* component = isSound ? nullptr : dynamic_cast<Component*>(&pending.made))
                SceneObject::DestroyImmediate(*component);
        }
        return result;
    }

private:
    // Holds only references. The objects belong to the template, the entries to the static tables,
    // and `fields` points into the JSON passed to Build, which therefore has to outlive the queue.
    struct Pending {
        const SceneObject& object;
        Object& made; // a component or transform
        const TemplateComponents::Entry& entry;
        const nlohmann::json& fields;
    };
    static constexpr int depthLimit = 64;
    static constexpr std::size_t objectLimit = 100000;
    static constexpr std::size_t bytesPerObject = 400; // parsing that much text takes as long as creating an object

    // Returns false if `read` failed and its part was skipped.
    template <class Function>
    bool Try(const std::string& place, Function read) {
        _place = place;
        try {
            read();
            return true;
        } catch (const AssetError& error) {
            LeaveOut(error.what());
            return false;
        }
    }
    void LeaveOut(const std::string& mistake) const {
        if (!_isScene)
            throw AssetError(_place + ": " + mistake);
        ReportAssetError(_path + ": " + _place + ": " + mistake);
    }

    // Returns null if the JSON names no template. The objects of the original are counted on every
    // use, because each use copies them.
    std::shared_ptr<Template> FindOriginal(const nlohmann::json& json) {
        if (!json.contains("template"))
            return nullptr;
        const std::string name = GetText(json, "template");
        auto original = std::dynamic_pointer_cast<Template>(_assets.FindAsset(name));
        if (!original)
            throw AssetError("there is no template \"" + name + "\"");
        _originals.push_back(original); // keep it loaded, as it may be needed again
        Count(original->GetRoot());
        return original;
    }

    void Charge(std::size_t objects) {
        // The sum includes everything already counted for this AssetSource: 99,990 objects and 20
        // more exceed the limit.
        if ((_assets.objectCount += objects) > objectLimit)
            throw AssetError("has too many objects");
    }

    // Counts the objects of a copied template, since nested templates can multiply them.
    void Count(const SceneObject& object) {
        Charge(1);
        for (int i = 0; i < object.GetTransform().GetChildCount(); ++i)
            Count(object.GetTransform().GetChild(i).GetObject());
    }

    void Fill(SceneObject& object, const nlohmann::json& json, const FieldContext& context, int depth) {
        // This and the depth test are outside Try, so that exceeding a limit here also ends the
        // import of a scene.
        Charge(1);
        if (depth > depthLimit)
            throw AssetError("has too many objects");
        Try(object.name, [&] {
            FieldReader read(FromJson(json), context);
            for (const auto& [key, entry] : TemplateComponents::GetTables().transforms)
                if (read.Has(key.c_str()))
                    _pending.push_back({object, entry.make(object), entry, json[key]});
            ReadObject(object, read);
            // The results are ignored: these keys are handled elsewhere, and asking for them lets
            // `read` know them before Finish.
            for (const char* const other : {"name", "template", "components", "children"})
                read.Has(other);
            read.Finish();
        });
        for (const nlohmann::json& component : GetList(object, json, "components"))
            Try(object.name, [&] { AddComponent(object, component); });
        for (const nlohmann::json& child : GetList(object, json, "children"))
            if (SceneObject* const made = AddChild(object, child))
                Fill(*made, child, context, depth + 1);
    }

    // Starts from the object's present values, so that fields missing in the JSON keep what a
    // copied template has set.
    static void ReadObject(SceneObject& object, FieldReader& read) {
        Transform& transform = object.GetTransform();
        std::int32_t layer = object.GetLayer();
        bool active = object.IsActiveSelf();
        Vector3 position = transform.GetLocalPosition(), scale = transform.GetLocalScale(),
                rotation = transform.GetLocalEulerAngles();
        read("tag", object.tag);
        read("layer", layer);
        read("active", active);
        read("position", position);
        read("scale", scale);
        if (layer >= 0 && layer <= 31)
            object.SetLayer(layer);
        else
            read.LeaveOut(AssetError("\"layer\" goes from 0 to 31"));
        object.SetActive(active);
        transform.SetLocalPosition(position);
        transform.SetLocalScale(scale);
        // The rotation is only written if the JSON has one, since a detour through Euler angles
        // could slightly change the existing one.
        if (read.Has("rotation")) {
            read("rotation", rotation);
            transform.SetLocalEulerAngles(rotation);
        }
    }

    SceneObject* AddChild(SceneObject& parent, const nlohmann::json& json) {
        const bool hasName = json.is_object() && json.contains("name") && json["name"].is_string();
        SceneObject* child = nullptr;
        Try(hasName ? json["name"].get<std::string>() : parent.name, [&] {
            if (!json.is_object())
                throw AssetError("must be a JSON object");
            const std::shared_ptr<Template> original = FindOriginal(json);
            child = original ? &SceneObject::Instantiate(*original, &parent.GetTransform())
                             : &SceneObject::Create("", &parent.GetTransform());
            // The child exists by now. If only its name is invalid, a scene reports that but still
            // gets the child and fills it.
            if (json.contains("name"))
                child->name = GetText(json, "name");
        });
        return child;
    }

    void AddComponent(SceneObject& object, const nlohmann::json& json) {
        const std::string type = json.is_object() && json.contains("type") ? GetText(json, "type") : "";
        const auto& components = TemplateComponents::GetTables().components;
        const auto entry = components.find(type);
        // In a bundle, built-in components are treated as if they didn't exist, with the same
        // message as for an unknown type.
        if (entry == components.end() || (entry->second.isBuiltIn && _assets.isBundle))
            throw AssetError("there is no component \"" + type + "\"");
        // The component is made now and its fields are read later, so that others can already
        // refer to it.
        _pending.push_back({object, entry->second.make(object), entry->second, json});
    }

    static void ReadPending(const Pending& pending, const FieldContext& context) {
        FieldReader read(FromJson(pending.fields), context);
        // "enabled" and "type" only exist for components; for a transform they aren't looked up.
        if (auto* component = dynamic_cast<Component*>(&pending.made)) {
            bool enabled = true;
            read("enabled", enabled);
            read.Has("type");
            component->SetEnabled(enabled);
        }
        pending.entry.read(pending.made, read);
        read.Finish();
    }

    // The key must exist, because `[]` on a constant JSON object doesn't allow a missing one. The
    // callers test that first.
    static std::string GetText(const nlohmann::json& json, const char* key) {
        if (!json[key].is_string())
            throw AssetError("\"" + std::string(key) + "\" must be a string");
        return json[key].get<std::string>();
    }
    const nlohmann::json& GetList(const SceneObject& object, const nlohmann::json& json, const char* key) {
        // The list is returned by reference, so the empty one has to be static. It stands for a
        // missing list and, in scenes, for a value that isn't a list.
        static const nlohmann::json none = nlohmann::json::array();
        const auto found = json.find(key);
        const bool isSound = Try(object.name, [&] {
            if (found != json.end() && !found->is_array())
                throw AssetError("\"" + std::string(key) + "\" must be a list");
        });
        return isSound && found != json.end() ? *found : none;
    }

    AssetSource& _assets;
    const std::string& _path;
    const bool _isScene;
    std::string _place; // the object or component being read, for error messages
    std::vector<Pending> _pending;
    std::vector<std::shared_ptr<Template>> _originals;
};

std::shared_ptr<Asset> ImportTemplate(const AssetFile& file) {
    // The parsed JSON is a temporary that lives until Build has returned, which is as long as the
    // queue needs it.
    return TemplateBuilder(file).Build(ParseJsonAsset(file), std::string(GetAssetShortName(file.path)));
}

nlohmann::json ParseJsonAsset(const AssetFile& file) {
    // A small compressed file can expand to any size, and needs ten times that when parsed.
    static constexpr std::size_t jsonAssetLimit = 32u << 20;
    if (file.bytes.size() > jsonAssetLimit)
        throw AssetError("is larger than 32 MB");
    try {
        // The last argument allows comments in the file.
        return nlohmann::json::parse(file.bytes, nullptr, true, true);
    } catch (const nlohmann::json::exception& error) { // `what()` contains "parse error at line 3, column 5: …"
        const std::string_view text = error.what(), line = text.substr(std::min(text.find("line "), text.size()));
        throw AssetError("is not valid JSON" +
                         std::string(line.empty() ? "" : ", in ").append(line.substr(0, line.find(':'))));
    }
}

} // namespace engine
