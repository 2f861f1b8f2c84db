namespace Keepfall.Game;

/// <summary>Each tick also seals a part of the carrier's maximum health, for good.</summary>
public sealed class BuffState_Corrosion() : DamageOverTime(intervalName: "持续扣血间隔", damageName: "持续扣血")
{
    const float CastlePartShare = .5f;

    /// <summary>Health sealed for each point of damage.</summary>
    float sealHPRate;

    protected override void Read(NFBuff buffUnit)
    {
        base.Read(buffUnit);
        sealHPRate = buffUnit.GetP<float>("上限最大倍率");
    }

    protected override void Deal(NFHarmableUnit carrier, float damage, NFUnitInfo source)
    {
        Log.Info($"伤害量 {damage} 倍率 {sealHPRate}");
        // The seal never pushes the limit below the health left after this tick.
        var seal = MathF.Min(damage * sealHPRate + carrier.SealedHp, carrier.maxHp - (carrier.hp - damage));
        NFHarmableUnit.Overrides(carrier, NFUnit.StatusType.SEALHPUPPERLIMIT)?.Clear();
        carrier.AddPConver(NFUnit.StatusType.SEALHPUPPERLIMIT, seal);
        base.Deal(carrier, carrier.tags!.HasTag("城堡插件") ? damage * CastlePartShare : damage, source);
    }
}
