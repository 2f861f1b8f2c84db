namespace Keepfall.Game;

/// <summary>A monster or an asset: it costs stamina, pays, and counts for the waystone of its region.</summary>
public abstract class PveFind : PveItemBase
{
    public int costTiLi;

    /// <summary>Of an asset the prizes, of a monster its row of "pve_map_prize".</summary>
    public string prize = "";

    public string godId = "";

    /// <summary>Seconds until it comes back; 0 for never.</summary>
    public int flushTime;

    /// <summary>Points for the region.</summary>
    public int godRate;

    public override void CloneFrom(PvePosBase target)
    {
        base.CloneFrom(target);
        if (target is not PveFind find) return;
        (costTiLi, prize, godId, flushTime, godRate) = (find.costTiLi, find.prize, find.godId, find.flushTime, find.godRate);
    }
}
