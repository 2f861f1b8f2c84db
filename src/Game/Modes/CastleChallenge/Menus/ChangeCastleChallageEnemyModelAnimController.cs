namespace Keepfall.Game;

/// <summary>Gives a monster other animations on the screen before its level than in the fight.</summary>
public sealed class ChangeCastleChallageEnemyModelAnimController : Component
{
    public StateAnimator enemyAnimator = null!;

    /// <summary>Holds the animator's states for the screen.</summary>
    public SceneObject showController = null!;

    public void ChangeAnimatorController() => enemyAnimator.States = showController;
}
