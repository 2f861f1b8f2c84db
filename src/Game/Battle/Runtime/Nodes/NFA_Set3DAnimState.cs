namespace Keepfall.Game;

/// <summary>Sets a parameter of the animator that moves a unit's look.</summary>
public sealed class NFA_Set3DAnimState : NFInstantAction
{
    public enum AnimType
    {
        Trigger,
        Bool,
        Int,
        Float,
    }

    /// <summary>Defaults to the node's own unit, also when the named unit is gone.</summary>
    [NFReads<NFUnitInfo>] public string? unitName;

    [NFParam] public AnimType animType;
    [NFParam] public string key = "";
    [NFParam] public bool trigger_State;
    [NFParam] public bool bool_State;
    [NFParam] public int int_State;
    [NFParam] public float float_State;

    protected override void Run(object? arg)
    {
        var target = (unitName.IsNullOrEmpty() ? null : tree.GetDefP<NFUnitInfo>(unitName, null)?.unit.Live()) ?? unit;
        target.Set3DAnimState(key, animType, animType switch
        {
            AnimType.Trigger => trigger_State,
            AnimType.Bool => bool_State,
            AnimType.Int => int_State,
            AnimType.Float => float_State,
            _ => null,
        });
    }
}
