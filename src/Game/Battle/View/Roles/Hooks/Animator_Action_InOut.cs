namespace Keepfall.Game;

/// <summary>Sets the layer's weight and parameters, and runs waiting callbacks, when its state is entered or left.</summary>
public class Animator_Action_InOut : StateHook
{
    public enum EventType
    {
        Enter,
        Exit,
    }

    [Authored]
    public sealed class SetValue
    {
        public string name = "";
        public float value;
    }

    [Authored]
    public sealed class CopyValue
    {
        public string fromStr = "", toStr = "";
    }

    readonly List<Action> eventList = [];

    /// <summary>True acts when the state is entered, false when it is left.</summary>
    public bool InOrOut;

    public float setLayerValue = 1;
    public string[] resetTriggers = [], setBoolTrues = [], setBoolFalses = [];
    public SetValue[] setFloatValues = [], setIntValues = [];
    public CopyValue[] copyFloatValues = [], copyIntValues = [];

    /// <summary>The key under which it accepts callbacks.</summary>
    public string eventKey = "";

    /// <summary>Runs the callback once, when the hook next acts. False when side or key differ, or that callback already waits.</summary>
    public bool Registor(EventType eventType, string key, Action callback)
    {
        if (eventType == EventType.Enter != InOrOut || eventKey == "" || eventKey != key || eventList.Contains(callback)) return false;
        eventList.Add(callback);
        return true;
    }

    public override void Entered(StateAnimator animator)
    {
        if (InOrOut) Act(animator);
    }

    public override void Left(StateAnimator animator)
    {
        if (!InOrOut) Act(animator);
    }

    void Act(StateAnimator animator)
    {
        animator.SetWeight(Get<AnimatorState>()!.Layer, setLayerValue);
        foreach (var name in resetTriggers) animator.Set(name, false);
        foreach (var name in setBoolTrues) animator.Set(name, true);
        foreach (var name in setBoolFalses) animator.Set(name, false);
        foreach (var set in setFloatValues) animator.Set(set.name, set.value);
        foreach (var set in setIntValues) animator.Set(set.name, set.value);
        foreach (var copy in copyFloatValues) animator.Set(copy.toStr, animator.Get(copy.fromStr));
        foreach (var copy in copyIntValues) animator.Set(copy.toStr, animator.Get(copy.fromStr));

        var waiting = eventList.ToArray();
        eventList.Clear();
        foreach (var callback in waiting)
        {
            try
            {
                callback();
            }
            catch (Exception error)
            {
                Log.Error(this, error);
            }
        }
    }
}
