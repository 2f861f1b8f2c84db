namespace Keepfall.Game;

/// <summary>Stops units for a while, also when whoever froze them is gone. Being hit again only makes it last longer.</summary>
sealed class Frost(string? shell, string? shards)
{
    /// <summary>Fight times at which the frozen units thaw.</summary>
    readonly Dictionary<NFUnitInfo, float> thawTimes = [];

    public void Freeze(NFUnit target, float seconds)
    {
        var record = target.GetInfo()!;
        var isFrozen = thawTimes.ContainsKey(record);
        thawTimes[record] = QelFixedUpdateManager.time + seconds;
        if (!isFrozen) NFFight.current!.StartQelTask(StayFrozen(target, record));
    }

    System.Collections.IEnumerator StayFrozen(NFUnit frozen, NFUnitInfo record)
    {
        var (life, ice) = (frozen.Life, Links.Mark(frozen, shell));
        frozen.AddPConver(NFUnit.StatusType.STOPLOGIC, true);
        while (life.Alive && QelFixedUpdateManager.time < thawTimes[record]) yield return null;
        thawTimes.Remove(record);
        if (life.Alive)
        {
            frozen.RemovePConver(NFUnit.StatusType.STOPLOGIC, true);
            ice.Value?.MyStop();
        }
        Links.Play(shards, record.heartPosition);
    }
}
