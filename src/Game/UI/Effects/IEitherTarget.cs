namespace Keepfall.Game;

/// <summary>A step with fields for targets of several kinds, of which it uses one.</summary>
public interface IEitherTarget
{
    Component? Used { get; }
}
