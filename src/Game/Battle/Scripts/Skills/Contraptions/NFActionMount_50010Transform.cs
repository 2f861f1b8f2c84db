namespace Keepfall.Game;

/// <summary>Puts the snail in front of other servants, one step after its start.</summary>
public sealed class NFActionMount_50010Transform : UnitScript
{
    /// <summary>Also turns it 30 degrees towards the viewer.</summary>
    public bool rotateSelf;

    protected override void Begin() => After(0, Place);

    void Place()
    {
        var fromLeft = NFFight.current?.currentTeam is not { type: not TeamType.Left };
        Transform.SetPosZ(fromLeft ? -2 : 1);
        if (rotateSelf) Transform.WorldAngles = new(0, (unit.team?.type == TeamType.Left ? 30 : 150) * (fromLeft ? 1 : -1), 0);
    }
}
