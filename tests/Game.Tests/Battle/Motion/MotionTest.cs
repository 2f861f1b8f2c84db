using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>Base of tests with units that move.</summary>
public abstract class MotionTest : BattleTest
{
    /// <summary>A unit with a body of 1 x 1 and no rules of its own. Unless its row says otherwise it doesn't fall.</summary>
    protected Mover Body(NFTransform? motion = null, Hashtable? row = null, Vector2 at = default, NFTeam? side = null) => Body<Mover>(motion, row, at, side);

    protected T Body<T>(NFTransform? motion = null, Hashtable? row = null, Vector2 at = default, NFTeam? side = null, byte client = 0) where T : NFUnit, new()
    {
        var home = new SceneObject("body");
        home.Transform.Position = at.WithZ();
        home.Add<BoxShape>();
        home.Add(motion ?? new());
        var unit = home.Add<T>();
        row ??= [];
        row["gravity"] ??= 0f;
        row["speedrate"] ??= 1f;
        unit.Init(row);
        Begin(unit, client, NFUnit.GetID(), side ?? Fight.teamL, null, CreateUnitParam.Create(1, 1, -1, 1, ""));
        unit.posInfos.Update(unit, forced: true);
        return unit;
    }

    /// <summary>
    /// Starts node 1 in a tree of a unit, which stays in node 2 afterwards. The tree has the unit's record as "me", its transform as "place", and
    /// the given values on its blackboard.
    /// </summary>
    protected NFActionTree RunNode(NFUnit unit, string node, params (string Name, object? Value)[] values)
    {
        var tree = Build(Define($"2 Stay\n-1>1\n1>2\n1 {node}"), unit);
        tree.blackboard["me"] = unit.GetInfo();
        tree.blackboard["place"] = unit.Transform;
        foreach (var (name, value) in values) tree.blackboard[name] = value;
        tree.MyStart();
        tree.CheckOnce();
        return tree;
    }

    protected static bool Done(NFActionTree tree) => tree.currentAction?.id == 2;

    /// <summary>Steps until the node has ended, and tells how often.</summary>
    protected int StepsToEnd(NFActionTree tree, Action? each = null)
    {
        var steps = 0;
        for (; tree.actions[1].Active && steps < 1000; steps++)
        {
            Step();
            each?.Invoke();
        }
        return steps;
    }

    protected static Vector3 V(float x, float y = 0, float z = 0) => new(x, y, z);

    protected static Vector2 PlaceOf(NFUnit unit) => unit.Transform.Position.XY();

    protected static void Near(Vector2 expected, Vector2 actual, float tolerance = .001f) =>
        Assert.True(Vector2.Distance(expected, actual) <= tolerance, $"expected {expected}, got {actual}");

    /// <summary>Numbers to two places, vectors without the zeros at their end, lists with blanks.</summary>
    protected static string Text(object? value) => value switch
    {
        float number => (MathF.Round(number, 2) + 0f).ToString(CultureInfo.InvariantCulture),
        Vector2 vector => Text(vector.WithZ()),
        Vector3 vector =>
            string.Join(',', new[] { Text(vector.X), Text(vector.Y), Text(vector.Z) }.Reverse().SkipWhile((part, i) => part == "0" && i < 2).Reverse()),
        IList list => string.Join(' ', list.Cast<object>().Select(Text)),
        _ => $"{value}",
    };

    protected sealed class Mover : NFColliderUnit;
}
