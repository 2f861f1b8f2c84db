namespace Keepfall.Game;

/// <summary>Can break its object's sprite into pieces that fly apart, spin and fall.</summary>
public sealed class BreakSprite : Component
{
    public int columns = 10, rows = 10;

    /// <summary>Units a second that a piece gets sideways or up at most.</summary>
    public float speed = 420;

    /// <summary>How much faster the pieces fall with every second.</summary>
    public float gravity = 1300;

    /// <summary>The pieces take the object's place.</summary>
    public void Break()
    {
        var (whole, place) = (Get<SpriteVisual>()!, Transform);
        var pieces = new SceneObject(Name, Object.Parent) { Layer = Object.Layer, Index = Object.Index };
        (pieces.Transform.LocalPosition, pieces.Transform.LocalRotation, pieces.Transform.LocalScale) = (place.LocalPosition, place.LocalRotation, place.LocalScale);
        pieces.Add(new SpritePieces(whole, columns, rows, speed, gravity));
        Object.Destroy();
    }
}
