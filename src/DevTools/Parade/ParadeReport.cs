using System.Numerics;
using static Keepfall.Game.Measure.Kinds;

namespace Keepfall.Game;

/// <summary>The effects of an entry: the differences between its scene and the same scene without it.</summary>
public sealed class ParadeReport(ParadeAct act)
{
    /// <summary>Seconds without a change after which a scene ends, when none of the entry's units is left and when some are.</summary>
    const float ShortLull = 1.5f, LongLull = 9;

    readonly Dictionary<Measure, float> differences = [];
    Dictionary<Measure, float> latest = [];
    int lastNews;
    bool hasLivingUnits;

    /// <summary>Its aim is the one that was used.</summary>
    public ParadeAct Act { get; } = act;

    /// <summary>Template ids of the units that it made.</summary>
    public List<string> Units { get; } = [];

    /// <summary>Classes of the scripts on them, and of those that it put on a hero.</summary>
    public List<string> Scripts { get; } = [];

    public int Errors { get; set; }

    /// <summary>Measures whose values at the scene's end differ when it is played from the other side, such as "harm enemy hero 96, 48".</summary>
    public List<string> Differs { get; } = [];

    /// <summary>For each page, the place of interest in the world, which pictures show.</summary>
    public List<Vector2> Focus { get; } = [];

    /// <summary>The pages on which a new kind of unit or effect appeared.</summary>
    public List<int> Premieres { get; } = [];

    /// <summary>The last page on which one of its units lived or something happened.</summary>
    public int LastSeen { get; private set; }

    public float Seconds => Focus.Count * ParadeScene.Beat;

    /// <summary>Nothing has changed for so long that nothing more is expected.</summary>
    public bool IsOver => (Focus.Count - lastNews) * ParadeScene.Beat > (hasLivingUnits ? LongLull : ShortLull);

    /// <summary>Lines such as "harm enemy hero +96"; a negative harm was prevented. The anger of a hero whose harm differs is left out.</summary>
    public List<string> Did =>
    [
        .. from entry in differences
           where entry.Key.Kind is not (Made or Alive or Script) && Math.Abs(entry.Value) > entry.Key.Threshold
           where entry.Key.Kind != Anger || !differences.ContainsKey(new(Harm, entry.Key.Of))
           orderby entry.Key.Kind, entry.Key.Of, entry.Key.Detail
           select entry.Key.Kind is Cards or Side ? $"{entry.Key} changed" : FormattableString.Invariant($"{entry.Key} {entry.Value:+0.##;-0.##}"),
    ];

    /// <param name="stage">The place of interest while the entry has no unit of its own.</param>
    public void Add(ParadeLedger.Page page, ParadeLedger.Page control, Vector2 stage)
    {
        Dictionary<Measure, float> now = [];
        foreach (var measure in page.Values.Keys.Union(control.Values.Keys))
        {
            if (measure.Kind is Status or Position or Side && !(Has(page, measure.Of) && Has(control, measure.Of))) continue;
            var difference = page.Values.GetValueOrDefault(measure) - control.Values.GetValueOrDefault(measure);
            if (Math.Abs(difference) > measure.Threshold) now[measure] = difference;
        }
        foreach (var measure in now.Keys.Union(latest.Keys)) Note(measure, now.GetValueOrDefault(measure));
        latest = now;

        var own = Array.FindAll(page.Units, unit => now.GetValueOrDefault(new(Alive, unit.TemplateId)) > 0 && Units.Contains(unit.TemplateId));
        hasLivingUnits = own.Length > 0;
        if (hasLivingUnits || lastNews == Focus.Count) LastSeen = Focus.Count;
        // Kinds that the control scene has too, such as more of the same arrows, are only looked at when there are no others.
        var leading = own.OrderBy(unit => control.Values.ContainsKey(new(Made, unit.TemplateId)) ? -1 : Units.IndexOf(unit.TemplateId));
        Focus.Add(hasLivingUnits ? leading.Last().At : Units.Count > 0 && Focus.Count > 0 ? Focus[^1] : stage);
    }

    /// <param name="page">The last one of the scene.</param>
    /// <param name="other">The same page from the other side.</param>
    public void Compare(ParadeLedger.Page page, ParadeLedger.Page other) => Differs.AddRange(
        from measure in page.Values.Keys.Union(other.Values.Keys)
        where measure.Kind != Side
        let values = (Here: page.Values.GetValueOrDefault(measure), There: other.Values.GetValueOrDefault(measure))
        where Math.Abs(values.Here - values.There) > measure.Threshold
        select FormattableString.Invariant($"{measure} {values.Here:0.##}, {values.There:0.##}"));

    static bool Has(ParadeLedger.Page page, string actor) => page.Values.ContainsKey(new(Side, actor));

    void Note(Measure measure, float difference)
    {
        var known = differences.TryGetValue(measure, out var before);
        if (measure.IsTotal || Math.Abs(difference) > Math.Abs(before)) differences[measure] = difference;
        var changed = Math.Abs(difference - latest.GetValueOrDefault(measure)) > measure.Threshold;
        if (changed && (measure.IsTotal || measure.Kind == Status)) lastNews = Focus.Count;
        if (difference <= 0) return;
        var names = measure.Kind switch { Made => Units, Script => Scripts, _ => null };
        if (names?.Contains(measure.Of) == false) names.Add(measure.Of);
        if (!known && measure.Kind is (Made or Harm or Healing or Destroyed) && !Premieres.Contains(Focus.Count)) Premieres.Add(Focus.Count);
    }
}
