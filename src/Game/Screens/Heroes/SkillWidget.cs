using System.Collections;

namespace Keepfall.Game;

/// <summary>The screen on which heroes are given their skills.</summary>
[Placeholder("skills")]
public sealed class SkillWidget : ZWidget<SkillWidget>, IJumpTarget
{
    /// <summary>The hero that shows; 0 is the one in use.</summary>
    public int openHeroId { get; private set; }

    /// <summary>The formation being edited.</summary>
    public Hashtable? formation { get; set; }

    public void Arrive(SystemType system, string[] parameters) => openHeroId = parameters.Number() ?? 0;
}
