using System.Collections;
using Keepfall.Duels;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>The dearest fights that the content allows. Their heroes can't die.</summary>
static class HeavyFight
{
    const int Brick = 7000, Rows = 12, Cards = 10, CastleCoreCards = 99000;

    /// <summary>Seconds between two volleys of all cards.</summary>
    const float Volley = 5;

    static List<PlacedPart>? fullCastle;

    /// <summary>Two castles with an acting part wherever one fits, whatever they cost.</summary>
    public static void FullCastles()
    {
        HeadlessFight.Prepare();
        var rules = CastleRules.Of(GamePara.castle_parts.Values);
        var acting = GamePara.castle_parts.Where(static part => part.Value.GetVal("fighttype", 0) != 0).Select(static part => part.Key).Order().ToList();
        fullCastle ??= Enumerable.Range(0, 20).Select(seed => Fill(rules, acting, new(seed))).MaxBy(parts => parts.Count(part => part.Id != Brick))!;
        Start(new(Castle: PlacedPart.ToJson(fullCastle)));
    }

    /// <summary>Both heroes cast the ten cards that cost the most energy, all at once and again and again.</summary>
    public static void CostliestSkills()
    {
        HeadlessFight.Prepare();
        var costliest = GamePara.nfskill.Values.Where(static row => FightTest.OwnerOf(row) == 0 && row.GetVal("id", 0) < CastleCoreCards)
            .OrderByDescending(static row => row.GetVal("cost", 0f)).Take(Cards).Select(static row => row.GetVal("id", 0)).ToList();
        var fight = Start(new(Deck: $"0,{string.Join(',', costliest)}"));
        fight.StartQelTask(Cast(fight.allRoles[0], fight.allRoles[1]));
        fight.StartQelTask(Cast(fight.allRoles[1], fight.allRoles[0]));

        IEnumerator Cast(NFRole hero, NFRole enemy)
        {
            while (true)
            {
                foreach (var id in costliest) ParadeScene.Cast(hero, id, enemy.heart!.Position.XY());
                yield return QelWaitTime.Wait(Volley);
            }
        }
    }

    /// <summary>Forty monsters before the castle, most of them shooting. They can't die either.</summary>
    public static void ManyMonsters()
    {
        const int Slime = 101, Puffbloom = 104, Seeds = 2;
        HeadlessFight.Prepare();
        // So slow that forty fly at once.
        GamePara.pveAttackTrail[Seeds] = new(new() { ["number"] = 2, ["interval_time"] = .3f, ["speed"] = 1.6f });
        var level = new NewPveData { totalTime = 600, monsterDatas = [Wave(Slime, 15), Wave(Puffbloom, 25)] };
        var setup = new Duelist(Castle: PlacedPart.ToJson([.. ParadeField.Castle().Where(static part => part.Id == Brick)]))
            .Alone(GamePara.FIGHT_TYPE_SIMPLE_PVE);
        var fight = HeadlessFight.Start(LoadingConfig.MonsterLevel(setup, "", level), show: false);
        NFController.current!.canAutoAttack = false;
        foreach (var unit in Defenders(fight)) unit.lockHPValue = 1;
        NewPveManager.StartWorld();
        World.RunFor(20, HeadlessFight.Frame);

        static NewPveData.FlushMonsterData Wave(int id, int count) =>
            NewPveData.FlushMonsterData.Read(FormattableString.Invariant($"{id},1,0,0*-4.9*0,,,0,1,1000000,1,0,0.2*0*0,{count},0,0,0"));
    }

    /// <summary>Sixty monsters on the roads of the castle challenge, before a castle of twenty parts. Only those that burst die.</summary>
    public static void CrowdedRoads()
    {
        const int Monsters = 60, Parts = 20, Kinds = 18, Cannon = 7007;
        HeadlessFight.Prepare();
        var previous = CastleCoreController.Current;
        LoadingConfig.CastleCoreFight(1, [Cannon], selfCastleLevel: 1, skillItemDataStr: "");
        HeadlessFight.RunUntil(() => CastleCoreController.Current is { BackServant: not null } current && current != previous, 30);
        var mode = CastleCoreController.Current!;
        var cells = new (int, int)[1];
        for (var i = 0; i < Parts; i++)
        {
            var part = NFAutoAddCastleManager.Instance.CheckCanCreateCastle(TeamType.Left, Cannon, cells) > 0 ? Cannon : CastleCoreController.FreeBrick;
            NFAutoAddCastleManager.Instance.CheckCanCreateCastle(TeamType.Left, part, cells);
            NFAutoAddCastleManager.Instance.CreateCastle(TeamType.Left, cells[0].Item1, cells[0].Item2, part, level: 1, ignoreCheck: false);
        }
        for (var i = 0; i < Monsters; i++) mode.GeneratedEnemy($"YP_CastleCore_Enemy_{1 + i % Kinds}", i % 3);
        foreach (var unit in Defenders(NFFight.current!).Concat(mode.currentEnemys)) unit.hp = unit.maxHp = 1e9f;
        World.RunFor(10, HeadlessFight.Frame);
    }

    /// <summary>The tournament's game, between two computer players.</summary>
    public static void BallGame()
    {
        HeadlessFight.Prepare();
        var duel = (DuelPlan.Any with { Type = GamePara.FIGHT_TYPE_DEADBALL }).Start(seed: 3);
        if (!HeadlessFight.RunUntil(() => duel.IsOver || NFFight.current is { fightType: GamePara.FIGHT_TYPE_DEADBALL, isStartShowOver: true }, 60)
            || duel.IsOver)
            throw new InvalidOperationException("the ball game didn't begin");
    }

    /// <summary>A computer player before the raid's first beast.</summary>
    public static void Raid()
    {
        HeadlessFight.Prepare();
        var raid = new RaidTrial(new(), boss: 1, goal: 1, seed: 1);
        if (!HeadlessFight.RunUntil(() => raid.Seconds > 0 && NFFight.current!.teamR.servants.Count > 0, 60))
            throw new InvalidOperationException("no beast came");
    }

    /// <summary>The units of the left side.</summary>
    public static List<NFHarmableUnit> Defenders(NFFight fight) => [.. fight.teamL.roles, .. fight.teamL.servants, .. fight.teamL.stages];

    static List<PlacedPart> Fill(CastleRules rules, List<int> acting, Random dice)
    {
        List<PlacedPart> castle = [];
        for (var y = 0; y < Rows; y++)
            for (var x = 0; x < rules.Columns; x++)
            {
                // Few acting parts carry anything, so bricks make the floors above them.
                var parts = (dice.Next(2) == 0 ? [Brick] : acting.OrderBy(_ => dice.Next()).Append(Brick))
                    .Select(id => new PlacedPart(id, x, y, GamePara.GetCastlePartsDefaultSkinByCastleId(id)));
                castle.AddRange([.. parts.Where(part => rules.IsLegal([.. castle, part])).Take(1)]);
            }
        return castle;
    }

    static NFFight Start(Duelist side)
    {
        var fight = HeadlessFight.Start(Duelist.Setup(side, side, GamePara.FIGHT_TYPE_Test));
        foreach (var hero in fight.allRoles) hero.ScaleHealth(1000);
        return fight;
    }
}
