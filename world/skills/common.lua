-- Functions shared by all skills. The build inserts this file before each script.

-- IDs of the first attacker and the first target. Those of the others follow.
ME, YOU = 256, 512

-- Bones
ROOT, HIPS, FOREHEAD, BODY, BLADE = 0, 3, 4, 5, 6

-- Animations, and groups of attack animations
IDLE, ATTACK, CHANT, CAST, GUARD, DODGE = 0, 1, 2, 3, 4, 7
SPIN, SHOOT, BASH, CHEER = 10702, 10703, 10704, 10705

-- Sounds
SWING, HIT, BOW, FIRE, WATER, STONE, WIND, LIGHT = 3001, 3002, 3003, 3004, 3005, 3006, 3007, 3008
CHEERS, MUSIC, SHIELD, BUBBLE, BITE, CRYSTAL, SNEEZE, DIZZY = 3009, 3010, 3012, 3013, 3014, 3015, 3016, 3017

function EachTarget(act)
    for i = 0, SkillGetTargetNum() do
        act(YOU + i)
    end
end

function Play(time, motion, group)
    SkillPlayMotion(time, ME, motion, group or 0)
end

function Show(time, effect, who, bone)
    SkillPlayEffectForCharaBone(time, effect, who, bone or BODY, 0, 0, 0, -1)
end

-- Plays an effect that stays with its bone until the skill ends.
function Keep(time, effect, who, bone, number)
    SkillPlayEffectForCharaBoneTrace(time, effect, who, bone or BODY, 0, 0, 0, number or 90)
end

-- Walks up to the target while the skill is being prepared.
function Approach()
    SkillMoveNearAttackPosition(0, ME, YOU)
end

-- Steps to the left, so that the attacker doesn't hide the target from a camera behind the player's shoulder.
function Aside(metres)
    metres = metres or 1
    if SkillIsEnemy(ME) == SkillIsEnemy(YOU) then
        return
    end
    SkillCharacterMoveZAxisDirection(0, ME, 0.2, -80, 5 * metres, 0)
    SkillSetGlobalPosition(1, YOU)
    SkillLookAtGlobalPosition(0.05, ME, math.deg(math.atan2(metres, SkillCalcCharactersDistance(ME, YOU))))
end

function Land(time, effect, who)
    SkillPlaySE(time, HIT, 0)
    Show(time, effect or "btl_hit", who or YOU)
    SkillPlayDamage(time, who or YOU)
end

function Retreat(time)
    SkillStartBackStep(time, ME)
    SkillPlayScriptTime(time + 0.4)
end

-- Throws an effect from the hands to the target. On arrival, the client calls SkillOnArriveEffect.
function Throw(time, effect, speed, who, number)
    SkillPlayEffectForCharaBone(time, effect, ME, BODY, 0, 0.1, 0.35, number or 1)
    SkillMoveEffectForCharaBone(time, number or 1, who or YOU, BODY, 0, 0, 0, speed)
end

function Murmur(effect)
    Aside(1.6)
    Play(0, CHANT)
    Keep(0.1, effect or "btl_charge", ME, ROOT)
end
