/*
 * Counts the unexpired layers after each countdown and keeps one speed-rate entry equal to that
 * count times the per-layer share, replaced only when the count changes.
 */
namespace Keepfall.Game;

/// <summary>Lowers the carrier's speed rate by a share for each live layer.</summary>
public class BuffState_SlowSpeed : BuffStateAction
{
    float slowSpeedRate;
    int lastCount;

    public override void Update(NFUnit parentUnit, List<BuffStateElement> buffStateElements, bool stopLogic)
    {
        if (parentUnit is not NFHarmableUnit) return;
        base.Update(parentUnit, buffStateElements, stopLogic);
        var count = 0;
        foreach (var layer in buffStateElements)
            if (layer is { RemainingTime: > 0, LiveUnit: not null }) count++;
        UpdateRate(parentUnit, count);
    }

    public void UpdateRate(NFUnit parentUnit, int currentCount)
    {
        if (currentCount == lastCount) return;
        // The removal must repeat the amount added before, so lastCount changes only afterwards:
        // going from 2 layers to 3 takes off twice the share, then adds three times.
        if (lastCount > 0) parentUnit.RemovePRateDiff(NFUnit.StatusType.SPEEDRATE, slowSpeedRate * lastCount);
        lastCount = currentCount;
        if (currentCount > 0) parentUnit.AddPRateDiff(NFUnit.StatusType.SPEEDRATE, slowSpeedRate * currentCount);
    }

    protected override void Read(NFBuff buffUnit) => slowSpeedRate = buffUnit.GetP<float>("每层减速效果");
}
