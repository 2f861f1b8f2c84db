namespace Keepfall.Game;

/// <summary>Keeps the rig of its object visible while a destroyed part plays its fall.</summary>
public sealed class MachineWreck : NFDestoryAnim
{
    public float seconds = .7f;

    protected override void PlayDestroy(NFDestroyEvent? e) => HoldFor(seconds);
}
