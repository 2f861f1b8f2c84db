namespace Keepfall.Game;

/// <summary>The phantom mirror, with a ring that shows its range.</summary>
[Needs("检测范围")]
public sealed class NFActionMount_02120Control : MachineScript
{
    public Transform rangeTrans = null!;

    protected override string AttackNotice => "attack";

    protected override void Begin()
    {
        base.Begin();
        rangeTrans.LocalScale = new(Need<float>("检测范围"));
        rangeTrans.Object.Active = true;
    }
}
