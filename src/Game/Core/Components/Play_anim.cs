namespace Keepfall.Game;

/// <summary>Animation test helper: sets the animator's "play" parameter while Space is held.</summary>
public sealed class Play_anim : Component
{
    StateAnimator? anim;

    protected override void OnStart() => anim = Get<StateAnimator>();

    protected override void OnFrame() => anim?.Set("play", Keys.IsDown(Key.Space));
}
