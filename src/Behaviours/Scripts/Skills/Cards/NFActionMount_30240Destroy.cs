using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Keepfall.Game;

/// <summary>The toy box. It is hidden until its punches begin. In the end it shatters at every bone if "碎裂" is set, else it packs up.</summary>
[Needs("碎裂")]
public sealed class NFActionMount_30240Destroy : NFDestoryAnim<NFServant>
{
    const string Punching = "Skill4_a", PackingUp = "Skill4_d";
    const int EndTrack = 1, StayTrack = 2;

    /// <summary>It defaults to the rig on this object.</summary>
    [AllowNull] public Skeleton baseAnim;

    /// <summary>It defaults to the one on or above this object.</summary>
    public NFServant? nFUnit;

    Visual meshRenderer = null!;
    List<BoneFollower> allBones = [];
    Routine? waitShowMeshTask;

    public override void Init()
    {
        base.Init();
        baseAnim.ClearAll();
        meshRenderer.Enabled = false;
    }

    protected override NFUnit? FindUnit() => nFUnit ?? base.FindUnit();

    protected override void Wake()
    {
        baseAnim ??= Get<Skeleton>()!;
        meshRenderer = Get<Visual>()!;
        allBones = Object.FindAllBelow<BoneFollower>(inactiveToo: true);
        unit.OnPlayStayAnim += PlayStayAnim;
    }

    protected override void PlayDestroy(NFDestroyEvent? e) => HoldDuring(WaitDes());

    QelEvent? PlayStayAnim(string name, bool loop, QelEvent? close, bool isStop)
    {
        if (name != Punching || State != DestroyState.Wait) return null;
        waitShowMeshTask?.Stop();
        waitShowMeshTask = RunFrames(WaitShowMeshRenderer());
        var playback = baseAnim.Play(StayTrack, name, loop);
        return () =>
        {
            if (baseAnim.Playing(StayTrack) == playback) baseAnim.Clear(StayTrack);
        };
    }

    IEnumerator WaitShowMeshRenderer()
    {
        yield return null;
        yield return null;
        meshRenderer.Enabled = true;
    }

    IEnumerator WaitDes()
    {
        for (var frame = 0; frame < 3; frame++) yield return null;
        if (Need<bool>("碎裂"))
        {
            foreach (var bone in allBones) Links.Play(EffectNamed("Destroy"), bone.Transform.Position)?.Transform.Rotation = bone.Transform.Rotation;
            yield break;
        }
        for (var left = baseAnim.Play(EndTrack, PackingUp)?.Animation?.Duration ?? 0; left > 0; left -= Time.Delta) yield return null;
        meshRenderer.Enabled = false;
    }
}
