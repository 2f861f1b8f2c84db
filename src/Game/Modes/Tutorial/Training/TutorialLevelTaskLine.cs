namespace Keepfall.Game;

/// <summary>A task of a training level with its seal.</summary>
public sealed class TutorialLevelTaskLine : Component, IShowsSprites
{
    public RichText text = null!;
    public Image seal = null!;

    /// <summary>Of an open, an achieved and a failed task.</summary>
    public Sprite open = null!, done = null!, lost = null!;

    public IEnumerable<Sprite> AllSprites => [open, done, lost];

    public void Load(string label, bool? complete)
    {
        text.Text = label;
        var sprite = complete switch { true => done, false => lost, null => open };
        if (seal.Sprite == sprite) return;
        seal.Sprite = sprite;
        if (complete is not null) seal.Transform.ScaleFrom(1.6f, .15f);
    }
}
