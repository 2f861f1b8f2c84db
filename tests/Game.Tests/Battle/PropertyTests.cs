/*
 * Exercises the named values of an action tree: conversion between kinds, the order in which a
 * name is looked up, and the errors for names that do not exist. The constructor builds a tree
 * with three collecters and puts a fourth, `shared`, on the unit only. xUnit makes a new instance
 * for each test, so the writes of one test do not reach the values of the next.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public class PropertyTests : BattleTest
{
    readonly NFActionTree tree;

    public PropertyTests()
    {
        tree = Build("""
            = n NFCL_CustomInt val=1
            = x NFCL_CustomFloat val=2.7
            = on NFCL_CustomBool val=true
            """);
        Unit.collecters["shared"] = NFCollecterBase.Create(Unit, new() { name = "shared", className = "NFCL_CustomInt" });
    }

    [Fact]
    public void Numbers_are_converted_and_other_kinds_refused()
    {
        Assert.Equal(2, tree.GetP<int>("x"));
        Assert.Equal(1, tree.GetP<int>("on"));
        tree.SetP("n", 2.9f);
        Assert.Equal(2, tree.GetP<int>("n"));
        tree.SetP("x", 300f);
        // The write of 300 is accepted because `x` holds a float. It fails only when read as a
        // byte, whose limit is 255, and throws instead of wrapping to 44.
        Assert.Throws<OverflowException>(() => tree.GetP<byte>("x"));
        Assert.Contains("类型错误", Assert.Throws<QelException>(() => tree.SetP("n", true)).Message);
        Assert.Contains("类型错误", Assert.Throws<QelException>(() => tree.GetP<Vector3>("n")).Message);
    }

    [Fact]
    public void A_name_means_a_collecter_then_the_blackboard_then_the_unit()
    {
        tree.CreateP<int>("n");
        tree.SetP("n", 5);
        // `n` now exists twice. The write of 5 goes to the collecter, and the blackboard entry
        // keeps its default 0.
        Assert.Equal((5, 0), (tree.GetP<int>("n"), tree.GetObjP2("n")));

        tree.SetP("shared", 7);
        Assert.False(tree.HasCollecter("shared"));
        Assert.Equal(7, Unit.GetP<int>("shared"));

        Assert.Equal(3f, tree.GetP<float>("speed"));
        tree.SetP("speed", 4);
        Assert.Equal(4, Unit.GetP<int>("speed"));
        tree.CreateP<Vector3>("speed");
        Assert.Equal(Vector3.Zero, tree.GetP<Vector3>("speed"));
        // The new blackboard entry hides the unit's `speed` from the tree but leaves its value of
        // 4 alone.
        Assert.Equal(4, Unit.GetP<int>("speed"));
    }

    [Fact]
    public void An_unknown_name_is_an_error_and_is_not_made()
    {
        Assert.Throws<QelException>(() => tree.SetP("new", 1));
        Assert.Contains("没有这个读写器或属性:new", Assert.Throws<QelException>(() => tree.GetP<int>("new")).Message);
        Assert.Equal(9, tree.GetDefP("new", 9));
        tree.CreateOrSetP<NFCL_CustomInt, int>("new", 3);
        Assert.Equal(3, tree.GetP<int>("new"));
        tree.CreateP<string>("text");
        // Names come back in the order asked, the second `n` is dropped, and so is the unknown
        // `nothing`.
        Assert.Equal(["n", "new", "text", "speed"], tree.GetAllSetableNeedPropertys(["n", "new", "text", "n", "nothing", "speed"]));
    }
}
