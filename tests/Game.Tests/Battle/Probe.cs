namespace Keepfall.Game.Tests;

/// <summary>A condition that tests switch by its name, and that notes when it is asked.</summary>
public sealed class Probe : NFCondition
{
    public static readonly HashSet<string> True = [];
    public static readonly List<string> Asked = [];

    static Probe() => World.OnReset(() =>
    {
        True.Clear();
        Asked.Clear();
    });

    public override bool GetResult()
    {
        Asked.Add(name);
        return True.Contains(name);
    }
}
