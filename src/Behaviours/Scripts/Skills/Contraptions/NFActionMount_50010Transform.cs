namespace Keepfall.Game;

/// <summary>Puts the snail in front of other servants, one step after its start.</summary>
public sealed class NFActionMount_50010Transform : UnitScript
{
    /// <summary>Also turns it 30 degrees towards the viewer.</summary>
    public bool rotateSelf;

    protected override void Begin() => After(0, Place);

    void Place()
    {
        Transform.SetPosZ(ViewDepth.Mirrored ? 1 : -2);
        if (rotateSelf) Transform.WorldAngles = new(0, (unit.team?.type == TeamType.Left ? 30 : 150) * (ViewDepth.Mirrored ? -1 : 1), 0);
    }
}
