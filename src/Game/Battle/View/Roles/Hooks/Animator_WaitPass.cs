namespace Keepfall.Game;

/// <summary>Fires a trigger once, a while after its state was entered.</summary>
public sealed class Animator_WaitPass : StateHook
{
    float? _waitTime;

    public float waitTime;
    public string setTriggerName = "";

    public override void Entered(StateAnimator animator) => _waitTime = setTriggerName == "" ? null : waitTime;

    public override void Stayed(StateAnimator animator)
    {
        _waitTime -= Time.Delta;
        if (_waitTime is not < 0) return;
        _waitTime = null;
        animator.Fire(setTriggerName);
    }
}
