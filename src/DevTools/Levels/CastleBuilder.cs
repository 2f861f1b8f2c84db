using System.Collections;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>
/// A computer player of the castle challenge. It places weapons behind, walls in front, and more of both on the roads that are in danger; floating bricks
/// carry what guards the upper roads.
/// </summary>
sealed class CastleBuilder
{
    const int Slots = 8, Wall = 7013, EnergyJar = 7012, MostJars = 2;

    /// <summary>The energy for which he waits when he wants something dear.</summary>
    const int Patience = 3;

    /// <summary>Seconds between two looks at the field.</summary>
    const float Pace = .5f;

    /// <summary>From which column on a part is in front.</summary>
    const int Front = 6;

    /// <summary>Parts that a player takes along as soon as he can have them, the best first.</summary>
    static readonly int[] favourites = [7117, 7112, 7010, 7007, EnergyJar, 7107, 7106, 7009, 7020, Wall, 7008];

    readonly Hashtable level;
    readonly float effort;
    readonly Dictionary<int, float> readyAt = [];
    readonly (int X, int Y)[] cells = new (int, int)[LoadMap.NCWidth * 30];
    float energy = GamePara.pve_enegry_start, lastTime;

    /// <param name="effort">The share of his energy that he uses.</param>
    public CastleBuilder(Hashtable level, float effort)
    {
        (this.level, this.effort) = (level, effort);
        var fixedParts = ZMethodTool.Split(level.GetVal("maincastle", ""), '|', 0);
        // A player of a level's strength has about so many points.
        var points = 80 * level.GetVal("level", 1);
        Deck = [.. fixedParts.Concat(favourites.Where(id => GamePara.castle_parts[id].GetVal("value", 0) <= points)).Distinct().Take(Slots)];
    }

    public List<int> Deck { get; }

    public int Built { get; private set; }

    public void Think(CastleCoreController mode)
    {
        var passed = mode.AllRunTime - lastTime;
        if (passed < Pace) return;
        lastTime = mode.AllRunTime;
        var parts = NFMap.current!.loadL.unitToStagePagesDic.Keys.Concat(NFMap.current.loadL.pluginToStagePageDic.Keys).Distinct()
            .Where(static part => !NFUnitInfoTools.CheckNoneOrDes(part)).ToList();
        var jars = parts.Count(static part => IdOf(part) == EnergyJar);
        energy += effort * passed / (level.GetVal("recoverenergy", 1f) + level.GetVal("addrecoverenergy", 0f) * (Slots - Deck.Count))
            + effort * passed / 4 * jars;
        energy = MathF.Min(energy, GamePara.pve_enegry_max);

        var danger = DangerOf(mode);
        var (best, bestValue, place) = (0, 0f, (X: 0, Y: 0));
        foreach (var card in Deck.Append(FreeBrick))
        {
            if (CostOf(card) > energy + Patience || readyAt.GetValueOrDefault(card) > mode.AllRunTime) continue;
            var count = NFAutoAddCastleManager.Instance.CheckCanCreateCastle(TeamType.Left, card, cells);
            foreach (var cell in cells.AsSpan(0, count))
            {
                var value = ValueOf(card, cell, danger, parts, jars);
                if (value > bestValue) (best, bestValue, place) = (card, value, cell);
            }
        }
        if (best == 0 || CostOf(best) > energy) return;
        if (!NFAutoAddCastleManager.Instance.CreateCastle(TeamType.Left, place.X, place.Y, best, mode.GetLevel(best), ignoreCheck: false)) return;
        energy -= CostOf(best);
        readyAt[best] = mode.AllRunTime + level.GetVal("cardcd", 0f);
        Built++;
    }

    static float ValueOf(int card, (int X, int Y) cell, float[] danger, List<NFUnitInfo> parts, int jars)
    {
        var road = Math.Min(cell.Y / 5, 2);
        var isFront = cell.X >= Front;
        if (card == EnergyJar) return jars < MostJars && !isFront ? 3 - cell.X * .1f : 0;
        var onRoad = parts.Where(part => PagesOf(part)?[0] is { } page && (int)RoadOf(page) == road).ToList();
        var weapons = onRoad.Count(static part => IsWeapon(IdOf(part)));
        var same = onRoad.Count(part => IdOf(part) == card);
        var walls = onRoad.Count(part => !IsWeapon(IdOf(part)) && IdOf(part) != EnergyJar && PagesOf(part)![0].x >= Front);
        if (IsWeapon(card)) return isFront ? 0 : danger[road] * MathF.Sqrt(CostOf(card)) / (1 + weapons + 2 * same) - cell.X * .01f;
        // A brick makes room for the next weapon, or stands in the way of a road that has none.
        if (card == FreeBrick)
            return cell.Y % 5 == 4 || cell.Y == 10 ? .2f * danger[Math.Min((cell.Y + 1) / 5, 2)] : isFront ? .4f * danger[road] / (1 + walls) : 0;
        return isFront ? danger[road] * MathF.Sqrt(CostOf(card)) * weapons / (2 + 2 * walls) : 0;
    }

    /// <summary>By road: what comes there, and how near it is.</summary>
    static float[] DangerOf(CastleCoreController mode)
    {
        float[] danger = [.5f, .5f, .5f];
        foreach (var monster in mode.currentEnemys)
            if (mode.GetUnitRoadType(monster) is { } road) danger[(int)road] += monster.hp / 1000 * (monster.Transform.Position.X < 8 ? 2 : 1);
        return danger;
    }

    static int IdOf(NFUnitInfo part) => NFCastleItemConfig.GetConfigByTemplateId(part.unit!.templateId!, canNull: true)?.castleID ?? 0;

    static bool IsWeapon(int part) => GamePara.castle_parts.GetValueOrDefault(part) is { } row && NCItem.ClassOf(row) == CastleClassType.Attack;

    static int CostOf(int part) => part == FreeBrick ? 0 : GamePara.castle_parts[part].GetVal("castlecorecost", 0);
}
