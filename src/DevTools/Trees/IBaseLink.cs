namespace Keepfall.Game;

/// <summary>A link between two nodes of a graph on the screen.</summary>
public abstract class IBaseLink
{
    float? _addWidth_Time;
    float _addWidth;

    public int LinkType;

    public abstract IBaseNode ParentNode { get; set; }

    public abstract IBaseNode ChildrenNode { get; set; }

    /// <summary>Highlights the link: its width pulses by this amount for a few seconds, then the value is null again.</summary>
    public virtual float? AddWidth
    {
        get => Throb.Strength(_addWidth_Time) * _addWidth;
        set
        {
            _addWidth_Time = value is null ? null : Time.UnscaledNow;
            _addWidth = value ?? _addWidth;
        }
    }

    public abstract void ClickLink();
}
