namespace Keepfall.LocalServer;

/// <summary>
/// Something that comes back with time, such as stamina: a point every so many seconds up to a maximum, which prizes and purchases may exceed.
/// </summary>
public abstract class Refill : PlayerRecord
{
    public int Count { get; private set; }

    /// <summary>Unix seconds from which the next point is counted. It never moves back, so a clock that does pays nothing twice.</summary>
    [UnixSeconds] public long Since { get; private set; }

    /// <summary>0 when no point is missing.</summary>
    public int SecondsToNext => Count >= Most ? 0 : (int)Math.Min(Since + Period - Now, Period);

    protected abstract int Most { get; }

    /// <summary>Seconds for a point.</summary>
    protected abstract int Period { get; }

    long Now => Player.Now.ToUnixTimeSeconds();

    /// <summary>For <see cref="RefillKind{T}"/>; rules go through the inventory.</summary>
    internal void Change(int by)
    {
        // Time doesn't count while it is full.
        if (Count >= Most) Since = Math.Max(Since, Now);
        Count = checked(Count + by);
    }

    protected override void Begin() => Count = Most;

    protected override void CatchUp()
    {
        var periods = (Now - Since) / Period;
        if (Count >= Most || periods <= 0) return;
        Count = (int)Math.Min(Most, Count + periods);
        Since += periods * Period;
    }
}
