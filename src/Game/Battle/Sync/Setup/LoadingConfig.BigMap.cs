using System.Collections;
using static Keepfall.Game.FightDataStruct;

namespace Keepfall.Game;

/// <summary>Fights on the world map, against cities that are stacked into one tall castle.</summary>
public static partial class LoadingConfig
{
    /// <summary>Free rows of the grid above the defenders' castle.</summary>
    const int BigMapHeadroom = 5;

    public static bool BigMap_Castle(int id) =>
        StartFight(BigMapFight(NewLocalFight(GamePara.FIGHT_TYPE_BIGMAP_CASTLE), GamePara.bigmap_castleHts.GetValueOrDefault(id)));

    public static bool BigMap_Monster(int id) =>
        StartFight(BigMapFight(NewLocalFight(GamePara.FIGHT_TYPE_BIGMAP_MONSTER), GamePara.bigmap_monsterHts.GetValueOrDefault(id)));

    /// <summary>Gives a fight's left side a castle or a camp of the world map to attack.</summary>
    /// <param name="target">Its row.</param>
    public static FightDataStruct BigMapFight(FightDataStruct data, Hashtable? target)
    {
        var level = target.GetVal("level", 0);
        var (parts, lords, height) = StackCities(ZMethodTool.Split(target.GetVal("cityid", ""), ',', 0));
        foreach (var lord in lords)
        {
            var formation = AddOpponent(data, lord[0], "城主", "无", level, []);
            data.userSkills[formation.userid] = SkillItemData.AllAt(ThirdOf(level), formation.skills, formation.originalskills);
        }
        var layout = PlacedPart.ToJson(parts);
        data.castleR = NewCastle(level, layout, CastleItem.AllAt(level, layout));

        data.baseData = data.ToHt();
        data.baseData["bigMap_id"] = target.GetVal("totlemapid", 0);
        data.baseData["bigMapAddRate"] = ZMethodTool.Split(target.GetVal("powerup", ""), ',', 0f);
        data.baseData["bigMapPlayerAddRate"] = ZMethodTool.Split(target.GetVal("buff", ""), ',', 0f);
        data.baseData["aiNpcDatas"] = lords.ConvertAll(lord => lord.Join(','));
        // The player's own castle stands on the same grid, and may be the taller one.
        data.baseData["maxMapLatticeY"] = Math.Max(height + BigMapHeadroom, HeightOf(PlacedPart.ParseLayout(data.castleL.test_com) ?? []));
        return data;
    }

    /// <returns>The parts, the lords as formation id, column and row, and the rows that the stack takes.</returns>
    static (List<PlacedPart> Parts, List<int[]> Lords, int Height) StackCities(int[] cityIds)
    {
        List<PlacedPart> parts = [];
        List<int[]> lords = [];
        var height = 0;
        foreach (var id in cityIds)
        {
            var city = GamePara.bigmap_fightsetHts.GetValueOrDefault(id);
            if (PlacedPart.ParseLayout(city.GetVal("castle", "")) is not { Count: > 0 } layout) continue;
            // Cities are drawn on a base, which the defenders don't have.
            parts.AddRange(layout.Select(part => part with { Y = part.Y + height - CastleRules.BaseRows }));
            foreach (var entry in city.GetVal("role", "").Split(';', StringSplitOptions.RemoveEmptyEntries))
            {
                var lord = ZMethodTool.Split(entry, ',', 0);
                lord[2] += height;
                lords.Add(lord);
            }
            height = HeightOf(parts);
        }
        return (parts, lords, height);
    }

    static int HeightOf(IEnumerable<PlacedPart> parts) =>
        parts.Select(part => part.Y + (NFCastleItemConfig.GetConfig(part.Id, canNull: true)?.height_pvp ?? 0)).Append(0).Max();
}
