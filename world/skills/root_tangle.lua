function SkillOnStart()
    Murmur("btl_charge_earth")
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.2, STONE, 0)
    Show(0.3, "btl_roots", YOU, ROOT)
    SkillPlayDamage(0.5, YOU)
    SkillPlayScriptTime(1.1)
end
