namespace Keepfall.Game;

/// <summary>A node of a graph on the screen.</summary>
public abstract class IBaseNode
{
    float? _addColor_Time;
    Color _addColor;

    public virtual float PosX { get; set; }

    public virtual float PosY { get; set; }

    public virtual float SizeX { get; set; }

    public virtual float SizeY { get; set; }

    /// <summary>A description of the node.</summary>
    public abstract string Explan { get; set; }

    /// <summary>Highlights the node: it pulses in this colour for a few seconds, then the value is null again.</summary>
    public virtual Color? AddColor
    {
        get => Throb.Strength(_addColor_Time) is { } strength ? Color.Lerp(Color.White, _addColor, strength) : null;
        set
        {
            _addColor_Time = value is null ? null : Time.UnscaledNow;
            _addColor = value ?? _addColor;
        }
    }

    public abstract void Draw(Area rect);

    public abstract void ClickNode();
}
