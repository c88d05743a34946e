function SkillOnStart()
    SkillMoveFarAttackPosition(0, ME, YOU)
end

function SkillOnArriveAll()
    Aside(1.6)
    Play(0, ATTACK, SHOOT)
    SkillPlaySE(0.62, BOW, 0)
    Throw(0.68, "btl_arrow", 16)
    SkillPlayScriptTime(1.2)
end

function SkillOnArriveEffect(time, number)
    SkillEndEffect(time, number)
    Land(time, "btl_shadow")
end
