function SkillOnStart()
    Murmur("btl_charge_earth")
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.2, CRYSTAL, 0)
    SkillPlayEffectForPresetPosition(0.2, "btl_crystals", 1, -1)
    EachTarget(function(who)
        Land(0.7, "btl_burst_water", who)
    end)
    SkillCameraPlayShake(0.7, 0.5, 0.1, 3, 0.1, 3, false, true)
    SkillPlayScriptTime(1.6)
end
