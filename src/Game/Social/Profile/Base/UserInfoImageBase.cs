/*
 * Show sets the sprite that a subclass finds for an id, and unhides what BaseInfoItem.Open had
 * hidden as spare.
 */
namespace Keepfall.Game;

/// <summary>A picture of a <see cref="BaseInfoItem"/>.</summary>
public abstract class UserInfoImageBase : Component
{
    public Image image = null!;

    public void Show(int id)
    {
        image.Sprite = SpriteOf(id);
        Object.Active = true;
    }

    protected abstract Sprite? SpriteOf(int id);
}
