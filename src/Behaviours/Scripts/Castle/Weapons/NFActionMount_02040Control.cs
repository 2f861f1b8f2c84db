namespace Keepfall.Game;

/// <summary>The mortar, whose barrel stands at its launch angle.</summary>
[Needs("发射角度")]
public sealed class NFActionMount_02040Control : AnimatorMachineScript, INFActionMountUIInitShow
{
    /// <summary>Degrees at which the barrel stands in the rig.</summary>
    const float DrawnAngle = 54;

    public void UIInitShow() => SetXuanZhuan(DrawnAngle);

    protected override void Begin() => After(0, () => SetXuanZhuan(Need<float>("发射角度", noSec: true)));

    protected override bool Flinches(NFHarmEvent harm) => unit.hp >= harm.value;

    protected override void Requested(string animation) => PlayAnim_SetTrigger("attack");

    void SetXuanZhuan(float angle) => Object.FindBelow<Skeleton>()?.Bone("barrel")?.Turn = angle - DrawnAngle;
}
