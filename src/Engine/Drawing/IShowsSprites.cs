namespace Keepfall.Engine;

/// <summary>A component that changes a visual's sprite over time. <see cref="Pictures.Preload(SceneObject)"/> loads its sprites too.</summary>
public interface IShowsSprites
{
    IEnumerable<Sprite> AllSprites { get; }
}
