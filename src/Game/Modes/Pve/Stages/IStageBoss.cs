namespace Keepfall.Game;

/// <summary>An enemy that acts by its script, between points that its stage has.</summary>
public interface IStageBoss
{
    /// <summary>While this is false it begins nothing new.</summary>
    bool IsRunning { get; set; }

    /// <summary>Takes its points. Called as its title shows.</summary>
    void Enter(SceneObject stage);
}
