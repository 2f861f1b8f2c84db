using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>
/// Casts a skill, starts a machine or awakens a hero in the parade's fight, interrupts it at a random moment, lets it run out and reports what it
/// left behind.
/// </summary>
public sealed class Interruption
{
    /// <summary>Seconds after the cast within which the mishap happens.</summary>
    const float LatestMishap = 10;

    /// <summary>Seconds that a skill's units may take to end, and that its last effects get after that.</summary>
    const float RunOut = 32, Fade = 8;

    const float VolleyInterval = 1.5f, Disabled = 1.5f;

    static readonly Mishap[] Mishaps = Enum.GetValues<Mishap>();

    readonly ParadeAct act;
    readonly List<string> faults = [];
    ParadeField ground = null!;

    /// <param name="number">Determines the side, the mishap and the moment. 16 numbers in a row cover every mishap on both sides.</param>
    public Interruption(ParadeAct act, int number)
    {
        var chance = new Random(act.Entry.Id * 1000 + number);
        this.act = act with { FromRight = number % 2 == 1, Aim = act.Aim ?? ParadeAct.Aims[Math.Max(0, chance.Next(-2, ParadeAct.Aims.Length))] };
        Number = number;
        Mishap = Mishaps[number / 2 % Mishaps.Length];
        // Early moments are more likely, because most of a skill happens in its first seconds.
        Moment = MathF.Round(LatestMishap * MathF.Pow(chance.NextSingle(), 3), 2);
    }

    public int Number { get; }

    public Mishap Mishap { get; }

    /// <summary>Seconds after the cast.</summary>
    public float Moment { get; }

    bool IsMachine => act.Entry.Kind == ParadeEntry.Kinds.Part;

    NFRole Caster => act.FromRight ? ground.Enemy : ground.Own;

    NFRole Foe => act.FromRight ? ground.Own : ground.Enemy;

    public override string ToString() =>
        FormattableString.Invariant($"#{Number} {act.Entry.Id} from the {(act.FromRight ? "right" : "left")} at {act.Aim}, {Mishap} after {Moment} s");

    /// <summary>The errors that were logged and what was left behind; empty when all is well.</summary>
    public List<string> Run()
    {
        Log.Written += Keep;
        try
        {
            Play();
        }
        catch (QelException e)
        {
            faults.Add(e.Message);
        }
        finally
        {
            Log.Written -= Keep;
        }
        return [.. faults.Distinct().Where(fault => !IsSealedHealth(fault))];

        // Health that a machine's acid or the loss of a star has sealed stays sealed.
        bool IsSealedHealth(string fault) =>
            act.Entry.Kind != ParadeEntry.Kinds.Skill && fault.Contains("SEALHP", StringComparison.OrdinalIgnoreCase);

        void Keep(string text, string stack, LogKind kind)
        {
            if (kind == LogKind.Error) faults.Add($"error: {text.Split('\n')[0]}");
        }
    }

    static void Wait(float seconds) => World.RunFor(seconds, HeadlessFight.Frame);

    static List<NFUnitInfo> Living() => [.. NFUnit.AllRecords.Where(static record => !record.preCreate && !NFUnitInfoTools.CheckNoneOrDes(record))];

    static void Destroy(IEnumerable<NFUnit?> units, NFRole by)
    {
        foreach (var unit in units.OfType<NFUnit>().ToArray())
            if (unit.GetInfo() is { destroyed: false } record) unit.MyDestroySync(NFDestroyEvent.Create(NFTag.Create(""), by.GetInfo(), record));
    }

    void Play()
    {
        // A castle part acts from the start, so the field is compared with that of a castle without it.
        var untouched = act with { IsControl = IsMachine };
        var before = Open(untouched);
        if (untouched.IsControl) Open(act);
        var old = Living();
        Begin();
        for (var left = Moment; left > 0; left -= VolleyInterval)
        {
            Wait(Math.Min(left, VolleyInterval));
            if (left > VolleyInterval) Volley();
        }
        Disturb(() => Living().Except(old).Select(static record => record.unit));
        if (Mishap >= Mishap.CasterDies)
        {
            // The fight has ended. Anything that outlived it shows in the next one.
            Wait(Fade);
            faults.AddRange(Open(untouched).Since(before));
            return;
        }
        // Castle weapons would go on shooting, and servants without a lifetime stay until they are killed.
        Wait(Disabled);
        if (IsMachine) Destroy([ground.FindPart(Caster)], Foe);
        Destroy(old.Select(static record => record.unit).OfType<NFServant>(), Foe);
        HeadlessFight.RunUntil(() => !Living().Except(old).Any() && !ground.Fight.allRoles.Exists(static hero => hero.ArousalState), RunOut);
        Destroy(Living().Except(old).Select(static record => record.unit).OfType<NFServant>(), Foe);
        Wait(Fade);
        faults.AddRange(new FieldSnapshot(ground).Since(before));
        TryControl("the caster", Caster);
        TryControl("the enemy", Foe);
    }

    FieldSnapshot Open(ParadeAct act)
    {
        ground = ParadeField.Open(act);
        foreach (var hero in ground.Fight.allRoles) hero.ScaleHealth(10);
        Wait(1);
        return new(ground);
    }

    void Begin()
    {
        if (IsMachine) ground.HurryPart(Caster);
        else if (act.Entry.Kind == ParadeEntry.Kinds.Hero) ParadeScene.Wound(Caster);
        else Cast();
    }

    void Cast()
    {
        var target = ground.PointOf(act.Aim!);
        if (act.FromRight) target = act.Aim == ParadeAct.AtHero ? Foe.heart!.Position.XY() : target.SetX(-target.X);
        ParadeScene.Cast(Caster, act.Entry.Id, target);
    }

    void Volley()
    {
        ParadeScene.Spar(Foe, Foe.attackInfo, Caster.heart!.Position.XY());
        ParadeScene.Spar(Caster, Caster.attackInfo, Foe.heart!.Position.XY());
        Caster.ClickScreen(Foe.heart.Position, selfClick: true);
    }

    void Disturb(Func<IEnumerable<NFUnit?>> fresh)
    {
        switch (Mishap)
        {
            case Mishap.SecondCast when IsMachine:
                ground.HurryPart(Caster);
                break;
            // A skill may have replaced its own card.
            case Mishap.SecondCast when Caster.skillInfos.Exists(skill => skill.id == act.Entry.Id):
                Cast();
                break;
            case Mishap.Stun when IsMachine:
                Disable(ground.FindPart(Caster), STOPLOGIC, STOPANIM);
                break;
            case Mishap.Stun:
                Disable(Caster, VERTIGO);
                break;
            case Mishap.Seal when IsMachine:
                Destroy([ground.FindPart(Caster)], Foe);
                break;
            case Mishap.Seal:
                Disable(Caster, CANTSKILL, CANTBIGSKILL, CANTATTACK);
                break;
            case Mishap.TargetsVanish:
                Destroy(Foe.team!.servants, Caster);
                break;
            case Mishap.UnitsDie:
                Destroy(fresh().Where(static unit => unit is NFServant or NFArrow), Foe);
                break;
            case Mishap.CasterDies:
                Destroy([Caster], Foe);
                break;
            case Mishap.EnemyDies:
                Destroy([Foe], Caster);
                break;
            case Mishap.FightEnds:
                ground.Fight.StandaloneEnd(1);
                break;
        }
    }

    static void Disable(NFUnit? unit, params ReadOnlySpan<NFUnit.StatusType> statuses)
    {
        if (unit?.GetInfo() is not { } record) return;
        NFFight.Override(unit, on: true, statuses);
        Wait(Disabled);
        if (!NFUnitInfoTools.CheckNoneOrDes(record)) NFFight.Override(unit, on: false, statuses);
    }

    /// <summary>Reports a hero who can't shoot or jump afterwards.</summary>
    void TryControl(string name, NFRole hero)
    {
        var units = Living();
        ParadeScene.Spar(hero, hero.attackInfo, new Vector2(0, 3));
        if (!HeadlessFight.RunUntil(() => Living().Except(units).Any(), 1)) faults.Add($"{name} can't attack");
        var place = hero.Transform.Position;
        hero.Jump();
        if (!HeadlessFight.RunUntil(() => Vector3.Distance(hero.Transform.Position, place) > .2f, 1)) faults.Add($"{name} can't jump");
    }
}
