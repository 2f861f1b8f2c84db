/*
 * Runs a flying servant that waits, spits a fireball at a random part of the enemy's castle, and
 * waits again. Hit takes its health; at zero it is switched off, and switching it on after the
 * absence leads through OnEnable, which fills the health and starts Play again.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A helper in the air that spits fire at the other castle. Shot down, another one comes.</summary>
public sealed class DemoFlyer : Component
{
    const float Health = 260;
    const float Absence = 4;

    NFServant servant = null!;
    Skeleton skeleton = null!;

    public DemoFighter Fighter { get; set; } = null!;

    public void Hit(float harm)
    {
        // Without this, a hit on one already down would set off a second return.
        if (servant.hp <= 0) return;
        servant.hp = MathF.Max(0, servant.hp - harm);
        servant.Get<AddColorControl>()!.FlashWhite(harm, 2);
        DemoNumbers.Show(servant.harmPos!.Position, harm, NumColor.red);
        if (servant.hp > 0) return;
        EffectManager.current!.CreateEffectNoRet("smoke", servant.heart!.Position, Quaternion.Identity);
        Object.Active = false;
        Tween.Wait(Absence).WhenDone(() => Object.Active = true);
    }

    protected override void OnWake()
    {
        servant = Get<NFServant>()!;
        skeleton = Object.FindBelow<Skeleton>(inactiveToo: true)!;
        Object.Layer = Layers.LServant;
    }

    protected override void OnEnable()
    {
        servant.SetHealth(Health);
        this.StartQelTask(Play());
    }

    IEnumerator Play()
    {
        while (true)
        {
            yield return QelWaitTime.Wait(Rng.Range(2.5f, 4));
            // With no part left standing, this round is skipped and the waiting begins anew.
            if (Fighter.Enemy.Castle.AnyPart is not { } target) continue;
            skeleton.Play(1, "attack");
            skeleton.QueueNothing(1, skeleton.Mix);
            // Gives the head time to move before the fire leaves it.
            yield return QelWaitTime.Wait(.2f);
            ZSoundTool.PlaySound("fire", ZSoundTool.SoundType.fight);
            Fighter.Shoot("fireball", servant.heart!.Position.XY(), target.heart!.Position.XY(), 24);
        }
    }
}
