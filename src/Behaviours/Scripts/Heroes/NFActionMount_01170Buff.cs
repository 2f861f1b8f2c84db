/*
 * Makes the hero able to fly on trigger, quickens him, and shows wings and a flight pose. Each
 * part that needs undoing hands its own cleanup to Awake.OnEnd, so a change added here needs one
 * too.
 */
namespace Keepfall.Game;

/// <summary>The hero flies, and faster than he walks.</summary>
[Needs("浮空加速比率")]
public sealed class NFActionMount_01170Buff : AwakeningScript
{
    const string Wings = "JS_Puppet_Show02", Landing = "JS_33070_Over";

    protected override void Trigger(NFActionTree tree)
    {
        var heart = nFRole.heart!;
        Awake.OnEnd(Override(nFRole, NFUnit.StatusType.CANFLY, true));
        RaiseHero(NFUnit.StatusType.SPEEDRATE, "浮空加速比率");
        foreach (var sound in unit.GetSound(NFResType.Record, "Change")) ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);
        var wings = ShowEffect(Wings, heart.Position, heart);
        if (nFRole.roleBase is RoleAnimLayer view) HoldFlightPose(view);
        Awake.OnEnd(() =>
        {
            wings.Value?.MyStop();
            // The wings stop in either case, but the landing effect is left out when the script's
            // own life is over too.
            if (Life.Alive) ShowEffect(Landing, heart.Position);
        });
    }

    /// <summary>
    /// Automatic updates stay off while the pose is held. "Falling" is read before it is
    /// overwritten, so that the end can put it back if it was set.
    /// </summary>
    void HoldFlightPose(RoleAnimLayer view)
    {
        var wasFalling = view.playAnimator?.IsSet("Falling") == true;
        view.autoUpdate = false;
        view.Set("Falling", ParameterKind.Bool, 0);
        view.Set("Jump", ParameterKind.Bool, 0);
        view.Set("Fall", ParameterKind.Bool, 1);
        view.Set("Deformation", ParameterKind.Float, 1);
        Awake.OnEnd(() =>
        {
            // The view may be gone by the time the awakening ends.
            if (!view.IsLive()) return;
            view.autoUpdate = true;
            if (wasFalling) view.Set("Falling", ParameterKind.Bool, 1);
            view.Set("Deformation", ParameterKind.Float, 0);
        });
    }
}
