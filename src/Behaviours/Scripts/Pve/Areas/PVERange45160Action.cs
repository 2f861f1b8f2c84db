using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A lamp of the genie: follows the player's hero, burns heroes whom it touches, and bursts when it ends.</summary>
public sealed class PVERange45160Action : UnitScript<NFRangeItem>
{
    /// <summary>World units a second, and seconds between two burns of the same hero.</summary>
    const float Speed = 1, BurnPause = 1;

    const float BurstRadius = 12, BurstDamage = 350, UsualBurn = 10, Arrived = .1f;

    /// <summary>While this is false it stands still and doesn't burst.</summary>
    [RunTime] public bool IsRunning { get; set; }

    protected override void Wake() => unit.OnCollide += Burn;

    protected override void Begin() => Run(Follow());

    protected override void Die(NFDestroyEvent? e)
    {
        if (!IsRunning) return;
        foreach (var target in unit.team!.GetNearAllOtherTarget(unit.Transform.Position, BurstRadius)) Harm(target, BurstDamage);
    }

    IEnumerator Follow()
    {
        Vector3? target = null;
        var wait = BurnPause;
        while (true)
        {
            yield return null;
            if (!IsRunning) continue;
            target ??= NFController.current?.role.Live()?.heart!.Position;
            if (target is not { } aim) continue;
            var way = aim - unit.Transform.Position;
            if (way.Length() > Arrived) unit.Transform.Position += QelFixedUpdateManager.deltaTime * Speed * way.Unit();
            else target = null;
            if ((wait -= QelFixedUpdateManager.deltaTime) >= 0) continue;
            wait = BurnPause;
            unit.nfCollider.ClearTrrigger();
        }
    }

    void Burn(NFCollideEvent contact)
    {
        if (contact.target is not NFRole hero) return;
        foreach (var sound in unit.GetSound(NFResType.Record, "attack")) ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);
        Harm(hero, unit.GetDefP("attack", UsualBurn));
    }
}
