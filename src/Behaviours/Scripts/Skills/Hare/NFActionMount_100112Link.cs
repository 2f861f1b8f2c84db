namespace Keepfall.Game;

/// <summary>Stretches the effect "生成粒子" to the unit "目标".</summary>
[Needs("目标", "生成粒子")]
public sealed class NFActionMount_100112Link : LinkScript
{
    protected override void Follow()
    {
        if (Need<NFUnitInfo>("目标")?.unit.Live() is { } target) Aim(Need<FightEffect>("生成粒子")?.Get<EffectLink_LDGJ_fx>(), target);
    }
}
