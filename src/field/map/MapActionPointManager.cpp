/*
 * Creates the action points of a map, files them in one list per kind and gives them their models.
 * The Create methods differ in list, type, model and whether the collider stays on; AddActionPoint
 * does the shared work. Init must come before those that take a model from the field resource.
 * Points are shared with other holders, so removal first destroys a point and then drops it from
 * its list.
 */
#include "field/map/MapActionPointManager.h"

#include "core/asset/IResource.h"
#include "core/const/CharacterTypes.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "field/map/MapActionPoint.h"
#include "net/message/ConnectionMessages.h"

#include <algorithm>

namespace game {
namespace {

using ActionPointModel = std::shared_ptr<IResource>;

// Relies on the order of RareClass: UltraRare and above use the last model, SuperRare the middle
// one, and the rest the first.
const ActionPointModel& GetModelByRarity(const std::array<ActionPointModel, 3>& models, RareClass rareRank) {
    return models[rareRank >= RareClass::UltraRare ? 2 : rareRank == RareClass::SuperRare ? 1 : 0];
}

void AddModel(MapActionPoint& point, const ActionPointModel& model, float rotationY, bool solid) {
    // A missing resource or one of another type leaves the point without a model, but it can still
    // be activated.
    const auto prefab = std::dynamic_pointer_cast<const engine::Template>(model ? model->GetResource() : nullptr);
    if (!prefab)
        return;
    engine::SceneObject& object = engine::SceneObject::Instantiate(*prefab);
    object.GetTransform().SetLocalPosition(point.GetPosition());
    object.GetTransform().SetLocalEulerAngles({0, rotationY, 0});
    // The object isn't tied to the scene, so it has to be removed through the point's Destroy.
    object.KeepAcrossScenes();
    point.SetModel(object);
    // Must follow SetModel, since EnableCollider does nothing without a model.
    if (!solid)
        point.EnableCollider(false);
}

std::shared_ptr<MapActionPoint> AddActionPoint(MapActionPointList& list, CharacterType type,
                                               const MapActionPointManager::Place& place, const ActionPointModel& model,
                                               RareClass rareRank = RareClass::Normal, bool solid = false) {
    auto point = std::make_shared<MapActionPoint>(place.id, type, place.position, place.name, rareRank);
    // IDs aren't checked for duplicates here. With two equal ones, GetById and RemoveById would
    // reach only the older point, so callers that may run repeatedly look the ID up first.
    list.Add(point);
    AddModel(*point, model, place.rotationY, solid);
    return point;
}

} // namespace

// Action points of one kind

void MapActionPointList::RemoveById(std::int32_t id) {
    const auto found = std::ranges::find(_actionPointList, id, &MapActionPoint::objectId);
    // An unknown ID is ignored.
    if (found == _actionPointList.end())
        return;
    (*found)->Destroy();
    _actionPointList.erase(found);
}

void MapActionPointList::RemoveAll() {
    // Clearing the list alone wouldn't remove the models of points that are still referenced
    // elsewhere.
    for (const Point& point : _actionPointList)
        point->Destroy();
    _actionPointList.clear();
}

MapActionPointList::Point MapActionPointList::GetById(std::int32_t id) const {
    const auto found = std::ranges::find(_actionPointList, id, &MapActionPoint::objectId);
    return found != _actionPointList.end() ? *found : nullptr;
}

void MapActionPointList::SetActiveAll(bool active) {
    // Uses the hidden state rather than the active one, so a point that was inactive before stays
    // invisible when the others return.
    for (const Point& point : _actionPointList)
        point->SetHidden(!active);
}

// Action points of the whole map

void MapActionPointManager::Clear() {
    // Includes the furniture's points, unlike SetActiveAll.
    for (MapActionPointList* list : GetLists())
        list->RemoveAll();
}

void MapActionPointManager::SetActiveAll(bool active) {
    for (MapActionPointList* list : GetLists())
        if (list != &actionGimmicks)
            list->SetActiveAll(active);
}

MapActionPointManager::Point MapActionPointManager::CreateHarvest(const Place& place, RareClass rareRank) {
    return AddActionPoint(harvests, CharacterType::Harvest, place,
                          GetModelByRarity(_fieldResource->harvestResources, rareRank), rareRank);
}

// Takes a point that was created elsewhere, which mustn't be null. It has no rotation to offer, so
// the model gets 0 degrees.
void MapActionPointManager::CreateHarvest(const Point& point) {
    harvests.Add(point);
    AddModel(*point, GetModelByRarity(_fieldResource->harvestResources, point->GetRareRank()), 0, false);
}

MapActionPointManager::Point MapActionPointManager::CreateTreasure(const Place& place, RareClass rareRank) {
    return AddActionPoint(treasures, CharacterType::Treasure, place,
                          GetModelByRarity(_fieldResource->treasureResources, rareRank), rareRank, true);
}

// Looks like an ordinary treasure and is solid too, but has its own list and type, so using it
// leads to the field's reward scene instead of a trade request.
MapActionPointManager::Point MapActionPointManager::CreateTreasureHunt(const Place& place, RareClass rareRank) {
    return AddActionPoint(treasureHunts, CharacterType::TreasureHunt, place,
                          GetModelByRarity(_fieldResource->treasureResources, rareRank), rareRank, true);
}

// Shares the treasure models, but its collider is switched off.
MapActionPointManager::Point MapActionPointManager::CreateDropChest(const Place& place, RareClass rareRank) {
    return AddActionPoint(dropChests, CharacterType::DropChest, place,
                          GetModelByRarity(_fieldResource->treasureResources, rareRank), rareRank);
}

MapActionPointManager::Point MapActionPointManager::CreateActionEvent(const Place& place) {
    return AddActionPoint(actionEvents, CharacterType::ActionEvent, place, _fieldResource->actionEventResource);
}

// An invisible spot gets no model, yet it can be used like a visible one.
MapActionPointManager::Point MapActionPointManager::CreateFishing(const Place& place, bool visible) {
    return AddActionPoint(fishings, CharacterType::Fishing, place, visible ? _fieldResource->fishingResource : nullptr);
}

MapActionPointManager::Point MapActionPointManager::CreateMiningEvent(const Place& place, bool visible) {
    return AddActionPoint(miningEvents, CharacterType::Mining, place,
                          visible ? _fieldResource->miningResource : nullptr);
}

// The only Create method that doesn't need the field resource.
MapActionPointManager::Point MapActionPointManager::CreateActionGimmick(const Place& place) {
    return AddActionPoint(actionGimmicks, CharacterType::HousingGimmick, place, nullptr);
}

} // namespace game
