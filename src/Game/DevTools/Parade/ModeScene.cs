using System.Numerics;

namespace Keepfall.Game;

/// <summary>Plays a card or a castle part against the opponents of a mode. The hero stands, shoots at the foremost of them, and casts the card three times.</summary>
public static class ModeScene
{
    /// <summary>Where a player aims: at the foremost opponent, at his own hero, at the foremost hostile shot, before his castle.</summary>
    public static readonly string[] Aims = ["foe", "own", "shot", "front"];

    const int Casts = 3;

    /// <summary>Seconds.</summary>
    const float VolleyInterval = 2, CastInterval = 5, LatestCast = 12, PartTime = 36, Loading = 90;

    /// <summary>The hero casts when an opponent is this near.</summary>
    const float Near = 13;

    /// <param name="isControl">Plays the same fight without the cast.</param>
    public static ModeLedger Play(LevelTrial trial, ParadeEntry entry, string aim, bool isControl)
    {
        if (!HeadlessFight.RunUntil(() => Think(trial) && trial.Seconds > 0, Loading)) throw new QelException("The fight doesn't begin.");
        var fight = NFFight.current!;
        var hero = NFController.current?.role;
        NFController.current?.canAutoAttack = false;
        hero?.ScaleHealth(30);
        if (!isControl && entry.Kind == ParadeEntry.Kinds.Part) Build(fight, entry);
        var ledger = new ModeLedger(entry, hero, fight.teamL);
        var isCard = entry.Kind == ParadeEntry.Kinds.Skill;
        var (cast, nextCast, nextVolley, step) = (0, 0f, 0f, (float)HeadlessFight.Frame);
        for (var time = 0f; time < (isCard ? nextCast + CastInterval : PartTime) || isCard && cast < Casts; time += step)
        {
            if (!Think(trial) || trial.IsOver || fight.fightEnd || hero?.Destroyed == true) break;
            var foe = fight.teamL.FirstOtherRole;
            if (hero is not null && foe is not null && time >= nextVolley)
            {
                ParadeScene.Spar(hero, hero.attackInfo, foe.heart!.Position.XY());
                hero.energy = MathF.Min(hero.energy, hero.energyMax / 2);
                nextVolley = time + VolleyInterval;
            }
            if (isCard && hero is not null && cast < Casts && time >= nextCast && (cast > 0 || time >= LatestCast || foe is not null && Distance(hero, foe) < Near))
            {
                if (!isControl) ParadeScene.Cast(hero, entry.Id, PointOf(aim, hero, foe));
                hero.ClickScreen(foe?.heart!.Position ?? default, selfClick: true);
                cast++;
                nextCast = time + CastInterval;
            }
            World.RunFrame(HeadlessFight.Frame);
            ledger.Sample(step);
            if (ledger.HasFought) break;
        }
        return ledger;
    }

    static bool Think(LevelTrial trial)
    {
        trial.Think();
        return true;
    }

    static float Distance(NFUnit hero, NFUnit foe) => MathF.Abs(foe.Transform.Position.X - hero.Transform.Position.X);

    static Vector2 PointOf(string aim, NFRole hero, NFUnit? foe)
    {
        var usual = foe?.heart!.Position.XY() ?? hero.heart!.Position.XY() + new Vector2(12, 0);
        return aim switch
        {
            "own" => hero.heart!.Position.XY(),
            "shot" => hero.team!.otherArrows.MinBy(static shot => shot.Transform.Position.X)?.Transform.Position.XY() ?? usual,
            "front" => new(-1.5f, hero.heart!.Position.Y),
            _ => usual,
        };
    }

    /// <summary>In the castle challenge parts are built during the fight, behind a wall; in the others the castle has the part, whose first wait is shortened.</summary>
    static void Build(NFFight fight, ParadeEntry entry)
    {
        const int Back = 2, Row = 0;
        if (fight.fightType == GamePara.FIGHT_TYPE_CASTLE_CORE)
        {
            for (var column = Back; column < LoadMap.NCWidth - 1; column++)
                if (NFAutoAddCastleManager.Instance.CreateCastle(TeamType.Left, column, Row, entry.Id, level: 1, ignoreCheck: false)) return;
            Log.Error($"The castle challenge has no room for part {entry.Id}.");
            return;
        }
        const float SecondsSaved = 8;
        var name = NFCastleItemConfig.GetConfig(entry.Id)!.servantName;
        foreach (var part in fight.teamL.servants.Where(part => part.templateId == name && part.HasCollecter("加速发射"))) part.SetP("加速发射", SecondsSaved);
    }
}
