-- Two strikes, which hit or miss separately.
function SkillOnStart()
    Approach()
end

function SkillOnArriveAll()
    Aside()
    Play(0, ATTACK)
    SkillPlaySE(0.2, SWING, 0)
    Show(0.28, "btl_slash", YOU)
    SkillPlayDamageByIndex(0.32, YOU, 0)
    Play(0.5, ATTACK, BASH)
    SkillPlaySE(0.65, SWING, 0)
    SkillConfigSetEffectRotation(0, 0, 90)
    Show(0.72, "btl_slash", YOU)
    SkillPlayDamageByIndex(0.76, YOU, 1)
    Retreat(1.1)
end
