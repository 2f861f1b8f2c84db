namespace Keepfall.Game;

/// <summary>When a monster begins and ends its attacks of each kind.</summary>
public sealed class JudgeAttackComponent : TSComponent
{
    /// <summary>An attack with its conditions.</summary>
    public sealed class Entry(PlayAnimBaseInfo action, StartAttackConditionInfo start, StopAttackConditionInfo? stop)
    {
        public PlayAnimBaseInfo Action => action;
        public StartAttackConditionInfo Start => start;

        /// <summary>Without one an attack never ends its phase.</summary>
        public StopAttackConditionInfo? Stop => stop;

        /// <summary>The attack is repeated until its stop condition is met.</summary>
        public bool CanAttack;
    }

    public readonly List<Entry> Entries = [];

    /// <summary>The attacks that are on or asked for, in the order in which they began.</summary>
    public readonly List<Entry> Started = [];

    /// <summary>An attack is still on, which a dead monster waits for.</summary>
    public bool IsAttacking => Started.Count > 0 || Entries.Exists(static entry => entry.CanAttack);

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        Clear();
    }

    public override void Close()
    {
        base.Close();
        Clear();
    }

    /// <summary>Adds attacks with their conditions, which lie in two texts with an entry for each, separated by |.</summary>
    public void Add(IReadOnlyList<PlayAnimBaseInfo> actions, string starts, string stops, SelfStatisticalComponent statistics)
    {
        var (start, stop) = (starts.Split('|'), stops.Split('|', StringSplitOptions.RemoveEmptyEntries));
        foreach (var action in actions)
            Entries.Add(new(action, new(start[action.index], statistics), action.index < stop.Length ? new(stop[action.index]) : null));
    }

    /// <summary>An attack begins.</summary>
    public void SetAttackStart(PlayAnimBaseInfo action)
    {
        foreach (var entry in Started)
        {
            if (entry.Action == action) entry.Stop?.Begin();
            else if (entry.Action.conditionClassType == action.conditionClassType) entry.Stop?.OtherBegins();
        }
    }

    /// <summary>An attack is over.</summary>
    public void SetAttackEnd(PlayAnimBaseInfo action)
    {
        if (Started.Find(entry => entry.Action == action) is not { } ended) return;
        Started.Remove(ended);
        ended.Stop?.Count();
        EndIfMet(ended);
    }

    public static void EndIfMet(Entry entry)
    {
        if (!entry.CanAttack || entry.Stop is not { IsMet: true } stop) return;
        entry.CanAttack = false;
        stop.Reset();
        entry.Start.Reset();
    }

    /// <summary>Drops the attacks of a monster that has died.</summary>
    public void Stop()
    {
        Started.Clear();
        foreach (var entry in Entries) entry.CanAttack = false;
    }

    void Clear()
    {
        Entries.Clear();
        Started.Clear();
    }
}
