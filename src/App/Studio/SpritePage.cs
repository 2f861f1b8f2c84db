/*
 * Draws the sprite once in the middle or, when it is sliced, three times, so that the stretched
 * copies stand beside the plain one.
 */
using System.Numerics;
using Keepfall.Engine;

namespace Keepfall.Studio;

/// <summary>Shows a sprite in its own size, and a sliced one also stretched in both directions.</summary>
sealed class SpritePage : IStudioPage
{
    public AssetKind Kind => AssetKind.Sprite;

    public void Show(IAsset asset, string detail, SceneObject stage)
    {
        var sprite = (Sprite)asset;
        if (!sprite.Sliced)
        {
            Add(sprite, sprite.Size, Vector2.Zero, stage);
            return;
        }
        // A sprite of 100 by 40 appears unchanged on the left, as 300 by 40 at the upper right and
        // as 160 by 160 at the lower right.
        Add(sprite, sprite.Size, new(-220, 0), stage);
        Add(sprite, sprite.Size + new Vector2(200, 0), new(80, 120), stage);
        Add(sprite, sprite.Size + new Vector2(60, 120), new(80, -120), stage);
    }

    static void Add(Sprite sprite, Vector2 size, Vector2 at, SceneObject stage) =>
        new SceneObject(sprite.Name, new UiRect { SizeDelta = size, AnchoredPosition = at }, stage).Add(new Image { Sprite = sprite });
}
