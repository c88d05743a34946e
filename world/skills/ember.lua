function SkillOnStart()
    Murmur("btl_charge_fire")
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.15, FIRE, 0)
    Throw(0.2, "btl_ember", 8)
    SkillPlayScriptTime(0.9)
end

function SkillOnArriveEffect(time, number)
    SkillEndEffect(time, number)
    Land(time, "btl_burst_fire")
end
