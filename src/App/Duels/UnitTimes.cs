using System.Text.Json.Serialization;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Duels;

/// <summary>Notes from when to when each unit of a fight is there on one client.</summary>
sealed class UnitTimes
{
    readonly Dictionary<NFUnitInfo, Span> found = [];

    /// <summary>Runs after each step of the fight. A client that comes later has all earlier steps in one frame, which counts for nothing.</summary>
    public void Note()
    {
        // A raid's steps go on for a moment after its end.
        if (ZUserData.instance is { isQuickly: true } || NFFight.current is not { fightEnd: false }) return;
        var now = QelFixedUpdateManager.time;
        foreach (var record in NFUnit.AllRecords)
            if (IsThere(record)) found[record] = found.TryGetValue(record, out var span) ? span with { To = now } : new(now, now);
    }

    /// <summary>Hands out the times by the units' names, and begins anew.</summary>
    public Dictionary<string, Span> Take()
    {
        var times = found.ToDictionary(static unit => unit.Key.ToString(), static unit => unit.Value);
        found.Clear();
        return times;
    }

    /// <summary>The units that one client kept longer than the other, or alone, while both saw the fight.</summary>
    /// <param name="longest">Seconds for which a unit may be there on only one of them.</param>
    public static IEnumerable<string> Ghosts(Dictionary<string, Span> one, Dictionary<string, Span> other, float longest)
    {
        var common = Whole(one).And(Whole(other));
        foreach (var name in one.Keys.Union(other.Keys))
        {
            var (ours, theirs) = (one.GetValueOrDefault(name).And(common), other.GetValueOrDefault(name).And(common));
            var both = ours.And(theirs);
            if (Math.Max(ours.Length, theirs.Length) > both.Length + longest) yield return $"{name}: {ours} / {theirs}";
        }

        static Span Whole(Dictionary<string, Span> units) => new(units.Values.Min(static unit => unit.From), units.Values.Max(static unit => unit.To));
    }

    /// <summary>A buff without its carrier does nothing.</summary>
    static bool IsThere(NFUnitInfo record) => record is { destroyed: false, preCreate: false }
        && record.unit.Live() is { Active: true } and not NFBuff { addToUnitInfo: { destroyed: true } };

    /// <summary>Seconds of fight time.</summary>
    public readonly record struct Span(float From, float To)
    {
        [JsonIgnore]
        public float Length => MathF.Max(0, To - From);

        public Span And(Span other) => new(MathF.Max(From, other.From), MathF.Min(To, other.To));

        public override string ToString() => Length == 0 ? "never" : $"{From:0} to {To:0} s";
    }
}
