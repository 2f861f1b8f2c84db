using Keepfall.Engine;

namespace Keepfall.Studio;

/// <summary>Shows one kind of asset by itself, as a player would see it. New pages go into <see cref="StudioScreen.Pages"/>.</summary>
interface IStudioPage
{
    AssetKind Kind { get; }

    /// <summary>Whether it can show this asset of its kind.</summary>
    bool Shows(string folder, string name) => true;

    /// <param name="detail">Depends on the page, such as the name of an animation.</param>
    /// <param name="stage">The parent for what is shown. Its origin is the middle of the free part of the window.</param>
    void Show(IAsset asset, string detail, SceneObject stage);
}
