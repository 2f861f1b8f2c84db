namespace Keepfall.Game;

/// <summary>Can break its object's sprite into pieces that fly apart, spin and fall.</summary>
public sealed class BreakSprite : Component
{
    public int columns = 10, rows = 10;

    /// <summary>Maximum initial speed of a piece, sideways or up, in units a second.</summary>
    public float speed = 420;

    /// <summary>Units a second squared.</summary>
    public float gravity = 1300;

    /// <summary>Replaces the object with its pieces.</summary>
    public void Break()
    {
        var (whole, place) = (Get<SpriteVisual>()!, Transform);
        var pieces = new SceneObject(Name, Object.Parent) { Layer = Object.Layer, Index = Object.Index };
        pieces.Transform.LocalPosition = place.LocalPosition;
        pieces.Transform.LocalRotation = place.LocalRotation;
        pieces.Transform.LocalScale = place.LocalScale;
        pieces.Add(new SpritePieces(whole, columns, rows, speed, gravity));
        Object.Destroy();
    }
}
