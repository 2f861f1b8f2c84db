namespace Keepfall.Game;

/// <summary>A step that has target fields of several types and uses one of them.</summary>
public interface IEitherTarget
{
    Component? Used { get; }
}
