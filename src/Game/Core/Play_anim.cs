namespace Keepfall.Game;

/// <summary>Tries an animation out: its parameter "play" is set while the space key is held.</summary>
public sealed class Play_anim : Component
{
    StateAnimator? anim;

    protected override void OnStart() => anim = Get<StateAnimator>();

    protected override void OnFrame() => anim?.Set("play", Keys.IsDown(Key.Space));
}
