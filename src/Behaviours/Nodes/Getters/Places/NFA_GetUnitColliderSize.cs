namespace Keepfall.Game;

/// <summary>Reads the height of a unit's tallest box or circle at its present scale; 0 once the unit is gone.</summary>
public sealed class NFA_GetUnitColliderSize : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;
    [NFWrites<float>(Needed = true)] public string? colLength;

    protected override void Run(object? arg)
    {
        if (opUnit.IsNullOrEmpty()) Log.Error($"{unit.Name}--{tree.name}:行为({id})有问题------");
        var size = 0f;
        foreach (var shape in UnitAt(opUnit)?.Get<NFCollider>()?.colls ?? [])
        {
            var height = shape switch { BoxShape box => box.Size.Y, CircleShape circle => 2 * circle.Size, _ => 0 };
            size = MathF.Max(size, height * shape.Transform.WorldScale.Y);
        }
        Write(colLength, size);
    }
}
