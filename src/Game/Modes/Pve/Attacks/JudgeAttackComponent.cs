namespace Keepfall.Game;

/// <summary>When a monster begins and ends its attacks of each kind.</summary>
public sealed class JudgeAttackComponent : TSComponent
{
    /// <summary>An attack with its conditions.</summary>
    public sealed record Entry(PlayAnimBaseInfo Action, StartAttackConditionInfo Start, StopAttackConditionInfo Stop)
    {
        /// <summary>The attack is repeated until its stop condition is met.</summary>
        public bool CanAttack;

        /// <summary>An attack is on, or asked for.</summary>
        public bool Started;
    }

    public readonly List<Entry> Entries = [];

    /// <summary>An attack is still on, which a dead monster waits for.</summary>
    public bool IsAttacking
    {
        get
        {
            foreach (var entry in Entries)
                if (entry.Started || entry.CanAttack) return true;
            return false;
        }
    }

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        Entries.Clear();
    }

    public override void Close()
    {
        base.Close();
        Entries.Clear();
    }

    /// <summary>Adds attacks with their conditions, which lie in two texts with an entry for each, separated by |.</summary>
    public void Add(IReadOnlyList<PlayAnimBaseInfo> actions, string starts, string stops, SelfStatisticalComponent statistics)
    {
        var (start, stop) = (starts.Split('|'), stops.Split('|'));
        for (var i = 0; i < actions.Count; i++) Entries.Add(new(actions[i], new(start[i], statistics), new(stop[i])));
    }

    /// <summary>An attack begins.</summary>
    public void SetAttackStart(PlayAnimBaseInfo action)
    {
        foreach (var entry in Entries)
        {
            if (entry.Action == action) entry.Stop.Begin();
            else if (entry.Started && entry.Action.conditionClassType == action.conditionClassType) entry.Stop.OtherBegins();
        }
    }

    /// <summary>An attack is over.</summary>
    public void SetAttackEnd(PlayAnimBaseInfo action)
    {
        foreach (var entry in Entries)
        {
            if (entry.Action != action) continue;
            entry.Started = false;
            entry.Stop.Count();
            EndIfMet(entry);
        }
    }

    public static void EndIfMet(Entry entry)
    {
        if (!entry.CanAttack || !entry.Stop.IsMet) return;
        entry.CanAttack = false;
        entry.Stop.Reset();
        entry.Start.Reset();
    }

    /// <summary>Drops the attacks of a monster that has died.</summary>
    public void Stop()
    {
        foreach (var entry in Entries) entry.Started = entry.CanAttack = false;
    }
}
