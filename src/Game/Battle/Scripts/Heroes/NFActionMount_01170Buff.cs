/*
 * Trigger registers the undoing of flight and wings on Awake as it applies them, so both last
 * until the awakening ends.
 */
namespace Keepfall.Game;

/// <summary>The hero flies, and faster than he walks.</summary>
[Needs("浮空加速比率")]
public sealed class NFActionMount_01170Buff : AwakeningScript
{
    protected override void Trigger(NFActionTree tree)
    {
        var heart = nFRole.heart!;
        Awake.OnEnd(Override(nFRole, NFUnit.StatusType.CANFLY, true));
        RaiseHero(NFUnit.StatusType.SPEEDRATE, "浮空加速比率");
        foreach (var sound in unit.GetSound(NFResType.Record, "Change")) ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);
        var wings = ShowEffect(EffectNamed("wings"), heart.Position, heart);
        Awake.OnEnd(() =>
        {
            wings.Value?.MyStop();
            // If the script's own life is already over, the wings stop without a landing effect.
            if (Life.Alive) ShowEffect(EffectNamed("landing"), heart.Position);
        });
    }
}
