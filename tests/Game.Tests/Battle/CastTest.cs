/*
 * Sets up a two-sided fight in which units of different classes can refer to each other as
 * creator, target or controlled hero. Add registers a name in the configuration, builds a body
 * with shape and motion, starts the unit through Begin and enters it in its team's list. Named and
 * Show let tests write units and results as plain text. Show depends on the order of its cases:
 * text and tables are enumerable too, so they must be matched before the general list case.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>
/// Base of tests with several units: the player's hero on the left, his tower and its arrow; the hero and the tower of the other client on the
/// right.
/// </summary>
public abstract class CastTest : BattleTest
{
    protected const byte OtherClient = 1;

    protected CastTest()
    {
        // Creators come before what they create, because Add passes on the creator's record when
        // it starts the new unit.
        Hero = Add<NFRole>("hero", TeamType.Left, 0, null, "role,brave");
        Tower = Add<NFServant>("tower", TeamType.Left, 2, Hero, "servant");
        Arrow = Add<NFArrow>("arrow", TeamType.Left, 3, Tower);
        Foe = Add<NFRole>("foe", TeamType.Right, 10, null, "role", OtherClient);
        FoesTower = Add<NFServant>("foestower", TeamType.Right, 8, Foe, "servant,high", OtherClient);
        Player = Fight.Object.Add<NFController>();
        Player.role = Hero;
        Step(3);
    }

    protected NFRole Hero { get; }

    protected NFServant Tower { get; }

    protected NFArrow Arrow { get; }

    protected NFRole Foe { get; }

    protected NFServant FoesTower { get; }

    protected NFController Player { get; }

    protected T Add<T>(string name, TeamType side, float x, NFUnit? creator = null, string tags = "", byte client = 0) where T : NFUnit, new()
    {
        // Both tables need an entry under the unit's id; assigning by key lets a name be used
        // again.
        ConfigFile.extInfos[name] = new();
        GamePara._allNFLvUpInfo[name] = new(name, null, null, null, null);
        var body = new SceneObject(name);
        body.Transform.Position = new(x, 0, 0);
        body.Add<BoxShape>();
        body.Add<NFTransform>();
        var unit = body.Add<T>();
        unit.Init(new() { ["id"] = name, ["tags"] = tags, ["depend"] = 10017, ["attack"] = 4, ["gravity"] = 0, ["energymax"] = 10 });
        var team = Fight.GetTeam(side);
        Begin(unit, client, NFUnit.GetID(), team, creator?.GetInfo(), CreateUnitParam.Create(1, 3, 0, 1, ""));
        var others = unit switch { NFRole => team.roles, NFServant => team.servants, NFStage => team.stages, _ => null };
        // An arrow has no list here, so others is null and the comparison with false fails. The
        // Contains check keeps a unit that its start has already listed from being entered twice.
        if (unit is NFHarmableUnit member && others?.Contains(member) == false) others.AddLast(member);
        return unit;
    }

    protected NFUnit Named(string name) => World.FindAll<NFUnit>().Find(unit => unit.Name == name)!;

    /// <summary>Values as tests write them; units by their names.</summary>
    protected static string Show(object? value) => value switch
    {
        null => "none",
        NFUnitInfo info => info.templateId!,
        NFUnit unit => unit.Name,
        NFActionTree tree => tree.name,
        NFTransform motion => $"motion of {motion.unit.Name}",
        NFTag tags => $"{tags}",
        float number => $"{number:0.##}",
        string text => text,
        INFSerializable => value.GetType().Name[2..],
        Hashtable table => string.Join('+', table.Keys.Cast<string>()),
        IEnumerable list => string.Join('+', list.Cast<object>().Select(Show)),
        _ => $"{value}",
    };
}
