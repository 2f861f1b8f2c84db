namespace Keepfall.Game;

/// <summary>Keeps the buffs.</summary>
public sealed class NFBuffManager : NFUnitManager<NFBuff, NFBuffManager>
{
    public override string showName => "正在准备法术";
}
