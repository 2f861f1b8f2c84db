namespace Keepfall.Game;

/// <summary>Tries a setter of a status out in the studio: the one above it.</summary>
public sealed class SetterPage : Component
{
    public Label title = null!;

    VControlBase setter = null!, before = null!;

    public void Apply() => setter.Apply();

    /// <summary>Sets what was there at first, for setters that have a value.</summary>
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
