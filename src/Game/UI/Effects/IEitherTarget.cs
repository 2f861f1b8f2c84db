namespace Keepfall.Game;

/// <summary>An effect step with target fields of several types, of which it uses one.</summary>
public interface IEitherTarget
{
    Component? Used { get; }
}
