using System.Collections;

namespace Keepfall.Game;

/// <summary>Bites walls open. Until it has come near it walks on whatever it meets.</summary>
public sealed class PanDrake : RiggedWalker
{
    /// <summary>The x from which on it looks for something to bite.</summary>
    const float HuntingGround = 16;

    protected override void Appear()
    {
        base.Appear();
        Run(CheckPos());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "ReadyAttack") Rig.Overlay(ActionTrack, "Skill1_1");
    }

    IEnumerator CheckPos()
    {
        SetState(RoadState.Rolling);
        while (unit.heart!.Position.X > HuntingGround) yield return null;
        SetState(RoadState.Resuming);
    }
}
