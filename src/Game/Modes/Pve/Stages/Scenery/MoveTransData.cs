namespace Keepfall.Game;

/// <summary>A group of scenery that moves together.</summary>
[Authored]
public sealed class MoveTransData
{
    /// <summary>The group's name.</summary>
    public string moveKey = "";

    /// <summary>What moves as one block.</summary>
    public Transform[] moveTrans = [];

    /// <summary>Tiles that repeat in an endless scroll, and the width of each in world units.</summary>
    public Transform[] revertTrans = [];
    public float[] revertWidthes = [];

    /// <summary>The width of the picture in world units.</summary>
    public float screenWidth = 50;
}
