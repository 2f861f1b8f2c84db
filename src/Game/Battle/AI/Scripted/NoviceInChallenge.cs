namespace Keepfall.Game;

/// <summary>Runs a training level, on the fight's object. Without one the trainer starts by itself.</summary>
[Placeholder("training levels")]
public sealed class NoviceInChallenge : Component
{
    /// <summary>What the trainer aims at in place of the player's hero.</summary>
    [RunTime] public NFHarmableUnit? aiAttackTarget;
}
