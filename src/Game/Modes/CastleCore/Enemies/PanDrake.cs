using System.Collections;

namespace Keepfall.Game;

/// <summary>Bites walls open. Until it has come near it walks on whatever it meets.</summary>
public sealed class PanDrake : CastleCoreServantAttack
{
    const int WalkTrack = 1, BiteTrack = 5;

    /// <summary>The x from which on it looks for something to bite.</summary>
    const float HuntingGround = 16;

    Skeleton rig = null!;

    protected override void Wake()
    {
        base.Wake();
        rig = Object.FindBelow<Skeleton>(inactiveToo: true)!;
    }

    protected override void Appear()
    {
        rig.ClearAll();
        rig.Play(WalkTrack, "Standby", loop: true);
        Run(CheckPos());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "ReadyAttack") rig.Overlay(BiteTrack, "Skill1_1");
    }

    IEnumerator CheckPos()
    {
        SetState(RoadState.Rolling);
        while (unit.heart!.Position.X > HuntingGround) yield return null;
        SetState(RoadState.Resuming);
    }

    void SetState(int state) => unit.CreateOrSetP<NFCL_CustomInt, int>(CastleCoreController.SERVANT_STATE, state);
}
