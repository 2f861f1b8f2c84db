namespace Keepfall.Game;

/// <summary>Buttons that try out a status setter in the studio: the one on an object above.</summary>
public sealed class SetterPage : Component
{
    public Label title = null!;

    VControlBase setter = null!, before = null!;

    public void Apply() => setter.Apply();

    /// <summary>Restores the first state, for setters that have a value.</summary>
    public void Restore() => before.Apply();

    protected override void OnStart()
    {
        setter = Object.FindAbove<VControlBase>()!;
        title.Text = setter.GetName();
        before = Object.Add((VControlBase)Activator.CreateInstance(setter.GetType())!);
        before.CloneFrom(setter);
        before.SetValue();
    }
}
