using System.Collections;

namespace Keepfall.Game;

/// <summary>Spins a part of a unit on the fight clock, the other way round for the right side.</summary>
public sealed class NFActionMount_00020Rotate : UnitScript
{
    public SpriteRotate.Zhou zhou;

    /// <summary>Degrees a second.</summary>
    public float speed = 360;

    /// <summary>Multiplies the speed. The unit's "旋转速率" replaces it.</summary>
    public float rotateRate = 1;

    [RunTime] public bool stop;

    protected override void Begin() => Run(Spin());

    IEnumerator Spin()
    {
        while (true)
        {
            yield return null;
            if (unit.HasCollecter("旋转速率")) rotateRate = unit.GetP<float>("旋转速率");
            if (stop) continue;
            if (!Running) yield break;
            SpriteRotate.Turn(Transform, zhou, unit, speed * rotateRate * QelFixedUpdateManager.deltaTime);
        }
    }
}
