using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Plays a card or a castle part against the opponents of a mode. The hero stands and shoots at the foremost of them. He calls a helper, and casts the card
/// several times, each time with a volley after it.
/// </summary>
public static class ModeScene
{
    public const int Helper = 20053, Volley = 20010;

    /// <summary>Where a player aims: at the foremost opponent, at his own hero, at a hostile shot, before his castle.</summary>
    public static readonly string[] Aims = ["foe", "own", AtShot, "front"];

    const string AtShot = "shot";

    /// <summary>The raid's beast calls its helpers only after half a minute, so cards are cast for longer there.</summary>
    const int Casts = 3, RaidCasts = 9;

    /// <summary>Seconds.</summary>
    const float ShotInterval = 2, CastInterval = 5, LatestCast = 12, LatestAnswer = 25, VolleyDelay = 1, Loading = 90;

    /// <summary>Seconds that a scene lasts.</summary>
    const float CardTime = 34, LongCardTime = 70, PartTime = 50, ChallengeTime = 70;

    /// <summary>The hero casts when an opponent, or the shot that he aims at, is this near.</summary>
    const float Near = 13, ShotNear = 5;

    /// <summary>How far before an opponent the player stops what he steers.</summary>
    const float ArmsLength = 2.5f;

    /// <param name="isControl">Plays the same fight without the part, or with a cast that does nothing.</param>
    /// <param name="delay">Seconds that the hero waits first. Many opponents leave nothing to chance, so this is what makes another fight.</param>
    public static ModeTally Play(LevelTrial trial, ParadeEntry entry, string aim, bool isControl, float delay)
    {
        if (!HeadlessFight.RunUntil(() => Think(trial) && trial.Seconds > 0, Loading)) throw new QelException("The fight doesn't begin.");
        var fight = NFFight.current!;
        var hero = NFController.current?.role;
        NFController.current?.canAutoAttack = false;
        hero?.ScaleHealth(30);
        // Somebody to heal; in the coin challenge nobody is ever hurt.
        if (fight.fightType != GamePara.fightTypeCoinChallenge) hero?.hp *= .85f;
        if (entry.Kind == ParadeEntry.Kinds.Part) Build(fight, entry, isControl);
        // The card is cast all the same: the pause after a cast alone makes another fight.
        else if (isControl) hero?.RemoveSkill(entry.Id, 0);
        var ledger = new ModeLedger(entry, hero, fight.teamL);
        var isCard = entry.Kind == ParadeEntry.Kinds.Skill;
        var isRaid = fight.fightType == GamePara.FIGHT_TYPE_DoubleCooperation_PVE;
        var casts = isRaid ? RaidCasts : Casts;
        // The castles of the ball game are far apart, and a hostile shot may be long in coming.
        var longest = isCard
            ? aim == AtShot || isRaid || GamePara.CREATE_DEADBALL ? LongCardTime : CardTime
            : fight.fightType == GamePara.FIGHT_TYPE_CASTLE_CORE ? ChallengeTime : PartTime;
        var cues = new PriorityQueue<Action, float>();
        if (hero is not null) Plan(cues, delay, () => Shoot(hero, delay));
        var (cast, nextCast, step) = (0, delay, (float)HeadlessFight.Frame);
        for (var time = 0f; time < longest; time += step)
        {
            if (!Think(trial) || trial.IsOver || fight.fightEnd || hero?.Destroyed == true) break;
            while (cues.TryPeek(out var act, out var due) && due <= time)
            {
                cues.Dequeue();
                act();
            }
            if (isCard && hero is not null
                && cast < casts && time >= nextCast && (time >= nextCast + (aim == AtShot ? LatestAnswer : LatestCast) || IsTime(hero, aim)))
            {
                ParadeScene.Spar(hero, hero.GetSkillInfo(Helper, 0), hero.heart!.Position.XY() + new Vector2(.5f, 1));
                if (!isControl || hero.GetSkillInfo(entry.Id, 0) is not null) ParadeScene.Cast(hero, entry.Id, PointOf(aim, hero));
                Plan(cues, time + VolleyDelay, () => ParadeScene.Spar(hero, hero.GetSkillInfo(Volley, 0), PointOf(Aims[0], hero)));
                cast++;
                nextCast = time + CastInterval;
            }
            if (hero is not null && ledger.Steered is { } steered) Steer(PointOf(Aims[0], hero) - ArmsLength * Vector2.UnitX - steered.heart!.Position.XY());
            World.RunFrame(HeadlessFight.Frame);
            ledger.Sample(step);
            if (ledger.Tally.HasFought) break;
        }
        return ledger.Tally;

        void Shoot(NFRole hero, float time)
        {
            ParadeScene.Spar(hero, hero.attackInfo, PointOf(Aims[0], hero));
            hero.ClickScreen(PointOf(Aims[0], hero).WithZ(), selfClick: false);
            hero.energy = MathF.Min(hero.energy, hero.energyMax / 2);
            Plan(cues, time + ShotInterval, () => Shoot(hero, time + ShotInterval));
        }
    }

    static void Steer(Vector2 way)
    {
        way = way.Length() > .3f ? way.Unit() : default;
        NFController.current!.keyVector = way;
        NFController.current.OnMyRoleFly?.Invoke(way);
    }

    static void Plan(PriorityQueue<Action, float> cues, float time, Action act) => cues.Enqueue(act, time);

    static bool Think(LevelTrial trial)
    {
        trial.Think();
        return true;
    }

    static NFHarmableUnit? Shot(NFRole hero) => hero.team!.otherArrows.MinBy(static shot => shot.Transform.Position.X);

    static bool IsTime(NFRole hero, string aim) => aim == AtShot
        ? Shot(hero) is { } shot && Vector3.Distance(shot.Transform.Position, hero.Transform.Position) < ShotNear
        : hero.team!.FirstOtherRole is { } foe && MathF.Abs(foe.Transform.Position.X - hero.Transform.Position.X) < Near;

    static Vector2 PointOf(string aim, NFRole hero)
    {
        var own = hero.heart!.Position.XY();
        var foe = hero.team!.FirstOtherRole?.heart!.Position.XY() ?? own + new Vector2(Near, 0);
        return aim switch
        {
            "own" => own,
            AtShot => Shot(hero)?.Transform.Position.XY() ?? foe,
            "front" => new(-1.5f, own.Y),
            _ => foe,
        };
    }

    /// <summary>
    /// In the castle challenge parts are built during the fight, as far in front on the lowest road as they fit, and weapons on walls, at the height of the
    /// monsters. In the other modes the castle has the part, whose first wait is shortened.
    /// </summary>
    static void Build(NFFight fight, ParadeEntry entry, bool isControl)
    {
        const int Wall = 7013, Front = 7, Rows = 5;
        if (fight.fightType != GamePara.FIGHT_TYPE_CASTLE_CORE)
        {
            const float SecondsSaved = 8;
            var name = NFCastleItemConfig.GetConfig(entry.Id)!.servantName;
            foreach (var part in fight.teamL.servants.Where(part => part.templateId == name && part.HasCollecter("加速发射"))) part.SetP("加速发射", SecondsSaved);
            return;
        }
        var builder = NFAutoAddCastleManager.Instance;
        var isWeapon = NCItem.ClassOf(GamePara.castle_parts[entry.Id]) == CastleClassType.Attack;
        // A part that hangs on a wall needs one too.
        var walls = isWeapon ? 3 : NFCastleItemConfig.GetConfig(entry.Id)!.isPageUnit ? 0 : 1;
        for (var i = 0; i < walls; i++) builder.CreateCastle(TeamType.Left, Front - i, 0, Wall, level: 1, ignoreCheck: false);
        if (isControl) return;
        var cells = new (int X, int Y)[LoadMap.NCWidth * LoadMap.NCHeight];
        var cell = cells.Take(builder.CheckCanCreateCastle(TeamType.Left, entry.Id, cells)).Where(static cell => cell is { X: <= Front, Y: < Rows })
            .OrderBy(cell => isWeapon && cell.Y == 2 ? -1 : cell.Y).ThenByDescending(static cell => cell.X).FirstOrDefault();
        if (!builder.CreateCastle(TeamType.Left, cell.X, cell.Y, entry.Id, level: 1, ignoreCheck: false))
            Log.Error($"The castle challenge has no room for part {entry.Id}.");
    }
}
