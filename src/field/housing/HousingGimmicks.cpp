/*
 * Makes the objects of a room usable: furniture can be opened or used for actions, and portals
 * lead to other rooms or out of the house. CreateRoomGimmicks goes through the blocks, looks up
 * their master data and registers action points and triggers with the field's managers. Furniture
 * is registered under an ID computed from the block's cell, and DestroyRoomGimmicks computes it
 * again to find the entries, so it must run before blocks are moved or removed. Positions are
 * taken once, from where the objects stand at that time, so the blocks have to be loaded and
 * fallen first.
 */
#include "app/GlobalData.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/asset/IResource.h"
#include "core/const/SceneConstants.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/rules/housing/HousingUtility.h"
#include "data/text/FieldMessageResource.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Template.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/housing/HousingManager.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/map/MapObjectResource.h"
#include "field/map/MapTriggers.h"
#include "field/map/TriggerManager.h"

#include <cmath>

// Interactive objects of a room: furniture that opens, seats, and portals.

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;
using Housing = HousingUtility;

// Turns around the origin, so it is meant for offsets from a block, before the block's position is
// added.
Vector3 TurnAround(Vector3 position, float angle) { return Quaternion::Euler({0, angle, 0}) * position; }

} // namespace

void HousingManager::CreateRoomGimmicks(FieldMain& field) {
    if (IsVisitMode())
        for (const auto& block : _housingData.instancedBlockList) {
            // The cell tells apart several objects of the same type, which share one master ID.
            const std::int32_t id = Housing::GridPositionToGimmickId(block->GetGridPos());
            CreateBlockGimmick(*block, id, field);
            CreateBlockTrigger(*block, id, field);
        }
    // This also runs in the editor, where portals are visible although furniture cannot be used.
    CreateRoomTriggers(field);
}

void HousingManager::DestroyRoomGimmicks(FieldMain& field) {
    for (const auto& block : _housingData.instancedBlockList)
        DestroyBlockGimmick(*block, Housing::GridPositionToGimmickId(block->GetGridPos()), field);
}

// Portals

void HousingManager::CreateRoomTriggers(FieldMain& field) {
    // Indexed by the slot of the portal that the player leaves through. Whoever goes out by the
    // east portal arrives at the west portal of the next room.
    constexpr std::int32_t opposite[] = {Housing::WARP_POINT_WEST_OBJECT_ID, Housing::WARP_POINT_EAST_OBJECT_ID,
                                         Housing::WARP_POINT_NORTH_OBJECT_ID, Housing::WARP_POINT_SOUTH_OBJECT_ID};
    for (const auto& block : _housingData.instancedBlockList) {
        const std::int32_t id = block->GetMasterData().id;
        if (!Housing::IsWarpPointObject(id))
            continue;
        // Portal IDs start at 1, so ID 3 uses slot 2. Other objects must have been skipped by now,
        // as their IDs could lie outside of the four slots.
        const auto slot = static_cast<std::size_t>(id) - 1;
        const std::int32_t next = _housingData.nextRoomIds[slot];
        // The south side of the entrance room has no room behind it, which makes it the way out of
        // the house. Elsewhere, a portal that leads nowhere is shown in the editor but gets no
        // trigger during a visit.
        if (next == 0 && _housingData.isEntrance && id == Housing::WARP_POINT_SOUTH_OBJECT_ID)
            CreatePortal(*block, 0, 0, true, field);
        else if (next != 0 || !IsVisitMode())
            CreatePortal(*block, next, opposite[slot], false, field);
    }
}

void HousingManager::CreatePortal(HousingBlock& block, std::int32_t nextRoomId, std::int32_t portalId, bool isWayOut,
                                  FieldMain& field) const {
    const FieldResource& resources = *GlobalData::fieldResource;
    const std::shared_ptr<IResource>& effect =
        isWayOut ? resources.housingWarp2EffectResource : resources.housingWarpEffectResource;
    const auto prefab = std::dynamic_pointer_cast<const engine::Template>(effect ? effect->GetResource() : nullptr);
    // In the editor, the block keeps the effect itself, so that it follows when the portal is
    // moved. During a visit, the effect is handed to the trigger instead.
    if (!IsVisitMode())
        return block.ShowPortal(prefab.get());
    // A way out is given the owner ID 0, and CreateRoomTriggers passes 0 for its room and portal
    // as well.
    auto trigger =
        std::make_unique<HousingWarpTrigger>(field, isWayOut ? 0 : _housingData.ownerCharacterId, nextRoomId, portalId);
    // HousingManager::CalcEnterPosition may put an arriving player in front of the portal, at a
    // distance of 1.5. If this radius grew far enough to include that point, the player would
    // appear inside of the trigger.
    constexpr float reach = 0.6f;
    trigger->SetRadius(reach);
    trigger->SetPosition(block.CalcEffectPosition());
    trigger->SetEffect(prefab.get(), block.CalcEffectPosition(), Housing::CalcAngle(block.GetRotY()), Vector3::One());
    field.fieldContext.triggerManager->Add(std::move(trigger));
}

// Furniture

void HousingManager::CreateBlockGimmick(const HousingBlock& block, std::int32_t targetId, FieldMain& field) const {
    const FieldContext& context = field.fieldContext;
    const MapGimmickData* const row =
        context.mapObjectResource->masterGimmickData.GetById(block.GetMasterData().gimmickId);
    // The lookup by targetId keeps a second call from adding another gimmick for the same cell.
    MapActionPointManager& points = *context.actionPointManager;
    if (!row || !row->HasFlag(MapGimmickFlag::OpenCloseGimmick) || points.actionGimmicks.GetById(targetId))
        return;
    const auto point =
        points.CreateActionGimmick({targetId, row->position + block.CalcActivatedWorldPosition(), 0,
                                    context.messageResource->displayNameMessage.GetMessage(row->nameId)});
    // The point is created even if the object has no model to open.
    if (engine::SceneObject* const model = block.GetModel())
        point->SetModel(*model);
}

void HousingManager::CreateBlockTrigger(const HousingBlock& block, std::int32_t targetId, FieldMain& field) const {
    const FieldContext& context = field.fieldContext;
    const MapObjectResource& objects = *context.mapObjectResource;
    const MapTriggerData* const row = objects.masterTriggerData.GetById(block.GetMasterData().triggerId);
    // Depending on the start type, the row becomes either a trigger that reacts to approach, with
    // one action, or an action point with one action each for leader and partner.
    if (!row || row->triggerType != MapTriggerType::CharacterActionEvent)
        return;
    // The position after the fall, so that the action matches the height at which the furniture
    // came to rest.
    const Vector3 offset = block.CalcActivatedWorldPosition();
    const float angle = Housing::CalcAngle(block.GetRotY());
    const Vector3 position = offset + TurnAround(row->position, angle);
    const float bodySize = field.leaderCharacter->GetBodySizeAtScale();
    // Omit actions that would end inside of a wall.
    const auto getAction = [&](std::int32_t id) -> std::optional<MapActionEventData> {
        const MapActionEventData* const action = objects.masterActionEventData.GetById(id);
        if (!action)
            return std::nullopt;
        // Master rows are relative to the furniture, but the collision check needs the place in
        // the room, so the row is converted first.
        const MapActionEventData here = CopyWithOffset(*action, offset, angle);
        return CheckActionEventCollision(here, bodySize) ? std::nullopt : std::optional(here);
    };
    if (row->triggerStartType == MapTriggerStartType::Approach) {
        const auto action = getAction(row->actorId);
        if (!action || context.triggerManager->GetByIdWithType(targetId, row->triggerType))
            return;
        auto trigger = std::make_unique<CharacterActionEventTrigger>(field, *action);
        trigger->SetTriggerId(targetId);
        trigger->SetPosition(position);
        const Vector3 radius = row->radius;
        // The radius is given for the unrotated object. An odd number of quarter turns swaps its X
        // and Z axes: {1, 2, 3} becomes {3, 2, 1}, while a half turn changes nothing.
        trigger->SetRadius(block.GetRotY() & 1 ? Vector3{radius.z, radius.y, radius.x} : radius);
        context.triggerManager->Add(std::move(trigger));
        return;
    }
    MapActionPointManager& points = *context.actionPointManager;
    const auto leader = getAction(row->leaderActionId), partner = getAction(row->partnerActionId);
    // Both actions must be possible. If only one of them would end in a wall, there is no action
    // point at all.
    if (!leader || !partner || points.actionEvents.GetById(targetId))
        return;
    const auto point = points.CreateActionEvent(
        {targetId, position, 0, context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ACTION_EVENT)});
    point->SetLeaderActionEventData(&*leader);
    point->SetPartnerActionEventData(&*partner);
    point->SetField(field);
}

MapActionEventData HousingManager::CopyWithOffset(const MapActionEventData& row, Vector3 offset, float angle) {
    // The row is shared master data, so the offset goes into a copy. Each point is turned first
    // and moved second; the other way round, the block's own position would be turned as well.
    MapActionEventData copy = row;
    for (Vector3* const position : {&copy.startPosition, &copy.actionPosition, &copy.endPosition})
        *position = offset + TurnAround(*position, angle);
    copy.startRotationY += angle;
    return copy;
}

bool HousingManager::CheckActionEventCollision(const MapActionEventData& row, float bodySize) const {
    // Rows with actionHere set are accepted without looking at their end position.
    if (row.actionHere)
        return false;
    const HousingGridPosition cells(_housingData.roomSize);
    const Vector3& end = row.endPosition;
    // The limit is half of the room, less the body size. With 10 cells, a grid distance of 1 and a
    // body size of 0.3, an end position beyond 4.7 on either side of zero is outside.
    const auto isOutside = [=](float at, std::int32_t count) {
        return std::abs(at) > static_cast<float>(count) * Housing::GRID_DISTANCE / 2 - bodySize;
    };
    constexpr Vector3 body{0.29f, 1.04f, 0.29f}, middle{0, 1.07f, 0};
    constexpr float rounding = 0.01f; // a fallen object may lie slightly below the floor, by the error of the ray cast
    // True means that the action is blocked. The comparisons come first, so the physics query runs
    // only for end positions within the room.
    return end.y < -rounding || isOutside(end.x, cells.X) || isOutside(end.z, cells.Z) ||
           engine::Physics::OverlapsBox(end + middle, body, Quaternion::Euler({0, row.startRotationY, 0}),
                                        LayerNumber::GroundMask | LayerNumber::WallMask |
                                            LayerNumber::CharacterWallMask | LayerNumber::GimmickMask);
}

void HousingManager::DestroyBlockGimmick(const HousingBlock& block, std::int32_t targetId, FieldMain& field) {
    const FieldContext& context = field.fieldContext;
    MapActionPointManager& points = *context.actionPointManager;
    if (const auto gimmick = points.actionGimmicks.GetById(targetId)) {
        // This comes before ReleaseModel, while the gimmick still has its model. The model itself
        // belongs to the block.
        if (gimmick->IsOpened())
            gimmick->OnActivate();
        gimmick->ReleaseModel();
        points.actionGimmicks.RemoveById(targetId);
    }
    const HousingObjectData& object = block.GetMasterData();
    if (object.triggerId == 0)
        return;
    // CreateBlockTrigger registers either an action point or a trigger. Which one it was is not
    // recorded, so the ID is removed from both.
    points.actionEvents.RemoveById(targetId);
    context.triggerManager->RemoveByIdWithType(targetId, MapTriggerType::CharacterActionEvent);
}

} // namespace game
