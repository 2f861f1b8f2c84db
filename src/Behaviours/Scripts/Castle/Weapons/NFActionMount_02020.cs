namespace Keepfall.Game;

/// <summary>The repeating crossbow.</summary>
public sealed class NFActionMount_02020 : MachineScript
{
    protected override bool AttacksOn(string request) => request == "shot";
}
