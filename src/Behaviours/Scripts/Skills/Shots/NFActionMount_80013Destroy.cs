using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The boulder breaks up: its fragments burst apart, then fall, spin and shrink.</summary>
public sealed class NFActionMount_80013Destroy : NFDestoryAnim<NFArrow>
{
    /// <summary>Seconds in which a fragment would speed up to <see cref="boomSpeed"/>.</summary>
    const float BurstRamp = .2f;

    /// <summary>The share of the boulder's speed that the fragments take on.</summary>
    const float InheritedSpeed = .01f;

    const float BurstGravity = 5, FallSeconds = 2, ShrinkPerSecond = .3f;

    /// <summary>The centre that the fragments burst away from.</summary>
    public Transform fragmentsParent = null!;

    /// <summary>Each has its origin in its own middle.</summary>
    public Transform[] fragmentsArray = [];

    public float boomSpeed;

    /// <summary>Seconds of the burst, and the share of their speed that the fragments keep after it.</summary>
    public float boomTime = .1f, boomEndAttenuation = .1f;

    public float g = 15;

    /// <summary>Lowest and highest spin, in degrees a second.</summary>
    public Vector2 rotateRange = new(20, 40);

    (Vector3 Position, Quaternion Rotation, Vector3 Scale)[] rest = [];
    SkillArrowRotate? skillArrowRotate;

    public override void Init()
    {
        base.Init();
        foreach (var (fragment, pose) in fragmentsArray.Zip(rest)) (fragment.LocalPosition, fragment.LocalRotation, fragment.LocalScale) = pose;
        skillArrowRotate?.state = true;
    }

    protected override void Wake()
    {
        skillArrowRotate = Object.FindBelow<SkillArrowRotate>(inactiveToo: true);
        rest = Array.ConvertAll(fragmentsArray, static fragment => (fragment.LocalPosition, fragment.LocalRotation, fragment.LocalScale));
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        skillArrowRotate?.state = false;
        HoldDuring(DestroyTask());
    }

    IEnumerator DestroyTask()
    {
        var drift = (unit.trans?.speed ?? default) * InheritedSpeed;
        var pushes = Array.ConvertAll(fragmentsArray, fragment => ((fragment.Position - fragmentsParent.Position).XY().Unit() * boomSpeed + drift) / BurstRamp);
        var speeds = new Vector2[pushes.Length];
        float[] spins;
        // Visuals must not draw from the fight's random generator.
        using (Rng.From(Random.Shared)) spins = Array.ConvertAll(pushes, _ => MathF.CopySign(Rng.Range(rotateRange.X, rotateRange.Y), Rng.Unit - .5f));

        for (var time = 0f; time < boomTime; time += Time.Delta)
        {
            yield return null;
            for (var i = 0; i < speeds.Length; i++) Move(i, pushes[i] - new Vector2(0, BurstGravity));
        }
        for (var i = 0; i < speeds.Length; i++) speeds[i] *= boomEndAttenuation;
        var falling = 0f;
        while (falling < FallSeconds)
        {
            yield return null;
            falling += Time.Delta;
            for (var i = 0; i < speeds.Length; i++)
            {
                Move(i, new(0, -g));
                fragmentsArray[i].LocalScale = rest[i].Scale * (1 - falling * ShrinkPerSecond);
                fragmentsArray[i].TurnInWorld(new(0, 0, spins[i] * Time.Delta));
            }
        }

        void Move(int i, Vector2 acceleration)
        {
            speeds[i] += acceleration * Time.Delta;
            fragmentsArray[i].Position += (speeds[i] * Time.Delta).WithZ();
        }
    }
}
