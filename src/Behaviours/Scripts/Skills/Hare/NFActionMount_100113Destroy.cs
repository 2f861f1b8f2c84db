/*
 * Moves the destroyed unit by hand in a routine passed to HoldDuring, while Init makes the sprite
 * opaque again after an earlier fade.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The destroyed unit is flung backwards, spinning and fading. Place it on the sprite's object.</summary>
public sealed class NFActionMount_100113Destroy : NFDestoryAnim
{
    const float Seconds = 2, Speed = 8, Gravity = 30, DegreesPerSecond = 720, FadeDelay = .2f, FadeSeconds = .5f;

    /// <summary>It defaults to the first one on or below the unit.</summary>
    [AllowNull] public SpriteVisual sprite;

    protected override void Wake() => sprite ??= unit.Object.FindBelow<SpriteVisual>(inactiveToo: true)!;

    public override void Init()
    {
        base.Init();
        sprite.Color = sprite.Color.WithAlpha(1);
    }

    protected override void PlayDestroy(NFDestroyEvent? e) => HoldDuring(DestroyTask());

    IEnumerator DestroyTask()
    {
        var body = unit.Transform;
        // Leaves the old parent but keeps its place in the world, so the parent's movement no
        // longer carries it along.
        unit.Object.SetParent(NFFight.current?.Object, keepWorld: true);
        body.LocalScale = Vector3.One;
        var forward = unit.team?.type == TeamType.Left ? 1 : -1;
        // A unit facing right starts at (-8, 8); gravity of 30 turns its rise into a fall after
        // about .27 s.
        var velocity = new Vector3(-forward, 1, 0) * Speed;
        for (var elapsed = 0f; elapsed < Seconds; elapsed += Time.Delta)
        {
            body.Position += velocity * Time.Delta;
            velocity.Y -= Gravity * Time.Delta;
            body.TurnInWorld(new(0, 0, forward * DegreesPerSecond * Time.Delta));
            // Opaque until .2 s, half faded at .45 s and invisible from .7 s, though the motion
            // runs on to 2 s.
            sprite.Color = sprite.Color.WithAlpha(1 - Math.Clamp((elapsed - FadeDelay) / FadeSeconds, 0, 1));
            yield return null;
        }
    }
}
