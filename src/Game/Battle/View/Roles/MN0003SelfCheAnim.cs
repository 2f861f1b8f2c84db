using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves objects by the frame-to-frame motion of bones, without making them the bones' children.</summary>
public sealed class MN0003SelfCheAnim : Component
{
    [Authored]
    public sealed class PiarStruct
    {
        public Transform animBone = null!, targetTrans = null!;

        internal Vector3 lastAnimVec;
    }

    public PiarStruct[] piarStructs = [];

    /// <summary>The share of the motion that is passed on.</summary>
    [RunTime] public float rate = 1;

    protected override void OnStart()
    {
        foreach (var pair in piarStructs) pair.lastAnimVec = pair.animBone.LocalPosition;
    }

    protected override void OnFrame()
    {
        foreach (var pair in piarStructs)
        {
            var now = pair.animBone.LocalPosition;
            pair.targetTrans.Position += pair.animBone.Parent!.VectorToWorld(now - pair.lastAnimVec) * rate;
            pair.lastAnimVec = now;
        }
    }
}
