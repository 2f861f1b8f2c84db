using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>Base of tests with a fight that is on and a unit whose trees run in it.</summary>
public abstract class BattleTest : ClockTest
{
    static readonly Dictionary<string, object> idleArrow = new()
    {
        ["hp"] = 30, ["flytype"] = NFArrow.Steered, ["speed"] = 0, ["length"] = 0, ["len"] = 1000, ["penetration"] = 1000, ["attack"] = 0, ["harmtags"] = "",
        ["attarrowrate"] = 1, ["attstagerate"] = 1, ["attservantrate"] = 1, ["attackrolerate"] = 1,
    };

    static BattleTest() => DataTypes.Add(typeof(BattleTest).Assembly);

    protected BattleTest()
    {
        Fight = new SceneObject("fight").Add<NFFight>();
        Fight.Object.Add<NFFightSync>().startCountdown = 1;
        GamePara.nfskill ??= [];
        ConfigFile.extInfos["YP_1"] = new();
        GamePara._allNFLvUpInfo["YP_1"] = new("YP_1", null, null, null, null);
        Unit = new SceneObject("unit").Add<NFUnit>();
        Unit.Init(new() { ["id"] = "YP_1", ["speed"] = 3 });
        Unit.MyStart(0, 0, null, null, CreateUnitParam.Create(2, 4, 0, 1, ""));
    }

    protected NFFight Fight { get; }

    protected NFUnit Unit { get; }

    /// <summary>A unit of this client on the right side.</summary>
    protected T NewUnit<T>(int id, Hashtable row, NFUnit? creator = null, int level = 1) where T : NFUnit, new()
    {
        var unit = new SceneObject("unit").Add<T>();
        Start(unit, id, row, creator, level);
        return unit;
    }

    protected void Start(NFUnit unit, int id, Hashtable row, NFUnit? creator = null, int level = 1)
    {
        unit.Init(row);
        Begin(unit, 0, id, Fight.teamR, creator?.GetInfo(), CreateUnitParam.Create(1, level, -1, 1, ""));
    }

    /// <summary>Starts a unit of any class. A projectile whose row says nothing else stands still, does no damage and passes through all.</summary>
    protected static void Begin(NFUnit unit, byte client, int id, NFTeam? team, NFUnitInfo? creator, CreateUnitParam param, Vector2 target = default)
    {
        if (unit is NFArrow arrow)
        {
            foreach (var (key, value) in idleArrow)
                if (!arrow.info.ContainsKey(key)) arrow.info[key] = value;
            arrow.MyStart(client, id, team, creator, target.X, target.Y, 0, param);
        }
        else if (unit is NFRole hero)
        {
            hero.MyStart(client, id, team, creator, [], new(), new(), param);
            // Without the empty slots of its empty formation.
            hero.skillInfos.Clear();
        }
        else unit.MyStart(client, id, team, creator, param);
    }

    /// <summary>A running stage of a side that its units can stand on.</summary>
    protected static NFStage Platform(NFTeam side, Area area, Hashtable? row = null)
    {
        var home = new SceneObject("platform");
        home.Transform.Position = area.Center.WithZ();
        var shape = home.Add(new BoxShape { Size = area.Size });
        var stage = home.Add<NFStage>();
        stage.Init(new(row ?? []) { ["canstand"] = 1, ["hp"] = 100f });
        stage.standColls.Add(shape);
        stage.MyStart(0, NFUnit.GetID(), side, null, new());
        side.upStages.Add(stage);
        side.InitMapCollider(init: true);
        return stage;
    }

    /// <inheritdoc cref="TreeText.Define"/>
    protected static NFTreeInfo Define(string lines) => TreeText.Define(lines);

    protected NFActionTree Build(string lines) => Build(Define(lines));

    protected NFActionTree Build(NFTreeInfo info) => Build(info, Unit);

    protected static NFActionTree Build(NFTreeInfo info, NFUnit unit)
    {
        var tree = NFActionTree.Create(unit, info, null);
        unit.actionTrees.Add(tree);
        return tree;
    }

    /// <summary>Builds and starts a tree and lets it take its first check.</summary>
    protected NFActionTree Run(string lines)
    {
        var tree = Build(lines);
        tree.MyStart();
        Step();
        return tree;
    }
}
