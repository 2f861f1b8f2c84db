namespace Keepfall.Engine;

/// <summary>A component that puts sprites on a visual as time passes. <see cref="Pictures.Preload(SceneObject)"/> loads them with the visual's own.</summary>
public interface IShowsSprites
{
    IEnumerable<Sprite> AllSprites { get; }
}
