using System.Collections;

namespace Keepfall.Game;

/// <summary>Patrols up and down from the notice "Patrol" on. An escort keeps the height above its leader at which it was made.</summary>
[Needs(Interrupted)]
public sealed class NFActionMount_30067MoveToCenter : UnitScript<NFServant>
{
    const string Interrupted = "中断";

    /// <summary>World y of the turning points, and world units a second.</summary>
    const float Top = 5, Bottom = -3, Speed = 1;

    bool patrol;

    protected override void Begin()
    {
        patrol = false;
        Run(MoveTask(unit.creater is { } leader && leader.type == typeof(NFServant) ? Transform.Position.Y - leader.position.Y : 0));
    }

    protected override void Notice(string name, NFActionTree tree) => patrol |= name == "Patrol";

    IEnumerator MoveTask(float offset)
    {
        while (!patrol) yield return null;
        var rises = true;
        while (true)
        {
            var height = Transform.Position.Y - offset;
            if (Need<bool>(Interrupted)) unit.trans!.SetTargetSpeed(0, 0);
            else if (rises ? height < Top : height > Bottom) unit.trans!.SetTargetSpeed(0, rises ? Speed : -Speed);
            else rises = !rises;
            yield return null;
        }
    }
}
