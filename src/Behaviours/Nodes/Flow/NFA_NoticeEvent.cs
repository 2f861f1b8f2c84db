namespace Keepfall.Game;

/// <summary>Sends a notice to the scripts on the unit, on this client only.</summary>
public sealed class NFA_NoticeEvent : NFInstantAction
{
    /// <summary>The notice's name, or the name of a collecter of the tree that holds it as a string or an integer.</summary>
    [NFParam] public string eventName = "";

    protected override void Run(object? arg)
    {
        var held = tree.HasCollecter(eventName) ? tree.GetObjP(eventName) : null;
        unit.NoticeEvent(held is string or int ? ValueConversion.Convert<string>(held)! : eventName, tree);
    }
}
