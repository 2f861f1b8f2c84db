/*
 * Shows the tongue for one attack at a time. The "attack" notice starts a routine that turns the
 * effect on with its scaled parts hidden, waits out the wind-up, stretches the parts to the target
 * for a moment and hides everything again.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The frog's tongue. At "attack" it gathers in the mouth, then sticks to the target.</summary>
[Needs(Target)]
public sealed class NFActionMount_50011Link : UnitScript
{
    const string Target = "目标单位";
    const float WindUp = .3f, StretchTime = .3f;

    public Transform startEffectTrans = null!;

    /// <summary>Its object has the particles of the wind-up.</summary>
    public EffectLink_LDGJ_fx effectLink_LDGJ_Fx = null!;

    QelRoutine? showTask;

    protected override void Begin() => Hide();

    protected override void End() => Hide();

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "attack" || !Life.Alive) return;
        Hide();
        Run(ref showTask, Show());
    }

    IEnumerator Show()
    {
        // The target is read once, so a later change of the tree's value does not redirect this
        // tongue. Without a valid one the effect stays hidden, as Notice has just hidden it.
        if (Need<NFUnitInfo>(Target) is not { destroyed: false, hidden: false } target) yield break;
        effectLink_LDGJ_Fx.Object.Active = true;
        ShowParts(false);
        effectLink_LDGJ_Fx.Get<Particles>()?.Play();
        yield return QelWaitTime.Wait(WindUp);
        ShowParts(true);
        for (var left = StretchTime; left > 0; left -= QelFixedUpdateManager.deltaTime)
        {
            // Worked out anew each step, because both mouth and target can move. Z is dropped so
            // that depth does not lengthen or tilt the tongue.
            var way = (target.heartPosition - startEffectTrans.Position).SetZ(0);
            foreach (var part in effectLink_LDGJ_Fx.scaleControlTrans) part.Right = way.Unit();
            effectLink_LDGJ_Fx.SetDistance(way.Length());
            yield return null;
        }
        Hide();
    }

    void ShowParts(bool shown)
    {
        foreach (var part in effectLink_LDGJ_Fx.scaleControlTrans) part.Object.Active = shown;
    }

    void Hide() => effectLink_LDGJ_Fx.Live()?.Object.Active = false;
}
