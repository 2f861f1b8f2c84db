namespace Keepfall.Game;

/// <summary>A skill of the player's hero: what its card shows, and what it throws.</summary>
[Authored]
public sealed class DemoSkill
{
    /// <summary>Its row in the table of skills, which has its name, picture, cost and waiting time.</summary>
    public int Id { get; set; }

    public Sprite Card { get; set; } = null!;

    [RunTime] public int Cost { get; set; }

    /// <summary>Seconds until it can be used again.</summary>
    [RunTime] public float CoolDown { get; set; }

    public string Shot { get; set; } = "";

    public int Count { get; set; } = 1;

    public float Harm { get; set; } = 40;

    /// <summary>What the hero gets back.</summary>
    public float Heal { get; set; }

    /// <summary>How far it is on its way to being merged.</summary>
    public float Merge { get; set; }

    /// <summary>Seconds that are left of it.</summary>
    public float Left { get; set; }
}
