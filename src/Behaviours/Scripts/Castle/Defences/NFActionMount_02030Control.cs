namespace Keepfall.Game;

/// <summary>The shield tower.</summary>
public sealed class NFActionMount_02030Control : MachineScript
{
    protected override bool AttacksOn(string request) => request == "attack";
}
