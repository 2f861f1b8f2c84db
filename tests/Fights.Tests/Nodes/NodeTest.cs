using System.Numerics;
using Keepfall.Game;
using Keepfall.Game.Tests;

namespace Keepfall.Fights.Tests;

/// <summary>Base of tests that run single nodes in a real fight. The right castle is one brick.</summary>
public abstract class NodeTest : FightTest
{
    protected const string Arrow = "JS_10202", Servant = "YP_30065", Area = "Range_10170", Buff = "BF_00000";

    protected NodeTest()
    {
        Start(new(100003, Deck: "0,20055,30065"), new(100009, Castle: Castle("7000@5,0")));
        // Trees take no step by themselves before the relay has counted this far.
        PlayUntil(() => NFFightSync.current!.startCountdown > .3f);
        Wall = PartAt(RightCastle, 5, 0)!;
    }

    protected NFHarmableUnit Wall { get; }

    /// <summary>For the keys of a node that creates a unit.</summary>
    protected static (string, object?)[] NewId => [("id", NFUnit.GetID()), ("client", Left.clientId), ("made", null)];

    protected static NFActionTree Run(string node, params (string Name, object? Value)[] values) => Run(Left, node, values);

    /// <summary>Starts a node in a new tree. Its blackboard has the values, units as their records, and "me", "foe" and "out".</summary>
    protected static NFActionTree Run(NFUnit unit, string node, params (string Name, object? Value)[] values)
    {
        var tree = NFActionTree.Create(unit, TreeText.Define($"2 NFA_WaitTime waitTime=1000\n-1>1\n1>2\n1 {node}"), null);
        (string, object?)[] always = [("me", unit), ("foe", Right), ("out", null)];
        foreach (var (name, value) in always.Concat(values)) tree.blackboard[name] = value is NFUnit other ? other.GetInfo() : value;
        unit.actionTrees.Add(tree);
        tree.MyStart();
        tree.CheckOnce();
        return tree;
    }

    protected static NFUnit Made(NFActionTree tree) => tree.GetP<NFUnitInfo>("made")!.unit!;

    protected static NFUnit Create(NFUnitType kind, string template, Vector3 at = default, string more = "") => Made(Run(
        $"NFA_CreatUnitAtPos unitType={(int)kind} unitTemplateID={template} unitID=id clientID=client createPos=at createUnit=made {more}",
        [.. NewId, ("at", at)]));

    /// <summary>The amounts of the hits that reach a unit from now on, before any crit.</summary>
    protected static List<float> HitsOn(NFUnit unit)
    {
        List<float> amounts = [];
        ((NFHarmableUnit)unit).OnHarm += hit => amounts.Add(MathF.Round(hit.valueBase, 2));
        return amounts;
    }

    protected static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector2.Distance(expected.XY(), actual.XY()) < .01f, $"expected {expected}, got {actual}");

    public override void Dispose()
    {
        string[] errors = [.. Errors];
        base.Dispose();
        Assert.Empty(errors);
    }
}
