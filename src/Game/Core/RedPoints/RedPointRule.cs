namespace Keepfall.Game;

/// <summary>When a module may show its dot at all.</summary>
/// <param name="System">The system that must be unlocked, or the activity that must be open.</param>
/// <param name="IsActivity">Whether it is an activity.</param>
/// <param name="UntilOpened">Shows the dot also until the player has opened the place for the first time.</param>
readonly record struct RedPointRule(SystemType System, bool IsActivity = false, bool UntilOpened = false)
{
    public bool IsOpen => IsActivity ? GamePara.JudgeActivityOpenByActivitySystemType(System) : ZUserData.instance?.SystemIsUnlock(System) == true;
}
