namespace Keepfall.Game;

/// <summary>One layer of a buff state. It lives as long as its buff unit.</summary>
public sealed class BuffStateElement(NFUnitInfo buffUnitInfo, float remainingTime)
{
    public readonly NFUnitInfo BuffUnitInfo = buffUnitInfo;

    /// <summary>Seconds of fight time; below 0 the layer expires.</summary>
    public float RemainingTime = remainingTime;

    /// <summary>A destroy event for its buff unit has been sent, and may still be on its way through the relay.</summary>
    public bool destroyed;

    /// <summary>Null once the buff unit has stopped.</summary>
    public NFUnit? LiveUnit => NFUnitInfoTools.CheckNoneOrDes(BuffUnitInfo) ? null : BuffUnitInfo.unit;

    public void DestroyUnit()
    {
        destroyed = true;
        if (LiveUnit is { } buff) BuffStateManager.DestroyBuff(buff);
    }

    public override string ToString() => $"RemainingTime:{RemainingTime},Destroyed:{destroyed}    {BuffUnitInfo}";
}
