/*
 * Sets up a fight with physics and a standalone sync, and gives derived tests the means to make
 * units and buffs from short text rows and let them hurt each other. Row turns the text into the
 * table that Spawn and Buff hand to Init. Hit applies its harm at once, whereas harm that goes
 * through the relay shows only after Relay or Play.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>Base of tests in which units hurt each other. No hit is critical by chance unless a row sets "critrate".</summary>
public abstract class CombatTest : BattleTest
{
    protected CombatTest()
    {
        GamePara.AnyLimit = GamePara.MinSpeedRate = .3f;
        Fight.Object.Add<NFPhysic2D>().MyStart();
        NFFightSync.current!.standalone = true;
        GamePara.nfskill = new() { ["1"] = new() { ["category"] = 1 }, ["4"] = new() { ["category"] = NFSkillInfo.NormalAttack } };
    }

    /// <summary>A row from text such as "hp=20 tags=a,b".</summary>
    protected static Hashtable Row(string text)
    {
        Hashtable row = new() { ["hp"] = 100, ["critrate"] = 0, ["gravity"] = 0, ["accept"] = 1, ["ignoreother"] = "0,0,0,0,0" };
        // The order of the parsers decides the type: 5 becomes an int, 0.5 a float and true a
        // bool. Text with a comma skips the float parser, which takes commas for group separators
        // and would read 0,0 as one number. A word without = throws.
        foreach (var pair in text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => word.Split('=')))
            row[pair[0]] = int.TryParse(pair[1], out var whole) ? whole
                : !pair[1].Contains(',') && float.TryParse(pair[1], CultureInfo.InvariantCulture, out var number) ? number
                : bool.TryParse(pair[1], out var flag) ? flag
                : pair[0].EndsWith("Tags") ? pair[1].Split(',') : pair[1];
        // A numeric id was stored as an int above, so it registers nothing here.
        if (row["id"] is string id)
        {
            ConfigFile.extInfos[id] = new();
            GamePara._allNFLvUpInfo[id] = new(id, null, null, null, null);
        }
        return row;
    }

    /// <summary>One unit wide and high.</summary>
    protected T Spawn<T>(
        TeamType side, string row = "", float x = 0, NFUnit? creator = null, Vector2 aim = default, byte client = 0, Action<SceneObject>? equip = null)
        where T : NFUnit, new()
    {
        // The body stays inactive until its components, also those from equip, are in place. Init
        // then gives the unit its row before Begin puts it into the fight.
        var body = new SceneObject(typeof(T).Name, new Transform(), active: false);
        body.Transform.Position = new(x, 0, 0);
        body.Add<BoxShape>();
        if (typeof(T) != typeof(NFStage)) body.Add<NFTransform>();
        var unit = body.Add<T>();
        body.Add<BuffStateManager>();
        equip?.Invoke(body);
        body.Active = true;
        unit.Init(Row(row));
        Begin(unit, client, NFUnit.GetID(), Fight.GetTeam(side), creator?.GetInfo(), CreateUnitParam.Create(1, 1, 0, 1, ""), aim);
        return unit;
    }

    protected NFBuff Buff(NFUnit on, string row = "")
    {
        var buff = new SceneObject("buff").Add<NFBuff>();
        buff.Init(Row(row));
        buff.MyStart(0, NFUnit.GetID(), Fight.teamL, null, on.GetInfo()!, CreateUnitParam.Create(1, 1, 0, 1, ""));
        return buff;
    }

    /// <summary>A hit that is applied at once.</summary>
    protected static NFHarmEvent Hit(NFUnit from, NFHarmableUnit target, float amount, string tags = "", Action<NFHarmEvent>? change = null)
    {
        var harm = NFHarmEvent.Create(1, 1, NFTag.Create(tags), amount, from, target, ignoreHarmSync: true);
        change?.Invoke(harm);
        target.Harm(harm);
        return harm;
    }

    /// <summary>Lets the relay hand back what was sent, without a step of the fight.</summary>
    protected void Relay()
    {
        Clock.newGuiderTimeScale = 0;
        World.RunFrame(.001);
        World.RunFrame(.001);
    }

    protected void Play(float seconds)
    {
        // Rounded because the float quotient can land just beside a whole number of steps.
        for (var i = 0; i < MathF.Round(seconds / QelFixedUpdateManager.deltaTime); i++)
        {
            Step();
            Relay();
        }
    }
}
