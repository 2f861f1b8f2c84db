namespace Keepfall.Game;

/// <summary>Shows its layer during the state, and after it too while the role aims.</summary>
public sealed class Animtor_Halvorn_MoveType : StateHook
{
    public override void Entered(StateAnimator animator) => animator.SetWeight(Get<AnimatorState>()!.Layer, 1);

    public override void Left(StateAnimator animator)
    {
        if (animator.Get("Aim") != 1) animator.SetWeight(Get<AnimatorState>()!.Layer, 0);
    }
}
