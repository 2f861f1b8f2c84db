namespace Keepfall.Game;

/// <summary>The weakening arrow: each layer boosts the first few hits of one cast.</summary>
public sealed class BuffState_40011 : HarmBoost
{
    float maxTriggerCount;

    /// <summary>Seconds from a layer's first hit to its end.</summary>
    float maxTriggerTime;

    protected override void Read(NFBuff buffUnit)
    {
        base.Read(buffUnit);
        maxTriggerCount = buffUnit.GetP<float>("最大触发数量");
        maxTriggerTime = buffUnit.GetP<float>("持续最大间隔");
    }

    protected override bool IsOver(Hook hook) => QelFixedUpdateManager.time >= hook.StartTime + maxTriggerTime;

    protected override bool Accepts(Hook hook, NFHarmEvent harm)
    {
        if (harm.tags.HasTag("小持续伤害")) return false;
        var cast = harm.from!.createUnitParam?.createIndex;
        hook.StartTime ??= QelFixedUpdateManager.time;
        hook.CreateIndex ??= cast;
        if (IsOver(hook) || hook.CreateIndex != cast || hook.Boosts >= maxTriggerCount) return false;
        hook.Boosts++;
        return true;
    }
}
