using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Keeps the claw squeezed until the field's rage phase begins.</summary>
public sealed class NFActionMount_03001Anim : UnitScript
{
    protected override void Begin() => RunFrames(ChangeTask());

    IEnumerator ChangeTask()
    {
        Transform.LocalScale = new(.7f, 1.15f, 1);
        var field = NFActionMount_Range03000.current;
        while (field is not { IsRaging: true }) yield return null;
        Transform.LocalScale = Vector3.One;
    }
}
