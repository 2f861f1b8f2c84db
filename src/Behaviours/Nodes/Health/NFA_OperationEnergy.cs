/*
 * Copies a unit's energy into a variable at each run. The enum has a single value, which is also
 * its default, so an unset operationType reads the energy too.
 */
namespace Keepfall.Game;

/// <summary>Reads a unit's energy; 0 once the unit is gone.</summary>
public sealed class NFA_OperationEnergy : NFInstantAction
{
    public enum OperationType { 获取当前能量 }

    [NFParam] public OperationType operationType;
    [NFReads<NFUnitInfo>(Needed = true)] public string targetUnit = "";
    [NFWrites<float>(Needed = true)] public string outEnergy = "";

    protected override void Run(object? arg)
    {
        if (operationType == OperationType.获取当前能量) Write(outEnergy, StandingUnitAt(targetUnit)?.energy ?? 0);
    }
}
