using Keepfall.Engine;

namespace Keepfall.Studio;

/// <summary>Shows one kind of asset by itself, as a player would see it. New pages go into <see cref="StudioScreen.Pages"/>.</summary>
interface IStudioPage
{
    AssetKind Kind { get; }

    /// <summary>Whether it can show this asset of its kind.</summary>
    bool Shows(string folder, string name) => true;

    /// <summary>Puts the asset on the stage, whose middle is the middle of the free room. The detail is for the page: an animation, a state.</summary>
    void Show(IAsset asset, string detail, SceneObject stage);
}
