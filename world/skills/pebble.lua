function SkillOnStart()
    Murmur("btl_charge_earth")
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.15, STONE, 0)
    Throw(0.2, "btl_pebble", 9)
    SkillPlayScriptTime(0.9)
end

function SkillOnArriveEffect(time, number)
    SkillEndEffect(time, number)
    Land(time, "btl_burst_earth")
end
