/*
 * Turns the running fight into a series of snapshots that can be subtracted from one another.
 * Watch registers the units to follow; each Sample then notes new records, drops those that are
 * gone, books health changes and stores a page. A page joins running sums, kept in one shared
 * dictionary, with the state of the moment, which goes only into the page's own copy.
 */
using System.Numerics;
using static Keepfall.Game.Measure.Kinds;

namespace Keepfall.Game;

/// <summary>Samples the state of a parade scene. Each sample is a page.</summary>
/// <param name="forward">1 when the player is on the left, else -1. Sampled positions grow towards the enemy, so that both sides can be compared.</param>
public sealed class ParadeLedger(float forward)
{
    readonly List<Actor> actors = [];
    readonly List<NFUnitInfo> living = [];
    readonly HashSet<NFUnitInfo> seen = [];
    readonly Dictionary<NFRole, int> dealt = [];
    readonly Dictionary<Measure, float> totals = [];

    public List<Page> Pages { get; } = [];

    /// <summary>Adds a unit to the samples. The values of units with the same name are summed.</summary>
    /// <param name="closely">Samples not only its health, but also its statuses, scripts and position.</param>
    public void Watch(string name, NFHarmableUnit unit, bool closely = true) => actors.Add(new(name, unit.GetInfo()!, closely) { Health = unit.hp });

    public Page Sample()
    {
        // Records that are pre-created or lack a template id fail before they enter the set, so a
        // later sample can still count them. This comes before the removal, so that a unit already
        // gone but still listed counts as made.
        foreach (var record in NFUnit.AllRecords)
            if (record is { preCreate: false, templateId: not null } && seen.Add(record)) NoteStart(record);
        living.RemoveAll(NFUnitInfoTools.CheckNoneOrDes);
        foreach (var actor in actors) NoteHealth(actor);

        // The copy keeps later samples from changing this page, so health must be booked before it
        // is taken.
        var page = new Page(new(totals), [.. living.Select(static record => (record.templateId!, record.heartPosition.XY()))]);
        foreach (var record in living) Add(page.Values, new(Alive, record.templateId!), 1);
        foreach (var actor in actors)
            if (actor.Closely && actor.Unit is { } unit) NoteState(page.Values, actor.Name, unit);
        Pages.Add(page);
        return page;
    }

    /// <summary>The classes of the scripts on a unit and below it.</summary>
    public static IEnumerable<string> ScriptsOf(NFUnit unit) =>
        from component in unit.Object.FindAllSwitchedOn<Component>()
        let name = component.GetType().Name
        where name.StartsWith("NFAct", StringComparison.OrdinalIgnoreCase) && component is not NFUnit
        select name;

    static void Add(Dictionary<Measure, float> values, Measure measure, float amount) => values[measure] = values.GetValueOrDefault(measure) + amount;

    void NoteState(Dictionary<Measure, float> values, string name, NFHarmableUnit unit)
    {
        Add(values, new(Position, name, "x"), forward * unit.Transform.Position.X);
        Add(values, new(Position, name, "y"), unit.Transform.Position.Y);
        Add(values, new(Side, name), (int?)unit.team?.type ?? 0);
        foreach (var status in StatusKind.All)
        {
            // Zero is left out below, so a missing status reads as no effect. A float that is
            // usually 1 and now 1.5 gives 0.5.
            var value = status.Default switch
            {
                bool => unit.GetStatusP<bool>(status.Type) ? 1 : 0,
                float usual => unit.GetStatusP<float>(status.Type) - usual,
                _ => Equals(unit.GetStatusP(status.Type), status.Default) ? 0 : 1,
            };
            if (value != 0) Add(values, new(Status, name, $"{status.Type}"), value);
        }
        if (unit is not NFRole hero) return;
        foreach (var script in ScriptsOf(hero)) Add(values, new(Script, script), 1);
        values[new(Energy, name)] = hero.energy;
        values[new(Anger, name)] = hero.anger;
        var cards = hero.skillInfos.Sum(static skill => skill.id);
        // The first sample sets the base. Ids 3 and 5 sum to 8; if 9 replaces 5, the page shows 4.
        // The size of the difference has no meaning.
        dealt.TryAdd(hero, cards);
        values[new(Cards, name)] = cards - dealt[hero];
        values[new(Coins, name)] = hero.skillGetCoinDic.Values.Sum();
        // The cooldown is stored as a point on the fight clock, so the difference is the time
        // left, and 0 once it has passed.
        values[new(Cooldown, name)] = Math.Max(0, (hero.GetSkillInfo(ParadeField.SparringSkill, 0)?.nowCdTime ?? 0) - QelFixedUpdateManager.time);
    }

    void NoteStart(NFUnitInfo record)
    {
        living.Add(record);
        Add(totals, new(Made, record.templateId!), 1);
        // Heroes are left out because NoteState counts their scripts afresh on each page; here the
        // scripts found at the start stay in the sums.
        if (record.unit.Live() is not ({ } unit and not NFRole)) return;
        foreach (var script in ScriptsOf(unit)) Add(totals, new(Script, script), 1);
    }

    void NoteHealth(Actor actor)
    {
        if (actor.Gone) return;
        // A unit that is gone has health 0, so its remainder is booked as harm: 100 to 60 adds 40,
        // and vanishing then adds 60 and one destruction.
        var health = Math.Max(0, actor.Unit?.hp ?? 0);
        if (health != actor.Health) Add(totals, new(health < actor.Health ? Harm : Healing, actor.Name), Math.Abs(health - actor.Health));
        actor.Health = health;
        actor.Gone = actor.Unit is null;
        if (actor.Gone) Add(totals, new(Destroyed, actor.Name), 1);
    }

    /// <param name="Units">The living ones, oldest first.</param>
    public sealed record Page(Dictionary<Measure, float> Values, (string TemplateId, Vector2 At)[] Units);

    sealed record Actor(string Name, NFUnitInfo Record, bool Closely)
    {
        public float Health;
        public bool Gone;

        public NFHarmableUnit? Unit => NFUnitInfoTools.CheckNoneOrDes(Record) ? null : Record.unit as NFHarmableUnit;
    }
}
