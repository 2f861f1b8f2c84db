namespace Keepfall.Game;

/// <summary>Runs the tasks of a training level.</summary>
[Placeholder("tutorial")]
public static class TutorialLevelController
{
    /// <summary>The id of the current level's row in "tutorial_conf".</summary>
    public static int tutorialID;
}
