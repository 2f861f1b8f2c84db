using System.Numerics;

namespace Keepfall.Game;

/// <summary>Makes the items that the heroes throw in the entrance show.</summary>
public sealed class NFActionMount_StartShow : Component, IShowsSprites
{
    public Template tempItem = null!;

    /// <summary>For the opponent's half of the map.</summary>
    public Template? otherItem;

    IEnumerable<Sprite> IShowsSprites.AllSprites =>
        new[] { tempItem, otherItem }.OfType<Template>().SelectMany(static item => Pictures.SpritesBelow(item.Prototype));

    /// <summary>A new item under the fight, switched off.</summary>
    public SceneObject CreatItem(Vector3 position)
    {
        var ownHalf = position.X > 0 == (NFCamera.current?.revertImage == true);
        var item = (ownHalf ? tempItem : otherItem ?? tempItem).Create(NFFight.current?.Object);
        item.Transform.Position = position;
        item.Active = false;
        return item;
    }
}
