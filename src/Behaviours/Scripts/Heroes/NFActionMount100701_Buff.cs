using System.Numerics;

namespace Keepfall.Game;

/// <summary>The greedy chest. Its model is hidden until a tree plays "Show" or "End"; the play speed gives the model's size.</summary>
[Needs("MapSize")]
public sealed class NFActionMount100701_Buff : UnitScript<NFBuff>
{
    const float MapSize = 1 / 1.56f;

    public StateAnimator anim = null!;

    protected override void Wake() => unit.OnPlayAnim += OnPlayAnim;

    protected override void Begin()
    {
        unit.SetP("MapSize", MapSize);
        anim.Object.Active = false;
    }

    protected override void End() => anim.Live()?.Object.Active = false;

    void OnPlayAnim(string action, Vector3 angle, bool isLoop, bool isStop, float playSpeed)
    {
        if (action is not ("Show" or "End")) return;
        anim.Object.Active = true;
        anim.Transform.LocalScale = new(playSpeed / 2);
        anim.Set(action == "Show" ? "attack" : "dead", 1);
    }
}
