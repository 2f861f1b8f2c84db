using System.Collections;
using System.Numerics;
using static Keepfall.Game.ParadeEntry.Kinds;

namespace Keepfall.Game;

/// <summary>
/// Plays one scene of the parade on the fight clock. In every scene both heroes shoot at each other and cast one card, and the player clicks and
/// steers; the entry adds actions of its own. Times are seconds from the scene's start.
/// </summary>
public sealed class ParadeScene
{
    /// <summary>Seconds between two samples, which are two steps of the fight.</summary>
    public const float Beat = 2 * (float)HeadlessFight.Frame;

    public const float Longest = 24;

    const float VolleyInterval = 2, EnemyCardTime = 2.6f, OwnCardTime = 4.6f, HurryTime = 1, IntruderTime = 2, PartEnd = 12;

    readonly ParadeAct act;
    readonly ParadeField ground;

    /// <summary>The actions of the scene and their times.</summary>
    readonly List<(float Time, Action Do)> cues = [];

    public ParadeScene(ParadeAct act)
    {
        this.act = act;
        ground = ParadeField.Open(act);
        AddSparring();
        if (act.Entry.Kind == Hero) AddHeroCues();
        else if (act.Entry.Kind == Skill) cues.Add((act.CastTime, () => Cast(act.Entry.Id)));
        else if (act.Entry.Unit is { } unit) AddSceneCues(unit);
        else cues.AddRange([(HurryTime, () => ground.HurryPart(Own)), (IntruderTime, ground.DropIntruder), (IntruderTime, HitHost), (PartEnd, DestroyPart)]);
        LastCue = cues.Max(static cue => cue.Time);
        for (var time = 0f; time < (act.Seconds ?? Longest); time += VolleyInterval)
            cues.AddRange([(time, time == 0 ? OpeningVolley : Volley), (time + 1, Steer)]);
        ground.Fight.StartQelTask(Direct());
    }

    public List<ParadeLedger.Page> Pages => ground.Ledger.Pages;

    /// <summary>The scene lasts at least until then.</summary>
    public float LastCue { get; }

    /// <summary>The position of the own hero.</summary>
    public Vector2 Stage => Own.heart!.Position.XY();

    /// <summary>The buffs that the own hero has from the start, and the scripts on him and them.</summary>
    public (List<string> Units, List<string> Scripts) Nature()
    {
        NFUnit[] units = [Own, .. Own.GetInfo()!.nowBuffs.Select(static buff => buff.unit!)];
        return ([.. units.Skip(1).Select(static unit => unit.templateId!)], [.. units.SelectMany(ParadeLedger.ScriptsOf)]);
    }

    Vector2 Target => ground.PointOf(ParadeAct.AtHero);

    NFRole Own => ground.Own;

    NFRole Enemy => ground.Enemy;

    /// <summary>Runs frames until the page has been sampled.</summary>
    public ParadeLedger.Page RunTo(int page) => HeadlessFight.RunUntil(() => Pages.Count > page, Longest + page * Beat)
        ? Pages[page]
        : throw new QelException($"The fight's clock stands still at {Pages.Count * Beat:0.0} s.");

    /// <summary>Casts without paying energy or cooldown. It still fails while the hero is stunned or may not cast.</summary>
    internal static void Spar(NFRole hero, NFSkillInfo? skill, Vector2 target)
    {
        if (skill is null) return;
        var (energy, cooling) = (hero.energy, hero.publicCooling);
        hero.energy = hero.energyMax;
        hero.publicCooling = 0;
        skill.nowCdTime = 0;
        hero.Attack(skill, target);
        hero.energy = energy;
        if (cooling > hero.publicCooling) hero.publicCooling = cooling;
    }

    void AddSparring()
    {
        cues.Add((EnemyCardTime, () => Spar(Enemy, Enemy.GetSkillInfo(ParadeField.SparringSkill, 0), act.Entry.Kind == Part ? ground.Front : Stage)));
        cues.Add((OwnCardTime, () => Spar(Own, Own.GetSkillInfo(ParadeField.SparringSkill, 0), Target)));
    }

    /// <summary>A hero attacks, casts his own skills, walks, jumps and is wounded until he awakens.</summary>
    void AddHeroCues()
    {
        var own = Own.skillInfos.Where(skill => FightTest.OwnerOf(skill.info) == act.Entry.Id && skill.id != Own.bigSkillId);
        foreach (var (index, skill) in own.Index()) cues.Add((act.CastTime + .8f * index, () => Cast(skill.id)));
        if (act.IsControl) return;
        cues.AddRange([(3.5f, () => Own.Move((int)Own.team!.Forward!.Value.X)), (3.8f, Own.Jump), (4, () => Own.Move(0))]);
        cues.Add((5, () => Wound(Own)));
    }

    /// <summary>A scene unit enters between the castles. The own hero shoots at it, wounds it badly and lands the last hit.</summary>
    void AddSceneCues(string templateId)
    {
        if (act.IsControl) return;
        NFUnitInfo? entered = null;
        cues.Add((act.CastTime, () => entered = ground.Enter(templateId)));
        cues.AddRange([(1.4f, () => Spar(Own, Own.attackInfo, entered!.heartPosition.XY())), (2.4f, () => Hit(.6f)), (3.4f, () => Hit(1))]);
        // Keeps the scene going for the wishing cube, which turns for five seconds before it pays.
        cues.Add((8.5f, static () => { }));

        void Hit(float share)
        {
            if (entered is not { destroyed: false, unit: NFHarmableUnit target }) return;
            // The enemy's shots must not finish it in between.
            target.lockHPValue = share < 1 ? 1 : -1;
            target.Harm(NFHarmEvent.Create(1, 1, null, share * target.maxHp, Own, target));
        }
    }

    /// <summary>The first shots go at the flyers, so that the line between the heroes is free for the cast.</summary>
    void OpeningVolley()
    {
        var flyer = ground.PointOf(ParadeAct.AtServant);
        Spar(Enemy, Enemy.attackInfo, flyer.SetX(-flyer.X));
        Spar(Own, Own.attackInfo, flyer);
    }

    void Volley()
    {
        Spar(Enemy, Enemy.attackInfo, Stage);
        Spar(Own, Own.attackInfo, Target);
        // Keeps the energy below its maximum, where a gain wouldn't show.
        Own.energy--;
        Enemy.energy--;
    }

    /// <summary>Clicks at the enemy and pushes the stick towards him, for skills that the player steers after the cast.</summary>
    void Steer()
    {
        Own.ClickScreen(Enemy.heart!.Position, selfClick: true);
        NFController.current!.keyVector = Own.IsSelfHoldState || Own.CantRightMoveState ? Vector2.UnitX : Vector2.Zero;
    }

    void Cast(int skillId)
    {
        if (!act.IsControl) Cast(Own, skillId, ground.PointOf(act.Aim ?? ParadeAct.AtHero));
    }

    /// <summary>Casts a skill fully charged. Energy, anger and the cooldown are restored, so that its price isn't reported as an effect.</summary>
    public static void Cast(NFRole hero, int skillId, Vector2 aim)
    {
        if (hero.skillInfos.Find(skill => skill.id == skillId) is not { } card)
        {
            Log.Error($"The hero {hero.roleid} doesn't have the skill {skillId}.");
            return;
        }
        var (energy, anger, cooldown) = (hero.energy, hero.anger, card.nowCdTime);
        var target = WithinReach(card, aim, hero.team!.Forward!.Value.X);
        hero.SetTarget(skillId, target.WithZ());
        FightTest.Refill(hero, card);
        // The cards of the castle challenge take their aim from the attached data.
        hero.Attack(card, target, storage: card.maxStorageTime, data: new() { ["生成位置"] = target.WithZ() });
        hero.energy = energy;
        hero.anger = anger;
        card.nowCdTime = cooldown;
    }

    /// <summary>Leaves the hero so little health that he awakens.</summary>
    public static void Wound(NFRole hero) => hero.Harm(NFHarmEvent.Create(1, 1, null, hero.hp - .35f * hero.maxHp, hero, hero));

    /// <summary>Moves the target back to the line up to which some skills can be aimed.</summary>
    /// <param name="forward">1 for the left hero, -1 for the right one.</param>
    static Vector2 WithinReach(NFSkillInfo skill, Vector2 target, float forward) =>
        skill.info.GetVal("assistdata", "")!.Split("LIMX[") is [_, var rest] && NFUnit.String2Float(rest.Split(']')[0]) is { } limit
            ? target.SetX(forward * Math.Min(forward * target.X, limit))
            : target;

    /// <summary>Damages the crossbow that carries an extension, because it stands at the back, where no shot reaches it.</summary>
    void HitHost()
    {
        const float Damage = 50;
        if (GamePara.castle_parts[act.Entry.Id].GetVal("type", 0) != (int)PartShape.PartType.Extension) return;
        var host = Own.team!.servants.FirstOrDefault(static unit => unit.tags!.HasTag("弓弩插件"));
        host?.Harm(NFHarmEvent.Create(1, 1, null, Damage, Enemy, host));
    }

    void DestroyPart()
    {
        if (ground.FindPart(Own) is { } part) part.Harm(NFHarmEvent.Create(1, 1, null, FightTest.DeadlyHarm, Enemy, part));
    }

    IEnumerator Direct()
    {
        var due = new Queue<(float Time, Action Do)>(cues.OrderBy(static cue => cue.Time));
        while (true)
        {
            while (due.TryPeek(out var cue) && cue.Time < (Pages.Count + .5f) * Beat) due.Dequeue().Do();
            ground.Ledger.Sample();
            yield return null;
            yield return null;
        }
    }
}
