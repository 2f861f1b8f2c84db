using System.Collections;

namespace Keepfall.Game;

/// <summary>Changes a rate of the node's unit along a curve: a bonus while the curve is above 0, a reduction while it is below.</summary>
public sealed class NFA_BuffCurveControl : NFAction
{
    public enum StatusType { 速度 = NFUnit.StatusType.SPEEDRATE }

    [NFParam(Needed = true)] public StatusType statusType;

    /// <summary>The rate over normalized time, 0 to 1.</summary>
    [NFParam(Needed = true)] public KeyedCurve? animationCurve;

    /// <summary>Seconds.</summary>
    [NFFormula] public string? stayTime;

    float applied;

    public override void MyStart()
    {
        base.MyStart();
        RunRoutine(Follow(Evaluate(stayTime)));
    }

    public override void MyStop()
    {
        base.MyStop();
        SetRate(0);
    }

    IEnumerator Follow(float duration)
    {
        for (var left = duration; left > 0; left -= QelFixedUpdateManager.deltaTime)
        {
            SetRate(animationCurve!.At((duration - left) / duration));
            yield return null;
        }

        MyStop();
    }

    void SetRate(float rate)
    {
        var status = (NFUnit.StatusType)statusType;
        if (applied > 0) unit.RemovePRateAdd(status, applied);
        else if (applied < 0) unit.RemovePRateDiff(status, -applied);
        applied = rate;
        if (rate > 0) unit.AddPRateAdd(status, rate);
        else if (rate < 0) unit.AddPRateDiff(status, -rate);
    }
}
