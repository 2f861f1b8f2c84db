using System.Collections;

namespace Keepfall.Game;

/// <summary>Thins particles out after the unit's death. It doesn't delay the final stop, so it is only seen while something else does.</summary>
public sealed class NFActionMount_ParticleDestroy : NFDestoryAnim
{
    public Particles[] pses = [];

    /// <summary>Seconds of fight time.</summary>
    public float waitDestroyTime;

    int[]? fullCounts;

    public override void Init()
    {
        base.Init();
        fullCounts ??= Array.ConvertAll(pses, static particles => particles.Most);
        Limit(1);
        foreach (var particles in pses) particles.Play();
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        if (waitDestroyTime > 0 && HasUnit) unit.Life.Run(unit, Fade());
        else State = DestroyState.Over;
    }

    IEnumerator Fade()
    {
        for (var left = waitDestroyTime; left > 0; left -= QelFixedUpdateManager.deltaTime)
        {
            Limit(left / waitDestroyTime);
            yield return null;
        }
        foreach (var particles in pses) particles.Stop();
        State = DestroyState.Over;
    }

    void Limit(float share)
    {
        for (var i = 0; i < pses.Length; i++) pses[i].Most = (int)(fullCounts![i] * share);
    }
}
