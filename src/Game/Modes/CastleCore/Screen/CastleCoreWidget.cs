using System.Numerics;

namespace Keepfall.Game;

/// <summary>The screen of the fights for the castle's core.</summary>
[Placeholder("castle core")]
public sealed class CastleCoreWidget : ZWidget<CastleCoreWidget>
{
    /// <summary>What can be spent on parts.</summary>
    [RunTime] public float curEnergy;

    /// <summary>Puts up a health bar for a boss.</summary>
    public void SetBossUI(NFServant boss) { }

    /// <summary>Slides the controls out.</summary>
    public void HiddenUI(float seconds) { }

    /// <summary>A picture of a part that follows the pointer.</summary>
    public SceneObject GetShowCastleObject(int part, int level, bool useTopCamera) => new("preview");

    /// <summary>Moves the picture to a point of the screen and returns the cell that it is over.</summary>
    public CastleDragRect? ChangeCastleCoreItemPosition(SceneObject preview, Vector2 screen) => null;
}
