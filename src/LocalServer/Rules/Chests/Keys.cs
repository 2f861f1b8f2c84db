namespace Keepfall.LocalServer;

/// <summary>The keys that open chests. One comes back every "key_time" seconds up to "max_key_num"; prizes may exceed that.</summary>
[SavedAs("keys")]
public sealed class Keys : PlayerRecord
{
    public int Count { get; private set; }

    /// <summary>Unix seconds from which the next key is counted. It never moves back, so a clock that does pays nothing twice.</summary>
    [UnixSeconds] public long Since { get; private set; }

    /// <summary>0 when no key is missing.</summary>
    public int SecondsToNext => Count >= Most ? 0 : (int)Math.Min(Since + Period - Now, Period);

    static int Most => Tables.Parameters.Int("max_key_num");

    static int Period => Tables.Parameters.Int("key_time");

    long Now => Player.Now.ToUnixTimeSeconds();

    /// <summary>For <see cref="KeyKind"/>; rules go through the inventory.</summary>
    internal void Change(int by)
    {
        // Time doesn't count while the keys are full.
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
