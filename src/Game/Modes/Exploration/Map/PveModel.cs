using System.Numerics;

namespace Keepfall.Game;

/// <summary>How an item of the map looks: an object from a template, or else a picture. Items share both by their name.</summary>
[Authored]
public sealed class PveModel
{
    static readonly Dictionary<string, Sprite> SPRITES = [];

    /// <summary>By name, the objects that aren't in use; null where there is no template.</summary>
    static readonly Dictionary<string, VPool<SceneObject>?> pools = [];

    public string fileName = "", spName = "";

    /// <summary>The cells that it covers.</summary>
    public GridPos gridCount = new(1, 1);

    /// <summary>Where the picture lies, from the middle of those cells.</summary>
    public Vector2 offset;

    /// <summary>Degrees about each axis.</summary>
    public Vector3 rotate;

    public int type;

    string Name => Path.GetFileNameWithoutExtension(spName);

    /// <summary>Destroys the objects that aren't in use.</summary>
    public static void ClearPool()
    {
        foreach (var pool in pools.Values) pool?.Clear(static item => item.Live()?.Destroy());
    }

    /// <summary>In pixels of the map.</summary>
    public Vector2 GetSize() => (Vector2)gridCount * PveMap.Instance!.gridSize;

    public Sprite GetSprite()
    {
        if (!SPRITES.TryGetValue(spName, out var sprite)) SPRITES[spName] = sprite = Assets.Load<Sprite>("newpve", "item", Name);
        return sprite;
    }

    /// <summary>An object of one's own, or null when it is only a picture.</summary>
    public SceneObject? CreateTemplate() => Assets.Load<Template>("newpve", "itemprefab", Name, canNull: true)?.Create();

    /// <summary>An object to show, or null when it is only a picture. Give it back with <see cref="SetTemplate"/>.</summary>
    public SceneObject? GetTemplate()
    {
        if (!pools.TryGetValue(spName, out var pool))
        {
            var template = Assets.Load<Template>("newpve", "itemprefab", Name, canNull: true);
            pools[spName] = pool = template is null ? null : new(() => template.Create());
        }
        return pool?.Get();
    }

    public void SetTemplate(SceneObject item)
    {
        item.Active = false;
        pools[spName]?.Release(item);
    }
}
