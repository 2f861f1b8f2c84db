namespace Keepfall.Game;

/// <summary>Every new layer renews the whole stack, and a full stack bursts.</summary>
public sealed class BuffState_StackingPoison() : DamageOverTime
{
    float boomHarm;

    public override void AddElementChanged()
    {
        var longest = LongestTime();
        foreach (var layer in Layers)
            if (!layer.destroyed) layer.RemainingTime = longest;
    }

    public override void Update(NFUnit parentUnit, List<BuffStateElement> buffStateElements, bool stopLogic)
    {
        base.Update(parentUnit, buffStateElements, stopLogic);
        if (parentUnit is not NFHarmableUnit carrier || buffStateElements.Count < buffState.rules.MaxLayer) return;
        if (!buffStateElements.TrueForAll(static layer => layer is { destroyed: false, RemainingTime: > 0 })) return;
        Deal(carrier, boomHarm, buffStateElements[0].BuffUnitInfo);
        // Marks the layers too, so the stack bursts once however many steps the destroys take.
        MyStop([.. buffStateElements]);
    }

    protected override void Read(NFBuff buffUnit)
    {
        base.Read(buffUnit);
        boomHarm = buffUnit.GetP<float>("爆发伤害");
    }
}
