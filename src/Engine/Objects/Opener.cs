namespace Keepfall.Engine;

/// <summary>Opens what a template names, for buttons that need no code of their own: <c>onClick="#Home.Scene('fight')"</c>.</summary>
public sealed class Opener : Component
{
    /// <summary>Where dialogs appear; without one, where this object is.</summary>
    public SceneObject? Dialogs { get; set; }

    public void Scene(string name) => Scenes.Load(name);

    public void Dialog(string name) => Assets.Load<Template>("dialog", "dialog", name).Create(Dialogs ?? Object);
}
