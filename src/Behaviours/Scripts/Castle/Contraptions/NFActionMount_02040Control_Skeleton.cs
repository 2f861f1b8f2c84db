namespace Keepfall.Game;

/// <summary>The banner.</summary>
public sealed class NFActionMount_02040Control_Skeleton : MachineScript
{
    protected override bool AttacksOn(string request) => true;
}
