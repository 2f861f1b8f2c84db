namespace Keepfall.Game;

/// <summary>Buttons that try out a step of an effect in the studio: the one on an object above.</summary>
public sealed class StepPage : Component
{
    public Label title = null!;

    VEffectBase Step => Object.FindAbove<VEffectBase>()!;

    public void Play() => Step.Play().LetRun(this);

    public void PlayBack() => Step.PlayBack().LetRun(this);

    public void Stop() => Step.Stop();

    public void ToStart() => Step.ResetToStart();

    public void ToEnd() => Step.ResetToEnd();

    protected override void OnStart() => title.Text = Step.GetName();
}
