using Keepfall.Engine;

namespace Keepfall.Studio;

/// <summary>Shows a button that opens the scene, because a scene fills the whole window.</summary>
sealed class ScenePage : IStudioPage
{
    public const string Folder = "scenes";

    public AssetKind Kind => AssetKind.Template;

    public bool Shows(string folder, string name) => folder == Folder;

    public void Show(IAsset asset, string detail, SceneObject stage)
    {
        var button = Assets.Load<Template>("ui", "kit", "button").Create(stage);
        button.FindBelow<Text>()!.Text = "Open";
        button.Get<Button>()!.Clicked += () => Scenes.Load(((Template)asset).Name);
    }
}
